#pragma once
#include <deque>

#include "engine/display/View.h"

class GameDataController;
class Label;
class LumarixTheme;
struct Clocks;

// On the map the mentor tells a little more of the story, in a band at the foot of the screen. What he tells,
// an event says right after the view has joined the stage.
class OverlayMessagingView : public View {
 public:
  void wire(Wiring& wiring) override;

 private:
  using Pages = std::deque<const char*>;

  Clocks* clocks_ = nullptr;
  GameDataController* player_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  Label* text_ = nullptr;
  Pages pages_;  // still to come

  void tell(const char* title, Pages pages);
  void teachSundial();
  void addMentor(const char* title);
  void goOn();
  void close();
};
