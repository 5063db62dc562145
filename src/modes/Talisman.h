#pragma once
#include <string>

#include "board/GameItem.h"
#include "play/ManifestController.h"

// A part of a talisman among the gems. It falls and is swapped like one, but it matches nothing and no blow
// breaks it: it leaves only at the foot of its column.
class Talisman : public GameItem {
 public:
  // `pictures` shows the whole talisman, then its parts, each in its place; `frame` is the part's among them.
  Talisman(ItemKit& kit, const std::string& pictures, int frame, const ManifestController::Piece& pose);

  void pulse() override;
  // The picture of the part, as it lies in its cell. What is left of the item shows nothing.
  std::shared_ptr<Clip> takeClip();
};
