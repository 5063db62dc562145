#include "map/Map.h"

#include "engine/wiring/Container.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "words/CommandEvent.h"
#include "words/GameEvent.h"

namespace {
class ShowLevelSelectMapCommand : public Command<> {
 public:
  void execute() override { send(GameEvent::ADD_VIEW, make<LevelSelectMapView>()); }
};
}  // namespace

void addMap(Container& wiring) {
  wiring.bean<LevelSelectMapMediator>();
  wiring.command<ShowLevelSelectMapCommand>(CommandEvent::SHOW_LEVEL_SELECT_MAP_VIEW);
}
