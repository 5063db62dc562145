#pragma once
#include <string>

#include "engine/wiring/Dispatcher.h"
#include "play/LevelModeController.h"
#include "words/BoardState.h"
#include "words/GameDataEvent.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/GameStateEvent.h"

// What every power item does when it strikes: it is a turn like any other, and begins a new streak.
inline void beginPowerItemTurn(Dispatcher& events, const std::string& levelMode, const EventType<>& use,
                               const char* state = BoardState::ADD_BROKEN_PIECES, bool costsTurn = true) {
  if (costsTurn && levelMode == LevelModeController::TURN)
    events.send(GameModeEvent::DECREMENT_TURN_CURRENT_COUNT);
  events.send(GameStateEvent::SET_CURRENT_STATE, state);
  events.send(GameDataEvent::BOARD_IN_PROGRESS);
  events.send(use);
  events.send(GameEvent::RESET_MATCH_STREAK_COUNT);
}
