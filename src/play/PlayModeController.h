#pragma once
#include <map>
#include <string>

#include "engine/wiring/Container.h"
#include "play/ModeRules.h"
#include "play/PlayMode.h"
#include "words/GameModeEvent.h"
#include "words/LevelRecords.h"

// Keeps the goal of the level in play, and knows what its play mode means for the rest of the game.
class PlayModeController : public Bean {
 public:
  void wire(Wiring& wiring) override {
    wiring.on(GameModeEvent::SET_PLAY_MODE, [this](const PlayModeVO& mode) {
      playModeVO = mode;
      mode_ = &playModeOf(mode.mode);
      const auto found = rules_.find(mode.mode);
      rule_ = found == rules_.end() ? &none_ : found->second;
    });
  }

  PlayModeVO playModeVO;
  const PlayMode& mode() const { return *mode_; }
  ModeRules& rules() const { return *rule_; }

  // Once for each mode, when the game starts.
  void add(std::string_view mode, ModeRules& rules) { rules_.emplace(mode, &rules); }

 private:
  const PlayMode* mode_ = &playModeOf("");
  std::map<std::string, ModeRules*> rules_;
  ModeRules none_, *rule_ = &none_;
};
