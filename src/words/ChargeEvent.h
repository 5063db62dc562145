#pragma once
#include "engine/display/Geometry.h"
#include "engine/wiring/Event.h"

class ChargeButton;

// The way of a charge from its slot into play. Points count on the stage.
namespace ChargeEvent {
inline constexpr EventType<ChargeButton*> TOUCHED{"chargeButton/touched"};
inline constexpr EventType<ChargeButton*> DRAG_CHARGE_REQUEST{"dragChargeRequest"};
inline constexpr EventType<Point> UPDATE_DRAG_CHARGE_POSITION{"updateDragChargePosition"};
inline constexpr EventType<Point> DRAG_CHARGE_MOVED{"dragChargeMoved"};
inline constexpr EventType<ChargeButton*> CHARGE_DROPPED_ON_BOARD{"chrageDroppedOnBoard"};
inline constexpr EventType<> DRAG_CHARGE_COMPLETE{"dragChargeComplete"};
inline constexpr EventType<ChargeButton*> UPDATE_AMPHORA_TIME_OR_TURN_VALUES{"updateAmphoraTimeOrTurnValues"};
}  // namespace ChargeEvent
