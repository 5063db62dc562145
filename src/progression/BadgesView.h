#pragma once
#include "ui/WidePanel.h"

// The badges on a panel of their own.
class BadgesView : public WidePanel {
 public:
  BadgesView();

 private:
  void fill() override;
};
