#include "engine/motion/AnimationClock.h"

#include <cassert>

#include "engine/motion/Steps.h"

void Animation::stop() {
  if (clock_) clock_->remove(*this);
}

void AnimationClock::add(std::shared_ptr<Animation> animation) {
  assert(animation);
  if (animation->clock_ == this) return;
  animation->stop();
  animation->clock_ = this;
  animation->held_ = false;
  animation->slot_ = animations_.size();
  ++count_;
  Animation& added = *animation;
  animations_.push_back(std::move(animation));
  added.joined();
}

void AnimationClock::remove(Animation& animation) {
  if (animation.clock_ == this) take(animation);
}

std::shared_ptr<Animation> AnimationClock::take(Animation& animation) {
  std::shared_ptr<Animation> taken = std::move(animations_[animation.slot_]);
  animation.clock_ = nullptr;
  --count_;
  animation.left();
  return taken;
}

void AnimationClock::purge() {
  // What a destructor or a `left` adds meanwhile lies behind `end` and lives.
  for (std::size_t i = 0, end = animations_.size(); i < end; ++i)
    if (animations_[i]) take(*animations_[i]);
}

void AnimationClock::advance() {
  assert(!advancing_ && "a clock can't be advanced from its own advance");
  advancing_ = true;
  for (std::size_t i = 0, end = animations_.size(); i < end; ++i) {
    Animation* animation = animations_[i].get();
    if (!animation || animation->held_) continue;
    const std::shared_ptr<Animation> alive = animations_[i];
    if (animation->advance() || animation->clock_ != this) continue;
    take(*animation);
    animation->finished();
  }
  advancing_ = false;
  std::size_t kept = 0;
  for (auto& animation : animations_) {
    if (!animation) continue;
    animation->slot_ = kept;
    if (&animations_[kept] != &animation) animations_[kept] = std::move(animation);
    ++kept;
  }
  animations_.resize(kept);
}

void AnimationClock::hold() {
  for (auto& animation : animations_)
    if (animation) animation->held_ = true;
}

void AnimationClock::release() {
  for (auto& animation : animations_)
    if (animation) animation->held_ = false;
}

namespace {
class DelayedCall : public Animation {
 public:
  DelayedCall(double seconds, std::function<void()> callback)
      : seconds_(seconds), callback_(std::move(callback)) {}

 protected:
  bool advance() override { return ++steps_ * stepSeconds < seconds_ - timeTolerance; }
  void finished() override { callback_(); }

 private:
  double seconds_;
  std::function<void()> callback_;
  int steps_ = 0;
};
}  // namespace

std::shared_ptr<Animation> AnimationClock::delay(double seconds, std::function<void()> callback) {
  auto call = std::make_shared<DelayedCall>(seconds, std::move(callback));
  add(call);
  return call;
}
