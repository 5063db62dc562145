#pragma once
#include <string>

#include "engine/wiring/Container.h"

class GameDataController;

// Reports what the player looks at and presses, and how they stand at that moment: so report first, and take
// what a press costs afterwards.
class PlayerReports : public Bean {
 public:
  void wire(Wiring& wiring) override;

  void screen(const std::string& name) const;
  void button(const std::string& category, const std::string& action, const std::string& label) const;

 private:
  GameDataController* player_ = nullptr;
};
