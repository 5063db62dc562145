#pragma once
#include "engine/wiring/Event.h"

// Requests for sound.
namespace SoundEvent {
// 0 to 1
inline constexpr EventType<double> ADJUST_MUSIC_VOLUME{"adjustMusicVolume"};
inline constexpr EventType<double> ADJUST_SOUND_VOLUME{"adjustSoundVolume"};
inline constexpr EventType<double> ADJUST_VOICE_VOLUME{"adjustVoiceVolume"};
}  // namespace SoundEvent
