#include "hud/AlertQueMediator.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "hud/AlertQueView.h"
#include "scoring/RankAlertMessage.h"
#include "words/GameEvent.h"
#include "words/GameTimerEvent.h"
#include "words/SoundEvent.h"

namespace {
constexpr int secondsGivenBack = 5;
constexpr double bannerX = 422, hiddenY = -285;
// Drops in, settles, dips and leaves.
constexpr struct {
  double at, lasts, y;
} moves[] = {{0, 0.5, 25}, {0.5, 0.167, 15}, {1.66, 0.167, 25}, {1.83, 0.33, hiddenY}};
}  // namespace

void AlertQueMediator::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(clocks_);
  wiring.view(this, &AlertQueMediator::viewAdded, &AlertQueMediator::viewRemoved);
  wiring.on(GameEvent::AWARD_PLAYER_RANK, this, &AlertQueMediator::awardPlayerRank);
  wiring.on(GameEvent::AWARD_PLAYER_HEART, this, &AlertQueMediator::awardPlayerHeart);
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, &AlertQueMediator::removeAlert);
}

void AlertQueMediator::viewRemoved(AlertQueView&) {
  removeAlert();
  view_ = nullptr;
}

void AlertQueMediator::awardPlayerRank(const Rank& rank) {
  add([rank] { return make<RankAlertMessage>(rank); });
}

void AlertQueMediator::awardPlayerHeart() {
  add([this] { return make<Image>(assets_->picture("LifeAlert/0000")); });
}

void AlertQueMediator::add(std::function<std::shared_ptr<DisplayObject>()> banner) {
  if (!view_) return;
  alertQue_.push_back(std::move(banner));
  displayNextAlert();
}

void AlertQueMediator::displayNextAlert() {
  if (alertMessage_ || alertQue_.empty()) return;
  alertMessage_ = alertQue_.front()();
  alertQue_.pop_front();
  alertMessage_->moveTo(bannerX, hiddenY);
  view_->addChild(alertMessage_);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_RANK_ALERT);
  for (const auto& move : moves) {
    Tween& step = tween(clocks_->global, alertMessage_, move.lasts)->to(Property::y, move.y).delay(move.at);
    if (&move == std::end(moves) - 1)
      step.onComplete([this] {
        removeAlert();
        displayNextAlert();
      });
  }
  send(GameTimerEvent::TIME_BONUS_OR_PENALTY, secondsGivenBack);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_METER_ADD_SECONDS);
}

void AlertQueMediator::removeAlert() {
  if (const auto shown = std::exchange(alertMessage_, nullptr)) shown->dispose();
}
