#pragma once
#include "board/Gem.h"
#include "board/ItemKit.h"
#include "level/LevelWorld.h"
#include "words/BoardRequests.h"
#include "words/BoardState.h"

// A level with a goal of its own on eight by eight cells, open for the player. Nothing on its board matches
// until the test paints it, and a move is there somewhere.
//
//   ModeWorld world("pmode='consume' lmode='turn' turns='5'", "<g type='tile' idx='1' x='1' y='8'/>");
//   world.spendTurn();
//   EXPECT_THAT(world.outcome(), ElementsAre("levelComplete", "showLevelComplete"));
struct ModeWorld : LevelWorld {
  static constexpr int size = 8;

  explicit ModeWorld(const std::string& rules, const std::string& tiles = "", const std::string& things = "")
      : LevelWorld(
            1, "<lvl " + rules + " cols='10' rows='8'><gl>" + floor() + tiles + "</gl>" + things + "</lvl>") {
    open();
  }

  void open() {
    ASSERT_TRUE(boardIsOpen());
    fill();
    events.clear();
  }
  // Nothing matches, and there is a move that stays out of the way.
  void fill() {
    for (int row = 0; row < size; ++row) paint(0, row, row % 2 ? "PWPWPWPW" : "BGBGBGBG");
    paint(4, 0, "YYOY");
  }
  // Plain gems of these colours, from this cell to the right. A point leaves what is there, and so does
  // whatever is no plain gem.
  void paint(int column, int row, const std::string& letters) {
    for (const char letter : letters) {
      const GameItem* old = board().item(column, row);
      if (letter != '.' && old && old->isFreePiece())
        board().put(
            make<Gem>(get<ItemKit>(), board().gemNames[BoardText::typeOf(letter) - ItemType::firstColour]),
            column, row);
      ++column;
    }
  }
  // Brings something to another cell of a board that is filled anew.
  void bring(const std::shared_ptr<GameItem>& item, int column, int row) {
    const auto other = board().grid[column][row];
    send(GameEvent::SWAP_PIECES, {item, other});
    for (GameItem* one : {item.get(), other.get()})
      one->moveTo(one->col * GameBoardModel::spacing, one->row * GameBoardModel::spacing);
    fill();
  }
  // Matches what lies in the lower left corner.
  void matchCorner() {
    const char colour = BoardText::letterOf(board().item(0, size - 1)->type);
    paint(1, size - 1, {colour, colour == 'O' ? 'R' : 'O', colour});
    push(3, size - 1, 'W');
  }
  void push(int column, int row, char way) { hand().push({{column, row}, way}); }
  // A run of three in the lower left corner, which takes a turn.
  void spendTurn() {
    fill();
    matchCorner();
    hand().waitForRest();
  }
  // What became of the level, and who said so.
  std::vector<std::string> outcome() {
    static_cast<void>(advanceUntil([&] {
      const auto& state = get<GameStateController>();
      return state.isState(BoardState::LEVEL_COMPLETE) || state.isState(BoardState::LEVEL_FAILED);
    }));
    return only({"levelComplete", "showLevelComplete", "showQuestComplete", "levelFailed", "decrementLives"});
  }

 private:
  static std::string floor() {
    std::string tiles;
    for (int x = 1; x <= size; ++x)
      for (int y = 1; y <= size; ++y)
        tiles += "<g type='tile' idx='0' x='" + std::to_string(x) + "' y='" + std::to_string(y) + "'/>";
    return tiles;
  }
};
