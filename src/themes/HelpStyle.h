#pragma once
#include "themes/Style.h"

// What the help says, on dark glass.
namespace Style {
inline constexpr TextStyle LABEL_HELP_DESC_CENTER{plain(FIGURES, 22, 0xf3e4ff, -1), {glow(seam, 4, 10)}};
inline constexpr TextStyle LABEL_HELP_DESC = aligned(LABEL_HELP_DESC_CENTER, Align::left);
}  // namespace Style
