#pragma once
#include "engine/display/View.h"

// Holds the banner that is being shown; empty otherwise.
class AlertQueView : public View {};
