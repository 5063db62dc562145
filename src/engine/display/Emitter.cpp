#include "engine/display/Emitter.h"

#include <cmath>
#include <numbers>

#include "engine/motion/Steps.h"

namespace {
constexpr double radians = std::numbers::pi / 180;
}

// Own chance, and the same at each start: the game's draws must not depend on what glitters.
std::uint32_t Emitter::nextSeed() {
  static std::uint32_t last = 1;
  return last = last * 747796405u + 2891336453u;
}

float Emitter::vary(double value, double spread) {
  chance_ = chance_ * 1664525u + 1013904223u;
  return static_cast<float>(value + spread * ((chance_ >> 8) * 0x1p-23 - 1));
}

void Emitter::bear() {
  const float life = std::max(vary(style.life, style.lifeSpread), 0.05f);
  const double angle = vary(style.angle, style.angleSpread) * radians;
  const double speed = vary(style.speed, style.speedSpread) * stepSeconds;
  const float size = std::max(vary(style.size, style.sizeSpread), 0.f);
  const float endSize = std::max(vary(style.endSize, style.endSizeSpread), 0.f);
  particles_.push_back(
      {.x = vary(0, style.spreadX),
       .y = vary(0, style.spreadY),
       .speedX = static_cast<float>(std::cos(angle) * speed),
       .speedY = static_cast<float>(std::sin(angle) * speed),
       .age = 0,
       .perStep = static_cast<float>(stepSeconds) / life,
       .turn = vary(style.turn, style.turnSpread) * static_cast<float>(radians),
       .spin = vary(style.spin, style.spinSpread) * static_cast<float>(radians * stepSeconds),
       .size = size,
       .growth = endSize - size});
}

bool Emitter::advance() {
  const auto pullX = static_cast<float>(style.gravityX * stepSeconds * stepSeconds),
             pullY = static_cast<float>(style.gravityY * stepSeconds * stepSeconds);
  std::size_t kept = 0;
  for (Particle p : particles_) {
    p.age += p.perStep;
    if (p.age >= 1) continue;
    p.x += p.speedX += pullX;
    p.y += p.speedY += pullY;
    p.turn += p.spin;
    particles_[kept++] = p;
  }
  particles_.resize(kept);
  if (!emitting_) return true;
  particles_.reserve(static_cast<std::size_t>(std::max(style.most, 0)));
  for (due_ += style.rate * stepSeconds; due_ >= 1; --due_)
    if (particles_.size() < static_cast<std::size_t>(std::max(style.most, 0))) bear();
  return true;
}

void Emitter::draw(Canvas& canvas, const Pose& pose) {
  if (!picture_ || picture_->width <= 0) return;
  const double width = picture_->width, height = picture_->height;
  auto between = [](std::uint8_t from, std::uint8_t to, float share) {
    return static_cast<std::uint8_t>(static_cast<float>(from) + static_cast<float>(to - from) * share);
  };
  for (const Particle& p : particles_) {
    const double scale = (p.size + p.growth * p.age) / width;
    double cosine = scale, sine = 0;
    if (p.turn != 0) {
      cosine *= std::cos(p.turn);
      sine = scale * std::sin(p.turn);
    }
    const Matrix place{cosine,
                       sine,
                       -sine,
                       cosine,
                       p.x - (cosine * width - sine * height) / 2,
                       p.y - (sine * width + cosine * height) / 2};
    const Color color{between(style.color.red, style.endColor.red, p.age),
                      between(style.color.green, style.endColor.green, p.age),
                      between(style.color.blue, style.endColor.blue, p.age)};
    const double opacity = style.opacity + (style.endOpacity - style.opacity) * p.age;
    canvas.picture(*picture_, {pose.matrix * place, pose.opacity * opacity}, style.blend, color);
  }
}

void Emitter::onDispose() {
  particles_.clear();
  picture_ = nullptr;
}
