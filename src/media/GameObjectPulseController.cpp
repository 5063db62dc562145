#include "media/GameObjectPulseController.h"

#include "board/GameStateController.h"
#include "engine/motion/Clocks.h"
#include "words/BoardState.h"
#include "words/PulseEvent.h"

void GameObjectPulseController::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(state_);
}

void GameObjectPulseController::postConstruct() {
  timer_.emplace(clocks_->timers, 10000, [this] { pulse(); });
  timer_->start();
}

void GameObjectPulseController::pulse() {
  if (!state_->isState(BoardState::GAMEBOARD_READY)) return;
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
