#pragma once
#include "words/LevelRecords.h"

class Dispatcher;
class GameBoardModel;

// Reads a level's rules from its element and hands them round, the play mode last: whoever hears it finds the
// other records in place.
void readLevel(const LevelElement& level, bool isNight, GameBoardModel& board, Dispatcher& events);

LevelModeVO readLevelMode(const LevelElement& level);
PlayModeVO readPlayMode(const LevelElement& level);
