#include "map/PlayerIcon.h"

#include "engine/assets/Assets.h"
#include "map/MapSprite.h"
#include "words/SoundEvent.h"

PlayerProfileMapIcon::PlayerProfileMapIcon(FriendDataObject card, const Assets& assets)
    : card_(std::move(card)),
      portrait_((add<Image>(assets.picture(card_.textureNameFrag + "Fill_0000")),
                 add<Image>(assets.picture(card_.iconSubStr)))) {
  add<Image>(assets.picture(card_.textureNameFrag + "FrameUser_0000"));
  setPivot(45, 95);
  on(DisplayEvent::TOUCH, this, &PlayerProfileMapIcon::touched);
}

void PlayerProfileMapIcon::setNewIcon(const std::string& textureName, const Assets& assets) {
  if (assets.has(textureName)) portrait_.setPicture(assets.picture(textureName));
}

void PlayerProfileMapIcon::draw(Canvas& canvas, const Pose& pose) {
  if (!liesBesideScreen(pose, 100)) DisplayContainer::draw(canvas, pose);
}

void PlayerProfileMapIcon::touched(const Touch& touch) {
  if (touch.phase == Touch::Phase::began) bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_TABLET_NEXT);
}
