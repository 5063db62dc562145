#pragma once
#include <unordered_map>

#include "engine/text/Label.h"

// A label put together from letters that are painted one by one and kept: for numbers that change all the
// time.
class BitmapText : public Label {
 public:
  using Label::Label;

 protected:
  void onDispose() override;
  void draw(Canvas& canvas, const Pose& pose) override;

 private:
  std::unordered_map<std::string, std::shared_ptr<PaintedText>> letters_;
  TextStyle lettersStyle_;
};
