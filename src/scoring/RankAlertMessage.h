#pragma once
#include "engine/display/View.h"
#include "scoring/Rank.h"

class LumarixTheme;

// The banner that tells of a new rank. Whoever shows awards moves it in and out.
class RankAlertMessage : public View {
 public:
  explicit RankAlertMessage(Rank rank);
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Rank rank_;
  LumarixTheme* theme_ = nullptr;
};
