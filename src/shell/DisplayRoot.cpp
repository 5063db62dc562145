#include "shell/DisplayRoot.h"

#include "engine/display/Quad.h"
#include "words/Constants.h"

namespace {
// Lies right beneath a modal pop-up, unseen, and keeps the touches from what is below.
class Blocker : public Quad {
 public:
  Blocker() : Quad(Constants::stageWidth, Constants::stageHeight) { opacity = 0; }
};
}  // namespace

void DisplayRoot::addPopUp(std::shared_ptr<DisplayObject> panel, PopUp how) {
  if (how.modal) add<Blocker>();
  DisplayObject& added = *panel;
  addChild(std::move(panel));
  if (!how.centred) return;
  const Rectangle bounds = added.boundsIn(this);
  added.x += (Constants::stageWidth - bounds.width) / 2 - bounds.x;
  added.y += (Constants::stageHeight - bounds.height) / 2 - bounds.y;
}

std::shared_ptr<DisplayObject> DisplayRoot::removePopUp(DisplayObject& panel) {
  const std::size_t place = indexOf(panel);
  if (place == size()) return nullptr;
  if (place > 0)
    if (auto* blocker = dynamic_cast<Blocker*>(&child(place - 1))) removeChild(*blocker);
  return removeChild(panel);
}
