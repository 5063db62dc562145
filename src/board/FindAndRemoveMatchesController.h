#pragma once
#include <vector>

#include "engine/wiring/Container.h"
#include "words/BoardRules.h"
#include "words/GameEvent.h"

class CellHit;
class Firing;
class GameBoardController;
class GameBoardMediator;
class GameBoardModel;
class GameDataController;
class GameStateController;
class PlayModeController;

// Takes the runs off the board: pays their points, strikes locks, and sends each piece where it belongs. The
// cascade goes on when all flights and formings that it has asked for have reported their end.
class FindAndRemoveMatchesController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  int matchStreakCount = 0;             // runs since the player's last move began
  int removeMatchesAnimationCount = 0;  // flights and formings still to be waited for
  // Announces one. It sends "decrementRemoveMatchAnimationCount" when it no longer holds the cascade.
  void awaitAnimation() { ++removeMatchesAnimationCount; }

 private:
  GameBoardModel* model_ = nullptr;
  GameBoardController* controller_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameStateController* state_ = nullptr;
  GameDataController* player_ = nullptr;
  PlayModeController* playMode_ = nullptr;
  Firing* firing_ = nullptr;
  CellHit* cellHit_ = nullptr;
  // Pieces of the present run that leave together.
  GameItemList staggeredGemList_, darezidoGemList_, rainbowGemList_;

  void findAndRemoveMatches();
  void animationEnded();

  bool fireSpecialInRun(const std::vector<BoardRules::Run>& runs);
  void formCrossings(const std::vector<BoardRules::Run>& runs, std::vector<GameItemList>& pieces);
  void form(const GameItemList& a, const GameItemList& b, const BoardRules::Crossing& crossing);

  void removeRun(const GameItemList& run);
  bool meltsIntoGem(const GameItemList& run) const;
  // Players meet these gems one after another, as they reach higher levels.
  bool makesRainbow(std::size_t pieces) const;
  bool makesDarezido(std::size_t pieces) const;
  void payPiece(const GameItemList& run, std::size_t index);
  bool strikeLock(GameItem& piece);
  void removePiece(const std::shared_ptr<GameItem>& piece, int runLength);
  void letGo(const std::shared_ptr<GameItem>& piece);
  void dispatchLists();
  void request(const EventType<GameItemList>& animation, GameItemList& pieces);
};
