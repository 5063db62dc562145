#pragma once
#include <cmath>
#include <stdexcept>
#include <vector>

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/display/Stage.h"
#include "engine/text/Label.h"

// A full-stage background, 100 gems, 300 additive lights and 30 labels, all moving: about what a level shows
// when everything happens at once. Every contender draws the same list.
class BusyStage {
 public:
  struct Sprite {
    PictureRef picture;
    double x, y, turn, scale;  // of the middle; degrees
    Blend blend;
  };

  BusyStage() : assets_({}), fonts_(assets_.folder() / "fonts") {
    for (const char* atlas : {"GB_DAY_1", "LMRX_GB_Gemstones", "LMRX_GB_Warm"})
      assets_.enqueue(std::string("textures/1") + atlas);
    assets_.load();
    assets_.finishLoading();
    add({assets_.picture("GB_DAY"), 512, 384, 0, 1, Blend::none});
    const auto gems = assets_.pictures("Gem_"), lights = assets_.pictures("VFX_Particles/");
    if (gems.empty() || lights.empty()) throw std::runtime_error("build the assets first");
    for (int i = 0; i < 100; ++i) add({gems[i * 7 % gems.size()], 0, 0, 0, 1, Blend::normal});
    for (int i = 0; i < 300; ++i)
      add({lights[i % lights.size()], 0, 0, 0, 0.5 + i % 8 * 0.1, Blend::additive});
    for (std::size_t i = 0; i < labelCount; ++i) {
      const std::string text = std::to_string(1250 * (i + 1));
      texts_.push_back(fonts_.paint(text, style()));
      if (!texts_.back()) throw std::runtime_error("build the fonts first");
      add({std::make_shared<Picture>(texts_.back()->picture()), 0, 0, 0, 1, Blend::normal});
    }
    moveTo(0);
  }

  const std::vector<Sprite>& sprites() const { return sprites_; }

  // Where everything is in a frame.
  void moveTo(int frame) {
    for (std::size_t i = 1; i < sprites_.size(); ++i) {
      Sprite& s = sprites_[i];
      const int kind = i <= 100 ? 0 : i <= 400 ? 1 : 2;
      const double column = double(i % 20), row = double(i / 20 % 10);
      s.x = 300 + (kind == 0 ? i % 10 * 58.0 : column * 30) + 8 * std::sin(frame * 0.05 + double(i));
      s.y = 100 + (kind == 0 ? (i - 1) / 10 * 58.0 : row * 58) + 8 * std::cos(frame * 0.05 + double(i));
      s.turn = kind == 2 ? 0 : frame * 2.0 + double(i);
    }
  }

  // The same as nodes of a stage.
  void build(Stage& stage) {
    for (const Sprite& sprite : sprites_) {
      const std::size_t label = stage.size() + labelCount - sprites_.size();
      std::shared_ptr<DisplayObject> node;
      if (stage.size() >= sprites_.size() - labelCount)
        node = make<Label>(fonts_, style(), std::to_string(1250 * (label + 1)));
      else
        node = make<Image>(sprite.picture);
      node->setPivot(sprite.picture->width / 2, sprite.picture->height / 2);
      node->setScale(sprite.scale);
      node->blend = sprite.blend;
      stage.addChild(node);
    }
  }
  void pose(Stage& stage) const {
    for (std::size_t i = 0; i < sprites_.size(); ++i) {
      DisplayObject& node = stage.child(i);
      node.moveTo(sprites_[i].x, sprites_[i].y);
      node.rotation = sprites_[i].turn;
    }
  }

 private:
  static constexpr std::size_t labelCount = 30;
  Assets assets_;
  Fonts fonts_;
  std::vector<std::shared_ptr<PaintedText>> texts_;
  std::vector<Sprite> sprites_;

  void add(const Sprite& sprite) { sprites_.push_back(sprite); }
  static TextStyle style() {
    return {.format = {.face = "LobsterTwo-Bold", .size = 30}, .filters = {glow(0x402000, 4, 10)}};
  }
};
