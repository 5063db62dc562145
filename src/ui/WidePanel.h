#pragma once
#include <string>

#include "engine/display/View.h"

struct Clocks;
class LumarixTheme;

// The wide panel of the menus: frame, title, a button that leaves and a close button that does the same.
// Whoever derives from it puts its things into `fill`. MenuPanels opens it over a dimmer and removes it at
// the event that it sends when it has gone.
class WidePanel : public View {
 public:
  static constexpr double panelWidth = 910, panelHeight = 640;

  void wire(Wiring& wiring) override;
  void postConstruct() override;

 protected:
  WidePanel(std::string title, std::string leaving, const EventType<>& closed)
      : title_(std::move(title)), leaving_(std::move(leaving)), closed_(closed) {}
  virtual void fill() = 0;
  LumarixTheme& theme() const { return *theme_; }
  Clocks& clocks() const { return *clocks_; }

 private:
  std::string title_, leaving_;
  EventType<> closed_;
  Clocks* clocks_ = nullptr;
  LumarixTheme* theme_ = nullptr;

  void close();
};
