#include "progression/BadgesPage.h"

#include "engine/ui/PagedGrid.h"
#include "player/GameDataController.h"
#include "progression/BadgeItemRenderer.h"

void BadgesPage::fill(PagedGrid& grid) {
  for (const Badge& badge : player().badgeArray)
    grid.addItem(make<BadgeItemRenderer>(theme(), badge, player().getBadgeProgressByKey(badge.key)));
}
