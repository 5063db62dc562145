#include "map/MapProps.h"

#include "engine/Random.h"
#include "engine/assets/Assets.h"
#include "engine/display/Emitter.h"

Emitter& addSparkle(DisplayContainer& parent, AnimationClock& clock, const ParticleStyle& style,
                    PictureRef picture, Point place) {
  auto& emitter = parent.add<Emitter>(style, std::move(picture));
  emitter.moveTo(place.x, place.y);
  emitter.scaleY = -1;  // the styles count upwards
  clock.add(emitter);
  emitter.start();
  return emitter;
}

Image& addLightShaft(DisplayContainer& parent, const Assets& assets, Point place) {
  auto& shaft = parent.add<Image>(assets.picture("MAP_VFX_ShaftGlow/0000"));
  shaft.moveTo(place.x, place.y);
  shaft.touchable = false;
  shaft.blend = Blend::additive;
  shaft.opacity = 0.5;  // the grass must not burn out
  return shaft;
}

TurningPicture::TurningPicture(PictureRef picture, double degreesPerStep)
    : Image(std::move(picture)), degreesPerStep_(degreesPerStep) {
  touchable = false;
  setPivot(width() / 2, height() / 2);
}

bool TurningPicture::advance() {
  rotation += degreesPerStep_;
  return true;
}

VazersTowerCharge::VazersTowerCharge(const Assets& assets, AnimationClock& clock) {
  touchable = false;
  scaleY = 0.5;  // it lies flat
  auto& ring = add<TurningPicture>(assets.picture("MAP_TowerCharge/0000"), 0.12);
  ring.moveTo(ring.pivotX, ring.pivotY);
  ring.opacity = 0.85;
  clock.add(ring);
}

namespace {
struct Cloud {
  const char* picture;
  double x, y, speed, spread;
};
constexpr Cloud clouds[Clouds::types] = {{"Cloud_1", 555, -60, 0.25, 0},
                                         {"Cloud_2", 600, 72, 0.2, 0},
                                         {"Cloud_3", 0, 53, 0.25, 0.5},
                                         {"Cloud_1", 280, -144, 0.15, 0},
                                         {"Cloud_2", 170, -17, 0.175, 0}};
constexpr double gone = -600, back = 1050;
}  // namespace

Clouds::Clouds(int type, const Assets& assets) : Image(assets.picture(clouds[type - 1].picture)) {
  const Cloud& cloud = clouds[type - 1];
  static Random chance;  // no rule depends on it
  speed_ = cloud.speed + cloud.spread * chance.next();
  moveTo(cloud.x, cloud.y);
  opacity = 0.5;
}

bool Clouds::advance() {
  x -= speed_;
  if (x < gone) x = back;
  return true;
}
