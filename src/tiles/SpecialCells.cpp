#include "tiles/SpecialCells.h"

#include "board/GameBoardController.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/ItemKit.h"
#include "media/EffectKit.h"
#include "tiles/FloorPlan.h"
#include "tiles/LivingTile.h"

void AddMagicBarrierTileCommand::wire(Wiring& wiring) {
  wiring.inject(effects_);
  wiring.inject(floor_);
  wiring.inject(controller_);
  wiring.inject(board_);
  wiring.inject(model_);
  wiring.inject(kit_);
}

void AddMagicBarrierTileCommand::execute() {
  for (const auto& [place, element] : floor_->cells("TileMagicBarrier"))
    if (controller_->greenTiles[place.column][place.row])
      model_->put(make<MagicBarrierTile>(*kit_, *effects_, board_->view->gemAnimationContainer), place.column,
                  place.row);
}

void AddEmptyTileSpaceAtStartCommand::wire(Wiring& wiring) {
  wiring.inject(floor_);
  wiring.inject(model_);
}

void AddEmptyTileSpaceAtStartCommand::execute() {
  for (const auto& [place, element] : floor_->cells("TileDud")) {
    if (GameItem* piece = model_->item(place.column, place.row)) piece->dispose();
    model_->clearCell(place.column, place.row);
  }
}
