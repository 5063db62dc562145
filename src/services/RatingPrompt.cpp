#include "services/RatingPrompt.h"

#include "engine/device/Device.h"
#include "words/AppConfigEvent.h"
#include "words/NativaEvent.h"

void RatingPrompt::wire(Wiring& wiring) {
  wiring.inject(device_);
  wiring.inject(settings_);
  wiring.on(NativaEvent::RB_INCREMENT_EVENT_COUNT, this, [this] {
    if (device_->isSupported()) device_->countEvent();
  });
  wiring.on(NativaEvent::RB_SHOW_RATINGS_NOW, this, [this] {
    if (device_->isSupported()) device_->showRatings();
  });
}

void RatingPrompt::postConstruct() {
  if (!device_->isSupported()) return;
  device_->configure({.appId = settings_->appId,
                      .title = "Rate Lumarix",
                      .message = "If you like Lumarix, please take a minute to rate it."
                                 "Thanks for your support!",
                      .rate = "Rate Now",
                      .later = "Ask Me Later",
                      .refuse = "No Thanks",
                      .thresholds = {0, 5, 0, 2}});
}
