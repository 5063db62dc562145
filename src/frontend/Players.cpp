#include "frontend/Players.h"

#include "engine/wiring/Container.h"
#include "frontend/SelectPlayerView.h"
#include "shell/MenuPanels.h"

void addPlayers(Container& wiring) {
  wiring.get<MenuPanels>().set<SelectPlayerView>(Panel::selectPlayer);
}
