#include "specials/PowerItems.h"

#include "engine/wiring/Container.h"
#include "specials/Bomb.h"
#include "specials/Hammer.h"
#include "specials/HoverPreview.h"
#include "specials/ItemLights.h"
#include "specials/Lightning.h"
#include "specials/PowerItemDrop.h"
#include "specials/PowerupSlots.h"
#include "specials/PowerupsController.h"
#include "specials/Wand.h"
#include "words/GameEvent.h"
#include "words/PowerUpEvent.h"

void addPowerItems(Container& wiring) {
  wiring.bean<PowerupsController>();
  wiring.bean<PowerupsUIMediator>();
  wiring.bean<Blast>();
  wiring.bean<HoverPreview>();
  wiring.bean<ItemLights>();
  wiring.command<PowerupSlotClickedCommand>(GameEvent::POWERUP_SLOT_CLICKED);
  wiring.command<DropPowerupOnBoardCommand>(PowerUpEvent::DROP_POWERUP_ON_BOARD);
  wiring.command<AddBrokenGemPiecesForHammerCommand>(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_HAMMER);
  wiring.command<AddBrokenGemPiecesForLightningCommand>(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_LIGHTNING);
  wiring.command<AddBrokenGemPiecesForBombCommand>(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_BOMB);
  wiring.command<AddBrokenGemPiecesForWaterBombCommand>(GameEvent::ADD_BROKEN_GEM_PIECES_FOR_WATER_BOMB);
  wiring.command<AnimateBombExplodeCommand>(GameEvent::ANIMATE_BOMB_EXPLODE);
  wiring.command<AnimateWaterBombExplode>(GameEvent::ANIMATE_WATER_BOMB_EXPLODE);
  wiring.command<AnimateBoardShakeForBombCommand>(GameEvent::ANIMATE_BOARD_SHAKE_FOR_BOMB);
  wiring.command<AnimateSwapWandPiecesCommand>(GameEvent::SWAP_WAND_PIECES);
}
