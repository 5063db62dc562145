#include "shell/LoadingTipsModel.h"

#include <algorithm>
#include <iterator>

namespace {
constexpr bool later = false;  // becomes useful with what it tells of

const std::vector<LoadingTip> powerups = {
    {"Hammer", "Drag it onto one stubborn piece.\nStone gives way at the first blow.", later},
    {"Hammer", "It breaks surge stones\ntogether with the gem that they hold.", later},
    {"Lightning", "Drop it on a gem, and it strikes\nevery other gem of that colour.", later},
    {"Lightning", "The more gems of one colour there are,\nthe better your bolt is spent.", later},
    {"Bomb", "It clears a whole patch of the board.\nEach upgrade makes the blast grow.", later},
    {"Bomb", "Drop it low: everything above falls,\nand new matches may follow.", later},
    {"Swap Wand", "Choose any two pieces,\nand they trade places, however far apart.", later},
    {"Swap Wand", "Look for the gem that would make five in a line,\nand fetch it from afar.", later},
    {"Power Items", "Spend your star points on upgrades:\nthey make all four items stronger.", later},
    {"Darezido", "Five in a line make a Darezido.\nSwap it to clear both diagonals.", later},
    {"Darezido", "Its blast breaks chains, ice and stone\non its way to the edges of the board.", later},
};

const std::vector<LoadingTip> surgeAttacks = {
    {"Surge Attacks", "Four in a line fly to the surge dial\nand add a golden bar."},
    {"Surge Attacks", "Three, six, nine and twelve bars\neach light a new sign on the dial."},
    {"Surge Attacks", "Touch a lit sign to send its attack.\nThe dial starts afresh after it."},
    {"Rain", "Drops fall on every column\nand clear what they land on."},
    {"Wave", "It rolls along the bottom of the board\nand clears the lowest pieces."},
    {"Wave", "Is something waiting to leave the board?\nThe wave makes room beneath it."},
    {"Stream", "It sweeps across the middle of the board\nfrom left to right."},
    {"Storm", "The strongest sign of all: it seeks out\nlocks, barriers and golden tiles."},
    {"Storm", "Save it for the hardest corner.\nThe clouds know where to strike."},
    {"Surge Pool", "When no move is left, the pool takes your gems\nand gives you new ones."},
    {"Surge Pool", "No heart is lost when your moves run out:\nthe pool just mixes the board anew."},
};

const std::vector<LoadingTip> features = {
    {"Tides of Time", "Touch the sundial on the map\nto turn day into night.", later},
    {"Tides of Time", "After ten won levels\nthe day turns by itself."},
    {"Night Levels", "Each level has a night of its own,\nwith runes, new goals and three more stars."},
    {"Rovoz er Ivaroriv", "These are your hearts. A level that is lost\ncosts you one of them."},
    {"Rovoz er Ivaroriv", "Every 100,000 points\nearn you another heart."},
    {"Daily Quests", "Three quests wait for you each day.\nTheir reward is gold.", later},
    {"Best Scores", "Play with friends on this device,\nand see who leads the list.", later},
    {"Tips", "Do you know it all by now?\nSwitch the tips off in the options."},
    {"What's New", "The road goes on behind each gate.\nNew places bring new kinds of levels.", later},
    {"Surge Pool", "The pool beneath the board keeps every gem\nthat you send to it."},
    {"Records", "All that you have ever done is written down.\nFind it in your records.", later},
    {"Final Surge", "Special gems that are left when you win\ngo off one by one, for twice the points.",
     later},
    {"Star Points", "Each star counts, by day and by night.\nCome back for those that you missed."},
    {"Star Points", "They pay for upgrades.\nYour stars on the map stay where they are.", later},
    {"Shadow Tiles", "They grow over the board.\nMatch beside them to drive them back.", later},
    {"Wraiths", "They rise from the shadows\nand put your gems in chains.", later},
    {"Snowflake Tiles", "A snowed-in gem neither moves nor matches.\nClear its neighbours to thaw it.",
     later},
    {"Ghost Levels", "Ghosts climb up the board.\nCatch them in a match before they get away.", later},
    {"Bomb Levels", "Goblin bombs count down.\nMatch the lowest number first.", later},
    {"Hints", "Take your time: after a while\nthe board shows you a move."},
};
}  // namespace

LoadingTipsModel::LoadingTipsModel() {
  for (const auto& tips : {powerups, surgeAttacks, features}) {
    std::vector<LoadingTip> useful;
    std::ranges::copy_if(tips, std::back_inserter(useful), &LoadingTip::isUseful);
    if (!useful.empty()) categories.push_back(std::move(useful));
  }
}
