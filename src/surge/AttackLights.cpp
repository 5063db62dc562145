#include "surge/AttackLights.h"

#include <algorithm>
#include <cmath>

#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "engine/display/DisplayContainer.h"

void Brush::stroke(Canvas& canvas, const Pose& pose, Point from, Point to, double width, const Paint& paint) {
  const double length = std::hypot(to.x - from.x, to.y - from.y);
  if (length == 0) return;
  const double cosine = (to.x - from.x) / length, sine = (to.y - from.y) / length;
  canvas.fill(
      {0, -width / 2, length, width}, paint.color,
      {pose.matrix * Matrix{cosine, sine, -sine, cosine, from.x, from.y}, pose.opacity * paint.opacity},
      paint.blend);
}

void Brush::below(Canvas& canvas, const Pose& pose, Point left, Point right, double depth,
                  const Paint& paint) {
  if (depth <= 0) return;
  const double width = right.x - left.x;
  canvas.fill({0, 0, width, depth}, paint.color,
              {pose.matrix * Matrix{1, (right.y - left.y) / width, 0, 1, left.x, left.y},
               pose.opacity * paint.opacity},
              paint.blend);
}

double Brush::chance(int number) {
  const double jump = std::sin(number * 12.9898 + 4.1) * 43758.5453;
  return jump - std::floor(jump);
}

void Ornament::show(std::shared_ptr<Ornament> ornament, DisplayContainer& layer, AnimationClock& clock) {
  clock.add(*ornament);
  layer.addChild(std::move(ornament));
}

std::vector<CellRun> cellRunsOf(const GameBoardController& board) {
  const double pitch = GameBoardModel::spacing;
  std::vector<CellRun> runs;
  for (int column = 0; column < BoardRules::columns; ++column) {
    const unsigned cells = board.cellsOf(column);
    for (int row = 0, end; row < BoardRules::rows; row = end + 1) {
      for (end = row; cells >> end & 1;) ++end;
      if (end > row) runs.push_back({column * pitch, row * pitch, end * pitch});
    }
  }
  return runs;
}

void Veil::draw(Canvas& canvas, const Pose& pose) {
  const double comes = std::min(time() / look_.full, 1.0),
               goes = std::min((look_.gone - time()) / (look_.gone - look_.leaves), 1.0);
  const Pose own{pose.matrix, pose.opacity * look_.opacity * std::clamp(std::min(comes, goes), 0.0, 1.0)};
  for (const CellRun& run : cells_)
    canvas.fill({run.x, run.top, 1.0 * GameBoardModel::spacing, run.bottom - run.top}, look_.color, own);
}
