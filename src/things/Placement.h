#pragma once
#include <pugixml.hpp>
#include <string>
#include <vector>

#include "engine/wiring/Container.h"
#include "words/BoardRules.h"

class AddNewPiecesController;
class GameBoardController;
class GameBoardModel;
class GameDataController;
class GameItem;
class ItemKit;
class LevelElement;
class PlayModeController;
class Random;
enum class Special;

// Lays on a new board what its level names: things to collect, special gems, shields and badges, and the gems
// that the player brings along. What a broken shield has kept is laid down here, too.
class Placement : public Bean {
 public:
  void wire(Wiring& wiring) override;
  // What no board could show or give, a line for each fault.
  static std::vector<std::string> faultsOf(const LevelElement& level);

 private:
  AddNewPiecesController* pieces_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameDataController* player_ = nullptr;
  ItemKit* kit_ = nullptr;
  PlayModeController* playMode_ = nullptr;
  Random* random_ = nullptr;

  void placeAll(const char* type);
  bool place(pugi::xml_node element, BoardRules::Place cell);
  // A thing or a gem by the name that level files give it. False when there is none.
  bool put(const std::string& clip, BoardRules::Place cell, bool isReward);
  void putGem(Special kind, BoardRules::Place cell);
  void openShield(GameItem* shield);
  void addStartGems();
};
