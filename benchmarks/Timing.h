#pragma once
#include <algorithm>
#include <chrono>
#include <vector>

// Milliseconds that a piece of work takes.
template <class Work>
double timeOf(Work work) {
  const auto start = std::chrono::steady_clock::now();
  work();
  return std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
}

inline double median(std::vector<double> values) {
  std::nth_element(values.begin(), values.begin() + values.size() / 2, values.end());
  return values[values.size() / 2];
}

// The median of so many runs, after a few to warm up.
template <class Work>
double medianTimeOf(int runs, Work work) {
  std::vector<double> times;
  for (int i = 0; i < runs + 10; ++i)
    if (const double time = timeOf(work); i >= 10) times.push_back(time);
  return median(times);
}
