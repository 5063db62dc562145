#pragma once
#include "engine/display/View.h"

class BitmapText;
class Button;
class LumarixTheme;

// The player's numbers and the buttons around the board. Their places are painted into the background.
class HudView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  Button* btnMenu = nullptr;
  Button* btnShop = nullptr;
  Button* btnLevelGoal = nullptr;
  BitmapText* lblLevel = nullptr;
  BitmapText* lblMen = nullptr;    // lives
  BitmapText* lblGold = nullptr;   // of this level
  BitmapText* lblScore = nullptr;  // of this level
  BitmapText* lblRank = nullptr;
  BitmapText* lblScoreGlobal = nullptr;

 private:
  LumarixTheme* theme_ = nullptr;
};
