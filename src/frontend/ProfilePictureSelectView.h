#pragma once
#include <string>
#include <vector>

#include "ui/OfferPanel.h"

class Assets;
class IconButton;

// Ten pictures, one of which stands for the player.
class ProfilePictureSelectView : public OfferPanel {
 public:
  explicit ProfilePictureSelectView(std::string selectedIconName);
  void wire(Wiring& wiring) override;

 private:
  std::string selectedIconName_;
  Assets* assets_ = nullptr;
  std::vector<IconButton*> pictures_;

  void fill() override;
  void closed() override;
  void choose(IconButton& picture);
};
