#pragma once
#include <string>

#include "engine/wiring/Event.h"

// The dial beside the board. Its signs go by the names of their pictures.
namespace SurgePoolEvent {
inline constexpr EventType<std::string> SURGE_BUTTON_SELECTED{"surgeButtonSelected"};
inline constexpr EventType<std::string> PERFORM_ATTACK{"performAttack"};
inline constexpr EventType<> ACTIVE_SURGEPOOL_ALL{"activateSurgepoolAll"};  // fills the meter
inline constexpr EventType<int> METER_VALUE_CHANGED{"meterValueChanged"};
inline constexpr EventType<int> NEW_ATTACK_READY{"newAttackReady"};  // the meter's value
inline constexpr EventType<> RAIN_ATTACK_READY{"rainAttackReady"};
inline constexpr EventType<> WAVE_ATTACK_READY{"waveAttackReady"};
inline constexpr EventType<> STREAM_ATTACK_READY{"streamAttackReady"};
inline constexpr EventType<> STORM_ATTACK_READY{"stormAttackReady"};
inline constexpr EventType<std::string> SURGE_ATTACK_CHARGED{"surgeAttackCharged"};  // "rain" ...
}  // namespace SurgePoolEvent
