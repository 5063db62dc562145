#include "specials/AnimateGemsRearingUpCommand.h"

#include "board/MatchPiece.h"
#include "engine/motion/Clocks.h"
#include "level/LevelRun.h"
#include "words/GamePieceEvent.h"
#include "words/SoundEvent.h"

namespace {
constexpr Point surgeDial{-236, 518};  // beside the board, in its own coordinates

void launch(const std::shared_ptr<GameItem>& piece, LevelRun& run, AnimationClock& clock) {
  static_cast<MatchPiece&>(*piece).startSpinMatchPiece();
  const double seconds = piece->col / 20.0 + 0.7;
  run.tween(clock, piece, seconds, Ease::quadOut)
      ->along(Path::through({{piece->x + 15, piece->y - 15}, surgeDial}))
      .onComplete([&item = *piece] { item.killThisClass(); });
  run.tween(clock, piece, 0.3 * seconds, Ease::quadOut)->fadeTo(0).scaleTo(0.5).delay(0.7 * seconds);
}
}  // namespace

void AnimateGemsRearingUpCommand::wire(Wiring& wiring) {
  wiring.inject(run_);
  wiring.inject(clocks_);
}

void AnimateGemsRearingUpCommand::execute(const GameItemList& pieces) {
  auto tick = [pieces, next = std::size_t{0}, &events = events(), run = run_,
               clocks = clocks_](Timer& timer) mutable {
    if (next > 0) events.send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_GEM_FLY);
    if (next < pieces.size()) return launch(pieces[next++], *run, clocks->path);
    // The last ones are still in the air; the board needn't wait for them.
    timer.stop();
    events.send(GamePieceEvent::ANIMATE_TS_END);
    events.send(GameEvent::DECREMENT_REMOVE_MATCH_ANIMATION_COUNT);
  };
  run_->playTimer(150, std::move(tick));
}
