#pragma once
#include <string>

// The card of a player, as the map shows it beside an icon.
struct FriendDataObject {
  std::string textureNameFrag;  // begins the names of all pictures that make up the icon
  std::string iconSubStr;       // the picture that was chosen
  std::string name;
  int highestLevel = 1;  // where the icon stands
  int highestScore = 0;
  std::string rank;
  bool isFriendProfile = true;  // false for the player's own card: another frame
  double scale = 1;
};
