#include "engine/text/DigitText.h"

#include "engine/display/Image.h"
#include "engine/text/Utf8.h"

DigitText::DigitText(std::vector<PictureRef> frames, std::string text, double spacing)
    : frames_(std::move(frames)), text_(std::move(text)), spacing_(spacing) {
  touchable = false;
  compose();
}

void DigitText::setText(std::string text) {
  text_ = std::move(text);
  compose();
}

void DigitText::setFrames(std::vector<PictureRef> frames) {
  frames_ = std::move(frames);
  compose();
}

void DigitText::setSpacing(double spacing) {
  spacing_ = spacing;
  compose();
}

void DigitText::compose() {
  removeChildren();
  if (frames_.empty()) return;
  double x = 0;
  for (char32_t character : charactersOf(text_)) {
    const std::size_t digit = character >= U'0' && character <= U'9' ? character - U'0' : frames_.size() - 1;
    const PictureRef& frame = frames_[std::min(digit, frames_.size() - 1)];
    add<Image>(frame).x = x;
    x += frame->width + spacing_;
  }
}
