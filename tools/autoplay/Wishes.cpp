#include "Wishes.h"

#include <algorithm>
#include <map>
#include <set>
#include <string_view>

#include "Game.h"
#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "modes/DiffuseItem.h"
#include "modes/Ghost.h"
#include "modes/Ghosts.h"
#include "modes/Gilding.h"
#include "modes/HiddenObjects.h"
#include "modes/Tower.h"
#include "modes/Vials.h"
#include "play/PlayModeController.h"
#include "words/ItemType.h"

namespace {
using BoardRules::Board, BoardRules::Run;

// Long runs make strong gems and feed the dial, whatever the goal.
double lengthOf(const Run& run, const Board&) {
  return run.length > 3 ? 2 * (run.length - 3) : 0;
}

void wishForGold(Game& game, Wishes& wishes) {
  const auto& board = game.get<GameBoardController>();
  for (int column = 0; column < BoardRules::columns; ++column)
    for (int row = 0; row < BoardRules::rows; ++row)
      if (board.goldTiles[column][row]) wishes.cell[column][row] += board.platinumTiles[column][row] ? 8 : 10;
}

// A treasure sinks by each cell that is cleared below it.
void wishForTreasures(Game& game, Wishes& wishes) {
  for (const auto& item : game.get<GameBoardModel>().collectItemArray)
    for (int row = item->row + 1; row < BoardRules::rows; ++row) wishes.cell[item->col][row] += 8;
}

// The lower its number, the sooner it must go.
void wishForBombs(Game& game, Wishes& wishes) {
  for (const auto& item : game.get<GameBoardModel>().diffuseItemArray) {
    const int left = static_cast<const DiffuseItem&>(*item).remainingCount();
    wishes.cell[item->col][item->row] += 20 + 60.0 / std::max(1, left);
  }
}

// A run gilds its whole line, a special gem what it hits.
void wishForGilding(Game& game, Wishes& wishes) {
  const auto& gilded = game.get<OverlayModeController>().overlayGrid;
  for (int column = 0; column < BoardRules::columns; ++column)
    for (int row = 0; row < BoardRules::rows; ++row)
      if (!gilded[column][row]) wishes.cell[column][row] += 2;
  wishes.run = [&gilded](const Run& run, const Board& board) {
    double worth = lengthOf(run, board);
    for (int i = 0; i < BoardRules::rows; ++i) {
      const BoardRules::Place cell =
          run.vertical ? BoardRules::Place{run.start.column, i} : BoardRules::Place{i, run.start.row};
      if (board[cell.column][cell.row].has(BoardRules::playable) && !gilded[cell.column][cell.row])
        worth += 10;
    }
    return worth;
  };
}

// Each cell below a thing that is cleared brings it a step nearer to its exit; the last steps count most.
void wishToSink(Game& game, Wishes& wishes, GameItem::Kind kind, double worth) {
  const auto& board = game.get<GameBoardModel>();
  for (int column = 0; column < BoardRules::columns; ++column) {
    int above = 0;
    for (int row = 0; row < BoardRules::rows; ++row) {
      const GameItem* item = board.item(column, row);
      if (item && item->kind == kind)
        ++above;
      else
        wishes.cell[column][row] += worth * above;
    }
  }
}

void wishForParts(Game& game, Wishes& wishes) {
  wishToSink(game, wishes, GameItem::Kind::talisman, 10);
}

void wishForPanes(Game& game, Wishes& wishes) {
  const auto& board = game.get<GameBoardController>();
  for (const auto& object : game.get<RevealObjectController>().revealObjectArray)
    for (int column = object->col; column < object->col + object->gridWidth; ++column)
      for (int row = object->row; row < object->row + object->gridHeight; ++row)
        if (BoardRules::isInside({column, row}) && board.revealTiles[column][row])
          wishes.cell[column][row] += 10;
}

// A plain run of three of these colours is worth all; a longer one of them only wastes its pieces.
void wishForRunsOf(std::set<std::string> pieces, const std::vector<std::string>& family, Wishes& wishes) {
  wishes.run = [pieces = std::move(pieces), &family](const Run& run, const Board& board) {
    const auto colour = board[run.start.column][run.start.row].type - ItemType::firstColour;
    const bool isWanted =
        colour >= 0 && colour < static_cast<int>(family.size()) && pieces.contains(family[colour]);
    return isWanted ? (run.length == 3 ? 30.0 : -5.0) : lengthOf(run, board);
  };
}

void wishForVials(Game& game, Wishes& wishes) {
  std::set<std::string> open;
  for (const ComposeGoal& goal : game.get<ComposeItemController>().goalList)
    if (goal.count < goal.goal) open.insert(goal.piece);
  wishForRunsOf(std::move(open), GameBoardModel::gemNames, wishes);
}

void wishWithTower(Game& game, Wishes& wishes) {
  wishForRunsOf({game.get<ComposeItemSeriesMediator>().wish.piece}, GameBoardModel::runeNames, wishes);
}

// The higher they stand, the sooner they are gone. Clearing what lies below pulls them back a step.
void wishForGhosts(Game& game, Wishes& wishes) {
  for (const auto& ghost : game.get<GhostModeController>().ghostsRoaming) {
    const double danger = 1.0 / (ghost->row + 1);
    wishes.cell[ghost->col][ghost->row] += 30 + 100 * danger;
    for (int row = ghost->row + 1; row < BoardRules::rows; ++row)
      wishes.cell[ghost->col][row] += 4 + 40 * danger;
  }
}

void wishForRedFours(Game&, Wishes& wishes) {
  wishes.run = [](const Run& run, const Board& board) {
    const bool isRed = board[run.start.column][run.start.row].type == ItemType::red;
    if (isRed && run.length == 4) return 60.0;
    return isRed ? -4 : lengthOf(run, board);  // threes waste what he fears
  };
}

// What each mode wants, beyond points. A mode without a line is played for points.
const std::map<std::string_view, void (*)(Game&, Wishes&)> modes = {
    {PlayModeState::CONSUME, wishForGold},          {PlayModeState::COLLECT, wishForTreasures},
    {PlayModeState::DIFFUSE, wishForBombs},         {PlayModeState::CAPTURE, wishForGhosts},
    {PlayModeState::BOSS, wishForRedFours},         {PlayModeState::OVERLAY, wishForGilding},
    {PlayModeState::ASSEMBLE, wishForParts},        {PlayModeState::COMPOSE, wishForVials},
    {PlayModeState::COMPOSE_SERIES, wishWithTower}, {PlayModeState::REVEAL, wishForPanes},
};
}  // namespace

Wishes wishesOf(Game& game) {
  Wishes wishes{.cell = {}, .run = lengthOf};
  for (auto& column : wishes.cell) column.fill(1);
  // Nobody leaves a coin, a hammer or platinum lying, whatever the goal.
  for (const auto kind : {GameItem::Kind::pickup, GameItem::Kind::powerup}) wishToSink(game, wishes, kind, 2);
  const auto& board = game.get<GameBoardController>();
  for (int column = 0; column < BoardRules::columns; ++column)
    for (int row = 0; row < BoardRules::rows; ++row)
      if (board.platinumTiles[column][row]) wishes.cell[column][row] += 2;
  const auto mode = modes.find(game.get<PlayModeController>().mode().state);
  if (mode != modes.end()) mode->second(game, wishes);
  return wishes;
}
