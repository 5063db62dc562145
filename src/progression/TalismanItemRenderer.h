#pragma once
#include "progression/CollectionItem.h"

struct TalismanRecord;

// A talisman on its plaque, or a question mark while it is locked. As long as a finger rests on an unlocked
// one, a callout tells whom it was forged for.
class TalismanItemRenderer : public CollectionItem {
 public:
  TalismanItemRenderer(LumarixTheme& theme, const TalismanRecord& record, bool isUnlocked);
};
