#pragma once
#include "engine/wiring/Container.h"
#include "words/BoardRequests.h"

class GameBoardModel;

// Two items change cells in the grid. They still stand where they were.
class SwapPiecesCommand : public Command<SwapPiecesVO> {
 public:
  void wire(Wiring& wiring) override { wiring.inject(model_); }
  void execute(const SwapPiecesVO& pieces) override;

 private:
  GameBoardModel* model_ = nullptr;
};

// Two items move to their cells; each sends "animateEnd" when it is there, the first one first.
class AnimateSwapPiecesCommand : public Command<SwapPiecesAnimationVO> {
 public:
  void execute(const SwapPiecesAnimationVO& pieces) override;
};
