#pragma once
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/wiring/Container.h"
#include "words/LevelElement.h"

class Assets;
class GameDataController;

// The one place through which the game reads levels. Knows which of the two level map files is current, and
// hands out a level's night version while it is night for the player.
class MapDataSourceController : public Bean {
 public:
  static constexpr int levelsPerFile = 100;

  void wire(Wiring& wiring) override;

  std::vector<std::string> mapFiles;  // the assets that hold levels 1 to 100 and 101 to 200

  // Ask anew each time: the answer changes with the time of day. Empty when there is no such level.
  LevelElement getCurrentLevelData(int level) const;
  // False also for one whose data would not let it be played, by day or by night. The log says what is wrong.
  bool hasLevel(int level) const;

  std::string getTileColor() const;  // "Green" by day, "Blue" at night
  // The piece and the frame pictures that the present time of day names.
  std::vector<std::string> getMatchSet() const { return globalList("match"); }
  std::vector<std::string> getFrameBezelSet() const { return globalList("frame"); }

  // Makes the file of this level the current one. Returns its index, or -1 and changes nothing.
  int setMapIndex(int level);
  int mapSourceIndex() const { return mapSourceIndex_; }
  void loadPrevious100Chapters();
  void loadNext100Chapters();

 private:
  Assets* assets_ = nullptr;
  GameDataController* player_ = nullptr;
  int mapSourceIndex_ = 0;
  mutable std::unordered_map<std::size_t, bool> isSound_;  // by element: each is checked once

  bool isNight() const;
  pugi::xml_node root(int index) const;
  pugi::xml_node dayElement(int level) const;
  std::vector<std::string> globalList(const char* name) const;
  void announce(int level);
};
