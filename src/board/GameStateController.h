#pragma once
#include <string>

#include "engine/wiring/Container.h"

class DragController;
class LevelModeController;

// The state of the board, by the names of BoardState. All who act on the board ask for states with
// "setCurrentState" and read the answer right afterwards; the state decides who may act next. A pause lies
// over the state and leaves it as it is: what still comes to its end meanwhile finds the board as it left it.
class GameStateController : public Bean {
 public:
  GameStateController();
  void wire(Wiring& wiring) override;

  bool isState(const char* state) const { return state_ == state; }
  bool isPaused() const { return paused_; }
  const std::string& currentState() const;  // as others see it: GAMEBOARD_PAUSE during a pause

  // Whoever would begin something asks these. During a pause nobody may.
  bool isReady() const;  // the board waits for a move
  bool takesTaps() const;
  bool takesPushes() const;
  bool isOver() const;  // the level was won, lost or left

  // What the end of a turn has to deal with.
  bool goalComplete() const { return goalComplete_; }
  bool outOfTurns = false, questFailed = false;
  bool isDropping = false;  // pieces are on their way after a swap, or at the start of a level

 private:
  DragController* drag_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
  std::string state_;
  bool paused_ = false;
  bool goalComplete_ = false;
  bool announceReady_ = false;  // the board became ready during a pause, and nobody has heard yet

  void request(const std::string& state);
  void enter(const std::string& state);
  void openBoard();
  void announceReady();
  void force(const std::string& state);

  void reset();
  void completeGoal();
  void spareItem();
  void resume();
  void beginPlay();
  void showTip();
  void endTip();
};
