#include "engine/text/TextPainter.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {
// Three passes of a moving average come close to a Gaussian, which keeps outlines round at the corners.
constexpr int passes = 3;
// With this share of the blur a strength of 10 gives a solid outline of half the blur.
constexpr double deviation = 0.37;

int radiusOf(double blur, double density) {
  const double sigma = blur * deviation * density;
  return std::max(0, static_cast<int>(std::lround((std::sqrt(12 * sigma * sigma / passes + 1) - 1) / 2)));
}

// Each value becomes the mean of itself and `radius` neighbours on both sides.
void averageRow(const float* from, float* to, int width, int radius) {
  const float share = 1.f / (2 * radius + 1);
  float sum = 0;
  for (int x = 0; x < std::min(radius, width); ++x) sum += from[x];
  for (int x = 0; x < width; ++x) {
    if (x + radius < width) sum += from[x + radius];
    to[x] = sum * share;
    if (x >= radius) sum -= from[x - radius];
  }
}

// The same down the columns, all at once because memory lies in rows.
void averageColumns(const std::vector<float>& from, std::vector<float>& to, int width, int height,
                    int radius) {
  const float share = 1.f / (2 * radius + 1);
  std::vector<float> sums(width);
  auto add = [&](int y, float sign) {
    if (y < 0 || y >= height) return;
    const float* row = &from[static_cast<std::size_t>(y) * width];
    for (int x = 0; x < width; ++x) sums[x] += sign * row[x];
  };
  for (int y = 0; y < radius; ++y) add(y, 1);
  for (int y = 0; y < height; ++y) {
    add(y + radius, 1);
    float* row = &to[static_cast<std::size_t>(y) * width];
    for (int x = 0; x < width; ++x) row[x] = sums[x] * share;
    add(y - radius, -1);
  }
}

std::vector<float> blurred(const std::vector<float>& shape, int width, int height, int radius) {
  std::vector<float> a = shape, b(shape.size());
  for (int pass = 0; radius > 0 && pass < passes; ++pass) {
    for (int y = 0; y < height; ++y) {
      const std::size_t row = static_cast<std::size_t>(y) * width;
      averageRow(&a[row], &b[row], width, radius);
    }
    averageColumns(b, a, width, height, radius);
  }
  return a;
}

std::uint32_t pack(const float* pixel) {
  auto channel = [](float value) {
    return static_cast<std::uint32_t>(std::clamp(value, 0.f, 1.f) * 255 + 0.5f);
  };
  return channel(pixel[0]) | channel(pixel[1]) << 8 | channel(pixel[2]) << 16 | channel(pixel[3]) << 24;
}
}  // namespace

double reachOf(const TextStyle& style) {
  double reach = 1;
  for (const TextFilter& filter : style.filters)
    if (filter.strength > 0) reach += filter.blur * deviation * 3 + filter.distance;
  return reach;
}

Pixels paintText(const Shape& letters, const std::vector<Color>& rowColors, const TextStyle& style,
                 double density) {
  const int width = letters.width, height = letters.height;
  const std::size_t count = letters.cover.size();
  std::vector<float> result(count * 4), alpha(count);  // premultiplied
  for (int y = 0; y < height; ++y) {
    const Color color = rowColors[y];
    for (int x = 0; x < width; ++x) {
      const std::size_t i = static_cast<std::size_t>(y) * width + x;
      const float cover = letters.cover[i] / 255.f;
      alpha[i] = cover;
      float* pixel = &result[i * 4];
      pixel[0] = cover * color.red / 255;
      pixel[1] = cover * color.green / 255;
      pixel[2] = cover * color.blue / 255;
      pixel[3] = cover;
      if (!letters.colors.empty() && letters.colors[i])
        for (int k = 0; k < 3; ++k) pixel[k] = (letters.colors[i] >> 8 * k & 0xff) / 255.f;
    }
  }
  for (const TextFilter& filter : style.filters) {
    if (filter.strength <= 0) continue;
    const auto soft = blurred(alpha, width, height, radiusOf(filter.blur, density));
    const double angle = filter.angle * std::numbers::pi / 180;
    const int dx = static_cast<int>(std::lround(std::cos(angle) * filter.distance * density));
    const int dy = static_cast<int>(std::lround(std::sin(angle) * filter.distance * density));
    const float color[] = {filter.color.red / 255.f, filter.color.green / 255.f, filter.color.blue / 255.f,
                           1.f};
    for (int y = std::max(0, dy); y < std::min(height, height + dy); ++y) {
      for (int x = std::max(0, dx); x < std::min(width, width + dx); ++x) {
        const float cover =
            std::min(1.f, soft[static_cast<std::size_t>(y - dy) * width + x - dx] * float(filter.strength)) *
            float(filter.opacity);
        if (cover <= 0) continue;
        float* pixel = &result[(static_cast<std::size_t>(y) * width + x) * 4];
        const float behind = cover * (1 - pixel[3]);
        for (int k = 0; k < 4; ++k) pixel[k] += behind * color[k];
      }
    }
    for (std::size_t i = 0; i < count; ++i) alpha[i] = result[i * 4 + 3];
  }
  Pixels pixels(count);
  for (std::size_t i = 0; i < count; ++i) pixels[i] = pack(&result[i * 4]);
  return pixels;
}
