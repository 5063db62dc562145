#pragma once
#include "engine/wiring/Container.h"

class GameDataController;

// Day and night take turns: after ten won levels by themselves, and whenever the player pays for it. Whoever
// shows the map has it built anew afterwards.
class TidesOfTime : public Bean {
 public:
  void wire(Wiring& wiring) override;

  void turn();
  void turnWhenDue();  // before the map's pictures are chosen

 private:
  GameDataController* player_ = nullptr;
};
