#include "surge/AttackQueue.h"

#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "surge/Signs.h"

void QueSurgeAttackCommand::wire(Wiring& wiring) {
  wiring.inject(model_);
  wiring.inject(state_);
}

// A player who has just selected a piece makes his move first.
void QueSurgeAttackCommand::execute(const std::string& name) {
  model_->surgeAttackArray.push_back(name);
  if (state_->isReady()) send(GameEvent::SEND_SURGE_ATTACK_IN_QUE);
}

void SendSurgeAttackInQueCommand::wire(Wiring& wiring) {
  wiring.inject(model_);
}

void SendSurgeAttackInQueCommand::execute() {
  if (model_->surgeAttackArray.empty()) return;
  const Sign* sign = signNamed(model_->surgeAttackArray.front());
  model_->surgeAttackArray.pop_front();
  if (sign) sign->launch(events());
}
