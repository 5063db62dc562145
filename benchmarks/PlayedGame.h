#pragma once
#include <GLES3/gl3.h>
#include <SDL.h>

#include <string>

#include "Game.h"
#include "engine/app/Screen.h"
#include "hand/Hand.h"
#include "player/LocalStorageController.h"

// The whole game with all its pictures, drawn without a screen, and a quick player.
class PlayedGame {
 public:
  Screen screen{useNoScreen()};
  Game game{{.assets = {}, .files = nullptr, .sound = nullptr, .seed = 1}};
  Hand hand{game};

  PlayedGame() {
    game.assets.upload = [this](const Texture& texture) { screen.renderer().upload(texture); };
    game.get<LocalStorageController>().createNewProfileEntity("Robin");
    hand.waitForMap();
  }

  void draw() {
    screen.draw(*game.engine.stage);
    glFinish();
  }
  void enterLevel(int level) {
    hand.enterLevel(level);
    hand.waitForRest();
  }
  // Makes a move if the board waits for one.
  void move() {
    if (hand.boardRests() && !hand.levelIsOver()) hand.pushAny();
  }

  // The window's name.
  static std::string useNoScreen() {
    SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
    return "measured";
  }
};
