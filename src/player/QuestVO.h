#pragma once

#include <string>

// A daily quest that the player holds.
struct QuestVO {
  int quest = 0;  // its number in the table of quests, from 1
  std::string title;
  std::string desc;
  int goal = 0;
  int reward = 0;  // gold
  std::string rewardDesc;
  int current = 0;  // progress towards `goal`
  bool questComplete = false;

  bool operator==(const QuestVO&) const = default;
};
