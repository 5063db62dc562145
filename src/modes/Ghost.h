#pragma once
#include "board/MatchPiece.h"

// A ghost that carries a gem: a piece of its colour, by day and by night.
class Ghost : public MatchPiece, public Animation {
 public:
  Ghost(ItemKit& kit, int colour);  // a type code

  void animateIdle();
  void startSpawnAnimation();  // rises out of the ground, tells when it has, and idles
  void animateCapturedGhost() override;
  void warn(bool escapesNext);   // a light pulses behind it as long as it is about to
  void stretch(double seconds);  // on its way up
  void flyUp(double delay);      // it got away

 protected:
  bool advance() override;

 private:
  Clip &spawn_, &caught_;
  Clip* active_ = nullptr;  // of these two
  Image* halo_ = nullptr;
  int ticks_ = 0;

  Clip& addClip(const std::shared_ptr<Clip>& clip);
  void show(Clip& clip);
  void fade();
};
