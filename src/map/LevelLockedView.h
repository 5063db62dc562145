#pragma once
#include "ui/OfferPanel.h"

// Tells that a gate farther on can't be opened yet.
class LevelLockedView : public OfferPanel {
 public:
  LevelLockedView() : OfferPanel({.title = "Level Gate"}) {}

 protected:
  void fill() override;
  void closed() override;
};
