#pragma once
#include <memory>
#include <vector>

#include "engine/display/Clip.h"
#include "engine/display/DisplayContainer.h"
#include "engine/wiring/Container.h"
#include "words/BoardRequests.h"

class AnimationClock;
class Assets;
class GameBoardModel;
class GameItem;
class HintController;
class Tween;
struct Clocks;

// Two arrows that sway between a piece and the cell to move it to. Both pieces lean towards each other.
class GemHint : public DisplayContainer {
 public:
  GemHint(const Assets& assets, AnimationClock& clock, const DisplayGemHintVO& hint);

  // The piece leans so many pixels towards the other one and back, as long as the hint shows.
  void lean(AnimationClock& clock, GameItem& piece, Point way);

 protected:
  void onDispose() override;

 private:
  struct Leaning {
    std::shared_ptr<Clip> clip;
    Point rest;
    std::shared_ptr<Tween> sway;
  };
  std::vector<Leaning> leaning_;
};

class DisplayGemHintCommand : public Command<DisplayGemHintVO> {
 public:
  void wire(Wiring& wiring) override;
  void execute(const DisplayGemHintVO& hint) override;

 private:
  GameBoardModel* model_ = nullptr;
  HintController* hints_ = nullptr;
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
};
