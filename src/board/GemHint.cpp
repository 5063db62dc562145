#include "board/GemHint.h"

#include <cmath>
#include <string>
#include <utility>

#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "board/HintController.h"
#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "words/SoundEvent.h"

GemHint::GemHint(const Assets& assets, AnimationClock& clock, const DisplayGemHintVO& hint) {
  touchable = false;
  moveTo(hint.hintLocation->x, hint.hintLocation->y);
  // One arrow shows the way, the other one the way back: together they say "swap these two".
  const char way = hint.frameFlag;
  const bool acrossRow = way == 'E' || way == 'W', isForward = way == 'E' || way == 'S';
  const char *there = acrossRow ? "East" : "South", *back = acrossRow ? "West" : "North";
  if (!isForward) std::swap(there, back);
  const double seam = GameBoardModel::spacing / 2.0 * (isForward ? 1 : -1);
  const auto arrow = [&](const std::string& name, int side) {
    auto& image = add<Image>(assets.picture("GB_Hint/" + name + "_0000"));
    if (acrossRow)
      image.moveTo(seam, 11 * side);
    else
      image.moveTo(-12 * side, seam);
    const Property property = acrossRow ? Property::x : Property::y;
    tween(clock, image, 0.5, Ease::quadInOut)
        ->to(property, std::trunc(image.get(property) + 5 * side))
        .repeat(0, true);
  };
  arrow(there, 1);
  arrow(back, -1);
}

void GemHint::lean(AnimationClock& clock, GameItem& piece, Point way) {
  const auto clip = std::static_pointer_cast<Clip>(piece.clip().shared_from_this());
  const Point rest{clip->x, clip->y};
  auto sway = tween(clock, clip, 0.5, Ease::quadInOut);
  sway->moveTo(rest.x + way.x, rest.y + way.y).repeat(0, true);
  leaning_.push_back({clip, rest, std::move(sway)});
}

void GemHint::onDispose() {
  for (const Leaning& piece : leaning_) {
    piece.sway->stop();
    piece.clip->moveTo(piece.rest.x, piece.rest.y);
  }
  leaning_.clear();
  DisplayContainer::onDispose();
}

void DisplayGemHintCommand::wire(Wiring& wiring) {
  wiring.inject(model_);
  wiring.inject(hints_);
  wiring.inject(assets_);
  wiring.inject(clocks_);
}

void DisplayGemHintCommand::execute(const DisplayGemHintVO& hint) {
  if (hints_->gemHint) hints_->gemHint->dispose();  // its pieces stand upright again
  auto shown = make<GemHint>(*assets_, clocks_->path, hint);
  shown->opacity = 0;
  const char way = hint.frameFlag;
  const int right = (way == 'E') - (way == 'W'), down = (way == 'S') - (way == 'N');
  constexpr double reach = 5;
  GameItem& piece = *hint.hintLocation;
  shown->lean(clocks_->path, piece, {reach * right, reach * down});
  if (GameItem* other = model_->item(piece.col + right, piece.row + down))
    shown->lean(clocks_->path, *other, {-reach * right, -reach * down});
  tween(clocks_->path, shown, 0.2)->fadeTo(1);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_HINT_POP_UP);
  hint.viewTarget->addChild(shown);
  hints_->gemHint = std::move(shown);
}
