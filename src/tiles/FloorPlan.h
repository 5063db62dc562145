#pragma once
#include <vector>

#include "engine/wiring/Container.h"
#include "words/BoardRules.h"
#include "words/LevelElement.h"

class GameDataController;
class MapDataSourceController;

// What the level in play says of the special cells of its floor.
class FloorPlan : public Bean {
 public:
  void wire(Wiring& wiring) override;

  struct Cell {
    BoardRules::Place place;
    pugi::xml_node element;
  };
  // All cells of one kind ("TileShadow"), in the order of the level file. What lies beside the grid is left
  // out.
  std::vector<Cell> cells(const char* clip) const;
  LevelElement level() const;

 private:
  GameDataController* player_ = nullptr;
  MapDataSourceController* levels_ = nullptr;
};
