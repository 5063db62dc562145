#pragma once
#include <functional>
#include <memory>
#include <optional>

#include "engine/motion/AnimationClock.h"
#include "engine/motion/Easing.h"
#include "engine/motion/Path.h"

class DisplayObject;

// Moves properties of one display object to given end values.
//   tween(clocks.game, gem, 0.2, Ease::cubicOut)->to(Property::x, 174).onComplete([...] {...});
// Its life: delay, start callback, start values are read, then in each step the values and the update
// callback, at last the exact end values and the completion. Tweens never overwrite each other: on one
// property the one added last has the last word in each step. It goes on when its target has left the
// stage; when the target is disposed of, it ends silently.
enum class Property { x, y, scaleX, scaleY, rotation, opacity, width, height };

class Tween : public Animation {
 public:
  Tween(std::shared_ptr<DisplayObject> target, double seconds, Easing easing);
  ~Tween() override;

  Tween& to(Property property, double end);
  Tween& moveTo(double x, double y) { return to(Property::x, x).to(Property::y, y); }
  Tween& scaleTo(double scale) { return to(Property::scaleX, scale).to(Property::scaleY, scale); }
  Tween& fadeTo(double opacity) { return to(Property::opacity, opacity); }
  Tween& along(Path path);
  Tween& delay(double seconds) {
    delay_ = seconds;
    return *this;
  }
  // 0 repeats for ever. To and fro: every second run goes backwards.
  Tween& repeat(int times, bool toAndFro = false) {
    runs_ = times;
    toAndFro_ = toAndFro;
    return *this;
  }
  Tween& onStart(std::function<void()> callback) {
    start_ = std::move(callback);
    return *this;
  }
  Tween& onUpdate(std::function<void()> callback) {
    update_ = std::move(callback);
    return *this;
  }
  Tween& onComplete(std::function<void()> callback) {
    complete_ = std::move(callback);
    return *this;
  }

  DisplayObject* target() const { return target_.get(); }

 protected:
  bool advance() override;
  void finished() override;
  void joined() override;
  void left() override;

 private:
  friend class DisplayObject;
  struct Change {
    Property property;
    double from, end;
  };
  static constexpr int mostChanges = 6;

  std::shared_ptr<DisplayObject> target_;
  double seconds_;
  Easing easing_;
  double delay_ = 0;
  int steps_ = 0;
  int runs_ = 1;
  bool toAndFro_ = false;
  bool started_ = false;
  int changeCount_ = 0;
  Change changes_[mostChanges];
  std::optional<Path> path_;
  std::function<void()> start_, update_, complete_;
  Tween* nextOfTarget_ = nullptr;  // the target knows its running tweens, to drop them when it is disposed of

  void show(double share);
};

// Makes a tween and starts it. It moves as is usual on its clock when no easing is given.
std::shared_ptr<Tween> tween(AnimationClock& clock, std::shared_ptr<DisplayObject> target, double seconds,
                             Easing easing = nullptr);
// The same for a node that is known by reference.
std::shared_ptr<Tween> tween(AnimationClock& clock, DisplayObject& target, double seconds,
                             Easing easing = nullptr);
