#pragma once
#include "media/EffectKit.h"
#include "words/BoardRequests.h"

class GameBoardModel;
class TextRoom;

// Praises a long cascade with a word, shown and spoken. While one praise is on the board, others are dropped.
class ShowTextApprovalCommand : public EffectCommand<ShowTextApprovalVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const ShowTextApprovalVO& request) override;

 private:
  GameBoardModel* model_ = nullptr;
  TextRoom* room_ = nullptr;
};
