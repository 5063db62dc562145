#pragma once

// The states of the board by name. Only in GAMEBOARD_READY, FIRST_PIECE_SELECTED and DRAGGING_POWERUP it
// takes touches.
namespace BoardState {
inline constexpr char INITIALIZE[] = "initialize";
inline constexpr char GAMEBOARD_READY[] = "gameboardReady";
inline constexpr char FIRST_PIECE_SELECTED[] = "firstPieceSelected";
inline constexpr char PIECES_SWAPPING[] = "piecesSwapping";
inline constexpr char GAMEBOARD_PAUSE[] = "gameboardPause";
inline constexpr char MOVE_PIECES_CYCLE[] = "movePiecesCycle";
inline constexpr char SURGEPOOL_ATTACKING_ANIMATION[] = "surgepoolAttackingAnimation";
inline constexpr char LIGHTNING_EXPLOSION_CYCLE[] = "lightningExplosionCycle";
inline constexpr char DRAGGING_POWERUP[] = "draggingPowerup";
inline constexpr char DRAGGING_CHARGE[] = "draggingCharge";
inline constexpr char CHECK_BOARD[] = "checkBoard";
// The last goal items are in the air ...
inline constexpr char LOCKOUT_DURING_ANIMATION[] = "lockOutDuringAnimation";
// ... and all else has come to rest.
inline constexpr char CYCLE_COMPLETE[] = "cycleComplete";
inline constexpr char AWAITS_PRIZE[] = "awaitsPrize";  // out of turns, but points are in the air
inline constexpr char LEVEL_COMPLETE[] = "levelComplete";
inline constexpr char LAST_HURRAH[] = "lastHurrah";
inline constexpr char LEVEL_FAILED[] = "levelFailed";
inline constexpr char LEVEL_ABANDONED[] = "levelAbandoned";
inline constexpr char TIP_MESSAGE_DISPLAYED[] = "tipMessageDisplayed";
inline constexpr char RETURN_TO_SLOT_ANIMATION[] = "returnToSlotAnimation";
inline constexpr char ADD_BROKEN_PIECES[] = "addBrokenPieces";
inline constexpr char SHADOW_TILE_GROWING[] = "shadowTileGrowing";
inline constexpr char WRAITH_ANIMATING[] = "wraithAnimating";
inline constexpr char GHOST_ANIMATING[] = "ghostAnimating";
}  // namespace BoardState
