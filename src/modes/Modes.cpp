#include "modes/Modes.h"

#include "play/PlayModeController.h"
#include "words/GameDataEvent.h"
#include "words/GameModeEvent.h"

namespace {
// The points of a level matter to its goal only where the goal is points.
class ScoreUpdatedCommand : public Command<int> {
 public:
  void wire(Wiring& wiring) override { wiring.inject(playMode_); }
  void execute(const int& score) override {
    if (playMode_->mode().state == PlayModeState::SCORE)
      send(GameModeEvent::INCREMENT_SCORE_MODE_CURRENT_COUNT, score);
  }

 private:
  PlayModeController* playMode_ = nullptr;
};
}  // namespace

void addModes(Container& wiring) {
  for (const PlayMode& mode : playModes())
    if (ModeRules* rules = mode.controller(wiring)) wiring.get<PlayModeController>().add(mode.name, *rules);
  wiring.command<ScoreUpdatedCommand>(GameDataEvent::SCORE_UPDATED);
}
