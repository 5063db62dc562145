#include "surge/Surge.h"

#include "engine/wiring/Container.h"
#include "shell/GameViews.h"
#include "surge/RemoveGemsOutOfMovesCommand.h"
#include "surge/ReplenishGemsFromSurgePoolController.h"
#include "surge/SurgePoolGridMediator.h"
#include "surge/SurgePoolGridView.h"
#include "words/GameEvent.h"

void addSurge(Container& wiring) {
  wiring.bean<SurgePoolGridMediator>();
  wiring.get<GameViews>().set<SurgePoolGridView>(GameViews::surgePool);
  wiring.bean<ReplenishGemsFromSurgePoolController>();
  wiring.command<RemoveGemsOutOfMovesCommand>(GameEvent::REMOVE_GEMS_OUT_OF_MOVES);
}
