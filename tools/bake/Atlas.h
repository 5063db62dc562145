#pragma once

#include <filesystem>
#include <string>
#include <vector>

#include "Texels.h"

struct AtlasPicture {
  std::string name;
  double width;  // of the untrimmed canvas, in stage pixels
  double height;
  double density;
  std::string key;  // equal for pictures that look alike: they share one place on a page
  const Texels* texels;
};

// Writes NAME.atlas and its pages into the folder.
//
// The .atlas is a text of tab-separated fields:
//   atlas    1
//   page     FILE  WIDTH  HEIGHT
//   picture  NAME  PAGE_INDEX  X  Y  W  H  OFFSET_X  OFFSET_Y  WIDTH  HEIGHT  DENSITY
// with the place on the page and the offset in texels, the untrimmed canvas in stage pixels. A page is
// "LPG2", then width, height and packed size as little-endian u32, then one Zstandard frame of premultiplied
// RGBA rows.
void writeAtlas(const std::filesystem::path& folder, const std::string& name,
                const std::vector<AtlasPicture>& pictures);
