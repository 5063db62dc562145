#include "Flashes.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>

void Flashes::see(const Pixels& picture, int width, int height, double time) {
  static const auto light = [] {
    std::array<float, 256> t{};
    for (int i = 0; i < 256; ++i) {
      const double v = i / 255.0;
      t[i] = static_cast<float>(v <= 0.04045 ? v / 12.92 : std::pow((v + 0.055) / 1.055, 2.4));
    }
    return t;
  }();
  const int side = width / 128, across = width / side, down = height / side;
  std::vector<float> sums((across + 1) * (down + 1));
  std::vector<float> lum(across * down);
  for (int y = 0; y < down * side; ++y)
    for (int x = 0; x < across * side; ++x) {
      const auto c = picture[y * width + x];
      lum[y / side * across + x / side] += 0.2126f * light[c & 255] + 0.7152f * light[c >> 8 & 255] + 0.0722f * light[c >> 16 & 255];
    }
  for (int y = 0; y < down; ++y)
    for (int x = 0; x < across; ++x)
      sums[(y + 1) * (across + 1) + x + 1] = lum[y * across + x] / (side * side) + sums[y * (across + 1) + x + 1] + sums[(y + 1) * (across + 1) + x] - sums[y * (across + 1) + x];
  places_.resize(lum.size());
  const std::size_t most = static_cast<std::size_t>(0.03 * lum.size()) + 1;
  std::vector<int> counts;
  int net = 0;
  for (int y = 0; y < down; ++y)
    for (int x = 0; x < across; ++x) {
      const int l = std::max(0, x - reach), r = std::min(across, x + reach + 1), t = std::max(0, y - reach), b = std::min(down, y + reach + 1);
      const float v = (sums[b * (across + 1) + r] - sums[t * (across + 1) + r] - sums[b * (across + 1) + l] + sums[t * (across + 1) + l]) / ((r - l) * (b - t));
      Place& p = places_[y * across + x];
      if (p.extreme < 0) p.extreme = v;
      if (p.up ? v > p.extreme : v < p.extreme) p.extreme = v;
      if (std::abs(v - p.extreme) >= 0.1f && std::min(v, p.extreme) < 0.8f) {
        p.up = !p.up;
        p.extreme = v;
        p.times.push_back(time);
        net += p.up ? 1 : -1;
      }
      while (!p.times.empty() && p.times.front() <= time - 1) p.times.pop_front();
      counts.push_back(static_cast<int>(p.times.size()));
    }
  const std::vector<int> places = counts;
  std::nth_element(counts.begin(), counts.begin() + (most - 1), counts.end(), std::greater<>());
  if (counts[most - 1] / 2.0 > worstPlace) worstPlace = counts[most - 1] / 2.0, worstAt = time, map = places;
  net_.push_back({time, net});
  while (net_.front().first <= time - 0.1) net_.pop_front();
  int sum = 0;
  for (auto& [t, n] : net_) sum += n;
  if (std::abs(sum) >= static_cast<int>(most) && (sum > 0 ? 1 : -1) != state_) {
    state_ = sum > 0 ? 1 : -1;
    turns_.push_back(time);
  }
  while (!turns_.empty() && turns_.front() <= time - 1) turns_.pop_front();
  if (turns_.size() / 2.0 > worstWindow) worstWindow = turns_.size() / 2.0, windowAt = time;
}
