#pragma once
#include <array>
#include <functional>
#include <string>

#include "engine/display/DisplayContainer.h"
#include "engine/motion/Timer.h"

class GlobalPrefsModel;
class Image;
class ItemKit;
class SoftImage;

// A glass in which liquid rises by one mark for each run that has landed in it. At its goal a gemstone leaps
// out and stays above it.
class ComposeVerticalMeterItemRenderer : public DisplayContainer {
 public:
  static constexpr int units = 12;  // that fill it

  // `gem` as in "Gem_Blue". `formed` is told when the gemstone leaps.
  ComposeVerticalMeterItemRenderer(ItemKit& kit, const GlobalPrefsModel& preferences, const std::string& gem,
                                   int goal, std::function<void()> formed);

  void incrementCount();

 protected:
  void onDispose() override;

 private:
  ItemKit& kit_;
  const GlobalPrefsModel& preferences_;
  const int goal_;
  const std::function<void()> formed_;
  int count_ = 0, ticks_ = 0;
  Timer rise_;
  DisplayContainer* liquid_ = nullptr;
  Image* foam_ = nullptr;
  SoftImage* gem_ = nullptr;
  std::array<Image*, 4> swirls_{};

  Image& show(DisplayContainer& layer, const std::string& picture, Point place = {});
  void setLevel(double y);
  void rise();
  void animateGemForm();
  void turnSwirls();
};
