#include "shell/LoadingTipsModel.h"

namespace {
const std::vector<LoadingTip> powerups = {
    {"Hammer", "Drag it onto one stubborn piece.\nUpgraded well, it breaks even stone."},
    {"Hammer", "Upgraded, it breaks surge stones\ntogether with the gem that they hold."},
    {"Lightning", "Drop it on a gem, and it strikes\nevery other gem of that colour."},
    {"Lightning", "The more gems of one colour there are,\nthe better your bolt is spent."},
    {"Bomb", "It clears a whole patch of the board.\nSome upgrades make the blast grow."},
    {"Bomb", "Drop it low: everything above falls,\nand new matches may follow."},
    {"Swap Wand", "Choose any two pieces,\nand they trade places, however far apart."},
    {"Swap Wand", "Look for the gem that would make five in a line,\nand fetch it from afar."},
    {"Power Items", "Spend your star points on upgrades:\nthey make all four items stronger."},
    {"Darezido", "Five in a line make a Darezido.\nSwap it to clear both diagonals."},
    {"Darezido", "Its blast breaks chains, ice and stone\non its way to the edges of the board."},
};

const std::vector<LoadingTip> surgeAttacks = {
    {"Surge Attacks", "Four in a line fly to the surge dial\nand add a golden bar."},
    {"Surge Attacks", "Three golden bars wake the first sign.\nEvery three more wake another."},
    {"Surge Attacks", "Touch a sign that glows, then the middle\nof the dial. The pool has waited for this."},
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
    {"Tides of Time", "The sundial on the map turns day into night.\nIt eats time discs, or gold."},
    {"Tides of Time", "After ten wins the sun turns by itself.\nThe sundial can't count any further."},
    {"Night Levels", "Each level has a night of its own,\nwith runes, new goals and three more stars."},
    {"Rovoz er Ivaroriv", "These are your hearts. A level that is lost\ncosts you one of them."},
    {"Rovoz er Ivaroriv", "Every 100,000 points\nearn you another heart."},
    {"Daily Quests", "Three quests wait for you each day.\nTheir reward is gold."},
    {"Best Scores", "Play in turns with friends on this device.\nEach has a map and stars of their own."},
    {"Tips", "Do you know it all by now?\nSwitch the tips off in the options."},
    {"What's New", "The road goes on behind each gate.\nNew places bring new kinds of levels."},
    {"Surge Pool", "The pool beneath the board keeps every gem\nthat you send to it."},
    {"Records", "All that you have ever done is written down.\nFind it in your records."},
    {"Final Surge", "Special gems that are left when you win\ngo off one by one, for twice the points."},
    {"Star Points", "Each star counts, by day and by night.\nCome back for those that you missed."},
    {"Star Points", "They pay for upgrades.\nYour stars on the map stay where they are."},
    {"Shadow Tiles", "Nobody tells them when it's noon, so they grow.\nMatch beside them to say so."},
    {"Wraiths", "They rise from the shadows and chain your gems.\nA burning gem sends them home."},
    {"Snowflake Tiles", "Nobody has told winter that it's over.\nMatch beside the snow to melt it."},
    {"Ghost Levels", "Ghosts climb up to look for the morning.\nCatch them before they get dizzy."},
    {"Bomb Levels", "Goblin bombs still count the right way: down.\nMatch the lowest number first."},
    {"Hints", "Take your time: after a while\nthe board shows you a move."},
};
}  // namespace

LoadingTipsModel::LoadingTipsModel() : categories{powerups, surgeAttacks, features} {}
