#pragma once
#include <string>

// The pictures of what the player record counts by type. "" for a type without any.
namespace AssetDictionary {
std::string getAssetTextureNameByType(bool isNight, const std::string& type);  // of pieces
std::string getUsedPowerupStatsTextureByType(const std::string& type);
std::string getSurgeAttackStatsTextureByType(const std::string& type);
}  // namespace AssetDictionary
