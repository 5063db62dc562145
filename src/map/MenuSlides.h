#pragma once
#include "engine/wiring/Container.h"

class LevelSelectMapMediator;
class LevelSelectMenuMediator;
class GameDataController;
struct Clocks;

// Clears the map's screen for a story message: the bar, the panels, the arrows and the sundial slide out over
// the edges. The sundial stays while it is what the message is about.
class AnimateLevelSelectMenus : public Command<> {
 public:
  void wire(Wiring& wiring) override;

 protected:
  void slide(bool in);

 private:
  Clocks* clocks_ = nullptr;
  GameDataController* player_ = nullptr;
  LevelSelectMapMediator* map_ = nullptr;
  LevelSelectMenuMediator* menuBar_ = nullptr;
};

struct AnimateLevelSelectMenusOutCommand : AnimateLevelSelectMenus {
  void execute() override { slide(false); }
};
struct AnimateLevelSelectMenusInCommand : AnimateLevelSelectMenus {
  void execute() override { slide(true); }
};
