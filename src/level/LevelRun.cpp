#include "level/LevelRun.h"

#include <algorithm>
#include <utility>

void LevelRun::restart() {
  token_ = std::make_shared<const char>();
  for (auto& running : std::exchange(animations_, {}))
    if (auto animation = running.lock()) animation->stop();
  // A timer may be ticking right now, and what it calls is still running: it is stopped here and goes later.
  for (auto& timer : timers_) timer->stop();
  if (clocks_) {
    auto ended = std::make_shared<std::vector<std::unique_ptr<Timer>>>(std::exchange(timers_, {}));
    clocks_->global.delay(0, [ended] {});
  }
}

std::shared_ptr<Animation> LevelRun::delay(AnimationClock& clock, double seconds,
                                           std::function<void()> callback) {
  auto call = clock.delay(seconds, std::move(callback));
  own(call);
  return call;
}

std::shared_ptr<Tween> LevelRun::tween(AnimationClock& clock, std::shared_ptr<DisplayObject> target,
                                       double seconds, Easing easing) {
  auto made = ::tween(clock, std::move(target), seconds, easing);
  own(made);
  return made;
}

void LevelRun::own(std::shared_ptr<Animation> animation) {
  if (animations_.size() >= sweepAt_) {
    std::erase_if(animations_, [](auto& running) { return running.expired(); });
    sweepAt_ = std::max<std::size_t>(64, 2 * animations_.size());
  }
  animations_.push_back(std::move(animation));
}

Timer& LevelRun::timer(double milliseconds, std::function<void()> tick, int repeats) {
  return *timers_.emplace_back(
      std::make_unique<Timer>(clocks_->timers, milliseconds, std::move(tick), repeats));
}
