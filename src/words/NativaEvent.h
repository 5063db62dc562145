#pragma once
#include <string>

#include "engine/wiring/Event.h"

// A reminder that the device shows while the game is closed. It takes the place of one with the same id.
struct LocalNotificationVO {
  int id = 0;
  int delay = 0;  // in seconds
  std::string message;
  std::string label;
};

// Requests to the device.
namespace NativaEvent {
inline constexpr EventType<> MUTE_ALL_SOUNDS{"muteAllSounds"};
inline constexpr EventType<LocalNotificationVO> SCHEDULE_LOCAL_NOTIFICATION{"cmScheduleLocalNotification"};
inline constexpr EventType<> UNMUTE_ALL_SOUNDS{"unmuteAllSounds"};
}  // namespace NativaEvent
