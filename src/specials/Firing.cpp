#include "specials/Firing.h"

#include "board/GameItem.h"
#include "engine/Random.h"
#include "specials/SpecialPieceAnimationCountController.h"
#include "words/BoardRequests.h"
#include "words/GameEvent.h"

void Firing::wire(Wiring& wiring) {
  wiring.inject(random_);
  wiring.inject(count_);
}

void Firing::fire(GameItem& gem, Trigger by, std::optional<bool> alongColumn) {
  const Special kind = gem.special();
  count_->breakers.set(by, kind);  // before the fire: its first step reads it, like the count
  switch (kind) {
    case Special::starfire: {
      count_->increaseLShapeStreakCount();
      const bool column = alongColumn.value_or(random_->below(2) == 1);
      return send(GameEvent::REMOVE_PIECES_FROM_COLUMN_OR_ROW,
                  {{column, column ? gem.col : gem.row}, {gem.col, gem.row}});
    }
    case Special::orion:
      count_->increaseTShapeStreakCount();
      return send(GameEvent::REMOVE_PIECES_FROM_COLUMN_AND_ROW, {{gem.col, gem.row}, gem.type});
    // These two burn for a while. The cascade waits from here on until they say that they are done.
    case Special::darezido:
      count_->increaseDarezidoStreakCount();
      send(GameEvent::ADJUST_SPECIAL_PIECE_ANIMATION_COUNT, 1);
      return send(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_DAREZIDO, {&gem, gem.col, gem.row});
    case Special::rainbow:
      count_->increaseRainbowStreakCount();
      send(GameEvent::ADJUST_SPECIAL_PIECE_ANIMATION_COUNT, 1);
      return send(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_RAINBOW_GEM, {&gem, alongColumn.value_or(false)});
    case Special::waterBomb:
      return send(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_WATER_BOMB, {&gem, gem.col, gem.row});
    case Special::none:
      break;
  }
}

void Firing::fireAtRandom(GameItem& gem, Trigger by) {
  fire(gem, by, random_->below(2) == 1);
}
