#pragma once
#include <string_view>

#include "specials/CellHit.h"
#include "words/GameEvent.h"
#include "words/SoundEvent.h"
#include "words/StatsEvent.h"
#include "words/SurgePoolEvent.h"

class Dispatcher;

// One of the four signs of the dial, and the attack that it stands for.
struct Sign {
  const char* id;
  const char* name;     // in the queue of attacks
  const char* picture;  // at full size
  int litFrom;          // this value of the meter on
  EventType<> ready, attack, statistics;
  const char* sound;
  const char* voice;
  Hitter hitter;
  double beat;  // milliseconds between the steps of the attack
  bool endsStreak = true;

  // Gives the board to the attack and starts it.
  void launch(Dispatcher& events) const;
};

// In the order in which they light.
inline constexpr Sign signs[] = {
    {"rain", "RAIN", "SP_WaterSigns/Rain_0000", 4, SurgePoolEvent::RAIN_ATTACK_READY,
     GameEvent::ACTIVATE_SIGN_RAIN_ATTACK, StatsEvent::RAIN_ATTACKS, SoundEvent::FX_SP_RAIN,
     SoundEvent::SOUND_EVENT_RAIN, Hitter::rain, 150},
    {"wave", "WAVE", "SP_WaterSigns/Wave_0000", 7, SurgePoolEvent::WAVE_ATTACK_READY,
     GameEvent::ACTIVATE_SIGN_WAVE_ATTACK, StatsEvent::WAVE_ATTACKS, SoundEvent::FX_SP_WAVE_ATTACK,
     SoundEvent::SOUND_EVENT_WAVE, Hitter::wave, 250},
    {"stream", "STREAM", "SP_WaterSigns/Stream_0000", 10, SurgePoolEvent::STREAM_ATTACK_READY,
     GameEvent::ACTIVATE_SIGN_STREAM_ATTACK, StatsEvent::STREAM_ATTACKS, SoundEvent::FX_SP_STREAM_ATTACK,
     SoundEvent::SOUND_EVENT_STREAM, Hitter::stream, 100},
    {"storm", "STORM", "SP_WaterSigns/Storm_0000", 13, SurgePoolEvent::STORM_ATTACK_READY,
     GameEvent::ACTIVATE_SIGN_STORM_ATTACK, StatsEvent::STORM_ATTACKS, SoundEvent::FX_SP_STORM_ATTACK,
     SoundEvent::SOUND_EVENT_STORM, Hitter::storm, 200, false},
};

// Null for a stranger's name.
const Sign* signNamed(std::string_view name);
const Sign* signShownAs(std::string_view picture);
