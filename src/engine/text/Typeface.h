#pragma once
#include <cstdint>
#include <filesystem>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/display/Geometry.h"

class Typeface;
struct FT_FaceRec_;
struct FT_LibraryRec_;
struct Shape;
struct hb_font_t;

// What stands for the characters of a text. Lengths count in parts of the size.
struct ShapedText {
  struct Glyph {
    Typeface* face;
    std::uint32_t index;
    double x, rise;  // from where its letter begins on the baseline
  };
  // Several characters may make one letter: the first has its glyphs and its width, the others nothing.
  struct Letter {
    std::size_t first = 0, count = 0;
    double advance = 0;
  };

  std::u32string characters;
  std::vector<Letter> letters;  // for each character
  std::vector<Glyph> glyphs;

  explicit ShapedText(std::u32string text) : characters(std::move(text)), letters(characters.size()) {}
  // How many characters the letter has that begins with this one; it doesn't reach beyond `last`.
  std::size_t lengthOfLetter(std::size_t character, std::size_t last) const;
};

// A typeface. Lengths count in parts of the size. One whose file is missing has letters that show nothing.
// One that steps in for others is made to suit them.
class Typeface {
 public:
  Typeface(FT_LibraryRec_* library, const std::filesystem::path& file, bool stepsIn = false);
  Typeface(const Typeface&) = delete;
  Typeface& operator=(const Typeface&) = delete;
  ~Typeface();

  double ascent = 0.95, height = 1.2;

  bool has(char32_t character) const;

  // Finds the glyphs for some characters, which are all read from the same side. Some pairs stand closer
  // together, and some letters join in one shape, if they may. What it lacks has the glyph 0.
  void shape(ShapedText& text, std::size_t first, std::size_t last, bool fromRight, bool joins);

  // The box of a glyph's ink, from the point where it begins on the baseline.
  const Rectangle& ink(std::uint32_t glyph);
  // Adds a glyph to the shape; size, x and the baseline count in its pixels.
  void draw(Shape& shape, std::uint32_t glyph, double size, double x, double baseline);

 private:
  FT_FaceRec_* handle_ = nullptr;
  hb_font_t* font_ = nullptr;
  double unit_ = 1;  // of the file's lengths make one of ours
  double scale_ = 1, thicker_ = 0;
  double size_ = 0;  // of the last glyph
  std::unordered_map<std::uint32_t, Rectangle> inks_;

  void drawPicture(Shape& shape, std::uint32_t glyph, double size, double x, double baseline);
};
