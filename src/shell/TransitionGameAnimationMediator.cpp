#include "shell/TransitionGameAnimationMediator.h"

#include "engine/Random.h"
#include "engine/display/Stage.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "player/GameDataController.h"
#include "shell/LoadingTipsModel.h"
#include "shell/TransitionGameAnimationView.h"
#include "words/SoundEvent.h"
#include "words/ViewStateEvent.h"

void TransitionGameAnimationMediator::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(player_);
  wiring.inject(random_);
  wiring.inject(stage_);
  wiring.inject(tips_);
  wiring.view(this, &TransitionGameAnimationMediator::viewAdded,
              &TransitionGameAnimationMediator::viewRemoved);
  wiring.on(ViewStateEvent::OPEN_SHUTTERS, this, &TransitionGameAnimationMediator::requestOpening);
}

void TransitionGameAnimationMediator::viewAdded(TransitionGameAnimationView& view) {
  view_ = &view;
  goldBars_ = 0;
  opening_ = false;
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_GATE_CLOSE);
  tween(clocks_->global, *view.leftGate, 0.25)->to(Property::x, 0);
  // The halves overlap by a pixel, so that no gap shows on a stretched stage.
  tween(clocks_->global, *view.rightGate, 0.25)->to(Property::x, 513).onComplete(only([this] {
    clocks_->global.delay(0.15, only([this] { send(ViewStateEvent::CLOSE_SHUTTERS_COMPLETE); }));
    addGoldBarsToDisplay();
    if (player_->playerData->messagingSystemActive) showTip();
  }));
}

void TransitionGameAnimationMediator::showTip() {
  // A third for each category, however many tips it has.
  const auto& tips = tips_->categories[random_->below(static_cast<int>(tips_->categories.size()))];
  view_->setUpNextTip(tips[random_->below(static_cast<int>(tips.size()))]);
  view_->tip->opacity = 0;
  tween(clocks_->global, *view_->tip, 0.15)->fadeTo(1);
}

std::function<void()> TransitionGameAnimationMediator::only(std::function<void()> call) const {
  return [this, view = view_->weak_from_this(), call = std::move(call)] {
    if (view_ && view.lock().get() == view_) call();
  };
}

void TransitionGameAnimationMediator::viewRemoved(TransitionGameAnimationView&) {
  if (auto fade = goldBarFade_.lock()) fade->stop();
  view_ = nullptr;
}

void TransitionGameAnimationMediator::addGoldBarsToDisplay() {
  if (opening_ || goldBars_ == 12) return;
  auto& bar = view_->addGoldBar(goldBars_++);
  bar.opacity = 0;
  auto fade = tween(clocks_->global, bar, 0.5, Ease::cubicOut);
  fade->fadeTo(1).onComplete(only([this] { addGoldBarsToDisplay(); }));
  goldBarFade_ = fade;
}

void TransitionGameAnimationMediator::requestOpening() {
  if (!view_ || opening_) return;
  opening_ = true;
  clocks_->global.delay(0.5, only([this] { open(); }));
}

void TransitionGameAnimationMediator::open() {
  if (view_->tip) tween(clocks_->global, *view_->tip, 0.2)->fadeTo(0);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_GATE_OPEN);
  view_->parent()->raise(*view_);
  const auto leave = [this](DisplayObject& part, double x) -> Tween& {
    return tween(clocks_->global, part, 0.5)->delay(0.25).to(Property::x, x);
  };
  if (auto fade = goldBarFade_.lock()) fade->stop();
  leave(*view_->leftGate, -514);
  leave(*view_->leftBars, -182);
  leave(*view_->rightBars, 842);
  leave(*view_->rightGate, 1026).onComplete(only([this] {
    send(ViewStateEvent::OPEN_SHUTTERS_COMPLETE);
    stage_->touchable = true;
  }));
}
