#pragma once
#include <memory>
#include <string>
#include <utility>

#include "engine/display/Geometry.h"

class Texture;

// A named picture: its untrimmed canvas in stage pixels, and where its painted part lies in a texture. Nodes
// share it. When its asset is released the texture goes, the sizes stay, and the picture draws nothing.
struct Picture {
  std::string name;
  double width = 0, height = 0;
  Rectangle painted;  // the part of the canvas that is not empty, in stage pixels
  float u0 = 0, v0 = 0, u1 = 0, v1 = 0;
  std::shared_ptr<const Texture> texture;  // none without a window, and after the release

  static Picture whole(std::shared_ptr<const Texture> texture, double width, double height) {
    return {"", width, height, {0, 0, width, height}, 0, 0, 1, 1, std::move(texture)};
  }
};

using PictureRef = std::shared_ptr<const Picture>;
