#pragma once
#include "ui/OfferPanel.h"

class Button;
class GameDataController;
class Image;
class Label;

// Offers all hearts at once for gold.
class StoutHeartUpsellView : public OfferPanel {
 public:
  StoutHeartUpsellView() : OfferPanel({.title = "Rovoz er Ivaroriv"}) {}
  void wire(Wiring& wiring) override;

 private:
  GameDataController* player_ = nullptr;
  Label* description_ = nullptr;
  Button* buy_ = nullptr;
  Image* coin_ = nullptr;
  Button* done_ = nullptr;

  void fill() override;
  void closed() override;
  void refresh();
  void fade(double opacity);
  void buy();
};
