#pragma once
#include <memory>
#include <vector>

#include "engine/display/DisplayObject.h"
#include "engine/motion/AnimationClock.h"
#include "engine/motion/Steps.h"

class DisplayContainer;
class GameBoardController;

// What the attacks are painted with, beside pictures.
namespace Brush {
struct Paint {
  Color color;
  double opacity = 1;
  Blend blend = Blend::normal;
};
void stroke(Canvas& canvas, const Pose& pose, Point from, Point to, double width, const Paint& paint);
// What lies below the line between two points, so deep.
void below(Canvas& canvas, const Pose& pose, Point left, Point right, double depth, const Paint& paint);
// Jumps about from 0 to 1, the same for the same number each time.
double chance(int number);
}  // namespace Brush

// An ornament that is painted anew in each step and ends itself. Nothing waits for it.
class Ornament : public DisplayObject, public Animation {
 public:
  explicit Ornament(double seconds) : seconds_(seconds) { touchable = false; }
  static void show(std::shared_ptr<Ornament> ornament, DisplayContainer& layer, AnimationClock& clock);

  Rectangle localBounds() const override { return {}; }

 protected:
  double time() const { return steps_ * stepSeconds; }
  bool advance() override { return ++steps_ * stepSeconds < seconds_; }
  void finished() override { dispose(); }
  void onDispose() override { Animation::stop(); }

 private:
  const double seconds_;
  int steps_ = 0;
};

// The rows of a column that have cells, as the corners of the first and the end of the last, without gaps.
struct CellRun {
  double x, top, bottom;
};
std::vector<CellRun> cellRunsOf(const GameBoardController& board);

// A colour over all cells that comes, stays and goes.
class Veil : public Ornament {
 public:
  struct Look {
    Color color;
    double opacity, full, leaves, gone;  // seconds
  };
  Veil(const GameBoardController& board, const Look& look)
      : Ornament(look.gone), look_(look), cells_(cellRunsOf(board)) {}

 protected:
  void draw(Canvas& canvas, const Pose& pose) override;

 private:
  const Look look_;
  const std::vector<CellRun> cells_;
};
