#include "tiles/PrisonTiles.h"

#include "board/Cascade.h"
#include "board/GameBoardController.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "engine/assets/Assets.h"
#include "media/EffectKit.h"
#include "play/HazardStep.h"
#include "play/LevelRun.h"
#include "tiles/FloorPlan.h"
#include "words/BoardState.h"
#include "words/Constants.h"
#include "words/GameStateEvent.h"
#include "words/SoundEvent.h"

PrisonTile::PrisonTile(const EffectKit& effects, int column, int line, bool isOpen)
    : col(column), row(line), effects_(effects), open_(isOpen) {
  touchable = false;
  moveTo(col * GameBoardModel::spacing, row * GameBoardModel::spacing);
  if (Constants::isPhone()) setScale(1.09);
  auto frames = effects.assets().pictures("GB_Tiles/Prison");
  const auto down = frames;
  frames.insert(frames.end(), down.rbegin(), down.rend());
  prisonBars_ = make<Clip>(std::move(frames), 32);
  prisonBars_->blend = Blend::additive;
  rim_ = make<Image>(effects.assets().picture("GB_Tiles/Prison_0000"));
  for (const std::shared_ptr<Image>& part : {std::shared_ptr<Image>(prisonBars_), rim_}) {
    addChild(part);
    part->centerPivot();
    part->setScale(0);
    part->opacity = 0;
  }
  rest();
}

void PrisonTile::appear() {
  for (const std::shared_ptr<Image>& part : {std::shared_ptr<Image>(prisonBars_), rim_}) {
    tween(effects_.clocks().game, part, 0.5, Ease::cubicOut)->scaleTo(1);
    tween(effects_.clocks().game, part, 0.5, Ease::cubicIn)->fadeTo(1);
  }
}

void PrisonTile::rest() {
  prisonBars_->setFrame(open_ ? 0 : prisonBars_->frameCount() / 2);
}

void PrisonTile::toggle() {
  AnimationClock& clock = effects_.clocks().game;
  clock.add(*prisonBars_);
  sparkle(open_ ? 0.95 : 0.05);
  tween(clock, *this, seconds)->onComplete([this] {
    prisonBars_->stop();
    open_ = !open_;
    rest();
  });
}

// Where the bars end.
void PrisonTile::sparkle(double height) const {
  const GameBoardView* board = effects_.board();
  if (!board) return;
  AnimationClock& clock = effects_.clocks().game;
  const double pitch = GameBoardModel::spacing;
  for (const double bar : {0.17, 0.37, 0.63, 0.83}) {
    auto spark = effects_.light("Twinkle");
    spark->tint = Color::of(0xffe699);
    spark->setScale(0);
    EffectKit::put(spark, *board->efxContainer, {x + bar * pitch, y + height * pitch});
    tween(clock, spark, 0.08)->delay(seconds - 0.05).scaleTo(0.7);
    EffectKit::endWith(tween(clock, spark, 0.3)->delay(seconds + 0.03).scaleTo(0));
  }
}

void PrisonTileController::wire(Wiring& wiring) {
  using Self = PrisonTileController;
  wiring.inject(clocks_);
  wiring.inject(effects_);
  wiring.inject(floor_);
  wiring.inject(controller_);
  wiring.inject(board_);
  wiring.inject(model_);
  wiring.inject(step_);
  wiring.inject(run_);
  for (const auto& begins : {GameEvent::INITIALIZE_AND_RESET_VARIABLES, GameEvent::LEVEL_TEARDOWN})
    wiring.on(begins, this, [this] { controller_->prisonTiles.clear(); });
  wiring.on(GameEvent::ADD_TILES, this, &Self::addTiles);
  wiring.on(GameEvent::CONSTRUCT_GAME_FRAME, this, [this] {
    for (const auto& tile : controller_->prisonTiles) tile->appear();
  });
  wiring.on(GameEvent::SET_PRISON_TILE_STATE_AT_START, this, &Self::lockItems);
  wiring.on(GameEvent::ANIMATE_PRISON_TILES, this, &Self::animatePrisonTiles);
}

void PrisonTileController::addTiles() {
  if (!board_->view) return;
  for (const auto& [place, element] : floor_->cells("TilePrison")) {
    auto tile =
        make<PrisonTile>(*effects_, place.column, place.row, LevelElement::number(element, "open") == 1);
    tile->turns = {LevelElement::number(element, "sd"), LevelElement::number(element, "interval")};
    board_->view->prisonTileContainer->addChild(tile);
    controller_->prisonTiles.push_back(std::move(tile));
  }
}

void PrisonTileController::lockItems() {
  for (const auto& tile : controller_->prisonTiles)
    if (GameItem* item = model_->item(tile->col, tile->row)) item->itemLockedOut = !tile->prisonOpen();
}

void PrisonTileController::animatePrisonTiles() {
  lockItems();  // a piece may have fallen into a cage that a Rainbow emptied
  bool moves = false;
  if (!step_->endsTurn())
    for (const auto& tile : controller_->prisonTiles) {
      GameItem* item = model_->item(tile->col, tile->row);
      if (!item || !tile->turns.next()) continue;  // over an empty cell no turn counts
      moves = true;
      item->itemLockedOut = tile->prisonOpen();
      tile->toggle();
    }
  if (!moves) return send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
  step_->act();
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_PRISON_TILE);
  run_->delay(clocks_->game, PrisonTile::seconds, [this] { startCascade(events()); });
}
