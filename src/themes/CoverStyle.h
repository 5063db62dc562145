#pragma once
#include "themes/Style.h"

// The title screen.
namespace Style {
inline constexpr TextStyle FNT_BS_F_PRP_G_PRP_34{gilded(FIGURES, 34), {glow(0x43006c, 6, 10)}};
inline constexpr TextStyle LABEL_WINDOW_SHUTTERS{gilded(TITLES, 30), {glow(0x43006c, 4, 10)}};
inline constexpr TextStyle LABEL_WINDOW_SHUTTERS_R_AND_L{gilded(FIGURES, 38), {glow(0x43006c, 6, 10)}};
}  // namespace Style
