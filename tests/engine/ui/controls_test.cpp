#include "UiWorld.h"
#include "engine/ui/Button.h"

namespace {

struct ButtonTest : UiWorld {
  std::string log;

  // Each letter is a place that the finger goes to: i inside, o outside.
  void gesture(const Button& button, const std::string& places) {
    const Rectangle bounds = button.boundsIn(nullptr);
    for (std::size_t i = 0; i < places.size(); ++i) {
      const Point place =
          places[i] == 'i' ? Point{bounds.x + 1, bounds.y + 1} : Point{bounds.x - 60, bounds.y};
      stage->touch(i == 0                   ? Touch::Phase::began
                   : i + 1 == places.size() ? Touch::Phase::ended
                                            : Touch::Phase::moved,
                   place);
    }
  }
};

TEST_F(ButtonTest, AnswersATapThatEndsInside) {
  auto& panel = stage->add<DisplayContainer>();
  panel.on(ControlEvent::TRIGGERED, this, [this] { log += "panel "; });
  auto& text = panel.add<Button>(Button::Look{.up = pictureOf(140, 60)}, fonts, "OKAY");
  text.moveTo(300, 300);
  auto& sign = panel.add<Button>(Button::Look{.up = pictureOf(20, 20)});
  sign.moveTo(600, 300);
  for (Button* button : {&text, &sign})
    button->on(ControlEvent::TRIGGERED, this, [this, button] { log += button->label() ? "text " : "sign "; });

  struct Case {
    Button* button;
    const char* gesture;
    const char* expected;
  } const cases[] = {{&text, "ii", "text "},
                     {&text, "iioi", "text "},
                     {&text, "iio", ""},
                     {&text, "ooi", ""},
                     {&sign, "ii", "sign "}};
  for (const Case& c : cases) {
    log.clear();
    gesture(*c.button, c.gesture);
    EXPECT_EQ(log, c.expected) << c.gesture;
  }

  log.clear();
  stage->touch(Touch::Phase::began, {586, 310});  // small signs have room around them for a finger
  stage->touch(Touch::Phase::ended, {586, 310});
  EXPECT_EQ(log, "sign ");

  log.clear();
  text.setEnabled(false);
  gesture(text, "ii");
  text.setEnabled(true);
  gesture(text, "ii");
  EXPECT_EQ(log, "text ");

  stage->touch(Touch::Phase::began, {310, 310});
  text.setEnabled(false);  // for a moment, under the finger
  text.setEnabled(true);
  stage->touch(Touch::Phase::ended, {310, 310});
  EXPECT_EQ(log, "text ");
}

TEST_F(ButtonTest, MayVanishWhenItIsPressed) {
  auto& button = stage->add<Button>(Button::Look{.up = pictureOf(140, 60)}, fonts, "OKAY");
  button.on(ControlEvent::TRIGGERED, this, [&] { button.dispose(); });
  gesture(button, "ii");
  EXPECT_EQ(stage->size(), 0u);
}

TEST_F(ButtonTest, MayVanishUnderTheFinger) {
  auto& button = stage->add<Button>(Button::Look{.up = pictureOf(140, 60)}, fonts, "OKAY");
  button.on(ControlEvent::TRIGGERED, this, [&] { log += "too late"; });
  stage->touch(Touch::Phase::began, {5, 5});
  button.dispose();
  stage->touch(Touch::Phase::moved, {6, 5});
  stage->touch(Touch::Phase::ended, {6, 5});
  EXPECT_EQ(log, "");
}

TEST_F(ButtonTest, KeepsItsPartsUnderTheFingerWhenItsScreenGoes) {
  auto& screen = stage->add<DisplayContainer>();
  auto& button = screen.add<Button>(Button::Look{.up = pictureOf(140, 60)}, fonts, "OKAY");
  const std::weak_ptr ground = button.child(0).weak_from_this();
  stage->touch(Touch::Phase::began, {5, 5});
  teardown(*stage, true);
  EXPECT_FALSE(ground.expired()) << "the touch still asks for its size";
  stage->touch(Touch::Phase::ended, {6, 5});
  EXPECT_TRUE(ground.expired());
}

TEST_F(ButtonTest, GrowsWithItsTextAndKeepsItsEnds) {
  Button::Look look{.up = pictureOf(140, 60), .left = 50, .middle = 40, .leastWidth = 244, .leastHeight = 48};
  look.text.format.size = 28;
  Button narrow(look, fonts, "OK"), wide(look, fonts, "A very long text it is");
  EXPECT_DOUBLE_EQ(narrow.width(), 244);
  EXPECT_DOUBLE_EQ(narrow.height(), 60);
  EXPECT_DOUBLE_EQ(wide.width(), 22 * 14 + 32);
}

TEST(SlicedImageTest, EndsKeepTheirSizeUntilThereIsNoRoom) {
  auto stage = make<Stage>();
  auto& image = stage->add<SlicedImage>(pictureOf(60, 30), 10, 30);
  auto columns = [&](double width) {
    image.resize(width, 30);
    Canvas canvas({0, 0, 1024, 768});
    stage->render(canvas, {});
    std::vector<float> edges{0};
    for (std::size_t i = 1; i < canvas.vertices().size(); i += 4) edges.push_back(canvas.vertices()[i].x);
    return edges;
  };
  EXPECT_EQ(columns(200), (std::vector<float>{0, 10, 180, 200}));
  EXPECT_EQ(columns(15), (std::vector<float>{0, 5, 15}));
}

}  // namespace
