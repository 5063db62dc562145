#pragma once
#include "ui/TabbedPanel.h"

class LocalStorageController;

// The best scores of all who have played on this device, and the present player's own page.
class LeaderBoardView : public TabbedPanel {
 public:
  LeaderBoardView();
  void wire(Wiring& wiring) override;

 private:
  LocalStorageController* storage_ = nullptr;

  void fill() override;
  void addScores(DisplayContainer& table);
};
