#pragma once
#include <pugixml.hpp>
#include <string>
#include <vector>

// One level of a level map file, by day or by night. A cheap handle on the file's element; an empty one
// answers every question with 0, off or an empty text.
class LevelElement {
 public:
  LevelElement() = default;
  // A night version has the board size of its day version, whatever it says itself.
  LevelElement(pugi::xml_node element, pugi::xml_node day) : element_(element), day_(day) {}

  explicit operator bool() const { return !element_.empty(); }
  pugi::xml_node node() const { return element_; }

  // The board's columns and two more, one for the frame on each side. Never the size of the grid.
  int cols() const { return number(day_, "cols"); }
  int rows() const { return number(day_, "rows"); }

  bool has(const char* attribute) const { return !element_.attribute(attribute).empty(); }
  int integer(const char* attribute) const { return number(element_, attribute); }
  bool flag(const char* attribute) const { return integer(attribute) != 0; }
  std::string text(const char* attribute) const { return element_.attribute(attribute).value(); }
  // Split at every comma; a missing attribute gives one empty entry.
  std::vector<std::string> list(const char* attribute) const { return split(text(attribute)); }

  // The `g` elements of a type right below the level, in document order.
  std::vector<pugi::xml_node> items(const char* type) const;
  std::vector<pugi::xml_node> tiles() const;

  // The leading whole number of an attribute, else 0; a number too large for an int is held at its limits.
  static int number(pugi::xml_node element, const char* attribute);
  static std::vector<std::string> split(const std::string& text);

 private:
  pugi::xml_node element_, day_;
};
