#include "scoring/TallyView.h"

#include <algorithm>

#include "engine/display/Image.h"
#include "themes/LumarixTheme.h"

void TallyView::wire(Wiring& wiring) {
  wiring.inject(theme_);
}

void TallyView::postConstruct() {
  const auto layer = [](DisplayContainer& parent) {
    auto made = make<DisplayContainer>();
    parent.addChild(made);
    return made;
  };
  container = layer(*this);
  container->x = -13;
  animationContainer = layer(*this);
  animationContainer->touchable = false;

  // The ground takes the tap that skips the show.
  theme_->image(*container, "MenusSlim/Tally_0000").touchable = true;
  theme_->image(*container, "MenusSlim/Bezel_0000");
  theme_->image(*container, "MenusSlim/DecorDiamond_0000");
  constexpr double starX[] = {121, 192, 264};
  for (std::size_t i = 0; i < starsArray.size(); ++i) {
    starsArray[i] = &theme_->image(*container, "MenuAE/TallyStar_0000", {starX[i], 60});
    starsArray[i]->visible = false;
  }

  goldGild = &theme_->image(*container, "GB_Tiles/GoldGilded_0000", {135, 140});
  goldGild->setScale(0.5);
  goldGild->visible = false;

  using namespace Style;
  theme_->label(*container, LABEL_TALLY_TITLE, "Level Complete", {85, 8, 280, 44});
  collectedGoldTiles = &theme_->label(*container, LABEL_TALLY_WHITE_20, "", {175, 145, 300, 0});
  collectedPlatTiles = &theme_->label(*container, LABEL_TALLY_WHITE_20, "", {175, 184, 300, 0});
  timeOrTurnBonusStationary = &theme_->label(*container, LABEL_TALLY_WHITE_22, "", {60, 262, 300, 0});
  iconsContainer = layer(*container);
  iconsContainer->moveTo(144, 217);
  iconsContainer->touchable = iconsContainer->visible = false;
  constexpr double rowY[] = {140, 178, 217, 255, 294, 333, 370};
  for (std::size_t i = 0; i < rows; ++i)
    lbl[i] = &theme_->label(*container, i < score ? LABEL_TALLY_GOLD_28 : LABEL_TALLY_WHITE_28, "",
                            {rowX, rowY[i], 300, 0});
  lblGoldEarned = &theme_->label(*container, LABEL_TOTAL_GOLD_EARNED, "", {26, 450, 400, 66});

  btnOkay = &theme_->button(*container, BUTTON_HC_BLUE, "OKAY", {102, 544, 0, 0});
  btnOkay->visible = false;
}

void TallyView::addIcons(const std::vector<std::string>& pictures) {
  constexpr double room = 135;  // up to the coin of their row: many of them stand closer together
  double x = 0;
  for (const std::string& picture : pictures) {
    Image& icon = theme_->image(*iconsContainer, picture, {x, 0});
    icon.setScale(0.5);
    const double others = static_cast<double>(std::max<std::size_t>(pictures.size(), 2) - 1);
    x += std::min(icon.width(), (room - icon.width()) / others);
  }
}
