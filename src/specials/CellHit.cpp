#include "specials/CellHit.h"

#include <utility>

#include "board/BonusBadge.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "engine/Random.h"
#include "media/EffectKit.h"
#include "media/ParticleSystemController.h"
#include "media/Shatter.h"
#include "play/PlayModeController.h"
#include "player/GameDataController.h"
#include "specials/Firing.h"
#include "words/BoardRequests.h"
#include "words/GameEvent.h"
#include "words/RemoveTilesVO.h"
#include "words/SoundEvent.h"

// The whole difference between the hitters.
struct CellHit::Rule {
  enum Wraith { stands, fallsIfFree, falls };
  enum Snow {
    clearedAlong,  // it doesn't count
    breaksAlong,   // it breaks, and the rest goes on
    breaks,        // it breaks, and nothing else happens
    breaksFirst,   // the same, before the cell is gilded
    shields,       // it keeps the cell as it is
    losesStep,
  };
  enum Gems { spared, clearedThenFire, fireFromCell };
  static constexpr int never = 99;

  Hitter by;
  Trigger trigger = Trigger::special;  // what a gem is told that it sets off
  Wraith wraith = stands;
  bool hitsHeld = false;  // also what a prison tile holds
  bool hitsItems =
      true;  // board items feel it; otherwise they, surge stones, shadows and barriers are spared
  bool dissolvesTiles = false;  // shadows and barriers
  Snow snow = clearedAlong;
  Gems strongGems = clearedThenFire;  // Darezido and Rainbow; they leave by their own fire
  Gems crossGems = clearedThenFire;   // Starfire and Orion
  bool tellsDefusal = true;
  bool catchesAllGhosts = true;  // else a lock protects them
  // The power item's upgrades from which on a lock goes whole; before that it loses a step.
  int PlayerDataVO::*upgrades = nullptr;
  int chainWhole = never, iceWhole = never;
  bool locksHold = true;        // else chain and ice are cleared along with their piece
  bool iceDropsPieces = false;  // what its last step sets free falls at once
  int stoneFrom = never;        // upgrades from which a stone loses a step, and with the last one its piece
  bool breaksStones = false;    // stones and surge stones are cleared with their piece
  bool dropsBadges = false;
  bool bursts = false;
};

const CellHit::Rule& CellHit::ruleOf(Hitter by) {
  using R = Rule;
  static const Rule rules[] = {
      {.by = Hitter::gem, .wraith = R::falls, .catchesAllGhosts = false, .iceDropsPieces = true},
      {.by = Hitter::darezido,
       .wraith = R::fallsIfFree,
       .snow = R::breaksAlong,
       .catchesAllGhosts = false,
       .locksHold = false,
       .breaksStones = true,
       .dropsBadges = true},
      {.by = Hitter::rainbow,
       .wraith = R::falls,
       .hitsHeld = true,
       .snow = R::breaks,
       .locksHold = false,
       .breaksStones = true,
       .dropsBadges = true},
      {.by = Hitter::bomb,
       .trigger = Trigger::bomb,
       .wraith = R::falls,
       .hitsItems = false,
       .snow = R::breaksFirst,
       .crossGems = R::fireFromCell,
       .tellsDefusal = false,
       .upgrades = &PlayerDataVO::bombUpgrades,
       .chainWhole = 2,
       .iceWhole = 3,
       .stoneFrom = 6,
       .dropsBadges = true},
      {.by = Hitter::waterBomb,
       .trigger = Trigger::bomb,
       .wraith = R::falls,
       .hitsItems = false,
       .dissolvesTiles = true,
       .snow = R::shields,
       .crossGems = R::fireFromCell,
       .tellsDefusal = false,
       .upgrades = &PlayerDataVO::bombUpgrades,
       .chainWhole = 2,
       .iceWhole = 3,
       .stoneFrom = 6,
       .dropsBadges = true},
      {.by = Hitter::hammer,
       .trigger = Trigger::hammer,
       .wraith = R::falls,
       .crossGems = R::fireFromCell,
       .upgrades = &PlayerDataVO::hammerUpgrades,
       .chainWhole = 5,
       .iceWhole = 6,
       .breaksStones = true,
       .dropsBadges = true},
      {.by = Hitter::lightning,
       .trigger = Trigger::lightning,
       .wraith = R::fallsIfFree,
       .crossGems = R::fireFromCell,
       .upgrades = &PlayerDataVO::lightningUpgrades,
       .chainWhole = 1,
       .iceWhole = 2,
       .dropsBadges = true},
      {.by = Hitter::rain,
       .snow = R::losesStep,
       .strongGems = R::spared,
       .crossGems = R::spared,
       .iceDropsPieces = true,
       .bursts = true},
      {.by = Hitter::wave,
       .snow = R::losesStep,
       .strongGems = R::spared,
       .crossGems = R::spared,
       .iceDropsPieces = true},
      {.by = Hitter::stream,
       .snow = R::losesStep,
       .strongGems = R::spared,
       .crossGems = R::spared,
       .iceDropsPieces = true},
      {.by = Hitter::storm,
       .snow = R::losesStep,
       .strongGems = R::spared,
       .crossGems = R::spared,
       .iceDropsPieces = true},
      {.by = Hitter::boss,
       .snow = R::losesStep,
       .strongGems = R::spared,
       .crossGems = R::spared,
       .iceDropsPieces = true},
  };
  return rules[static_cast<int>(by)];
}

void CellHit::wire(Wiring& wiring) {
  wiring.inject(firing_);
  wiring.inject(board_);
  wiring.inject(model_);
  wiring.inject(effects_);
  wiring.inject(particles_);
  wiring.inject(player_);
  wiring.inject(playMode_);
}

// The order matters as much as the outcomes.
HitResult CellHit::hit(BoardRules::Place cell, Hitter by, double lightAfter) {
  using Kind = GameItem::Kind;
  const std::shared_ptr<GameItem> item = model_->grid[cell.column][cell.row];
  if (!item) return HitResult::nothing;
  const Rule& rule = ruleOf(by);
  const bool held = item->itemLockedOut && !rule.hitsHeld;
  if (rule.wraith == Rule::falls || (rule.wraith == Rule::fallsIfFree && !held))
    send(GameEvent::CHECK_TILE_FOR_WRAITH, item.get());
  if (held) return HitResult::spared;

  const bool snowed = item->lock(Lock::snowflake);
  if (snowed && rule.snow == Rule::shields) return HitResult::spared;
  if (snowed && rule.snow == Rule::breaksFirst) {
    item->hit(Lock::snowflake, Force::whole);
    return HitResult::unlocked;
  }
  const bool isTile = item->kind == Kind::shadowTile || item->kind == Kind::magicBarrier;
  const bool isBoardItem = !item->isMatchPiece() && !isTile;
  if (!rule.hitsItems && (isBoardItem || item->lock(Lock::surgeStone) || (isTile && !rule.dissolvesTiles)))
    return HitResult::spared;
  const bool stoneHolds = !rule.breaksStones && rule.stoneFrom == Rule::never;
  if (item->lock(Lock::stone) && stoneHolds) return HitResult::spared;

  playMode_->rules().cellHit(cell);
  if (isTile && rule.dissolvesTiles) {
    dissolve(*item);
    return HitResult::cleared;
  }
  if (snowed && rule.snow == Rule::breaks) {
    item->hit(Lock::snowflake, Force::whole);
    return HitResult::unlocked;
  }
  if (item->special() != Special::none && item->special() != Special::waterBomb) {
    const bool strong = item->special() == Special::darezido || item->special() == Special::rainbow;
    if ((strong ? rule.strongGems : rule.crossGems) != Rule::spared) return fire(*item, rule, lightAfter);
    if (strong) return HitResult::spared;
  }
  if (item->typeMega == 'D' || (item->typeMega == 'G' && rule.catchesAllGhosts)) return clear(*item, rule, 0);
  if (snowed && rule.snow == Rule::breaksAlong) item->hit(Lock::snowflake, Force::whole);
  if (snowed && rule.snow == Rule::losesStep) return strikeLock(*item, rule);
  if (isBoardItem) {
    item->pulse();
    return HitResult::felt;
  }
  if (rule.locksHold && (item->lock(Lock::chain) || item->lock(Lock::ice))) return strikeLock(*item, rule);
  if (item->lock(Lock::surgeStone) && !rule.breaksStones) return HitResult::spared;
  if (item->lock(Lock::stone) && !rule.breaksStones) {
    if (player_->playerData.get()->*rule.upgrades < rule.stoneFrom) return HitResult::spared;
    if (!item->hit(Lock::stone)) return HitResult::cracked;
  }
  return clear(*item, rule, lightAfter);
}

HitResult CellHit::fire(GameItem& gem, const Rule& rule, double lightAfter) {
  constexpr double blazes = 0.05;  // before its own light starts
  const auto keep = gem.shared_from_this();
  const bool cross = gem.special() == Special::starfire || gem.special() == Special::orion;
  const double before = std::exchange(lightDelay_, lightDelay_ + lightAfter + blazes);
  if (cross && rule.crossGems == Rule::clearedThenFire) {
    showEnd(gem);
    gem.removeFromParent();
    leaveCell(gem);
  }
  if (rule.by == Hitter::rainbow && gem.special() == Special::rainbow)
    firing_->fireAtRandom(gem, rule.trigger);
  else
    firing_->fire(gem, rule.trigger);
  lightDelay_ = before;
  if (cross && rule.crossGems == Rule::clearedThenFire) gem.dispose();
  return HitResult::fired;
}

void CellHit::burnUp(GameItem& gem) {
  const auto keep = gem.shared_from_this();
  send(GameEvent::CHECK_TILE_FOR_WRAITH, &gem);
  playMode_->rules().cellHit({gem.col, gem.row});
  showEnd(gem);
  gem.dispose();
  leaveCell(gem);
}

HitResult CellHit::sendOff(GameItem& item, bool tellsDefusal) {
  if (item.typeMega == 'D') {
    if (tellsDefusal) send(GameEvent::ANIMATE_MEGA_NUMBER_TEXT, {{item.x, item.y}, "defuse"});
    item.animateDiffuseItemDestruction();
    // Its cell may be filled before it has gone.
    board_->view->gemAnimationContainer->addChild(
        std::static_pointer_cast<GameItem>(item.shared_from_this()));
    return HitResult::defused;
  }
  if (item.typeMega != 'G') return HitResult::nothing;
  item.animateCapturedGhost();
  // It leaves in front of the board, from where it stood.
  const auto& layer = board_->view->talismanAnimationContainer;
  const Point place = layer->fromStage(board_->view->centeringContainer->toStage({item.x, item.y}));
  layer->addChild(std::static_pointer_cast<GameItem>(item.shared_from_this()));
  item.moveTo(place.x, place.y);
  return HitResult::captured;
}

HitResult CellHit::strikeLock(GameItem& item, const Rule& rule) {
  const Lock lock = item.lock(Lock::snowflake) && rule.snow == Rule::losesStep ? Lock::snowflake
                    : item.lock(Lock::chain)                                   ? Lock::chain
                                                                               : Lock::ice;
  const int whole = lock == Lock::chain ? rule.chainWhole : lock == Lock::ice ? rule.iceWhole : Rule::never;
  const bool goesWhole = rule.upgrades && player_->playerData.get()->*rule.upgrades >= whole;
  if (!item.hit(lock, goesWhole ? Force::whole : Force::oneStep)) return HitResult::cracked;
  if (rule.iceDropsPieces && lock != Lock::chain) send(GameEvent::AFFECT_ABOVE);
  return HitResult::unlocked;
}

HitResult CellHit::clear(GameItem& item, const Rule& rule, double lightAfter) {
  const auto keep = item.shared_from_this();
  if (item.lock(Lock::stone)) send(GameEvent::ADD_BROKEN_STONE_PIECES, &item);
  if (item.lock(Lock::surgeStone)) send(GameEvent::ADD_BROKEN_SURGE_STONE_PIECES, &item);
  HitResult result = sendOff(item, rule.tellsDefusal);
  if (result == HitResult::nothing) {
    result = HitResult::cleared;
    if (rule.dropsBadges && item.bonusTurns()) item.removeBonusTurnsNotAchieved();
    if (rule.dropsBadges && item.bonusTime()) item.removeBonusTimeNotAchieved();
    if (rule.bursts) send(GameEvent::ANIMATE_GEM_BURST_EFFECT, &item);
    showEnd(item, lightAfter);
    item.dispose();
  }
  leaveCell(item);
  return result;
}

void CellHit::dissolve(GameItem& tile) {
  const bool pays = tile.kind == GameItem::Kind::magicBarrier;
  if (pays) {
    send(GameEvent::SHOW_FLOURISH,
         {"FlourishPlus20_MB", board_->view->efxContainer.get(), tile.col, tile.row});
    send(GameEvent::UPDATE_SCORE, 20);
  }
  send(SoundEvent::PLAY_SOUND_FX, pays ? SoundEvent::FX_MAGIC_TILE : SoundEvent::FX_SHADOW_TILE);
  model_->clearCell(tile.col, tile.row);
  tile.removeExpandAndFadeOut();
}

void CellHit::showEnd(const GameItem& item, double lightAfter) const {
  if (effects_->board()) shatterLater(*effects_, *particles_, item, lightDelay_ + lightAfter);
}

void CellHit::leaveCell(const GameItem& item) {
  model_->clearCell(item.col, item.row);
  send(GameEvent::REMOVE_TILES, {board_->view->efxContainer, item.col, item.row});
}
