#include "board/Board.h"

#include "board/AddNewPiecesController.h"
#include "board/CascadeCommands.h"
#include "board/DragController.h"
#include "board/FindAndRemoveMatchesController.h"
#include "board/GameBoardClickLocationController.h"
#include "board/GameBoardController.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameStateController.h"
#include "board/GemHint.h"
#include "board/HintController.h"
#include "board/ItemKit.h"
#include "board/MovePiecesController.h"
#include "board/SelectionCommands.h"
#include "board/SelectorController.h"
#include "board/SwapCommands.h"
#include "words/GameBoardEvent.h"
#include "words/GameEvent.h"

void addBoard(Container& wiring) {
  wiring.bean<ItemKit>();
  wiring.bean<GameStateController>();
  wiring.bean<GameBoardModel>();
  wiring.bean<GameBoardController>();
  wiring.bean<GameBoardMediator>();
  wiring.bean<GameBoardClickLocationController>();
  wiring.bean<SelectorController>();
  wiring.bean<DragController>();
  wiring.bean<FindAndRemoveMatchesController>();
  wiring.bean<AddNewPiecesController>();
  wiring.bean<MovePiecesController>();
  wiring.bean<HintController>();

  wiring.command<GridLocationSelectedCommand>(GameBoardEvent::GRID_LOCATION_SELECTED);
  wiring.command<GridLocationPushItemCommand>(GameBoardEvent::GRID_LOCATION_PUSH_ITEM);
  wiring.command<SwapPiecesCommand>(GameEvent::SWAP_PIECES);
  wiring.command<AnimateSwapPiecesCommand>(GameEvent::SWAP_PIECES_ANIMATION);
  wiring.command<AffectAboveCommand>(GameEvent::AFFECT_ABOVE);
  wiring.command<CheckBoardCommand>(GameEvent::CHECK_BOARD);
  wiring.command<DisplayGemHintCommand>(GameEvent::DISPLAY_GEM_HINT);
}
