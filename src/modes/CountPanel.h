#pragma once
#include <string>

#include "engine/display/View.h"

class BitmapText;
class EffectKit;
class Image;
class LumarixTheme;
struct Clocks;

// The panel of a goal that is counted one by one: how many of how many. Its icon beats when one more is done.
class CountPanel : public View {
 public:
  // `icon` is a tile before the numbers; none: the panel's picture has one that lies still.
  explicit CountPanel(std::string picture, std::string icon = "")
      : picture_(std::move(picture)), icon_(std::move(icon)) {}
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { teardown(*this, true); }

 protected:
  virtual int done() const = 0;
  virtual int goal() const = 0;

 private:
  const std::string picture_, icon_;
  Clocks* clocks_ = nullptr;
  EffectKit* effects_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  Image* beating_ = nullptr;
  BitmapText *amount_ = nullptr, *goalText_ = nullptr;
  int shownDone_ = 0, shownGoal_ = 0;

  void update();
  void beat();
  void shine();
};
