#pragma once
#include <cstdint>
#include <deque>
#include <vector>

#include "engine/display/Texture.h"

class Flashes {
 public:
  void see(const Pixels& picture, int width, int height, double time);
  double worstPlace = 0, worstAt = 0;
  double worstWindow = 0, windowAt = 0;

  int reach = 3;
  std::vector<int> map;

 private:
  struct Place {
    float extreme = -1;
    bool up = false;
    std::deque<double> times;
  };
  std::vector<Place> places_;
  std::deque<std::pair<double, int>> net_;
  std::deque<double> turns_;
  int state_ = 0;
};
