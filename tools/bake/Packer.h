#pragma once

#include <vector>

struct Size {
  int width;
  int height;
};

struct Place {
  int page = 0;
  int x = 0;
  int y = 0;
};

struct Layout {
  std::vector<Size> pages;
  std::vector<Place> places;  // in the order of the rectangles
};

// Puts rectangles on as few and as small pages as it finds, `gap` texels apart. The same rectangles always
// give the same layout. Each must fit on a page of `largest` x `largest`.
Layout pack(const std::vector<Size>& rectangles, int gap, int largest);
