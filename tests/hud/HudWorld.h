#pragma once
#include "GameWorld.h"
#include "engine/ui/Button.h"
#include "hud/HudMediator.h"
#include "hud/HudView.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "player/GameDataController.h"
#include "shell/GameBackGroundMediator.h"
#include "shell/GameEvent.h"

// A level as the HUD sees it: its own view is on the screen, and the events come from the test.
struct HudWorld : GameWorld {
  HudWorld() {
    auto& map = get<LevelSelectMapMediator>();
    EXPECT_TRUE(advanceUntil([&] { return map.view() != nullptr; }, 10));
    advance(2);  // all that comes with a start is over
    send(GameEvent::REMOVE_VIEW, map.view());
    events.clear();
    get<GameBackGroundMediator>().currentState = ScreenState::GAME;
    send(GameEvent::ADD_VIEW, make<HudView>());
  }
  HudView& hud() { return *get<HudMediator>().view(); }
  PlayerDataVO& record() { return *get<GameDataController>().playerData; }

  // Taps a node in its middle.
  void tap(const DisplayObject& node) {
    const Rectangle bounds = node.boundsIn(nullptr);
    GameWorld::tap(bounds.x + bounds.width / 2, bounds.y + bounds.height / 2);
  }
  // The button with this text, wherever it is; null when there is none.
  Button* button(const std::string& text) { return find(stage(), text); }
  void tapButton(const std::string& text) {
    Button* found = button(text);
    ASSERT_TRUE(found) << text;
    tap(*found);
  }

 private:
  static Button* find(DisplayContainer& parent, const std::string& text) {
    for (auto& child : parent.children()) {
      auto* found = dynamic_cast<Button*>(child.get());
      if (found && found->label() && found->label()->text() == text) return found;
      if (auto* container = dynamic_cast<DisplayContainer*>(child.get()))
        if ((found = find(*container, text))) return found;
    }
    return nullptr;
  }
};
