#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

// Reads values out of files that anything may have happened to: a number may be a text or far too large, a
// flag may be a number. What makes no sense is 0, false or empty; what is too large is as large as can be.
void readValue(const nlohmann::json& saved, int& value);
void readValue(const nlohmann::json& saved, double& value);
void readValue(const nlohmann::json& saved, bool& value);
void readValue(const nlohmann::json& saved, std::string& value);

// The member of an object; null if there is none, or if it is no object.
const nlohmann::json& memberOf(const nlohmann::json& object, const char* key);
