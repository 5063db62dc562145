#pragma once
#include <string>
#include <unordered_map>

#include "engine/display/Clip.h"
#include "engine/wiring/Container.h"

class Assets;
class Random;
struct Clocks;

// What board items are made of and move with: frames, clocks and chance. Items aren't wired themselves, so
// whoever makes one hands this on.
class ItemKit : public Bean {
 public:
  void wire(Wiring& wiring) override;

  Clocks& clocks() const { return *clocks_; }
  Random& random() const { return *random_; }

  // A clip of all pictures whose names begin with `prefix`, resting on its first frame.
  std::shared_ptr<Clip> clip(const std::string& prefix, double framesPerSecond = 12);
  PictureRef picture(const std::string& name) const;

 private:
  Clocks* clocks_ = nullptr;
  Random* random_ = nullptr;
  Assets* assets_ = nullptr;
  // A board makes pieces by the thousand: each family of frames is looked up once, until pictures come or go.
  std::unordered_map<std::string, std::vector<PictureRef>> frames_;
  int changes_ = 0;
};
