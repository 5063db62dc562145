#pragma once
#include <pugixml.hpp>

#include "hud/TipPopup.h"

class Label;
class LumarixTheme;

// A tip of several pages: the mentor's picture beside a talk box. A tap anywhere turns the page.
class TipMessage : public TipPopup {
 public:
  explicit TipMessage(pugi::xml_node tip) : tip_(tip), page_(tip.child("sequence").child("desc")) {}
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  void displayNextMessage();
  void closeAnimation() override;
  const Button* button() const override { return touchable ? continue_ : nullptr; }

 private:
  LumarixTheme* theme_ = nullptr;
  pugi::xml_node tip_, page_;
  Label* text_ = nullptr;
  Button* continue_ = nullptr;
};
