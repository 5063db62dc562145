#include "play/LevelModeController.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "play/MarkerStar.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/ModesEvent.h"
#include "words/SoundEvent.h"

void LevelModeController::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(clocks_);
  wiring.on(GameModeEvent::SET_LEVEL_MODE, this, &LevelModeController::setLevelMode);
  wiring.on(GameModeEvent::SET_SURGE_MODE, [this](const SurgeModeVO& mode) { surgeModeVO = mode; });
  wiring.on(GameModeEvent::SET_SHADOW_TILE_MODE,
            [this](const ShadowTileModeVO& mode) { shadowTileModeVO = mode; });
  wiring.on(GameModeEvent::SET_MAGIC_BARRIER_TILE_MODE,
            [this](const MagicBarrierTileModeVO& mode) { magicBarrierTileModeVO = mode; });
  wiring.on(GameModeEvent::SET_UP_LEVEL_MODE_ASSETS, this, &LevelModeController::setUpLevelModeAssets);
  wiring.on(GameModeEvent::INCREMENT_TURN_CURRENT_COUNT, [this](int turns) { turnsCurrentCount += turns; });
  wiring.on(GameModeEvent::DECREMENT_TURN_CURRENT_COUNT, this, &LevelModeController::decrementTurns);
  wiring.on(GameEvent::LEVEL_TEARDOWN, this, &LevelModeController::teardownLevel);
}

void LevelModeController::setLevelMode(const LevelModeVO& mode) {
  levelModeVO = mode;
  // A limit that a level lacks counts as 1: it would never be reached otherwise.
  levelModeVO.turns = std::max(1, mode.turns);
  levelModeVO.sec = std::max(1, mode.sec);
}

void LevelModeController::setUpLevelModeAssets() {
  if (levelModeVO.mode == TIME) {
    currentState_ = TIME;
    send(ModesEvent::LEVEL_MODE, currentState_);
  } else if (levelModeVO.mode == TURN) {
    currentState_ = TURN;
    turnsCurrentCount = levelModeVO.turns;
    starsArray.clear();  // before the view: it takes them in as it appears
    for (const auto& [x, scale] : {std::pair(562, 1.0), std::pair(648, 1.25), std::pair(744, 1.0)}) {
      auto star = make<MarkerStar>(*assets_, clocks_->game);
      star->moveTo(x, 717);
      star->setScale(scale);
      starsArray.push_back(std::move(star));
    }
    send(ModesEvent::LEVEL_MODE, currentState_);
  }
}

void LevelModeController::decrementTurns() {
  if (--turnsCurrentCount == 0) send(GameEvent::OUT_OF_TURNS);
  fadeStarFor(turnsCurrentCount);
}

// One star goes out below half, a quarter and a tenth of the turns. Only the one that belongs to the present
// count is looked at, so in a very short level the middle one may stay lit.
void LevelModeController::fadeStarFor(int turnsLeft) {
  if (starsArray.empty()) return;
  const int limit = levelModeVO.turns;
  const int index = 10 * turnsLeft < limit ? 0 : 4 * turnsLeft < limit ? 1 : 2 * turnsLeft < limit ? 2 : -1;
  if (index < 0 || starsArray[index]->opacity < 1) return;
  starsArray[index]->opacity = 0.99;  // it is lost from now on, also if this very turn wins
  tween(clocks_->game, starsArray[index], 1, Ease::cubicOut)->fadeTo(0);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_STAR_FADE);
}

void LevelModeController::teardownLevel() {
  for (auto& star : starsArray) star->dispose();
  starsArray.clear();
}
