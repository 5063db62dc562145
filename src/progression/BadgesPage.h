#pragma once
#include "progression/CollectionPage.h"

// All badges, as far as the player has come with each at the moment.
class BadgesPage : public CollectionPage {
 public:
  explicit BadgesPage(double dotsGap = 20) : CollectionPage({8, 2, dotsGap}) {}

 private:
  void fill(PagedGrid& grid) override;
};
