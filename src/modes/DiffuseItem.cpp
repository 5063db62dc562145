#include "modes/DiffuseItem.h"

#include "board/GameBoardModel.h"
#include "board/ItemKit.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "modes/DangerLight.h"
#include "themes/LumarixTheme.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"
#include "words/ItemType.h"
#include "words/SoundEvent.h"
#include "words/StatsEvent.h"

namespace {
constexpr int framesPerStep = 120;

std::shared_ptr<Clip> bombClip(ItemKit& kit, int colour) {
  static constexpr const char* pictures[] = {"GB_Bomb/0002", "GB_Bomb/0003", "GB_Bomb/0004", "GB_Bomb/0000",
                                             "GB_Bomb/0006", "GB_Bomb/0001", "GB_Bomb/0005"};  // by colour
  auto clip = kit.clip(pictures[colour - ItemType::firstColour], 30);
  const double width = clip->width(), height = clip->height();
  clip->setPivot(width / 2, height / 2);
  clip->moveTo(width / 2 - 6, height / 2 - 10);
  return clip;
}
}  // namespace

DiffuseItem::DiffuseItem(ItemKit& kit, LumarixTheme& theme, int colour, int count)
    : MatchPiece(kit, bombClip(kit, colour)), remainingCount_(count) {
  type = colour;
  typeMega = 'D';
  const double pitch = GameBoardModel::spacing;
  clipContainer = make<DisplayContainer>();
  clipContainer->setPivot(pitch / 2, pitch / 2);
  clipContainer->moveTo(pitch / 2, pitch / 2);
  restingPoint = restingPivotPoint = {pitch / 2, pitch / 2};
  const auto halo = dangerLight(kit, 0.5);
  halo_ = halo.get();
  clipContainer->addChild(halo);
  clipContainer->addChild(clip().shared_from_this());
  auto glow = bombClip(kit, colour);
  glow->opacity = 0.01;
  glow->blend = Blend::additive;
  glow_ = glow.get();
  clipContainer->addChild(std::move(glow));
  number_ = &theme.label(*clipContainer, Style::LABEL_DIFFUSE, std::to_string(count), {0, 26, pitch, 0});
  addChild(clipContainer);
}

bool DiffuseItem::advance() {
  if (pauseCounter || ++frames_ < framesPerStep) return true;
  frames_ = 0;
  updateRemainingCount();
  return remainingCount_ > 0;
}

void DiffuseItem::updateRemainingCount() {
  struct Haste {
    double glow, tremble;
  };
  static constexpr Haste hastes[] = {
      {0.25, 0.02}, {0.4, 0.03}, {0.6, 0.04}, {0.8, 0.05}, {1, 0.05}};  // from 1
  number_->setText(std::to_string(--remainingCount_));
  if (remainingCount_ >= 1 && remainingCount_ <= 5) {
    glowSeconds_ = hastes[remainingCount_ - 1].glow;
    trembleSeconds_ = hastes[remainingCount_ - 1].tremble;
    bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::PLAY_SOUND_TURN_TEXT_BEAT);  // as for the last turns
  }
  if (remainingCount_ == 5) {
    glow();
    tremble();
  }
  if (remainingCount_ > 0) return;
  bubble(GameEvent::QUEST_FAILED);
  bubble(GameModeEvent::CHECK_BOARD_STATE);
}

void DiffuseItem::glow() {
  const bool isBright = glow_->opacity == 1;
  AnimationClock& clock = kit().clocks().game;
  tween(clock, *halo_, glowSeconds_)->delay(glowSeconds_).fadeTo(isBright ? 0 : 1 - 0.15 * remainingCount_);
  tween(clock, *glow_, glowSeconds_)->delay(glowSeconds_).fadeTo(isBright ? 0.01 : 1).onComplete([this] {
    glow();
  });
}

void DiffuseItem::tremble() {
  static constexpr Point ways[] = {{0, 0}, {2, 0}, {-2, 0}, {0, 2}, {0, -2}};
  const Point way = ways[trembles_];
  trembles_ = trembles_ == 4 ? 1 : trembles_ + 1;
  tween(kit().clocks().game, *clipContainer, trembleSeconds_, Ease::backInOut)
      ->moveTo(restingPoint.x + way.x, restingPoint.y + way.y)
      .onComplete([this] { tremble(); });
}

void DiffuseItem::swell(double seconds) {
  parent()->raise(*this);
  tween(kit().clocks().game, *clipContainer, seconds, Ease::quadIn)->scaleTo(1.3);
}

void DiffuseItem::animateDiffuseItemDestruction() {
  bubble(StatsEvent::GOBLIN_BOMB);
  bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_BOMB_EXPLODE);
  bubble(GameModeEvent::REMOVE_DIFFUSE_ITEM_FROM_BOARD_ARRAY, this);
  glow_->visible = halo_->visible = false;
  Animation::stop();
  tween(kit().clocks().game, *clipContainer, lastBreath)->scaleTo(1.4).onComplete([this] {
    bubble(GameEvent::ANIMATE_GOBLIN_BOMB_EXPLODE, this);
    dispose();
  });
}
