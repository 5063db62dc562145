#pragma once
#include <memory>

#include "engine/display/Image.h"
#include "engine/wiring/Container.h"

class Assets;
class ChargeButton;
class GameBoardMediator;
class GameStateController;
class LevelModeController;
class LevelRun;
class SurgeBridgeMediator;
struct Clocks;

// A finger has come down on a slot: something comes out if the board rests and something is there.
class ChargeButtonTouchedCommand : public Command<ChargeButton*> {
 public:
  void wire(Wiring& wiring) override;
  void execute(ChargeButton* const& button) override;

 private:
  GameStateController* state_ = nullptr;
};

// Carries a charge from its slot to the dial or, an amphora, over the board. What is let go elsewhere, or
// over a dial that is full, glides back and is kept.
class DragChargesController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  const std::shared_ptr<Image>& dragChargeContainer() const { return dragged_; }

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameStateController* state_ = nullptr;
  LevelRun* run_ = nullptr;
  SurgeBridgeMediator* meter_ = nullptr;
  std::shared_ptr<Image> dragged_;  // null while none is on its way
  ChargeButton* slot_ = nullptr;    // where it has come from
  bool gliding_ = false;            // the finger has let it go

  void pickUp(ChargeButton* slot);
  void follow(Point place);
  void drop(ChargeButton* slot);
  void returnToSlot();
  void pourAmphora();
  void complete();
  void forget();
  void menuOpens();
};

// An amphora gives the level more time, or more turns.
class UpdateAmphoraTimeOrTurnValuesCommand : public Command<ChargeButton*> {
 public:
  void wire(Wiring& wiring) override;
  void execute(ChargeButton* const& button) override;

 private:
  GameStateController* state_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
};
