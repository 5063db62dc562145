#include "modes/Modes.h"

#include "media/PieceFlight.h"
#include "modes/Boss.h"
#include "modes/Ghosts.h"
#include "modes/Gilding.h"
#include "modes/GoblinBombs.h"
#include "modes/GoldTiles.h"
#include "modes/HiddenObjects.h"
#include "modes/ScoreModeController.h"
#include "modes/TalismanForge.h"
#include "modes/Tower.h"
#include "modes/Treasures.h"
#include "modes/Vials.h"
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
  wiring.bean<ScoreModeController>();
  wiring.bean<ConsumeItemController>();
  wiring.bean<CollectItemController>();
  wiring.bean<DiffuseModeController>();
  wiring.bean<OverlayModeController>();
  wiring.bean<AssembleItemController>();
  wiring.bean<ComposeItemController>();
  wiring.bean<ComposeItemSeriesMediator>();
  wiring.bean<RevealObjectController>();
  wiring.bean<GhostModeController>();
  wiring.bean<BossModeController>();
  wiring.command<ScoreUpdatedCommand>(GameDataEvent::SCORE_UPDATED);
}
