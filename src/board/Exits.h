#pragma once
#include "words/GameEvent.h"

class GameBoardController;
class GameBoardModel;

// What has reached the lowest cell of its column and is free to leave the board there, from left to right. A
// column that ends in a whirlpool has no exit.
GameItemList itemsAtExits(const GameBoardModel& model, const GameBoardController& controller);
