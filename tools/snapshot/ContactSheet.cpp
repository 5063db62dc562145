#include "ContactSheet.h"

#include <algorithm>
#include <stdexcept>

namespace {
constexpr int shrinking = 3, columns = 10;

// The middle colour of a square.
std::uint32_t blend(const Pixels& picture, int width, int left, int top) {
  std::uint32_t colour = 0;
  for (int shift = 0; shift < 32; shift += 8) {
    std::uint32_t sum = 0;
    for (int y = top; y < top + shrinking; ++y)
      for (int x = left; x < left + shrinking; ++x) sum += picture[y * width + x] >> shift & 0xff;
    colour |= sum / (shrinking * shrinking) << shift;
  }
  return colour;
}
}  // namespace

void ContactSheet::add(const Screen& screen) {
  const Pixels picture = screen.pixels();
  width_ = screen.width() / shrinking;
  height_ = screen.height() / shrinking;
  Pixels& small = pictures_.emplace_back();
  for (int y = 0; y < height_; ++y)
    for (int x = 0; x < width_; ++x)
      small.push_back(blend(picture, screen.width(), x * shrinking, y * shrinking));
}

void ContactSheet::save(const std::filesystem::path& file) const {
  const int count = static_cast<int>(pictures_.size());
  const int across = std::min(count, columns), width = across * width_;
  const int height = (count + columns - 1) / columns * height_;
  Pixels sheet(static_cast<std::size_t>(width) * height, 0xff000000);
  for (int i = 0; i < count; ++i)
    for (int y = 0; y < height_; ++y)
      std::copy_n(pictures_[i].begin() + y * width_, width_,
                  sheet.begin() + (i / columns * height_ + y) * width + i % columns * width_);
  if (count == 0 || !writePng(file, sheet, width, height))
    throw std::runtime_error("can't write " + file.string());
}
