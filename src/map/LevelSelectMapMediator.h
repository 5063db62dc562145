#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/display/Geometry.h"
#include "engine/wiring/Container.h"
#include "words/FriendDataObject.h"

class Assets;
class GameDataController;
class LevelGateLockButton;
class LevelSelectMapButton;
class LevelSelectMapModel;
class LevelSelectMapView;
class LocalStorageController;
class MapDataSourceController;
class PlayerProfileDataModel;
class PlayerProfileMapIcon;
class PlayerReports;
class Stage;
struct Clocks;
struct ProfileEntity;
struct Touch;

// Drives the map: has it built for the present player, decides what a tap does, turns its pages, and keeps
// the panels at its upper edge up to date.
class LevelSelectMapMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  std::shared_ptr<LevelSelectMapView> view() const { return view_; }  // null while no map is shown

  // Whoever knows the player's friends fills these at "getFriendsDataForLevelMap".
  std::vector<FriendDataObject> friendsDataArray;
  std::vector<PlayerProfileMapIcon*> friendIcons;  // on the present map

  // What a tap on a level's button does. One that wasn't reached, or doesn't exist yet, stays closed.
  void chooseLevel(int level);

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameDataController* player_ = nullptr;
  LevelSelectMapModel* map_ = nullptr;
  LocalStorageController* storage_ = nullptr;
  MapDataSourceController* levels_ = nullptr;
  PlayerProfileDataModel* profile_ = nullptr;
  PlayerReports* reports_ = nullptr;
  Stage* stage_ = nullptr;

  std::shared_ptr<LevelSelectMapView> view_;
  // What the finger has come down on.
  LevelSelectMapButton* activeLevelSelectBtn_ = nullptr;
  LevelGateLockButton* activeLevelGateLockBtn_ = nullptr;
  Point touchStart_;
  double goldPanelWidth_ = 0, goldLabelX_ = 0;  // as built

  void viewAdded(LevelSelectMapView& view);
  void viewRemoved(LevelSelectMapView& view);

  void touched(const Touch& touch);
  void press(const Touch& touch);
  void release(bool isTap);
  void chooseGate(int level);

  void scrollPage(int direction);
  void refreshArrows();
  void refreshHearts();
  void refreshGold();
  void refreshDiscs();
  void refreshKeys();

  void openGate();
  void gateIsOpen();
  void nameIcon(const std::shared_ptr<ProfileEntity>& profile);
  void changeIcon(const std::string& picture);
};
