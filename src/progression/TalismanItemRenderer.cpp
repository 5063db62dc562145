#include "progression/TalismanItemRenderer.h"

#include "engine/display/Image.h"
#include "progression/TalismanRecords.h"
#include "themes/LumarixTheme.h"

namespace {
constexpr double plaqueY = (CollectionItem::cellHeight - 150) / 2;

void addWithShadow(LumarixTheme& theme, DisplayContainer& parent, const std::string& picture, Point place) {
  Image& shadow = theme.image(parent, picture, {place.x + 2, place.y + 2});
  shadow.tint = Color::of(0);
  shadow.opacity = 0.6;
  theme.image(parent, picture, place);
}
}  // namespace

TalismanItemRenderer::TalismanItemRenderer(LumarixTheme& theme, const TalismanRecord& record,
                                           bool isUnlocked) {
  theme.image(*this, "PanelTalisman/0000", {0, plaqueY});
  if (isUnlocked) {
    addWithShadow(theme, *this, std::string("TLSMN_Records/") + record.texture + "_0000", {10, plaqueY + 10});
    showWhilePressed(*this, {76, plaqueY + 25},
                     [&theme, &record] { return describe(theme, record.title, record.detail); });
  } else {
    addWithShadow(theme, *this, "TLSMN_Records/QUESTION_0000", {15, plaqueY + 15});
  }
}
