#include "media/EffectKit.h"

#include "board/GameBoardMediator.h"
#include "engine/assets/Assets.h"
#include "engine/display/DisplayContainer.h"

void EffectKit::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(assets_);
  wiring.inject(board_);
}

GameBoardView* EffectKit::board() const {
  return watched ? board_->view : nullptr;
}

std::shared_ptr<Image> EffectKit::picture(const std::string& name) const {
  auto image = make<Image>(assets_->picture(name));
  image->touchable = false;
  if (const PictureRef& picture = image->picture()) image->setPivot(picture->width / 2, picture->height / 2);
  return image;
}

std::shared_ptr<Image> EffectKit::light(const std::string& name) const {
  auto image = picture(name);
  image->blend = Blend::additive;
  return image;
}

std::shared_ptr<DigitText> EffectKit::number(const std::string& family, const std::string& text) const {
  return make<DigitText>(assets_->pictures(family), text);
}

void EffectKit::put(std::shared_ptr<DisplayObject> node, DisplayContainer& layer, Point place) {
  node->moveTo(place.x, place.y);
  layer.addChild(std::move(node));
}

void EffectKit::endWith(Tween& last) {
  last.onComplete([target = last.target()] { target->dispose(); });
}
