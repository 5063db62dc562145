#include "story/Backdrops.h"

#include <algorithm>
#include <iterator>

namespace {
constexpr double boxWidth = 662, boxHeight = 235;
constexpr Point lowerLeft{0, boxHeight}, lowerMiddle{boxWidth / 2, boxHeight},
    lowerRight{boxWidth, boxHeight};

// Most speakers keep their place, and only change their pose.
Backdrop::Speaker standing(const std::string& pictures, Point place, Point talk, Point mouth) {
  return {pictures, {place}, {place}, {place}, talk, mouth};
}

Backdrop onBalcony(const char* name, const std::string& prefix, const char* balcony) {
  return {.name = name,
          .buttons = prefix,
          .vazer = standing(prefix + "AtlasVazer", {630, 282}, {164, 64}, lowerRight),
          .ravuvaz = standing(prefix + "AtlasRavuvaz", {800, 236}, {230, 50}, lowerRight),
          .prop = {balcony, {680, 440}}};
}

const Backdrop backdrops[] = {
    // The speaker steps forward from the side, the listener back.
    {.name = "BG_Sanctuary",
     .buttons = "",
     .vazer = {"AtlasVazer", {{-52, 348}, 1}, {{-39, 384}, 0.75}, {{-115, 345}, 1.17}, {195, 453}, {0, 65}},
     .ravuvaz = {"AtlasRavuvaz",
                 {{812, 389}, 1},
                 {{839, 406}, 0.75},
                 {{834, 362}, 1.17},
                 {186, 441},
                 {boxWidth, 65}}},
    onBalcony("BG_BirchHollow", "BH_", "Prop_BalconyDay"),
    onBalcony("BG_Hollowkeep", "HK_", "Prop_BalconyDay"),
    onBalcony("BG_Zidazizez", "BRCHHL_", "Prop_BalconyNight"),
    {.name = "BG_SeaGate",
     .buttons = "SG_",
     .vazer = standing("SG_AtlasVazer", {98, 275}, {230, 64}, lowerLeft),
     .ravuvaz = standing("SG_AtlasRavuvaz", {0, 183}, {164, 50}, lowerLeft),
     .skip = {435, 725},
     .prop = {"Prop_BalconyDay", {0, 440}, true}},
    {.name = "BG_Dunmarrow",
     .buttons = "DM_",
     .vazer = standing("DM_AtlasVazer", {87, 266}, {230, 64}, lowerLeft),
     .ravuvaz = standing("DM_AtlasRavuvaz", {0, 152}, {164, 50}, lowerLeft),
     .skip = {435, 725},
     .prop = {"Prop_BalconyDunmarrow", {0, 394}}},
    {.name = "BG_DunmarrowINT",
     .buttons = "DMI_",
     .vazer = standing("DMI_AtlasChancellor", {437, 368}, {230, 64}, lowerMiddle),
     .ravuvaz = standing("DMI_AtlasDuke", {610, 291}, {164, 50}, lowerMiddle)}};
}  // namespace

const Backdrop& Backdrop::named(const std::string& name) {
  const auto found = std::find_if(std::begin(backdrops), std::end(backdrops),
                                  [&](const Backdrop& each) { return each.name == name; });
  return found == std::end(backdrops) ? backdrops[0] : *found;
}
