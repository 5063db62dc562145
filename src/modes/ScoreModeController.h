#pragma once
#include <string>

#include "engine/wiring/Container.h"
#include "play/ModeRules.h"
#include "words/LevelRecords.h"

class GameStateController;

// The goal of a score level: so many points.
class ScoreModeController : public Bean, public ModeRules {
 public:
  void wire(Wiring& wiring) override;

  int currentScore = 0;  // stays at the goal once that is reached
  int scoreGoal = 0;
  std::string scoreGoalString;  // with commas

  bool mayStillWin() const override { return prizesInFlight_ > 0; }

 private:
  GameStateController* state_ = nullptr;
  int prizesInFlight_ = 0;

  void setPlayMode(const PlayModeVO& mode);
  void updateScore(int score);
  void countPrizes(int change);
};
