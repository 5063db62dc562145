#pragma once
#include "engine/display/View.h"

class Assets;
class Image;
class ProgressBar;
struct Clocks;
struct ServiceConfiguration;

// The first screen of every run: the game's name over its garden, a garland that comes down on it when
// loading takes long, and the bar that fills meanwhile. LoadingMediator ends it.
class LoadingView : public View {
 public:
  // Reads the few pictures that it is made of, at once: nothing can be shown before.
  static void loadPictures(Assets& assets);
  // Name and garden alone, for the time before there is a game. Returns the garden.
  static Image& addFirstPicture(DisplayContainer& parent, const Assets& assets);

  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override;

  ProgressBar* progressBar = nullptr;  // until the pictures are in

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  ServiceConfiguration* services_ = nullptr;
};
