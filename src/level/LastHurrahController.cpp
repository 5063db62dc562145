#include "level/LastHurrahController.h"

#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "engine/Random.h"
#include "player/GameDataController.h"
#include "scoring/MegaTextDataController.h"
#include "specials/SpecialPieceAnimationCountController.h"
#include "words/BoardRequests.h"
#include "words/GameEvent.h"
#include "words/ItemType.h"
#include "words/SoundEvent.h"

using ItemType::darezido, ItemType::rainbow;

void LastHurrahController::wire(Wiring& wiring) {
  wiring.inject(model_);
  wiring.inject(gameData_);
  wiring.inject(texts_);
  wiring.inject(random_);
  wiring.inject(effects_);
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, &LastHurrahController::resetLevel);
  wiring.on(GameEvent::START_LAST_HURRAH, this, &LastHurrahController::fireOne);
}

void LastHurrahController::resetLevel() {
  showLastHurrah = lastHurrahLogicComplete = false;
  scoreBeforeFinalSurge = 0;
}

std::vector<std::shared_ptr<GameItem>> LastHurrahController::specials() const {
  std::vector<std::shared_ptr<GameItem>> found;
  for (const auto& column : model_->grid)
    for (const auto& item : column)
      if (item &&
          (item->type == darezido || item->type == rainbow || item->typeMega == 'L' || item->typeMega == 'T'))
        found.push_back(item);
  return found;
}

void LastHurrahController::fireOne() {
  if (scoreBeforeFinalSurge == 0) scoreBeforeFinalSurge = gameData_->currentLevelScore;
  const auto found = specials();
  if (found.empty()) return;
  const std::shared_ptr<GameItem>& gem = found.front();
  const auto count = [this](int change) { send(GameEvent::ADJUST_SPECIAL_PIECE_ANIMATION_COUNT, change); };
  count(+1);  // the cascade waits until the firing has begun
  lastHurrahLogicComplete = true;
  // The flags double the points of what fires.
  if (gem->type == darezido) {
    texts_->lastHurrahBreaksDarezido = true;
    effects_->increaseDarezidoStreakCount();
    count(+1);
    send(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_DAREZIDO, {gem.get(), gem->col, gem->row});
    send(SoundEvent::PLAY_SOUND_VO, SoundEvent::VO_VZR_APPRVL_DAREZIDO);
  } else if (gem->type == rainbow) {
    texts_->lastHurrahBreaksRainbow = true;
    effects_->increaseRainbowStreakCount();
    count(+1);
    send(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_RAINBOW_GEM, {gem.get(), false});
  } else if (gem->typeMega == 'L') {
    texts_->lastHurrahBreaksLShape = true;
    effects_->increaseLShapeStreakCount();
    const bool column = random_->next() >= 0.5;
    send(GameEvent::REMOVE_PIECES_FROM_COLUMN_OR_ROW,
         {{column, column ? gem->col : gem->row}, {gem->col, gem->row}});
    send(SoundEvent::PLAY_SOUND_VO, SoundEvent::VO_STARFIRE);
  } else {
    texts_->lastHurrahBreaksTShape = true;
    effects_->increaseTShapeStreakCount();
    send(GameEvent::REMOVE_PIECES_FROM_COLUMN_AND_ROW, {{gem->col, gem->row}, gem->type});
    send(SoundEvent::PLAY_SOUND_VO, SoundEvent::VO_ORION);
  }
  count(-1);
}
