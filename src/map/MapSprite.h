#pragma once
#include "engine/display/DisplayContainer.h"
#include "engine/display/Image.h"
#include "engine/display/Texture.h"
#include "words/Constants.h"

// The land is six screens wide: what lies beside the screen costs no more than a look at its place.
inline bool liesBesideScreen(const Pose& pose, double width) {
  return pose.matrix.tx < -width || pose.matrix.tx > Constants::stageWidth;
}

// Something on the map that reaches no farther to the right of its origin than `fastWidth`.
class MapSprite : public DisplayContainer {
 public:
  explicit MapSprite(double fastWidth) : fastWidth(fastWidth) {}

  double fastWidth;

 protected:
  void draw(Canvas& canvas, const Pose& pose) override {
    if (!liesBesideScreen(pose, fastWidth)) DisplayContainer::draw(canvas, pose);
  }
};

// A page of the land.
class LevelSelectMapRenderer : public MapSprite {
 public:
  explicit LevelSelectMapRenderer(PictureRef page) : MapSprite(Constants::stageWidth) {
    touchable = false;
    if (page && page->texture) page->texture->staysReady = true;  // or the land would halt where it begins
    add<Image>(std::move(page)).blend = Blend::none;
  }
};
