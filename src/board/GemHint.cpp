#include "board/GemHint.h"

#include <cmath>

#include "board/GameBoardModel.h"
#include "board/GameItem.h"
#include "board/HintController.h"
#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/motion/Clocks.h"
#include "engine/motion/Tween.h"
#include "media/SoundEvent.h"

GemHint::GemHint(const Assets& assets, AnimationClock& clock, const DisplayGemHintVO& hint) {
  touchable = false;
  moveTo(hint.hintLocation->x, hint.hintLocation->y);
  // One arrow shows the way, the other one the way back: together they say "swap these two".
  const char way = hint.frameFlag;
  const bool acrossRow = way == 'E' || way == 'W';
  const double half = GameBoardModel::spacing / 2.0 * (way == 'E' || way == 'S' ? 1 : -1);
  const auto arrow = [&](const char* picture, double aside, double sway) {
    auto& image = add<Image>(assets.picture(picture));
    if (acrossRow)
      image.moveTo(half, aside);
    else
      image.moveTo(aside, half);
    const Property property = acrossRow ? Property::x : Property::y;
    tween(clock, image, 0.5, Ease::quadInOut)
        ->to(property, std::trunc(image.get(property) + sway))
        .repeat(0, true);
  };
  switch (way) {
    case 'E':
      arrow("GB_Hint/East_0000", 11, 5);
      arrow("GB_Hint/West_0000", -11, -5);
      break;
    case 'W':
      arrow("GB_Hint/West_0000", 11, 5);
      arrow("GB_Hint/East_0000", -11, -5);
      break;
    case 'N':
      arrow("GB_Hint/North_0000", -12, 5);
      arrow("GB_Hint/South_0000", 12, -5);
      break;
    default:
      arrow("GB_Hint/South_0000", -12, 5);
      arrow("GB_Hint/North_0000", 12, -5);
  }
}

void DisplayGemHintCommand::wire(Wiring& wiring) {
  wiring.inject(hints_);
  wiring.inject(assets_);
  wiring.inject(clocks_);
}

void DisplayGemHintCommand::execute(const DisplayGemHintVO& hint) {
  auto shown = make<GemHint>(*assets_, clocks_->path, hint);
  send(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_HINT_POP_UP);
  hint.viewTarget->addChild(shown);
  hints_->gemHint = std::move(shown);
}
