// A frame of a busy level, against two rivals that draw the same pictures: the floor, which fills one vertex
// array and hands it to GL, and SDL_Renderer. First as drawn, where nearly all time is the software OpenGL's
// own and any engine looks good; then the code of each alone, for which it is told to draw nothing.
#include <GLES3/gl3.h>
#include <SDL.h>
#include <unistd.h>

#include <cstdio>
#include <cstdlib>
#include <cstring>
#include <map>
#include <memory>
#include <numbers>

#include "BusyStage.h"
#include "Timing.h"
#include "engine/app/Screen.h"

namespace {
using Sprite = BusyStage::Sprite;

struct Contender {
  virtual ~Contender() = default;
  virtual void draw(const BusyStage& scene) = 0;  // and waits until it is done
  virtual bool save(const char*) { return true; }
};

struct Ours : Contender {
  Screen screen{"ours"};
  std::shared_ptr<Stage> stage = make<Stage>();
  explicit Ours(BusyStage& scene) { scene.build(*stage); }
  void draw(const BusyStage& scene) override {
    scene.pose(*stage);
    screen.draw(*stage);
    glFinish();
  }
  bool save(const char* file) override { return screen.savePng(file); }
};

struct Corner {
  float x, y, u, v;
  std::uint32_t color;
};

void place(const Sprite& s, Corner* corners) {
  const Picture& p = *s.picture;
  const float angle = float(s.turn * std::numbers::pi / 180), cosine = float(s.scale) * std::cos(angle),
              sine = float(s.scale) * std::sin(angle);
  const float left = float(p.painted.x - p.width / 2), top = float(p.painted.y - p.height / 2);
  for (int i = 0; i < 4; ++i) {
    const float x = left + float(i % 2 * p.painted.width), y = top + float(i / 2 * p.painted.height);
    corners[i] = {float(s.x) + cosine * x - sine * y, float(s.y) + sine * x + cosine * y, i % 2 ? p.u1 : p.u0,
                  i / 2 ? p.v1 : p.v0, s.blend == Blend::additive ? 0xffffffu : 0xffffffffu};
  }
}

// Only the window and the textures come from the engine.
struct Floor : Contender {
  Screen screen{"floor"};
  std::map<const Texture*, GLuint> textures;
  std::vector<Corner> corners;
  GLuint program = glCreateProgram();

  explicit Floor(const BusyStage& scene) {
    const char* sources[] = {
        "attribute vec2 p; attribute vec2 t; attribute vec4 c; varying vec2 at; varying lowp vec4 tint;"
        "void main() { gl_Position = vec4(p.x / 512.0 - 1.0, 1.0 - p.y / 384.0, 0.0, 1.0); at = t; tint = c; "
        "}",
        "precision mediump float; uniform sampler2D page; varying highp vec2 at; varying lowp vec4 tint;"
        "void main() { gl_FragColor = texture2D(page, at) * tint; }"};
    for (int i = 0; i < 2; ++i) {
      const GLuint shader = glCreateShader(i ? GL_FRAGMENT_SHADER : GL_VERTEX_SHADER);
      glShaderSource(shader, 1, &sources[i], nullptr);
      glCompileShader(shader);
      glAttachShader(program, shader);
    }
    const char* names[] = {"p", "t", "c"};
    for (GLuint i = 0; i < 3; ++i) glBindAttribLocation(program, i, names[i]);
    glLinkProgram(program);
    GLuint buffers[2];
    glGenBuffers(2, buffers);
    glBindBuffer(GL_ARRAY_BUFFER, buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, buffers[1]);
    std::vector<std::uint16_t> order;
    for (std::size_t i = 0; i < scene.sprites().size() * 4; i += 4)
      for (std::size_t corner : {0, 1, 2, 2, 1, 3}) order.push_back(static_cast<std::uint16_t>(i + corner));
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, GLsizeiptr(order.size() * 2), order.data(), GL_STATIC_DRAW);
    for (const Sprite& sprite : scene.sprites()) {
      const Texture* texture = sprite.picture->texture.get();
      GLuint& name = textures[texture];
      if (name) continue;
      glGenTextures(1, &name);
      glBindTexture(GL_TEXTURE_2D, name);
      for (GLenum filter : {GL_TEXTURE_MIN_FILTER, GL_TEXTURE_MAG_FILTER})
        glTexParameteri(GL_TEXTURE_2D, filter, GL_LINEAR);
      const Pixels pixels = texture->pixels();
      glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA, texture->width, texture->height, 0, GL_RGBA, GL_UNSIGNED_BYTE,
                   pixels.data());
    }
    corners.resize(scene.sprites().size() * 4);
  }

  void draw(const BusyStage& scene) override {
    const auto& sprites = scene.sprites();
    for (std::size_t i = 0; i < sprites.size(); ++i) place(sprites[i], &corners[i * 4]);
    glUseProgram(program);
    glBufferData(GL_ARRAY_BUFFER, GLsizeiptr(corners.size() * sizeof(Corner)), corners.data(),
                 GL_STREAM_DRAW);
    for (GLuint i = 0; i < 3; ++i) {
      glEnableVertexAttribArray(i);
      glVertexAttribPointer(i, i == 2 ? 4 : 2, i == 2 ? GL_UNSIGNED_BYTE : GL_FLOAT, i == 2, sizeof(Corner),
                            reinterpret_cast<const void*>(i * 8));
    }
    glClear(GL_COLOR_BUFFER_BIT);
    glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
    for (std::size_t first = 0, end; first < sprites.size(); first = end) {
      for (end = first + 1;
           end < sprites.size() && sprites[end].picture->texture == sprites[first].picture->texture;)
        ++end;
      sprites[first].blend == Blend::none ? glDisable(GL_BLEND) : glEnable(GL_BLEND);
      glBindTexture(GL_TEXTURE_2D, textures[sprites[first].picture->texture.get()]);
      glDrawElements(GL_TRIANGLES, GLsizei((end - first) * 6), GL_UNSIGNED_SHORT,
                     reinterpret_cast<const void*>(first * 12));
    }
    glFinish();
  }
  bool save(const char* file) override { return screen.savePng(file); }
};

struct Sdl : Contender {
  SDL_Window* window = SDL_CreateWindow("SDL_Renderer", 0, 0, 1024, 768, SDL_WINDOW_OPENGL);
  SDL_Renderer* renderer = nullptr;
  std::map<const Texture*, SDL_Texture*> textures;
  SDL_BlendMode over = SDL_ComposeCustomBlendMode(
                    SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD,
                    SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE_MINUS_SRC_ALPHA, SDL_BLENDOPERATION_ADD),
                light = SDL_ComposeCustomBlendMode(SDL_BLENDFACTOR_ONE, SDL_BLENDFACTOR_ONE,
                                                   SDL_BLENDOPERATION_ADD, SDL_BLENDFACTOR_ONE,
                                                   SDL_BLENDFACTOR_ONE, SDL_BLENDOPERATION_ADD);

  explicit Sdl(const BusyStage& scene) {
    SDL_SetHint(SDL_HINT_RENDER_SCALE_QUALITY, "linear");
    for (int i = 0; i < SDL_GetNumRenderDrivers() && !renderer; ++i) {
      SDL_RendererInfo info;
      SDL_GetRenderDriverInfo(i, &info);
      if (std::strcmp(info.name, "opengles2") == 0) renderer = SDL_CreateRenderer(window, i, 0);
    }
    if (!renderer) throw std::runtime_error("SDL_Renderer has no opengles2 here");
    for (const Sprite& sprite : scene.sprites()) {
      const Texture* texture = sprite.picture->texture.get();
      SDL_Texture*& made = textures[texture];
      if (made) continue;
      made = SDL_CreateTexture(renderer, SDL_PIXELFORMAT_ABGR8888, SDL_TEXTUREACCESS_STATIC, texture->width,
                               texture->height);
      const Pixels pixels = texture->pixels();
      SDL_UpdateTexture(made, nullptr, pixels.data(), texture->width * 4);
    }
  }
  ~Sdl() override {
    SDL_DestroyRenderer(renderer);
    SDL_DestroyWindow(window);
  }
  void draw(const BusyStage& scene) override {
    SDL_RenderClear(renderer);
    for (const Sprite& s : scene.sprites()) {
      const Picture& p = *s.picture;
      SDL_Texture* texture = textures[p.texture.get()];
      const float w = float(p.texture->width), h = float(p.texture->height);
      const SDL_Rect part{int(std::lround(p.u0 * w)), int(std::lround(p.v0 * h)),
                          int(std::lround((p.u1 - p.u0) * w)), int(std::lround((p.v1 - p.v0) * h))};
      const float left = float((p.painted.x - p.width / 2) * s.scale),
                  top = float((p.painted.y - p.height / 2) * s.scale);
      const SDL_FRect target{float(s.x) + left, float(s.y) + top, float(p.painted.width * s.scale),
                             float(p.painted.height * s.scale)};
      const SDL_FPoint middle{-left, -top};
      SDL_SetTextureBlendMode(texture, s.blend == Blend::none       ? SDL_BLENDMODE_NONE
                                       : s.blend == Blend::additive ? light
                                                                    : over);
      SDL_RenderCopyExF(renderer, texture, &part, &target, s.turn, &middle, SDL_FLIP_NONE);
    }
    SDL_RenderFlush(renderer);
    glFinish();
  }
};

double measure(Contender& contender, BusyStage& scene) {
  std::vector<double> times;
  for (int frame = 0; frame < 130; ++frame) {
    scene.moveTo(frame);
    const double time = timeOf([&] { contender.draw(scene); });
    if (frame >= 30) times.push_back(time);
  }
  return median(times);
}
}  // namespace

int main(int, char** argv) try {
  SDL_SetHint(SDL_HINT_VIDEODRIVER, "offscreen");
  SDL_InitSubSystem(SDL_INIT_VIDEO);
  const bool codeOnly = std::getenv("GALLIUM_NOOP") != nullptr;
  std::vector<double> ours, floor, sdl;
  std::size_t batches = 0;
  for (int round = 0; round < 3; ++round) {
    BusyStage scene;  // anew: a texture gives its pixels away once without effort
    {
      Ours contender(scene);
      ours.push_back(measure(contender, scene));
      batches = contender.screen.canvas().batches().size();
      if (const char* folder = std::getenv("SAVE"); folder && !codeOnly)
        contender.save((std::string(folder) + "/ours.png").c_str());
    }
    {
      Floor contender(scene);
      floor.push_back(measure(contender, scene));
      if (const char* folder = std::getenv("SAVE"); folder && !codeOnly)
        contender.save((std::string(folder) + "/floor.png").c_str());
    }
    Sdl contender(scene);
    sdl.push_back(measure(contender, scene));
  }
  const double mine = median(ours), least = median(floor), rival = median(sdl);
  if (codeOnly) {
    std::printf("frame_floor %.3f ms\nframe_sdl_renderer %.3f ms\nframe %.3f ms\n", least, rival, mine);
    return 0;
  }
  std::printf("frame_batches %zu batches\n", batches);
  std::printf("frame_drawn_floor %.2f ms\nframe_drawn_sdl_renderer %.2f ms\nframe_drawn %.2f ms\n", least,
              rival, mine);
  std::fflush(stdout);
  setenv("GALLIUM_NOOP", "1", 1);  // read when the driver is loaded
  execv(argv[0], argv);
  return 1;
} catch (const std::exception& error) {
  std::fprintf(stderr, "frame: %s\n", error.what());
  return 1;
}
