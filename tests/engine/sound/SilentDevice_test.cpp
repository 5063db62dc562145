#include "engine/sound/SilentDevice.h"

#include <gmock/gmock.h>

using testing::ElementsAre;

namespace {

// A log of what ended, and when.
struct Silence : testing::Test {
  SilentDevice device{[](const std::string& name) { return name == "missing" ? 0 : 0.5; }};
  std::vector<std::string> log;
  int steps = 0;

  std::function<void()> note(const std::string& text) {
    return [this, text] { log.push_back(text + " " + std::to_string(steps)); };
  }
  void run(int count) {
    for (int i = 0; i < count; ++i) ++steps, device.step();
  }
};

}  // namespace

TEST_F(Silence, SoundsLastAsLongAsTheyWouldBeHeard) {
  EXPECT_EQ(device.play("missing", {.ended = note("missing")}), SoundDevice::Channel::none);
  device.play("twice", {.repeats = 1, .ended = note("twice")});
  device.play("once", {.ended = note("once")});
  const auto stopped = device.play("stopped", {.ended = note("stopped")});
  run(10);
  device.stop(stopped);
  run(100);
  EXPECT_THAT(log, ElementsAre("once 30", "twice 60"));
}

TEST_F(Silence, MusicGoesOnUntilNothingFollows) {
  int tracks = 3;
  device.playMusic("a", {.next = [&] { return --tracks ? "b" : ""; }, .ended = note("music")});
  run(60 * 60 * 10);
  EXPECT_THAT(log, ElementsAre("music " + std::to_string(3 * 90 * 60)));
}
