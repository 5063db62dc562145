#include "board/HintController.h"

#include "board/GameStateController.h"
#include "board/GemHint.h"
#include "engine/motion/Clocks.h"
#include "words/BoardState.h"
#include "words/GameEvent.h"
#include "words/MessagingEvent.h"

void HintController::wire(Wiring& wiring) {
  using Self = HintController;
  wiring.inject(state_);
  wiring.inject(clocks_);
  timer_.emplace(clocks_->timers, 10000, [this] { tick(); });
  wiring.on(GameEvent::HINT_TIMER_START, this, [this] { timer_->start(); });
  // A wraith may chain the last move while the player looks at it.
  for (const auto& outdated : {GameEvent::HINT_RESET, GameEvent::OUT_OF_MOVES})
    wiring.on(outdated, this, &Self::restart);
  wiring.on(GameEvent::DISPLAY_GEM_HINT, this, [this] { visible_ = true; });
  wiring.on(GameEvent::LOOP_CYCLE_PAUSE, this, &Self::pause);
  wiring.on(GameEvent::LOOP_CYCLE_RESUME, this, &Self::resume);
  wiring.on(MessagingEvent::SHOW_TIP, this, [this] { timer_->stop(); });
  wiring.on(MessagingEvent::CURRENT_TIP_REMOVED, this, [this] { timer_->start(); });
  for (const auto& end : {GameEvent::LEVEL_TEARDOWN, GameEvent::LEVEL_ABANDONED, GameEvent::SHOW_LAST_HURRAH,
                          GameEvent::LEVEL_COMPLETE, GameEvent::HINT_TIMER_STOP})
    wiring.on(end, this, &Self::stop);
  wiring.on(GameEvent::LEVEL_FAILED, this, &Self::stop);
}

void HintController::tick() {
  if (state_->isState(BoardState::LEVEL_COMPLETE)) return send(GameEvent::HINT_TIMER_STOP);
  if (state_->isReady()) send(GameEvent::HINT_SHOW);
}

void HintController::restart() {
  timer_->stop();
  if (!paused_) timer_->start();
  removeHint();
}

void HintController::stop() {
  timer_->stop();
  removeHint();
}

void HintController::pause() {
  if (paused_) return;
  paused_ = true;
  timer_->stop();
}

void HintController::resume() {
  if (!paused_) return;
  paused_ = false;
  timer_->start();
}

void HintController::removeHint() {
  visible_ = false;
  if (gemHint) gemHint->dispose();
  gemHint = nullptr;
}
