#pragma once
#include "engine/wiring/Container.h"
#include "words/GameModeEvent.h"
#include "words/LevelRecords.h"

// Keeps the goal of the level in play for whoever asks later.
class PlayModeController : public Bean {
 public:
  void wire(Wiring& wiring) override {
    wiring.on(GameModeEvent::SET_PLAY_MODE, [this](const PlayModeVO& mode) { playModeVO = mode; });
  }

  PlayModeVO playModeVO;
};
