#include "media/PieceFlight.h"

#include "board/BoardWorld.h"
#include "board/FindAndRemoveMatchesController.h"
#include "words/GameEvent.h"

namespace {
TEST(PieceFlightTest, HoldsTheCascadeUntilAllAreInTheAirAndTheLevelUntilAllHaveLanded) {
  BoardWorld world("RGB/GBR");
  GameItemList pieces;
  for (int column = 0; column < 3; ++column) {
    pieces.push_back(world.model().grid[column][1]);
    world.view().gemAnimationContainer->addChild(pieces.back());
    world.model().clearCell(column, 1);
  }
  std::string told;
  world.get<FindAndRemoveMatchesController>().awaitAnimation();
  world.get<PieceFlight>().start(pieces, {.path = PieceFlight::hopTo({146, 304}),
                                          .holdsLevelEnd = true,
                                          .departed = [&] { told += "departed "; },
                                          .firstLanded = [&] { told += "first "; },
                                          .landed = [&] { told += "landed "; }});
  const std::vector<std::string> held = {"updateLevelCompleteAnimationCount"};
  world.advance(0.5);
  world.send(GameEvent::LOOP_CYCLE_PAUSE);
  world.advance(3);
  EXPECT_EQ(told, "") << "a pause holds it";
  EXPECT_EQ(world.count("movePieces"), 0);
  world.send(GameEvent::LOOP_CYCLE_RESUME);
  world.advance(0.15);
  EXPECT_EQ(told, "departed ");
  EXPECT_EQ(world.count("movePieces"), 1);
  EXPECT_EQ(world.log(held), "updateLevelCompleteAnimationCount 1; ");
  world.advance(0.3);
  EXPECT_EQ(told, "departed first ");
  world.advance(0.4);
  EXPECT_EQ(told, "departed first landed ");
  EXPECT_EQ(world.log(held), "updateLevelCompleteAnimationCount 1; updateLevelCompleteAnimationCount -1; ");
  EXPECT_EQ(world.view().gemAnimationContainer->size(), 0u);
}
}  // namespace
