#pragma once
#include "themes/Style.h"

// What is told of friends.
namespace Style {
inline constexpr TextStyle LABEL_FRIEND_BEATEN_RANK{gilded(TITLES, 34), {glow(seam, 14, 10)}};
inline constexpr TextStyle LABEL_FRIEND_SCORES{gilded(FIGURES, 24), {glow(seam, 4, 10)}};
inline constexpr TextStyle LABEL_MOONFERN22_WHITE_DROPSHADOW_BLACK_CENTERED{plain(FIGURES, 22, 0xfffdf0),
                                                                            {shadow(2, 90, 0, 2, 10)}};
}  // namespace Style
