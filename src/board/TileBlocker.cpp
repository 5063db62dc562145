#include "board/TileBlocker.h"

TileBlocker::TileBlocker(Lock kind, std::shared_ptr<Clip> clip, int stateStep)
    : lock(kind), clip_(std::move(clip)), stateStep_(stateStep) {
  touchable = false;
  clip_->setFrame(stateStep - 1);
  addChild(clip_);
}
