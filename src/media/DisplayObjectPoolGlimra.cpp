#include "media/DisplayObjectPoolGlimra.h"

DisplayObjectPoolGlimra::DisplayObjectPoolGlimra(ParticleKind kind, Random& random,
                                                 std::vector<PictureRef> pictures, int startIndex, int copies)
    : kind_(kind), random_(random), pictures_(std::move(pictures)), ceiling_(copies) {
  for (int copy = 0; copy < copies; ++copy)
    for (std::size_t i = startIndex; i < pictures_.size(); ++i)
      idle_.push_back(make<ParticleFragment>(kind_, random_, pictures_[i]));
}

std::shared_ptr<ParticleGlimraAbstract> DisplayObjectPoolGlimra::getDisplayObject() {
  if (!idle_.empty()) {
    auto taken = std::move(idle_.back());
    idle_.pop_back();
    return taken;
  }
  ++ceiling_;
  PictureRef picture;
  if (!pictures_.empty()) picture = pictures_[nextPicture_++ % pictures_.size()];
  return make<ParticleFragment>(kind_, random_, std::move(picture));
}

void DisplayObjectPoolGlimra::returnDisplayObject(std::shared_ptr<ParticleGlimraAbstract> object) {
  if (counter() < ceiling_ && !object->isDisposed())
    idle_.push_back(std::move(object));
  else
    object->dispose();
}
