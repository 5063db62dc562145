#pragma once
#include "engine/display/DisplayContainer.h"
#include "engine/ui/SlicedImage.h"

// A bar that fills from the left. Takes no touches.
class Meter : public DisplayContainer {
 public:
  struct Look {
    PictureRef trough, liquid;
    double troughEnd = 0, liquidEnd = 0;  // how much of their ends doesn't stretch
    PictureRef cover = nullptr;           // glass and rim
    Rectangle coverMiddle = {};           // where it stretches; empty: as a whole
    double width = 0, height = 0;
  };
  explicit Meter(const Look& look);

  // 0 to 1. Even an empty meter shows a little.
  void setShare(double share);

 private:
  double width_, height_;
  SlicedImage* liquid_;
};
