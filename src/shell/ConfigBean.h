#pragma once
#include "engine/wiring/Container.h"

struct Clocks;

// Starts the boot, and tells the services under which identifiers they run.
class ConfigBean : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Clocks* clocks_ = nullptr;
};
