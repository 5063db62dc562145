#include "specials/Rainbow.h"

#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "play/LevelRun.h"
#include "specials/CellHit.h"
#include "specials/GemLights.h"
#include "specials/MegaTextDataController.h"
#include "words/BoardRequests.h"
#include "words/GameEvent.h"
#include "words/SoundEvent.h"

namespace {
// Line after line across the beams, so that what fires on the way does so early.
std::vector<BoardRules::Place> threeLines(BoardRules::Place centre, bool alongColumn) {
  std::vector<BoardRules::Place> cells;
  for (int along = 0; along < BoardRules::columns; ++along)
    for (const int beside : {-1, 0, 1}) {
      const BoardRules::Place cell = alongColumn ? BoardRules::Place{centre.column + beside, along}
                                                 : BoardRules::Place{along, centre.row + beside};
      if (BoardRules::isInside(cell)) cells.push_back(cell);
    }
  return cells;
}
}  // namespace

void Rainbow::wire(Wiring& wiring) {
  wiring.inject(cellHit_);
  wiring.inject(clocks_);
  wiring.inject(model_);
  wiring.inject(lights_);
  wiring.inject(run_);
  wiring.inject(texts_);
  wiring.on(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_RAINBOW_GEM, this, &Rainbow::fire);
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, [this] { burning_ = 0; });
}

void Rainbow::fire(const FireRainbowVO& request) {
  GameItem& gem = *request.piece;
  const BoardRules::Place centre{gem.col, gem.row};
  const bool alongColumn = request.isColumn;
  ++burning_;
  send(GameEvent::RESET_MATCH_STREAK_COUNT);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_RAINBOW_FLY);
  send(GameEvent::ANIMATE_MEGA_NUMBER_TEXT, {{gem.x, gem.y}, std::string(texts_->textOf(Special::rainbow))});
  cellHit_->burnUp(gem);
  lights_->stretchBeams(centre, alongColumn);
  const auto cells = threeLines(centre, alongColumn);
  run_->playTimer(
      150, [this, cells] { tremble(cells); }, 4);
  run_->delay(clocks_->game, GemLights::beamsStrike, [this, cells] { strike(cells); });
}

void Rainbow::tremble(const std::vector<BoardRules::Place>& cells) {
  for (const BoardRules::Place cell : cells)
    if (GameItem* item = model_->item(cell.column, cell.row)) item->animateItemShake();
}

void Rainbow::strike(const std::vector<BoardRules::Place>& cells) {
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_RAINBOW_STRIKE);
  lights_->strikeBeams(cells);
  for (const BoardRules::Place cell : cells) cellHit_->hit(cell, Hitter::rainbow);
  --burning_;
  send(GameEvent::ADJUST_SPECIAL_PIECE_ANIMATION_COUNT, -1);
}
