#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "engine/wiring/Container.h"

// Owns all running work of one attempt at a level: flights, paced timers, delayed calls, tweens that report
// back. Leaving or restarting the level ends it, silently, and an answer that still comes from an earlier run
// reaches nobody. So the counters that the board waits on start at 0 and never hear the "done" of an earlier
// run.
class LevelRun : public Bean {
 public:
  void wire(Wiring& wiring) override { wiring.inject(clocks_); }

  // Ends all work of the present run and begins a new, empty one.
  void restart();

  // A callback that does nothing once its run is over:  tween->onComplete(run_->only([this] {...}));
  template <class Call>
  auto only(Call call) const {
    return [
      run = std::weak_ptr<const char>(token_), call = std::move(call)
    ](auto&&... arguments) mutable -> void requires std::is_invocable_v<Call&, decltype(arguments)...> {
      if (!run.expired()) call(std::forward<decltype(arguments)>(arguments)...);
    };
  }

  // Calls back after `seconds` of the clock.
  std::shared_ptr<Animation> delay(AnimationClock& clock, double seconds, std::function<void()> callback);
  // A tween that ends with the run. Its target may outlive it.
  std::shared_ptr<Tween> tween(AnimationClock& clock, std::shared_ptr<DisplayObject> target, double seconds,
                               Easing easing = nullptr);
  // Any other animation that must not outlive the run.
  void own(const std::shared_ptr<Animation>& animation);
  // Starts a timer that stands still with play and ends with the run. `tick` takes it, or nothing; one that
  // it stops is gone.
  template <class Tick>
  Timer& playTimer(double milliseconds, Tick tick, int repeats = 0) {
    return start(clocks_->playTimers, milliseconds, std::move(tick), repeats);
  }
  // The same for what goes on while play is paused.
  template <class Tick>
  Timer& timer(double milliseconds, Tick tick, int repeats = 0) {
    return start(clocks_->timers, milliseconds, std::move(tick), repeats);
  }

 private:
  Clocks* clocks_ = nullptr;
  std::shared_ptr<const char> token_ = std::make_shared<const char>();
  std::vector<std::weak_ptr<Animation>> animations_;
  std::size_t sweepAt_ = 64;
  std::vector<std::unique_ptr<Timer>> timers_;

  template <class Tick>
  Timer& start(Timers& clock, double milliseconds, Tick tick, int repeats) {
    std::erase_if(timers_, [](auto& timer) { return !timer->isRunning(); });
    timers_.push_back(std::make_unique<Timer>(clock, milliseconds, std::move(tick), repeats));
    timers_.back()->start();
    return *timers_.back();
  }
};
