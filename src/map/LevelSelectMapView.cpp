#include "map/LevelSelectMapView.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/wiring/Container.h"
#include "media/LmrxConstants.h"
#include "player/PlayerDataVO.h"
#include "shell/Constants.h"
#include "themes/LumarixTheme.h"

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

// Calls back when a touch ends near its start; the picture answers to the finger meanwhile.
void onTap(Image& button, std::function<void()> tapped) {
  button.centerPivot();
  const auto start = std::make_shared<Point>();
  button.on(DisplayEvent::TOUCH, &button, [&button, tapped = std::move(tapped), start](const Touch& touch) {
    if (touch.phase == Touch::Phase::began) {
      *start = touch.place;
      button.setScale(1.1);
    } else if (touch.phase == Touch::Phase::ended) {
      button.setScale(1);
      if (std::abs(touch.place.x - start->x) < tapReach && std::abs(touch.place.y - start->y) < tapReach)
        tapped();
    }
  });
}
}  // namespace

void LevelSelectMapView::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(theme_);
}

void LevelSelectMapView::build(const PlayerDataVO& record, int levels) {
  const std::string prefix =
      record.isNightTime ? LmrxConstants::MAP_PREFIX_NIGHT : LmrxConstants::MAP_PREFIX_DAY;
  auto& landscape = add<Image>(assets_->picture(prefix + "1"));
  landscape.blend = Blend::none;
  landscape.y = Constants::stageHeight - landscape.height();
  auto& ground = add<Image>(assets_->picture("MenusWide/Matte_0000"));
  ground.moveTo((Constants::stageWidth - ground.width()) / 2, (Constants::stageHeight - ground.height()) / 2);

  theme_->label(*this, Style::LABEL_GOAL_TEXT_HEADER, "Choose a level", {0, 112, Constants::stageWidth, 80});

  for (int first = 1; first <= std::max(levels, 1); first += pageSize) {
    pages_.push_back(&add<DisplayContainer>());
    for (int level = first; level < first + pageSize && level <= levels; ++level)
      addLevel(*pages_.back(), level, record);
  }
  left_ = &addArrow(false);
  right_ = &addArrow(true);
  showPage((std::clamp(record.playerLevel, 1, std::max(levels, 1)) - 1) / pageSize);
}

void LevelSelectMapView::addLevel(DisplayContainer& page, int level, const PlayerDataVO& record) {
  const int index = (level - 1) % pageSize;
  auto& place = page.add<DisplayContainer>();
  place.moveTo(102 + 82 * (index % columns), 205 + 90 * (index / columns));
  if (level > record.playerHighestLevel) {
    place.add<Image>(assets_->picture("MAP_ButtonLevel/Lock_0000"));
    return;
  }
  auto& button = place.add<Image>(assets_->picture("MAP_ButtonLevel/Number_0000"));
  onTap(button, [this, level] {
    if (onLevel) onLevel(level);
  });
  std::string frame = std::to_string(level - 1);
  frame.insert(0, 4 - std::min<std::size_t>(4, frame.size()), '0');
  place.add<Image>(assets_->picture("MAP_LevelNumbers/" + frame)).touchable = false;
  place.add<Image>(assets_->picture(starPictures[starsOf(record, level)])).touchable = false;
}

Image& LevelSelectMapView::addArrow(bool toTheRight) {
  auto& arrow = add<Image>(assets_->picture("MAP_ButtonScroll/up_0000"));
  arrow.moveTo(toTheRight ? 965 : 9, 358);
  onTap(arrow, [this, toTheRight] { showPage(page_ + (toTheRight ? 1 : -1)); });
  if (!toTheRight) arrow.rotation = 180;
  return arrow;
}

void LevelSelectMapView::showPage(int page) {
  page_ = std::clamp(page, 0, static_cast<int>(pages_.size()) - 1);
  for (std::size_t i = 0; i < pages_.size(); ++i) pages_[i]->visible = static_cast<int>(i) == page_;
  left_->visible = page_ > 0;
  right_->visible = page_ + 1 < static_cast<int>(pages_.size());
}
