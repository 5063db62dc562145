#pragma once
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"

class EffectKit;
class GameStateController;
class Image;
class SurgeBridgeView;
class SurgePoolPulseController;

// Counts what the player has sent to the pool. Each addition lights a golden bar on the dial, each third one
// a sign; a sign that is fired empties it again.
class SurgeBridgeMediator : public Bean {
 public:
  static constexpr int empty = 1, full = 13;  // the dial shows one bar less

  void wire(Wiring& wiring) override;

  int meterValue = empty;
  bool isFull() const { return meterValue >= full; }
  std::vector<std::shared_ptr<Image>> surgeMeterArray;  // the bars
  bool surgePoolIsAnimating = false;                    // a sign is being lit
  SurgeBridgeView* view = nullptr;                      // null while no dial is shown

  void powerDownSurgeMeter();

 private:
  EffectKit* effects_ = nullptr;
  GameStateController* state_ = nullptr;
  SurgePoolPulseController* pulse_ = nullptr;
  bool enabled_ = false;

  void viewAdded(SurgeBridgeView& dial);
  void viewRemoved(SurgeBridgeView&) { view = nullptr; }
  void initializeVariables();
  void levelCompleteCleanUpHandler();
  void addSurgeCharge();
  void activateSurgePoolAllHandler();
  void performAttack(const std::string& picture);
  void showNextAvailableAttack();
  void surgePoolAnimation();
  void addBar(int value);
};
