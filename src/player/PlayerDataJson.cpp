/*
 * Turns a player record into a JSON object and back, with one key for each field listed in
 * PlayerDataFields.h. Both directions include that list under their own FIELD macro, so a field
 * added there is saved and rebuilt without a change here. Saving goes through the toJson
 * overloads, which split lists and structs down to plain values. Rebuilding starts from a new
 * record, lets each field's rule decide whether the saved value replaces the default, and then
 * adjusts values that depend on others or must stay in range.
 */
#include "player/PlayerDataJson.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <tuple>

#include "player/JsonValues.h"
#include "player/PlayerDataVO.h"
#include "words/Constants.h"

namespace {

using nlohmann::json;

// How a saved field meets the new record's default. STORED takes the result of reading even
// without the key, IF_PRESENT needs the key, IF_SET also needs a value other than the type's own
// default, and NEVER keeps the new record's value. With a default of 5 and a saved 0, IF_PRESENT
// gives 0 and IF_SET leaves 5.
enum Rebuild { STORED, IF_PRESENT, IF_SET, NEVER };

template <class Entry, class Value>
struct JsonKey {
  // The key in the file, so it must stay the same even when the member is renamed.
  const char* name;
  Value Entry::*field;
};

// What the entries of the lists look like in the file.
template <class Entry>
constexpr auto KEYS = std::tuple();
// A struct needs such a list of its own: the empty tuple above compiles too, but saves an empty
// object.
template <>
constexpr auto KEYS<Rank> = std::tuple(JsonKey{"title", &Rank::title}, JsonKey{"lvl", &Rank::lvl},
                                       JsonKey{"deg", &Rank::deg}, JsonKey{"desc", &Rank::desc},
                                       JsonKey{"degree", &Rank::degree});
template <>
constexpr auto KEYS<LevelStats> = std::tuple(JsonKey{"level", &LevelStats::level},
                                             JsonKey{"rating", &LevelStats::rating},
                                             JsonKey{"clg", &LevelStats::clg},
                                             JsonKey{"cls", &LevelStats::cls},
                                             JsonKey{"ratingNight", &LevelStats::ratingNight},
                                             JsonKey{"clgNight", &LevelStats::clgNight},
                                             JsonKey{"clsNight", &LevelStats::clsNight});
template <>
constexpr auto KEYS<UnfiledWin> = std::tuple(JsonKey{"isWon", &UnfiledWin::isWon},
                                             JsonKey{"isCounted", &UnfiledWin::isCounted},
                                             JsonKey{"stars", &UnfiledWin::stars},
                                             JsonKey{"score", &UnfiledWin::score},
                                             JsonKey{"gold", &UnfiledWin::gold},
                                             JsonKey{"talisman", &UnfiledWin::talisman},
                                             JsonKey{"isTalismanNew", &UnfiledWin::isTalismanNew});
template <>
constexpr auto KEYS<QuestVO> = std::tuple(JsonKey{"quest", &QuestVO::quest},
                                          JsonKey{"title", &QuestVO::title}, JsonKey{"desc", &QuestVO::desc},
                                          JsonKey{"goal", &QuestVO::goal},
                                          JsonKey{"reward", &QuestVO::reward},
                                          JsonKey{"rewardDesc", &QuestVO::rewardDesc},
                                          JsonKey{"current", &QuestVO::current},
                                          JsonKey{"questComplete", &QuestVO::questComplete});
template <>
constexpr auto KEYS<SingleShotEvent> = std::tuple(JsonKey{"id", &SingleShotEvent::id},
                                                  JsonKey{"flag", &SingleShotEvent::flag});
template <>
constexpr auto KEYS<CountByType> = std::tuple(JsonKey{"type", &CountByType::type},
                                              JsonKey{"val", &CountByType::val});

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
  // Read into an empty value first, because the list overload appends: reading straight into the
  // field would put saved entries behind the default ones.
  Value saved{};
  fromJson(memberOf(record, key), saved);
  if (rule != IF_SET || saved != Value{}) value = std::move(saved);
}

}  // namespace

json savePlayerData(const PlayerDataVO& record) {
  json saved = json::object();
// Every rule is written, NEVER included. The key is the field's own name, so renaming a field cuts
// it off from its value in older files.
#define FIELD(type, name, newValue, rebuild) saved[#name] = toJson(record.name);
#include "player/PlayerDataFields.h"
#undef FIELD
  return saved;
}

// The adjustments come after all fields because they use what was read. If STOUT_HEART_VALUE were
// 1000, a playerScore of 2500 beside a playerStoutHeartScore of 0 would set the latter to -2000.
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
  // May be one above the limit of playerLevel, so it need not be the number of an available level.
  record.playerHighestLevel = std::clamp(record.playerHighestLevel, 1, Constants::MAX_LEVELS_AVAILABLE + 1);
  return record;
}
