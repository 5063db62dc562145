#pragma once
#include <vector>

#include "engine/display/View.h"

// The layers of the board, on which all that belongs to it is shown. Only the touch sensor and what may be
// dragged take touches: a finger on a piece falls through to the sensor.
class GameBoardView : public View {
  std::vector<DisplayContainer*> layers_;  // first: the layers below enter themselves

 public:
  using Layer = std::shared_ptr<DisplayContainer>;
  // From bottom to top. Their origin is the stage's unless stated.
  const Layer container4;  // the board's frame; lies where `centeringContainer` does
  const Layer talismanOutlineContainer, talismanOutlineGlowContainer;
  const Layer centeringContainer;  // the board proper, its origin is the corner of the cell (0, 0). In it:
  const Layer gameFrameBezel;
  const Layer greenContainer, flipTileContainer, revealTileContainer, goldContainer, platContainer;  // tiles
  const Layer gridSensorContainer;
  const Layer gameItemsContainer;  // the pieces
  const Layer prisonTileContainer, selectorContainer;
  const Layer gemAnimationContainer;  // pieces that leave, and their splinters
  const Layer efxContainer;
  const Layer gemMultiplierContainer, powerupAnimationContainer, hintArrowContainer;
  // Texts and bursts over the board, from (382, 64).
  const Layer funFontBurstContainer, funFontTextContainer, funFontTextAnimationContainer;
  const Layer textApprovalContainer;
  const Layer talismanAnimationContainer;  // pieces lifted out of the board
  const Layer powerupActivatedContainer;   // what is dragged
  const Layer nonOffsetParticleContainer;
  const Layer nonOffsetLevelTextContainer;  // announcements, from (382, 64)

  GameBoardView();
  void preDestroy() override { teardown(*this, true); }
  // Takes off all that belongs to one attempt at a level.
  void empty();
  // Of what fires and bursts over the pieces.
  void dimLights(double opacity);

 private:
  Layer layer(DisplayContainer& parent, bool takesTouches = false);
};
