#include "map/LevelSelectMapView.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "engine/ui/SlicedImage.h"
#include "engine/wiring/Container.h"
#include "player/PlayerDataVO.h"
#include "themes/LumarixTheme.h"
#include "words/Constants.h"
#include "words/LmrxConstants.h"
#include "words/MathUtils.h"
#include "words/MenuStateEvent.h"
#include "words/SoundEvent.h"

namespace {
constexpr double tapReach = 65;  // a touch that ends farther from its start was a drag

// Frames of the row of stars under a level.
constexpr const char* starPictures[] = {"MAP_ButtonLevel/Star_0003", "MAP_ButtonLevel/Star_0000",
                                        "MAP_ButtonLevel/Star_0001", "MAP_ButtonLevel/Star_0002"};

int starsOf(const PlayerDataVO& record, int level) {
  for (const LevelStats& stats : record.levelStats)
    if (stats.level == level) return std::clamp(record.isNightTime ? stats.ratingNight : stats.rating, 0, 3);
  return 0;
}

// Calls back when a touch ends near its start; the node answers to the finger meanwhile.
void onTap(DisplayObject& node, std::function<void()> tapped) {
  const auto start = std::make_shared<Point>();
  node.on(
      DisplayEvent::TOUCH, &node,
      [&node, tapped = std::move(tapped), start, size = node.scaleX](const Touch& touch) {
        if (touch.phase == Touch::Phase::began) {
          *start = touch.place;
          node.setScale(size * 1.1);
        } else if (touch.phase == Touch::Phase::ended) {
          node.setScale(size);
          if (std::abs(touch.place.x - start->x) < tapReach && std::abs(touch.place.y - start->y) < tapReach)
            tapped();
        }
      });
}

constexpr double stoneSize = 1.4;
constexpr Rectangle panel{57, 66, 910, 640};
}  // namespace

void LevelSelectMapView::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(clocks_);
  wiring.inject(theme_);
}

void LevelSelectMapView::preDestroy() {
  if (nextLevelLight_) nextLevelLight_->stopTweens();
}

void LevelSelectMapView::build(const PlayerDataVO& record, int levels) {
  const std::string prefix =
      record.isNightTime ? LmrxConstants::MAP_PREFIX_NIGHT : LmrxConstants::MAP_PREFIX_DAY;
  Image& landscape = theme_->image(*this, prefix + "1");
  landscape.blend = Blend::none;
  landscape.y = Constants::stageHeight - landscape.height();

  theme_->image(*this, "MenusWide/Matte_0000", {panel.x, panel.y});
  const auto stretched = [this](const char* picture, const Rectangle& middle, const Rectangle& place) {
    auto& made = add<SlicedImage>(assets_->picture(picture), middle);
    made.moveTo(place.x, place.y);
    made.resize(place.width, place.height);
  };
  stretched("MenuAE/Overlay_CR10_0000", {10, 10, 40, 40}, {107, 152, 810, 506});
  stretched("MenusSlim/Bezel_0000", {180, 200, 50, 200}, panel);
  theme_->image(*this, "MenusSlim/DecorDiamond_0000", {287, panel.y + 4});
  // The night has stars of its own. Whoever sees them missing must not think that the day's are lost.
  theme_->label(*this, Style::PANEL_TITLE, record.isNightTime ? "Night levels" : "Choose a level",
                {387, panel.y + 12, 250, 44});

  for (int first = 1; first <= std::max(levels, 1); first += pageSize) {
    pages_.push_back(&add<DisplayContainer>());
    for (int level = first; level < first + pageSize && level <= levels; ++level)
      addLevel(*pages_.back(), level, record);
  }
  left_ = &addArrow(0, 1, -1);
  right_ = &addArrow(Constants::stageWidth, -1, 1);
  addOptionsButton();
  showPage((std::clamp(record.playerLevel, 1, std::max(levels, 1)) - 1) / pageSize);
}

void LevelSelectMapView::addLevel(DisplayContainer& page, int level, const PlayerDataVO& record) {
  const int index = (level - 1) % pageSize;
  const bool isReached = level <= record.playerHighestLevel;
  auto& place = page.add<DisplayContainer>();
  place.setPivot(35, 30);  // the middle of the stone
  place.setScale(stoneSize);
  place.moveTo(202 + 155 * (index % columns), 206 + 122 * (index / columns));
  place.add<Image>(assets_->picture(isReached ? "MAP_ButtonLevel/Number_0000" : "MAP_ButtonLevel/Lock_0000"));
  if (level == record.playerHighestLevel) {
    // The next one on the way beckons.
    nextLevelLight_ = &theme_->image(place, "MAP_ButtonLevel/Number_0000");
    nextLevelLight_->blend = Blend::additive;
    nextLevelLight_->opacity = 0;
    tween(clocks_->global, *nextLevelLight_, 0.9, Ease::quadInOut)->fadeTo(0.6).repeat(0, true);
  }
  if (isReached) {
    theme_->image(place, "MAP_LevelNumbers/" + MathUtils::prependZerosForFrameNumber(level));
    theme_->image(place, starPictures[starsOf(record, level)]);
  }
  onTap(place, [this, level, isReached] {
    if (isReached && onLevel) onLevel(level);
  });
}

// The picture is the left one's; its mirror image leads to the right.
Button& LevelSelectMapView::addArrow(double x, double scaleX, int pages) {
  auto& arrow = theme_->button(
      *this, {.up = "MAP_ButtonScroll/up_0000", .down = "MAP_ButtonScroll/down_0000"}, {x, 358});
  arrow.scaleX = scaleX;
  arrow.on(ControlEvent::TRIGGERED, this, [this, pages] { showPage(page_ + pages); });
  return arrow;
}

// In the place and size of the menu button in a level.
void LevelSelectMapView::addOptionsButton() {
  auto& button = theme_->button(
      *this, {.up = "MAP_Buttons/ButtonOptionsUp_0000", .down = "MAP_Buttons/ButtonOptionsDown_0000"},
      {8, 689});
  button.setScale(0.72);
  button.on(ControlEvent::TRIGGERED, this, [this] {
    bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
    bubble(MenuStateEvent::PRESENT_OPTIONS_AT_MAIN_MENU);
  });
}

void LevelSelectMapView::showPage(int page) {
  page_ = std::clamp(page, 0, static_cast<int>(pages_.size()) - 1);
  for (std::size_t i = 0; i < pages_.size(); ++i) pages_[i]->visible = static_cast<int>(i) == page_;
  left_->visible = page_ > 0;
  right_->visible = page_ + 1 < static_cast<int>(pages_.size());
}
