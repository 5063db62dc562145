#pragma once
#include "engine/display/View.h"

class Assets;
class Image;

// The frame behind the panel of a play mode, in the HUD.
class PlayModeView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override;

  std::shared_ptr<Image> hudContainerImage;

 private:
  Assets* assets_ = nullptr;
};
