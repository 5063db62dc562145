#pragma once
#include <string>
#include <vector>

#include "engine/display/DisplayContainer.h"
#include "engine/text/Label.h"
#include "engine/ui/SlicedImage.h"

namespace ControlEvent {
inline constexpr EventType<int> CHOSEN{"chosen"};  // the row that was tapped, from 0
}  // namespace ControlEvent

// A short list of texts, one of which may be selected. Rows beyond its height don't show.
class RowList : public DisplayContainer {
 public:
  struct Look {
    TextStyle text = {}, selectedText = {};
    PictureRef selectedGround = nullptr;
    Rectangle groundMiddle = {};  // where it stretches
    double width = 0, height = 0, rowHeight = 0;
    double padding = 0;  // left of the texts
  };
  RowList(Look look, Fonts& fonts);

  void setRows(const std::vector<std::string>& rows);  // none of them selected
  int selected() const { return selected_; }           // -1: none
  void select(int row);                                // tells nobody

  Rectangle localBounds() const override { return {0, 0, look_.width, look_.height}; }

 protected:
  DisplayObject* hitInside(Point own) override;

 private:
  Look look_;
  Fonts& fonts_;
  SlicedImage& ground_;
  std::vector<Label*> rows_;
  int selected_ = -1;
  int pressed_ = -1;

  void touched(const Touch& touch);
};
