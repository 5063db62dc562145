#pragma once
#include <string>
#include <vector>

#include "engine/wiring/Event.h"

struct LevelModeVO;
struct MagicBarrierTileModeVO;
struct PlayModeVO;
struct ShadowTileModeVO;
struct SurgeModeVO;

// The rules of a level and the play modes that count its goal, sorted by name.
namespace GameModeEvent {
inline constexpr EventType<> DECREMENT_TURN_CURRENT_COUNT{"decrementTurnCurrentCount"};
inline constexpr EventType<std::vector<std::string>> GAME_PIECES_ARRAY{"gamePiecesArray"};
inline constexpr EventType<int> INCREMENT_SCORE_MODE_CURRENT_COUNT{"incrementScoreModeCurrentCount"};
inline constexpr EventType<int> INCREMENT_TURN_CURRENT_COUNT{"incrementTurnCurrentCount"};
inline constexpr EventType<> SCORE_MODE_GOAL_COMPLETE{"scoreModeGoalComplete"};
inline constexpr EventType<LevelModeVO> SET_LEVEL_MODE{"setLevelMode"};
inline constexpr EventType<MagicBarrierTileModeVO> SET_MAGIC_BARRIER_TILE_MODE{"setMagicBarrierTileMode"};
inline constexpr EventType<PlayModeVO> SET_PLAY_MODE{"setPlayMode"};
inline constexpr EventType<ShadowTileModeVO> SET_SHADOW_TILE_MODE{"setShadowTileMode"};
inline constexpr EventType<SurgeModeVO> SET_SURGE_MODE{"setSurgeMode"};
inline constexpr EventType<> SET_UP_LEVEL_MODE_ASSETS{"setUpLevelModeAssets"};
inline constexpr EventType<> SET_UP_PLAY_MODE{"setUpPlayMode"};
inline constexpr EventType<> SUCCESSFUL_SWAP{"successfulSwap"};
}  // namespace GameModeEvent
