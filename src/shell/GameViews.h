#pragma once
#include <array>
#include <functional>
#include <memory>
#include <vector>

#include "engine/display/View.h"
#include "engine/wiring/Container.h"

// How the views of a running level and of a story scene are made. Each subsystem sets its own:
//   wiring.get<GameViews>().set<HudView>(GameViews::hud);
class GameViews : public Bean {
 public:
  using Maker = std::function<std::shared_ptr<View>()>;

  // From bottom to top, which is also the order in which they join the stage. The board starts the level when
  // it joins, so the HUD is there by then, and the alerts and tips are not.
  enum Layer { surgePool, hud, board, alertQue, tips, layers };

  template <class V>
  void set(Layer layer) {
    level_[layer] = [] { return make<V>(); };
  }
  // Null for a layer that nobody has set.
  std::shared_ptr<View> create(Layer layer) const { return level_[layer] ? level_[layer]() : nullptr; }

  // From bottom to top; one that has no place in the present scene gives null.
  std::vector<Maker> cutScene;

 private:
  std::array<Maker, layers> level_;
};
