#pragma once
#include <string>

#include "engine/wiring/Container.h"
#include "words/LevelRecords.h"

class GameStateController;

// The goal of a score level: so many points.
class ScoreModeController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  int currentScore = 0;  // stays at the goal once that is reached
  int scoreGoal = 0;
  std::string scoreGoalString;  // with commas

 private:
  GameStateController* state_ = nullptr;

  void setPlayMode(const PlayModeVO& mode);
  void updateScore(int score);
};
