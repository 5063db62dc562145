#pragma once
#include <memory>
#include <vector>

#include "engine/display/Texture.h"

class Canvas;
class Stills;
struct GlObjects;
struct Pane;

// A part of the window, in pixels from its lower left corner, as GL counts.
struct Viewport {
  int left = 0, bottom = 0, width = 0, height = 0;
};

// Draws what a canvas has collected with OpenGL ES 3. Needs a current context from its first to its last
// moment. Owns the GL side of all textures; what outlives it is harmless.
class Renderer {
 public:
  Renderer();
  Renderer(const Renderer&) = delete;
  Renderer& operator=(const Renderer&) = delete;
  ~Renderer();

  // False where the processor has to draw.
  bool usesChip() const;
  // Fills a part of the window with the canvas's stage, stretched, and touches nothing else.
  void draw(const Canvas& canvas, const Viewport& place);
  // The same for one frame after the other. Without a chip, what stands still is taken from the last ones.
  void drawNext(const Canvas& frame, const Viewport& place);
  // Paints the canvas's stage out of focus, as behind frosted glass. The texture is good until the next call.
  std::shared_ptr<const Texture> soften(const Canvas& canvas);
  // Makes the GL side of a texture now; otherwise its first drawing does.
  void upload(const Texture& texture);
  // Draws a little in each way that there is. Without a chip the driver compiles each when it is first used,
  // and in the middle of play that would be felt.
  void warmUp();
  double patience = 20;  // seconds; large textures that nobody has seen for so long leave the GPU
  // What all textures take on the GPU.
  std::size_t textureBytes() const;
  // What was drawn last, opaque. Call it before the buffers are swapped.
  Pixels read(int width, int height) const;

  // All GL objects are gone; there is a new context. Textures come back when they are drawn.
  void contextLost();

 private:
  std::shared_ptr<GlObjects> gl_;  // shared with the uploads of textures
  std::vector<Pane> panes_;        // through which `soften` looks
  std::vector<Pane> fine_;         // for the stage and what lies beside it in small windows
  std::unique_ptr<Stills> stills_;
  std::vector<Pane> ground_;  // where they lie, if anywhere

  void drawFine(const Canvas& canvas, const Viewport& place);
  void drawOverStills(const Canvas& frame, const Viewport& place);
  void dropStills();
  Pane makePane(int width, int height, unsigned format);
  void drop(std::vector<Pane>& panes);
};
