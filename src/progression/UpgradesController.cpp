#include "progression/UpgradesController.h"

#include <algorithm>

#include "player/GameDataController.h"
#include "player/Saturating.h"
#include "progression/Upgrades.h"
#include "words/UpgradesEvent.h"

void UpgradesController::wire(Wiring& wiring) {
  wiring.inject(player_);
}

void UpgradesController::begin() {
  atBegin_ = state();
}

void UpgradesController::end() {
  if (state() != atBegin_) player_->savePlayerProgress();
}

void UpgradesController::buy(int path) {
  const int step = bought(path);
  (*player_->playerData).*upgradePaths[path].count = step + 1;
  saturatingAdd(player_->playerData->playerStarsSpent, UpgradePath::cost(step));
}

void UpgradesController::undo() {
  restore(atBegin_);
}

void UpgradesController::reset() {
  restore({});
}

// A saved record may hold any number.
int UpgradesController::bought(int path) const {
  return std::clamp((*player_->playerData).*upgradePaths[path].count, 0, UpgradePath::length);
}

bool UpgradesController::isForSale(int path, int step) const {
  return step < UpgradePath::length && step == bought(path) &&
         player_->starsAvailable() >= UpgradePath::cost(step);
}

bool UpgradesController::isAnUpgradeAvailable() const {
  for (int path = 0; path < static_cast<int>(upgradePaths.size()); ++path)
    if (isForSale(path, bought(path))) return true;
  return false;
}

UpgradesController::Place UpgradesController::suggestion() const {
  for (int path = 0; path < static_cast<int>(upgradePaths.size()); ++path)
    if (const int next = bought(path); next < UpgradePath::length) return {path, next};
  return {};
}

UpgradesController::State UpgradesController::state() const {
  State state{.starsSpent = player_->playerData->playerStarsSpent};
  for (size_t path = 0; path < upgradePaths.size(); ++path)
    state.counts[path] = (*player_->playerData).*upgradePaths[path].count;
  return state;
}

void UpgradesController::restore(const State& state) {
  send(UpgradesEvent::SET_UPGRADES_COUNT_VALUES, state.counts);
  player_->playerData->playerStarsSpent = state.starsSpent;
}
