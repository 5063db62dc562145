#pragma once
#include <stdexcept>

// The parts of the program don't fit together. Raised while it starts; names the culprit.
struct WiringFault : std::logic_error {
  using std::logic_error::logic_error;
};
