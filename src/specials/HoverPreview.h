#pragma once
#include <vector>

#include "engine/wiring/Container.h"
#include "words/BoardRules.h"

class DragController;
class GameBoardController;
class GameBoardMediator;
class GameBoardModel;
class GameStateController;
class ItemLights;
class LevelRun;
class PowerupsController;

// While a power item is carried over the board, what it would hit trembles, and the tiles beneath light up
// now and then. Where a drop would be refused it shows nothing.
class HoverPreview : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  DragController* drag_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameStateController* state_ = nullptr;
  ItemLights* lights_ = nullptr;
  LevelRun* run_ = nullptr;
  PowerupsController* items_ = nullptr;
  int drags_ = 0;           // the number of the present one: an older timer ends
  int untilPulse_ = 0;      // ticks
  BoardRules::Place cell_;  // below the item at the last look
  bool carries_ = false, hisses_ = false;
  std::vector<BoardRules::Place> targets_;  // of that look

  void begin();
  void end();
  void tick();
  void follow();
  BoardRules::Place cellBelow() const;
  bool works(BoardRules::Place cell) const;  // the item in hand, if it were let go there
  // Shows what would be hit now. True when there is something.
  bool preview(bool pulses);
  void hiss(bool on);
  void pulse(BoardRules::Place cell) const;
  void pulseCross(BoardRules::Place cell) const;

  void show(int powerItem, BoardRules::Place cell, bool pulses);
  void showHammer(BoardRules::Place cell, bool pulses);
  void showLightning(BoardRules::Place cell, bool pulses);
  void showBomb(BoardRules::Place cell, bool pulses);
  void showWand(BoardRules::Place cell, bool pulses);
};
