#pragma once
#include <string>

#include "engine/wiring/Container.h"
#include "words/FriendDataObject.h"

class GameDataController;
class LocalStorageController;
class RankController;

// Describes the present player to the map.
class PlayerProfileDataModel : public Bean {
 public:
  void wire(Wiring& wiring) override;

  const std::string textureNameFrag = "MAP_ProfilePicture/";
  std::string name;  // since the last card

  // A new card each time.
  FriendDataObject profileDataObject();

  // What cards show before the player has a name. A new name takes the place of these, and of no other.
  static bool isPlaceholder(const std::string& name);

 private:
  GameDataController* player_ = nullptr;
  LocalStorageController* storage_ = nullptr;
  RankController* ranks_ = nullptr;
};
