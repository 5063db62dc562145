#pragma once
#include <string>
#include <string_view>

#include "engine/wiring/Container.h"

class GameBoardController;
class GameBoardModel;
class GameDataController;
class MessagingController;
class ShadowTileController;
class WraithTileController;
struct PlayerDataVO;

// What the mentor tells once in a player's life: when a special gem, a sign, a play mode or a danger is first
// met.
class FirstTimeTips : public Bean {
 public:
  void wire(Wiring& wiring) override;

  void listen() { listens_ = true; }  // from the first level by day that has tips
  void meetFirstThousand();
  // One as a level begins, the first in the file. Wraiths rise later, and are told of when one has.
  void meetModeOrHazard();

 private:
  using Told = bool PlayerDataVO::*;

  GameBoardController* controller_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameDataController* player_ = nullptr;
  MessagingController* mentor_ = nullptr;
  ShadowTileController* shadows_ = nullptr;
  WraithTileController* wraiths_ = nullptr;

  std::string newMode_;  // the level's play mode, until its first time has been looked for
  bool listens_ = false;

  void meet(std::string_view kind, Told told, const std::string& value = "");
  void chargeSign(const std::string& sign);
  bool isHere(std::string_view kind) const;
};
