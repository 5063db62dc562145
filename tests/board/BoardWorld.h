#pragma once
#include "GameWorld.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>
#include <string>
#include <vector>

#include "board/Board.h"
#include "board/BoardText.h"
#include "board/GameBoardController.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameStateController.h"
#include "board/GameTile.h"
#include "board/Gem.h"
#include "board/ItemKit.h"
#include "engine/motion/Steps.h"
#include "level/Level.h"
#include "media/Media.h"
#include "play/LevelRun.h"
#include "player/GameDataController.h"
#include "player/Player.h"
#include "specials/SpecialItem.h"
#include "specials/Specials.h"
#include "tiles/Tiles.h"
#include "words/BoardState.h"
#include "words/GameEvent.h"
#include "words/GameStateEvent.h"

// The board without the screens around it. It stands there as letters (BoardText.h), with a slash between
// rows, special gems and locks included; what isn't written doesn't exist. A board at rest is given back to
// the player at once.
//
//   BoardWorld world("RGRR");
//   world.push(0, 0, 'E');
//   world.settle();
class BoardWorld : public GameWorld {
 public:
  explicit BoardWorld(const std::string& text = "", void (*with)(Container&) = parts) : GameWorld({}, with) {
    stage().addChild(make<GameBoardView>());
    model().piecesArray = GameBoardModel::gemNames;
    send(GameEvent::LOOP_CYCLE_START);
    engine().wiring.events().add(
        Dispatcher::Group::bean, GameEvent::CHECK_FOR_GOAL_COMPLETE, this,
        [this](auto&) { send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY); });
    board(text);
  }

  // What the board can't do without. A test of more adds its own to it.
  static void parts(Container& wiring) {
    addPlayer(wiring);
    addLevelBeans(wiring);
    addMedia(wiring);
    addBoard(wiring);
    addSpecials(wiring);
    addLocks(wiring);
  }

  GameBoardModel& model() { return get<GameBoardModel>(); }
  GameBoardView& view() { return *get<GameBoardMediator>().view; }
  GameStateController& state() { return get<GameStateController>(); }
  GameItem* item(int column, int row) { return model().item(column, row); }
  PlayerDataVO& player() { return *get<GameDataController>().playerData; }

  // Another board, at rest and ready for the player.
  void board(std::string text) {
    std::replace(text.begin(), text.end(), '/', '\n');
    const BoardRules::Board wanted = BoardText::read(text);
    send(GameStateEvent::SET_CURRENT_STATE, BoardState::INITIALIZE);
    get<LevelRun>().restart();
    send(GameEvent::INITIALIZE_AND_RESET_VARIABLES);
    model().grid = {};
    if (model().gameSprite) model().gameSprite->dispose();
    model().gameSprite = make<DisplayContainer>();
    get<GameBoardMediator>().view->gameItemsContainer->addChild(model().gameSprite);
    auto& tiles = get<GameBoardController>().greenTiles;
    for (int column = 0; column < GameBoardModel::columns; ++column)
      for (int row = 0; row < GameBoardModel::rows; ++row) {
        const BoardRules::Cell cell = wanted[column][row];
        tiles[column][row] = cell.has(BoardRules::playable)
                                 ? make<GameTile>(game().assets, engine().clocks.game, "0", "Blue")
                                 : nullptr;
      }
    std::istringstream lines(text);
    std::string line;
    for (int row = 0; std::getline(lines, line); ++row) {
      int column = 0;
      for (const BoardText::Item& item : BoardText::readLine(line)) {
        const int type = BoardText::typeOf(item.letter);
        if (item.special != Special::none)
          model().addSpecial(item.special, type, column, row);
        else if (type)
          put(column, row, type);
        if (item.lock) this->item(column, row)->addLock(*item.lock, item.hits);
        ++column;
      }
    }
    send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
    events.clear();
  }
  MatchPiece& put(int column, int row, int type) {
    auto piece = make<Gem>(get<ItemKit>(), GameBoardModel::gemNames[type - ItemType::firstColour]);
    piece->col = column;
    piece->row = row;
    piece->moveTo(column * GameBoardModel::spacing, row * GameBoardModel::spacing);
    model().grid[column][row] = piece;
    model().gameSprite->addChild(piece);
    return *piece;
  }
  // "ice", "chain", "stone", "surge" or "snow"; `hits` is what the lock still takes. Any other
  // kind is none.
  GameItem& lock(int column, int row, const std::string& kind, int hits = 1) {
    static const std::map<std::string, Lock> kinds{{"ice", Lock::ice},
                                                   {"chain", Lock::chain},
                                                   {"stone", Lock::stone},
                                                   {"surge", Lock::surgeStone},
                                                   {"snow", Lock::snowflake}};
    if (const auto found = kinds.find(kind); found != kinds.end())
      item(column, row)->addLock(found->second, hits);
    return *item(column, row);
  }
  // The first rows of the first columns, as they were written.
  std::string text(int columns, int rows) {
    const std::string lines = BoardText::write(model().cells());
    std::string text;
    for (int row = 0; row < rows; ++row) {
      if (row) text += '/';
      text += lines.substr(row * (GameBoardModel::columns + 1), columns);
    }
    return text;
  }

  // Until the player may move again; returns the seconds that it took.
  double settle() { return hand().waitForRest(); }

  Point place(int column, int row) { return hand().middleOf({column, row}); }
  void touch(Touch::Phase phase, Point place) { stage().touch(phase, place); }
  void tap(int column, int row) { hand().tap(place(column, row)); }
  void push(int column, int row, char way) { hand().push({{column, row}, way}); }

  // Those of the given ones that were sent, in their order.
  std::string log(const std::vector<std::string>& wanted) const {
    std::string text;
    for (const std::string& event : only(wanted)) text += event + "; ";
    return text;
  }
};
