#pragma once
#include <string>

#include "ui/WidePanel.h"

class QuestController;
class GameDataController;
class PlayerReports;

// The daily quests, side by side, with the gold of those that are complete.
class QuestsView : public WidePanel {
 public:
  QuestsView();
  void wire(Wiring& wiring) override;

  static std::string countdown(double milliseconds);  // "23h 5m 9s"

 private:
  GameDataController* player_ = nullptr;
  PlayerReports* reports_ = nullptr;
  QuestController* quests_ = nullptr;

  void fill() override;
};
