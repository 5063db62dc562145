#pragma once
#include "engine/wiring/Container.h"
#include "ui/PaidOfferPanel.h"

class GameDataController;
class PlayerReports;
class TidesOfTime;

// Turns day into night, or night into day, for a time disc or for gold.
class TidesOfTimeView : public PaidOfferPanel {
 public:
  static constexpr int price = 3000;

  TidesOfTimeView();
  void wire(Wiring& wiring) override;

 protected:
  void fill() override;
  void close() override;
  void closed() override;

 private:
  GameDataController* player_ = nullptr;
  PlayerReports* reports_ = nullptr;
  TidesOfTime* tides_ = nullptr;
  bool hasTurned_ = false;

  void addLand(bool isNight, bool isRight);
  void payDisc();
  void payGold();
  void turn();
};

class ShowTidesOfTimeCommand : public Command<> {
 public:
  void execute() override;
};
