#pragma once
#include "board/BoardRequests.h"
#include "engine/wiring/Container.h"

class EffectKit;
class GameBoardModel;

// Praises a long cascade with a word, shown and spoken. While one praise is on the board, others are dropped.
class ShowTextApprovalCommand : public Command<ShowTextApprovalVO> {
 public:
  void wire(Wiring& wiring) override {
    wiring.inject(kit_);
    wiring.inject(model_);
  }
  void execute(const ShowTextApprovalVO& request) override;

 private:
  EffectKit* kit_ = nullptr;
  GameBoardModel* model_ = nullptr;
};
