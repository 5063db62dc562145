#include "TurnLog.h"

#include <algorithm>

#include "Game.h"
#include "board/BoardText.h"
#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "words/BoardRequests.h"
#include "words/GameEvent.h"
#include "words/QuestEvent.h"
#include "words/RemoveTilesVO.h"

const char* const TurnLog::legend =
    R"(Boards have one letter a cell: B G P R W Y O are the colours, D a Darezido, N a Rainbow, A a water bomb, ? another
item, . a gap, # no cell. Behind it stand * for a Starfire, + for an Orion, and i c s k u for ice, chain, snow, stone block
and surge stone, with the hits that it still takes if there are several.
Cells are (column,row), counted from 0 at the top left. After each move stands the board with the two pieces
swapped, then each run that leaves and what it pays in all, then the board as it has fallen and filled up, and so on
until it rests. A cell with gold or platinum on it, marked *, pays no points.
)";

namespace {
std::ostream& operator<<(std::ostream& out, BoardRules::Place cell) {
  return out << '(' << cell.column << ',' << cell.row << ')';
}
}  // namespace

void TurnLog::begin(const std::string& title) {
  out_ << '\n' << title << '\n';
  board();
}

void TurnLog::move(long turn, const BoardRules::Move& move) {
  score_ = 0;
  out_ << "\nturn " << turn << ": " << move.piece << " and " << move.target() << " change places\n";
}

void TurnLog::rest() {
  out_ << "at rest, " << score_ << " points\n";
  board();
}

void TurnLog::board() {
  out_ << BoardText::write(game_.get<GameBoardModel>());
}

void TurnLog::hear(const Event& event) {
  if (!game_.get<GameBoardModel>().boardInitializeComplete) return;
  if (event.hash == GameEvent::FIND_AND_REMOVE_MATCHES.hash) {
    board();
  } else if (event.hash == QuestEvent::QUEST_MATCH_MAKER.hash) {
    endRun();  // this is sent once for each run, before its pieces are paid
  } else if (auto* flourish = event.as<ShowFlourishVO>()) {
    add({flourish->col, flourish->row});
  } else if (auto* cleared = event.as<RemoveTilesVO>()) {
    add({cleared->col, cleared->row});
  } else if (event.hash == GameEvent::UPDATE_SCORE.hash) {
    points_ += *event.as<int>();
  } else if (event.hash == GameEvent::AFFECT_ABOVE.hash) {
    endRun();
  } else if (event.hash == GameEvent::OUT_OF_MOVES.hash) {
    board();
    out_ << "no move is left, so new pieces come\n";
  }
}

void TurnLog::add(BoardRules::Place cell) {
  const auto isKnown = [&](const Cleared& cleared) { return cleared.cell == cell; };
  if (std::any_of(cells_.begin(), cells_.end(), isKnown)) return;
  const auto& tiles = game_.get<GameBoardController>();
  cells_.push_back(
      {cell, tiles.goldTiles[cell.column][cell.row] || tiles.platinumTiles[cell.column][cell.row]});
}

void TurnLog::endRun() {
  if (cells_.empty()) return;
  out_ << "run";
  for (const auto& [cell, hasGold] : cells_) out_ << ' ' << cell << (hasGold ? "*" : "");
  out_ << " pays " << points_ << '\n';
  score_ += points_;
  cells_.clear();
  points_ = 0;
}
