#include "progression/UpgradeItemRenderer.h"

#include <string>

#include "engine/display/Image.h"
#include "progression/Upgrades.h"
#include "themes/LumarixTheme.h"

UpgradeItemRenderer::UpgradeItemRenderer(LumarixTheme& theme, int path, int step) {
  const std::string icon = std::string("/") + upgradePaths[path].item + "_000" + std::to_string(step);
  bought_ = &theme.image(*this, "UpgradesActive" + icon, {2, 2});
  inactive_ = &theme.image(*this, "UpgradesInactive" + icon, {2, 2});
  boughtFrame_ = &theme.image(*this, "UpgradesSelector/Active_0000");
  inactiveFrame_ = &theme.image(*this, "UpgradesSelector/Inactive_0000");
  selectedFrame_ = &theme.image(*this, "UpgradesSelector/Selected_0000");
  for (Image* part : {bought_, inactive_, boughtFrame_, inactiveFrame_, selectedFrame_})
    part->touchable = true;
  show(false);
}

void UpgradeItemRenderer::show(bool isBought) {
  bought_->visible = boughtFrame_->visible = isBought;
  inactive_->visible = inactiveFrame_->visible = !isBought;
  selectedFrame_->visible = false;
}

void UpgradeItemRenderer::select() {
  boughtFrame_->visible = inactiveFrame_->visible = false;
  selectedFrame_->visible = true;
}
