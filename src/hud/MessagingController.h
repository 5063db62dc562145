#pragma once
#include "engine/wiring/Container.h"

class GameBoardController;
class GameDataController;

// Gives the board to the player once a level's begin has been announced, and lets the reckoning of a won
// level follow its announcement. Keeps the player's choice whether the mentor gives tips.
class MessagingController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  GameBoardController* board_ = nullptr;
  GameDataController* player_ = nullptr;

  void openBoard();
};
