#pragma once
#include "themes/Style.h"

// The banners that announce a badge or a completed quest, on wine enamel.
namespace Style {
inline constexpr TextStyle LABEL_BADGE_ALERT_TITLE{gilded(FIGURES, 26, Align::left), {glow(redInk, 4, 10)}};
inline constexpr TextStyle LABEL_BADGE_ALERT_DETAILS{
    {FIGURES, 18, Color::of(0xffe9d0), Align::left, 0, 0, Color::of(0xffe9d0)}, {glow(redInk, 3, 10)}};
inline constexpr TextStyle LABEL_QUEST_ALERT_TITLE{gilded(FIGURES, 27), {glow(redInk, 4, 10)}};
inline constexpr TextStyle LABEL_QUEST_ALERT_DETAILS{plain(FIGURES, 20, 0xffe9d0), {glow(redInk, 3, 10)}};
}  // namespace Style
