#pragma once
#include "engine/display/DisplayContainer.h"

class LumarixTheme;
struct QuestVO;

// The banner that tells of a completed quest. Whoever shows awards moves it in and out.
class QuestAlertMessage : public DisplayContainer {
 public:
  static constexpr double bannerHeight = 170;

  QuestAlertMessage(LumarixTheme& theme, const QuestVO& quest);
};
