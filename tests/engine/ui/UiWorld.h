#pragma once
#include <gtest/gtest.h>

#include "engine/Engine.h"
#include "engine/display/Picture.h"
#include "engine/text/Fonts.h"

inline PictureRef pictureOf(double width, double height) {
  auto picture = std::make_shared<Picture>();
  picture->width = width;
  picture->height = height;
  picture->painted = {0, 0, width, height};
  picture->u1 = picture->v1 = 1;
  picture->texture = std::make_shared<Texture>(1, 1, [] { return Pixels(1); });
  return picture;
}

// A stage for controls, with letters of half their size.
struct UiWorld : testing::Test {
  Fonts fonts{"no such folder"};
  Engine engine;
  std::shared_ptr<Stage> stage = engine.stage;

  void advance(int steps) {
    for (int i = 0; i < steps; ++i) engine.step();
  }
  void tap(double x, double y) {
    stage->touch(Touch::Phase::began, {x, y});
    stage->touch(Touch::Phase::ended, {x, y});
  }
  // One move a step.
  void drag(Point from, Point to, int moves) {
    stage->touch(Touch::Phase::began, from);
    for (int i = 1; i <= moves; ++i) {
      stage->touch(Touch::Phase::moved,
                   {from.x + (to.x - from.x) * i / moves, from.y + (to.y - from.y) * i / moves});
      engine.step();
    }
  }
};
