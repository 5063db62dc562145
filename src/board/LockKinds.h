#pragma once
#include <optional>
#include <string_view>

#include "words/GameEvent.h"

// The obstacles that can lie on a board item, in the order in which a blow meets them.
enum class Lock { snowflake, chain, ice, stone, surgeStone };
inline constexpr int lockKinds = static_cast<int>(Lock::surgeStone) + 1;

enum class Force { oneStep, whole };

// What becomes of a lock under a blow, and of what lies under it.
enum class Struck {
  losesStep,    // it takes the blow for its piece
  wearsOff,     // the same where the power item works at all; with its last step the piece goes, too
  goesAlong,    // it doesn't count: when its piece leaves, so does it
  breaksAlong,  // it breaks, and the piece is hit as well
  breaks,       // it breaks, and nothing else happens
  breaksFirst,  // the same, and the cell feels nothing
  holds,        // nothing happens to it or its piece
  shields,      // the same, and the cell feels nothing
};

inline constexpr int neverWorks = 99;  // upgrades: there are six

// Everything that sets one lock apart from another. What a row leaves out is as with a chain, which holds a
// piece until it has taken its blows.
struct LockKind {
  std::string_view name;  // in the level files
  char letter;            // in BoardText
  const char* pictures;   // with so many hits left, from one on
  int mostHits;

  // At each blow, and what its end counts as.
  const EventType<GameItem*>& splinters;
  const char* sound;
  const EventType<Point>* burst = nullptr;
  const EventType<>* feat = nullptr;

  bool holds = true;       // no push moves a plain piece
  bool covers = false;     // lies over things, too. No push moves anything there, and runs beside strike it
  bool stands = false;     // doesn't fall, and lets no new pieces past
  bool outOfRuns = false;  // no run has its piece; else the lock takes the run's blow for it
  bool wardsOff = true;    // shadow and ghosts don't take its piece
  int buriedType = 0;      // of an item that it buries for good: only the lock is left of it
  bool hidesItem = false;

  Struck byGem = Struck::losesStep;  // a Starfire or an Orion
  Struck byDarezido = Struck::goesAlong;
  Struck byRainbow = Struck::goesAlong;
  Struck byBomb = Struck::losesStep;
  Struck byWaterBomb = Struck::losesStep;
  Struck byHammer = Struck::losesStep;
  Struck byLightning = Struck::losesStep;
  Struck bySign = Struck::losesStep;
  const char* hammered = "hammer";  // the number that a hammer's blow shows

  // For hammer, lightning, bomb and wand: the upgrades from which on they work on it at all, and from which
  // on they break it at one blow.
  int worksFrom[4] = {};
  int wholeFrom[3] = {neverWorks, neverWorks, neverWorks};
};
const LockKind& kindOf(Lock lock);
std::optional<Lock> lockNamed(std::string_view name);
std::optional<Lock> lockWritten(char letter);
