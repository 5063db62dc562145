#include "specials/SpecialItem.h"

#include <algorithm>

#include "board/ItemKit.h"
#include "engine/Random.h"
#include "engine/motion/Clocks.h"
#include "media/EmbedParticles1x.h"
#include "words/Constants.h"
#include "words/ItemType.h"

namespace {
constexpr Point heart{29, 29}, foot{29, 44};  // of a gem
constexpr double framesPerSecond = 30;
}  // namespace

SpecialItem::SpecialItem(ItemKit& kit, std::shared_ptr<Clip> gem)
    : MatchPiece(kit, std::move(gem), Kind::special) {
  clip().centerPivot();  // it grows and turns about its middle
  restingPoint = {clip().x, clip().y};
  restingPivotPoint = {clip().pivotX, clip().pivotY};
  if (Constants::isPhone()) setScale(1.09);
}

std::shared_ptr<SpecialItem> SpecialItem::of(Special kind, ItemKit& kit, const std::string& colour) {
  static constexpr struct {
    Special kind;
    const char* frames;  // behind the name of its colour, if it has one
    int type;
    char typeMega;
    void (SpecialItem::*light)();
  } rows[] = {
      {Special::starfire, "/Rotate", 0, 'L', &SpecialItem::starFireGemEffect},
      {Special::orion, "/Rotate", 0, 'T', &SpecialItem::orionGemEffect},
      {Special::darezido, "Gem_Darezido/Rotate_", ItemType::darezido, 0,
       &SpecialItem::animateDarezidoGemSpin},
      {Special::rainbow, "Gem_Rainbow/", ItemType::rainbow, 0, &SpecialItem::animateRainbowGemSpin},
      {Special::waterBomb, "SP_Attack/WaterBomb", ItemType::waterBomb, 0, nullptr},
  };
  const auto& row = *std::ranges::find(rows, kind, [](const auto& one) { return one.kind; });
  auto gem = make<SpecialItem>(kit, kit.clip((row.type ? "" : colour) + row.frames, framesPerSecond));
  gem->type = row.type;
  gem->typeMega = row.typeMega;
  if (row.light) (gem.get()->*row.light)();
  return gem;
}

void SpecialItem::emit(const ParticleStyle& style, const char* picture, Point place, double turn) {
  auto emitter = make<Emitter>(style, kit().picture(picture));
  emitter->rotation = turn;
  emitter->moveTo(place.x, place.y);
  addChild(emitter);
  kit().clocks().game.add(*emitter);
  emitter->start();
}

void SpecialItem::starFireGemEffect() {
  // It stands in its fire: light alone would be lost on a yellow gem.
  auto fire = kit().clip("VFX_Starfire/", 12);
  fire->setPivot(heart.x, heart.y);
  fire->setScale(1.3);
  fire->moveTo(heart.x, heart.y - 6);
  fire->setFrame(kit().random().below(std::max(1, fire->frameCount())));
  addChildAt(fire, 0);
  kit().clocks().game.add(*fire);
  fire->play();
  emit(EmbedParticles1x::ParticleXML, "particleTexture", foot, 180);
  emit(EmbedParticles1x::StarFireGemXML, "Twinkle", heart, 180);
}

void SpecialItem::orionGemEffect() {
  auto ring = kit().clip("VFX_Orion/", framesPerSecond);
  addChild(ring);
  kit().clocks().game.add(*ring);
  ring->play();
  emit(EmbedParticles1x::OrionGemXML, "Twinkle", heart, 180);
}

void SpecialItem::animateDarezidoGemSpin() {
  animateRainbowGemSpin();
  emit(EmbedParticles1x::DarezidoTwinkleXML, "Twinkle", heart);
}

void SpecialItem::animateRainbowGemSpin() {
  clip().play();
  kit().clocks().game.add(clip());
}
