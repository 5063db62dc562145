#pragma once
#include "map/LevelButton.h"
#include "shell/ShellWorld.h"

// On the map, with whatever progress a test gives the player.
struct MapWorld : ShellWorld {
  LevelSelectMapButton& stone(int level) { return *map()->levelSelectMapBtnArray.at(level - 1); }
  Point middleOf(int level) { return stone(level).toStage({35, 30}); }

  void reach(int level, bool justNow = false) {
    PlayerDataVO& now = record();
    now.playerLevel = now.playerHighestLevel = level;
    now.justFinishedLevel = justNow;
  }
  // Until the new map is there; the shutters are still shut.
  void showAnew() {
    const std::weak_ptr old = get<LevelSelectMapMediator>().view();
    send(GameEvent::CHANGE_PLAYER_PROFILE_LEVEL_SELECT_MAP);
    EXPECT_TRUE(advanceUntil([&] { return old.expired() && map(); }, 10));
  }
  void showAnewAndOpen() {
    showAnew();
    EXPECT_TRUE(shuttersOpened());
  }
};

inline bool shows(const DisplayObject& node, const std::string& picture) {
  if (!node.visible || node.opacity == 0) return false;
  if (const auto* image = dynamic_cast<const Image*>(&node))
    return image->picture() && image->picture()->name == picture;
  const auto* container = dynamic_cast<const DisplayContainer*>(&node);
  return container && std::ranges::any_of(container->children(),
                                          [&](const auto& child) { return shows(*child, picture); });
}
