#include "player/PlayerDataJson.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <tuple>

#include "player/JsonValues.h"
#include "player/PlayerDataVO.h"
#include "words/Constants.h"

namespace {

using nlohmann::json;

enum Rebuild { STORED, IF_PRESENT, IF_SET, NEVER };

template <class Entry, class Value>
struct Key {
  const char* name;
  Value Entry::*field;
};

// What the entries of the lists look like in the file.
template <class Entry>
constexpr auto KEYS = std::tuple();
template <>
constexpr auto KEYS<Rank> = std::tuple(Key{"title", &Rank::title}, Key{"lvl", &Rank::lvl},
                                       Key{"deg", &Rank::deg}, Key{"desc", &Rank::desc},
                                       Key{"degree", &Rank::degree});
template <>
constexpr auto KEYS<LevelStats> = std::tuple(Key{"level", &LevelStats::level},
                                             Key{"rating", &LevelStats::rating}, Key{"clg", &LevelStats::clg},
                                             Key{"cls", &LevelStats::cls},
                                             Key{"ratingNight", &LevelStats::ratingNight},
                                             Key{"clgNight", &LevelStats::clgNight},
                                             Key{"clsNight", &LevelStats::clsNight});
template <>
constexpr auto KEYS<QuestVO> = std::tuple(Key{"quest", &QuestVO::quest}, Key{"title", &QuestVO::title},
                                          Key{"desc", &QuestVO::desc}, Key{"goal", &QuestVO::goal},
                                          Key{"reward", &QuestVO::reward},
                                          Key{"rewardDesc", &QuestVO::rewardDesc},
                                          Key{"current", &QuestVO::current},
                                          Key{"questComplete", &QuestVO::questComplete});
template <>
constexpr auto KEYS<SingleShotEvent> = std::tuple(Key{"id", &SingleShotEvent::id},
                                                  Key{"flag", &SingleShotEvent::flag});
template <>
constexpr auto KEYS<CountByType> = std::tuple(Key{"type", &CountByType::type}, Key{"val", &CountByType::val});

template <class Value>
json toJson(const Value& value) {
  if constexpr (std::is_constructible_v<json, Value>) {
    return value;
  } else {
    json saved = json::object();
    std::apply([&](auto... key) { ((saved[key.name] = value.*key.field), ...); }, KEYS<Value>);
    return saved;
  }
}

template <class Entry>
json toJson(const std::vector<Entry>& list) {
  json saved = json::array();
  for (const Entry& entry : list) saved.push_back(toJson(entry));
  return saved;
}

template <class Value>
void fromJson(const json& saved, Value& value) {
  if constexpr (requires { readValue(saved, value); })
    readValue(saved, value);
  else
    std::apply([&](auto... key) { (readValue(memberOf(saved, key.name), value.*key.field), ...); },
               KEYS<Value>);
}

template <class Entry>
void fromJson(const json& saved, std::vector<Entry>& list) {
  if (!saved.is_array()) return;
  for (const json& entry : saved)
    if (!entry.is_null()) fromJson(entry, list.emplace_back());
}

template <class Value>
void rebuildField(const json& record, const char* key, Rebuild rule, Value& value) {
  if (rule == NEVER || (rule != STORED && !record.contains(key))) return;
  Value saved{};
  fromJson(memberOf(record, key), saved);
  if (rule != IF_SET || saved != Value{}) value = std::move(saved);
}

}  // namespace

json savePlayerData(const PlayerDataVO& record) {
  json saved = json::object();
#define FIELD(type, name, newValue, rebuild) saved[#name] = toJson(record.name);
#include "player/PlayerDataFields.h"
#undef FIELD
  return saved;
}

PlayerDataVO rebuildPlayerData(const json& saved) {
  PlayerDataVO record;
  if (!saved.is_object()) return record;
#define FIELD(type, name, newValue, rebuild) rebuildField(saved, #name, rebuild, record.name);
#include "player/PlayerDataFields.h"
#undef FIELD

  // Old records know nothing of hearts for points: none are owed for the points made before.
  if (record.playerStoutHeartScore == 0)
    record.playerStoutHeartScore =
        -(std::max(record.playerScore, 0) / Constants::STOUT_HEART_VALUE) * Constants::STOUT_HEART_VALUE;
  // The charges came all at once.
  if (!saved.contains("playerLightningCharges"))
    record.playerPowerupPoolCharges = record.playerAmphoraCharges = 0;
  // These lead to a level's data.
  record.playerLevel = std::clamp(record.playerLevel, 1, Constants::MAX_LEVELS_AVAILABLE);
  record.playerHighestLevel = std::clamp(record.playerHighestLevel, 1, Constants::MAX_LEVELS_AVAILABLE + 1);
  return record;
}
