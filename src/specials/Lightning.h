#pragma once
#include "engine/wiring/Container.h"
#include "words/BoardRequests.h"

class CellHit;
class GameBoardModel;
class ItemLights;
class LevelModeController;
class LevelRun;
class PowerupsController;
class Random;
class SpecialPieceAnimationCountController;

// Lightning strikes a piece and leaps from there to every other one of its kind, twenty a second.
class AddBrokenGemPiecesForLightningCommand : public Command<AddBrokenGemPiecesVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const AddBrokenGemPiecesVO& request) override;

 private:
  CellHit* cellHit_ = nullptr;
  GameBoardModel* model_ = nullptr;
  ItemLights* lights_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
  LevelRun* run_ = nullptr;
  PowerupsController* items_ = nullptr;
  Random* random_ = nullptr;
  SpecialPieceAnimationCountController* count_ = nullptr;
};
