#include "board/TileBlocker.h"

TileBlocker::TileBlocker(std::shared_ptr<Clip> clip, int stateStep)
    : clip_(std::move(clip)), stateStep_(stateStep) {
  touchable = false;
  clip_->setFrame(stateStep - 1);
  addChild(clip_);
}
