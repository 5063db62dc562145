#include "story/CutSceneController.h"

#include <algorithm>
#include <string>

#include "player/GameDataController.h"
#include "words/CutSceneEvent.h"
#include "words/PlayerDataEvent.h"

void CutSceneController::wire(Wiring& wiring) {
  wiring.inject(player_);
  wiring.inject(cutSceneModel_);
  wiring.on(CutSceneEvent::CHECK_FOR_CUTSCENE, this, &CutSceneController::updateLevelHandler);
  wiring.on(CutSceneEvent::CUT_SCENE_REMOVED, this, &CutSceneController::told);
  // After the holder has taken the record.
  wiring.on(
      PlayerDataEvent::PLAYER_DATA_LOADED, this, [this] { forgetIfNoneFollows(); }, 1);
}

void CutSceneController::updateLevelHandler() {
  forgetIfNoneFollows();
  send(CutSceneEvent::CUT_SCENE_TRANSITION_ENABLED, sceneToFollow());
}

void CutSceneController::told() {
  player_->playerData->storyIsDue = false;
  player_->savePlayerProgress();
}

void CutSceneController::forgetIfNoneFollows() {
  if (!sceneToFollow()) player_->playerData->storyIsDue = false;
}

std::shared_ptr<const CutSceneRecord> CutSceneController::sceneToFollow() const {
  const auto& entries = cutSceneModel_->cutSceneObject;
  const int level = player_->playerData->lastCutSceneLevel;
  // The first entry of a level decides, even if it has nothing for this player.
  const auto entry = std::find_if(entries.begin(), entries.end(),
                                  [&](const CutSceneModel::Entry& each) { return each.level == level; });
  return entry == entries.end() ? nullptr : parseConditional(*entry);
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
