#include "engine/motion/Timer.h"

#include <algorithm>

#include "engine/motion/Steps.h"

void Timers::advance() {
  advancing_ = true;
  for (std::size_t i = 0, end = running_.size(); i < end; ++i)
    if (running_[i]) running_[i]->advance();
  advancing_ = false;
  std::erase(running_, nullptr);
}

void Timer::start() {
  if (running_) return;
  running_ = true;
  steps_ = 0;
  due_ = period_;
  timers_.running_.push_back(this);
}

void Timer::stop() {
  if (!running_) return;
  running_ = false;
  auto found = std::find(timers_.running_.begin(), timers_.running_.end(), this);
  if (timers_.advancing_)
    *found = nullptr;
  else
    timers_.running_.erase(found);
}

void Timer::advance() {
  const double now = ++steps_ * (1000.0 / stepsPerSecond) + timeTolerance;
  if (now < due_) return;
  due_ += period_;
  ++ticks_;
  const bool last = repeats > 0 && ticks_ >= repeats;
  if (last) stop();
  // Either callback may destroy this timer: both run from copies.
  const auto complete = last ? onComplete : nullptr;
  const auto tick = tick_;
  (*tick)(*this);
  if (complete) complete();
}
