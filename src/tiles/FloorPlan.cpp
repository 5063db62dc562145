#include "tiles/FloorPlan.h"

#include <string_view>

#include "level/MapDataSourceController.h"
#include "player/GameDataController.h"

void FloorPlan::wire(Wiring& wiring) {
  wiring.inject(player_);
  wiring.inject(levels_);
}

LevelElement FloorPlan::level() const {
  return levels_->getCurrentLevelData(player_->playerData->playerLevel);
}

std::vector<FloorPlan::Cell> FloorPlan::cells(const char* clip) const {
  std::vector<Cell> found;
  for (pugi::xml_node element : level().items("special")) {
    const BoardRules::Place place{LevelElement::number(element, "x") - 1,
                                  LevelElement::number(element, "y") - 1};
    if (element.attribute("clip").value() == std::string_view(clip) && BoardRules::isInside(place))
      found.push_back({place, element});
  }
  return found;
}
