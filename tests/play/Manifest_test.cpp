#include <gtest/gtest.h>

#include "play/ManifestController.h"

namespace {
TEST(ManifestTest, FindsSlotsAndTalismansByTheirExactNames) {
  using M = ManifestController;
  EXPECT_EQ(M::slotOf("GB_PowerUps/Wand_0000"), 3);
  EXPECT_EQ(M::slotOf("GB_PowerUpsLarge/Wand_0000"), -1);

  EXPECT_EQ(M::talismans().size(), 54u);
  std::size_t pieces = 0;
  for (const auto& talisman : M::talismans()) pieces += talisman.pieces.size();
  EXPECT_EQ(pieces, 209u);

  EXPECT_STREQ(M::talisman("RING ")->name, "Wedding Ring");
  EXPECT_STREQ(M::talisman("RING_2")->name, "Signant Ring");
  EXPECT_EQ(M::talisman("RING"), nullptr);
  EXPECT_EQ(M::piece("HAMMER", 6)->x, -115);
  for (const int frame : {-1, 1, 7}) EXPECT_EQ(M::piece("HAMMER", frame), nullptr);
}
}  // namespace
