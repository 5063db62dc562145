#include "player/SaveScrambler.h"

#include <gtest/gtest.h>

namespace {

TEST(SaveScrambler, WorksOnUtf16UnitsAndWritesAscii) {
  const struct {
    const char *key, *text, *scrambled;
  } CASES[] = {
      {"0", "A", "q"},
      {"0", "\x1b", "+"},  // no blank
      {"0", "\x10", "%20"},
      {"0", "0", "%00"},
      {"0", "\xc3\xa9", "%D9"},                          // one unit below 256
      {"0", "\xe2\x82\xac", "%u209C"},                   // one above
      {"0", "\xf0\x9f\x98\x80", "%uD80D%uDE30"},         // two
      {"0@ ", "AAAA", "q%01aq"},                         // the key begins anew
      {"0", "\x70\x1a\x6f\x1b\x1d\x1e\x1f", "@*_+-./"},  // these stay as they are
      {"0", "", ""},
  };
  for (const auto& test : CASES) {
    const SaveScrambler scrambler(test.key);
    EXPECT_EQ(scrambler.xor_escape(test.text), test.scrambled) << test.text;
    EXPECT_EQ(scrambler.xor_unescape(test.scrambled), test.text) << test.scrambled;
  }
  const SaveScrambler off("0", true);
  EXPECT_EQ(off.xor_escape("A b"), "A b");
  EXPECT_EQ(off.xor_unescape("%41"), "%41");
}

TEST(SaveScrambler, TakesWhateverAFileHolds) {
  const SaveScrambler scrambler("0");
  // A half escape is no escape: "%" is 0x25, and the key makes 0x15 of it.
  EXPECT_EQ(scrambler.xor_unescape("%"), "\x15");
  EXPECT_EQ(scrambler.xor_unescape("%4"), "\x15\x04");
  EXPECT_EQ(scrambler.xor_unescape("%zz"), "\x15JJ");
  EXPECT_EQ(scrambler.xor_unescape("%u12"),
            "\x15"
            "E\x01\x02");
  EXPECT_EQ(scrambler.xor_unescape("%uD80Dq"),
            "\xef\xbf\xbd"
            "A");  // half a character
  EXPECT_EQ(scrambler.xor_unescape("\xff\xc3"), scrambler.xor_unescape("%uFFFD%uFFFD"));
}

TEST(SaveScrambler, DrawsEachCharacterByItsIndex) {
  double next = 0;
  const auto random = [&] { return next += 0.25; };
  EXPECT_EQ(SaveScrambler::generateRandomKey(3, random, "abcd"), "bcd");
  EXPECT_EQ(SaveScrambler::generateRandomKey(1, [] { return 0.9999999; }), "z");
}

}  // namespace
