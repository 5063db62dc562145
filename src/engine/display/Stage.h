#pragma once
#include "engine/display/DisplayContainer.h"

class Container;
class View;

// The root of the displayed tree, 1024 x 768. Takes the touches in and tells the wiring who comes and goes.
class Stage : public DisplayContainer {
 public:
  static constexpr double stageWidth = 1024, stageHeight = 768;

  // The beans that hear the events which reach the top. Without one, events end at the stage.
  void setWiring(Container* wiring) { wiring_ = wiring; }

  // One finger; places in stage pixels. A new touch ends one whose end never came.
  void touch(Touch::Phase phase, Point place);
  // Whoever has the touch sees it end far away, where it answers nothing.
  void cancelTouch();
  // The finger turns out to mean `node`, say a list that it pulls. For whoever had the touch until now it is
  // cancelled.
  void takeTouch(DisplayObject& node);
  // Where the finger came down; null without one.
  const DisplayObject* touched() const { return touched_.get(); }

  // A keyboard that covers half of the screen goes at a touch beside the field. Any other takes no room, and
  // whoever types on it goes on.
  bool touchEndsTyping = false;
  // The node that gets what the player types, or null. Leaving the stage ends it.
  void setFocus(DisplayObject* node);
  DisplayObject* focus() const;
  void type(const std::string& text);
  void press(Key key);

  // Runs the handlers of DisplayEvent::STEP of all nodes on the stage.
  void step();

  Stage() {
    stage_ = this;
    noticed_ = true;
  }
  ~Stage() override;

 private:
  friend class DisplayObject;
  friend class DisplayContainer;
  Container* wiring_ = nullptr;
  std::shared_ptr<DisplayObject> touched_;
  std::weak_ptr<DisplayObject> focus_;
  std::vector<std::weak_ptr<DisplayObject>> steppers_;

  void addStepper(DisplayObject& node);
  void viewJoined(View& view);
  void viewLeaves(View& view);
  void toBeans(const Event& event);
};
