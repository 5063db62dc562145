// The file that holds all short sounds of the game. The game maps it into memory and plays from there, so
// that its start decodes nothing. 16 bit, little-endian:
//   "LMXSOUND"  uint32 number of sounds  uint32 samples a second
//   for each sound, in the order of their names:
//     char name[40], ended by 0  uint32 first sample of its left side  uint32 of its right one, the
//     same if both sides are  uint32 number of samples of a side
//   the samples of all sounds
#pragma once

#include <map>
#include <string>

#include "audio.hpp"

namespace soundkit {

void writePack(const std::string& path, const std::map<std::string, Stereo>& sounds);

}  // namespace soundkit
