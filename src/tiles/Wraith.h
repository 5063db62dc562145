#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"
#include "words/BoardRules.h"

class EffectKit;
class GameItem;
class ItemKit;

// A hooded shade in the colour of the pieces that it hunts. It says what it has done by the callback that
// came with the order; a new order, or its end, drops that.
class Wraith : public DisplayContainer {
 public:
  using Done = std::function<void()>;

  Wraith(ItemKit& kit, const EffectKit& effects, int colorType, BoardRules::Place cell);

  const int colorType;
  std::weak_ptr<GameItem> targetPiece;
  BoardRules::Place targetCell;  // where that lay when the walk began
  int chains = 0;                // how many it has thrown
  bool isCounted = false;        // the board waits for it

  BoardRules::Place cell() const;

  void rise(Done done);
  void walk(Done done);  // to its target
  void throwChain(Done done);
  void snap() const;  // it has caught something
  void rest();
  void startKoAnimation();  // and it is gone

 private:
  ItemKit& kit_;
  const EffectKit& effects_;
  const std::string frames_;
  std::shared_ptr<Clip> clip_;
  std::weak_ptr<Animation> walk_;

  // Shows one part of its life, to its end or again and again.
  void play(const char* part, double framesPerSecond, Done done = {});
  void leaveTrace();
};
