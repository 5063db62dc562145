#pragma once
#include "engine/display/View.h"

// Stands for the level's limit on the screen. Shows nothing itself.
class LevelModeView : public View {};
