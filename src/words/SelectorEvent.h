#pragma once
#include "engine/wiring/Event.h"

class DisplayContainer;
class GameItem;

// The two rings that mark selected pieces.
namespace SelectorEvent {
inline constexpr EventType<DisplayContainer*> INITIALIZE_SELECTORS{"initializeSelectors"};  // their layer
inline constexpr EventType<GameItem*> SHOW_SELECTOR{"showSelector"};
inline constexpr EventType<> HIDE_SELECTOR{"hideSelector"};
inline constexpr EventType<GameItem*> SHOW_SECOND_SELECTOR{"showSecondSelector"};
inline constexpr EventType<> HIDE_SECOND_SELECTOR{"hideSecondSelector"};
}  // namespace SelectorEvent
