#include "engine/text/Typeface.h"

#include <ft2build.h>
#include <hb.h>

#include <algorithm>
#include <cmath>
#include <iostream>

#include "engine/text/TextPainter.h"
#include FT_FREETYPE_H
#include FT_OUTLINE_H

namespace {
// Of the size: letters of the same size as those of our own typefaces are larger, and not all are bold.
constexpr double smaller = 0.92, bolder = 0.035;
}  // namespace

std::size_t ShapedText::lengthOfLetter(std::size_t character, std::size_t last) const {
  std::size_t end = character + 1;
  while (end < last && letters[end].count == 0) ++end;
  return end - character;
}

Typeface::Typeface(FT_Library library, const std::filesystem::path& file, bool stepsIn) {
  if (FT_New_Face(library, file.c_str(), 0, &handle_)) {
    std::clog << "no typeface " << file.filename().string() << '\n';
    handle_ = nullptr;
    return;
  }
  if (!FT_IS_SCALABLE(handle_)) FT_Select_Size(handle_, 0);
  if (stepsIn) scale_ = smaller;
  if (stepsIn && !(handle_->style_flags & FT_STYLE_FLAG_BOLD)) thicker_ = bolder;
  hb_blob_t* blob = hb_blob_create_from_file(file.c_str());
  hb_face_t* face = hb_face_create(blob, 0);
  font_ = hb_font_create(face);  // shares what it is made of
  unit_ = hb_face_get_upem(face) / scale_;
  ascent = handle_->ascender / unit_;
  height = (handle_->ascender - handle_->descender) / unit_;
  hb_face_destroy(face);
  hb_blob_destroy(blob);
}

Typeface::~Typeface() {
  hb_font_destroy(font_);
  if (handle_) FT_Done_Face(handle_);
}

bool Typeface::has(char32_t character) const {
  hb_codepoint_t glyph = 0;
  return font_ && hb_font_get_nominal_glyph(font_, character, &glyph);
}

void Typeface::shape(ShapedText& text, std::size_t first, std::size_t last, bool fromRight, bool joins) {
  std::fill(text.letters.begin() + first, text.letters.begin() + last, ShapedText::Letter{});
  if (!font_) {
    for (; first < last; ++first) {
      text.letters[first] = {text.glyphs.size(), 1, 0.5};
      text.glyphs.push_back({this, 0, 0, 0});
    }
    return;
  }
  hb_buffer_t* buffer = hb_buffer_create();
  // Some letters look different beside others, so it may see the whole text.
  hb_buffer_add_utf32(buffer, reinterpret_cast<const std::uint32_t*>(text.characters.data()),
                      static_cast<int>(text.characters.size()), static_cast<unsigned>(first),
                      static_cast<int>(last - first));
  hb_buffer_set_direction(buffer, fromRight ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
  hb_buffer_guess_segment_properties(buffer);
  const hb_feature_t apart{HB_TAG('l', 'i', 'g', 'a'), 0, HB_FEATURE_GLOBAL_START, HB_FEATURE_GLOBAL_END};
  hb_shape(font_, buffer, &apart, joins ? 0 : 1);
  unsigned count = 0;
  const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
  const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, nullptr);
  text.glyphs.reserve(text.glyphs.size() + count);
  for (unsigned i = 0; i < count; ++i) {
    ShapedText::Letter& letter = text.letters[glyphs[i].cluster];
    if (letter.count++ == 0) letter.first = text.glyphs.size();
    text.glyphs.push_back(
        {this, glyphs[i].codepoint, letter.advance + places[i].x_offset / unit_, places[i].y_offset / unit_});
    letter.advance += places[i].x_advance / unit_;
  }
  hb_buffer_destroy(buffer);
}

const Rectangle& Typeface::ink(std::uint32_t glyph) {
  const auto [entry, isNew] = inks_.try_emplace(glyph);
  hb_glyph_extents_t box;
  if (isNew && font_ && hb_font_get_glyph_extents(font_, glyph, &box) && box.width != 0)
    entry->second = {box.x_bearing / unit_ - thicker_ / 2, -box.y_bearing / unit_ - thicker_ / 2,
                     box.width / unit_ + thicker_, -box.height / unit_ + thicker_};
  return entry->second;
}

void Typeface::draw(Shape& shape, std::uint32_t index, double size, double x, double baseline) {
  if (!handle_) return;
  size *= scale_;
  if (!FT_IS_SCALABLE(handle_)) return drawPicture(shape, index, size, x, baseline);
  if (size != size_) FT_Set_Char_Size(handle_, 0, std::lround(size * 64), 72, 72);
  size_ = size;
  if (FT_Load_Glyph(handle_, index, FT_LOAD_NO_HINTING | FT_LOAD_NO_BITMAP)) return;
  FT_GlyphSlot glyph = handle_->glyph;
  const double left = std::floor(x), top = std::floor(baseline);
  if (thicker_ > 0) {
    const FT_Pos strength = std::lround(thicker_ * size * 64);
    FT_Outline_Embolden(&glyph->outline, strength);
    FT_Outline_Translate(&glyph->outline, -strength / 2, -strength / 2);
  }
  FT_Outline_Translate(&glyph->outline, std::lround((x - left) * 64), -std::lround((baseline - top) * 64));
  if (FT_Render_Glyph(glyph, FT_RENDER_MODE_NORMAL)) return;
  const FT_Bitmap& bitmap = glyph->bitmap;
  const int x0 = static_cast<int>(left) + glyph->bitmap_left, y0 = static_cast<int>(top) - glyph->bitmap_top;
  for (int row = std::max(0, -y0); row < std::min<int>(bitmap.rows, shape.height - y0); ++row)
    for (int column = std::max(0, -x0); column < std::min<int>(bitmap.width, shape.width - x0); ++column) {
      std::uint8_t& cover = shape.row(y0 + row)[x0 + column];
      cover = std::max(cover, bitmap.buffer[row * bitmap.pitch + column]);
    }
}

// Smileys are pictures of one size, in colours of their own. Each pixel takes the mean of some points in it.
void Typeface::drawPicture(Shape& shape, std::uint32_t index, double size, double x, double baseline) {
  if (FT_Load_Glyph(handle_, index, FT_LOAD_COLOR)) return;
  const FT_GlyphSlot glyph = handle_->glyph;
  const FT_Bitmap& bitmap = glyph->bitmap;
  if (bitmap.pixel_mode != FT_PIXEL_MODE_BGRA) return;
  shape.colors.resize(shape.cover.size());
  constexpr int points = 4;                                    // along each side of a pixel
  const double larger = handle_->size->metrics.y_ppem / size;  // than what we draw
  const double left = x * larger + glyph->bitmap_left, top = baseline * larger - glyph->bitmap_top;
  const int right = std::min<int>(shape.width, (left + bitmap.width) / larger + 1);
  const int bottom = std::min<int>(shape.height, (top + bitmap.rows) / larger + 1);
  for (int row = std::max<int>(0, top / larger); row < bottom; ++row)
    for (int column = std::max<int>(0, left / larger); column < right; ++column) {
      std::uint32_t sums[4] = {};
      for (int point = 0; point < points * points; ++point) {
        const double u = (column + (point % points + 0.5) / points) * larger - left;
        const double v = (row + (point / points + 0.5) / points) * larger - top;
        if (u < 0 || v < 0 || u >= bitmap.width || v >= bitmap.rows) continue;
        const std::uint8_t* pixel = bitmap.buffer + int(v) * bitmap.pitch + int(u) * 4;
        for (int k = 0; k < 4; ++k) sums[k] += pixel[k];
      }
      const auto channel = [&sums](int k) { return sums[k] / (points * points); };
      if (channel(3) == 0) continue;
      shape.row(row)[column] = static_cast<std::uint8_t>(channel(3));
      shape.colors[static_cast<std::size_t>(row) * shape.width + column] =
          channel(2) | channel(1) << 8 | channel(0) << 16 | channel(3) << 24;
    }
}
