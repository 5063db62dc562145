#include <gtest/gtest.h>

#include "GameWorld.h"
#include "engine/display/Image.h"
#include "media/DisplayObjectPoolController.h"
#include "media/ParticleSystemController.h"
#include "media/SimpleParticle.h"
#include "words/GameEvent.h"

namespace {
// A level's splinters, without a board.
struct Particles : testing::Test {
  GameWorld world;
  DisplayObjectPoolController& pools = world.get<DisplayObjectPoolController>();
  ParticleSystemController& system = world.get<ParticleSystemController>();
  std::shared_ptr<DisplayContainer> layer = make<DisplayContainer>();

  void enterLevel() {
    world.game().assets.enqueue("textures/1LMRX_GB_Gemstones");
    world.game().assets.load();
    world.game().assets.finishLoading();
    world.send(GameEvent::CREATE_PARTICLES_FOR_LEVEL);
  }
  std::shared_ptr<ParticleGlimraAbstract> throwSplinter() {
    auto splinter = pools.getParticle(ParticleKind::ParticleGemRedFrag);
    splinter->setValues(100, 100);
    layer->addChild(splinter);
    system.addParticleToSystem(splinter);
    return splinter;
  }
  void step(int times) {
    for (; times > 0; --times) system.update();
  }
};

std::string pictureOf(const ParticleGlimraAbstract& splinter) {
  return static_cast<Image&>(splinter.child(0)).picture()->name;
}
}  // namespace

TEST_F(Particles, ThereAreNoneBetweenLevels) {
  EXPECT_EQ(pools.getParticle(ParticleKind::ParticleGemRedFrag), nullptr);
  enterLevel();
  EXPECT_NE(pools.getParticle(ParticleKind::ParticleGemRedFrag), nullptr);
  world.send(GameEvent::DUMP_PARTICLES_FOR_LEVEL);
  EXPECT_EQ(pools.getParticle(ParticleKind::ParticleGemRedFrag), nullptr);
}

TEST_F(Particles, APoolHandsOutItsPicturesAndGrowsWhenEmpty) {
  world.send(GameEvent::TOGGLE_VISUAL_FX, false);  // one copy of each picture
  enterLevel();
  const auto pictures = world.game().assets.pictures("Gem_Red/Broken");
  ASSERT_GE(pictures.size(), 3u);
  const DisplayObjectPoolGlimra& pool = *pools.pool(ParticleKind::ParticleGemRedFrag);
  EXPECT_EQ(pool.counter(), static_cast<int>(pictures.size()) - 1);
  EXPECT_EQ(pool.ceiling(), 1);

  for (std::size_t i = pictures.size() - 1; i > 0; --i)
    EXPECT_EQ(pictureOf(*pools.getParticle(ParticleKind::ParticleGemRedFrag)), pictures[i]->name);
  auto grown = pools.getParticle(ParticleKind::ParticleGemRedFrag);
  EXPECT_EQ(pictureOf(*grown), pictures[0]->name);
  EXPECT_EQ(pool.ceiling(), 2);

  // It keeps no more of what comes back than it has ever lacked.
  auto other = pools.getParticle(ParticleKind::ParticleGemRedFrag);
  for (int i = 0; i < 5; ++i)
    pools.returnDisplayObject(
        make<ParticleFragment>(ParticleKind::ParticleGemRedFrag, world.engine().random, nullptr));
  EXPECT_EQ(pool.counter(), 3);
}

TEST_F(Particles, ASplinterLivesNinetyStepsAndComesBack) {
  enterLevel();
  const DisplayObjectPoolGlimra& pool = *pools.pool(ParticleKind::ParticleGemRedFrag);
  while (pool.counter() > 0) pools.getParticle(ParticleKind::ParticleGemRedFrag);
  auto splinter = throwSplinter();
  step(89);
  EXPECT_EQ(splinter->parent(), layer.get());
  EXPECT_GT(splinter->y, 768) << "it falls off the screen";
  step(1);
  EXPECT_EQ(splinter->parent(), nullptr);
  EXPECT_EQ(pool.counter(), 1);
  EXPECT_EQ(throwSplinter(), splinter);
}

TEST_F(Particles, ALevelThatEndsTakesThemOffTheBoard) {
  enterLevel();
  throwSplinter();
  throwSplinter();
  world.send(GameEvent::LEVEL_TEARDOWN);
  EXPECT_EQ(layer->size(), 0u);
  step(100);  // nothing is returned a second time
}

TEST_F(Particles, AFreePictureMovesOnceMoreThanItsLifespanAndEnds) {
  auto heart =
      make<SimpleParticle>(make<Image>(), SimpleParticle::Motion{.lifespan = 2, .yVel = 5, .gravity = 1});
  layer->addChild(heart);
  system.addParticleToSystem(heart);
  step(2);
  EXPECT_EQ(heart->y, 6 + 7);
  EXPECT_FALSE(heart->isDisposed());
  step(1);
  EXPECT_EQ(heart->y, 6 + 7 + 8);
  EXPECT_TRUE(heart->isDisposed());
}
