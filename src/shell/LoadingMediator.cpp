#include "shell/LoadingMediator.h"

#include "engine/display/Stage.h"
#include "engine/motion/Clocks.h"
#include "shell/FadeToBlack.h"
#include "shell/GameBackGroundView.h"
#include "shell/LoadingView.h"
#include "shell/NavigationController.h"
#include "words/ApplicationStateEvent.h"

void LoadingMediator::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(navigation_);
  wiring.inject(stage_);
  wiring.view(this, &LoadingMediator::viewAdded, &LoadingMediator::viewRemoved);
}

void LoadingMediator::fadeToBlack() {
  stage_->add<FadeToBlack>();
  clocks_->global.delay(FadeToBlack::secondsToBlack, [this] { transitionToGameBackground(); });
}

void LoadingMediator::transitionToGameBackground() {
  // The preferences load as the old view leaves, before the map's music starts.
  navigation_->changeView<GameBackGroundView>();
  send(ApplicationStateEvent::NEXT_ACTION, NextAction::LEVEL_SELECT_MAP);
}
