#pragma once
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"

class GameBackGroundMediator;
class TextureAtlasMobileController;
class View;
struct Clocks;

// Leads to the title screen and away from it, and lays the credits over it.
class CoverScreens : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  Clocks* clocks_ = nullptr;
  GameBackGroundMediator* hub_ = nullptr;
  TextureAtlasMobileController* atlases_ = nullptr;
  std::vector<std::shared_ptr<View>> cover_;  // from bottom to top
  std::shared_ptr<View> credits_;

  void mapToCover();
  void loadCover();
  void showCover();
  void backToCover();
  void coverToMap();
  void openCredits();
  void closeCredits();
  void remove(const std::shared_ptr<View>& view);
};
