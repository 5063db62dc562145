#include <gtest/gtest.h>

#include "level/TurnEnd.h"

namespace {
TEST(EndOfTurnTest, TheRefereeTakesTheFirstCaseThatApplies) {
  using S = TurnSituation;
  struct {
    const char* what;
    S situation;
    TurnEnd end;
  } const cases[] = {
      {"an ordinary turn", {}, TurnEnd::playerMoves},
      {"a level that was left", {.over = true, .goalComplete = true}, TurnEnd::nothing},

      {"the goal on the last turn still wins",
       {.goalComplete = true, .outOfTurns = true},
       TurnEnd::finalSurge},
      {"so it does when the quest failed too",
       {.goalComplete = true, .questFailed = true},
       TurnEnd::finalSurge},
      {"the surge's words are on the screen",
       {.goalComplete = true, .surgeTextShown = true, .specialsOnBoard = true},
       TurnEnd::nothing},
      {"specials fire one by one",
       {.goalComplete = true, .surgeHasFired = true, .specialsOnBoard = true},
       TurnEnd::fireNextSpecial},
      {"none is left",
       {.goalComplete = true, .surgeHasFired = true, .moveExists = false},
       TurnEnd::levelComplete},

      {"no turn left", {.outOfTurns = true}, TurnEnd::lostOutOfTurns},
      {"the last turn brought new ones", {.outOfTurns = true, .turnsLeft = 3}, TurnEnd::turnsWereAdded},
      {"the last item is in the air", {.outOfTurns = true, .lockedOut = true}, TurnEnd::wait},
      {"points are in the air", {.outOfTurns = true, .prizeInFlight = true}, TurnEnd::awaitPrize},
      {"... and the board has no move", {.lockedOut = true, .moveExists = false}, TurnEnd::wait},

      {"a ghost got away", {.questFailed = true, .moveExists = false, .modeActs = true}, TurnEnd::lostQuest},
      {"a bomb ran out",
       {.questFailed = true, .bombsFailIt = true, .bombRanOut = true},
       TurnEnd::bombsExplode},
      {"it was defused in time", {.questFailed = true, .bombsFailIt = true}, TurnEnd::bombWasDefused},

      {"no move on the board", {.moveExists = false, .attackQueued = true}, TurnEnd::outOfMoves},
      {"attacks come before hazards",
       {.attackQueued = true, .shadowsOnTurnLevel = true, .modeActs = true},
       TurnEnd::surgeAttack},
      {"one hazard a level, this order",
       {.shadowsOnTurnLevel = true, .modeActs = true, .flipTiles = true, .prisonTiles = true},
       TurnEnd::shadowsGrow},
      {"", {.modeActs = true, .flipTiles = true, .prisonTiles = true}, TurnEnd::modeActs},
      {"", {.flipTiles = true, .prisonTiles = true}, TurnEnd::tilesFlip},
      {"", {.prisonTiles = true}, TurnEnd::prisonsMove},
  };
  for (const auto& c : cases) EXPECT_EQ(judgeTurn(c.situation), c.end) << c.what;
}
}  // namespace
