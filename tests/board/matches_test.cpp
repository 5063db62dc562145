#include "BoardWorld.h"
#include "board/FindAndRemoveMatchesController.h"
#include "board/MatchPiece.h"
#include "specials/SpecialPieceAnimationCountController.h"
#include "words/BoardRequests.h"
#include "words/RemoveTilesVO.h"

namespace {
// Removes the runs of a board once, and looks at what was asked for.
struct MatchesTest : testing::Test {
  BoardWorld world;
  FindAndRemoveMatchesController& remover = world.get<FindAndRemoveMatchesController>();
  int score() { return world.get<GameDataController>().currentLevelScore; }
  void remove() {
    world.events.clear();
    world.send(GameEvent::FIND_AND_REMOVE_MATCHES);
  }
};
const std::vector<std::string> flights = {"animateGemsRearingUp",        "animateDarezidoGemForming",
                                          "animateRainbowGemForming",    "animateLShapeForming",
                                          "animateTShapeForming",        "removePiecesFromColumnOrRow",
                                          "removePiecesFromColumnAndRow"};

TEST_F(MatchesTest, WhatARunBecomesGoesByItsLengthAndThePlayersLevel) {
  const struct {
    const char* board;
    int level, points;
    const char* asked;
  } cases[] = {
      {"RRR", 9, 15, ""},
      {"RRRR", 1, 40, "animateGemsRearingUp; "},
      {"RRRRR", 3, 75, ""},
      {"RRRRR", 4, 75, "animateDarezidoGemForming; "},
      {"RRRRRR", 5, 90, ""},
      {"RRRRRR", 6, 90, "animateRainbowGemForming; "},
      {"RRRRRRRRRR", 6, 150, "animateRainbowGemForming; "},
      {"RRR/R../R..", 1, 25, ""},  // the corner is paid and removed once
      {"RRR/R../R..", 2, 0, "animateLShapeForming; "},
      {"RRR/.R./.R.", 2, 0, "animateTShapeForming; "},
      {".R./RRR/.R.", 2, 25, ""},
      {"RRR/R.R/R.R", 2, 10, "animateLShapeForming; "},  // a third run loses its corner to the gem
  };
  for (const auto& [board, level, points, asked] : cases) {
    world.board(board);
    world.player().playerHighestLevel = level;
    const int before = score();
    remove();
    EXPECT_EQ(score() - before, points) << board << " at level " << level;
    EXPECT_EQ(world.log(flights), asked) << board << " at level " << level;
    EXPECT_EQ(remover.removeMatchesAnimationCount, *asked ? 1 : 0);
    // The cascade waits for the animation.
    EXPECT_EQ(world.count("movePieces"), *asked ? 0 : 1) << board;
  }
}

TEST_F(MatchesTest, TheCascadeWaitsForTheLastFlight) {
  world.player().playerHighestLevel = 9;
  world.board("RRRRR/GGGGG");
  remove();
  world.send(GameEvent::DECREMENT_REMOVE_MATCH_ANIMATION_COUNT);
  EXPECT_EQ(world.count("movePieces"), 0);
  world.send(GameEvent::DECREMENT_REMOVE_MATCH_ANIMATION_COUNT);
  EXPECT_EQ(world.count("movePieces"), 1);
}

TEST_F(MatchesTest, LockedPiecesStayAndLoseAStep) {
  world.board("RRRR");
  GameItem& frozen = world.lock(1, 0, "ice", 2);
  remove();
  EXPECT_EQ(score(), 40);  // it is paid all the same
  EXPECT_EQ(world.item(1, 0), &frozen);
  EXPECT_EQ(frozen.lock(Lock::ice)->stateStep(), 1);
  EXPECT_EQ(frozen.size(), 2u) << "the ice shows on the piece";
  EXPECT_EQ(world.log(flights), "") << "three pieces make no charge";
  world.advance(3);
  EXPECT_EQ(world.view().gemAnimationContainer->size(), 0u) << "they fall off the board like others";

  world.board("RRRRR");
  world.player().playerHighestLevel = 9;
  world.lock(0, 0, "chain", 2);
  remove();
  ASSERT_TRUE(world.item(0, 0)->lock(Lock::chain));
  EXPECT_EQ(world.log(flights), "animateGemsRearingUp; ");
  for (int column = 1; column < 5; ++column) world.put(column, 0, 5);
  remove();
  EXPECT_FALSE(world.item(0, 0)->lock(Lock::chain));
  EXPECT_EQ(world.count("statsEvent/lockedTiles"), 1);

  world.board("RRR/R../R..");
  world.lock(0, 2, "ice");
  remove();
  EXPECT_EQ(world.count("statsEvent/frozenTiles"), 1);
  EXPECT_FALSE(world.item(0, 2)->lock(Lock::ice));
  EXPECT_EQ(world.item(0, 2)->size(), 1u);
  EXPECT_EQ(world.log(flights), "") << "a locked piece can't become part of a gem";
}

TEST_F(MatchesTest, WhatIsBuriedOrHeldBreaksARun) {
  for (const std::string kind : {"stone", "surge", "snow", "prison", "none"}) {
    world.board("RRR");
    if (kind == "prison")
      world.item(1, 0)->itemLockedOut = true;
    else if (kind != "none")
      world.lock(1, 0, kind);
    EXPECT_EQ(world.model().lookForMatches().size(), kind == "none" ? 1u : 0u) << kind;
  }
  for (const char* stones : {"RkRkRk", "RuRuRu"}) {
    world.board(stones);
    EXPECT_TRUE(world.model().lookForMatches().empty()) << stones;
  }
  world.board("RGRR/.BPY");
  EXPECT_TRUE(world.model().hasMove());
  world.item(0, 0)->itemLockedOut = true;
  EXPECT_FALSE(world.model().hasMove()) << "nothing leaves a cage";
  world.send(GameEvent::AFFECT_ABOVE);
  EXPECT_TRUE(world.item(0, 0));
  world.board("RRR");
  for (const int special : {101, 104}) {
    for (int column = 0; column < 3; ++column) world.item(column, 0)->type = special;
    EXPECT_TRUE(world.model().lookForMatches().empty()) << special;
  }
}

TEST_F(MatchesTest, ASpecialGemInARunFiresBeforeAnythingElse) {
  FireStarfireVO starfire;
  world.engine().wiring.events().add(Dispatcher::Group::bean, GameEvent::REMOVE_PIECES_FROM_COLUMN_OR_ROW,
                                     this,
                                     [&](const Event& event) { starfire = *event.as<FireStarfireVO>(); });
  world.player().playerHighestLevel = 2;
  world.board("RRRB/GPWB+/OYGB");
  remove();
  EXPECT_EQ(world.log(flights), "removePiecesFromColumnAndRow; ");
  EXPECT_EQ(world.text(4, 3), "RRR./..../OYG.") << "the runs wait for the next look";
  world.board("RRRB/GPWB*/OYGB");
  remove();
  EXPECT_EQ(world.log(flights), "removePiecesFromColumnOrRow; ");
  EXPECT_TRUE(starfire.line.isColumn);
  EXPECT_EQ(starfire.line.index, 3);
  world.player().playerHighestLevel = 1;  // too early for special gems
  world.board("RRRB/GPWB*/OYGB");
  remove();
  EXPECT_EQ(world.log(flights), "");
}

TEST_F(MatchesTest, RunsCountUpUntilThePlayersNextMove) {
  std::string shown;
  world.engine().wiring.events().watch([&](const Event& event) {
    if (auto* text = event.as<ShowBurstMultiplierVO>())
      shown.append("x").append(std::to_string(text->i)).append(" ");
    if (auto* praise = event.as<ShowTextApprovalVO>())
      shown.append("!").append(std::to_string(praise->streakCount)).append(" ");
  });
  for (int i = 0; i < 21; ++i) {
    world.put(0, 0, 5);
    world.put(1, 0, 5);
    world.put(2, 0, 5);
    if (i == 0) {
      world.board("RRR");
      shown.clear();
    }
    remove();
  }
  EXPECT_EQ(
      shown,
      "x2 x3 x4 !4 x5 x6 !6 x7 x8 !8 x9 x10 !10 x11 x12 !12 x13 x14 !14 x15 x16 !16 x17 x18 !18 x19 x20 !20 "
      "x21 !21 ");
}

TEST_F(MatchesTest, EachMoveAndEachLevelBeginsAStreakOfItsOwn) {
  world.board("RGB/GBR");
  const std::pair<const char*, std::function<void()>> beginnings[] = {
      {"tap", [&] { world.tap(0, 0); }}, {"push", [&] { world.push(0, 0, 'E'); }}, {"level", [&] {
                                                                                      world.board("RGB");
                                                                                    }}};
  for (const auto& [name, begin] : beginnings) {
    remover.matchStreakCount = 7;
    begin();
    EXPECT_EQ(remover.matchStreakCount, 0) << name;
  }
}

TEST_F(MatchesTest, RunsCountForBadgesAndQuests) {
  const std::pair<const char*, const char*> cases[] = {
      {"RRR", "matchOf3 5; "}, {"GGGG", "matchOf4 3; "}, {"BBBBB", "matchOf5 2; "}, {"YYYYYY", ""}};
  for (const auto& [board, counted] : cases) {
    world.board(board);
    remove();
    EXPECT_EQ(world.log({"matchOf3", "matchOf4", "matchOf5"}), counted);
    EXPECT_EQ(world.count("questMatchMaker/questEvent 1"), 1) << board;
  }
}

// Whoever strips the cell's tile asks what lies on it.
TEST_F(MatchesTest, APieceStillLiesInItsCellWhenTheTilesGo) {
  world.board("RRR");
  int asked = 0;
  world.engine().wiring.events().watch([&](const Event& event) {
    if (auto* cell = event.as<RemoveTilesVO>()) {
      ++asked;
      EXPECT_TRUE(world.item(cell->col, cell->row));
    }
  });
  remove();
  EXPECT_EQ(asked, 3);
}

TEST_F(MatchesTest, ACellWithGoldPaysNoPoints) {
  world.board("RRR");
  auto& tiles = world.get<GameBoardController>();
  tiles.goldTiles[1][0] = tiles.greenTiles[1][0];
  tiles.platinumTiles[2][0] = tiles.greenTiles[2][0];
  remove();
  EXPECT_EQ(score(), 5);
}

// A flight of the old board must not count down the new one's.
TEST_F(MatchesTest, ARestartDuringAFlightLeavesTheNewBoardPlayable) {
  world.board("RGRR/GRPB");
  world.push(1, 0, 'S');
  world.advance(0.4);
  ASSERT_EQ(remover.removeMatchesAnimationCount, 1);
  world.board("RGRR/GBPB");
  world.advance(2);
  EXPECT_EQ(remover.removeMatchesAnimationCount, 0);
  world.push(0, 0, 'E');
  world.settle();
  EXPECT_EQ(remover.removeMatchesAnimationCount, 0);
}
}  // namespace
