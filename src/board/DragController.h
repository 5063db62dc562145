#pragma once
#include <memory>

#include "engine/display/Geometry.h"
#include "engine/wiring/Container.h"

class DraggedItemContainer;
class GameStateController;
class ItemKit;
struct Clocks;
struct DragItemRequestVO;

// Carries a power item from its slot over the board. While one is in hand the board takes taps, which drop
// it, and no swaps.
class DragController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  const std::shared_ptr<DraggedItemContainer>& draggedItemContainer() const { return dragged_; }
  Point dragItemLocation() const { return location_; }  // the item's last place on the stage

 private:
  GameStateController* state_ = nullptr;
  ItemKit* kit_ = nullptr;
  Clocks* clocks_ = nullptr;
  std::shared_ptr<DraggedItemContainer> dragged_;
  Point location_;

  bool isDragging() const;
  void pickUp(const DragItemRequestVO& request);
  void follow(Point place);
  void letGo(Point place);
  void returnToSlot();
  void returned();
  void giveBack();
  void cleanUp();
  void forget();
};
