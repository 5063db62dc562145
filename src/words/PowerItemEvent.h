#pragma once
#include "engine/wiring/Event.h"

class GameItem;
struct AddBrokenGemPiecesVO;
struct PowerItemBlowVO;
struct SwapPiecesVO;

// What power items do to the board, from the touch of their slot on.
namespace GameEvent {
inline constexpr EventType<int> POWERUP_SLOT_CLICKED{"powerupSlotClicked"};  // the slot's number
inline constexpr EventType<int> OPEN_SHOP_EMPTY_POWERUP_SLOT{"openShopEmptyPowerupSlot"};
inline constexpr EventType<> OPEN_SHOP_EMPTY_AMPHORA{"openShopEmptyAmphora"};
inline constexpr EventType<> OPEN_SHOP_EMPTY_LIGHTNING_CHARGE{"openShopEmptyLightningCharge"};
inline constexpr EventType<> OPEN_SHOP_EMPTY_POWERUP_POOL_CHARGE{"openShopEmptyPowerupPoolCharge"};
inline constexpr EventType<AddBrokenGemPiecesVO> ADD_BROKEN_GEM_PIECES_FOR_HAMMER{
    "addBrokenGemPiecesForHammer"};
inline constexpr EventType<AddBrokenGemPiecesVO> ADD_BROKEN_GEM_PIECES_FOR_LIGHTNING{
    "addBrokenGemPiecesForLightning"};
inline constexpr EventType<AddBrokenGemPiecesVO> ADD_BROKEN_GEM_PIECES_FOR_BOMB{"addBrokenGemPiecesForBomb"};
inline constexpr EventType<> ANIMATE_BOMB_EXPLODE{"animateBombExplode"};
inline constexpr EventType<> ANIMATE_BOARD_SHAKE_FOR_BOMB{"animateBoardShakeForBomb"};
inline constexpr EventType<SwapPiecesVO> SWAP_WAND_PIECES{"swapWandPieces"};
inline constexpr EventType<GameItem*> ADD_BROKEN_HEART_PIECES{"addBrokenHeartPieces"};
}  // namespace GameEvent

namespace PowerItemEvent {
inline constexpr EventType<PowerItemBlowVO> STRIKE{"powerItem/strike"};
}
