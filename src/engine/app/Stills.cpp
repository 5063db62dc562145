#include "engine/app/Stills.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <utility>

#include "engine/display/Texture.h"

namespace {
constexpr int tileSide = 64;  // pixels of the window; whole ones, or the cuts would show

// The part of an upright quad that lies in a rectangle.
std::array<Canvas::Vertex, 4> cut(const Canvas::Vertex* quad, const Rectangle& place) {
  const Canvas::Vertex &start = quad[0], &end = quad[3];
  const auto shares = [](double from, double to, double low, double high) {
    const auto share = [&](double at) { return float(std::clamp((at - from) / (to - from), 0.0, 1.0)); };
    return from < to ? std::pair(share(low), share(high)) : std::pair(share(high), share(low));
  };
  const auto [left, right] = shares(start.x, end.x, place.x, place.right());
  const auto [top, bottom] = shares(start.y, end.y, place.y, place.bottom());
  const auto corner = [&](float across, float down) -> Canvas::Vertex {
    return {std::lerp(start.x, end.x, across), std::lerp(start.y, end.y, down),
            std::lerp(start.u, end.u, across), std::lerp(start.v, end.v, down), start.color};
  };
  return {corner(left, top), corner(right, top), corner(left, bottom), corner(right, bottom)};
}
}  // namespace

Stills::Stills(const Rectangle& stage, std::shared_ptr<const Texture> ground)
    : ground_(std::move(ground)),
      columns_((ground_->width + tileSide - 1) / tileSide),
      rows_((ground_->height + tileSide - 1) / tileSide),
      width_(tileSide * stage.width / ground_->width),
      height_(tileSide * stage.height / ground_->height),
      tiles_(static_cast<std::size_t>(columns_ * rows_)),
      last_(stage),
      fresh_(stage),
      shown_(stage) {}

void Stills::sort(const Canvas& frame) {
  using Batch = Canvas::Batch;
  collect(frame);
  keep(frame);
  fresh_.clear();
  shown_.clear();

  Canvas whole(frame.stage());
  whole.fill(frame.stage(), {}, {{}, 0}, Blend::none);
  whole.picture(Picture::whole(ground_, frame.stage().width, frame.stage().height),
                {{.d = -1, .tx = frame.stage().x, .ty = frame.stage().bottom()}}, Blend::none);
  add(fresh_, whole.batches()[0], &whole.vertices()[0], [](const Tile& tile) { return tile.isNew; });
  add(shown_, whole.batches()[1], &whole.vertices()[4], [](const Tile& tile) { return tile.kept > 0; });

  for (const Batch& batch : frame.batches()) {
    const Canvas::Vertex* quads = frame.vertices().data() + batch.first * 4;
    if (!batch.window.empty()) {
      shown_.add(batch, quads, batch.count);
      continue;
    }
    for (std::size_t number = batch.first; number < batch.first + batch.count; ++number, quads += 4) {
      add(fresh_, batch, quads,
          [number](const Tile& tile) { return number >= tile.first && number < tile.end; });
      add(shown_, batch, quads, [number](const Tile& tile) { return number >= tile.end; });
    }
  }
  last_ = frame;
}

Stills::Range Stills::tilesOf(const Canvas::Vertex* quad) const {
  const Rectangle& stage = last_.stage();
  const auto [left, right] = std::minmax({quad[0].x, quad[1].x, quad[2].x, quad[3].x});
  const auto [top, bottom] = std::minmax({quad[0].y, quad[1].y, quad[2].y, quad[3].y});
  const auto tileAt = [](double place, double size, int count) {
    return int(std::clamp(place / size, 0.0, double(count)));
  };
  return {tileAt(left - stage.x, width_, columns_), tileAt(top - stage.y, height_, rows_),
          tileAt(std::ceil((right - stage.x) / width_), 1, columns_),
          tileAt(std::ceil((bottom - stage.y) / height_), 1, rows_)};
}

// What is in a layer has coordinates of its own. It counts in tiles where it isn't, too, which costs little.
void Stills::collect(const Canvas& frame) {
  for (Tile& tile : tiles_) {
    tile.before.swap(tile.quads);
    tile.quads.clear();
  }
  for (std::uint32_t batch = 0; batch < frame.batches().size(); ++batch) {
    const auto first = std::uint32_t(frame.batches()[batch].first),
               count = std::uint32_t(frame.batches()[batch].count);
    for (std::uint32_t number = first; number < first + count; ++number) {
      const Range range = tilesOf(&frame.vertices()[number * 4]);
      for (int row = range.top; row < range.bottom; ++row)
        for (int column = range.left; column < range.right; ++column)
          tile(column, row).quads.push_back({batch, number});
    }
  }
}

bool Stills::standsStill(const Canvas& frame, Quad now, Quad before) const {
  const Canvas::Batch &batch = frame.batches()[now.batch], &earlier = last_.batches()[before.batch];
  const Canvas::Vertex *quad = &frame.vertices()[now.number * 4],
                       *earlierQuad = &last_.vertices()[before.number * 4];
  return batch.window.empty() && earlier.window.empty() && batch.texture == earlier.texture &&
         batch.blend == earlier.blend && batch.clip == earlier.clip && Canvas::isUpright(quad) &&
         std::equal(quad, quad + 4, earlierQuad) && (!batch.texture || batch.texture->isSettled());
}

// What rests for a moment only would cost more on its way into the ground than it saves.
void Stills::keep(const Canvas& frame) {
  constexpr int rest = 4;  // frames
  const bool adds = ++frames_ % rest == 0;
  for (Tile& tile : tiles_) {
    const auto &quads = tile.quads, &before = tile.before;
    std::size_t still = 0;
    while (still < std::min(quads.size(), before.size()) && standsStill(frame, quads[still], before[still]))
      ++still;
    tile.steady = std::min(tile.steady, still);
    const std::size_t had = still < tile.kept ? 0 : tile.kept;
    tile.kept = adds ? tile.steady : had;
    tile.isNew = had == 0 && tile.kept > 0;
    if (adds) tile.steady = quads.size();

    const auto numberOf = [&](std::size_t quad) { return quad < quads.size() ? quads[quad].number : ~0u; };
    tile.first = numberOf(had);
    tile.end = numberOf(tile.kept);
  }
}

// As much of a quad as lies in the tiles that want it.
template <class Wants>
void Stills::add(Canvas& canvas, const Canvas::Batch& batch, const Canvas::Vertex* quad, Wants wants) {
  const Range range = tilesOf(quad);
  int wanted = 0;
  for (int row = range.top; row < range.bottom; ++row)
    for (int column = range.left; column < range.right; ++column) wanted += wants(tile(column, row));
  if (wanted == 0) return;
  if (wanted == (range.right - range.left) * (range.bottom - range.top)) return canvas.add(batch, quad, 1);

  for (int row = range.top; row < range.bottom; ++row)
    for (int column = range.left; column < range.right; ++column) {
      const int start = column;
      while (column < range.right && wants(tile(column, row))) ++column;
      if (column == start) continue;
      const Rectangle& stage = canvas.stage();
      canvas.add(
          batch,
          cut(quad, {stage.x + start * width_, stage.y + row * height_, (column - start) * width_, height_})
              .data(),
          1);
    }
}
