#include "surge/BarGleam.h"

#include "board/GameStateController.h"
#include "engine/display/Image.h"
#include "engine/motion/Clocks.h"
#include "surge/Signs.h"
#include "surge/SurgeDial.h"
#include "surge/SurgeMeter.h"

namespace {
constexpr int firstFading = 12, lastStep = 16;
constexpr double fading[] = {0.9, 0.8, 0.5, 0.2};
}  // namespace

void SurgePoolPulseController::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(state_);
  wiring.inject(meter_);
  wiring.on(GameEvent::LEVEL_COMPLETE, this, &SurgePoolPulseController::levelComplete);
  goldBarTimer.emplace(clocks_->playTimers, 75, [this] { sweep(); });
  timer_.emplace(clocks_->timers, 4250, [this] {
    if (state_->isReady()) goldBarTimer->start();
  });
}

void SurgePoolPulseController::sweep() {
  SurgeBridgeView* dial = meter_->view;
  if (!dial || meter_->meterValue < signs[0].litFrom) return;
  ++step_;
  dial->surgeMeterPulse->visible = true;
  dial->surgeMeterPulse->rotation = 30 * step_;
  dial->gleamContainer->opacity = step_ < firstFading ? 1 : fading[(step_ - firstFading) % 4];
  if (step_ < lastStep) return;
  goldBarTimer->stop();
  step_ = 1;
  dial->surgeMeterPulse->rotation = 120;
  dial->gleamContainer->opacity = 0;
}

void SurgePoolPulseController::levelComplete() {
  goldBarTimer->stop();
  step_ = 1;
  if (!meter_->view) return;
  meter_->view->surgeMeterPulse->rotation = 0;
  meter_->view->surgeMeterPulse->visible = false;
  meter_->view->gleamContainer->opacity = 0;
}
