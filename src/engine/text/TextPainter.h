#pragma once
#include <cstdint>
#include <vector>

#include "engine/display/Texture.h"
#include "engine/text/TextStyle.h"

// A picture of one channel, or the shape of a text.
struct Shape {
  int width, height;
  std::vector<std::uint8_t> cover;
  Pixels colors;  // where letters bring their own; empty when none does

  Shape(int w, int h) : width(w), height(h), cover(static_cast<std::size_t>(w) * h) {}
  std::uint8_t* row(int y) { return cover.data() + static_cast<std::size_t>(y) * width; }
  const std::uint8_t* row(int y) const { return cover.data() + static_cast<std::size_t>(y) * width; }
};

// How far a style's filters reach beyond its letters, in stage pixels.
double reachOf(const TextStyle& style);

// Colours the letters row by row and paints the filters behind them, at `density` texels a stage pixel.
Pixels paintText(const Shape& letters, const std::vector<Color>& rowColors, const TextStyle& style,
                 double density);
