#include "board/AddNewPiecesController.h"

#include <algorithm>
#include <cstdio>
#include <memory>
#include <vector>

#include "board/BonusBadge.h"
#include "board/GameBoardController.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameStateController.h"
#include "board/ItemKit.h"
#include "board/MatchPiece.h"
#include "engine/Random.h"
#include "play/LevelModeController.h"
#include "play/PlayModeController.h"
#include "words/BoardState.h"
#include "words/GameEvent.h"
#include "words/ItemType.h"

void AddNewPiecesController::wire(Wiring& wiring) {
  using Self = AddNewPiecesController;
  wiring.inject(model_);
  wiring.inject(controller_);
  wiring.inject(board_);
  wiring.inject(state_);
  wiring.inject(levelMode_);
  wiring.inject(playMode_);
  wiring.inject(random_);
  wiring.inject(kit_);
  wiring.on(GameEvent::ADD_GAME_PIECES_AT_START, this, &Self::addGamePiecesAtStart);
  wiring.on(GameEvent::ADD_NEW_PIECES, this, &Self::addNewPieces);
  wiring.on(GameEvent::INITIALIZE_AND_RESET_VARIABLES, this,
            [this] { surgeStoneCurrentCount_ = bonusCurrentCount_ = 0; });
  wiring.on(GameEvent::LEVEL_COMPLETE, this, [this] { surgeStoneCurrentCount_ = bonusCurrentCount_ = 0; });
}

void AddNewPiecesController::addGamePiecesAtStart() {
  model_->boardInitializeComplete = false;
  if (!buildBoard()) {
    // Too few colours, or hardly any cells. All seven colours leave the best chance; a board without a move
    // is dealt with like one that has run out of them.
    std::fprintf(stderr, "board: no playable board from the pieces of this level, taking all colours\n");
    model_->piecesArray = model_->pieceFamily();
    buildBoard();
  }
  model_->boardInitializeComplete = true;
  board_->view->gameItemsContainer->addChild(model_->gameSprite);
  placeItemsOfLevel();
}

bool AddNewPiecesController::buildBoard() {
  constexpr int mostBoards = 50, mostPasses = 1000;
  for (int boards = 0; boards < mostBoards; ++boards) {
    model_->grid = {};
    model_->gameSprite = make<DisplayContainer>();
    for (int column = 0; column < GameBoardModel::columns; ++column)
      for (int row = 0; row < GameBoardModel::rows; ++row) model_->addPiece(column, row);
    int passes = 0;
    while (passes < mostPasses && !model_->lookForMatches().empty()) {
      send(GameEvent::FIND_AND_REMOVE_MATCHES);
      ++passes;
    }
    send(GameEvent::ADD_EMPTY_TILE_SPACE_AT_START);
    if (passes == mostPasses) return false;  // another try would end no better
    if (model_->hasMove()) return true;
  }
  return false;
}

void AddNewPiecesController::placeItemsOfLevel() {
  const PlayMode& mode = playMode_->mode();
  if (mode.atStart) send(*mode.atStart);
  if (levelMode_->shadowTileModeVO.shadowTileActive) send(GameEvent::ADD_SHADOW_TILES);
  if (levelMode_->magicBarrierTileModeVO.magicBarrierTileActive) send(GameEvent::ADD_MAGIC_BARRIER_TILES);
  if (mode.atStartAfterTiles) send(*mode.atStartAfterTiles);
  send(GameEvent::ADD_POWERUPS);
  send(GameEvent::ADD_PICKUPS);
  send(GameEvent::ADD_SPECIAL_ITEMS);
  send(GameEvent::ADD_TILE_BLOCKERS);
  send(GameEvent::SET_PRISON_TILE_STATE_AT_START);
  send(GameEvent::ADD_WRAITH_TILES);
  playMode_->rules().boardFilled();
  if (mode.atStartLast) send(*mode.atStartLast);
  send(GameEvent::ADD_BOOSTERS_TO_BOARD);
  for (const auto& column : model_->grid)
    for (const auto& item : column)
      if (item) item->fallBehindFrame(controller_->cellsOf(item->col));
  send(GameEvent::PIECES_BOUNCE_IN_AT_START);
}

std::shared_ptr<GameItem> AddNewPiecesController::randomGameItemWithoutTileBlocker() const {
  std::vector<std::shared_ptr<GameItem>> free;
  for (const auto& column : model_->grid)
    for (const auto& item : column)
      if (item && item->isFreePiece()) free.push_back(item);
  return free.empty() ? nullptr : free[random_->below(static_cast<int>(free.size()))];
}

void AddNewPiecesController::addNewPieces() {
  const double spacing = GameBoardModel::spacing;
  const bool plain = state_->isState(BoardState::INITIALIZE);
  const auto columns =
      BoardRules::columnsToRefill(plain ? std::vector<BoardRules::Whirlpool>{} : controller_->whirlTiles);
  const BoardRules::Board board = model_->cells();
  std::vector<std::shared_ptr<GameItem>> fresh;
  for (int column : columns) {
    double y = BoardRules::topRow(board, column) * spacing;
    for (int row : BoardRules::rowsToRefill(board, column)) {
      if (model_->item(column, row)) continue;  // a column may take in two whirlpools
      const auto piece = model_->addPiece(column, row);
      piece->y = y -= spacing;  // they wait above the column, in the order of their cells
      fresh.push_back(piece);
    }
  }
  if (fresh.empty() || !model_->boardInitializeComplete) return;
  // The first piece that is asked becomes the next bomb: it mustn't always be the one on the left.
  const auto first = fresh.begin() + random_->below(static_cast<int>(fresh.size()));
  std::rotate(fresh.begin(), first, fresh.end());
  for (const auto& piece : fresh) seed(*piece);
}

bool AddNewPiecesController::happens(int oneIn) const {
  return oneIn == 0 || random_->next() <= 1.0 / oneIn;
}

// At most one of these for each piece.
void AddNewPiecesController::seed(GameItem& piece) {
  const SurgeModeVO& surge = levelMode_->surgeModeVO;
  if (surge.surgeactive && happens(surge.surgeprob)) {
    // The cap lets one more through than it says: levels are tuned to that.
    if (!surge.surgecapactive) return piece.addLock(Lock::surgeStone);
    if (surgeStoneCurrentCount_ <= surge.surgecap) {
      ++surgeStoneCurrentCount_;
      return piece.addLock(Lock::surgeStone);
    }
  }
  const LevelModeVO& level = levelMode_->levelModeVO;
  if (level.bonusactive && happens(level.bonusprob)) {
    if (!level.bonuscapactive) return addBonus(piece);
    if (bonusCurrentCount_ < level.bonuscap) {
      ++bonusCurrentCount_;
      return addBonus(piece);
    }
  }
  playMode_->rules().refilled(piece);
}

void AddNewPiecesController::addBonus(GameItem& piece) {
  static constexpr int frameOfColour[] = {0, 1, 3, 4, 5, 6, 2};  // by colour
  auto clip = kit_->clip("Flourish/Moves");
  clip->setFrame(frameOfColour[piece.type - ItemType::firstColour]);
  const LevelModeVO& level = levelMode_->levelModeVO;
  if (level.mode == "turn") {
    piece.setBonusTurns(make<PieceTurnBonus>(std::move(clip)));
    piece.bonusTurnAmount = level.bonusvalue;
  } else {
    piece.setBonusTime(make<PieceTimeBonus>(std::move(clip)));
  }
}
