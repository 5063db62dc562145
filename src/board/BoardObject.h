#pragma once
#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

// Something that fills a cell of the board: its picture, and where it belongs. The grid is the truth; whoever
// moves an item in the grid sets `col` and `row` too, and the display follows later.
class BoardObject : public DisplayContainer {
 public:
  explicit BoardObject(std::shared_ptr<Clip> clip) : clip_(std::move(clip)) { addChild(clip_); }

  int col = 0, row = 0;

  Clip& clip() const { return *clip_; }

 private:
  const std::shared_ptr<Clip> clip_;
};
