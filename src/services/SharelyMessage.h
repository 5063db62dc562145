#pragma once
#include <string>

#include "engine/display/View.h"

class LumarixTheme;

// What the device has to say about a request, until the player has read it.
class SharelyMessage : public View {
 public:
  explicit SharelyMessage(std::string text) : text_(std::move(text)) {}
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  const std::string text_;
  LumarixTheme* theme_ = nullptr;
};
