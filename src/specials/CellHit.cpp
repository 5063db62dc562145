#include "specials/CellHit.h"

#include "board/BonusBadge.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "engine/Random.h"
#include "level/PlayModeController.h"
#include "player/GameDataController.h"
#include "specials/Firing.h"
#include "words/BoardRequests.h"
#include "words/RemoveTilesVO.h"
#include "words/SoundEvent.h"
#include "words/TileEvent.h"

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
      {.by = Hitter::gem, .wraith = R::falls, .iceDropsPieces = true},
      {.by = Hitter::darezido,
       .wraith = R::fallsIfFree,
       .snow = R::breaksAlong,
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
  wiring.inject(player_);
  wiring.inject(playMode_);
}

// The order matters as much as the outcomes.
HitResult CellHit::hit(BoardRules::Place cell, Hitter by) {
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
    model_->clearCell(cell.column, cell.row);
    item->removeExpandAndFadeOut();
    return HitResult::cleared;
  }
  if (snowed && rule.snow == Rule::breaks) {
    item->hit(Lock::snowflake, Force::whole);
    return HitResult::unlocked;
  }
  if (item->special() != Special::none && item->special() != Special::waterBomb) {
    const bool strong = item->special() == Special::darezido || item->special() == Special::rainbow;
    if ((strong ? rule.strongGems : rule.crossGems) != Rule::spared) return fire(*item, rule);
    if (strong) return HitResult::spared;
  }
  if (item->typeMega == 'D') return defuse(*item, rule);
  if (item->typeMega == 'G') return capture(*item);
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
  return clear(*item, rule);
}

HitResult CellHit::fire(GameItem& gem, const Rule& rule) {
  // A Starfire or Orion that was cleared first isn't counted by its own fire: its hitter has counted the
  // cell.
  const auto keep = gem.shared_from_this();
  const bool cross = gem.special() == Special::starfire || gem.special() == Special::orion;
  if (cross && rule.crossGems == Rule::clearedThenFire) {
    gem.removeFromParent();
    leaveCell(gem);
  }
  if (rule.by == Hitter::rainbow && gem.special() == Special::rainbow)
    firing_->fireAtRandom(gem, rule.trigger);
  else
    firing_->fire(gem, rule.trigger);
  if (cross && rule.crossGems == Rule::clearedThenFire) gem.dispose();
  return HitResult::fired;
}

HitResult CellHit::defuse(GameItem& bomb, const Rule& rule) {
  if (rule.tellsDefusal) send(GameEvent::ANIMATE_MEGA_NUMBER_TEXT, {{bomb.x, bomb.y}, "defuse"});
  bomb.animateDiffuseItemDestruction();
  leaveCell(bomb);
  return HitResult::defused;
}

HitResult CellHit::capture(GameItem& ghost) {
  ghost.animateCapturedGhost();
  // It leaves in front of the board, from where it stood.
  const auto& layer = board_->view->talismanAnimationContainer;
  const Point place = layer->fromStage(board_->view->centeringContainer->toStage({ghost.x, ghost.y}));
  layer->addChild(std::static_pointer_cast<GameItem>(ghost.shared_from_this()));
  ghost.moveTo(place.x, place.y);
  leaveCell(ghost);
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

HitResult CellHit::clear(GameItem& item, const Rule& rule) {
  const auto keep = item.shared_from_this();
  if (rule.dropsBadges && item.bonusTurns()) item.removeBonusTurnsNotAchieved();
  if (rule.dropsBadges && item.bonusTime()) item.removeBonusTimeNotAchieved();
  if (rule.bursts) send(GameEvent::ANIMATE_GEM_BURST_EFFECT, &item);
  if (item.lock(Lock::stone)) send(GameEvent::ADD_BROKEN_STONE_PIECES, &item);
  if (item.lock(Lock::surgeStone)) send(GameEvent::ADD_BROKEN_SURGE_STONE_PIECES, &item);
  item.dispose();
  leaveCell(item);
  return HitResult::cleared;
}

void CellHit::leaveCell(const GameItem& item) {
  model_->clearCell(item.col, item.row);
  send(GameEvent::REMOVE_TILES, {board_->view->efxContainer, item.col, item.row});
}
