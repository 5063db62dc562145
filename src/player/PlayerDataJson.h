#pragma once

#include <nlohmann/json_fwd.hpp>

struct PlayerDataVO;

// The player record as it stands in a profile file.
nlohmann::json savePlayerData(const PlayerDataVO& record);
// A whole record, whatever the saved one lacks or holds. No object at all gives a new record.
PlayerDataVO rebuildPlayerData(const nlohmann::json& saved);
