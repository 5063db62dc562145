#pragma once
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"

struct Clocks;
class EffectKit;
class GameBoardModel;
class GameStateController;
class LevelRun;
class MatchPiece;
class Random;

// Fills the cells that were drained into the surge pool with pieces that allow a move, and gives the board
// back to the player.
class ReplenishGemsFromSurgePoolController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  Clocks* clocks_ = nullptr;
  EffectKit* effects_ = nullptr;
  GameBoardModel* model_ = nullptr;
  LevelRun* run_ = nullptr;
  Random* random_ = nullptr;
  GameStateController* state_ = nullptr;
  int flying_ = 0;
  bool hasLooked_ = false;

  void announce();
  void showText(const char* picture, double y);
  std::vector<std::shared_ptr<MatchPiece>> calculateNewBoard();
  void unlockPieces();
  bool draw(std::vector<std::shared_ptr<MatchPiece>>& pieces, bool runsMayStand = false);
  void sendPieces(const std::vector<std::shared_ptr<MatchPiece>>& pieces);
  void landed();
  void lookForMove();
};
