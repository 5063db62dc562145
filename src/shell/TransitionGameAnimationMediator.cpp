#include "shell/TransitionGameAnimationMediator.h"

#include "engine/Random.h"
#include "engine/display/Stage.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "player/GameDataController.h"
#include "shell/LoadingTipsModel.h"
#include "shell/TransitionGameAnimationView.h"
#include "words/Constants.h"
#include "words/SoundEvent.h"
#include "words/ViewStateEvent.h"

namespace {
// Where the gates stand when they are shut. They overlap by a pixel, so that no gap shows on a stretched
// stage.
constexpr double leftShut = 0, rightShut = 513;
}  // namespace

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
  // They are heavy: faster and faster, until they meet.
  tween(clocks_->global, *view.leftGate, 0.25, Ease::quadIn)->to(Property::x, leftShut);
  tween(clocks_->global, *view.rightGate, 0.25, Ease::quadIn)
      ->to(Property::x, rightShut)
      .onComplete(only([this] {
        slam();
        clocks_->global.delay(0.15, only([this] { send(ViewStateEvent::CLOSE_SHUTTERS_COMPLETE); }));
        addGoldBarsToDisplay();
        showTip();
      }));
}

// The halves spring back a little, and dust flies out of the seam.
void TransitionGameAnimationMediator::slam() {
  const auto spring = [this](DisplayObject& gate, double shut, double back) {
    tween(clocks_->global, gate, 0.05, Ease::quadOut)->to(Property::x, shut + back);
    tween(clocks_->global, gate, 0.07, Ease::quadIn)->delay(0.05).to(Property::x, shut);
  };
  spring(*view_->leftGate, leftShut, -5);
  spring(*view_->rightGate, rightShut, 5);
  for (int i = 0; i < TransitionGameAnimationView::dustClouds; ++i) {
    Image& dust = view_->addDust(
        {rightShut, (i + 0.5) * Constants::stageHeight / TransitionGameAnimationView::dustClouds});
    const double aside = (i % 2 ? 1 : -1) * (50 + 17 * (i * 7 % 5));
    tween(clocks_->global, dust, 0.7, Ease::cubicOut)
        ->moveTo(dust.x + aside, dust.y + 12 * (i * 3 % 4))
        .scaleTo(1.3 + 0.2 * (i * 5 % 6));
    tween(clocks_->global, dust, 0.55)->delay(0.15).fadeTo(0).onComplete([&dust] { dust.dispose(); });
  }
}

void TransitionGameAnimationMediator::showTip() {
  // A third for each category, however many tips it has.
  const auto& tips = tips_->categories[random_->below(static_cast<int>(tips_->categories.size()))];
  const LoadingTip& tip = tips[random_->below(static_cast<int>(tips.size()))];
  // Drawn for all, so that the same chance follows whether a player wants tips or not.
  if (!player_->playerData->messagingSystemActive) return;
  view_->setUpNextTip(tip);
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
  view_->curtain->touchable = false;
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
