#include "surge/SurgePoolGridView.h"

#include "engine/assets/Assets.h"
#include "engine/wiring/Container.h"

void SurgePoolGridView::wire(Wiring& wiring) {
  wiring.inject(assets_);
}

void SurgePoolGridView::postConstruct() {
  touchable = false;
  basin = make<DisplayContainer>();
  basin->moveTo(332, 568);
  const auto clip = [this](const char* family, double framesPerSecond) {
    auto made = make<Clip>(assets_->pictures(family), framesPerSecond);
    basin->addChild(made);
    return made;
  };
  basin->add<Image>(assets_->picture("SP_Grid/PoolBack_0000"));
  water = clip("SP_Grid/Water", 30);
  splash = clip("SP_Grid/Splash", 30);
  splash->loops = false;
  splash->rewind();
  surface = make<DisplayContainer>();
  basin->addChild(surface);
  basin->add<Image>(assets_->picture("SP_Grid/PoolFront_0000"));
  fountain = clip("SP_Grid/Fountain", 15);
  addChild(basin);
}
