#include "board/TileBlocker.h"

#include "board/GameItem.h"
#include "words/GameEvent.h"
#include "words/SoundEvent.h"

TileBlocker::TileBlocker(std::shared_ptr<Clip> clip, int stateStep)
    : clip_(std::move(clip)), stateStep_(stateStep) {
  touchable = false;
  clip_->setFrame(stateStep - 1);
  addChild(clip_);
}

void TileBlocker::cleanUp() {
  clip_->dispose();
}

bool TileBlocker::crack(int mostHits) {
  if (stateStep_ < 2 || stateStep_ > mostHits) return false;
  clip_->setFrame(stateStep_ - 2);
  return true;
}

void TileBlocker::playBreakChainClip() {
  if (!crack(2)) return;
  bubble(GameEvent::ADD_BROKEN_CHAIN_PIECES, static_cast<GameItem*>(parent()));
  bubble(SoundEvent::PLAY_FX_SERIES, "FX_LockBreak");
}

void TileBlocker::playCrackIceClip() {
  if (!crack(2)) return;
  bubble(GameEvent::ADD_BROKEN_ICE_PIECES, static_cast<GameItem*>(parent()));
  bubble(SoundEvent::PLAY_FX_SERIES, "FX_IceCrack");
}

void TileBlocker::playCrackSnowClip() {
  if (!crack(3)) return;
  auto* item = static_cast<GameItem*>(parent());
  bubble(GameEvent::ANIMATE_SNOW_OVER_OBJECT, Point{item->x, item->y});
  bubble(GameEvent::ADD_BROKEN_ICE_PIECES, item);
  bubble(SoundEvent::PLAY_FX_SERIES, "FX_SnowflakeBreak");
}

void TileBlocker::playBreakStoneClip() {
  if (!crack(4)) return;
  bubble(GameEvent::ADD_BROKEN_STONE_PIECES, static_cast<GameItem*>(parent()));
  bubble(SoundEvent::PLAY_FX_SERIES, "FX_StoneBreaking");
}
