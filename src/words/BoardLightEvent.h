#pragma once
#include "engine/display/Geometry.h"
#include "engine/wiring/Event.h"

// A run of four and more leaves the board.
struct GrandRunVO {
  Point first, last;  // the middles of its outer cells, on the board
  int type = 0;       // of its pieces
  int length = 0;
};

struct BlastVO {
  Point middle;  // on the board
  int type = 0;  // of the piece that bursts
};

// Great moments, told to those who light them up.
namespace BoardLightEvent {
inline constexpr EventType<GrandRunVO> GRAND_RUN{"boardLight/grandRun"};
inline constexpr EventType<BlastVO> BLAST{"boardLight/blast"};  // what costs the level
inline constexpr EventType<double> KICK{"boardLight/kick"};     // the board gives way by so many pixels
}  // namespace BoardLightEvent
