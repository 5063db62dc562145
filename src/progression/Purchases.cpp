#include "progression/Purchases.h"

#include "engine/wiring/Container.h"
#include "progression/LevelUnlockUpsellView.h"
#include "progression/ShopView.h"
#include "progression/StoutHeartUpsellView.h"
#include "shell/MenuPanels.h"
#include "words/CommandEvent.h"
#include "words/GameEvent.h"

namespace {
class ShowLevelUnlockUpsellCommand : public Command<> {
 public:
  void execute() override { send(GameEvent::ADD_VIEW, make<LevelUnlockUpsellView>()); }
};
}  // namespace

void addPurchases(Container& wiring) {
  auto& panels = wiring.get<MenuPanels>();
  panels.set<ShopView>(Panel::shop);
  panels.set<StoutHeartUpsellView>(Panel::heart);
  wiring.command<ShowLevelUnlockUpsellCommand>(CommandEvent::SHOW_LEVEL_UNLOCK_UPSELL);
}
