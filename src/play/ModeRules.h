#pragma once
#include <memory>

#include "words/BoardRules.h"
#include "words/GameEvent.h"

// What a play mode does on the board. The board asks the one in play at the fixed moments of a turn; a mode
// says only what it does differently. Its row in PlayModes.cpp names its class.
class ModeRules {
 public:
  virtual ~ModeRules() = default;

  // The first board of a level is filled, and all that the level places lies on it.
  virtual void boardFilled() {}
  // A new piece has come from above and carries nothing yet: the mode may make something of it.
  virtual void refilled(GameItem&) {}

  // A run of the player's is about to leave the board. All its pieces are still there.
  virtual void runFound(const GameItemList&) {}
  // A piece of a run leaves. It has left its cell, no special gem comes of it, and it would fall off the
  // board or, in a run of four, fly to the dial. True: the mode has taken it instead.
  virtual bool takes(const std::shared_ptr<GameItem>&, int /*runLength*/) { return false; }
  // The run has left: the mode sends off what it has taken from it. What the cascade must wait for is
  // announced by FindAndRemoveMatchesController::awaitAnimation.
  virtual void runLeft() {}

  // The turns or the time are used up. True: what is in the air may still reach the goal. When it has landed,
  // the mode asks for the end-of-turn check again.
  virtual bool mayStillWin() const { return false; }
  // The quest has failed. False: what made it fail has left the board in the same turn, and play goes on.
  virtual bool questStaysFailed() const { return true; }

  // A special gem, a power item or a sign hits something in this cell.
  virtual void cellHit(BoardRules::Place) {}
};
