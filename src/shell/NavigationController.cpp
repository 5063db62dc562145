#include "shell/NavigationController.h"

#include <algorithm>
#include <utility>

#include "shell/DisplayRoot.h"
#include "shell/LoadingView.h"
#include "shell/TransitionGameAnimationMediator.h"
#include "shell/TransitionGameAnimationView.h"
#include "words/GameEvent.h"

void NavigationController::wire(Wiring& wiring) {
  wiring.inject(root_);
  wiring.inject(shutters_);
  wiring.on(GameEvent::ADD_VIEW, this, &NavigationController::addView);
  wiring.on(GameEvent::REMOVE_VIEW, this, &NavigationController::removeView);
}

void NavigationController::postConstruct() {
  changeView<LoadingView>();
}

void NavigationController::removeCurrent() {
  if (const auto old = std::exchange(current_, nullptr)) root_->removeChild(*old);
}

void NavigationController::setCurrent(std::shared_ptr<View> view) {
  for (const auto& pushed : std::exchange(stack_, {})) root_->removeChild(*pushed);
  current_ = std::move(view);
  root_->addChild(current_);
}

void NavigationController::addView(const std::shared_ptr<View>& view) {
  if (!view) return;
  if (std::find(stack_.begin(), stack_.end(), view) == stack_.end()) {
    stack_.push_back(view);
    root_->addChild(view);
  }
  if (View* shutters = shutters_->view()) root_->raise(*shutters);
}

void NavigationController::removeView(const std::shared_ptr<View>& view) {
  if (std::erase(stack_, view) > 0) root_->removeChild(*view);
}
