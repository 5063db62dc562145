#pragma once
#include <functional>
#include <memory>

#include "engine/wiring/Container.h"

struct Clocks;
class Animation;
class GameDataController;
class LoadingTipsModel;
class Random;
class Stage;
class TransitionGameAnimationView;

// Runs the shutters. They close as soon as their view is on the stage; "viewstate/closeShuttersComplete"
// follows 0.4 s later. "viewstate/openShutters" opens them; "viewstate/openShuttersComplete" follows 1.25 s
// later, and the stage takes touches again.
class TransitionGameAnimationMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  TransitionGameAnimationView* view() const { return view_; }  // null while no shutters are shown

 private:
  Clocks* clocks_ = nullptr;
  GameDataController* player_ = nullptr;
  LoadingTipsModel* tips_ = nullptr;
  Random* random_ = nullptr;
  Stage* stage_ = nullptr;
  TransitionGameAnimationView* view_ = nullptr;
  int goldBars_ = 0;
  bool opening_ = false;
  std::weak_ptr<Animation> goldBarFade_;

  void viewAdded(TransitionGameAnimationView& view);
  void viewRemoved(TransitionGameAnimationView& view);
  // A callback that does nothing once these shutters have gone.
  std::function<void()> only(std::function<void()> call) const;
  void slam();
  void showTip();
  void addGoldBarsToDisplay();
  void requestOpening();
  void open();
};
