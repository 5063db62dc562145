#pragma once
#include <functional>
#include <memory>
#include <type_traits>
#include <vector>

class Timer;

// Drives all timers, one step of time after the other.
class Timers {
 public:
  void advance();

 private:
  friend class Timer;
  std::vector<Timer*> running_;  // with holes while it advances
  bool advancing_ = false;
};

// Calls back again and again, every so many milliseconds, at most once in a step. The first tick comes one
// period after the start. Whether a tick counts while play is paused is the user's business. Stops when it is
// destroyed, which its own tick may do.
class Timer {
 public:
  // `tick` takes the timer, or nothing. What it remembers from tick to tick it may keep in itself.
  template <class Tick>
  Timer(Timers& timers, double milliseconds, Tick tick, int repeats = 0)
      : repeats(repeats), timers_(timers), period_(milliseconds), tick_(tickOf(std::move(tick))) {}
  Timer(const Timer&) = delete;
  Timer& operator=(const Timer&) = delete;
  ~Timer() { stop(); }

  int repeats;                       // ticks until it stops by itself, 0 = endless; may change meanwhile
  std::function<void()> onComplete;  // after the last tick of a limited timer

  void start();  // changes nothing when it runs already
  void stop();   // keeps the count of ticks; a new start begins a full period
  void reset() {
    stop();
    ticks_ = 0;
  }
  bool isRunning() const { return running_; }
  int ticks() const { return ticks_; }

 private:
  friend class Timers;
  Timers& timers_;
  double period_;
  using Tick = std::function<void(Timer&)>;
  std::shared_ptr<Tick> tick_;  // shared with the call that runs
  int ticks_ = 0;
  bool running_ = false;
  long steps_ = 0;  // since the start
  double due_ = 0;  // milliseconds since the start

  void advance();

  template <class Call>
  static std::shared_ptr<Tick> tickOf(Call call) {
    if constexpr (std::is_invocable_v<Call&, Timer&>)
      return std::make_shared<Tick>(std::move(call));
    else
      return std::make_shared<Tick>([call = std::move(call)](Timer&) mutable { call(); });
  }
};
