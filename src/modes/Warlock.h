#pragma once
#include <array>
#include <memory>

#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"

class ItemKit;

// The boss beside the board. He moves while he is on the game clock.
class RedWarlockBoss : public DisplayContainer, public Animation {
 public:
  enum Act { idle, laugh, pillars, burst, swirl, beaten };

  explicit RedWarlockBoss(ItemKit& kit);

  Act activeClip() const { return act_; }
  // A gesture ends by itself. One that is cut short goes on where it was when he makes it again.
  void setActiveClip(Act act);

 protected:
  bool advance() override;

 private:
  ItemKit& kit_;
  std::shared_ptr<Clip> stone_;  // on which he hovers
  std::array<std::shared_ptr<Clip>, 6> clips_;
  Act act_ = idle;
  int ticks_ = 0, laughs_ = 0;
  bool gone_ = false;

  void endAct();
  void idleAgain();
  void sink();
};

// His magic over the board. It plays once and ends itself.
class RedWarlockAttack : public DisplayContainer, public Animation {
 public:
  RedWarlockAttack(ItemKit& kit, RedWarlockBoss::Act attack);

 protected:
  bool advance() override;

 private:
  std::shared_ptr<Clip> clip_;
  int ticks_ = 0;
};
