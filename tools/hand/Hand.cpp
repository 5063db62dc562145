#include "hand/Hand.h"

#include <stdexcept>
#include <string>
#include <utility>

#include "Game.h"
#include "board/BoardText.h"
#include "board/GameBoardMediator.h"
#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameStateController.h"
#include "engine/motion/Steps.h"
#include "engine/ui/Button.h"
#include "hud/TipsMediator.h"
#include "level/MapDataSourceController.h"
#include "map/LevelSelectMapMediator.h"
#include "map/LevelSelectMapView.h"
#include "player/GameDataController.h"
#include "player/Shop.h"
#include "shell/MenuPanels.h"
#include "shell/TransitionGameAnimationMediator.h"
#include "specials/SpecialItem.h"
#include "story/CutSceneMediator.h"
#include "words/ApplicationStateEvent.h"
#include "words/BoardState.h"
#include "words/GameEvent.h"
#include "words/ItemType.h"
#include "words/MenuStateEvent.h"
#include "words/PowerUpEvent.h"

namespace {
std::function<void()> orPatient(std::function<void()> step, Game& game) {
  if (step) return step;
  return [&game] {
    game.assets.finishLoading();
    game.engine.step();
  };
}
}  // namespace

Hand::Hand(Game& game, std::function<void()> step)
    : Finger(game.engine, orPatient(std::move(step), game)), game_(game) {}

void Hand::waitFor(const char* what, const std::function<bool()>& done) {
  if (!waitUntil(done)) throw std::runtime_error(std::string("no sign of ") + what + " after a minute");
}

void Hand::waitForMap() {
  const auto& map = game_.get<LevelSelectMapMediator>();
  const auto& shutters = game_.get<TransitionGameAnimationMediator>();
  const auto& story = game_.get<CutSceneMediator>();
  waitFor("the map", [&] {
    readTip();  // a won level's last one
    if (story.view() && story.view()->btnSkip->visible && !shutters.view())
      tap(middleOf(*story.view()->btnSkip));
    return map.view() && !shutters.view();
  });
  wait(1);  // the first one comes out of black
  const auto& panels = game_.get<MenuPanels>();
  waitFor("an end of the day's quests", [&] {
    const bool greets = panels.isOpen(Panel::dailyQuests);
    if (greets) tap({512, 700});
    return !greets;
  });
}

void Hand::beginLevel(int level) {
  waitForMap();
  auto& levels = game_.get<MapDataSourceController>();
  if (!levels.hasLevel(level)) throw std::runtime_error("there is no level " + std::to_string(level));
  levels.setMapIndex(level);
  PlayerDataVO& player = *game_.get<GameDataController>().playerData;
  player.playerLevel = level;
  player.messagingSystemActive = wantsTips;
  game_.engine.wiring.events().send(MenuStateEvent::MESSAGING_CLOSE);  // the story that greets a player there
  game_.engine.wiring.events().send(MenuStateEvent::GOAL_CLOSE);
}

void Hand::enterLevel(int level) {
  beginLevel(level);
  const auto& map = game_.get<LevelSelectMapMediator>();
  const auto& shutters = game_.get<TransitionGameAnimationMediator>();
  waitFor("the level", [&] { return !map.view() && !shutters.view(); });
}

void Hand::beginScene(int levelReached) {
  const auto& story = game_.get<CutSceneMediator>();
  enterLevel(1);
  game_.get<GameDataController>().playerData->lastCutSceneLevel = levelReached;
  game_.engine.wiring.events().send(ApplicationStateEvent::NEXT_ACTION, NextAction::TALLY_COMPLETE);
  waitFor("the scene", [&] { return story.view() != nullptr; });
}

void Hand::restartLevel() {
  Dispatcher& events = game_.engine.wiring.events();
  events.send(GameEvent::LEVEL_TEARDOWN);
  events.send(GameEvent::LEVEL_RESTART);
}

void Hand::leaveLevel() {
  Dispatcher& events = game_.engine.wiring.events();
  events.send(GameEvent::LEVEL_ABANDONED);  // or one that is about to be won would still open its tally
  events.send(ApplicationStateEvent::NEXT_ACTION, NextAction::QUIT_TO_LEVEL_SELECT);
  waitForMap();
}

Point Hand::middleOf(BoardRules::Place cell) {
  const auto& view = game_.get<GameBoardMediator>().view;
  if (!view) throw std::runtime_error("there is no board");
  return view->centeringContainer->toStage(GameBoardModel::middleOf(cell));
}

void Hand::put(BoardRules::Place cell, const std::string& letters) {
  auto& board = game_.get<GameBoardModel>();
  for (const BoardText::Item& wanted : BoardText::readLine(letters)) {
    const int type = BoardText::typeOf(wanted.letter);
    const auto [column, row] = cell;
    ++cell.column;
    if (!type || !BoardRules::isInside({column, row}) || !board.item(column, row))
      throw std::runtime_error(std::string("no ") + wanted.letter + " can lie there");
    board.item(column, row)->dispose();
    std::shared_ptr<GameItem> piece;
    if (wanted.special != Special::none) {
      piece = board.addSpecial(wanted.special, type, column, row);
    } else {
      const auto names =
          std::exchange(board.piecesArray, {board.pieceFamily()[type - ItemType::firstColour]});
      piece = board.addPiece(column, row);
      piece->opacity = 1;
      board.piecesArray = names;
    }
    if (wanted.lock) piece->addLock(*wanted.lock, wanted.hits);
  }
}

void Hand::push(const BoardRules::Move& move, double seconds) {
  drag(middleOf(move.piece), middleOf(move.target()), seconds);
}

bool Hand::pushAny() {
  const auto moves = BoardRules::findMoves(game_.get<GameBoardModel>().cells());
  if (moves.empty()) return false;
  push(moves[game_.engine.random.below(static_cast<int>(moves.size()))]);
  return true;
}

void Hand::carry(Point from, BoardRules::Place to, double seconds) {
  drag(from, middleOf(to), seconds);
}
void Hand::carry(const DisplayObject& thing, BoardRules::Place to, double seconds) {
  carry(middleOf(thing), to, seconds);
}

void Hand::givePowerItems(int ofEach, int upgrades) {
  PlayerDataVO& player = *game_.get<GameDataController>().playerData;
  for (int item = 0; item < static_cast<int>(shopItems.size()); ++item) {
    player.*shopItems[item].count = ofEach;
    player.*shopItems[item].upgrades = upgrades;
    game_.engine.wiring.events().send(PowerUpEvent::UPDATE_COUNT_VIEW, item);
  }
}

void Hand::readTip() {
  if (!wantsTips) return;
  const auto& layer = game_.get<TipsMediator>();
  if (!layer.button()) return;
  if (beforeReading) beforeReading();
  if (layer.button()) tap(middleOf(*layer.button()));
}

bool Hand::levelIsOver() {
  const auto& state = game_.get<GameStateController>();
  return state.goalComplete() || state.outOfTurns || state.isState(BoardState::LEVEL_COMPLETE) ||
         state.isState(BoardState::LEVEL_FAILED);
}

bool Hand::boardRests() {
  return game_.get<GameStateController>().takesTaps() || levelIsOver();
}

double Hand::waitForRest(double atMost) {
  int looks = 0;
  const auto rests = [&] {
    ++looks;
    readTip();
    return boardRests();
  };
  if (!waitUntil(rests, atMost))
    throw std::runtime_error("the board is stuck in " + game_.get<GameStateController>().currentState());
  return (looks - 1) * stepSeconds;
}
