#pragma once
#include "player/LevelGates.h"
#include "ui/PaidOfferPanel.h"

class GameDataController;

// Opens the gate before the player's highest level, for gold or a key.
class LevelUnlockUpsellView : public PaidOfferPanel {
 public:
  LevelUnlockUpsellView();
  void wire(Wiring& wiring) override;

 private:
  GameDataController* player_ = nullptr;
  bool isOpen_ = false;

  void fill() override;
  void close() override;
  void closed() override;
  void pay(LevelGates::Payment payment);
};
