#pragma once

// Logic runs in steps of equal length on every screen: several rules count steps, not seconds.
inline constexpr int stepsPerSecond = 60;
inline constexpr double stepSeconds = 1.0 / stepsPerSecond;

// Times are compared with this tolerance, or 0.1 s + 0.2 s would end a step later than 0.3 s.
inline constexpr double timeTolerance = 1e-6;
