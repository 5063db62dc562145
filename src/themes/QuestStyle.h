#pragma once
#include "themes/Style.h"

// The card of a daily quest: wine enamel above, satin in the middle, velvet at the foot.
namespace Style {
inline constexpr TextStyle QUEST_CARD_TITLE{gilded(TITLES, 30), {glow(redInk, 5, 10)}};
inline constexpr TextStyle QUEST_CARD_DESC{plain(FIGURES, 21, plum, -2), {shadow(1, 90, satin, 2, 10)}, true};
inline constexpr TextStyle LABEL_QUEST_REWARD{plain(FIGURES, 20, 0xd9bce8), {glow(seam, 4, 10)}};
inline constexpr TextStyle LABEL_QUEST_REWARD_DESC{gilded(FIGURES, 28), {glow(seam, 5, 10)}};
inline constexpr TextStyle QUEST_CARD_EARNED{gilded(FIGURES, 24), {glow(seam, 4, 10)}};
inline constexpr MeterStyle PROGRESS_BAR_QUEST{"QuestProgressBar/Matte_0000", "QuestProgressBar/Fill_0000",
                                               "QuestProgressBar/Cover_0000"};

// The banner over the map, with the quests of the day.
inline constexpr TextStyle LABEL_QUEST_BANNER_TITLE{gilded(TITLES, 36), {glow(redInk, 5, 10)}};
inline constexpr TextStyle LABEL_QUEST_TAP{gilded(TITLES, 34), {glow(seam, 5, 10)}};
}  // namespace Style
