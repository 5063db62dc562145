#include <cstdio>  // jpeglib.h needs it, and comes without

#include <jpeglib.h>

#include "ServicesWorld.h"
#include "services/ScreenShotController.h"

namespace {
std::string decoded(const std::string& base64) {
  const std::string letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
  std::string data;
  unsigned bits = 0;
  int count = 0;
  for (const char c : base64) {
    if (c == '=') break;
    bits = bits << 6 | static_cast<unsigned>(letters.find(c));
    if ((count += 6) >= 8) data += static_cast<char>(bits >> (count -= 8) & 255);
  }
  return data;
}

// The red of each pixel in a row of a JPEG picture.
std::vector<int> readRow(const std::string& data, unsigned row, unsigned& width, unsigned& height) {
  jpeg_decompress_struct jpeg;
  jpeg_error_mgr errors;
  jpeg.err = jpeg_std_error(&errors);
  jpeg_create_decompress(&jpeg);
  jpeg_mem_src(&jpeg, reinterpret_cast<const unsigned char*>(data.data()), data.size());
  jpeg_read_header(&jpeg, true);
  jpeg_start_decompress(&jpeg);
  width = jpeg.output_width;
  height = jpeg.output_height;
  std::vector<JSAMPLE> line(width * 3);
  for (JSAMPLE* to = line.data(); jpeg.output_scanline <= row;) jpeg_read_scanlines(&jpeg, &to, 1);
  jpeg_destroy_decompress(&jpeg);
  std::vector<int> reds;
  for (unsigned x = 0; x < width; ++x) reds.push_back(line[x * 3]);
  return reds;
}

TEST(ScreenShot, IsASmallSoftJpegForThePageAround) {
  ServicesWorld world;
  auto& shots = world.get<ScreenShotController>();
  EXPECT_TRUE(world.offers.empty()) << "nobody has set it up";
  shots.setup(1024, 768);
  EXPECT_EQ(world.offers.at("exportScreenshot")(), "") << "nobody can draw";

  shots.draw = [](int width, int height) {  // black at the left, white at the right
    Pixels pixels;
    for (int i = 0; i < width * height; ++i)
      pixels.push_back(i % width < width / 2 ? 0xff000000 : 0xffffffff);
    return pixels;
  };
  unsigned width = 0, height = 0;
  const auto row = readRow(decoded(world.offers.at("exportScreenshot")()), 300, width, height);
  EXPECT_EQ(width, 800u);
  EXPECT_EQ(height, 600u);
  EXPECT_NEAR(row[380], 0, 3);
  EXPECT_NEAR(row[420], 255, 3);
  EXPECT_GT(row[399], 60) << "the edge is soft";
  EXPECT_LT(row[400], 195);
}
}  // namespace
