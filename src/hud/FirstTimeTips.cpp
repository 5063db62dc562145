#include "hud/FirstTimeTips.h"

#include <utility>

#include "board/GameBoardController.h"
#include "board/GameBoardModel.h"
#include "hud/MessagingController.h"
#include "player/GameDataController.h"
#include "tiles/Shadows.h"
#include "tiles/Wraiths.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/GamePieceEvent.h"
#include "words/LevelRecords.h"
#include "words/PlayerDataEvent.h"
#include "words/StatsEvent.h"
#include "words/SurgePoolEvent.h"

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
}  // namespace

void FirstTimeTips::wire(Wiring& wiring) {
  wiring.inject(controller_);
  wiring.inject(mentor_);
  wiring.inject(model_);
  wiring.inject(player_);
  wiring.inject(shadows_);
  wiring.inject(wraiths_);
  wiring.on(GameModeEvent::SET_PLAY_MODE, this, [this](const PlayModeVO& mode) { newMode_ = mode.mode; });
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
  wiring.on(SurgePoolEvent::SURGE_ATTACK_CHARGED, this, &FirstTimeTips::chargeSign);
}

void FirstTimeTips::meet(std::string_view kind, Told told, const std::string& value) {
  PlayerDataVO& record = *player_->playerData;
  if (!listens_ || !mentor_->isOn() || record.*told) return;
  for (const pugi::xml_node tip : mentor_->firstTimes().children())
    if (tip.attribute("e").value() == kind && tip.attribute("val").value() == value) {
      mentor_->tell(tip);
      record.*told = true;
      return player_->savePlayerProgress();
    }
}

void FirstTimeTips::chargeSign(const std::string& sign) {
  if (sign == "rain") meet("surgeAttackCharged", &PlayerDataVO::messagingSurgeAttackChargedRain, sign);
  if (sign == "wave") meet("surgeAttackCharged", &PlayerDataVO::messagingSurgeAttackChargedWave, sign);
  mentor_->showSoon();
}

void FirstTimeTips::meetFirstThousand() {
  if (player_->playerData->playerGold >= muchGold) meet("gold", &PlayerDataVO::gold1000);
}

void FirstTimeTips::meetModeOrHazard() {
  const bool isNew = !newMode_.empty();
  for (const pugi::xml_node tip : mentor_->firstTimes().children())
    for (const auto& [kind, told] : novelties)
      if (bool& isTold = player_->playerData.get()->*told;
          tip.attribute("e").value() == kind && !isTold && (isNew || kind == "wraiths") && isHere(kind)) {
        newMode_.clear();
        mentor_->tell(tip);
        isTold = true;
        return player_->savePlayerProgress();
      }
  newMode_.clear();
}

bool FirstTimeTips::isHere(std::string_view kind) const {
  if (kind == "shadow") return !shadows_->shadowTiles().empty();
  if (kind == "wraiths") return !wraiths_->wraithRoaming.empty();
  if (kind == "snow") return model_->snowFlakeLevel;
  if (kind == "prison") return !controller_->prisonTiles.empty();
  if (kind == "whirl") return !controller_->whirlTiles.empty();
  return kind == newMode_;
}
