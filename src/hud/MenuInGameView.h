#pragma once
#include "engine/display/View.h"

class LumarixTheme;
struct Clocks;

// The pause menu of a level. Slides in from above as it joins the stage, and out again before play goes on.
class MenuInGameView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Clocks* clocks_ = nullptr;
  LumarixTheme* theme_ = nullptr;

  void addButton(const std::string& text, double y, void (MenuInGameView::*pressed)());
  void restart();
  void exitLevel();
  void resume();
};
