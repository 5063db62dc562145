#include "board/GameBoardClickLocationController.h"

#include <cmath>
#include <cstdlib>

#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "words/GameBoardEvent.h"

void GameBoardClickLocationController::wire(Wiring& wiring) {
  using Self = GameBoardClickLocationController;
  wiring.inject(state_);
  wiring.on(GameBoardEvent::GRID_SENSOR_MOUSE_DOWN, this, &Self::touchDown);
  wiring.on(GameBoardEvent::GRID_SENSOR_MOUSE_MOVE, this, &Self::move);
  wiring.on(GameBoardEvent::GRID_SENSOR_CLICK, this, &Self::tap);
}

void GameBoardClickLocationController::remember(Point place) {
  x_ = static_cast<int>(place.x);
  y_ = static_cast<int>(place.y);
}

void GameBoardClickLocationController::locate(Point place) {
  remember(place);
  const double spacing = GameBoardModel::spacing;
  cell_ = {static_cast<int>(std::floor(x_ / spacing)), static_cast<int>(std::floor(y_ / spacing))};
}

void GameBoardClickLocationController::touchDown(Point place) {
  moves_ = 0;
  locate(place);
}

void GameBoardClickLocationController::tap(Point place) {
  locate(place);
  send(GameBoardEvent::GRID_LOCATION_SELECTED, cell_);
}

void GameBoardClickLocationController::move(Point place) {
  // The first moves say too little about where the finger wants to go. A push that comes to nothing gets a
  // second chance at the fourth.
  ++moves_;
  if (moves_ != 3 && moves_ != 4) return;
  const int dx = static_cast<int>(place.x) - x_, dy = static_cast<int>(place.y) - y_;
  if (state_->takesPushes()) {
    if (std::abs(dx) < std::abs(dy))
      direction_ = dy < 0 ? up : down;
    else
      direction_ = dx > 0 ? right : left;
    send(GameBoardEvent::GRID_LOCATION_PUSH_ITEM, cell_);
  }
  remember(place);
}
