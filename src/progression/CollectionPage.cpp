#include "progression/CollectionPage.h"

#include "engine/motion/Clocks.h"
#include "engine/ui/PagedGrid.h"
#include "engine/wiring/Container.h"
#include "player/GameDataController.h"
#include "progression/CollectionItem.h"
#include "themes/LumarixTheme.h"
#include "words/Constants.h"

void CollectionPage::wire(Wiring& wiring) {
  wiring.inject(clocks_);
  wiring.inject(player_);
  wiring.inject(theme_);
}

// On phones the button below is larger, and the dots make room.
void CollectionPage::postConstruct() {
  for (int row : {0, 1})
    theme_->sliced(*this, "MenuAE/Overlay_CR6_0000", {10, 10, 40, 40},
                   {0, row * (CollectionItem::cellHeight + gaps_.y), pageWidth, CollectionItem::cellHeight});
  fill(add<PagedGrid>(clocks_->global,
                      PagedGrid::Layout{.columns = 5,
                                        .rows = 2,
                                        .cellWidth = CollectionItem::cellWidth,
                                        .cellHeight = CollectionItem::cellHeight,
                                        .gapX = gaps_.x,
                                        .gapY = gaps_.y,
                                        .width = pageWidth,
                                        .height = pageHeight,
                                        .dotsY = pageHeight + (Constants::isPhone() ? 13 : 21)},
                      theme_->pageDots(gaps_.dots)));
}
