#pragma once
#include "engine/wiring/Container.h"

class ReportService;
struct ServiceConfiguration;

// Hands each report that the game sends to the device, from "home screen" on.
class AnalyticsController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  ReportService* service_ = nullptr;
  ServiceConfiguration* settings_ = nullptr;
};
