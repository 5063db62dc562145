#pragma once
#include "engine/display/View.h"
#include "engine/wiring/Container.h"
#include "map/MapSprite.h"

class Assets;
class BitmapText;
class GameDataController;
class Image;
class LocalStorageController;
class LumarixTheme;

// The bar at the map's lower edge, whose buttons lead to the other screens. A coin or a star on a button
// invites the player in.
class LevelSelectMenuView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { teardown(*this, true); }

  DisplayContainer* hGroup = nullptr;
  Image *questCoin = nullptr, *coin = nullptr, *stars = nullptr;  // null while its button is missing
  BitmapText* txtStarPoints = nullptr;

 private:
  Assets* assets_ = nullptr;
  LumarixTheme* theme_ = nullptr;
};

// Keeps the signs on the buttons up to date.
class LevelSelectMenuMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  std::shared_ptr<LevelSelectMenuView> view() const { return view_; }  // null while no map is shown

 private:
  GameDataController* player_ = nullptr;
  LocalStorageController* storage_ = nullptr;
  std::shared_ptr<LevelSelectMenuView> view_;

  void viewAdded(LevelSelectMenuView& view);
  void viewRemoved(LevelSelectMenuView&) { view_ = nullptr; }
  void refreshQuestCoin();
  void refreshShopCoin();
  void refreshStars();
};
