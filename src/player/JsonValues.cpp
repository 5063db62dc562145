#include "player/JsonValues.h"

#include <algorithm>
#include <cmath>
#include <cstdlib>
#include <limits>
#include <nlohmann/json.hpp>

void readValue(const nlohmann::json& saved, double& value) {
  value = 0;
  if (saved.is_number()) value = saved.get<double>();
  if (saved.is_boolean()) value = saved.get<bool>();
  if (saved.is_string()) value = std::strtod(saved.get_ref<const std::string&>().c_str(), nullptr);
  if (!std::isfinite(value)) value = 0;
}

void readValue(const nlohmann::json& saved, int& value) {
  double real = 0;
  readValue(saved, real);
  value = static_cast<int>(
      std::clamp<double>(real, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

void readValue(const nlohmann::json& saved, bool& value) {
  double real = 0;
  readValue(saved, real);
  value = real != 0 || saved == "true";
}

void readValue(const nlohmann::json& saved, std::string& value) {
  if (saved.is_string())
    value = saved.get<std::string>();
  else
    value = saved.is_number() ? saved.dump() : "";
}

const nlohmann::json& memberOf(const nlohmann::json& object, const char* key) {
  static const nlohmann::json NOTHING;
  const auto member = object.find(key);
  return member == object.end() ? NOTHING : *member;
}
