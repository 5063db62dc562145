#pragma once
#include <string>

#include "engine/display/View.h"
#include "engine/wiring/Container.h"

class Assets;
class GameDataController;
class ItemCount;
class LumarixTheme;

// A kind of charge, and where its slot shows it: the rest counts from the slot's place.
struct Charge {
  std::string id;  // "LIGHTNING", "POWERUPPOOL" or "AMPHORA"
  Point place;
  std::string picture;
  Point item;
  Rectangle times, count;

  // From the table of this name.
  static Charge named(const Assets& assets, const std::string& table);
};

// How many charges of a kind the player has. A finger that comes down on it takes one out.
class ChargeButton : public DisplayContainer {
 public:
  ChargeButton(LumarixTheme& theme, Charge charge);

  const Charge data;
  int count() const { return count_; }
  void setCount(int count);

 private:
  ItemCount* label_;
  int count_ = 0;

  void touched(const Touch& touch);
};

// The two slots on the dial's shoulders.
class SurgeChargesView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { teardown(*this, true); }

  ChargeButton *btnLightningCharge = nullptr, *btnPowerupPoolCharge = nullptr;

 private:
  Assets* assets_ = nullptr;
  LumarixTheme* theme_ = nullptr;
};

class AmphoraView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { teardown(*this, true); }

  ChargeButton* btn = nullptr;

 private:
  LumarixTheme* theme_ = nullptr;
};

class SurgeChargesMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  SurgeChargesView* view = nullptr;  // null while no level is shown

 private:
  GameDataController* player_ = nullptr;

  void viewAdded(SurgeChargesView& added);
  void viewRemoved(SurgeChargesView&) { view = nullptr; }
  void showCounts();
};

class AmphoraMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  AmphoraView* view = nullptr;  // null while no level is shown

 private:
  GameDataController* player_ = nullptr;

  void viewAdded(AmphoraView& added);
  void viewRemoved(AmphoraView&) { view = nullptr; }
  void showCount();
};
