#include "Foes.h"

#include <algorithm>

#include "Game.h"
#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "modes/DiffuseItem.h"
#include "modes/Ghost.h"
#include "modes/Ghosts.h"

void Foes::look(int turn) {
  const auto& bombs = game_.get<GameBoardModel>().diffuseItemArray;
  const auto& ghosts = game_.get<GhostModeController>().ghostsRoaming;
  std::vector<std::shared_ptr<GameItem>> items(bombs.begin(), bombs.end());
  items.insert(items.end(), ghosts.begin(), ghosts.end());
  for (const auto& item : items) {
    const auto isKnown = [&](const Foe& foe) { return foe.item == item; };
    if (std::none_of(foes_.begin(), foes_.end(), isKnown))
      foes_.push_back({item, turn, {item->col, item->row}});
  }
}

const Foes::Foe* Foes::culprit() const {
  const auto guilty = std::ranges::find_if(foes_, [&](const Foe& foe) { return hasEnded(game_, *foe.item); });
  return guilty == foes_.end() ? nullptr : &*guilty;
}

bool Foes::hasEnded(Game& game, const GameItem& item) {
  if (!game.get<GameStateController>().questFailed) return false;
  if (const auto* bomb = dynamic_cast<const DiffuseItem*>(&item)) return bomb->remainingCount() <= 0;
  const auto* ghost = dynamic_cast<const Ghost*>(&item);
  return ghost && isLoose(game, *ghost) && !game.get<GhostModeController>().pieceAbove(*ghost);
}

bool Foes::isLoose(Game& game, const GameItem& item) {
  return game.get<GameBoardModel>().item(item.col, item.row) == &item;
}
