#pragma once
#include <memory>

#include "engine/display/Clip.h"
#include "engine/display/View.h"

class Assets;

// The basin below the board, into which pieces drain and things fly.
class SurgePoolGridView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { teardown(*this, true); }

  std::shared_ptr<DisplayContainer> basin;  // all of it: what shakes
  std::shared_ptr<Clip> water, splash, fountain;
  std::shared_ptr<DisplayContainer> surface;  // what happens on the water, behind the front rim

 private:
  Assets* assets_ = nullptr;
};
