#pragma once
#include <array>
#include <cstddef>
#include <vector>

#include "engine/display/Canvas.h"

// Cuts batches into what Mesa draws fastest where there is no graphics chip. Its quick way takes half of the
// time. It is for upright quads whose colour is the same for the whole call, and only where nothing turned
// waits for the same tile of the screen: Mesa collects all calls, and then draws tile by tile.
class Strokes {
 public:
  struct Stroke {
    std::size_t first, count;  // quads
    bool hasOneColor;
    bool isApart;  // what was handed over before has to be drawn first
  };

  // `window` is the part of the coordinates that the target shows.
  Strokes(const Canvas& canvas, const Rectangle& window) : canvas_(&canvas), window_(window) {}

  // For the batches in their order. The result is good until the next call.
  const std::vector<Stroke>& of(const Canvas::Batch& batch);

 private:
  struct Tile {
    double upright = 0;  // what waits to be drawn there the quick way, in square pixels of the stage
    bool hasTurned = false;
  };
  static constexpr int columns = 16, rows = 12;

  const Canvas* canvas_;
  Rectangle window_;
  std::vector<Stroke> strokes_;
  std::array<Tile, columns * rows> tiles_;
  double slowed_ = 0;  // so much of what waits has lost the quick way

  const Canvas::Vertex* corners(std::size_t quad) const { return &canvas_->vertices()[quad * 4]; }
  bool mustWait(std::size_t quad);
};
