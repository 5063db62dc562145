#pragma once
#include <array>
#include <memory>

#include "engine/display/View.h"
#include "engine/motion/Timer.h"

class Assets;
class Button;
class LumarixTheme;
struct Clocks;

// Who made the game, on panels that rise through the shaft of light without end. Two equal columns follow
// each other: the one that has left at the top comes in again below.
class CreditsView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { scroll_ = nullptr; }

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  std::array<DisplayContainer*, 2> columns_{};
  double height_ = 0;  // of a column
  Button* back_ = nullptr;
  std::unique_ptr<Timer> scroll_;

  void addShade();
  DisplayContainer& addColumn();
  double addEmblem(DisplayContainer& column, double middle);
  void addBackButton();
  void rise();
  void leave();
};
