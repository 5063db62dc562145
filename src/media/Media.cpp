#include "media/Media.h"

#include "media/DisplayObjectPoolController.h"
#include "media/EffectKit.h"
#include "media/ParticleSystemController.h"
#include "media/SoundController.h"

void addMedia(Container& wiring) {
  wiring.bean<SoundController>();
  wiring.bean<EffectKit>();
  wiring.bean<DisplayObjectPoolController>();
  wiring.bean<ParticleSystemController>();
}
