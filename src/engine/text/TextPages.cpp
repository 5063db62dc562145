#include "engine/text/TextPages.h"

#include <algorithm>

namespace {
constexpr int pageSize = 1024;  // texels
constexpr std::size_t mostKept = 2;
constexpr int rim = 1;  // clear texels around each text, or what lies beside it would shine in
}  // namespace

TextPage::TextPage(int width, int height)
    : width_(width),
      height_(height),
      surface_(std::make_shared<Pixels>(static_cast<std::size_t>(width) * height)),
      texture_(std::make_shared<Texture>(width, height, [surface = surface_] { return *surface; })) {}

bool TextPage::take(int width, int height, int& x, int& y) {
  Row* best = nullptr;
  std::size_t at = 0;
  for (Row& row : rows_) {
    const bool fits = row.height >= height && row.height <= height + height / 4 + 4;
    if (!fits || (best && best->height <= row.height)) continue;
    const auto place = std::find_if(row.places.begin(), row.places.end(),
                                    [width](auto& p) { return !p.taken && p.width >= width; });
    if (place == row.places.end()) continue;
    best = &row;
    at = place - row.places.begin();
  }
  if (!best) {
    const int top = rows_.empty() ? 0 : rows_.back().y + rows_.back().height;
    if (top + height > height_ || width > width_) return false;
    best = &rows_.emplace_back(Row{top, height, {{0, width_, false}}});
  }
  Place& place = best->places[at];
  x = place.x;
  y = best->y;
  const int rest = place.width - width;
  place = {x, width, true};
  if (rest > 0) best->places.insert(best->places.begin() + at + 1, {x + width, rest, false});
  return true;
}

void TextPage::release(int x, int y) {
  const auto row = std::find_if(rows_.begin(), rows_.end(), [y](auto& r) { return r.y == y; });
  auto& places = row->places;
  auto place = std::find_if(places.begin(), places.end(), [x](auto& p) { return p.x == x; });
  place->taken = false;
  if (const auto next = place + 1; next != places.end() && !next->taken) {
    place->width += next->width;
    places.erase(next);
  }
  if (place != places.begin() && !(place - 1)->taken) {
    (place - 1)->width += place->width;
    places.erase(place);
  }
  while (!rows_.empty() && rows_.back().places.size() == 1 && !rows_.back().places[0].taken) rows_.pop_back();
}

void TextPage::paint(Pixels pixels, int width, int height, int x, int y) {
  for (int row = 0; row < height; ++row)
    std::copy_n(pixels.begin() + row * width, width, surface_->begin() + (y + row) * width_ + x);
  texture_->change({x, y, width, height, std::move(pixels)});
}

PaintedText::PaintedText(std::shared_ptr<TextPage> page, int x, int y, int width, int height,
                         const Rectangle& place)
    : page_(std::move(page)), x_(x), y_(y) {
  const float w = static_cast<float>(page_->width_), h = static_cast<float>(page_->height_);
  picture_.width = place.right();
  picture_.height = place.bottom();
  picture_.painted = place;
  picture_.u0 = (x + rim) / w;
  picture_.v0 = (y + rim) / h;
  picture_.u1 = (x + width - rim) / w;
  picture_.v1 = (y + height - rim) / h;
  picture_.texture = page_->texture();
}

std::shared_ptr<PaintedText> TextPages::add(const Pixels& pixels, int width, int height,
                                            const Rectangle& place) {
  std::erase_if(pages_, [](auto& page) { return page.expired(); });
  const int w = width + 2 * rim, h = height + 2 * rim;
  int x = 0, y = 0;
  std::shared_ptr<TextPage> page;
  for (auto& known : pages_)
    if ((page = known.lock()) && page->take(w, h, x, y))
      break;
    else
      page = nullptr;
  if (!page) {
    page = std::make_shared<TextPage>(std::max(w, pageSize), std::max(h, pageSize));
    page->take(w, h, x, y);
    pages_.push_back(page);
    if (kept_.size() < mostKept && w <= pageSize && h <= pageSize) kept_.push_back(page);
  }
  Pixels framed(static_cast<std::size_t>(w) * h);
  for (int row = 0; row < height; ++row)
    std::copy_n(pixels.begin() + row * width, width, framed.begin() + (row + rim) * w + rim);
  page->paint(std::move(framed), w, h, x, y);
  return std::make_shared<PaintedText>(std::move(page), x, y, w, h, place);
}
