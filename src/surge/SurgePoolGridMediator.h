#pragma once
#include "engine/wiring/Container.h"

class EffectKit;
struct Clocks;
class GameDataController;
class GlobalPrefsModel;
class LevelRun;
class Random;
class SurgePoolGridView;
class ParticleSystemController;

// Moves the pool below the board: its water, a splash where something lands, and the shake after it has
// swallowed a board, whose end answers the game.
class SurgePoolGridMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  Clocks* clocks_ = nullptr;
  EffectKit* effects_ = nullptr;
  GameDataController* player_ = nullptr;
  GlobalPrefsModel* preferences_ = nullptr;
  ParticleSystemController* particles_ = nullptr;
  LevelRun* run_ = nullptr;
  Random* random_ = nullptr;
  SurgePoolGridView* view_ = nullptr;  // null while it isn't shown

  void viewAdded(SurgePoolGridView& pool);
  void viewRemoved(SurgePoolGridView&) { view_ = nullptr; }
  void toggleVisualFx(bool on);
  void splash();
  void swallow(double x);
  void shake();
};
