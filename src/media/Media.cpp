#include "media/Media.h"

#include "media/BoardEffects.h"
#include "media/BoardLights.h"
#include "media/DisplayObjectPoolController.h"
#include "media/EffectKit.h"
#include "media/GameObjectPulseController.h"
#include "media/ParticleSystemController.h"
#include "media/SoundController.h"
#include "media/TextRoom.h"
#include "words/GameEvent.h"

void addMedia(Container& wiring) {
  wiring.bean<SoundController>();
  wiring.bean<EffectKit>();
  wiring.bean<TextRoom>();
  wiring.bean<BoardLights>();
  wiring.bean<GameObjectPulseController>();
  wiring.bean<DisplayObjectPoolController>();
  wiring.bean<ParticleSystemController>();

  wiring.command<AnimateGemBurstCommand>(GameEvent::ANIMATE_GEM_BURST_EFFECT);
  wiring.command<AnimateLightBurstOverObjectCommand>(GameEvent::ANIMATE_LIGHT_BURST_OVER_OBJECT);
  wiring.command<AnimateSnowOverObjectCommand>(GameEvent::ANIMATE_SNOW_OVER_OBJECT);
  wiring.command<AnimateBurstCommand>(GameEvent::ANIMATE_BURST);
  wiring.command<AnimateGoblinBombExplodeCommand>(GameEvent::ANIMATE_GOBLIN_BOMB_EXPLODE);
  wiring.command<CreateParticlesForCrackedPieceCommand>(GameEvent::CREATE_PARTICLES_FOR_CRACKED_PIECE);
}
