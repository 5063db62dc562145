#include <exception>
#include <iostream>

#include "engine/Engine.h"
#include "engine/app/App.h"
#include "engine/app/Screen.h"

int main() {
  try {
    Screen screen("Lumarix");
    Engine engine;
    App(screen, engine).run();
  } catch (const std::exception& error) {
    std::cerr << "lumarix: " << error.what() << '\n';
    return 1;
  }
}
