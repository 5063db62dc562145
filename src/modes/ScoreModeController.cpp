#include "modes/ScoreModeController.h"

#include <algorithm>

#include "board/GameStateController.h"
#include "words/BoardState.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/GlimraUtils.h"

void ScoreModeController::wire(Wiring& wiring) {
  wiring.inject(state_);
  wiring.on(GameModeEvent::SET_PLAY_MODE, this, &ScoreModeController::setPlayMode);
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, [this] { currentScore = prizesInFlight_ = 0; });
  wiring.on(GameModeEvent::INCREMENT_SCORE_MODE_CURRENT_COUNT, this, &ScoreModeController::updateScore);
  wiring.on(GameEvent::PRIZES_IN_FLIGHT, this, &ScoreModeController::countPrizes);
}

void ScoreModeController::setPlayMode(const PlayModeVO& mode) {
  if (mode.mode != "score") return;
  scoreGoal = mode.goal;
  scoreGoalString = GlimraUtils::commafyNumberToString(scoreGoal);
}

void ScoreModeController::updateScore(int score) {
  currentScore = std::min(score, scoreGoal);
  // The tally's stars score, too, and a second end would set the meter's bonus anew.
  if (currentScore < scoreGoal || state_->isOver()) return;
  send(GameModeEvent::SCORE_MODE_GOAL_COMPLETE);
}

void ScoreModeController::countPrizes(int change) {
  prizesInFlight_ += change;
  if (change < 0 && state_->isState(BoardState::AWAITS_PRIZE)) send(GameEvent::CHECK_FOR_GOAL_COMPLETE);
}
