#include "engine/ui/Callout.h"

#include <algorithm>

#include "engine/display/Image.h"
#include "engine/display/Stage.h"

namespace {
// As near to the wanted place as the stage allows.
double within(double wanted, double size, double room) {
  return std::clamp(wanted, 0.0, std::max(0.0, room - size));
}
}  // namespace

Callout::Callout(Look look, Side side)
    : content(add<DisplayContainer>()),
      look_(std::move(look)),
      side_(side),
      ground_(add<SlicedImage>(look_.ground, look_.middle)) {
  touchable = false;
  raise(content);
}

void Callout::open(const DisplayObject& node, Point place) {
  const Rectangle inner = content.localBounds();
  const double width = std::max(look_.leastWidth, inner.width + 2 * look_.padding);
  const double height = std::max(look_.leastHeight, inner.height + 2 * look_.padding);
  ground_.resize(width, height);
  content.moveTo((width - inner.width) / 2 - inner.x, (height - inner.height) / 2 - inner.y);

  if (side_ == Side::above) {
    const Point tip = node.toStage(place);
    x = within(tip.x - width / 2, width, Stage::stageWidth);
    y = within(tip.y - height, height, Stage::stageHeight);
    if (look_.arrow) {
      auto& arrow = add<Image>(look_.arrow);
      y = within(y - arrow.height() + look_.arrowOverlap, height, Stage::stageHeight);
      arrow.moveTo(within(tip.x - x - arrow.width() / 2, arrow.width(), width), height - look_.arrowOverlap);
    }
  } else {
    const Rectangle bounds = node.boundsIn(nullptr);
    const bool fitsRight = bounds.right() + width <= Stage::stageWidth;
    x = within(fitsRight ? bounds.right() : bounds.x - width, width, Stage::stageWidth);
    y = within(bounds.y + (bounds.height - height) / 2, height, Stage::stageHeight);
  }
  node.stage()->addChild(shared_from_this());
}

void showWhilePressed(DisplayObject& node, Point place, std::function<std::shared_ptr<Callout>()> make) {
  const auto shown = std::make_shared<std::weak_ptr<Callout>>();
  const auto close = [shown] {
    if (const auto callout = shown->lock()) callout->dispose();
  };
  node.on(DisplayEvent::REMOVED_FROM_STAGE, shown.get(), close);
  node.on(DisplayEvent::TOUCH, shown.get(),
          [&node, place, make = std::move(make), shown, close](const Touch& touch) {
            if (touch.phase == Touch::Phase::moved) return;
            close();
            if (touch.phase == Touch::Phase::ended) return;
            const auto callout = make();
            *shown = callout;
            callout->open(node, place);
          });
}
