#pragma once
#include <array>
#include <memory>
#include <string>
#include <vector>

#include "engine/display/View.h"

class Button;
class Image;
class Label;
class LumarixTheme;

// The panel that reckons up a won level. It has all in place from the start; TallyMediator lets it appear.
class TallyView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { teardown(*this, true); }

  std::shared_ptr<DisplayContainer> container;           // everything but the stars in flight
  std::shared_ptr<DisplayContainer> animationContainer;  // those
  std::shared_ptr<DisplayContainer> iconsContainer;      // what the items' gold came from
  std::array<Image*, 3> starsArray{};
  Image* goldGild = nullptr;  // marks the gold as gilding
  Label *collectedGoldTiles = nullptr, *collectedPlatTiles = nullptr;
  Label* timeOrTurnBonusStationary = nullptr;
  Label* lblGoldEarned = nullptr;
  Button* btnOkay = nullptr;

  // The figures that slide in from the left, from the top.
  enum Row { gold, plat, items, timeBonus, score, scoreBonus, scoreTotal, rows };
  static constexpr double rowX = 83;
  std::array<Label*, rows> lbl{};

  void addIcons(const std::vector<std::string>& pictures);

 private:
  LumarixTheme* theme_ = nullptr;
};
