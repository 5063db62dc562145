#include "board/GameBoardMediator.h"

#include <cmath>
#include <utility>

#include "board/GameBoardView.h"
#include "board/GameStateController.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "words/BoardState.h"
#include "words/GameBoardEvent.h"
#include "words/GameEvent.h"
#include "words/GameStateEvent.h"

namespace {
constexpr double longestWait = 0.3;  // of a finger that was faster than the board
constexpr double shortestPush = 12;
}  // namespace

void GameBoardMediator::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(state_);
  wiring.on(GameStateEvent::GAMEBOARD_IS_READY, this, [this] {
    if (const auto end = std::exchange(touchEnded_, std::nullopt))
      clocks_->global.delay(0, [this, end = *end] { pushesLate(end); });  // when all have heard of it
  });
  wiring.view(this, &GameBoardMediator::viewAdded, &GameBoardMediator::viewRemoved);
}

void GameBoardMediator::viewAdded(GameBoardView& board) {
  view = &board;
  send(GameEvent::LEVEL_START_UP);
  board.gridSensorContainer->on(DisplayEvent::TOUCH, this, &GameBoardMediator::touched);
}

void GameBoardMediator::viewRemoved(GameBoardView& board) {
  board.gridSensorContainer->off(DisplayEvent::TOUCH, this);
  view = nullptr;
}

void GameBoardMediator::fadeOut() {
  if (!view) return;
  for (const auto& layer : {view->container4, view->centeringContainer})
    tween(clocks_->global, layer, 0.4)->fadeTo(0);
}

void GameBoardMediator::addBehind(const std::shared_ptr<View>& added) {
  send(GameEvent::ADD_VIEW, added);
  if (DisplayContainer* layer = added->parent(); layer && view)
    layer->setIndex(*added, layer->indexOf(*view));
}

void GameBoardMediator::touched(const Event& event) {
  const Touch& touch = *event.as<Touch>();
  const Point place{touch.place.x - view->centeringContainer->x, touch.place.y - view->centeringContainer->y};
  switch (touch.phase) {
    case Touch::Phase::began:
      event.stopped = true;
      touchAccepted_ = state_->takesTaps();
      touchSwapped_ = false;
      touchBegan_ = place;
      touchEnded_.reset();
      touchIsFresh_ = clocks_->global.delay(longestWait, [] {});
      if (touchAccepted_) send(GameBoardEvent::GRID_SENSOR_MOUSE_DOWN, place);
      break;
    case Touch::Phase::moved:
      event.stopped = true;
      // The moves of a finger that came down on a locked board would count on from the last one.
      if (!touchAccepted_) {
        pushesLate(place);
        break;
      }
      send(GameBoardEvent::GRID_SENSOR_MOUSE_MOVE, place);
      touchSwapped_ |= state_->isState(BoardState::PIECES_SWAPPING);
      break;
    case Touch::Phase::ended:
      if (pushesLate(place)) break;
      if (!touchAccepted_ && !state_->takesTaps()) touchEnded_ = place;
      // A finger that lingers until its pieces are back has had its move, and selects nothing.
      if (state_->takesTaps() && !touchSwapped_) send(GameBoardEvent::GRID_SENSOR_CLICK, place);
      break;
  }
}

// Whoever plays fast pushes the next piece while the last ones still settle. The board opens under his
// finger, and what he has begun counts.
bool GameBoardMediator::pushesLate(Point place) {
  const bool isPush = std::hypot(place.x - touchBegan_.x, place.y - touchBegan_.y) >= shortestPush;
  if (touchAccepted_ || !isPush || !touchIsFresh_ || !touchIsFresh_->isRunning() || !state_->takesPushes())
    return false;
  touchAccepted_ = true;
  send(GameBoardEvent::GRID_SENSOR_MOUSE_DOWN, touchBegan_);
  for (int i = 0; i < 3; ++i) send(GameBoardEvent::GRID_SENSOR_MOUSE_MOVE, place);  // the third one pushes
  touchSwapped_ = state_->isState(BoardState::PIECES_SWAPPING);
  return true;
}
