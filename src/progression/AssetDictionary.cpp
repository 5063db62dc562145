#include "progression/AssetDictionary.h"

#include <map>

#include "board/Gem.h"
#include "surge/Signs.h"

std::string AssetDictionary::getAssetTextureNameByType(bool isNight, const std::string& type) {
  int code = ItemType::firstColour;
  for (const std::string_view name : isNight ? Runestone::names : Gem::names)
    if (type == std::to_string(code++)) return std::string(name) + "/Rotate_0000";
  return "";
}

std::string AssetDictionary::getUsedPowerupStatsTextureByType(const std::string& type) {
  static const std::map<std::string, std::string> items{
      {"HAMMER", "Hammer"}, {"LIGHTNING", "Lightning"}, {"BOMB", "Bomb"}, {"WAND", "Wand"}};
  const auto item = items.find(type);
  return item == items.end() ? "" : "ShopIcons/" + item->second + "_0000";
}

std::string AssetDictionary::getSurgeAttackStatsTextureByType(const std::string& type) {
  const Sign* sign = signNamed(type);
  return sign ? sign->picture : "";
}
