#pragma once
#include "engine/display/Geometry.h"

class GameItem;

// A great light behind a big number.
struct BurstVO {
  enum Kind { sun, darezido, water } kind = sun;
  double scale = 1;
  Point centre;  // in the board's funFontBurstContainer
};

// A piece that breaks into splinters.
struct CrackedPieceVO {
  GameItem* piece = nullptr;  // may be missing
  int count = 0;
};
