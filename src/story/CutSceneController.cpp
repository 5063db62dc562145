#include "story/CutSceneController.h"

#include <algorithm>
#include <string>

#include "player/GameDataController.h"
#include "words/CutSceneEvent.h"

void CutSceneController::wire(Wiring& wiring) {
  wiring.inject(player_);
  wiring.inject(cutSceneModel_);
  wiring.on(CutSceneEvent::CHECK_FOR_CUTSCENE, this, &CutSceneController::updateLevelHandler);
}

void CutSceneController::updateLevelHandler() {
  const auto& entries = cutSceneModel_->cutSceneObject;
  const int level = player_->playerData->lastCutSceneLevel;
  // The first entry of a level decides, even if it has nothing for this player.
  const auto entry = std::find_if(entries.begin(), entries.end(),
                                  [&](const CutSceneModel::Entry& each) { return each.level == level; });
  send(CutSceneEvent::CUT_SCENE_TRANSITION_ENABLED,
       entry == entries.end() ? nullptr : parseConditional(*entry));
}

std::shared_ptr<const CutSceneRecord> CutSceneController::parseConditional(
    const CutSceneModel::Entry& entry) const {
  const PlayerDataVO& player = *player_->playerData;
  const int rank = player.playerRank.empty() ? 0 : player.playerRank[0].lvl;
  auto chosen = entry.scene;
  for (const auto& [val, scene] : entry.branches) {
    const bool fits = entry.condition == "timeofday" ? val == (player.isNightTime ? "night" : "day")
                      : entry.condition == "rank"    ? std::stoi(val) <= rank
                                                     : false;
    if (fits) chosen = scene;  // the last one that fits
  }
  return chosen;
}
