#include "ui/IconButton.h"

#include "engine/assets/Assets.h"

IconButton::IconButton(std::vector<std::string> textureNames, const Assets& assets,
                       const std::string& iconFragment, bool isToggle)
    : GlimraButtonAbstract(std::move(textureNames), assets, isToggle),
      iconTextureName_(nameWith(iconFragment)) {
  if (!iconTextureName_.empty()) {
    const auto icon = make<Image>(assets.picture(iconTextureName_));
    icon_ = icon.get();
    addChildAt(icon, 0);
  }
  if (const std::string fill = nameWith("/fill"); !fill.empty())
    addChildAt(make<Image>(assets.picture(fill)), 0);
}

void IconButton::setNewIcon(const std::string& textureName, const Assets& assets) {
  if (!icon_ || !assets.has(textureName)) return;
  icon_->setPicture(assets.picture(textureName));
  iconTextureName_ = textureName;
}
