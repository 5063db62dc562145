#pragma once
#include "themes/Style.h"

// The upgrades of the power items, on velvet.
namespace Style {
inline constexpr TextStyle LABEL_UPGRADES_STAR_TOTAL{gilded(FIGURES, 32), {glow(seam, 5, 10)}};
inline constexpr TextStyle LABEL_UPGRADES_STAR_COST =
    aligned({gilded(FIGURES, 26), {glow(seam, 4, 10)}}, Align::left);
inline constexpr TextStyle LABEL_UPGRADES_DESC_TITLE{gilded(FIGURES, 23), {glow(seam, 4, 10)}};
inline constexpr TextStyle LABEL_UPGRADES_DESC{plain(FIGURES, 19, 0xf3e4ff, -1), {glow(seam, 4, 10)}, true};
}  // namespace Style
