#pragma once
#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "ItemHand.h"
#include "engine/Random.h"
#include "hand/Hand.h"
#include "words/BoardRules.h"

class Game;
class GameBoardModel;
class GameItem;
class GameStateController;

// Plays the board of a running game by touches, without a screen and faster than any hand.
class AutoPlayer {
 public:
  // The unruly one moves like the random one, and pauses, opens panels, taps about, fumbles with power items
  // and restarts the level at any moment.
  enum class Style { random, greedy, unruly };

  // Where time counts, this hand is no faster than a player's: it thinks before each move.
  AutoPlayer(Game& game, Style style, std::uint64_t seed, double secondsToThink = 2.5);

  // The next move, or none when there is none.
  std::optional<BoardRules::Move> choose();
  // The greedy one goes for this piece above all.
  std::shared_ptr<const GameItem> prey;
  // Pushes the piece and waits for the board.
  bool play(const BoardRules::Move& move);
  // Now and then loads the strongest sign that is lit and fires it; the unruly one carries charges, too. True
  // when the board has to be waited for. Only in a level: an open board has no dial.
  bool useDial();
  // Now and then uses one of the power items that the player owns. True when the board has to be waited for.
  bool useItem();
  // Lets time pass until the board takes moves or the level is over. False when that never comes.
  bool waitForBoard();
  // The same, until there is a move as well: the last chains of wraiths may still be in the air.
  bool waitForMove();

  enum class Outcome { open, won, lost };
  Outcome outcome() const;

  int points() const;
  // How much of the turns or the time is left, 0 to 1.
  double left() const;
  // With what the turns or the time left will pay.
  int gold() const;
  // How many of the three stars beside the turns or the time still shine.
  int stars() const;

  // What is wrong with the board at rest; empty when all is well.
  std::string fault() const;

 private:
  Game& game_;
  Hand hand_;
  const Style style_;
  Random choice_;
  const double secondsToThink_;
  ItemHand items_{game_, hand_, choice_};
  GameBoardModel& model_;
  const GameStateController& state_;
  bool isFirstBoard_ = true;  // it may have gaps, which the first cascade fills

  void disturb();
  void openPanel();
  void drainBoard();
  void carryCharge();
};
