#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/motion/Easing.h"

class AnimationClock;

// Anything that moves on a clock. The clock shares it until it ends or is taken off.
class Animation {
 public:
  Animation() = default;
  Animation(const Animation&) = delete;
  Animation& operator=(const Animation&) = delete;
  virtual ~Animation() = default;

  bool isRunning() const { return clock_ != nullptr; }
  // Takes it off its clock, silently: no completion runs. Harmless when it isn't on one.
  void stop();

 protected:
  friend class AnimationClock;
  // One step of time. Returns false when it has ended.
  virtual bool advance() = 0;
  // Runs after it has left the clock at its natural end.
  virtual void finished() {}
  // It is on the clock now, or has left it for whatever reason.
  virtual void joined() {}
  virtual void left() {}

 private:
  AnimationClock* clock_ = nullptr;
  std::size_t slot_ = 0;
  bool held_ = false;
};

// Steps animations in the order in which they were added. Adding, removing and purging are safe at any
// time, also from inside an advance; what is added during an advance moves from the next one.
class AnimationClock {
 public:
  explicit AnimationClock(Easing usual = Ease::linear) : easing(usual) {}
  AnimationClock(const AnimationClock&) = delete;
  AnimationClock& operator=(const AnimationClock&) = delete;
  ~AnimationClock() { purge(); }

  const Easing easing;  // of tweens that are given none

  // Adding twice is adding once. An animation that runs on another clock moves over to this one.
  void add(std::shared_ptr<Animation> animation);
  // The same for something that is a display object too, such as a clip.
  template <class Node>
  requires requires(Node& node) { node.shared_from_this(); }
  void add(Node& node) { add(std::shared_ptr<Animation>(node.shared_from_this(), &node)); }
  void remove(Animation& animation);
  bool contains(const Animation& animation) const { return animation.clock_ == this; }

  // Calls back after `seconds`, in order with the animations that end in the same step.
  std::shared_ptr<Animation> delay(double seconds, std::function<void()> callback);

  // Drops everything that is on the clock now, silently. What the caller adds right afterwards lives.
  void purge();

  void advance();

  // Holds all that runs now; what is added later runs meanwhile.
  void hold();
  void release();

  std::size_t size() const { return count_; }

 private:
  std::vector<std::shared_ptr<Animation>> animations_;  // with holes where something has left
  std::size_t count_ = 0;
  bool advancing_ = false;

  std::shared_ptr<Animation> take(Animation& animation);
};
