#include "services/ScreenShotController.h"

#include <algorithm>
#include <csetjmp>
#include <cstdio>
#include <cstdlib>

#include <jpeglib.h>

#include "engine/device/Device.h"

namespace {
constexpr double scale = 0.78125;  // 800 x 600 of 1024 x 768
constexpr int blurPasses = 3, jpegQuality = 80;

// Each pixel becomes the middle of itself and its two neighbours, `step` away in a line of `count`.
void blurLine(std::uint32_t* line, int count, int step) {
  std::uint32_t before = line[0];
  for (int i = 0; i < count; ++i) {
    std::uint32_t& pixel = line[i * step];
    const std::uint32_t here = pixel, next = line[std::min(i + 1, count - 1) * step];
    pixel = 0;
    for (int shift = 0; shift < 32; shift += 8)
      pixel |= ((before >> shift & 255) + (here >> shift & 255) + (next >> shift & 255)) / 3 << shift;
    before = here;
  }
}

void blur(Pixels& pixels, int width, int height) {
  for (int pass = 0; pass < blurPasses; ++pass) {
    for (int y = 0; y < height; ++y) blurLine(&pixels[y * width], width, 1);
    for (int x = 0; x < width; ++x) blurLine(&pixels[x], height, width);
  }
}

struct JpegErrors {
  jpeg_error_mgr base;  // first: the library knows only this
  std::jmp_buf leave;
};

// Empty when it can't be done. Nothing here may need a destructor: the library leaves by a jump.
bool compress(const std::uint32_t* pixels, int width, int height, unsigned char** data, unsigned long* size) {
  jpeg_compress_struct jpeg;
  JpegErrors errors;
  jpeg.err = jpeg_std_error(&errors.base);
  errors.base.error_exit = [](j_common_ptr failed) {
    std::longjmp(reinterpret_cast<JpegErrors*>(failed->err)->leave, 1);
  };
  jpeg_create_compress(&jpeg);
  if (setjmp(errors.leave)) {
    jpeg_destroy_compress(&jpeg);
    return false;
  }
  jpeg_mem_dest(&jpeg, data, size);
  jpeg.image_width = width;
  jpeg.image_height = height;
  jpeg.input_components = 4;
  jpeg.in_color_space = JCS_EXT_RGBX;
  jpeg_set_defaults(&jpeg);
  jpeg_set_quality(&jpeg, jpegQuality, true);
  jpeg_start_compress(&jpeg, true);
  while (jpeg.next_scanline < jpeg.image_height) {
    auto* row = reinterpret_cast<JSAMPLE*>(const_cast<std::uint32_t*>(pixels + jpeg.next_scanline * width));
    jpeg_write_scanlines(&jpeg, &row, 1);
  }
  jpeg_finish_compress(&jpeg);
  jpeg_destroy_compress(&jpeg);
  return true;
}

std::string base64(const unsigned char* data, std::size_t size) {
  constexpr char letters[] = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  std::string text;
  for (std::size_t i = 0; i < size; i += 3) {
    const auto byte = [&](std::size_t at) { return at < size ? data[at] : 0u; };
    const unsigned bits = byte(i) << 16 | byte(i + 1) << 8 | byte(i + 2);
    for (int shift = 18; shift >= 0; shift -= 6) text += letters[bits >> shift & 63];
  }
  std::fill(text.end() - (3 - size % 3) % 3, text.end(), '=');
  return text;
}
}  // namespace

void ScreenShotController::wire(Wiring& wiring) {
  wiring.inject(page_);
}

void ScreenShotController::setup(int stageWidth, int stageHeight) {
  const int width = static_cast<int>(stageWidth * scale), height = static_cast<int>(stageHeight * scale);
  page_->offer("exportScreenshot", [this, width, height] { return exportScreenshot(width, height); });
}

std::string ScreenShotController::exportScreenshot(int width, int height) const {
  Pixels pixels = draw ? draw(width, height) : Pixels();
  if (pixels.empty()) return {};
  blur(pixels, width, height);
  unsigned char* data = nullptr;
  unsigned long size = 0;
  std::string text;
  if (compress(pixels.data(), width, height, &data, &size)) text = base64(data, size);
  std::free(data);
  return text;
}
