#include "engine/text/Label.h"

Label::Label(Fonts& fonts, const TextStyle& style, std::string text, TextBox box)
    : fonts_(fonts), style_(style), text_(std::move(text)), box_(box) {
  touchable = false;
  measure();
}

void Label::setText(std::string text) {
  if (text == text_) return;
  text_ = std::move(text);
  measure();
}

void Label::setStyle(const TextStyle& style) {
  if (style == style_) return;
  style_ = style;
  measure();
}

void Label::setBox(TextBox box) {
  box_ = box;
  measure();
}

void Label::measure() {
  layout_ = fonts_.layout(text_, style_, box_);
  changed_ = true;
}

void Label::onDispose() {
  painted_ = nullptr;
}

void Label::draw(Canvas& canvas, const Pose& pose) {
  if (changed_) painted_ = fonts_.paint(text_, style_, box_);
  changed_ = false;
  if (painted_) canvas.picture(painted_->picture(), pose, blend);
}
