#pragma once
#include "engine/wiring/Container.h"
#include "words/BoardRequests.h"

class GameBoardModel;
class ItemLights;
class LevelModeController;
class LevelRun;
struct Clocks;

// Two pieces change places, however far apart. They stay there, match or no match.
class AnimateSwapWandPiecesCommand : public Command<SwapPiecesVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const SwapPiecesVO& pieces) override;

 private:
  Clocks* clocks_ = nullptr;
  GameBoardModel* model_ = nullptr;
  ItemLights* lights_ = nullptr;
  LevelModeController* levelMode_ = nullptr;
  LevelRun* run_ = nullptr;
};
