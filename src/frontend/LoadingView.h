#pragma once
#include "engine/display/View.h"

class Assets;
class ProgressBar;
struct Clocks;

// The first screen of every run: the start picture, the title that slides in, and the bar that fills while
// the pictures load. LoadingMediator ends it.
class LoadingView : public View {
 public:
  // Reads the few pictures that it is made of, at once: nothing can be shown before.
  static void loadPictures(Assets& assets);

  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override;

  ProgressBar* progressBar = nullptr;  // until the pictures are in

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
};
