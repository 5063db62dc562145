#include "frontend/LevelRankShutters.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/display/PixelMaskDisplayObject.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "player/PlayerDataVO.h"
#include "themes/CoverStyle.h"
#include "themes/LumarixTheme.h"

namespace {
constexpr double irisOpen = 0.7, irisClosed = 0.01;

// A layer whose axes are turned by different angles, in degrees: the x axis by `skewY`, the y axis by
// `skewX`. It turns by half a right angle, stretches, and turns on.
DisplayContainer& addSlanted(DisplayContainer& parent, Point place, double skewX, double skewY) {
  const double halfBetweenAxes = (90 + skewX - skewY) / 2 * std::numbers::pi / 180;
  auto& outer = parent.add<DisplayContainer>();
  outer.moveTo(place.x, place.y);
  outer.rotation = (skewX + skewY) / 2;
  auto& stretched = outer.add<DisplayContainer>();
  stretched.rotation = -45;
  stretched.scaleX = std::numbers::sqrt2 * std::sin(halfBetweenAxes);
  stretched.scaleY = std::numbers::sqrt2 * std::cos(halfBetweenAxes);
  auto& inner = stretched.add<DisplayContainer>();
  inner.rotation = 45;
  return inner;
}
}  // namespace

struct LevelRankShutters::Window {
  Point place, irisMiddle;
  const char* caption;
  double turn;         // of the letters
  double numberBelow;  // the caption
  double skewX, skewY;
  Point letters;
};

LevelRankShutters::LevelRankShutters(const Assets& assets, Clocks& clocks, LumarixTheme& theme,
                                     int maxLevelsAvailable)
    : assets_(assets), clocks_(clocks), theme_(theme), maxLevelsAvailable_(maxLevelsAvailable) {
  level_ = &addWindow({{22, 13}, {53, 57}, "Level:", 8, 30, -4, 11.4, {-22, -4}}, levelIris_);
  rank_ = &addWindow({{890, 26}, {62, 48}, "Rank:", -8, 40, 1, -11.4, {-13, 30}}, rankIris_);
  visible = touchable = false;
}

Label& LevelRankShutters::addWindow(const Window& window, std::shared_ptr<Image>& iris) {
  auto& glass = add<PixelMaskDisplayObject>();
  glass.moveTo(window.place.x, window.place.y);
  iris = make<Image>(assets_.picture("SP/Water_0000"));
  iris->centerPivot();
  iris->moveTo(window.irisMiddle.x, window.irisMiddle.y);
  iris->setScale(irisOpen);
  glass.setMask(iris);  // this size stays that of the window
  iris->setScale(irisClosed);

  auto& sheet = addSlanted(glass, window.letters, window.skewX, window.skewY);
  auto& caption = theme_.label(sheet, Style::LABEL_WINDOW_SHUTTERS, window.caption, {0, 0, 150});
  caption.rotation = window.turn;
  caption.scaleY = 1.03;
  auto& number = theme_.label(sheet, Style::LABEL_WINDOW_SHUTTERS_R_AND_L, "", {0, window.numberBelow, 150});
  number.rotation = window.turn;
  return number;
}

void LevelRankShutters::onDispose() {
  levelIris_->dispose();
  rankIris_->dispose();
  DisplayContainer::onDispose();
}

void LevelRankShutters::setData(std::shared_ptr<const PlayerDataVO> record) {
  if (!record) return;
  record_ = std::move(record);
  visible = true;
  if (state_ != State::open) {
    state_ = State::open;  // but nothing moves until somebody opens them
    return showNumbers();
  }
  closeShutters([this] {
    showNumbers();
    openShutters();
  });
}

void LevelRankShutters::showNumbers() {
  level_->setText(std::to_string(std::min(record_->playerLevel, maxLevelsAvailable_)));
  if (!record_->playerRank.empty()) rank_->setText(std::to_string(record_->playerRank.front().lvl));
}

void LevelRankShutters::openShutters() {
  state_ = State::open;
  for (const auto& iris : {levelIris_, rankIris_})
    tween(clocks_.global, iris, 0.75, Ease::quadOut)->scaleTo(irisOpen);
}

void LevelRankShutters::closeShutters(std::function<void()> closed) {
  state_ = State::closed;
  tween(clocks_.global, levelIris_, 0.5, Ease::quadOut)->scaleTo(irisClosed);
  tween(clocks_.global, rankIris_, 0.5, Ease::quadOut)->scaleTo(irisClosed).onComplete(std::move(closed));
}

void LevelRankShutters::show() {
  if (state_ != State::open && record_) openShutters();
}

void LevelRankShutters::hide() {
  if (state_ != State::closed && record_) closeShutters();
}
