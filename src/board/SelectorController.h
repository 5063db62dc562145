#pragma once
#include <memory>

#include "engine/wiring/Container.h"

class Assets;
class DisplayContainer;
class GameBoardClickLocationController;
class GameBoardModel;
class GameItem;
class SelectIndicator;
struct Clocks;

// The rings: one for the selected piece, one for the second piece of the wand, and one that answers each
// touch.
class SelectorController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameBoardClickLocationController* touches_ = nullptr;
  std::shared_ptr<SelectIndicator> selectorOne_, selectorTwo_, touchLight_;

  void initialize(DisplayContainer* layer);
  void answerTouch();
  void show(SelectIndicator* ring, const GameItem& piece);
  void hide(SelectIndicator* ring);
};
