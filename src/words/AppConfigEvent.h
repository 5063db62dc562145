#pragma once
#include <string>

#include "engine/wiring/Event.h"

// Under which identifiers the outside services know the game. An empty one means that the service is off.
struct ServiceConfiguration {
  std::string appId;       // of the app store
  std::string facebookId;  // of the social network
};

namespace AppConfigEvent {
inline constexpr EventType<ServiceConfiguration> BROADCAST_CONFIGURATION_VALUES{
    "broadCastConfigurationValues"};
}  // namespace AppConfigEvent
