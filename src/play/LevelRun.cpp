#include "play/LevelRun.h"

#include <algorithm>
#include <utility>

void LevelRun::restart() {
  token_ = std::make_shared<const char>();
  for (auto& running : std::exchange(animations_, {}))
    if (auto animation = running.lock()) animation->stop();
  timers_.clear();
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

void LevelRun::own(const std::shared_ptr<Animation>& animation) {
  if (animations_.size() >= sweepAt_) {
    std::erase_if(animations_, [](auto& running) { return running.expired(); });
    sweepAt_ = std::max<std::size_t>(64, 2 * animations_.size());
  }
  animations_.push_back(animation);
}
