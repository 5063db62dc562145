#pragma once
#include <memory>

#include "engine/display/Texture.h"

class Canvas;
struct GlObjects;

// Draws what a canvas has collected with OpenGL ES 3. Needs a current context from its first to its last
// moment. Owns the GL side of all textures; what outlives it is harmless.
class Renderer {
 public:
  Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;
  ~Renderer();

  // Fills a target of this many pixels with the canvas's stage, stretched.
  void draw(const Canvas& canvas, int width, int height);
  // Makes the GL side of a texture now; otherwise its first drawing does.
  void upload(const Texture& texture);
  // What was drawn last, opaque. Call it before the buffers are swapped.
  Pixels read(int width, int height) const;

  // All GL objects are gone; there is a new context. Textures come back when they are drawn.
  void contextLost();

 private:
  std::shared_ptr<GlObjects> gl_;  // shared with the uploads of textures
};
