#include "map/Map.h"

#include "engine/wiring/Container.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapModel.h"
#include "map/LevelSelectMapView.h"
#include "map/MenuBar.h"
#include "words/CommandEvent.h"
#include "words/GameEvent.h"

namespace {
class ShowLevelSelectMapCommand : public Command<> {
 public:
  void execute() override {
    send(GameEvent::ADD_VIEW, make<LevelSelectMapView>());
    send(GameEvent::ADD_VIEW, make<LevelSelectMenuView>());
  }
};
}  // namespace

void addMap(Container& wiring) {
  wiring.bean<LevelSelectMapModel>();
  wiring.bean<LevelSelectMapMediator>();
  wiring.bean<LevelSelectMenuMediator>();
  wiring.command<ShowLevelSelectMapCommand>(CommandEvent::SHOW_LEVEL_SELECT_MAP_VIEW);
}
