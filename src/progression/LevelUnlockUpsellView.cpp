#include "progression/LevelUnlockUpsellView.h"

#include "engine/display/Image.h"
#include "engine/wiring/Container.h"
#include "player/GameDataController.h"
#include "themes/LumarixTheme.h"
#include "words/GameEvent.h"
#include "words/GlimraUtils.h"
#include "words/SoundEvent.h"
#include "words/StatsEvent.h"

using LevelGates::Payment;

LevelUnlockUpsellView::LevelUnlockUpsellView()
    : OfferPanel({.title = "Unlock Level Gate",
                  .ground = "MAP_UI_Panel/0000",
                  .width = 640,
                  .height = 520,
                  .top = 120,
                  .letters = Style::LABEL_GOAL_LEVEL}) {}

void LevelUnlockUpsellView::wire(Wiring& wiring) {
  OfferPanel::wire(wiring);
  wiring.inject(player_);
}

void LevelUnlockUpsellView::fill() {
  const auto caption = [this](const char* text, const Rectangle& place) {
    theme().label(sheet, Style::LABEL_TIDES_OF_TIME_DESC, text, place);
  };
  theme().image(sheet, "MAP_TOT_AE/SS_Day_0000", {50, 120});
  theme().image(sheet, "MAP_TOT_AE/SS_Night_0000", {390, 120});
  theme().image(sheet, "Map_ChargesUpsell/Medallion_0000", {245, 118}).setScale(0.65);
  theme().image(sheet, "Map_ChargesUpsell/LevelGate_0000", {245, 118}).setScale(0.65);
  caption("25 Day!", {50, 272, 200});
  caption("25 Night!", {390, 272, 200});
  caption("Would you like to unlock the next 50 levels?", {70, 316, 500});

  caption("UNLOCK", {90, 360, 200});
  theme()
      .button(sheet, Style::BUTTON_BLUE_PILL, "USE KEY", {90, 396, 200, 60})
      .on(ControlEvent::TRIGGERED, this, [this] { pay(Payment::key); });
  theme().image(sheet, "MAP_ButtonHUD/IconKey_0000", {62, 396});
  caption("BUY NOW", {345, 360, 210});
  theme()
      .button(sheet, Style::BUTTON_BLUE_PILL, GlimraUtils::commafyNumberToString(LevelGates::price),
              {345, 396, 210, 60})
      .on(ControlEvent::TRIGGERED, this, [this] { pay(Payment::gold); });
  theme().image(sheet, "MAP_ButtonHUD/IconGoldCoinLarge_0000", {317, 390}).setScale(1.2);
}

void LevelUnlockUpsellView::pay(Payment payment) {
  isOpen_ = LevelGates::open(*player_->playerData, payment);
  const bool forGold = payment == Payment::gold;
  bubble(SoundEvent::PLAY_SOUND_FX,
         isOpen_ && forGold ? SoundEvent::FX_COIN_DROP : SoundEvent::FX_MENU_BUTTON_PRESS);
  if (!isOpen_) return;
  bubble(StatsEvent::OPEN_GATE);
  player_->savePlayerProgress();
  bubble(forGold ? GameEvent::UPDATE_PLAYER_AVAILABLE_GOLD_AFTER_PURCHASE
                 : GameEvent::UPDATE_PLAYER_AVAILABLE_KEYS_AFTER_PURCHASE);
  leave();
}

void LevelUnlockUpsellView::closed() {
  if (isOpen_) bubble(GameEvent::START_KEY_UNLOCK_ANIMATION);
  bubble(GameEvent::REMOVE_VIEW, std::static_pointer_cast<View>(shared_from_this()));
}
