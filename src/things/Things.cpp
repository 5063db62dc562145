#include "things/Things.h"

#include "engine/wiring/Container.h"
#include "things/Collecting.h"
#include "things/Placement.h"

void addThings(Container& wiring) {
  wiring.bean<Placement>();
  wiring.bean<Collecting>();
}
