#pragma once
#include <deque>
#include <utility>
#include <vector>

#include "engine/app/Screen.h"

// Counts how often light flashes, for those whom that harms. As in the guidelines for accessibility a flash
// is a pair of opposite changes of brightness by a tenth or more. It counts when it takes more than 3 % of
// the window, in one place or in several together.
class Flashes {
 public:
  // What the screen drew last; a step has passed since the last call.
  void see(const Screen& screen);

  double most() const { return most_; }  // in any second
  double when() const { return when_; }  // that second ended, counted from the first call

 private:
  using Steps = std::deque<int>;
  struct Place {
    double extreme = 0;  // the brightest or darkest since its last turn
    bool brightens = false;
    Steps turns;  // in the last second
  };
  std::vector<Place> places_;
  std::deque<int> balances_;  // of the last steps: how many places more grew bright than dark
  bool brightens_ = false;    // most of the window that changes
  Steps turns_;
  int step_ = 0;
  double most_ = 0, when_ = 0;

  int turn(const std::vector<double>& lights);
  void turnWindow(int balance);
  void note(std::size_t turns);
};
