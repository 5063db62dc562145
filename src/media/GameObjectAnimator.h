#pragma once
#include <functional>
#include <memory>

#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

class EffectKit;
class LevelRun;
struct PickupFlight;

// A collected object on its way to the counter that it counts for. It pays when it lands, not before; those
// that matter for the result hold back the end of the level meanwhile. Make it, put it in a layer of the
// board where the object was, and call the one flight that is its own.
class GameObjectAnimator : public DisplayContainer {
 public:
  GameObjectAnimator(const EffectKit& kit, LevelRun& run, std::shared_ptr<Clip> clip);

  void pickupGoldCoinFliesToHud();
  void pickupScoreFliesToHud();
  void goldBagFliesToHud();
  void heartWithoutClaspFliesToHud();
  void amphoraFliesToHud();
  // `surface` is where the liquid of the time meter ends, on the stage.
  void timeGlassFliesToMeter(Point surface);
  void collectItemFliesToSurgePool(const char* treasure);  // its clip's name
  // Into the panel beside the board, where it stays: `finish` is the corner of its clip, which ends unturned
  // and in its own size, or as told.
  void talFliesToHud(Point finish, std::function<void()> landed);
  void revealFliesToHud(Point finish, double rotation, double scale, std::function<void()> landed);

 private:
  const EffectKit& kit_;
  LevelRun& run_;
  std::shared_ptr<Clip> clip_;

  void fly(const PickupFlight& flight, Point end);
  void land(const PickupFlight& flight);
  // Into the pool below the board.
  void sink(bool holdsLevel, const char* sound, std::function<void()> pay);
};
