#pragma once
#include "ui/WidePanel.h"

class PlayerReports;

// The daily quests, side by side, with the gold of those that are complete.
class QuestsView : public WidePanel {
 public:
  QuestsView();
  void wire(Wiring& wiring) override;

 private:
  PlayerReports* reports_ = nullptr;

  void fill() override;
};
