#pragma once

#include <string>
#include <vector>

#include "player/QuestVO.h"
#include "player/Rank.h"

// The best results of a level that was won at least once.
struct LevelStats {
  int level = 0;
  int rating = 0;  // stars by day, 0 to 3
  int clg = 0;     // gold by day
  int cls = 0;     // score by day
  int ratingNight = 0;
  int clgNight = 0;
  int clsNight = 0;

  bool operator==(const LevelStats&) const = default;
};

// An event of a level that was sent, and is never to be sent to this player again.
struct SingleShotEvent {
  int id = 0;  // the level
  std::string flag;

  bool operator==(const SingleShotEvent&) const = default;
};

struct CountByType {
  std::string type;
  int val = 0;

  bool operator==(const CountByType&) const = default;
};

// What the level in play had brought by the last save, from the moment when its goal is reached, or the last
// thing for it flies, until the tally has filed it. Some seconds lie between the two, and the program may end
// in them.
struct UnfiledWin {
  bool isWon = false;
  bool isCounted = false;  // among the levels won by night
  int stars = 0;
  int score = 0;  // with that of the stars, without the bonus
  int gold = 0;
  std::string talisman = "";  // whose parts are still in the air
  bool isTalismanNew = false;

  bool operator==(const UnfiledWin&) const = default;
};

// Everything that one player has achieved and owns. PlayerDataFields.h has the fields with their meaning.
//
// Read it through GameDataController each time: another player's record is another object. Whoever changes a
// field asks for the save too (GameDataController::savePlayerProgress).
struct PlayerDataVO {
#define FIELD(type, name, newValue, rebuild) type name = newValue;
#include "player/PlayerDataFields.h"
#undef FIELD

  bool operator==(const PlayerDataVO&) const = default;
};
