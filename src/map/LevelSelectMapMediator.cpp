#include "map/LevelSelectMapMediator.h"

#include <algorithm>

#include "level/MapDataSourceController.h"
#include "map/LevelSelectMapView.h"
#include "player/GameDataController.h"
#include "player/LocalStorageController.h"
#include "words/CommandEvent.h"
#include "words/Constants.h"
#include "words/PlayerDataEvent.h"
#include "words/SoundEvent.h"

namespace {
int scoreOf(const std::shared_ptr<ProfileEntity>& profile) {
  return profile->playerData->playerScore;
}
}  // namespace

void LevelSelectMapMediator::wire(Wiring& wiring) {
  wiring.inject(levels_);
  wiring.inject(player_);
  wiring.inject(storage_);
  wiring.view(this, &LevelSelectMapMediator::viewAdded, &LevelSelectMapMediator::viewRemoved);
}

void LevelSelectMapMediator::viewAdded(LevelSelectMapView& view) {
  view_ = std::static_pointer_cast<LevelSelectMapView>(view.shared_from_this());
  if (!storage_->currentProfileEntity()) {
    // Whoever plays without having given a name must find the game as it was left, too.
    const auto& known = storage_->profileEntitiesList();
    if (known.empty()) storage_->createNewProfileEntity("Apprentice");
    // Who played last may have been forgotten, but not what was achieved.
    send(PlayerDataEvent::PROFILE_SELECTED, *std::ranges::max_element(known, {}, scoreOf));
  }
  int levels = 0;
  while (levels < Constants::MAX_LEVELS_AVAILABLE && levels_->hasLevel(levels + 1)) ++levels;
  view.build(*player_->playerData, levels);
  view.onLevel = [this](int level) { chooseLevel(level); };
}

void LevelSelectMapMediator::chooseLevel(int level) {
  levels_->setMapIndex(level);
  player_->playerData->playerLevel = level;
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_TABLET_NEXT);
  send(CommandEvent::SHOW_LEVEL_GOAL, false);
}
