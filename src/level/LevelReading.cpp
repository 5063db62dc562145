#include "level/LevelReading.h"

#include <cstdlib>

#include "board/BoardState.h"
#include "board/GameBoardModel.h"
#include "board/GameStateEvent.h"
#include "level/GameModeEvent.h"

LevelModeVO readLevelMode(const LevelElement& level) {
  return {.mode = level.text("lmode"),
          .sec = level.integer("sec"),
          .turns = level.integer("turns"),
          .bonusactive = level.flag("tbonusactive"),
          .bonusvalue = level.integer("tbonusvalue"),
          .bonusprob = level.integer("tbonusprob"),
          .bonuscapactive = level.flag("tbonuscapactive"),
          .bonuscap = level.integer("tbonuscap")};
}

PlayModeVO readPlayMode(const LevelElement& level) {
  PlayModeVO mode{.currentLevelData = level,
                  .mode = level.text("pmode"),
                  .compose = level.list("compose"),
                  .goal = level.integer("goal"),
                  .collect = level.list("collect"),
                  .captureGoal = level.integer("capturegoal"),
                  .diffuseGoal = level.integer("diffusegoal"),
                  .diffuseCount = level.integer("diffusecount"),
                  .diffuseMax = level.integer("diffusemax")};
  const std::string turn = level.text("captureturn");  // "a:b": a ghost every b turns
  if (const auto colon = turn.find(':'); colon != std::string::npos)
    mode.captureTurn = std::atoi(&turn[colon + 1]);
  return mode;
}

LevelModeVO readLevel(const LevelElement& level, bool isNight, GameBoardModel& board, Dispatcher& events) {
  events.send(GameStateEvent::SET_CURRENT_STATE, BoardState::INITIALIZE);
  if (level.has("pcs"))
    events.send(GameModeEvent::GAME_PIECES_ARRAY, level.list("pcs"));
  else
    board.piecesArray = isNight ? board.runeNames : board.gemNames;
  const LevelModeVO mode = readLevelMode(level);
  events.send(GameModeEvent::SET_LEVEL_MODE, mode);
  events.send(GameModeEvent::SET_SURGE_MODE, {.surgeprob = level.integer("surgeprob"),
                                              .surgeactive = level.flag("surgeactive"),
                                              .surgecapactive = level.flag("surgecapactive"),
                                              .surgecap = level.integer("surgecap")});
  events.send(GameModeEvent::SET_SHADOW_TILE_MODE,
              {.shadowTileActive = level.flag("shadowtileactive"),
               .shadowTileTimeValue = level.integer("shadowtiletimevalue"),
               .shadowTileMaxCount = level.integer("shadowtilemaxcount")});
  events.send(GameModeEvent::SET_MAGIC_BARRIER_TILE_MODE,
              {.magicBarrierTileActive = level.flag("magictileactive")});
  events.send(GameModeEvent::SET_PLAY_MODE, readPlayMode(level));
  return mode;
}
