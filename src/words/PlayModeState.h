#pragma once

// The play modes by the names under which the whole game compares them.
namespace PlayModeState {
inline constexpr char SCORE[] = "stScore";
inline constexpr char CONSUME[] = "stConsume";
inline constexpr char COLLECT[] = "stCollect";
inline constexpr char COMPOSE[] = "stCompose";
inline constexpr char COMPOSE_SERIES[] = "stComposeseries";
inline constexpr char REVEAL[] = "stReveal";
inline constexpr char ASSEMBLE[] = "stAssemble";
inline constexpr char OVERLAY[] = "stOverlay";
inline constexpr char DIFFUSE[] = "stDiffuse";
inline constexpr char CAPTURE[] = "stCapture";
inline constexpr char BOSS[] = "stBoss";
}  // namespace PlayModeState
