/*
 * Checks the path of a player's record to JSON and back. One test fills the fields by way of the
 * field list, sends the record through text and compares, so a field added to the list is covered
 * once Filler can fill its type. The others rebuild records from handwritten JSON with fields left
 * out, numbers out of range and values of the wrong kind.
 */
#include "player/PlayerDataJson.h"

#include <gtest/gtest.h>

#include <climits>
#include <nlohmann/json.hpp>

#include "player/PlayerDataVO.h"

using nlohmann::json;

namespace {

PlayerDataVO rebuild(const char* saved) {
  return rebuildPlayerData(json::parse(saved));
}

// Gives each field a value that is unlike its new one, and unlike its neighbours'.
struct Filler {
  int next = 0;

  void fill(int& value) { value = 100 + ++next; }
  // Beyond the range of int, so a double that passes through an int on its way is noticed.
  void fill(double& value) { value = 1.5e12 + ++next; }
  void fill(bool& value) { value = !value; }
  // A two-byte and a four-byte UTF-8 character, and a quote, which JSON has to escape.
  void fill(std::string& value) { value = "\xc3\xa9\xf0\x9f\x92\x8e\"" + std::to_string(++next); }
  void fill(UnfiledWin& win) { win = {true, true, ++next, ++next, ++next}; }
  void fill(std::vector<int>& list) { list = {++next, ++next}; }
  void fill(std::vector<Rank>& list) { list = {{"a", ++next, ++next, "b", "c"}}; }
  void fill(std::vector<LevelStats>& list) { list = {{1, 2, 3, 4, 5, 6, 7}, {++next, 0, 0, 0, 0, 0, 9}}; }
  void fill(std::vector<QuestVO>& list) { list = {{++next, "a", "b", 4, 5, "c", 6, true}}; }
  void fill(std::vector<SingleShotEvent>& list) { list = {{++next, "addWraithTiles"}}; }
  void fill(std::vector<CountByType>& list) { list = {{"RAIN", ++next}, {"7", 2}}; }
};

TEST(PlayerDataJson, KeepsEveryFieldOfARecord) {
  PlayerDataVO record;
  Filler filler;
#define FIELD(type, name, newValue, rebuild) filler.fill(record.name);
#include "player/PlayerDataFields.h"
#undef FIELD
  const PlayerDataVO loaded = rebuildPlayerData(json::parse(savePlayerData(record).dump()));
  record.totalScorePoints = 0;  // the one that is worked out anew
  // A mismatch here prints both JSON values, where the comparison below would only report false.
  EXPECT_EQ(savePlayerData(loaded), savePlayerData(record));
  EXPECT_TRUE(loaded == record);
}

TEST(PlayerDataJson, GivesWhatASavedRecordLacksItsOwnDefault) {
  PlayerDataVO expected;
  // An object without these fields gets these values, whatever a new record starts with; null and
  // a list give the new record itself.
  expected.lastCutSceneLevel = expected.playerHighestRank = 0;
  expected.messagingSystemActive = false;
  EXPECT_TRUE(rebuild("{}") == expected);
  EXPECT_TRUE(rebuild("null") == PlayerDataVO());
  EXPECT_TRUE(rebuild("[1]") == PlayerDataVO());
}

// Numbers are held to the range of int and lose their fraction, so 12.9 becomes 12, and the text
// "120" is read as a number. playerLevel ends at 175, but playerHighestLevel at 176. A missing
// playerStoutHeartScore follows from the score, 250000 giving -200000, while a saved one stays.
// Amphora and pool charges exclude each other: 4 and 2 both become 0, but 4 beside a lightning
// charge of 0 stays 4.
TEST(PlayerDataJson, FollowsTheRulesOfSingleFields) {
  const struct {
    const char* saved;
    int PlayerDataVO::*field;
    int expected;
  } CASES[] = {
      {R"({"playerScore": 250000})", &PlayerDataVO::playerStoutHeartScore, -200000},
      {R"({"playerScore": 99999, "playerStoutHeartScore": 0})", &PlayerDataVO::playerStoutHeartScore, 0},
      {R"({"playerScore": 250000, "playerStoutHeartScore": -300000})", &PlayerDataVO::playerStoutHeartScore,
       -300000},
      {R"({"playerAmphoraCharges": 4, "playerPowerupPoolCharges": 2})", &PlayerDataVO::playerAmphoraCharges,
       0},
      {R"({"playerAmphoraCharges": 4, "playerPowerupPoolCharges": 2})",
       &PlayerDataVO::playerPowerupPoolCharges, 0},
      {R"({"playerAmphoraCharges": 4, "playerLightningCharges": 0})", &PlayerDataVO::playerAmphoraCharges, 4},
      {R"({"playerLives": 0})", &PlayerDataVO::playerLives, 0},
      {R"({"totalScorePoints": 12})", &PlayerDataVO::totalScorePoints, 0},
      // What no game has written
      {R"({"playerGold": 1e300})", &PlayerDataVO::playerGold, INT_MAX},
      {R"({"playerGold": -99999999999})", &PlayerDataVO::playerGold, INT_MIN},
      {R"({"playerGold": 18446744073709551615})", &PlayerDataVO::playerGold, INT_MAX},
      {R"({"playerGold": 12.9})", &PlayerDataVO::playerGold, 12},
      {R"({"playerGold": "120"})", &PlayerDataVO::playerGold, 120},
      {R"({"playerGold": {"a": [1]}})", &PlayerDataVO::playerGold, 0},
      {R"({"playerLevel": -7})", &PlayerDataVO::playerLevel, 1},
      {R"({"playerLevel": 176})", &PlayerDataVO::playerLevel, 175},
      {R"({"playerHighestLevel": 176})", &PlayerDataVO::playerHighestLevel, 176},
      {R"({"playerHighestLevel": 9999})", &PlayerDataVO::playerHighestLevel, 176},
      {R"({"playerScore": -2147483648})", &PlayerDataVO::playerStoutHeartScore, 0},
  };
  for (const auto& test : CASES) EXPECT_EQ(rebuild(test.saved).*test.field, test.expected) << test.saved;

  EXPECT_EQ(rebuild(R"({"mapIconScale": 0})").mapIconScale, 1);
  EXPECT_EQ(rebuild(R"({"mapIconScale": 0.6})").mapIconScale, 0.6);
  const PlayerDataVO odd =
      rebuild(R"({"levelStats": [null, 7, {"level": "3"}], "badges": 5, "isNightTime": 1})");
  // Three items give two entries: one is dropped, one holds only defaults, and the text "3"
  // becomes a number.
  EXPECT_EQ(odd.levelStats, (std::vector<LevelStats>{{}, {.level = 3}}));
  EXPECT_TRUE(odd.badges.empty());
  EXPECT_TRUE(odd.isNightTime);
}

}  // namespace
