#include "progression/TalismansPage.h"

#include "engine/ui/PagedGrid.h"
#include "player/GameDataController.h"
#include "progression/TalismanItemRenderer.h"
#include "progression/TalismanRecords.h"

void TalismansPage::fill(PagedGrid& grid) {
  const int reached = player().playerData->playerHighestLevel;
  for (size_t place = 0; place < talismanRecords.size(); ++place)
    grid.addItem(make<TalismanItemRenderer>(theme(), talismanRecords[place],
                                            reached >= TalismanRecord::unlockedAt(place)));
}
