#pragma once
#include "engine/wiring/Container.h"

class GameBoardView;
class GameStateController;
struct Touch;

// Starts the level when the board is shown, and turns touches on it into events while the board takes them.
class GameBoardMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  GameBoardView* view = nullptr;  // null while no board is shown

 private:
  GameStateController* state_ = nullptr;
  bool touchAccepted_ = false;  // the board took the beginning of this touch
  bool touchSwapped_ = false;   // it has pushed a piece

  void viewAdded(GameBoardView& board);
  void viewRemoved(GameBoardView& board);
  void touched(const Event& event);
};
