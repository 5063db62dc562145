#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <optional>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/text/TextPages.h"
#include "engine/text/TextStyle.h"

class Typeface;
struct ShapedText;

// Where each letter of a text stands, in stage pixels from the upper left corner of its box.
struct TextLayout {
  struct Letter {
    std::string text;  // several characters where they make one shape; none for a mark on the letter before
    Typeface* face;
    std::uint32_t glyph;
    double x, baseline;
    double rise;  // above the baseline
  };
  std::vector<Letter> letters;
  std::vector<double> carets;    // where a caret stands before each character, and after the last
  double width = 0, height = 0;  // of the box
  double ascent = 0;             // from a line's top to its baseline
  double lineHeight = 0;
};

// The typefaces. Measures texts, and paints each text of a style once, however many labels show it. A face
// that is missing is logged once, and lacks all letters.
//
// Players write their names in any script. A letter that a face lacks comes from the first one in the folder
// "others" that has it. Nobody opens them before.
class Fonts {
 public:
  explicit Fonts(std::filesystem::path folder);
  ~Fonts();

  TextLayout layout(std::string_view text, const TextStyle& style, const TextBox& box = {});
  // The style, with smaller letters if the text is wider than its place.
  TextStyle fitted(std::string_view text, TextStyle style, double width);
  // Painted at the first call; kept as long as somebody holds it. Null when there is nothing to see.
  std::shared_ptr<PaintedText> paint(const std::string& text, const TextStyle& style,
                                     const TextBox& box = {});

 private:
  struct Library;
  struct Painted {
    TextStyle style;
    TextBox box;
    std::weak_ptr<PaintedText> text;
  };
  std::filesystem::path folder_;
  std::unique_ptr<Library> library_;
  std::unordered_map<std::string_view, std::unique_ptr<Typeface>> faces_;
  std::optional<std::vector<std::unique_ptr<Typeface>>> others_;
  std::unordered_multimap<std::string, Painted> painted_;
  std::size_t sweepAt_ = 256;
  TextPages pages_;

  Typeface& face(std::string_view name);
  Typeface* otherWith(char32_t character);
  ShapedText shape(std::u32string characters, const std::vector<std::uint8_t>& levels, Typeface& face,
                   bool joins);
};
