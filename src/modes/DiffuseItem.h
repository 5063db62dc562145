#pragma once
#include "board/MatchPiece.h"

class Label;
class LumarixTheme;

// A goblin bomb: a piece of its colour with a number that counts down. Near its end it glows and trembles,
// faster with each step. At 0 the level is lost, unless the same move puts it out.
class DiffuseItem : public MatchPiece, public Animation {
 public:
  // `colour` is a type code.
  DiffuseItem(ItemKit& kit, LumarixTheme& theme, int colour, int count);

  int remainingCount() const { return remainingCount_; }
  void updateRemainingCount();  // one step
  // On the game clock it ticks by itself, unless this holds it. Others wait for the player's turns.
  bool pauseCounter = false;

  static constexpr double lastBreath = 0.2;  // from its end to the burst
  void swell(double seconds);                // over its neighbours, before that
  void animateDiffuseItemDestruction() override;

 protected:
  bool advance() override;

 private:
  int remainingCount_;
  int frames_ = 0, trembles_ = 0;
  double glowSeconds_ = 0, trembleSeconds_ = 0;
  Clip* glow_ = nullptr;
  Image* halo_ = nullptr;  // lights up the cells around, too
  Label* number_ = nullptr;

  void glow();
  void tremble();
};
