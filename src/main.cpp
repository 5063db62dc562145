#include <SDL.h>

#include <cstdio>
#include <iostream>
#include <string_view>

#include "engine/app/App.h"
#include "engine/app/Screen.h"
#include "engine/display/Image.h"
#include "engine/storage/DiskFiles.h"
#include "shell/Game.h"
#include "words/Constants.h"

namespace {
// Something to look at while the game gets ready.
void showTitle(Screen& screen) {
  Assets assets({});
  assets.enqueue("textures/1default1x");
  assets.load();
  assets.finishLoading();
  const auto stage = make<Stage>();
  stage->add<Image>(assets.picture("default1x")).blend = Blend::none;
  screen.draw(*stage);
  screen.show();
}

// The folder that the system gives this user's programs for their data. Null if there is none: whoever has no
// place to keep progress can play all the same.
std::unique_ptr<DiskFiles> userFiles() {
  const std::unique_ptr<char, decltype(&SDL_free)> path(SDL_GetPrefPath(nullptr, "lumarix"), SDL_free);
  if (path) return std::make_unique<DiskFiles>(path.get());
  std::cerr << "lumarix: no folder for the players' progress: " << SDL_GetError() << '\n';
  return nullptr;
}

// Tells on the output what happens, and how long after the start.
void note(std::string_view event) {
  std::printf("%.3f %.*s\n", SDL_GetTicks64() / 1000.0, static_cast<int>(event.size()), event.data());
  std::fflush(stdout);
}
}  // namespace

int main(int argc, char** argv) try {
  const bool notes = argc > 1 && std::string_view(argv[1]) == "--events";
  auto files = userFiles();
  if (files && !files->claim()) {
    // Two games would write over each other's progress.
    std::cerr << "lumarix: it is running already\n";
    return 1;
  }
  Screen screen("Lumarix");
  showTitle(screen);
  if (notes) note("first picture");
  Constants::setScreen(screen.width(), screen.height());
  Game game({.assets = {},
             .files = std::move(files),
             .sound = SoundDevice::open(Assets::besideProgram() / "audio/sounds.pack"),
             .seed = {}});
  game.assets.upload = [&screen](const Texture& texture) { screen.renderer().upload(texture); };
  if (notes) game.engine.wiring.events().watch([](const Event& event) { note(event.name); });
  App app(screen, game.engine);
  app.onActive = [&game](bool active) { active ? game.activate() : game.deactivate(); };
  app.run();
} catch (const std::exception& error) {
  std::cerr << "lumarix: " << error.what() << '\n';
  return 1;
}
