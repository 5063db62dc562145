#pragma once
#include "progression/CollectionPage.h"

// All talismans. Those that the player hasn't forged yet are a secret.
class TalismansPage : public CollectionPage {
 public:
  TalismansPage() : CollectionPage({4, 6, 20}) {}

 private:
  void fill(PagedGrid& grid) override;
};
