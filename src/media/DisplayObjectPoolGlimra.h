#pragma once
#include <memory>
#include <vector>

#include "media/ParticleFragment.h"

// Splinters of one kind, ready to be thrown, so that breaking a piece makes no new objects. Grows by one
// whenever it is asked while empty.
class DisplayObjectPoolGlimra {
 public:
  // `copies` of each picture from `startIndex` on.
  DisplayObjectPoolGlimra(ParticleKind kind, Random& random, std::vector<PictureRef> pictures, int startIndex,
                          int copies);

  std::shared_ptr<ParticleGlimraAbstract> getDisplayObject();
  void returnDisplayObject(std::shared_ptr<ParticleGlimraAbstract> object);

  int counter() const { return static_cast<int>(idle_.size()); }
  int ceiling() const { return ceiling_; }  // the most that it keeps of what is given back

 private:
  const ParticleKind kind_;
  Random& random_;
  const std::vector<PictureRef> pictures_;
  std::size_t nextPicture_ = 0;
  int ceiling_;
  std::vector<std::shared_ptr<ParticleGlimraAbstract>> idle_;
};
