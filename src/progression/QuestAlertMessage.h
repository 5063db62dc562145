#pragma once
#include "engine/display/View.h"
#include "player/QuestVO.h"

class LumarixTheme;

// The banner that tells of a completed quest. Whoever shows awards moves it in and out.
class QuestAlertMessage : public View {
 public:
  static constexpr double bannerHeight = 170;

  explicit QuestAlertMessage(QuestVO quest);
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  QuestVO quest_;
  LumarixTheme* theme_ = nullptr;
};
