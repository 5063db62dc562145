#pragma once
#include "engine/wiring/Container.h"

struct Clocks;
class LoadingView;
class NavigationController;
class Stage;

// Leads from the loading screen to the screen hub, through black.
class LoadingMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  LoadingView* view() const { return view_; }  // null after the start
  void fadeToBlack();

 private:
  Clocks* clocks_ = nullptr;
  NavigationController* navigation_ = nullptr;
  Stage* stage_ = nullptr;
  LoadingView* view_ = nullptr;

  void viewAdded(LoadingView& view) { view_ = &view; }
  void viewRemoved(LoadingView&) { view_ = nullptr; }
  void transitionToGameBackground();
};
