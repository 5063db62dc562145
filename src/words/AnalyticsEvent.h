#pragma once
#include <cmath>
#include <map>
#include <optional>
#include <string>
#include <variant>

#include "engine/wiring/Event.h"

// One report to whoever measures how the game is used. What a sender leaves unset travels as absent.
struct AnalyticsObject {
  using Params = std::map<std::string, std::variant<bool, int>>;
  std::optional<std::string> screenName;
  std::optional<std::string> category, action, label;
  double value = std::nan("");
  std::optional<std::string> network, target;
  std::optional<std::string> name;
  int intervalInMilliseconds = 0;
  std::optional<std::string> fieldName, fieldValue;
  std::optional<Params> params;
};

// Only what beans send is reported: a view asks PlayerReports.
namespace AnalyticsEvent {
inline constexpr EventType<AnalyticsObject> SET_TRACKER_FIELD{"analyticsEvent/setTrackerField"};
inline constexpr EventType<AnalyticsObject> TRACK_BUTTON_EVENT{"analyticsEvent/trackButtonEvent"};
inline constexpr EventType<AnalyticsObject> TRACK_SCREEN_VIEW{"analyticsEvent/trackScreenView"};
inline constexpr EventType<AnalyticsObject> TRACK_SOCIAL_EVENT{"analyticsEvent/trackSocialEvent"};
inline constexpr EventType<AnalyticsObject> TRACK_TIMING{"analyticsEvent/trackTiming"};
}  // namespace AnalyticsEvent
