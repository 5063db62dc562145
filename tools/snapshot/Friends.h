#pragma once

class Game;

// Friends on the map, a callout and the list of scores: nothing in the game knows any, so nobody would see
// them.
void showFriends(Game& game);
