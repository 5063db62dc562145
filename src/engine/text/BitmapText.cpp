#include "engine/text/BitmapText.h"

void BitmapText::onDispose() {
  Label::onDispose();
  letters_.clear();
}

void BitmapText::draw(Canvas& canvas, const Pose& pose) {
  if (lettersStyle_ != style()) {
    letters_.clear();
    lettersStyle_ = style();
  }
  for (const TextLayout::Letter& letter : layout().letters) {
    auto [entry, isNew] = letters_.try_emplace(letter.text);
    if (isNew) entry->second = fonts().paint(letter.text, style());
    if (!entry->second) continue;
    const Matrix place{1, 0, 0, 1, letter.x, letter.baseline - layout().ascent};
    canvas.picture(entry->second->picture(), {pose.matrix * place, pose.opacity}, blend);
  }
}
