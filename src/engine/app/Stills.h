#pragma once
#include <cstddef>
#include <cstdint>
#include <memory>
#include <vector>

#include "engine/display/Canvas.h"

// Most of a picture stands still: the garden, the board's floor, the panels. Without a graphics chip it would
// cost the most, too, so it is drawn only once, into a ground that each frame begins with.
//
// It goes tile by tile. Of each, the ground has what is drawn there before the first thing that has changed
// lately. That thing, and all that may lie on it, is drawn anew in each frame.
class Stills {
 public:
  // `ground` shows the stage in the window's size, upside down, as the screen does to the renderer.
  Stills(const Rectangle& stage, std::shared_ptr<const Texture> ground);

  // Sorts the next frame into these two.
  void sort(const Canvas& frame);
  const Canvas& fresh() const { return fresh_; }  // what the ground gets now, over what it has
  const Canvas& shown() const { return shown_; }  // the ground, and the frame's rest over it

 private:
  struct Quad {
    std::uint32_t batch, number;
  };
  struct Tile {
    std::vector<Quad> quads, before;   // of this frame and the last one
    std::size_t kept = 0;              // so many of them lie in the ground
    std::size_t steady = 0;            // so many have stood still since the ground got some last
    bool isNew = false;                // the ground had nothing of it that still holds
    std::uint32_t first = 0, end = 0;  // the numbers of those that the ground gets now
  };
  struct Range {
    int left, top, right, bottom;
  };

  const std::shared_ptr<const Texture> ground_;
  const int columns_, rows_;
  const double width_, height_;  // of a tile, in stage pixels
  std::vector<Tile> tiles_;
  Canvas last_, fresh_, shown_;
  int frames_ = 0;

  Tile& tile(int column, int row) { return tiles_[static_cast<std::size_t>(row * columns_ + column)]; }
  Range tilesOf(const Canvas::Vertex* quad) const;
  void collect(const Canvas& frame);
  bool standsStill(const Canvas& frame, Quad now, Quad before) const;
  void keep(const Canvas& frame);
  template <class Wants>
  void add(Canvas& canvas, const Canvas::Batch& batch, const Canvas::Vertex* quad, Wants wants);
};
