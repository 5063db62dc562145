#pragma once
#include "ui/TabbedPanel.h"

class PlayerReports;

// The player's book of records: badges, totals and talismans.
class RecordsView : public TabbedPanel {
 public:
  RecordsView();
  void wire(Wiring& wiring) override;

 private:
  PlayerReports* reports_ = nullptr;

  void fill() override;
  void chosen(size_t tab) override;
};
