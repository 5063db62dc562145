#include "player/Player.h"

#include "player/GameDataController.h"
#include "player/GlobalPrefsModel.h"
#include "player/InPlayTimeController.h"
#include "player/LocalStorageController.h"
#include "player/PlayerProfileDataModel.h"
#include "player/PlayerReports.h"
#include "player/RankController.h"
#include "player/TidesOfTime.h"

void addPlayer(Container& wiring) {
  wiring.bean<GlobalPrefsModel>();
  wiring.bean<RankController>();
  wiring.bean<GameDataController>();
  wiring.bean<LocalStorageController>();
  wiring.bean<PlayerProfileDataModel>();
  wiring.bean<PlayerReports>();
  wiring.bean<TidesOfTime>();
  wiring.bean<InPlayTimeController>();
}
