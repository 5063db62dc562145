#pragma once
#include <string>

#include "engine/device/Device.h"
#include "engine/wiring/Container.h"
#include "words/AppConfigEvent.h"

struct ShareRequest;

// Has the device tell others about the game, in words that name the store of this device. Where the device
// can't, the player reads why.
class SharelyController : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // Whether anything on the share panel can lead anywhere.
  bool canShare() const;
  static std::string deviceLabel();  // what players call a device like theirs

 private:
  ShareService* device_ = nullptr;
  RatingService* ratings_ = nullptr;
  ServiceConfiguration settings_;

  void setUp(const ServiceConfiguration& settings);
  void logInChanged(ShareService::LogIn change);
  void logIn();
  void post(const ShareRequest& request);
  void mail(const ShareRequest& request);
  void tweet(const ShareRequest& request);
};
