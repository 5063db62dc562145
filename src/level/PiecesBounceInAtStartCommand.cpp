#include "level/PiecesBounceInAtStartCommand.h"

#include <algorithm>

#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "board/GameStateController.h"
#include "board/MovePiecesController.h"
#include "engine/Random.h"
#include "play/LevelRun.h"
#include "words/GameEvent.h"
#include "words/GamePieceEvent.h"
#include "words/GameStateEvent.h"

namespace {
constexpr int columns = GameBoardModel::columns;
constexpr double lift = 645;  // the height of the whole board

enum class Order { leftToRight = 1, rightToLeft, outsideIn, middleOutward };

// The columns that fall in a step, and whether another step follows.
struct Step {
  std::vector<int> columns;
  bool last;
};
Step stepOf(Order order, int step) {
  switch (order) {
    case Order::leftToRight:
      return {{step}, step == columns - 1};
    case Order::rightToLeft:
      return {{columns - 1 - step}, step == columns - 1};
    case Order::outsideIn:
      return {{columns - 1 - step, step}, step == columns / 2 - 1};
    case Order::middleOutward:
      break;
  }
  return {{columns / 2 - 1 - step, columns / 2 + step}, step == columns / 2 - 1};
}
}  // namespace

void PiecesBounceInAtStartCommand::wire(Wiring& wiring) {
  wiring.inject(board_);
  wiring.inject(model_);
  wiring.inject(state_);
  wiring.inject(run_);
  wiring.inject(moves_);
  wiring.inject(random_);
}

void PiecesBounceInAtStartCommand::execute() {
  if (!board_->view) return;
  if (!state_->isDropping) {
    send(GameStateEvent::IS_DROPPING, true);
    // The view hears the landings; a restart empties the count, and the next entrance listens anew.
    auto landed = [view = board_->view, moves = moves_, events = &events()] {
      if (--moves->pieceRollCallCount > 0) return;
      view->off(GamePieceEvent::DROP_TWEEN_COMPLETE, moves);
      events->send(GameEvent::SHOW_BEGIN_MESSAGE);
    };
    board_->view->on(GamePieceEvent::DROP_TWEEN_COMPLETE, moves_, run_->only(landed));
  }
  const int draw = static_cast<int>(std::ceil(random_->next() * 4));
  const Order order = draw == 0 ? Order::middleOutward : static_cast<Order>(draw);

  for (const auto& column : model_->grid)
    for (const auto& item : column)
      if (item) {
        item->y -= lift;
        ++moves_->pieceRollCallCount;  // all at once: columns without cells may part a board in two
      }

  run_->playTimer(300, [order, model = model_, step = 0](Timer& timer) mutable {
    const auto isEmpty = [&](const Step& columns) {
      return std::ranges::all_of(columns.columns, [&](int column) {
        return std::ranges::none_of(model->grid[column], [](const auto& item) { return item != nullptr; });
      });
    };
    Step now = stepOf(order, step++);
    while (!now.last && isEmpty(now)) now = stepOf(order, step++);  // a narrow board is filled sooner
    double delay = 0.2;                                             // the lower a piece, the sooner it falls
    for (int row = 0; row < GameBoardModel::rows; ++row, delay -= 0.02)
      for (const int column : now.columns)
        if (GameItem* item = model->item(column, row))
          item->drop(2000 - 25 * row, row * GameBoardModel::spacing - item->y, delay);
    if (now.last) timer.stop();
  });
}
