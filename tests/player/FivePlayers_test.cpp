#include "PlayerWorld.h"
#include "engine/storage/BreakableDisk.h"

#include <gtest/gtest.h>

namespace {

// Five players share a device, which dies at each single call to its disk while they come and go. Everybody
// finds an own state again: the last one saved, or the one being saved.
TEST(FivePlayers, KeepTheirOwnProgressWheneverTheDeviceDies) {
  const std::vector<std::string> names{"One", "Two", "Three", "Four", "Five"};
  const auto play = [](PlayerWorld& world, int player, int gold) {
    world.send(PlayerDataEvent::PROFILE_SELECTED, world.storage.profileEntitiesList()[player]);
    world.record().playerGold = world.record().playerScore = gold;
    world.data.savePlayerProgress();
  };
  bool diedInTime = true;
  for (int call = 1; diedInTime; ++call)
    for (const unsigned written : {0u, ~0u}) {
      SCOPED_TRACE("call " + std::to_string(call));
      BreakableDisk disk;
      PlayerWorld world(disk);
      for (std::size_t i = 0; i < names.size(); ++i) {
        world.createPlayer(names[i]);
        play(world, static_cast<int>(i), 100 * static_cast<int>(i + 1));
      }
      disk.calls = 0;
      disk.failingCall = call;
      disk.isPowerCut = true;

      play(world, 1, 201);
      play(world, 3, 401);
      const auto third = world.storage.profileEntitiesList()[2];
      third->name = "Third";
      world.send(PlayerDataEvent::SAVE_PLAYER_PROFILE, third);
      world.send(PlayerDataEvent::PROFILE_ENTITY_DESTROY_QUE, world.storage.profileEntitiesList()[4]);
      world.createPlayer("Six");
      diedInTime = disk.calls >= call;

      disk.restart(written);
      PlayerWorld later(disk);
      later.startup();
      const auto& found = later.storage.profileEntitiesList();
      ASSERT_GE(found.size(), 4u);
      for (int i = 0; i < 4; ++i) {
        const int gold = found[i]->playerData->playerGold;
        EXPECT_TRUE(found[i]->name == names[i] || (i == 2 && found[i]->name == "Third")) << found[i]->name;
        EXPECT_TRUE(gold == 100 * (i + 1) || (i % 2 == 1 && gold == 100 * (i + 1) + 1)) << gold;
        EXPECT_EQ(found[i]->playerData->playerScore, gold);
      }
      for (const auto& profile : found)
        EXPECT_TRUE(profile->name != "Five" || profile->playerData->playerGold == 500);
    }
}

}  // namespace
