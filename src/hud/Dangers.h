#pragma once
#include <string_view>

#include "engine/wiring/Container.h"

class GameBoardController;
class GameBoardModel;
class GameItem;
class WraithTileController;
struct PlayerDataVO;

// The dangers that the mentor tells of when a level first has them, and points at.
class Dangers : public Bean {
 public:
  struct Kind {
    std::string_view name;     // in the tips file
    bool PlayerDataVO::*told;  // where it is noted
    bool (*isAt)(const Dangers&, const GameItem&);
  };
  static const Kind kinds[5];

  void wire(Wiring& wiring) override;
  // What stands in its cell, the lowest one if there are several; null: there is none. So it is for a name
  // of no danger.
  const GameItem* find(std::string_view name) const;

 private:
  GameBoardController* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  WraithTileController* wraiths_ = nullptr;
};
