#include "frontend/SpiritMapView.h"

#include <string>

#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Container.h"
#include "player/GameDataController.h"
#include "shell/GameBackGroundView.h"
#include "shell/NavigationController.h"
#include "themes/LumarixTheme.h"
#include "words/Constants.h"

namespace {
constexpr Point hearts[] = {{20, 300},   {220, 320},  {420, 350},  {620, 340},  {820, 320},
                            {1020, 290}, {1220, 260}, {1420, 260}, {1620, 290}, {1820, 320}};
constexpr double slack = 75;  // so far an edge can be pulled into the screen
constexpr double stageWidth = Constants::stageWidth, stageHeight = Constants::stageHeight;
}  // namespace

void SpiritMapView::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(player_);
  wiring.inject(theme_);
  wiring.inject(screens_);
}

void SpiritMapView::postConstruct() {
  bgContainer_ = &add<DisplayContainer>();
  auto& land = theme_->image(*bgContainer_, "InGameBackground", {0, -stageHeight});
  land.setScale(2);
  land.touchable = true;
  for (int level = 1; const Point& place : hearts) {
    auto& heart =
        theme_->button(*bgContainer_, {.up = "GB_PickUpsHeart_0000", .text = Style::FNT_BS_F_WHT_G_GRN_20},
                       std::to_string(level), {place.x, place.y});
    heart.setScale(2);
    heart.on(ControlEvent::TRIGGERED, this, [this, level] { advanceToNextView(level); });
    ++level;
  }
  on(DisplayEvent::TOUCH, this, &SpiritMapView::touched);
}

void SpiritMapView::touched(const Touch& touch) {
  if (isDisposed()) return;  // the same touch has just chosen a level
  if (touch.phase == Touch::Phase::began) bgContainer_->stopTweens();
  if (touch.phase == Touch::Phase::moved) {
    bgContainer_->x += touch.place.x - finger_.x;
    bgContainer_->y += touch.place.y - finger_.y;
    holdAtEdges();
  }
  if (touch.phase == Touch::Phase::ended) springBack();
  finger_ = touch.place;
}

void SpiritMapView::holdAtEdges() {
  const Rectangle land = bgContainer_->boundsIn(this);
  if (land.x > slack) bgContainer_->x = slack;
  if (land.x + land.width < stageWidth - slack) bgContainer_->x = stageWidth - slack - land.width;
  if (land.y > slack) bgContainer_->y = slack + stageHeight;
  if (land.y + land.height < stageHeight - slack) bgContainer_->y = -slack;
}

void SpiritMapView::springBack() {
  const Rectangle land = bgContainer_->boundsIn(this);
  const auto slide = [this](Property side, double end) {
    tween(clocks_->global, *bgContainer_, 0.2, Ease::cubicOut)->to(side, end);
  };
  if (land.x > 0) slide(Property::x, 0);
  if (land.x + land.width < stageWidth) slide(Property::x, stageWidth - land.width);
  if (land.y > 0) slide(Property::y, stageHeight);
  if (land.y + land.height < stageHeight) slide(Property::y, 0);
}

void SpiritMapView::advanceToNextView(int level) {
  const auto alive = shared_from_this();  // the next screen takes its place
  player_->playerData->playerLevel = level;
  screens_->changeView<GameBackGroundView>();
}
