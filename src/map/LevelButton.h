#pragma once
#include "map/LevelSelectMapModel.h"
#include "map/MapSprite.h"

class AnimationClock;
class Assets;

// The stone of a level: its number and its stars, or a lock.
class LevelSelectMapButton : public MapSprite {
 public:
  LevelSelectMapButton(const MapData::Button& info, int starsEarned, bool locked, const Assets& assets,
                       AnimationClock& clock);

  const MapData::Button buttonInfo;

  void scaleBigger();   // a finger has come
  void scaleSmaller();  // it has gone

  // A level that was just reached looks locked until the player's icon is there; then the lock bursts.
  void createStarBurstUnlockImage();
  void createStarBurstUnlockAnimation();
  void onTween6Complete();  // the lock has gone

 private:
  const Assets& assets_;
  AnimationClock& clock_;
  Image& stone_;
  Image* number_ = nullptr;
  Image* stars_;
  std::shared_ptr<Image> lock_;
};
