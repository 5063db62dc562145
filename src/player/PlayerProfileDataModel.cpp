/*
 * Builds the present player's card from the current profile and the player's record, and on the
 * way refreshes `name` and puts the first picture into a record that has none.
 */
#include "player/PlayerProfileDataModel.h"

#include "player/GameDataController.h"
#include "player/LocalStorageController.h"
#include "player/RankController.h"

void PlayerProfileDataModel::wire(Wiring& wiring) {
  wiring.inject(player_);
  wiring.inject(storage_);
  wiring.inject(ranks_);
}

FriendDataObject PlayerProfileDataModel::profileDataObject() {
  const auto& profile = storage_->currentProfileEntity();
  // The name used without a profile must be one that isPlaceholder knows, or a real name would not
  // take its place.
  name = profile ? profile->name : "Apprentice";

  PlayerDataVO& record = *player_->playerData;
  if (record.profilePictureIconName.empty())
    record.profilePictureIconName = GameDataController::FIRST_PROFILE_PICTURE;

  FriendDataObject card;
  card.textureNameFrag = textureNameFrag;
  card.iconSubStr = record.profilePictureIconName;
  card.name = name;
  card.highestLevel = record.playerHighestLevel;
  card.highestScore = record.playerScore;
  card.rank = ranks_->getRankLabelBasedOnScore(record.playerScore);
  card.isFriendProfile = false;
  return card;
}

bool PlayerProfileDataModel::isPlaceholder(const std::string& name) {
  return name == "Apprentice" || name == "Ravuvaz";
}
