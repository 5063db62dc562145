#include "words/LevelElement.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <string_view>

int LevelElement::number(pugi::xml_node element, const char* attribute) {
  const long long value = std::strtoll(element.attribute(attribute).value(), nullptr, 10);
  return static_cast<int>(
      std::clamp<long long>(value, std::numeric_limits<int>::min(), std::numeric_limits<int>::max()));
}

std::vector<std::string> LevelElement::split(const std::string& text) {
  std::vector<std::string> parts;
  for (std::size_t from = 0;;) {
    const std::size_t comma = text.find(',', from);
    parts.push_back(text.substr(from, comma - from));
    if (comma == std::string::npos) return parts;
    from = comma + 1;
  }
}

std::vector<pugi::xml_node> LevelElement::items(const char* type) const {
  std::vector<pugi::xml_node> found;
  for (pugi::xml_node item : element_.children("g"))
    if (item.attribute("type").value() == std::string_view(type)) found.push_back(item);
  return found;
}

std::vector<pugi::xml_node> LevelElement::tiles() const {
  std::vector<pugi::xml_node> found;
  for (pugi::xml_node list : element_.children("gl"))
    for (pugi::xml_node item : list.children("g"))
      if (item.attribute("type").value() == std::string_view("tile")) found.push_back(item);
  return found;
}
