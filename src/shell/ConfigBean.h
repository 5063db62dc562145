#pragma once
#include "engine/wiring/Container.h"

struct Clocks;
struct ServiceConfiguration;

// Starts the boot, and tells the services under which identifiers they run.
class ConfigBean : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Clocks* clocks_ = nullptr;
  ServiceConfiguration* services_ = nullptr;
};
