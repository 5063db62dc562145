#include "surge/ChargeDrag.h"

#include "board/GameBoardMediator.h"
#include "board/GameBoardView.h"
#include "board/GameStateController.h"
#include "engine/assets/Assets.h"
#include "play/LevelModeController.h"
#include "play/LevelRun.h"
#include "surge/ChargeSlots.h"
#include "surge/SurgeMeter.h"
#include "words/BoardState.h"
#include "words/ChargeEvent.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/GameStateEvent.h"
#include "words/GameTimerEvent.h"
#include "words/SoundEvent.h"
#include "words/StatsEvent.h"
#include "words/SurgePoolEvent.h"

namespace {
constexpr double hold = 32;  // the finger holds the picture here, from its corner
constexpr int secondsInAmphora = 30, turnsInAmphora = 5;

bool liesOnDial(Point place) {
  return place.x > 80 && place.x < 255 && place.y > 500 && place.y < 680;
}
bool liesOnBoard(Point place) {
  return place.x > 450 && place.x < 850 && place.y > 350;
}
}  // namespace

void ChargeButtonTouchedCommand::wire(Wiring& wiring) {
  wiring.inject(state_);
}

void ChargeButtonTouchedCommand::execute(ChargeButton* const& button) {
  if (state_->takesPushes() && button->count() > 0) send(ChargeEvent::DRAG_CHARGE_REQUEST, button);
}

void DragChargesController::wire(Wiring& wiring) {
  using Self = DragChargesController;
  wiring.inject(assets_);
  wiring.inject(clocks_);
  wiring.inject(board_);
  wiring.inject(state_);
  wiring.inject(run_);
  wiring.inject(meter_);
  wiring.on(ChargeEvent::DRAG_CHARGE_REQUEST, this, &Self::pickUp);
  wiring.on(ChargeEvent::UPDATE_DRAG_CHARGE_POSITION, this, &Self::follow);
  wiring.on(ChargeEvent::DRAG_CHARGE_MOVED, this, &Self::follow);
  wiring.on(ChargeEvent::CHARGE_DROPPED_ON_BOARD, this, &Self::drop);
  wiring.on(ChargeEvent::DRAG_CHARGE_COMPLETE, this, &Self::complete);
  // It would be wasted on a won level. The board opens when all have heard of the win, and it is noted.
  wiring.on(GameStateEvent::GOAL_COMPLETE, this, [this] {
    if (!dragged_) return;
    dragged_->stopTweens();
    dragged_->opacity = 1;
    returnToSlot();
  });
  wiring.on(GameEvent::PRESENT_IN_GAME_MENU, this, &Self::menuOpens);
  for (const auto& end :
       {GameEvent::LEVEL_COMPLETE, GameEvent::LEVEL_ABANDONED, GameEvent::INITIALIZE_AND_RESET_VARIABLES})
    wiring.on(end, this, &Self::forget);
  wiring.on(GameEvent::LEVEL_FAILED, this, [this] { forget(); });
}

void DragChargesController::pickUp(ChargeButton* slot) {
  if (dragged_ || !board_->view) return;
  send(GameStateEvent::SET_CURRENT_STATE, BoardState::DRAGGING_CHARGE);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_PU_PICK_UP);
  slot_ = slot;
  gliding_ = false;
  dragged_ = make<Image>(assets_->picture(slot->data.picture));
  dragged_->touchable = false;
  dragged_->setPivot(hold, hold);
  dragged_->setScale(1.1);
  dragged_->moveTo(slot->x + slot->data.item.x, slot->y + slot->data.item.y);
  board_->view->powerupActivatedContainer->addChild(dragged_);
}

void DragChargesController::follow(Point place) {
  if (dragged_ && !gliding_ && state_->isState(BoardState::DRAGGING_CHARGE))
    dragged_->moveTo(place.x, place.y);
}

// Judged by where the picture was seen last.
void DragChargesController::drop(ChargeButton* slot) {
  if (!dragged_ || gliding_ || slot != slot_) return;
  const Point place{dragged_->x, dragged_->y};
  if (slot->data.id == "AMPHORA") return liesOnBoard(place) ? pourAmphora() : returnToSlot();
  if (!liesOnDial(place) || meter_->isFull()) return returnToSlot();
  if (slot->data.id == "LIGHTNING") {
    send(GameEvent::UPDATE_LIGHTNING_CHARGE, -1);
    send(GameEvent::ADD_ONE_LIGHTNING_CHARGE);
  } else {
    send(GameEvent::UPDATE_POOL_POWERUPS_CHARGE, -1);
    send(SurgePoolEvent::ACTIVE_SURGEPOOL_ALL);
  }
  send(ChargeEvent::DRAG_CHARGE_COMPLETE);
}

void DragChargesController::returnToSlot() {
  gliding_ = true;
  run_->tween(clocks_->global, dragged_, 0.25, Ease::cubicOut)
      ->scaleTo(1)
      .moveTo(slot_->x + slot_->data.item.x + hold, slot_->y + slot_->data.item.y + hold)
      .onComplete([this] {
        send(SoundEvent::PLAY_SOUND_FX, SoundEvent::PLAY_SOUND_POWERUP_UNSELECTED);
        send(ChargeEvent::DRAG_CHARGE_COMPLETE);
      });
}

void DragChargesController::pourAmphora() {
  constexpr Point pool{660, 690};
  gliding_ = true;
  run_->tween(clocks_->global, dragged_, 0.5, Ease::cubicOut)
      ->moveTo(pool.x, pool.y)
      .scaleTo(0.25)
      .fadeTo(0.25)
      .onComplete([this] {
        send(ChargeEvent::UPDATE_AMPHORA_TIME_OR_TURN_VALUES, slot_);
        send(ChargeEvent::DRAG_CHARGE_COMPLETE);
      });
}

void DragChargesController::complete() {
  forget();
  if (state_->isState(BoardState::DRAGGING_CHARGE))
    send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
}

void DragChargesController::forget() {
  if (dragged_) dragged_->dispose();
  dragged_ = nullptr;
  slot_ = nullptr;
}

// Nothing is spent. The pause may have begun already: then the board is the player's again at its end.
void DragChargesController::menuOpens() {
  if (!dragged_) return;
  forget();
  send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
}

void UpdateAmphoraTimeOrTurnValuesCommand::wire(Wiring& wiring) {
  wiring.inject(state_);
  wiring.inject(levelMode_);
}

void UpdateAmphoraTimeOrTurnValuesCommand::execute(ChargeButton* const&) {
  if (!state_->isState(BoardState::DRAGGING_CHARGE)) return;
  if (levelMode_->currentState() == LevelModeController::TIME)
    send(GameTimerEvent::TIME_BONUS_OR_PENALTY, secondsInAmphora);
  else
    send(GameModeEvent::INCREMENT_TURN_CURRENT_COUNT, turnsInAmphora);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_TURNDROP);
  send(GameEvent::ANIMATE_SURGE_POOL_GRID_SPLASH);
  send(GameEvent::UPDATE_AMPHORA_CHARGE, -1);
  send(StatsEvent::AMPHORA_USED);
}
