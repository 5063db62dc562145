#include "hud/Dangers.h"

#include <algorithm>

#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "player/PlayerDataVO.h"
#include "tiles/PrisonTiles.h"
#include "tiles/Wraith.h"
#include "tiles/Wraiths.h"

const Dangers::Kind Dangers::kinds[] = {
    {"shadow", &PlayerDataVO::shadowTiles,
     [](const Dangers&, const GameItem& item) { return item.kind == GameItem::Kind::shadowTile; }},
    {"wraiths", &PlayerDataVO::wraiths,
     [](const Dangers& all, const GameItem& item) {
       return std::ranges::any_of(all.wraiths_->wraithRoaming, [&](const auto& wraith) {
         return wraith->cell().column == item.col && wraith->cell().row == item.row;
       });
     }},
    {"snow", &PlayerDataVO::snowFlakeTiles,
     [](const Dangers&, const GameItem& item) { return item.lock(Lock::snowflake) != nullptr; }},
    {"prison", &PlayerDataVO::prisonTiles,
     [](const Dangers& all, const GameItem& item) {
       return std::ranges::any_of(all.board_->prisonTiles, [&](const auto& cage) {
         return cage->col == item.col && cage->row == item.row;
       });
     }},
    {"whirl", &PlayerDataVO::whirlpool,
     [](const Dangers& all, const GameItem& item) {
       return std::ranges::any_of(all.board_->whirlTiles, [&](const auto& pool) {
         return pool.source.column == item.col && pool.source.row == item.row;
       });
     }},
};

void Dangers::wire(Wiring& wiring) {
  wiring.inject(board_);
  wiring.inject(model_);
  wiring.inject(wraiths_);
}

const GameItem* Dangers::find(std::string_view name) const {
  const auto kind = std::ranges::find(kinds, name, &Kind::name);
  if (kind == std::end(kinds)) return nullptr;
  for (int row = GameBoardModel::rows - 1; row >= 0; --row)
    for (int column = GameBoardModel::columns - 1; column >= 0; --column)
      if (const GameItem* item = model_->item(column, row); item && kind->isAt(*this, *item)) return item;
  return nullptr;
}
