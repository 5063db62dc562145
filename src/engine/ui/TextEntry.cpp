#include "engine/ui/TextEntry.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "engine/display/Quad.h"
#include "engine/display/Stage.h"
#include "engine/motion/Steps.h"
#include "engine/text/Utf8.h"
#include "engine/ui/Button.h"
#include "engine/ui/SlicedImage.h"

namespace {
constexpr double caretWidth = 2;

std::string joined(const std::vector<std::string>& letters, std::size_t count) {
  return std::accumulate(letters.begin(), letters.begin() + count, std::string());
}
}  // namespace

TextEntry::TextEntry(Look look, Fonts& fonts)
    : look_(std::move(look)),
      fonts_(fonts),
      ground_(add<SlicedImage>(look_.ground, look_.end, look_.ground->width - 2 * look_.end)),
      mark_(add<Quad>(0, 0, look_.mark)),
      text_(add<Label>(fonts, look_.text, "", TextBox{ground_.width(), ground_.height()})),
      caret_(add<Quad>(caretWidth, look_.text.format.size, look_.text.format.color)) {
  on(DisplayEvent::TOUCH, this, &TextEntry::touched);
  on(DisplayEvent::FOCUS, this, &TextEntry::setFocus);
  on(DisplayEvent::TYPED, this, &TextEntry::type);
  on(DisplayEvent::KEY, this, &TextEntry::press);
  on(DisplayEvent::STEP, this, &TextEntry::blink);
  show();
}

void TextEntry::setLength(double width) {
  ground_.resize(width, ground_.height());
  text_.setBox({width, ground_.height()});
  show();
}

Rectangle TextEntry::localBounds() const {
  return ground_.localBounds();
}

DisplayObject* TextEntry::hitInside(Point own) {
  return localBounds().contains(own) ? this : nullptr;
}

void TextEntry::setText(const std::string& text) {
  letters_ = lettersOf(text);
  place_ = letters_.size();
  selected_ = false;
  show();
}

void TextEntry::edit(bool selected) {
  selected_ = selected && !letters_.empty();
  if (stage()) stage()->setFocus(this);
  show();
}

void TextEntry::setFocus(bool focus) {
  listens_ = focus;
  if (!focus) selected_ = false;
  show();
}

void TextEntry::touched(const Touch& touch) {
  if (touch.phase != Touch::Phase::began) return;
  const double finger = fromStage(touch.place).x;
  const auto distance = [&](std::size_t letter) { return std::abs(caretBefore(letter) - finger); };
  place_ = 0;
  for (std::size_t letter = 1; letter <= letters_.size(); ++letter)
    if (distance(letter) < distance(place_)) place_ = letter;
  edit();
}

void TextEntry::type(const std::string& typed) {
  std::vector<std::string> added = lineLettersOf(typed);
  if (added.empty()) return;
  removeSelected();
  const std::size_t most = look_.mostLetters;
  added.resize(std::min(added.size(), most - std::min(most, letters_.size())));
  letters_.insert(letters_.begin() + place_, added.begin(), added.end());
  place_ += added.size();
  show();
}

void TextEntry::press(Key key) {
  const bool wasSelected = selected_;
  switch (key) {
    case Key::backspace:
    case Key::remove:
      if (wasSelected)
        removeSelected();
      else if (key == Key::backspace ? place_ > 0 : place_ < letters_.size())
        letters_.erase(letters_.begin() + (key == Key::backspace ? --place_ : place_));
      break;
    case Key::left:
    case Key::right: {
      const bool readFromRight = caretBefore(letters_.size()) < caretBefore(0);
      const bool onwards = (key == Key::right) != readFromRight;
      if (wasSelected)
        place_ = onwards ? letters_.size() : 0;
      else if (onwards ? place_ < letters_.size() : place_ > 0)
        place_ += onwards ? 1 : -1;
      break;
    }
    case Key::home:
      place_ = 0;
      break;
    case Key::end:
      place_ = letters_.size();
      break;
    case Key::selectAll:
      return edit(true);
    case Key::enter:
      return send(ControlEvent::TRIGGERED);
    case Key::escape:
      return;
  }
  selected_ = false;
  show();
}

void TextEntry::removeSelected() {
  if (!selected_) return;
  letters_.clear();
  place_ = 0;
  selected_ = false;
}

void TextEntry::blink() {
  caret_.visible = listens_ && !selected_ && steps_++ % stepsPerSecond < stepsPerSecond / 2;
}

double TextEntry::caretBefore(std::size_t letter) const {
  return text_.caretAt(charactersOf(joined(letters_, letter)).size());
}

void TextEntry::show() {
  const std::string text = joined(letters_, letters_.size());
  // A dozen wide letters would reach beyond the field.
  const TextStyle style = fonts_.fitted(text, look_.text, ground_.width() - 2 * look_.end);
  text_.setStyle(style);
  text_.setText(text);
  const TextFormat& format = look_.text.format;
  const double top = (ground_.height() - format.size) / 2;
  caret_.moveTo(caretBefore(place_) - caretWidth / 2, top);
  mark_.visible = selected_;
  const double length = fonts_.layout(text, style).width;
  mark_.moveTo((ground_.width() - length) * shareBefore(format.align), top);
  mark_.resize(length, format.size);
  steps_ = 0;
  blink();
}
