#pragma once
#include <vector>

#include "engine/wiring/Container.h"
#include "words/BoardRules.h"

class CellHit;
class GameBoardModel;
class GemLights;
class LevelRun;
class MegaTextDataController;
struct Clocks;
struct FireRainbowVO;

// A Rainbow stretches two beams to the edges of the board. Then they clear three rows or three columns.
class Rainbow : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // So many stretch their beams now.
  int burning() const { return burning_; }

 private:
  CellHit* cellHit_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GemLights* lights_ = nullptr;
  LevelRun* run_ = nullptr;
  MegaTextDataController* texts_ = nullptr;
  int burning_ = 0;

  void fire(const FireRainbowVO& request);
  void tremble(const std::vector<BoardRules::Place>& cells);
  void strike(const std::vector<BoardRules::Place>& cells);
};
