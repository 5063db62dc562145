#pragma once
#include <GLES3/gl3.h>
#include <SDL.h>

#include <string>

#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "engine/app/Screen.h"
#include "level/MapDataSourceController.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "player/GameDataController.h"
#include "player/LocalStorageController.h"
#include "shell/Game.h"
#include "words/ApplicationStateEvent.h"
#include "words/MenuStateEvent.h"

// The whole game with all its pictures, drawn without a screen, and a quick player.
class PlayedGame {
 public:
  Screen screen{useNoScreen()};
  Game game{{.assets = {}, .files = nullptr, .sound = nullptr, .seed = 1}};

  PlayedGame() {
    game.assets.upload = [this](const Texture& texture) { screen.renderer().upload(texture); };
    game.get<LocalStorageController>().createNewProfileEntity("Robin");
    while (!onMap()) step();
  }

  bool onMap() { return game.get<LevelSelectMapMediator>().view() != nullptr; }
  bool boardRests() { return !onMap() && game.get<GameStateController>().takesTaps(); }

  void step() {
    game.assets.finishLoading();
    game.engine.step();
  }
  void draw() {
    screen.draw(*game.engine.stage);
    glFinish();
  }

  void enterLevel(int level) {
    game.get<MapDataSourceController>().setMapIndex(level);
    game.get<GameDataController>().playerData->playerLevel = level;
    game.engine.wiring.events().send(MenuStateEvent::GOAL_CLOSE);
    while (!boardRests()) step();
  }
  void leaveLevel() {
    game.engine.wiring.events().send(ApplicationStateEvent::NEXT_ACTION, "quitToLevelSelect");
    while (!onMap()) step();
    for (int i = 0; i < 120; ++i) step();  // the shutters open
  }

  // Swaps two pieces that make a run, if the board takes touches.
  void move() {
    if (!boardRests()) return;
    auto& board = game.get<GameBoardModel>();
    const auto moves = BoardRules::findMoves(board.cells());
    if (moves.empty()) return;
    const BoardRules::Move move = moves[game.engine.random.below(static_cast<int>(moves.size()))];
    const BoardRules::Place to = move.target();
    board.swap(board.grid[move.piece.column][move.piece.row], board.grid[to.column][to.row]);
  }

  // The window's name.
  static std::string useNoScreen() {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    return "measured";
  }
};
