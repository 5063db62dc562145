#pragma once
#include "engine/wiring/Dispatcher.h"
#include "words/GameEvent.h"

// For whoever has emptied cells: what lies above sinks in the grid, new pieces come, and then all of them
// fall on display. It ends in a check of the board.
inline void startCascade(Dispatcher& events) {
  events.send(GameEvent::AFFECT_ABOVE);
  events.send(GameEvent::ADD_NEW_PIECES);
  events.send(GameEvent::MOVE_PIECES);
}
