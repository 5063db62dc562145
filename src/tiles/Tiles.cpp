#include "tiles/Tiles.h"

#include "tiles/FlipTiles.h"
#include "tiles/FloorPlan.h"
#include "tiles/Locks.h"
#include "tiles/NeighbourHits.h"
#include "tiles/PrisonTiles.h"
#include "tiles/Shadows.h"
#include "tiles/SpecialCells.h"
#include "tiles/TileCommands.h"
#include "tiles/Whirlpools.h"
#include "tiles/Wraiths.h"
#include "words/GameEvent.h"

void addLocks(Container& wiring) {
  wiring.bean<Locks>();
  wiring.bean<NeighbourHits>();
}

void addTiles(Container& wiring) {
  addLocks(wiring);
  wiring.command<CenterBoardXAxisCommand>(GameEvent::CENTER_BOARD_X_AXIS);
  wiring.command<AddTilesCommand>(GameEvent::ADD_TILES);
  wiring.command<RemoveTilesCommand>(GameEvent::REMOVE_TILES);
  wiring.command<AnimateTilesAndGameFrameBezelCommand>(GameEvent::ANIMATE_TILES_AND_GAME_FRAME_BEZEL);
  wiring.command<ConstructGameFrameCommand>(GameEvent::CONSTRUCT_GAME_FRAME);

  wiring.bean<FloorPlan>();
  wiring.bean<FlipTileController>();
  wiring.bean<PrisonTileController>();
  wiring.bean<ShadowTileController>();
  wiring.bean<WhirlPoolController>();
  wiring.bean<WraithTileController>();
  wiring.command<AddMagicBarrierTileCommand>(GameEvent::ADD_MAGIC_BARRIER_TILES);
  wiring.command<AddEmptyTileSpaceAtStartCommand>(GameEvent::ADD_EMPTY_TILE_SPACE_AT_START);
}
