#pragma once
#include <memory>

#include "engine/wiring/Container.h"

class Assets;
class DisplayContainer;
class GameItem;
class SelectIndicator;
struct Clocks;

// The two rings: one for the selected piece, one for the second piece of the wand.
class SelectorController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  std::shared_ptr<SelectIndicator> selectorOne_, selectorTwo_;

  void initialize(DisplayContainer* layer);
  void show(SelectIndicator* ring, const GameItem& piece);
  void hide(SelectIndicator* ring);
};
