#include "board/GameBoardView.h"

#include "board/GameBoardModel.h"
#include "engine/display/Quad.h"

GameBoardView::GameBoardView()
    : container4(layer(*this)),
      talismanOutlineContainer(layer(*this)),
      talismanOutlineGlowContainer(layer(*this)),
      centeringContainer(layer(*this, true)),
      gameFrameBezel(layer(*centeringContainer)),
      greenContainer(layer(*centeringContainer)),
      flipTileContainer(layer(*centeringContainer)),
      revealTileContainer(layer(*centeringContainer)),
      goldContainer(layer(*centeringContainer)),
      platContainer(layer(*centeringContainer)),
      gridSensorContainer(layer(*centeringContainer, true)),
      gameItemsContainer(layer(*centeringContainer)),
      prisonTileContainer(layer(*centeringContainer)),
      selectorContainer(layer(*centeringContainer)),
      gemAnimationContainer(layer(*centeringContainer)),
      efxContainer(layer(*centeringContainer)),
      gemMultiplierContainer(layer(*centeringContainer)),
      powerupAnimationContainer(layer(*centeringContainer)),
      hintArrowContainer(layer(*centeringContainer)),
      funFontBurstContainer(layer(*this)),
      funFontTextContainer(layer(*this)),
      funFontTextAnimationContainer(layer(*this)),
      textApprovalContainer(layer(*this)),
      talismanAnimationContainer(layer(*this)),
      powerupActivatedContainer(layer(*this, true)),
      nonOffsetParticleContainer(layer(*this, true)),
      nonOffsetLevelTextContainer(layer(*this)) {
  for (const Layer& texts : {funFontBurstContainer, funFontTextContainer, funFontTextAnimationContainer,
                             textApprovalContainer, nonOffsetLevelTextContainer})
    texts->moveTo(382, 64);
  const double size = GameBoardModel::columns * GameBoardModel::spacing;
  gridSensorContainer->add<Quad>(size, size, Color{0, 0, 0}).opacity = 0;
}

GameBoardView::Layer GameBoardView::layer(DisplayContainer& parent, bool takesTouches) {
  auto made = make<DisplayContainer>();
  made->touchable = takesTouches;
  parent.addChild(made);
  layers_.push_back(made.get());
  return made;
}

void GameBoardView::empty() {
  for (DisplayContainer* layer : layers_)
    if (layer != centeringContainer.get() && layer != gridSensorContainer.get()) teardown(*layer, true);
  container4->opacity = centeringContainer->opacity = 1;
}

void GameBoardView::dimLights(double opacity) {
  for (const Layer& lights : {gemAnimationContainer, efxContainer, funFontBurstContainer})
    lights->opacity = opacity;
}
