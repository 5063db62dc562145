#include "services/SharelyMessage.h"

#include "engine/display/Quad.h"
#include "engine/wiring/Container.h"
#include "themes/LumarixTheme.h"
#include "ui/Notice.h"
#include "words/Constants.h"

void SharelyMessage::wire(Wiring& wiring) {
  wiring.inject(theme_);
}

void SharelyMessage::postConstruct() {
  auto& dimmer = add<Quad>(Constants::stageWidth, Constants::stageHeight, Color::of(0));
  dimmer.opacity = 0.4;
  dimmer.touchable = false;
  add<Notice>(*theme_, text_, [this] {
    dispose();
  }).moveTo((Constants::stageWidth - Notice::width) / 2, (Constants::stageHeight - Notice::height) / 2);
}
