#include "words/Constants.h"

#include <algorithm>
#include <iterator>
#include <utility>

void Constants::setScreen(int width, int height) {
  constexpr std::pair<int, int> phones[] = {{480, 320}, {800, 480}, {960, 540}, {1280, 768}};
  const bool isPhone =
      std::find(std::begin(phones), std::end(phones), std::pair(width, height)) != std::end(phones);
  screenWidth = width;
  screenHeight = height;
  PLATFORM_TYPE = isPhone ? ANDROID_PHONE : ANDROID_TABLET;
}
