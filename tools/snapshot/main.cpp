// snapshot SCRIPT FOLDER: runs the game without a screen, plays a script of touches and waits, saves
// pictures.
#include <SDL.h>

#include <filesystem>
#include <fstream>
#include <iostream>
#include <sstream>
#include <utility>

#include "Demo.h"
#include "Listener.h"
#include "Script.h"
#include "board/BoardText.h"
#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "board/Gem.h"
#include "board/Match3Utils.h"
#include "engine/app/Screen.h"
#include "level/MapDataSourceController.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "player/GameDataController.h"
#include "player/LocalStorageController.h"
#include "shell/Game.h"
#include "shell/TransitionGameAnimationMediator.h"
#include "words/GameEvent.h"
#include "words/MenuStateEvent.h"

namespace fs = std::filesystem;

namespace {
const char* const usage =
    R"(snapshot SCRIPT FOLDER   plays a script in the game and saves its pictures (- reads the script from the input)
snapshot demo FOLDER     shows what the engine can do

)";

const char* const gameHelp = R"(  map                        waits until the map can be touched
  night                      makes it night, on the map and in the levels that follow
  level 12                   starts a level, without its goal panel, and waits until the shutters are open
  rest                       waits until the board takes touches again
  swap COLUMN ROW E          pushes a piece E, W, N or S; 0 0 is the upper left cell. Effects follow: wait, or rest
  put COLUMN ROW RRGRB       puts pieces of these colours there and to the right: B G P R W Y O
  moves 5                    makes so many moves that form a run, and waits for rest after each, or
                             until the level is won or lost
  sound NAME                 saves what was heard since the last one, or since the start, as NAME.wav
The player is new at each start and has a name; nothing is saved.
)";

void play(const std::string& source, Script& script) {
  if (source == "-") return script.play(std::cin);
  std::ifstream file(source);
  if (!file) throw std::runtime_error("can't read " + source);
  script.play(file);
}

void playGame(const std::string& source, Screen& screen, const fs::path& folder) {
  auto listener =
      std::make_unique<Listener>(std::make_unique<SoundPack>(Assets::besideProgram() / "audio/sounds.pack"));
  Listener& sound = *listener;
  Game game({.assets = {}, .files = nullptr, .sound = std::move(listener), .seed = 1});
  // However long the disk takes, a load lasts the same number of steps.
  auto step = [&game] {
    game.assets.finishLoading();
    game.engine.step();
  };
  Script script(game.engine, step, screen, folder);

  auto until = [&](const char* what, auto done) {
    for (int steps = 0; !done(); ++steps) {
      if (steps == 60 * 60) throw std::runtime_error(std::string("no sign of ") + what + " after a minute");
      step();
    }
  };
  auto& map = game.get<LevelSelectMapMediator>();
  auto& shutters = game.get<TransitionGameAnimationMediator>();
  auto openShutters = [&] { return shutters.view() == nullptr; };
  auto waitForMap = [&] {
    until("the map", [&] { return map.view() != nullptr; });
    until("open shutters", openShutters);
    for (int i = 0; i < 60; ++i) step();  // the first map comes out of black
  };
  script.add("map", [&](auto&) { waitForMap(); });
  script.add("night", [&](auto&) {
    waitForMap();
    game.get<GameDataController>().playerData->isNightTime = true;
    game.engine.wiring.events().send(GameEvent::CHANGE_PLAYER_PROFILE_LEVEL_SELECT_MAP);
    until("closed shutters", [&] { return !openShutters(); });
    waitForMap();
  });
  script.add("level", [&](const std::vector<std::string>& words) {
    const int level = static_cast<int>(Script::number(words, 0));
    waitForMap();
    auto& levels = game.get<MapDataSourceController>();
    if (!levels.hasLevel(level)) throw std::runtime_error("there is no such level");
    levels.setMapIndex(level);
    game.get<GameDataController>().playerData->playerLevel = level;
    game.engine.wiring.events().send(MenuStateEvent::GOAL_CLOSE);
    until("the level", [&] { return map.view() == nullptr; });
    until("open shutters", openShutters);
  });

  auto& board = game.get<GameBoardModel>();
  auto& state = game.get<GameStateController>();
  auto over = [&] { return state.goalComplete() || state.outOfTurns; };
  auto rest = [&] { until("a board at rest", [&] { return state.takesTaps() || over(); }); };
  auto push = [&](const BoardRules::Move& move) {
    if (!board.gameSprite) throw std::runtime_error("there is no board");
    const auto middle = [&](BoardRules::Place cell) {
      return board.gameSprite->toStage(
          {(cell.column + 0.5) * GameBoardModel::spacing, (cell.row + 0.5) * GameBoardModel::spacing});
    };
    script.drag(middle(move.piece), middle(move.target()), 0.1);
  };
  script.add("rest", [&](auto&) { rest(); });
  script.add("swap", [&](const std::vector<std::string>& words) {
    const int column = static_cast<int>(Script::number(words, 0)),
              row = static_cast<int>(Script::number(words, 1));
    if (words.size() < 3 || words[2].find_first_of("EWNS") != 0)
      throw std::runtime_error("a direction is missing: E, W, N or S");
    push({{column, row}, words[2][0]});
  });
  script.add("put", [&](const std::vector<std::string>& words) {
    int column = static_cast<int>(Script::number(words, 0)), row = static_cast<int>(Script::number(words, 1));
    for (const char letter : words.size() > 2 ? words[2] : "") {
      const int colour = BoardText::typeOf(letter) - ItemType::firstColour;
      if (colour < 0 || !Match3Utils::validateLegalMove(board, column, row))
        throw std::runtime_error("no piece of that colour can stand there");
      board.item(column, row)->dispose();
      const auto names = std::exchange(board.piecesArray, {board.pieceFamily()[colour]});
      board.addPiece(column++, row)->opacity = 1;
      board.piecesArray = names;
    }
  });
  script.add("moves", [&](const std::vector<std::string>& words) {
    for (int i = 0; i < Script::number(words, 0); ++i) {
      rest();
      if (over()) return;
      const auto moves = BoardRules::findMoves(board.cells());
      if (moves.empty()) throw std::runtime_error("no move is left");
      push(moves[game.engine.random.below(static_cast<int>(moves.size()))]);
      rest();
    }
  });

  script.add("sound", [&](const std::vector<std::string>& words) {
    if (words.empty()) throw std::runtime_error("a name is missing");
    sound.save(folder / (words[0] + ".wav"));
  });

  game.get<LocalStorageController>().createNewProfileEntity("Robin");
  play(source, script);
}

void playDemo(Screen& screen, const fs::path& folder) {
  Engine engine;
  engine.random.seed(1);
  Fonts fonts(Assets::besideProgram() / "fonts");
  showDemo(engine, fonts);
  Script script(
      engine, [&] { engine.step(); }, screen, folder);
  std::istringstream lines(demoScript);
  script.play(lines);
}
}  // namespace

int main(int argc, char** argv) {
  if (argc != 3) {
    std::cout << usage << Script::help << gameHelp;
    return argc == 2 && std::string(argv[1]) == "--help" ? 0 : 2;
  }
  try {
    fs::create_directories(argv[2]);
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    Screen screen("snapshot");
    if (std::string(argv[1]) == "demo")
      playDemo(screen, argv[2]);
    else
      playGame(argv[1], screen, argv[2]);
  } catch (const std::exception& error) {
    std::cerr << "snapshot: " << error.what() << '\n';
    return 1;
  }
}
