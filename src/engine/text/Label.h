#pragma once
#include "engine/display/DisplayObject.h"
#include "engine/text/Fonts.h"

// A text in one style. Its size is that of its box, without the reach of outline and shadow, and known at
// once. Touches go through it.
class Label : public DisplayObject {
 public:
  Label(Fonts& fonts, const TextStyle& style, std::string text = "", TextBox box = {});

  const std::string& text() const { return text_; }
  void setText(std::string text);
  const TextStyle& style() const { return style_; }
  void setStyle(const TextStyle& style);
  const TextBox& box() const { return box_; }
  void setBox(TextBox box);
  // Where a caret stands before the character with this number, or after the last.
  double caretAt(std::size_t character) const { return layout_.carets[character]; }

  Rectangle localBounds() const override { return {0, 0, layout_.width, layout_.height}; }

 protected:
  void onDispose() override;
  Fonts& fonts() const { return fonts_; }
  const TextLayout& layout() const { return layout_; }
  void draw(Canvas& canvas, const Pose& pose) override;

 private:
  Fonts& fonts_;
  TextStyle style_;
  std::string text_;
  TextBox box_;
  TextLayout layout_;
  std::shared_ptr<PaintedText> painted_;
  bool changed_ = true;

  void measure();
};
