#pragma once
#include "engine/display/DisplayContainer.h"

class Container;
class Wiring;

// A container that takes part in the wiring: when it is added to a parent on the stage it is wired, runs its
// post-construct step and is handed to its mediator; when it is removed the reverse happens. Views that it
// brings along as children are not: add those from postConstruct.
class View : public DisplayContainer {
 public:
  virtual void wire(Wiring&) {}
  virtual void postConstruct() {}
  virtual void preDestroy() {}

 private:
  friend class Container;
  bool wired_ = false;
};
