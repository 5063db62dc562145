#include "board/TileBlocker.h"

namespace {
// In the order of `Lock`.
constexpr LockKind kindsOfLocks[] = {{"TB_Chain", "GB_TileBlockers/Lock", 2},
                                     {"TB_Ice", "GB_TileBlockers/Ice", 2},
                                     {"TileSnowflake", "GB_Tiles/Snowflake", 3},
                                     {"TB_Stone", "GB_TileBlockers/Block", 4},
                                     {"TB_SurgeStone", "GB_TileBlockers/Stone", 1}};
static_assert(std::size(kindsOfLocks) == lockKinds);
}  // namespace

const LockKind& kindOf(Lock lock) {
  return kindsOfLocks[static_cast<int>(lock)];
}

std::optional<Lock> lockNamed(std::string_view name) {
  for (int i = 0; i < lockKinds; ++i)
    if (kindsOfLocks[i].name == name) return static_cast<Lock>(i);
  return {};
}

TileBlocker::TileBlocker(std::shared_ptr<Clip> clip, int stateStep)
    : clip_(std::move(clip)), stateStep_(stateStep) {
  touchable = false;
  clip_->setFrame(stateStep - 1);
  addChild(clip_);
}
