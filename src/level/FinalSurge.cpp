#include "level/FinalSurge.h"

#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "level/GameLoopController.h"
#include "player/GameDataController.h"
#include "specials/Firing.h"
#include "words/BoardRequests.h"
#include "words/GameEvent.h"
#include "words/SoundEvent.h"

void LastHurrahController::wire(Wiring& wiring) {
  wiring.inject(model_);
  wiring.inject(player_);
  wiring.inject(firing_);
  wiring.inject(loop_);
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, &LastHurrahController::resetLevel);
  wiring.on(GameEvent::START_LAST_HURRAH, this, &LastHurrahController::fireOne);
  const auto count = [&](const auto& fire) { wiring.on(fire, this, &LastHurrahController::countFire); };
  count(GameEvent::REMOVE_PIECES_FROM_COLUMN_OR_ROW);
  count(GameEvent::REMOVE_PIECES_FROM_COLUMN_AND_ROW);
  count(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_DAREZIDO);
  count(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_RAINBOW_GEM);
}

void LastHurrahController::resetLevel() {
  showLastHurrah = lastHurrahLogicComplete = false;
  scoreBeforeFinalSurge = fired_ = 0;
}

std::vector<std::shared_ptr<GameItem>> LastHurrahController::specials() const {
  std::vector<std::shared_ptr<GameItem>> found;
  for (const auto& column : model_->grid)
    for (const auto& item : column)
      if (item && item->special() != Special::none && item->special() != Special::waterBomb)
        found.push_back(item);
  return found;
}

void LastHurrahController::fireOne() {
  if (scoreBeforeFinalSurge == 0) scoreBeforeFinalSurge = player_->currentLevelScore;
  const auto found = specials();
  if (found.empty()) return;
  player_->savePlayerProgress();  // while the board rests: what the last one has earned is the player's
  const std::shared_ptr<GameItem>& gem = found.front();
  const Special kind = gem->special();                       // it may be gone when it has fired
  send(GameEvent::ADJUST_SPECIAL_PIECE_ANIMATION_COUNT, 1);  // the cascade waits until the fire has begun
  lastHurrahLogicComplete = true;
  firing_->fire(*gem, Trigger::finalSurge);
  if (kind == Special::darezido) send(SoundEvent::PLAY_SOUND_VO, SoundEvent::VO_VZR_APPRVL_DAREZIDO);
  if (kind == Special::starfire) send(SoundEvent::PLAY_SOUND_VO, SoundEvent::VO_STARFIRE);
  if (kind == Special::orion) send(SoundEvent::PLAY_SOUND_VO, SoundEvent::VO_ORION);
  send(GameEvent::ADJUST_SPECIAL_PIECE_ANIMATION_COUNT, -1);
}

void LastHurrahController::countFire() {
  constexpr int watched = 3;
  if (lastHurrahLogicComplete && ++fired_ > watched) loop_->hurry();
}
