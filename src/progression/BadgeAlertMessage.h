#pragma once
#include "engine/display/View.h"
#include "player/Badge.h"

class LumarixTheme;

// The banner that tells of a new badge. Whoever shows awards moves it in and out.
class BadgeAlertMessage : public View {
 public:
  explicit BadgeAlertMessage(Badge badge);
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Badge badge_;
  LumarixTheme* theme_ = nullptr;
};
