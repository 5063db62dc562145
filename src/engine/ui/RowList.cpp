#include "engine/ui/RowList.h"

RowList::RowList(Look look, Fonts& fonts)
    : look_(std::move(look)),
      fonts_(fonts),
      ground_(add<SlicedImage>(look_.selectedGround, look_.groundMiddle)) {
  clip = localBounds();
  ground_.resize(look_.width, look_.rowHeight);
  select(-1);
  on(DisplayEvent::TOUCH, this, &RowList::touched);
}

void RowList::setRows(const std::vector<std::string>& rows) {
  for (Label* row : rows_) row->dispose();
  rows_.clear();
  for (const std::string& text : rows) {
    Label& row = *rows_.emplace_back(
        &add<Label>(fonts_, look_.text, text, TextBox{look_.width - 2 * look_.padding, look_.rowHeight}));
    row.moveTo(look_.padding, look_.rowHeight * static_cast<double>(rows_.size() - 1));
  }
  select(-1);
}

void RowList::select(int row) {
  selected_ = row;
  ground_.visible = row >= 0;
  ground_.y = look_.rowHeight * row;
  for (int i = 0; i < static_cast<int>(rows_.size()); ++i)
    rows_[i]->setStyle(i == row ? look_.selectedText : look_.text);
}

DisplayObject* RowList::hitInside(Point own) {
  return localBounds().contains(own) ? this : nullptr;
}

void RowList::touched(const Touch& touch) {
  const Point own = fromStage(touch.place);
  const int row = localBounds().contains(own) ? static_cast<int>(own.y / look_.rowHeight) : -1;
  if (touch.phase == Touch::Phase::began) pressed_ = row;
  if (touch.phase != Touch::Phase::ended || row != pressed_ || row < 0) return;
  if (row < static_cast<int>(rows_.size())) send(ControlEvent::CHOSEN, row);
}
