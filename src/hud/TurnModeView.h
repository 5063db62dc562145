#pragma once
#include "engine/display/View.h"

class BitmapText;
class LumarixTheme;

// The turns left, in a small window below the board, among the level's three stars. The number slides behind
// the window's edges. Takes no touches.
class TurnModeView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  void setTurns(int turns);
  void setRed(bool red);

  static constexpr double hiddenY = 70, shownY = 2;
  std::shared_ptr<DisplayContainer> txtViewContainer;  // number and caption; slides up and down
  std::shared_ptr<DisplayContainer> turnsSprite;       // the number alone, swells about its middle
  // Over the window; the stars keep their places on the stage.
  std::shared_ptr<DisplayContainer> starsContainer;

 private:
  LumarixTheme* theme_ = nullptr;
  BitmapText* turns_ = nullptr;
};
