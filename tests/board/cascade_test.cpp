#include <set>

#include "BoardWorld.h"
#include "board/AddNewPiecesController.h"
#include "board/Cascade.h"
#include "board/MatchPiece.h"
#include "board/MovePiecesController.h"
#include "words/GameModeEvent.h"
#include "words/LevelRecords.h"

namespace {
struct CascadeTest : testing::Test {
  BoardWorld world;
  MovePiecesController& drops = world.get<MovePiecesController>();
  void clear(int column, int row) {
    world.item(column, row)->dispose();
    world.model().clearCell(column, row);
  }
  void cascade() { startCascade(world.engine().wiring.events()); }
  // The first refills after this may bring what the level record says.
  void seedBy(const LevelModeVO& level, const SurgeModeVO& surge) {
    world.send(GameModeEvent::SET_LEVEL_MODE, level);
    world.send(GameModeEvent::SET_SURGE_MODE, surge);
  }
};

TEST_F(CascadeTest, AFallTakesItsTimeAndEndsWithABounce) {
  world.board("R/./././G");
  GameItem& piece = *world.item(0, 0);
  world.send(GameEvent::AFFECT_ABOVE);
  world.send(GameEvent::MOVE_PIECES);
  // 0.1 s for the pass, 0.14 s for row 3, 0.3 s for three cells, 0.175 s for the bounce
  world.advance(0.22);
  EXPECT_EQ(piece.y, 0);
  world.advance(0.28);
  EXPECT_GT(piece.y, 100);
  EXPECT_LT(piece.y, 174);
  double highest = 174;
  world.events.clear();
  int steps = 30;
  for (; world.count("dropTweenComplete") == 0; ++steps) {
    world.engine().step();
    if (steps > 34) highest = std::min(highest, piece.y);
  }
  EXPECT_NEAR(steps * stepSeconds, 0.715, 0.02);
  EXPECT_NEAR(highest, 174 - 15, 3);
  EXPECT_EQ(piece.y, 174);
  EXPECT_EQ(world.count("checkBoard"), 1);
}

TEST_F(CascadeTest, NewPiecesWaitStackedAboveTheTopCell) {
  for (const char* lock : {"snow", "ice"}) {
    world.board("#/././R/.");
    world.lock(0, 3, lock);
    world.send(GameEvent::ADD_NEW_PIECES);
    EXPECT_EQ(world.text(1, 5).substr(6), "R/.") << "nothing gets past the " << lock;
  }
  EXPECT_EQ(world.item(0, 2)->y, 0);
  EXPECT_EQ(world.item(0, 1)->y, -58);
  EXPECT_EQ(world.item(0, 1)->opacity, 0);
}

TEST_F(CascadeTest, PiecesSinkThroughAWhirlpoolIntoTheTopOfAnotherColumn) {
  world.board("GB/PW/OY");
  world.get<GameBoardController>().whirlTiles = {{{0, 2}, {1, 0}}};
  GameItem& sinking = *world.item(0, 2);
  clear(1, 1);
  cascade();
  EXPECT_EQ(world.item(1, 0), &sinking);
  world.advance(0.5);
  EXPECT_LT(sinking.clip().opacity, 1);
  EXPECT_EQ(sinking.x, 0);
  world.settle();
  world.advance(2);
  EXPECT_EQ(world.count("playSoundFx FX_WP"), 1);
  EXPECT_EQ(drops.pieceRollCallCount, 0);
  EXPECT_EQ(sinking.clip().opacity, 1);
  EXPECT_EQ(sinking.clip().scaleX, 1);
  for (int column = 0; column < 2; ++column)
    for (int row = 0; row < 3; ++row) {
      EXPECT_EQ(world.item(column, row)->x, column * 58);
      EXPECT_EQ(world.item(column, row)->y, row * 58);
    }
}

// A push has rung for its own run already; see the swap's tests.
TEST_F(CascadeTest, ARunThatFallsTogetherAfterABlowRings) {
  world.board("R../GRR");
  clear(0, 1);
  cascade();
  world.advance(1);
  EXPECT_EQ(world.count("playSoundFx FX_GemMatch"), 1);
}

// Only the whole seconds of its delay count again at the other end: none for any piece of a drop pass.
TEST_F(CascadeTest, AWhirlpoolGivesOutAfterWholeSeconds) {
  for (const double delay : {0.9, 1.9}) {
    world.board("R./..");
    GameItem& piece = *world.item(0, 0);
    piece.whirlDrop(58, 0, 1000, 58, delay);
    world.advance(delay + 0.3 + 0.05 + 0.1);
    EXPECT_EQ(piece.x, 58);
    EXPECT_EQ(piece.clip().opacity > 0.6, delay < 1) << delay;
    world.advance(1.2);
    EXPECT_EQ(piece.clip().opacity, 1) << delay;
  }
}

TEST_F(CascadeTest, AWhirlpoolThatIsCutShortLeavesNothingShrunk) {
  world.board("R/.");
  GameItem& piece = world.lock(0, 0, "surge");
  const TileBlocker& stone = *piece.lock(Lock::surgeStone);
  piece.whirlDrop(58, 0, 1000, 58, 0);
  world.advance(0.2);
  ASSERT_LT(stone.scaleX, 1);
  piece.drop(250, 58, 0);
  world.advance(0.5);
  EXPECT_EQ(stone.scaleX, 1);
  EXPECT_EQ(stone.opacity, 1);
}

// A flight and a firing may end in the same moment; each starts the cascade.
TEST_F(CascadeTest, TwoCascadesAtOnceLandEveryPieceOnce) {
  for (double apart : {0.0, 0.05, 0.3, 0.45}) {
    world.board("RGB/GBR/BRG/RGB/GBY");
    clear(0, 4);
    clear(1, 2);
    cascade();
    world.advance(apart);
    clear(0, 3);
    cascade();
    world.events.clear();
    world.advance(2);
    EXPECT_EQ(drops.pieceRollCallCount, 0) << apart;
    for (int column = 0; column < 3; ++column)
      for (int row = 0; row < 5; ++row) EXPECT_EQ(world.item(column, row)->y, row * 58) << apart;
  }
}

TEST_F(CascadeTest, APieceInTheAirFallsOnWhenItsCellSinks) {
  world.board("R/././.");
  const GameItem& piece = *world.item(0, 0);
  world.put(0, 2, 3);
  cascade();
  world.advance(0.35);
  const double before = piece.y;
  ASSERT_GT(before, 0);
  clear(0, 3);
  world.send(GameEvent::AFFECT_ABOVE);
  world.send(GameEvent::MOVE_PIECES);
  for (int step = 0; step < 12; ++step) {
    const double last = piece.y;
    world.engine().step();
    EXPECT_NE(piece.y, last) << "it hangs in the air, step " << step;
  }
}

// The wait before a drop pass doesn't stop for a pause, but the pieces do.
TEST_F(CascadeTest, AFallThatIsDueDuringAPauseWaitsForItsEnd) {
  world.board("R/.");
  world.send(GameEvent::AFFECT_ABOVE);
  world.send(GameEvent::MOVE_PIECES);
  world.send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_PAUSE);
  world.send(GameEvent::LOOP_CYCLE_PAUSE);
  world.advance(2);
  EXPECT_EQ(drops.pieceRollCallCount, 1);
  EXPECT_EQ(world.item(0, 1)->y, 0);
  world.send(GameEvent::LOOP_CYCLE_RESUME);
  EXPECT_TRUE(world.state().isState(BoardState::MOVE_PIECES_CYCLE));
  world.settle();
  EXPECT_EQ(world.item(0, 1)->y, 58);
}

// A run below frozen pieces leaves a gap that nothing fills.
TEST_F(CascadeTest, APauseHoldsTheEndOfATurnInWhichNothingFalls) {
  world.board("Gi/.");
  world.send(GameEvent::MOVE_PIECES);
  world.send(GameEvent::LOOP_CYCLE_PAUSE);
  world.advance(2);
  EXPECT_EQ(world.count("checkBoard"), 0) << "the level may be lost under a menu";
  world.send(GameEvent::LOOP_CYCLE_RESUME);
  world.advance(0.1);
  EXPECT_EQ(world.count("checkBoard"), 1);
  EXPECT_TRUE(world.state().takesPushes());
}

// Whatever falls, what shows of it lies on cells: it passes behind the frame above the board and across
// holes.
TEST_F(CascadeTest, PiecesShowOnCellsOnly) {
  world.board("#/./R/#/#/.");
  cascade();
  world.advance(0.15);
  int whole = 0, cut = 0, hidden = 0;
  while (!world.state().takesTaps()) {
    for (const int row : {1, 2, 5}) {
      const DisplayObject& piece = *world.item(0, row);
      const double top = piece.clip ? std::clamp(piece.clip->y, 0.0, 58.0) : 0;
      const double bottom = piece.clip ? std::clamp(piece.clip->y + piece.clip->height, 0.0, 58.0) : 58;
      ++(top >= bottom ? hidden : bottom - top < 58 ? cut : whole);
      // It is pressed flat when it lands.
      const double from = piece.y + top * piece.scaleY, to = piece.y + bottom * piece.scaleY - 1e-9;
      for (double y = std::floor(from) + 1; y < to; ++y) {
        const int at = static_cast<int>(std::floor(y / 58));
        ASSERT_TRUE(at == 1 || at == 2 || at == 5)
            << "something of the piece in row " << row << " shows at " << y;
      }
    }
    world.engine().step();
  }
  EXPECT_GT(whole, 20);
  EXPECT_GT(cut, 20);
  EXPECT_GT(hidden, 5);
  for (const int row : {1, 2, 5}) EXPECT_FALSE(static_cast<DisplayObject*>(world.item(0, row))->clip);
}

TEST_F(CascadeTest, ALevelMayAllowOneColourOnly) {
  world.board("......./......./......./.......");
  for (const std::vector<std::string>& names : {std::vector<std::string>{"Gem_Red"},
                                                {"Gem_Mauve"},
                                                {},
                                                {"RSTN_Red", "Gem_Red", "Gem_Blue", "Gem_Green"}}) {
    world.send(GameModeEvent::GAME_PIECES_ARRAY, names);
    world.send(GameStateEvent::SET_CURRENT_STATE, BoardState::INITIALIZE);
    world.send(GameEvent::ADD_GAME_PIECES_AT_START);
    EXPECT_TRUE(world.model().lookForMatches().empty());
    EXPECT_TRUE(BoardRules::hasMove(world.model().cells()));
    EXPECT_EQ(world.model().gameSprite->size(), 28u);
  }
  std::set<int> colours;
  for (int column = 0; column < 7; ++column) colours.insert(world.item(column, 0)->type);
  EXPECT_LE(colours.size(), 3u);
  EXPECT_EQ(world.get<GameDataController>().currentLevelScore, 0);
}

// On so few cells hardly any draw has a move.
TEST_F(CascadeTest, ASmallBoardBeginsWithAMoveToo) {
  for (int round = 0; round < 10; ++round) {
    world.board(".../...");
    world.send(GameStateEvent::SET_CURRENT_STATE, BoardState::INITIALIZE);
    world.send(GameEvent::ADD_GAME_PIECES_AT_START);
    EXPECT_TRUE(BoardRules::hasMove(world.model().cells())) << round;
  }
}

TEST_F(CascadeTest, ByNightRunesTakeTheGemsPlace) {
  world.board("......./.......");
  world.player().isNightTime = true;
  world.send(GameEvent::ADD_NEW_PIECES);  // the list still names gems, which no night knows
  std::set<std::string> names;
  for (int column = 0; column < 7; ++column)
    names.insert(static_cast<MatchPiece*>(world.item(column, 0))->gemName);
  EXPECT_GT(names.size(), 1u);
  for (const std::string& name : names) EXPECT_TRUE(name.starts_with("RSTN_")) << name;
}

TEST_F(CascadeTest, RefillsBringStonesAndBadgesUpToTheirCaps) {
  const auto refill = [&](const LevelModeVO& level, const SurgeModeVO& surge) {
    world.board("........../........../........../..........");
    seedBy(level, surge);
    world.send(GameEvent::ADD_NEW_PIECES);
    int stones = 0, badges = 0;
    for (int column = 0; column < 10; ++column)
      for (int row = 0; row < 4; ++row) {
        const GameItem& piece = *world.item(column, row);
        stones += piece.lock(Lock::surgeStone) != nullptr;
        badges += piece.bonusTurns() || piece.bonusTime();
      }
    return std::pair(stones, badges);
  };
  const struct {
    LevelModeVO level;
    SurgeModeVO surge;
    int stones, badges;
  } cases[] = {
      {{}, {}, 0, 0},
      {{}, {.surgeprob = 0, .surgeactive = true}, 40, 0},  // 0 means always
      {{}, {.surgeprob = 1, .surgeactive = true, .surgecapactive = true, .surgecap = 2}, 3, 0},
      {{.mode = "turn", .bonusactive = true, .bonusvalue = 3, .bonuscapactive = true, .bonuscap = 2},
       {},
       0,
       2},
      {{.mode = "time", .bonusactive = true}, {.surgeactive = true, .surgecapactive = true}, 1, 39},
  };
  for (const auto& [level, surge, stones, badges] : cases)
    EXPECT_EQ(refill(level, surge), std::pair(stones, badges));

  // One in four of five thousand, and then one in four of the others.
  int stones = 0, badges = 0;
  for (int i = 0; i < 125; ++i) {
    const auto [moreStones, moreBadges] =
        refill({.mode = "turn", .bonusactive = true, .bonusprob = 4}, {.surgeprob = 4, .surgeactive = true});
    stones += moreStones;
    badges += moreBadges;
  }
  EXPECT_NEAR(stones, 1250, 150);
  EXPECT_NEAR(badges, 937, 130);
}

TEST_F(CascadeTest, WhatReachesTheExitLeavesBeforeNewRunsGo) {
  world.board("RRR/GPB/###");
  world.lock(1, 1, "surge");
  world.send(GameEvent::CHECK_BOARD);
  EXPECT_EQ(world.log({"removeTileBlock", "findAndRemoveMatches", "affectAboveCommand", "addNewPieces",
                       "movePieces"}),
            "removeTileBlock; affectAboveCommand; addNewPieces; movePieces; ");
  for (const char* holder : {"snow", "prison", "whirlpool"}) {
    world.board("RRR/GPB");
    world.lock(1, 1, "surge");
    if (holder == std::string("snow")) world.lock(1, 1, holder);
    world.item(1, 1)->itemLockedOut = holder == std::string("prison");
    if (holder == std::string("whirlpool")) world.get<GameBoardController>().whirlTiles = {{{1, 1}, {0, 0}}};
    world.send(GameEvent::CHECK_BOARD);
    EXPECT_EQ(world.log({"removeTileBlock", "findAndRemoveMatches", "checkForGoalComplete"}),
              "findAndRemoveMatches; ")
        << holder;
  }
}

TEST_F(CascadeTest, ABadgePaysWhenItsPieceIsMatched) {
  for (const std::string mode : {"turn", "time"}) {
    world.board("RR.");
    seedBy({.mode = mode, .bonusactive = true, .bonusvalue = 3}, {});
    world.send(GameEvent::ADD_NEW_PIECES);
    GameItem& piece = *world.item(2, 0);
    piece.type = world.item(0, 0)->type;
    EXPECT_FALSE(piece.isFreePiece()) << "the pool would swallow it";
    EXPECT_EQ(piece.size(), 2u) << "the badge shows on the piece";
    world.events.clear();
    world.send(GameEvent::FIND_AND_REMOVE_MATCHES);
    EXPECT_EQ(world.log({"incrementTurnCurrentCount", "animateBonusTurns", "animateBonusTime"}),
              mode == "turn" ? "animateBonusTurns; incrementTurnCurrentCount 3; " : "animateBonusTime; ");
  }
}

// Its pieces may still fall while the screen closes, but nothing comes of it.
TEST_F(CascadeTest, ALevelThatWasLeftStaysLeft) {
  for (const double moment : {0.1, 0.25, 0.5}) {  // during the swap, before the drop and during it
    world.board("RGRR/GBPB");
    world.push(1, 0, 'W');
    world.advance(moment);
    world.send(GameEvent::LEVEL_ABANDONED);
    world.events.clear();
    world.advance(3);
    EXPECT_TRUE(world.state().isState(BoardState::LEVEL_ABANDONED)) << moment;
    EXPECT_EQ(world.count("checkForGoalComplete"), 0) << moment;
  }
}
}  // namespace
