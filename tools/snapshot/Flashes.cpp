#include "Flashes.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <functional>
#include <numeric>

#include "engine/motion/Steps.h"

namespace {
constexpr double change = 0.1, tooBrightToFlash = 0.8, share = 0.03;
constexpr std::size_t together = stepsPerSecond / 10;

double lightOf(std::uint32_t colour) {
  static const auto linear = [] {
    std::array<double, 256> table{};
    for (int i = 0; i < 256; ++i)
      table[i] = i <= 10 ? i / 255.0 / 12.92 : std::pow((i / 255.0 + 0.055) / 1.055, 2.4);
    return table;
  }();
  return 0.2126 * linear[colour & 0xff] + 0.7152 * linear[colour >> 8 & 0xff] +
         0.0722 * linear[colour >> 16 & 0xff];
}

// The light of each place with those around it, as wide as a gem: one that falls past is no flash,
// but whole rows of bright ones are.
std::vector<double> lightsOf(const Screen& screen) {
  constexpr int reach = 3;
  const Pixels picture = screen.pixels();
  const int side = std::max(1, screen.width() / 128);
  const int columns = screen.width() / side, rows = screen.height() / side;
  std::vector<double> own(static_cast<std::size_t>(columns) * rows), rowSums, lights;
  for (int y = 0; y < rows * side; ++y)
    for (int x = 0; x < columns * side; ++x)
      own[y / side * columns + x / side] += lightOf(picture[y * screen.width() + x]) / (side * side);
  const auto middle = [](int at, int end, const auto& light) {
    const int from = std::max(0, at - reach), to = std::min(end, at + reach + 1);
    double sum = 0;
    for (int i = from; i < to; ++i) sum += light(i);
    return sum / (to - from);
  };
  for (int y = 0; y < rows; ++y)
    for (int x = 0; x < columns; ++x)
      rowSums.push_back(middle(x, columns, [&](int i) { return own[y * columns + i]; }));
  for (int y = 0; y < rows; ++y)
    for (int x = 0; x < columns; ++x)
      lights.push_back(middle(y, rows, [&](int i) { return rowSums[i * columns + x]; }));
  return lights;
}

void forget(std::deque<int>& turns, int step) {
  while (!turns.empty() && turns.front() <= step - stepsPerSecond) turns.pop_front();
}
}  // namespace

void Flashes::see(const Screen& screen) {
  const std::vector<double> lights = lightsOf(screen);
  if (places_.empty())
    for (const double light : lights) places_.push_back({light, false, {}});
  turnWindow(turn(lights));

  std::vector<std::size_t> turns;
  for (const Place& place : places_) turns.push_back(place.turns.size());
  const auto least = turns.begin() + static_cast<long>(share * static_cast<double>(turns.size()));
  std::nth_element(turns.begin(), least, turns.end(), std::greater());
  note(std::max(*least, turns_.size()));
  ++step_;
}

// Returns how many places more have grown bright than dark: what moves does both.
int Flashes::turn(const std::vector<double>& lights) {
  int balance = 0;
  for (std::size_t i = 0; i < places_.size(); ++i) {
    Place& place = places_[i];
    forget(place.turns, step_);
    const double light = lights[i];
    if (place.brightens ? light > place.extreme : light < place.extreme) place.extreme = light;
    if (std::abs(light - place.extreme) < change || std::min(light, place.extreme) >= tooBrightToFlash)
      continue;
    place.brightens = !place.brightens;
    place.extreme = light;
    place.turns.push_back(step_);
    balance += place.brightens ? 1 : -1;
  }
  return balance;
}

void Flashes::turnWindow(int balance) {
  forget(turns_, step_);
  balances_.push_back(balance);
  if (balances_.size() > together) balances_.pop_front();
  const int sum = std::accumulate(balances_.begin(), balances_.end(), 0);
  if (std::abs(sum) <= share * static_cast<double>(places_.size()) || (sum > 0) == brightens_) return;
  brightens_ = sum > 0;
  turns_.push_back(step_);
}

void Flashes::note(std::size_t turns) {
  const double flashes = static_cast<double>(turns) / 2;
  if (flashes <= most_) return;
  most_ = flashes;
  when_ = step_ * stepSeconds;
}
