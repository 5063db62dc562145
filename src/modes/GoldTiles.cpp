#include "modes/GoldTiles.h"

#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/SoundEvent.h"

void ConsumeItemController::wire(Wiring& wiring) {
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, [this] { itemGoal = itemCurrentCount = 0; });
  wiring.on(GameModeEvent::SET_CONSUME_ITEM_GOAL, this, [this](int tiles) { itemGoal = tiles; });
  wiring.on(GameModeEvent::INCREMENT_CONSUME_ITEM_COUNT, this, &ConsumeItemController::count);
}

void ConsumeItemController::count() {
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::PLAY_SOUND_ON_TALLYGOLD);
  if (++itemCurrentCount == itemGoal) send(GameModeEvent::CONSUME_ITEM_GOAL_COMPLETE);
}

void ConsumeItemView::wire(Wiring& wiring) {
  CountPanel::wire(wiring);
  wiring.inject(mode_);
}
