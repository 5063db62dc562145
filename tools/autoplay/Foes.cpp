#include "Foes.h"

#include <algorithm>

#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "modes/DiffuseItem.h"
#include "modes/Ghost.h"
#include "modes/Ghosts.h"
#include "shell/Game.h"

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
  if (!game_.get<GameStateController>().questFailed) return nullptr;
  const auto isGuilty = [&](const Foe& foe) {
    if (const auto* bomb = dynamic_cast<const DiffuseItem*>(foe.item.get()))
      return bomb->remainingCount() <= 0;
    const auto* ghost = dynamic_cast<const Ghost*>(foe.item.get());
    return ghost && isLoose(game_, *ghost) && !game_.get<GhostModeController>().pieceAbove(*ghost);
  };
  const auto guilty = std::find_if(foes_.begin(), foes_.end(), isGuilty);
  return guilty == foes_.end() ? nullptr : &*guilty;
}

bool Foes::isLoose(Game& game, const GameItem& item) {
  return game.get<GameBoardModel>().item(item.col, item.row) == &item;
}
