#pragma once
#include <functional>
#include <string>

#include "engine/display/Texture.h"
#include "engine/wiring/Container.h"

class HostPage;

// Gives the web page around the game, where there is one, small soft pictures of the screen.
class ScreenShotController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // Draws the stage on a picture of that size; whoever has a renderer sets it.
  std::function<Pixels(int width, int height)> draw;

  // From now on the page may ask.
  void setup(int stageWidth, int stageHeight);

 private:
  HostPage* page_ = nullptr;

  std::string exportScreenshot(int width, int height) const;
};
