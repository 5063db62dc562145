#pragma once
#include <string>

#include "hand/Finger.h"
#include "words/BoardRules.h"

class Game;

// The player's hand: goes from the map into levels, pushes pieces, and carries things over the board. Tests,
// tools and benchmarks all play with it.
//
//   Hand hand(game);
//   hand.enterLevel(3);
//   hand.push({{0, 0}, 'E'});
//   hand.waitForRest();
//   hand.carry(hammer, {4, 5}, 0.3);
//
// What waits throws std::runtime_error when it has waited in vain.
class Hand : public Finger {
 public:
  // By default a load lasts the same number of steps, however long the disk takes.
  explicit Hand(Game& game, std::function<void()> step = {});

  // In the levels that it begins the mentor holds his tongue, unless a play is about his tips.
  bool wantsTips = false;
  // Presses what leads on in the mentor's tip, if there is one. Whoever waits for the board or the map does
  // so.
  void readTip();
  std::function<void()> beforeReading;  // a tip, when it can be read

  // Until the map is to be seen and takes touches. A scene of the story on the way is skipped.
  void waitForMap();
  // Begins a level from the map, past its goal panel; the shutters are still to close.
  void beginLevel(int level);
  // Until the shutters have opened on the level. Its pieces are still on their way: see waitForRest.
  void enterLevel(int level);
  void restartLevel();
  // The story's scene for a level that has just been reached; its gates are still shut.
  void beginScene(int levelReached);
  void leaveLevel();

  // The middle of a cell on the stage; also of one beside the board.
  using Finger::middleOf;
  Point middleOf(BoardRules::Place cell);

  // Replaces what lies in a cell and to the right of it, in the letters of BoardText: "RRG*Di2".
  void put(BoardRules::Place cell, const std::string& letters);

  // A finger that moves from a piece to its neighbour.
  void push(const BoardRules::Move& move, double seconds = 0);
  // Makes one of the moves that form a run. False when there is none.
  bool pushAny();
  // Picks something up, wherever it is, and lets it go over a cell: a power item, a charge.
  void carry(Point from, BoardRules::Place to, double seconds = 0);
  void carry(const DisplayObject& thing, BoardRules::Place to, double seconds = 0);

  // The player owns so many of each power item from now on, with so many upgrades.
  void givePowerItems(int ofEach, int upgrades = 0);

  // The board takes touches, or it never will again: the level is won or lost.
  bool boardRests();
  bool levelIsOver();
  // Returns the seconds that it took.
  double waitForRest(double atMost = 60);

 private:
  Game& game_;

  void waitFor(const char* what, const std::function<bool()>& done);
};
