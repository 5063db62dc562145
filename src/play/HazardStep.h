#pragma once
#include <utility>

#include "engine/wiring/Container.h"
#include "words/GameEvent.h"

// Ghosts, flip tiles and cages act once a turn, but its end asks for them twice: when the board has settled
// after them, the player moves. Only one kind acts in a level, so one memory serves all.
class HazardStep : public Bean {
 public:
  void wire(Wiring& wiring) override {
    // A board from the pool ends the turn, too, and nobody asks a second time.
    for (const auto& begins :
         {GameEvent::INITIALIZE_AND_RESET_VARIABLES, GameEvent::LEVEL_TEARDOWN, GameEvent::OUT_OF_MOVES})
      wiring.on(begins, [this] { hasActed_ = false; });
  }

  void act() { hasActed_ = true; }
  // True for the second call of a turn, which ends it.
  bool endsTurn() { return std::exchange(hasActed_, false); }

 private:
  bool hasActed_ = false;
};
