#pragma once
#include <memory>
#include <string>

#include "engine/Random.h"
#include "engine/display/Image.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "engine/text/DigitText.h"
#include "engine/wiring/Container.h"

class Assets;
class GameBoardMediator;
class GameBoardView;

// What effects are made of and move with. An effect is a node in one of the board's layers with tweens upon
// it; it ends itself, or with its layer, and nothing of the game waits for it.
class EffectKit : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // Off where nobody looks, such as in a program that plays thousands of levels: then effects that only
  // please the eye are left out.
  bool watched = true;

  // Chance for the eye only: a game takes the same course whether it is watched or not.
  mutable Random random;

  Clocks& clocks() const { return *clocks_; }
  const Assets& assets() const { return *assets_; }
  // The layers of the board; null when it isn't shown, or not to anybody.
  GameBoardView* board() const;

  // Turns about its middle and takes no touches.
  std::shared_ptr<Image> picture(const std::string& name) const;
  // The same, made of light.
  std::shared_ptr<Image> light(const std::string& name) const;
  // Digits from the pictures whose names begin with `family`.
  std::shared_ptr<DigitText> number(const std::string& family, const std::string& text) const;

  // Adds a node to a layer, at a place there.
  static void put(std::shared_ptr<DisplayObject> node, DisplayContainer& layer, Point place);
  // Ends the tween's target together with the tween.
  static void endWith(Tween& last);

 private:
  Clocks* clocks_ = nullptr;
  Assets* assets_ = nullptr;
  GameBoardMediator* board_ = nullptr;
};

// A command that shows something.
template <class Data>
class EffectCommand : public Command<Data> {
 public:
  void wire(Wiring& wiring) override { wiring.inject(effects_); }

 protected:
  EffectKit* effects_ = nullptr;
};
