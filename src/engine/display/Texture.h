#pragma once
#include <cstdint>
#include <functional>
#include <memory>
#include <vector>

// Premultiplied colour, eight bits a channel, red in the lowest byte; the top row comes first.
using Pixels = std::vector<std::uint32_t>;

struct TextureUpload;

// An image for the renderer. Holds no GL object itself: the renderer makes one at the first drawing, and anew
// after a lost context, from what `pixels` gives then.
class Texture {
 public:
  Texture(int width, int height, std::function<Pixels()> pixels)
      : width(width), height(height), pixels(std::move(pixels)) {}
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;

  const int width, height;  // texels
  std::function<Pixels()> pixels;

  // A part that looks different from now on, in what `pixels` gives too. Saves the way of the whole image.
  struct Patch {
    int x, y, width, height;
    Pixels pixels;
  };
  void change(Patch patch) const {
    if (upload) patches.push_back(std::move(patch));
  }

  // The renderer has it as it is.
  bool isSettled() const { return upload && patches.empty(); }

  // It may come into sight in the middle of a movement, so the renderer keeps it however long it is unseen.
  mutable bool staysReady = false;

  // The renderer's own.
  mutable std::shared_ptr<TextureUpload> upload;
  mutable std::vector<Patch> patches;
};
