#pragma once
#include <deque>
#include <pugixml.hpp>
#include <string>

#include "engine/wiring/Container.h"

class Assets;
class GameBoardController;
class GameBoardModel;
class GameDataController;
class GameStateController;
class PlayerReports;
class ShadowTileController;
class TipsMediator;
class WraithTileController;
struct PlayerDataVO;

// Decides which tips the mentor gives, and when: what is new in a level at its beginning, and all else when
// the player first meets it. Tips follow each other, and none begins while the board moves. Also gives the
// board to the player once the level's begin has been announced, and lets the reckoning of a won level
// follow.
class MessagingController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void read(const pugi::xml_document& tips);

  bool tipOnScreen() const { return tipOnScreen_; }

 private:
  using Told = bool PlayerDataVO::*;

  Assets* assets_ = nullptr;
  GameBoardController* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameDataController* player_ = nullptr;
  PlayerReports* reports_ = nullptr;
  GameStateController* state_ = nullptr;
  ShadowTileController* shadows_ = nullptr;
  TipsMediator* layer_ = nullptr;
  WraithTileController* wraiths_ = nullptr;

  pugi::xml_document tips_;
  pugi::xml_node level_;              // its tips; none if the level was won at this time of day
  std::deque<pugi::xml_node> queue_;  // what is to be shown
  std::string newMode_;               // the level's play mode, until its first time has been looked for
  bool listens_ = false;              // for what this player meets
  bool tipOnScreen_ = false;          // until the player has read it
  bool playStands_ = false;           // until it has left the screen

  bool isOn() const;
  pugi::xml_node firstTime(const char* kind, const std::string& value = "") const;

  pugi::xml_node tipsOfLevel() const;

  void beginLevel();
  void openBoard(bool search);
  void endLevel();
  void resetLevel();
  void boardReady();
  void showNext();
  void close();
  void drop();

  void meet(const char* kind, Told told, const std::string& value = "");
  void meetFirstThousand();
  void meetModeOrHazard();
  bool isHere(std::string_view kind) const;
  void chargeSign(const std::string& sign);
  void setOption(bool on);
};
