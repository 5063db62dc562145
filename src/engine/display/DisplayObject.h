#pragma once
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/display/Canvas.h"
#include "engine/display/Geometry.h"
#include "engine/wiring/HandlerList.h"

class DisplayContainer;
class Stage;
class Tween;
enum class Property;

// A finger or the mouse. The node where it began stays the target until it ends, wherever it goes.
struct Touch {
  enum class Phase { began, moved, ended } phase;
  Point place;  // on the stage
  DisplayObject* target = nullptr;
};

// Keys that a text entry needs beside the text itself.
enum class Key { enter, escape, backspace, remove, left, right, home, end, selectAll };

// What a node tells its own listeners.
namespace DisplayEvent {
inline constexpr EventType<Touch> TOUCH{"touch"};        // climbs the parents; a handler may stop it
inline constexpr EventType<> STEP{"step"};               // each step of time while the node is on the stage
inline constexpr EventType<bool> FOCUS{"focus"};         // it gets what is typed from now on, or no longer
inline constexpr EventType<std::string> TYPED{"typed"};  // UTF-8
inline constexpr EventType<Key> KEY{"key"};
inline constexpr EventType<> ADDED_TO_STAGE{"addedToStage"};
inline constexpr EventType<> REMOVED_FROM_STAGE{"removedFromStage"};
}  // namespace DisplayEvent

// Something on the stage. Lives in a shared_ptr: the parent owns it, and whoever works on it for a while (a
// tween, a flight) shares it. A callback that a node keeps must not hold that node's own shared_ptr.
class DisplayObject : public std::enable_shared_from_this<DisplayObject> {
 public:
  DisplayObject();
  DisplayObject(const DisplayObject&) = delete;
  DisplayObject& operator=(const DisplayObject&) = delete;
  virtual ~DisplayObject();

  // Place in the parent; scale and rotation (degrees, clockwise) turn about the pivot, which counts in the
  // node's own unscaled pixels and comes to lie at x, y.
  double x = 0, y = 0;
  double pivotX = 0, pivotY = 0;
  double scaleX = 1, scaleY = 1;
  double rotation = 0;
  double opacity = 1;
  bool visible = true;
  bool touchable = true;  // off: touches go to what lies beneath this whole subtree
  Blend blend = Blend::normal;
  std::optional<Rectangle> clip;  // in own coordinates; nothing outside it shows or takes touches

  void moveTo(double newX, double newY) {
    x = newX;
    y = newY;
  }
  void setScale(double scale) { scaleX = scaleY = scale; }
  void setPivot(double px, double py) {
    pivotX = px;
    pivotY = py;
  }
  // Moves the pivot to the middle while the picture stays where it is.
  void centerPivot();

  double get(Property property) const;
  void set(Property property, double value);

  // Size in the parent's coordinates, children included. Setting it changes the scale.
  double width() const;
  double height() const;
  void setWidth(double width);
  void setHeight(double height);

  virtual Rectangle localBounds() const = 0;  // in own coordinates, from untrimmed pictures
  // The bounds in the coordinates of another node, or of the stage when there is none.
  Rectangle boundsIn(const DisplayObject* space) const;

  Matrix matrix() const;        // own coordinates to the parent's
  Matrix matrixToRoot() const;  // own coordinates to the topmost parent's, which is the stage
  Point toStage(Point own) const { return matrixToRoot().apply(own); }
  Point fromStage(Point place) const { return matrixToRoot().inverse().apply(place); }
  // Where this node's origin lies in another's coordinates.
  Point originIn(const DisplayObject& space) const { return space.fromStage(toStage({0, 0})); }

  DisplayContainer* parent() const { return parent_; }
  Stage* stage() const { return stage_; }  // null while it isn't in the displayed tree
  void removeFromParent();

  // Ends the node: off its parent, off every clock, its pictures given back, its children too. May be called
  // twice; a disposed node stays safe to touch and draws nothing.
  void dispose();
  bool isDisposed() const { return disposed_; }
  // Drops the tweens that run on this node, silently.
  void stopTweens();

  // Handlers on this node, one for each owner and type; a second one takes the place of the first.
  template <class Data, class Call>
  void on(const EventType<Data>& type, const void* owner, Call call) {
    listen(type.hash, owner, makeHandler<Data>(call));
  }
  template <class Data, class Owner, class Base, class... Arguments>
  void on(const EventType<Data>& type, Owner* owner, void (Base::*method)(Arguments...)) {
    listen(type.hash, owner, makeHandler<Data>(owner, method));
  }
  template <class Data>
  void off(const EventType<Data>& type, const void* owner) {
    unlisten(type.hash, owner);
  }

  // Tells this node's own handlers only.
  template <class Data>
  void send(const EventType<Data>& type, const std::type_identity_t<Data>& data) {
    tell(makeEvent(type, data, this));
  }
  void send(const EventType<>& type) { tell(makeEvent(type, this)); }
  // Climbs the parents and reaches the beans from the top. Off the stage only the own handlers hear it.
  template <class Data>
  void bubble(const EventType<Data>& type, const std::type_identity_t<Data>& data) {
    climb(makeEvent(type, data, this), true);
  }
  void bubble(const EventType<>& type) { climb(makeEvent(type, this), true); }

  // Draws the node where `parent` puts it, unless nothing of it can be seen.
  void render(Canvas& canvas, const Pose& parent);
  // The topmost node under a point of the parent's coordinates, or null.
  DisplayObject* hit(Point inParent);

  static int alive();  // how many nodes exist, to find leaks

 protected:
  virtual void draw(Canvas& canvas, const Pose& pose) = 0;
  virtual DisplayObject* hitInside(Point own);
  // Runs once when the node is disposed of, off its parent already: for what a class holds. Call the base's
  // too.
  virtual void onDispose() {}
  virtual void addedToStage() {}
  virtual void removedFromStage() {}

 private:
  friend class DisplayContainer;
  friend class Stage;
  friend class Tween;
  using Listeners = std::vector<std::pair<std::uint64_t, std::unique_ptr<HandlerList>>>;

  DisplayContainer* parent_ = nullptr;
  Stage* stage_ = nullptr;
  Tween* tweens_ = nullptr;
  std::unique_ptr<Listeners> listeners_;
  bool disposed_ = false;
  bool noticed_ = false;  // knows that it is on the stage

  HandlerList* listenersOf(std::uint64_t type) const;
  void listen(std::uint64_t type, const void* owner, EventHandler handler);
  void unlisten(std::uint64_t type, const void* owner);
  void tell(const Event& event);
  void climb(const Event& event, bool toBeans);
  virtual void setStage(Stage* stage) { stage_ = stage; }
  virtual void noticeAdded();
  virtual void noticeRemoved();
};

// Makes a node that has no parent yet.
template <class Node, class... Arguments>
std::shared_ptr<Node> make(Arguments&&... arguments) {
  return std::make_shared<Node>(std::forward<Arguments>(arguments)...);
}
