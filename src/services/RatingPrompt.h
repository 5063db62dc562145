#pragma once
#include "engine/wiring/Container.h"

class RatingService;
struct ServiceConfiguration;

// Lets the device ask for a rating when it thinks that the player has seen enough of the game, or at once
// when the player wants to give one.
class RatingPrompt : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  RatingService* device_ = nullptr;
  ServiceConfiguration* settings_ = nullptr;
};
