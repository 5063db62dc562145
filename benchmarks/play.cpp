// A level in play, as the player sees it: how long its pictures take, and the slowest of them.
#include <GLES3/gl3.h>
#include <SDL.h>

#include <cstdio>
#include <cstdlib>

#include "Timing.h"
#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "engine/app/Screen.h"
#include "level/MapDataSourceController.h"
#include "map/LevelSelectMapMediator.h"
#include "player/GameDataController.h"
#include "player/LocalStorageController.h"
#include "shell/Game.h"
#include "shell/MenuStateEvent.h"

int main(int argc, char** argv) {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  Screen screen("play");
  Game game({.assets = {}, .files = nullptr, .sound = nullptr, .seed = 1});
  game.assets.upload = [&screen](const Texture& texture) { screen.renderer().upload(texture); };
  game.get<LocalStorageController>().createNewProfileEntity("Robin");
  auto& map = game.get<LevelSelectMapMediator>();
  auto& state = game.get<GameStateController>();
  auto& board = game.get<GameBoardModel>();
  auto step = [&] {
    game.assets.finishLoading();
    game.engine.step();
  };
  while (!map.view()) step();
  const int level = argc > 1 ? std::atoi(argv[1]) : 3;
  game.get<MapDataSourceController>().setMapIndex(level);
  game.get<GameDataController>().playerData->playerLevel = level;
  game.engine.wiring.events().send(MenuStateEvent::GOAL_CLOSE);
  while (map.view() || !state.takesTaps()) step();

  std::vector<double> steps, pictures;
  std::size_t batches = 0;
  for (int frame = 0; frame < 1800; ++frame) {
    if (state.takesTaps())
      if (const auto moves = BoardRules::findMoves(board.cells()); !moves.empty()) {
        const BoardRules::Move move = moves[game.engine.random.below(int(moves.size()))];
        board.swap(board.grid[move.piece.column][move.piece.row],
                   board.grid[move.target().column][move.target().row]);
      }
    steps.push_back(timeOf([&] { game.engine.step(); }));
    pictures.push_back(timeOf([&] {
      screen.draw(*game.engine.stage);
      glFinish();
    }));
    batches = std::max(batches, screen.canvas().batches().size());
  }
  std::printf("play_step %.3f ms\nplay_slowest_step %.2f ms\n", median(steps),
              *std::max_element(steps.begin(), steps.end()));
  std::printf("play_slowest_picture %.1f ms\nplay_batches %zu batches\nplay %.2f ms\n",
              *std::max_element(pictures.begin(), pictures.end()), batches, median(pictures));
}
