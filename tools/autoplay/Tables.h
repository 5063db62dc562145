#pragma once
#include <cstdint>
#include <memory>
#include <string>

class Game;

// Games to play on, without window and sound.

// The game at the beginning of a level, reached as a player does: over the map. Null when there is no such
// level. `map`: a level map file to take it from, in place of the game's own.
std::unique_ptr<Game> startLevel(int level, std::uint64_t seed, bool night = false,
                                 const std::string& map = "");
// The same level from its beginning, with a new board.
void restartLevel(Game& game, std::uint64_t seed);

// A game that is nothing but a full board, without a goal or an end.
std::unique_ptr<Game> openBoard();
// Puts a new board there, ready to be played.
void dealBoard(Game& game, std::uint64_t seed);
