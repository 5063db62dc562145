#pragma once
#include "engine/wiring/Container.h"

class GameBoardController;
class GameBoardModel;
class GameDataController;
class GameStateController;
class LastHurrahController;
class LevelModeController;
class PlayModeController;

// What the end of a turn leads to.
enum class TurnEnd {
  nothing,          // the level is over, or the text of the final surge is on the screen
  finalSurge,       // the goal is reached: the words come first ...
  fireNextSpecial,  // ... then the special gems fire, one a cycle ...
  levelComplete,    // ... and with none left the level is won
  turnsWereAdded,   // out of turns, but the same cycle brought new ones: judge again
  wait,             // the last goal items are in the air: they may still win the level
  awaitPrize,       // so may points
  lostOutOfTurns,
  lostQuest,
  bombsExplode,    // goblin bombs go off, and the last one loses the level
  bombWasDefused,  // the bomb that ran out is gone already: judge again
  outOfMoves,      // the board is drained into the pool and refilled
  surgeAttack,     // queued attacks run one a cycle, then at most one hazard of the level
  shadowsGrow,
  modeActs,  // ghosts climb, the boss strikes
  tilesFlip,
  prisonsMove,
  playerMoves,
};

// All that the decision depends on.
struct TurnSituation {
  bool over = false;  // the level has ended already: a second check takes nothing more
  bool goalComplete = false, surgeHasFired = false, surgeTextShown = false, specialsOnBoard = false;
  bool outOfTurns = false;
  int turnsLeft = 0;
  bool lockedOut = false;  // the board waits for the last goal items
  bool prizeInFlight = false;
  bool questFailed = false, bombsFailIt = false, bombRanOut = false;
  bool moveExists = true;
  bool attackQueued = false, shadowsOnTurnLevel = false, modeActs = false;
  bool flipTiles = false, prisonTiles = false;
};

// The referee: the first case that applies.
TurnEnd judgeTurn(const TurnSituation& situation);

// Runs whenever the board has settled.
class CheckForGoalCompleteCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  GameBoardController* controller_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameStateController* state_ = nullptr;
  LastHurrahController* finalSurge_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
  PlayModeController* playMode_ = nullptr;
  GameDataController* player_ = nullptr;

  TurnSituation situation() const;
};
