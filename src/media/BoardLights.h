#pragma once
#include <memory>
#include <optional>

#include "engine/display/Geometry.h"
#include "engine/motion/Timer.h"
#include "engine/wiring/Container.h"

class DisplayObject;
class EffectKit;
class GameBoardModel;
class GameBoardView;
class GameStateController;
class GlobalPrefsModel;
struct Clocks;
struct BlastVO;
struct GrandRunVO;
struct ShowBurstMultiplierVO;

// The whole board answers to great moments. Light runs along a run of four, and five send a ring over the
// board. From the fourth run of a cascade on, the stones of the frame light up one after the other, and the
// board gets small kicks that grow. While it waits for the player, a piece glints now and then.
class BoardLights : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  Clocks* clocks_ = nullptr;
  EffectKit* effects_ = nullptr;
  GameBoardModel* model_ = nullptr;
  GameStateController* state_ = nullptr;
  GlobalPrefsModel* preferences_ = nullptr;
  std::optional<Timer> glints_;
  std::weak_ptr<DisplayObject> round_;  // the last light that runs round the frame

  GameBoardView* board() const;  // null where nobody wants to see lights
  void lightRun(const GrandRunVO& run);
  void lightBlast(const BlastVO& blast);
  void sendRing(const GameBoardView& board, Point middle, int type);  // over the board, from there
  void answerCascade(const ShowBurstMultiplierVO& run);
  void lightFrame(const GameBoardView& board, int beyond);  // the fourth run, so many
  void glint();
  void kick(const GameBoardView& board, double depth);
};
