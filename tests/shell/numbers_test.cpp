#include <gtest/gtest.h>

#include <cmath>

#include "words/GlimraUtils.h"
#include "words/MathUtils.h"

namespace {

TEST(NumbersTest, ThousandsHaveCommasThereAndBack) {
  const std::pair<double, const char*> cases[] = {{0, "0"},
                                                  {999, "999"},
                                                  {1000, "1,000"},
                                                  {100000, "100,000"},
                                                  {1234567, "1,234,567"},
                                                  {-123, "-123"},
                                                  {-1234, "-1,234"},
                                                  {-100000, "-100,000"},
                                                  {1234.5, "1,234.5"},
                                                  {1000.25, "1,000.25"},
                                                  {1e15, "1,000,000,000,000,000"},
                                                  {0.125, "0.125"}};
  for (auto [number, text] : cases) {
    EXPECT_EQ(GlimraUtils::commafyNumberToString(number), text);
    EXPECT_EQ(GlimraUtils::removeCommaInNumber(text), number);
  }
  EXPECT_EQ(GlimraUtils::removeCommaInNumber(" 4,000 "), 4000);
  EXPECT_EQ(GlimraUtils::removeCommaInNumber(""), 0);
  EXPECT_TRUE(std::isnan(GlimraUtils::removeCommaInNumber("SCORE TOTAL")));
}

TEST(NumbersTest, SharesAreCutAndAnEmptyRangeIsNothing) {
  EXPECT_EQ(MathUtils::percentage(5, 10), 0.5);
  EXPECT_EQ(MathUtils::percentage(1, 3), 0.33);
  EXPECT_EQ(MathUtils::percentage3(2, 3), 0.666);
  EXPECT_EQ(MathUtils::percentage(-1, 3), -0.33);
  EXPECT_EQ(MathUtils::percentage(29, 100), 0.29);
  EXPECT_EQ(MathUtils::percentage(15, 20, 10), 0.5);
  EXPECT_EQ(MathUtils::percentage(4, 4, 4), 0);
}

TEST(NumbersTest, TimesHaveHoursOnlyWhenTheyLastSo) {
  for (const auto& [seconds, text] : {std::pair(0, "00:00"), std::pair(59, "00:59"), std::pair(3599, "59:59"),
                                      std::pair(3661, "01:01:01"), std::pair(360000, "100:00:00")})
    EXPECT_EQ(MathUtils::convertToHHMMSS(seconds), text);
}

}  // namespace
