#pragma once
#include "engine/display/View.h"

class GameDataController;
class LumarixTheme;
class NavigationController;
struct Clocks;

// Ten hearts on a land that a finger pulls about: each begins its level, however far the player has come.
class SpiritMapView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Clocks* clocks_ = nullptr;
  GameDataController* player_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  NavigationController* screens_ = nullptr;
  DisplayContainer* bgContainer_ = nullptr;  // what is pulled
  Point finger_;

  void touched(const Touch& touch);
  void holdAtEdges();
  void springBack();
  void advanceToNextView(int level);
};
