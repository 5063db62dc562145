#pragma once
#include "engine/display/DisplayContainer.h"

class Assets;
class Image;

// The loading bar of the start: a trough, a filling that grows from the left, and a frame over both.
class ProgressBar : public DisplayContainer {
 public:
  explicit ProgressBar(const Assets& assets);

  double ratio() const;
  void setRatio(double ratio);  // kept within 0 and 1

 private:
  Image* fill_;
};
