#pragma once
#include <string>

#include "engine/wiring/Container.h"

class GameBoardModel;
class GameStateController;

// Attacks that the player has found on the board wait in GameBoardModel::surgeAttackArray until it rests.
// They cost the dial nothing.
class QueSurgeAttackCommand : public Command<std::string> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const std::string& name) override;

 private:
  GameBoardModel* model_ = nullptr;
  GameStateController* state_ = nullptr;
};

// Starts the first one in the queue.
class SendSurgeAttackInQueCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardModel* model_ = nullptr;
};
