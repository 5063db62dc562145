#pragma once
#include "GameWorld.h"
#include "engine/ui/Button.h"
#include "hud/HudMediator.h"
#include "hud/HudView.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "map/MenuBar.h"
#include "player/GameDataController.h"
#include "shell/Hub.h"
#include "words/GameEvent.h"

// A level as the HUD sees it: its own view is on the screen, and the events come from the test.
struct HudWorld : GameWorld {
  HudWorld() {
    auto& map = get<LevelSelectMapMediator>();
    hand().waitForMap();
    send(GameEvent::REMOVE_VIEW, map.view());
    send(GameEvent::REMOVE_VIEW, get<LevelSelectMenuMediator>().view());
    events.clear();
    get<GameBackGroundMediator>().currentState = ScreenState::GAME;
    send(GameEvent::ADD_VIEW, make<HudView>());
  }
  HudView& hud() { return *get<HudMediator>().view(); }
  PlayerDataVO& record() { return *get<GameDataController>().playerData; }

  // Taps a node in its middle.
  void tap(const DisplayObject& node) { hand().tap(Hand::middleOf(node)); }
  // All nodes of a kind on the stage, from bottom to top.
  template <class Node>
  std::vector<Node*> all() {
    std::vector<Node*> found;
    collect(stage(), found);
    return found;
  }
  // The button with this text, wherever it is; null when there is none.
  Button* button(const std::string& text) {
    for (Button* button : all<Button>())
      if (button->label() && button->label()->text() == text) return button;
    return nullptr;
  }
  void tapButton(const std::string& text) {
    Button* found = button(text);
    ASSERT_TRUE(found) << text;
    tap(*found);
  }

 private:
  template <class Node>
  static void collect(DisplayContainer& parent, std::vector<Node*>& found) {
    for (auto& child : parent.children()) {
      if (auto* node = dynamic_cast<Node*>(child.get())) found.push_back(node);
      if (auto* container = dynamic_cast<DisplayContainer*>(child.get())) collect(*container, found);
    }
  }
};
