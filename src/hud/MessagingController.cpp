#include "hud/MessagingController.h"

#include <cstdio>

#include "board/Cascade.h"
#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "engine/assets/Assets.h"
#include "hud/TipsMediator.h"
#include "player/GameDataController.h"
#include "player/PlayerReports.h"
#include "tiles/Shadows.h"
#include "tiles/Wraiths.h"
#include "words/BoardState.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/GamePieceEvent.h"
#include "words/GameStateEvent.h"
#include "words/LevelRecords.h"
#include "words/MessagingEvent.h"
#include "words/PlayerDataEvent.h"
#include "words/StatsEvent.h"
#include "words/SurgePoolEvent.h"
#include "words/SystemEvent.h"
#include "words/ViewStateEvent.h"

namespace {
constexpr int muchGold = 1000;

// The play modes and hazards that are told of when a level first has them, and where that is noted.
constexpr struct {
  std::string_view kind;
  bool PlayerDataVO::*told;
} novelties[] = {{"diffuse", &PlayerDataVO::messagingDiffuse},
                 {"overlay", &PlayerDataVO::messagingOverlay},
                 {"reveal", &PlayerDataVO::messagingReveal},
                 {"boss", &PlayerDataVO::messagingBoss},
                 {"composeseries", &PlayerDataVO::messagingComposeseries},
                 {"capture", &PlayerDataVO::messagingCapture},
                 {"shadow", &PlayerDataVO::shadowTiles},
                 {"wraiths", &PlayerDataVO::wraiths},
                 {"snow", &PlayerDataVO::snowFlakeTiles},
                 {"prison", &PlayerDataVO::prisonTiles},
                 {"whirl", &PlayerDataVO::whirlpool}};

pugi::xml_node tipOf(pugi::xml_node tips, const char* kind) {
  return tips.find_child_by_attribute("tip", "e", kind);
}

bool isWon(const GameDataController& player) {
  const PlayerDataVO& record = *player.playerData;
  const LevelStats* stats = player.getStatsForCurrentLevel(record.playerLevel);
  return stats && (record.isNightTime ? stats->ratingNight : stats->rating) > 0;
}
}  // namespace

void MessagingController::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(board_);
  wiring.inject(layer_);
  wiring.inject(model_);
  wiring.inject(player_);
  wiring.inject(reports_);
  wiring.inject(shadows_);
  wiring.inject(state_);
  wiring.inject(wraiths_);
  using Self = MessagingController;
  wiring.on(SystemEvent::GLIMRA_ASSETMANAGER_LOAD_COMPLETE, this, [this] {
    if (const auto tips = assets_->xml("tipsData")) read(*tips);
  });

  // Whoever starts something with the level has done so before a tip makes all stand still ...
  wiring.on(GameStateEvent::BEGIN_MESSAGE_COMPLETE, this, &Self::beginLevel, 1);
  wiring.on(GameStateEvent::GAMEBOARD_IS_READY, this, &Self::boardReady, 1);
  // ... and hears that the tip has gone before the level goes.
  wiring.on(GameEvent::LEVEL_TEARDOWN, this, &Self::drop, -1);
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this, &Self::resetLevel);
  wiring.on(GameModeEvent::SET_PLAY_MODE, this, [this](const PlayModeVO& mode) { newMode_ = mode.mode; });
  wiring.on(MessagingEvent::EOL_TIP_REQUEST, this, &Self::endLevel);
  wiring.on(MessagingEvent::CLOSE_TIP_REQUEST, this, &Self::close);
  wiring.on(
      MessagingEvent::CURRENT_TIP_REMOVED, this, [this] { playStands_ = false; }, -1);
  wiring.on(MessagingEvent::MESSAGING_ENABLED, this, [this] { setOption(true); });
  wiring.on(MessagingEvent::MESSAGING_DISABLED, this, [this] { setOption(false); });
  wiring.on(PlayerDataEvent::PROFILE_SELECTED, this, [this] { listens_ = false; });

  using Record = PlayerDataVO;
  wiring.on(StatsEvent::DAREZIDO, this, [this] { meet("darezido", &Record::messagingDarezido); });
  wiring.on(GameEvent::ANIMATE_T_SHAPE_FORMING, this, [this] { meet("tMatch", &Record::messagingTShape); });
  wiring.on(GameEvent::ANIMATE_L_SHAPE_FORMING, this, [this] { meet("lMatch", &Record::messagingLShape); });
  wiring.on(GamePieceEvent::ANIMATE_TS_END, this,
            [this] { meet("animateTSEnd", &Record::messagingAnimateTSEnd); });
  wiring.on(SurgePoolEvent::RAIN_ATTACK_READY, this,
            [this] { meet("rainAttackReady", &Record::messagingRainAttackReady); });
  wiring.on(SurgePoolEvent::NEW_ATTACK_READY, this, [this](const int& meter) {
    meet("newAttackReady", &Record::messagingNewAttackReady7, std::to_string(meter));
  });
  wiring.on(SurgePoolEvent::SURGE_ATTACK_CHARGED, this, &Self::chargeSign);
}

// A tip that couldn't be closed would lock the board, so those without a panel or the mentor are left out.
void MessagingController::read(const pugi::xml_document& tips) {
  queue_.clear();
  level_ = {};
  tips_.reset(tips);
  for (pugi::xml_node group : tips_.child("tips").children())
    for (pugi::xml_node tip = group.first_child(); tip;) {
      const pugi::xml_node next = tip.next_sibling();
      if (!tip.child("pnl") || !tip.child("chr")) {
        std::fprintf(stderr, "tips: \"%s\" has no panel or no mentor\n", tip.attribute("e").value());
        group.remove_child(tip);
      }
      tip = next;
    }
}

bool MessagingController::isOn() const {
  return player_->playerData->messagingSystemActive;
}

pugi::xml_node MessagingController::firstTime(const char* kind, const std::string& value) const {
  for (const pugi::xml_node tip : tips_.child("tips").child("events").children())
    if (tip.attribute("e").value() == std::string_view(kind) && tip.attribute("val").value() == value)
      return tip;
  return {};
}

pugi::xml_node MessagingController::tipsOfLevel() const {
  const std::string level = std::to_string(player_->playerData->playerLevel);
  return tips_.child("tips").find_child_by_attribute("lvl", "id", level.c_str());
}

// ---- A level's beginning and end ----

void MessagingController::beginLevel() {
  const PlayerDataVO& record = *player_->playerData;
  level_ = isWon(*player_) ? pugi::xml_node() : tipsOfLevel();
  if (!level_ || !isOn() || record.isNightTime) return openBoard(true);
  listens_ = true;
  meetFirstThousand();
  const pugi::xml_node tip = tipOf(level_, "bol");
  const bool isReplay = record.playerLevel < record.playerHighestLevel;
  if (!tip || isReplay || record.boardInProgress) return openBoard(false);
  queue_.push_back(tip);
  showNext();
  if (!tipOnScreen_) openBoard(false);
}

void MessagingController::openBoard(bool search) {
  // A board that opens without the mentor's help shows a first move.
  if (!search || board_->lookForPossibles())
    return send(GameStateEvent::SET_CURRENT_STATE, BoardState::GAMEBOARD_READY);
  // No swap would make a run: the end-of-turn check deals with such a board, as soon as it has settled once.
  startCascade(events());
}

void MessagingController::endLevel() {
  const pugi::xml_node tip = tipOf(level_, "eol");
  const bool isTold =
      isOn() && tip &&
      (!player_->playerData->isNightTime || tip.attribute("state").value() == std::string_view("night"));
  if (isTold) {
    queue_.assign({tip});  // nothing else may follow: the reckoning waits for this one
    showNext();
  }
  if (!isTold || !tipOnScreen_) send(ViewStateEvent::VIEW_ANIMATION_COMPLETE);
}

void MessagingController::resetLevel() {
  level_ = {};
  queue_.clear();
  tipOnScreen_ = false;
}

// ---- One tip after the other ----

void MessagingController::showNext() {
  if (tipOnScreen_ || queue_.empty() || !isOn() || !layer_->isReady()) return;
  const pugi::xml_node tip = queue_.front();
  queue_.pop_front();
  tipOnScreen_ = playStands_ = true;
  send(MessagingEvent::SHOW_TIP);
  layer_->show(tip);
}

void MessagingController::close() {
  if (!tipOnScreen_) return;
  layer_->close();
  tipOnScreen_ = false;
  showNext();
}

// The level is left or restarted under a tip.
void MessagingController::drop() {
  queue_.clear();
  tipOnScreen_ = false;
  if (!playStands_) return;
  layer_->remove();
  send(GameStateEvent::SET_CURRENT_STATE, BoardState::INITIALIZE);  // or the end of the tip opened the board
  send(MessagingEvent::CURRENT_TIP_REMOVED);
}

void MessagingController::boardReady() {
  if (tipOnScreen_ || !isOn() || !level_) return;
  meetModeOrHazard();
  showNext();
}

// ---- First times ----

void MessagingController::meet(const char* kind, Told told, const std::string& value) {
  PlayerDataVO& record = *player_->playerData;
  if (!listens_ || !isOn() || record.*told) return;
  const pugi::xml_node tip = firstTime(kind, value);
  if (!tip) return;
  queue_.push_back(tip);
  record.*told = true;
  player_->savePlayerProgress();
}

void MessagingController::chargeSign(const std::string& sign) {
  if (sign == "rain") meet("surgeAttackCharged", &PlayerDataVO::messagingSurgeAttackChargedRain, sign);
  if (sign == "wave") meet("surgeAttackCharged", &PlayerDataVO::messagingSurgeAttackChargedWave, sign);
  if (state_->takesTaps()) showNext();  // otherwise when the board has come to rest
}

void MessagingController::meetFirstThousand() {
  if (player_->playerData->playerGold >= muchGold) meet("gold", &PlayerDataVO::gold1000);
}

// At most one in a level: the first in the file.
void MessagingController::meetModeOrHazard() {
  if (newMode_.empty()) return;
  for (const pugi::xml_node tip : tips_.child("tips").child("events").children())
    for (const auto& [kind, told] : novelties)
      if (tip.attribute("e").value() == kind && !(player_->playerData.get()->*told) && isHere(kind)) {
        newMode_.clear();
        queue_.push_back(tip);
        player_->playerData.get()->*told = true;
        return player_->savePlayerProgress();
      }
  newMode_.clear();
}

bool MessagingController::isHere(std::string_view kind) const {
  if (kind == "shadow") return !shadows_->shadowTiles().empty();
  if (kind == "wraiths") return !wraiths_->wraithRoaming.empty();
  if (kind == "snow") return model_->snowFlakeLevel;
  if (kind == "prison") return !board_->prisonTiles.empty();
  if (kind == "whirl") return !board_->whirlTiles.empty();
  return kind == newMode_;
}

// ---- The player's choice ----

void MessagingController::setOption(bool on) {
  reports_->button("Level Tips", on ? "Tips OFF" : "Tips ON",
                   "Tips");  // counted under these names ever since
  PlayerDataVO& record = *player_->playerData;
  record.messagingSystemActive = on;
  if (!on || !record.boardInProgress || level_) return;
  level_ = tipsOfLevel();
  listens_ = true;
}
