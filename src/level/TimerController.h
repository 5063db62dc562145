#pragma once
#include <optional>

#include "engine/motion/Timer.h"
#include "engine/wiring/Container.h"
#include "words/LevelRecords.h"

class GameStateController;
class LevelModeController;
class PlayModeController;
struct Clocks;

// Counts the seconds of a level with a time limit, and declares the time up as soon as the board rests. Idle
// on levels with a turn limit.
class TimerController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  int seconds() const { return level_.seconds; }            // the limit
  int currentCount() const { return level_.currentCount; }  // gone
  double percentComplete() const { return level_.percentComplete; }

 private:
  Clocks* clocks_ = nullptr;
  GameStateController* state_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
  PlayModeController* playMode_ = nullptr;
  std::optional<Timer> ticker_;
  struct Level {
    bool hasLimit = false;  // of time, and hasn't ended
    int seconds = 60;
    int currentCount = 0;
    double percentComplete = 0;
    bool isStarted = false;
    int bonusesInFlight = 0;  // each brings more time
    bool isTinted = false, isPulsing = false;
  } level_;
  // Time stands still for each of these. One may end beneath another.
  bool isPaused_ = false, tipIsShown_ = false, poolRefills_ = false;

  void initializeTimer(const LevelModeVO& mode);
  void startTimer();
  void runUnless(bool TimerController::*reason, bool applies);
  void run();
  void bonusOrPenalty(int amount);
  void endLevel();
  void teardownLevel();
  void step(const EventType<double>& update);
  void warn(bool& on, double from, const EventType<>& begin, const EventType<>& end);
};
