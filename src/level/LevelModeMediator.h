#pragma once
#include <string>

#include "engine/wiring/Container.h"
#include "level/LevelModeView.h"

// Says from a level's first view on that its clock may run; who has no time limit ignores that.
class LevelModeMediator : public Bean {
 public:
  static constexpr char stTime[] = "stTime";

  void wire(Wiring& wiring) override {
    wiring.view(this, &LevelModeMediator::viewAdded, &LevelModeMediator::viewRemoved);
  }

  LevelModeView* view = nullptr;
  std::string currentState;

 private:
  void viewAdded(LevelModeView& added) {
    view = &added;
    currentState = stTime;
  }
  void viewRemoved(LevelModeView&) { view = nullptr; }
};
