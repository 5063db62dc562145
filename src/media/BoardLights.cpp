#include "media/BoardLights.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <vector>

#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "board/GameStateController.h"
#include "engine/motion/Steps.h"
#include "media/EffectKit.h"
#include "media/Shatter.h"
#include "player/GlobalPrefsModel.h"
#include "words/BoardLightEvent.h"
#include "words/BoardRequests.h"
#include "words/GameEvent.h"
#include "words/GameStateEvent.h"

namespace {
// Presses the board down and lets it swing back. However it ends, the board lies where it belongs.
class Kick : public Animation {
 public:
  Kick(const GameBoardView& board, double depth)
      : layers_{board.container4, board.centeringContainer}, depth_(depth) {}

 protected:
  bool advance() override {
    constexpr double swing = 0.16, calm = 0.07, lasts = 0.32;
    const double time = ++steps_ * stepSeconds;
    lower(depth_ * std::sin(2 * std::numbers::pi * time / swing) * std::exp(-time / calm));
    return time < lasts;
  }
  void left() override { lower(0); }

 private:
  const GameBoardView::Layer layers_[2];
  const double depth_;
  int steps_ = 0;

  void lower(double way) {
    for (const auto& layer : layers_) layer->pivotY = -way;
  }
};

// Where the frame's pieces carry a stone, by the number at the end of their names.
struct FrameStone {
  int piece;
  Point place;
};
constexpr FrameStone frameStones[] = {
    {272, {46, 12}}, {288, {46, 46}}, {320, {12, 46}}, {384, {12, 12}}, {1028, {58, 41}}};

std::vector<Point> stonesOf(const DisplayContainer& frame) {
  std::vector<Point> stones;
  for (const auto& child : frame.children()) {
    const auto* image = dynamic_cast<const Image*>(child.get());
    if (!image || !image->picture() || !image->picture()->name.starts_with("GB_Bezel")) continue;
    const std::string& name = image->picture()->name;
    const int piece = std::atoi(name.c_str() + name.find('/') + 1);
    for (const FrameStone& stone : frameStones)
      if (stone.piece == piece) stones.push_back({image->x + stone.place.x, image->y + stone.place.y});
  }
  // Round the board, from the top on.
  const double middle = GameBoardModel::columns * GameBoardModel::spacing / 2.0;
  std::ranges::sort(stones, {},
                    [middle](Point stone) { return std::atan2(middle - stone.x, stone.y - middle); });
  return stones;
}
}  // namespace

void BoardLights::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(effects_);
  wiring.inject(model_);
  wiring.inject(preferences_);
  wiring.inject(state_);
  glints_.emplace(clocks_->timers, 2000, [this] { glint(); });
  wiring.on(GameStateEvent::BEGIN_MESSAGE_COMPLETE, this, [this] { glints_->start(); });
  wiring.on(GameEvent::LEVEL_TEARDOWN, this, [this] { glints_->stop(); });
  wiring.on(BoardLightEvent::GRAND_RUN, this, &BoardLights::lightRun);
  wiring.on(GameEvent::SHOW_BURST_MULTIPLIER, this, &BoardLights::answerCascade);
  wiring.on(BoardLightEvent::BLAST, this, &BoardLights::lightBlast);
  wiring.on(BoardLightEvent::KICK, this, [this](double depth) {
    if (const GameBoardView* shown = board()) kick(*shown, depth);
  });
}

GameBoardView* BoardLights::board() const {
  return preferences_->visualFxOn ? effects_->board() : nullptr;
}

void BoardLights::lightRun(const GrandRunVO& run) {
  const GameBoardView* shown = board();
  if (!shown) return;
  AnimationClock& clock = effects_->clocks().game;
  DisplayContainer& layer = *shown->efxContainer;
  const Point middle{(run.first.x + run.last.x) / 2, (run.first.y + run.last.y) / 2};

  auto beam = effects_->light("particleTexture");
  const double along = (run.length + 3) * GameBoardModel::spacing / beam->width();
  beam->tint = lightOf(run.type);
  beam->rotation = run.first.x == run.last.x ? 90 : 0;
  beam->scaleX = 0.3 * along;
  beam->scaleY = 1.3;
  EffectKit::put(beam, layer, middle);
  tween(clock, beam, 0.15, Ease::cubicOut)->to(Property::scaleX, along);
  EffectKit::endWith(tween(clock, beam, 0.3, Ease::quadIn)->delay(0.1).to(Property::scaleY, 0));
  if (run.length < 5) return;
  sendRing(*shown, middle, run.type);
  kick(*shown, 4);
}

void BoardLights::sendRing(const GameBoardView& board, Point middle, int type) {
  AnimationClock& clock = effects_->clocks().game;
  auto ring = effects_->light("VFX_EffectHalo/0000");
  ring->tint = lightOf(type);
  ring->setScale(0.6);
  EffectKit::put(ring, *board.efxContainer, middle);
  tween(clock, ring, 0.5, Ease::cubicOut)->scaleTo(4.5);
  EffectKit::endWith(tween(clock, ring, 0.35)->delay(0.15).fadeTo(0));
}

void BoardLights::lightBlast(const BlastVO& blast) {
  const GameBoardView* shown = board();
  if (!shown) return;
  auto glare = effects_->light("VFX_GlareSun/0000");
  glare->setScale(0.4);
  EffectKit::put(glare, *shown->efxContainer, blast.middle);
  tween(effects_->clocks().game, glare, 0.15, Ease::cubicOut)->scaleTo(1.8);
  EffectKit::endWith(tween(effects_->clocks().game, glare, 0.45)->delay(0.15).fadeTo(0));
  sendRing(*shown, blast.middle, blast.type);
  kick(*shown, 9);
}

void BoardLights::answerCascade(const ShowBurstMultiplierVO& run) {
  constexpr int firstStep = 4;
  const GameBoardView* shown = board();
  if (!shown || run.i < firstStep) return;
  const int beyond = run.i - firstStep;
  lightFrame(*shown, beyond);
  kick(*shown, std::min(2 + 0.75 * beyond, 7.0));
}

// Runs that leave in one step share a round of light.
void BoardLights::lightFrame(const GameBoardView& board, int beyond) {
  if (!round_.expired()) return;
  AnimationClock& clock = effects_->clocks().game;
  const double size = std::min(0.6 + 0.06 * beyond, 0.9);
  double delay = 0;
  for (const Point stone : stonesOf(*board.container4)) {
    auto light = effects_->light("VFX/Gemburst_0000");
    light->opacity = 0;
    light->setScale(0.3 * size);
    EffectKit::put(light, *board.container4, stone);
    tween(clock, light, 0.1)->delay(delay).fadeTo(1).scaleTo(size);
    EffectKit::endWith(tween(clock, light, 0.5, Ease::quadOut)
                           ->delay(delay + 0.1)
                           .fadeTo(0)
                           .scaleTo(0.5 * size)
                           .to(Property::rotation, 60));
    delay += 0.05;
    round_ = light;
  }
}

void BoardLights::glint() {
  const GameBoardView* shown = board();
  if (!shown || !state_->takesTaps()) return;
  const int column = effects_->random.below(GameBoardModel::columns),
            row = effects_->random.below(GameBoardModel::rows);
  const GameItem* piece = model_->item(column, row);
  if (!piece || !piece->isFreePiece()) return;
  AnimationClock& clock = clocks_->game;
  auto star = effects_->light("Twinkle");
  star->setScale(0);
  EffectKit::put(star, *shown->efxContainer, {piece->x + 19, piece->y + 17});  // on its highlight
  tween(clock, star, 0.7)->to(Property::rotation, 100);
  tween(clock, star, 0.25, Ease::quadOut)->scaleTo(1.1);
  EffectKit::endWith(tween(clock, star, 0.45, Ease::quadIn)->delay(0.25).scaleTo(0));
}

void BoardLights::kick(const GameBoardView& board, double depth) {
  effects_->clocks().game.add(std::make_shared<Kick>(board, depth));
}
