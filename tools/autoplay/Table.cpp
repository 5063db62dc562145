#include "Table.h"

#include "board/Board.h"
#include "board/BoardState.h"
#include "board/FindAndRemoveMatchesController.h"
#include "board/GameBoardController.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "board/GameStateController.h"
#include "board/GameStateEvent.h"
#include "board/MovePiecesController.h"
#include "engine/motion/Steps.h"
#include "level/Level.h"
#include "level/LevelRun.h"
#include "media/EffectKit.h"
#include "media/Media.h"
#include "player/Player.h"
#include "shell/GameEvent.h"
#include "specials/SpecialPieceAnimationCountController.h"
#include "specials/Specials.h"
#include "tiles/GameTile.h"

namespace {
constexpr int mostSecondsToRest = 120;

void addParts(Container& wiring) {
  addPlayer(wiring);
  addLevelBeans(wiring);
  addMedia(wiring);
  addBoard(wiring);
  addSpecials(wiring);
}

Game::Options options() {
  Game::Options options;
  options.assets.pixels = false;
  options.parts = addParts;
  return options;
}
}  // namespace

Table::Table()
    : game_(options()), model_(game_.get<GameBoardModel>()), state_(game_.get<GameStateController>()) {
  game_.engine.stage->addChild(make<GameBoardView>());
  model_.piecesArray = GameBoardModel::gemNames;
  game_.get<EffectKit>().watched = false;
  for (auto& column : game_.get<GameBoardController>().greenTiles)
    for (auto& tile : column) tile = make<GameTile>(game_.assets, game_.engine.clocks.game, "0", "Blue");
  Dispatcher& events = game_.engine.wiring.events();
  events.send(GameEvent::LOOP_CYCLE_START);
  // Nothing but moves counts here, so every board at rest goes back to the player.
  events.add(Dispatcher::Group::bean, GameEvent::CHECK_FOR_GOAL_COMPLETE, this, [&events](const Event&) {
    events.send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
  });
}

void Table::deal(std::uint64_t seed) {
  game_.engine.random.seed(seed);
  choice_.seed(seed);
  Dispatcher& events = game_.engine.wiring.events();
  events.send(GameStateEvent::SET_CURRENT_STATE, BoardState::INITIALIZE);
  game_.get<LevelRun>().restart();
  if (model_.gameSprite) model_.gameSprite->dispose();
  events.send(GameEvent::INITIALIZE_AND_RESET_VARIABLES);
  events.send(GameEvent::ADD_GAME_PIECES_AT_START);
  for (auto& column : model_.grid)
    for (auto& item : column) {
      item->moveTo(item->col * GameBoardModel::spacing, item->row * GameBoardModel::spacing);
      item->opacity = 1;
    }
  events.send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
}

std::optional<BoardRules::Move> Table::choose(Player player) {
  BoardRules::Board board = model_.cells();
  const auto moves = BoardRules::findMoves(board);
  if (moves.empty()) return std::nullopt;
  const BoardRules::Move* chosen = &moves[choice_.below(static_cast<int>(moves.size()))];
  if (player == Player::random) return *chosen;
  int most = 0;
  for (const BoardRules::Move& move : moves) {
    const BoardRules::Place to = move.target();
    auto& a = board[move.piece.column][move.piece.row];
    auto& b = board[to.column][to.row];
    std::swap(a, b);
    int cells = 0;
    for (const BoardRules::Run& run : BoardRules::findRuns(board)) cells += run.length;
    std::swap(a, b);
    if (cells > most) chosen = &move;
    most = std::max(most, cells);
  }
  return *chosen;
}

bool Table::play(const BoardRules::Move& move) {
  const auto& board = *game_.get<GameBoardMediator>().view->centeringContainer;
  const double spacing = GameBoardModel::spacing;
  const auto middle = [&](BoardRules::Place cell) {
    return Point{board.x + (cell.column + 0.5) * spacing, board.y + (cell.row + 0.5) * spacing};
  };
  const Point from = middle(move.piece), to = middle(move.target());
  game_.engine.stage->touch(Touch::Phase::began, from);
  for (int i = 1; i <= 3; ++i)
    game_.engine.stage->touch(Touch::Phase::moved,
                              {from.x + (to.x - from.x) * i / 3, from.y + (to.y - from.y) * i / 3});
  game_.engine.stage->touch(Touch::Phase::ended, to);
  for (long steps = 0; steps < mostSecondsToRest * stepsPerSecond; ++steps) {
    if (state_.takesTaps()) return true;
    game_.engine.step();
  }
  return false;
}

std::string Table::fault() {
  if (!model_.lookForMatches().empty()) return "a run is left";
  std::size_t items = 0;
  for (int column = 0; column < GameBoardModel::columns; ++column)
    for (int row = 0; row < GameBoardModel::rows; ++row) {
      const GameItem* item = model_.item(column, row);
      const auto at = [&](const char* what) {
        return what + (" at column " + std::to_string(column)) + ", row " + std::to_string(row);
      };
      if (!item) return at("nothing lies");
      ++items;
      if (item->col != column || item->row != row) return at("an item has another cell in mind");
      if (item->parent() != model_.gameSprite.get()) return at("an item isn't shown");
      if (item->x != column * GameBoardModel::spacing || item->y != row * GameBoardModel::spacing)
        return at("an item stands off its place");
      if (item->opacity != 1 || item->rotation != 0 || item->scaleX != 1) return at("an item looks odd");
    }
  if (model_.gameSprite->size() != items) return "something is shown that isn't in the grid";
  if (game_.get<FindAndRemoveMatchesController>().removeMatchesAnimationCount != 0 ||
      game_.get<MovePiecesController>().pieceRollCallCount != 0 ||
      game_.get<SpecialPieceAnimationCountController>().animationCount != 0)
    return "a counter isn't back at 0";
  return "";
}
