#pragma once
#include <cstdint>
#include <vector>

#include "engine/display/DisplayObject.h"
#include "engine/motion/AnimationClock.h"

// How particles are born, move and fade. A value varies by its spread in both directions.
struct ParticleStyle {
  double rate = 10;  // a second
  int most = 50;     // at once
  double life = 1, lifeSpread = 0;
  double spreadX = 0, spreadY = 0;    // of the birthplace, about the emitter's origin
  double angle = 0, angleSpread = 0;  // of the flight: 0 is to the right, 90 is down
  double speed = 0, speedSpread = 0;  // pixels a second
  double gravityX = 0, gravityY = 0;  // pixels a second, each second
  double turn = 0, turnSpread = 0;    // at birth
  double spin = 0, spinSpread = 0;    // degrees a second
  double size = 16, sizeSpread = 0;   // pixels, at birth
  double endSize = 0, endSizeSpread = 0;
  Color color = {}, endColor = {};
  double opacity = 1, endOpacity = 0;
  Blend blend = Blend::additive;
};

// Sends out particles of one picture while it is on a clock and started. They move with the emitter's node;
// they don't count for its size and take no touches.
class Emitter : public DisplayObject, public Animation {
 public:
  Emitter(const ParticleStyle& style, PictureRef picture) : style(style), picture_(std::move(picture)) {}

  ParticleStyle style;  // may change at any time; a particle keeps what it was born with

  void start() { emitting_ = true; }
  void stop() { emitting_ = false; }  // those under way live on
  void clear() { particles_.clear(); }
  std::size_t count() const { return particles_.size(); }

  Rectangle localBounds() const override { return {}; }

 protected:
  void onDispose() override;
  void draw(Canvas& canvas, const Pose& pose) override;
  bool advance() override;

 private:
  struct Particle {
    float x, y, speedX, speedY;
    float age, perStep;  // as shares of its life
    float turn, spin;    // radians, and per step
    float size, growth;
  };
  PictureRef picture_;
  std::vector<Particle> particles_;
  double due_ = 0;  // particles to be born
  std::uint32_t chance_ = nextSeed();
  bool emitting_ = false;

  static std::uint32_t nextSeed();
  float vary(double value, double spread);
  void bear();
};
