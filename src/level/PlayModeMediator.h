#pragma once
#include <memory>
#include <string>

#include "engine/wiring/Container.h"
#include "level/PlayModeView.h"
#include "words/LevelRecords.h"
#include "words/PlayModeState.h"

// Turns the play mode that a level names into the state which the whole game asks for, and shows its panel.
class PlayModeMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  PlayModeVO playModeVO;
  const std::string& currentState() const { return currentState_; }  // one of PlayModeState
  PlayModeView* view = nullptr;
  const View* modeView() const { return modeView_.get(); }  // the goal of this level; null without a panel

 private:
  std::string currentState_;
  std::shared_ptr<View> modeView_;

  void viewAdded(PlayModeView& added);
  void viewRemoved(PlayModeView& removed);
  void setPlayMode(const PlayModeVO& mode);
  void setUpPlayMode();
  void removeModeView();
};
