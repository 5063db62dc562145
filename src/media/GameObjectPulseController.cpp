#include "media/GameObjectPulseController.h"

#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "engine/motion/Clocks.h"
#include "play/LevelRun.h"
#include "words/GameEvent.h"

void GameObjectPulseController::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(model_);
  wiring.inject(state_);
  wiring.inject(run_);
}

void GameObjectPulseController::postConstruct() {
  timer_.emplace(clocks_->timers, 10000, [this] { pulse(); });
  timer_->start();
}

void GameObjectPulseController::pulse() {
  if (!state_->isReady()) return;
  if (kind_ == 0) {
    kind_ = 1;
    noTalismanPulse = true;
    send(GameEvent::ANIMATE_TALISMAN_PULSE);
    if (!noTalismanPulse) return;
  }
  if (kind_ == 1) {
    kind_ = 2;
    noPowerupPulse = true;
    send(GameEvent::ANIMATE_POWERUP_PULSE);
    if (!noPowerupPulse) return;
  }
  kind_ = 0;
  send(GameEvent::ANIMATE_PICKUP_PULSE);
}

bool GameObjectPulseController::pulseAll(GameItem::Kind kind) {
  GameItemList things;
  for (const auto& column : model_->grid)
    for (const auto& item : column)
      if (item && item->kind == kind) things.push_back(item);
  if (things.empty()) return false;
  // Pickups go on while the board is busy; the others would be in its way.
  const bool waits = kind != GameItem::Kind::pickup;
  run_->timer(300, [this, waits, things = std::move(things), next = std::size_t{0}](Timer& timer) mutable {
    if (waits && !state_->isReady()) return timer.stop();
    if (!things[next]->isDisposed()) things[next]->pulse();
    if (++next == things.size()) timer.stop();
  });
  return true;
}
