#pragma once
#include <deque>
#include <memory>
#include <string>
#include <vector>

#include "engine/wiring/Container.h"

class Assets;
class DisplayContainer;
class LumarixTheme;
class Stage;

// Tells the player what has happened to their progress, over whatever is on the screen: a plate rises from
// below, rests and sinks. It takes no touches, so play goes on beneath it.
class SavesNotices : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  struct Notice {
    std::string title, text;
  };

  Assets* assets_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  Stage* stage_ = nullptr;

  std::deque<Notice> waiting_;
  std::shared_ptr<DisplayContainer> plate_;  // null while there is nothing to say
  int stepsToRest_ = 0;
  double risen_ = 0;  // 0 to 1
  bool isStartOver_ = false, isFolderOutOfReach_ = false;

  void setFolderOutOfReach(bool isOutOfReach);
  void tellOfPlayers(const std::vector<std::string>& names);
  void setSavingFails(bool fails);
  void add(Notice notice);
  void showNext();
  void show(const Notice& notice);
  void move();
};
