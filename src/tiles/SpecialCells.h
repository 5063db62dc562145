#pragma once
#include "engine/wiring/Container.h"

class EffectKit;
class FloorPlan;
class GameBoardController;
class GameBoardMediator;
class GameBoardModel;
class ItemKit;

// Puts up the magic barriers of a level, each in place of a piece.
class AddMagicBarrierTileCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  EffectKit* effects_ = nullptr;
  FloorPlan* floor_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  ItemKit* kit_ = nullptr;
};

// Some cells begin without a piece; the first cascade fills them.
class AddEmptyTileSpaceAtStartCommand : public Command<> {
 public:
  void wire(Wiring& wiring) override;
  void execute() override;

 private:
  FloorPlan* floor_ = nullptr;
  GameBoardModel* model_ = nullptr;
};
