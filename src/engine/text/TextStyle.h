#pragma once
#include <array>
#include <string_view>

#include "engine/display/Canvas.h"

enum class Align { left, centre, right };
// How much of the free room lies before the text.
constexpr double shareBefore(Align align) {
  return align == Align::left ? 0 : align == Align::centre ? 0.5 : 1;
}

struct TextFormat {
  std::string_view face = {};  // a file of the fonts folder, without its ending
  double size = 24;            // stage pixels
  Color color = {};
  Align align = Align::left;
  double letterSpacing = 0;  // added to every letter's width
  double leading = 0;        // added to every line's height
  // The colour at the foot of the letters, when they shade from top to bottom.
  Color foot = color;

  friend bool operator==(const TextFormat&, const TextFormat&) = default;
};

// Something painted behind the letters and all filters before it: their blurred shape in one colour, shifted.
// Strength multiplies the blurred shape, so 10 makes a nearly solid outline of half the blur.
struct TextFilter {
  Color color;
  double blur = 0;  // pixels
  double strength = 0;
  double opacity = 1;
  double distance = 0, angle = 0;  // 90 degrees is straight down

  friend bool operator==(const TextFilter&, const TextFilter&) = default;
};

constexpr TextFilter glow(std::uint32_t color, double blur, double strength, double opacity = 1) {
  return {Color::of(color), blur, strength, opacity};
}
constexpr TextFilter shadow(double distance, double angle, std::uint32_t color, double blur, double strength,
                            double opacity = 1) {
  return {Color::of(color), blur, strength, opacity, distance, angle};
}

struct TextStyle {
  TextFormat format;
  std::array<TextFilter, 3> filters{};  // in the order of painting; those without strength do nothing
  bool wraps = false;                   // breaks lines at the width of the box

  friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// Where a text stands: a side of 0 is as long as the text needs. The lines stand in the middle of the height.
struct TextBox {
  double width = 0, height = 0;
  friend bool operator==(const TextBox&, const TextBox&) = default;
};
