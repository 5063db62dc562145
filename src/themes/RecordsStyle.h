#pragma once
#include "themes/Style.h"

// What a player has achieved: captions in lilac, figures in gold.
namespace Style {
inline constexpr std::uint32_t lilac = 0xe6d4f4;
inline constexpr TextStyle LABEL_PROFILE_SCORE_BIG{gilded(FIGURES, 40), {glow(seam, 5, 10)}};
inline constexpr TextStyle LABEL_PROFILE_RANK_METER = aligned(FNT_BS_F_WHT_G_GRN_20, Align::left);
inline constexpr TextStyle LABEL_PROFILE_RANK_METER_DESC{gilded(TITLES, 30), {glow(seam, 5, 10)}};
inline constexpr TextStyle LABEL_PROFILE_RANK_METER_POST_SCRIPT{gilded(FIGURES, 24, Align::right),
                                                                {glow(seam, 4, 10)}};
inline constexpr TextStyle LABEL_PROFILE_HEADERS_LEFT =
    aligned({plain(FIGURES, 24, lilac, -2), {glow(seam, 4, 10)}, true}, Align::left);
inline constexpr TextStyle LABEL_PROFILE_RANK_DETAILS_LEFT =
    aligned({plain(FIGURES, 23, lilac), {glow(seam, 4, 10)}}, Align::left);
inline constexpr TextStyle LABEL_PROFILE_RANK_DETAILS_RIGHT{gilded(FIGURES, 26, Align::right),
                                                            {glow(seam, 4, 10)}};
inline constexpr MeterStyle PROGRESS_BAR_RANK{"BadgesProgressBar/Matte_0000",
                                              "BadgesProgressBar/Fill_0000",
                                              "RankProgressBar/Cover_0000",
                                              {15, 20, 25, 25}};

// The best scores of this device.
inline constexpr TextStyle LABEL_LEADERBOARD_TEXT_HEADER{gilded(FIGURES, 24, Align::left),
                                                         {glow(seam, 4, 10)}};
inline constexpr TextStyle LABEL_LEADERBOARD_TEXT =
    aligned({plain(FIGURES, 25, 0xfffdf0), {glow(seam, 4, 10)}}, Align::left);
inline constexpr TextStyle LABEL_LEADERBOARD_TEXT_SMALL =
    aligned({plain(FIGURES, 20, lilac), {glow(seam, 4, 10)}}, Align::left);
}  // namespace Style
