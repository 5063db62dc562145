#pragma once
#include <functional>
#include <vector>

#include "engine/wiring/Container.h"

class GameDataController;
class Random;
struct Clocks;
struct QuestVO;

// The player holds up to three daily quests. One that is complete waits until its gold is collected; a day
// later another may take its place.
class QuestController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  static constexpr double QUEST_REFRESH_TIME = 24 * 60 * 60 * 1000;  // milliseconds
  static constexpr std::size_t MOST_QUESTS = 3;

  // Milliseconds of the wall clock. Tests set their own.
  std::function<double()> now = wallClock;

  // Gives the player the quests that are due. To be called before quests are shown. Returns in how many
  // milliseconds the others come, in the order of their timers: 0 while the device's clock can't be trusted.
  std::vector<double> refill();

 private:
  Clocks* clocks_ = nullptr;
  GameDataController* player_ = nullptr;
  Random* random_ = nullptr;

  static double wallClock();
  void addStartingQuests();
  void addNewQuest();
  void removeExistingQuest(const QuestVO& shown);
  void updateQuestTimer();
  void incrementQuestProgress(int number, int amount);
};
