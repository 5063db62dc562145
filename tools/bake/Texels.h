#pragma once

#include <cstdint>
#include <filesystem>
#include <string>
#include <vector>

// The visible part of a picture: premultiplied RGBA, and where it lies in the untrimmed canvas.
struct Texels {
  int width = 0;
  int height = 0;
  int offsetX = 0;
  int offsetY = 0;
  // Sides on which the picture reaches the border of its canvas, as floor tiles do: a neighbour may follow.
  bool openLeft = false;
  bool openTop = false;
  bool openRight = false;
  bool openBottom = false;
  std::vector<uint32_t> rows;
};

// Draws an SVG text on a canvas of the given stage pixels, `density` texels each. Throws std::runtime_error.
Texels render(const std::string& svg, double width, double height, double density);

// The same as a picture file for other programs.
void renderPng(const std::string& svg, double width, double height, double density,
               const std::filesystem::path& file);

void save(const Texels& texels, const std::filesystem::path& file);
// False if that file is missing or damaged.
bool load(Texels& texels, const std::filesystem::path& file);
