#include "level/Level.h"

#include "level/LevelModeController.h"
#include "level/LevelModeMediator.h"
#include "level/LevelRun.h"
#include "level/MapDataSourceController.h"
#include "level/PlayModeController.h"

void addLevel(Container& wiring) {
  wiring.bean<LevelRun>();
  wiring.bean<MapDataSourceController>();
  wiring.bean<LevelModeController>();
  wiring.bean<LevelModeMediator>();
  wiring.bean<PlayModeController>();
}
