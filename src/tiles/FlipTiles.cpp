#include "tiles/FlipTiles.h"

#include <array>
#include <cmath>
#include <numbers>

#include "board/GameBoardController.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/ItemKit.h"
#include "board/MatchPiece.h"
#include "media/EffectKit.h"
#include "play/HazardStep.h"
#include "play/LevelRun.h"
#include "specials/Light.h"
#include "tiles/FloorPlan.h"
#include "words/BoardState.h"
#include "words/Constants.h"
#include "words/GameEvent.h"
#include "words/GameStateEvent.h"
#include "words/ItemType.h"
#include "words/SoundEvent.h"

namespace {
// 0: none. White has no opposite.
int oppositeOf(int type) {
  using namespace ItemType;
  static constexpr std::array opposites{orange, red, yellow, green, 0, purple, blue};
  const int index = type - firstColour;
  return index >= 0 && index < static_cast<int>(opposites.size()) ? opposites[index] : 0;
}
}  // namespace

FlipTile::FlipTile(const EffectKit& effects, std::shared_ptr<Clip> plate, int column, int line)
    : col(column), row(line), effects_(effects), plate_(std::move(plate)) {
  touchable = false;
  moveTo(col * GameBoardModel::spacing, row * GameBoardModel::spacing);
  if (Constants::isPhone()) setScale(1.09);
  addChild(plate_);
  plate_->centerPivot();
  plate_->setScale(0);
  plate_->opacity = 0;
}

void FlipTile::appear() {
  tween(effects_.clocks().game, plate_, 0.5, Ease::cubicOut)->scaleTo(1);
  tween(effects_.clocks().game, plate_, 0.5, Ease::cubicIn)->fadeTo(1);
  const GameBoardView* board = effects_.board();
  if (!board) return;
  arrows_ = effects_.picture("GB_Tiles/FlipArrows_0000");
  arrows_->opacity = 0;
  EffectKit::put(arrows_, *board->platContainer, GameBoardModel::middleFrom({x, y}));
  tween(effects_.clocks().game, arrows_, 0.5, Ease::cubicIn)->fadeTo(1);
}

void FlipTile::animateFlipTile(const PictureRef& from, const PictureRef& to) {
  AnimationClock& clock = effects_.clocks().game;
  plate_->play();
  clock.add(*plate_);
  const auto face = [&](const PictureRef& picture) {
    auto image = make<Image>(picture);
    image->centerPivot();
    addChild(image);
    return image;
  };
  const auto front = face(from), back = face(to);
  back->scaleX = 0;
  EffectKit::endWith(tween(clock, front, seconds / 2)->to(Property::scaleX, 0.1));
  tween(clock, back, seconds / 2)
      ->delay(seconds / 2)
      .to(Property::scaleX, 1)
      .onComplete([this, back = back.get()] {
        plate_->stop();
        plate_->rewind();
        back->dispose();
      });

  const GameBoardView* board = effects_.board();
  if (!board) return;
  if (arrows_) {
    tween(clock, arrows_, seconds / 2, Ease::quadIn)->to(Property::scaleX, 0);
    tween(clock, arrows_, seconds / 2, Ease::quadOut)->delay(seconds / 2).to(Property::scaleX, 1);
  }
  const Point middle = GameBoardModel::middleFrom({x, y});
  Light::cover(effects_, *board->efxContainer, middle, Color::of(0x99ffe6), seconds / 2 - 0.08);
  constexpr int sparks = 8;
  for (int i = 0; i < sparks; ++i) {
    const double angle = 2 * std::numbers::pi * (i + 0.5) / sparks;
    auto spark = effects_.light("Twinkle");
    spark->tint = Color::of(0xb3fff2);
    spark->setScale(0);
    EffectKit::put(spark, *board->efxContainer, middle);
    tween(clock, spark, 0.4, Ease::quadOut)
        ->delay(seconds / 2)
        .moveTo(middle.x + 36 * std::cos(angle), middle.y + 36 * std::sin(angle));
    tween(clock, spark, 0.15)->delay(seconds / 2).scaleTo(i % 2 ? 0.35 : 0.55);
    EffectKit::endWith(tween(clock, spark, 0.25)->delay(seconds / 2 + 0.25).scaleTo(0));
  }
}

void FlipTileController::wire(Wiring& wiring) {
  using Self = FlipTileController;
  wiring.inject(effects_);
  wiring.inject(floor_);
  wiring.inject(controller_);
  wiring.inject(board_);
  wiring.inject(model_);
  wiring.inject(step_);
  wiring.inject(kit_);
  wiring.inject(run_);
  for (const auto& begins : {GameEvent::INITIALIZE_AND_RESET_VARIABLES, GameEvent::LEVEL_TEARDOWN})
    wiring.on(begins, this, [this] { controller_->flipTiles.clear(); });
  wiring.on(GameEvent::ADD_TILES, this, &Self::addTiles);
  wiring.on(GameEvent::CONSTRUCT_GAME_FRAME, this, [this] {
    for (const auto& tile : controller_->flipTiles) tile->appear();
  });
  wiring.on(GameEvent::FLIP_ALL_TILES, this, &Self::flipAllTiles);
}

void FlipTileController::addTiles() {
  if (!board_->view) return;
  for (const auto& [place, element] : floor_->cells("TileFlip")) {
    auto tile = make<FlipTile>(*effects_, kit_->clip("GB_Tiles/Flip", 16), place.column, place.row);
    tile->turns = {LevelElement::number(element, "sd"), LevelElement::number(element, "interval")};
    board_->view->flipTileContainer->addChild(tile);
    controller_->flipTiles.push_back(std::move(tile));
  }
}

void FlipTileController::flipAllTiles() {
  bool flips = false;
  if (!step_->endsTurn())
    for (const auto& tile : controller_->flipTiles)
      if (tile->turns.next() && flip(*tile)) flips = true;
  if (!flips) return send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
  step_->act();
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_FLIP_TILE);
  run_->delay(kit_->clocks().game, FlipTile::seconds, [this] { send(GameEvent::CHECK_BOARD); });
}

// The new piece comes without locks or badges.
bool FlipTileController::flip(FlipTile& tile) {
  const GameItem* old = model_->item(tile.col, tile.row);
  if (!old || old->kind != GameItem::Kind::piece || old->typeMega) return false;
  const int colour = oppositeOf(old->type);
  if (!colour) return false;
  const auto& names = model_->pieceFamily();
  const auto piece = model_->makePiece(names[colour - ItemType::firstColour]);
  tile.animateFlipTile(old->clip().picture(), piece->clip().picture());
  model_->put(piece, tile.col, tile.row);
  piece->opacity = 0;
  run_->delay(kit_->clocks().game, FlipTile::seconds, [piece] { piece->opacity = 1; });
  return true;
}
