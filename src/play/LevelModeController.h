#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/wiring/Container.h"
#include "words/LevelRecords.h"

class Assets;
class MarkerStar;
struct Clocks;

// Keeps the rules of the level in play, shows its limit, turns or time, and counts the turns.
class LevelModeController : public Bean {
 public:
  static constexpr char TIME[] = "time", TURN[] = "turn";

  void wire(Wiring& wiring) override;

  LevelModeVO levelModeVO;
  SurgeModeVO surgeModeVO;
  ShadowTileModeVO shadowTileModeVO;
  MagicBarrierTileModeVO magicBarrierTileModeVO;

  // TIME or TURN; empty before the first level.
  const std::string& currentState() const { return currentState_; }
  int turnsCurrentCount = 0;
  // The three stars of a turn level, from the left: those still fully visible count at its end.
  std::vector<std::shared_ptr<MarkerStar>> starsArray;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  std::string currentState_;

  void setLevelMode(const LevelModeVO& mode);
  void setUpLevelModeAssets();
  void decrementTurns();
  void fadeStarFor(int turnsLeft);
  void teardownLevel();
};
