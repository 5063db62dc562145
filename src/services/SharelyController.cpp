#include "services/SharelyController.h"

#include "words/Constants.h"
#include "words/NativaEvent.h"

namespace {
constexpr char noAppId[] = "YOUR_FACEBOOK_APP_ID";

struct Store {
  std::string name, link, beforeLink;
};

// Of the device with this label; without a link when there is none.
Store storeOf(const std::string& device, const ServiceConfiguration& settings) {
  if (device.starts_with("Android")) return {"Google Play Store", settings.playStore, ""};
  if (device == "Kindle") return {"Amazon Store", settings.amazonStore, " "};
  if (device.starts_with("iP")) return {"App Store", settings.appStore, " "};
  return {};
}
}  // namespace

std::string SharelyController::deviceLabel() {
  const std::string& type = Constants::PLATFORM_TYPE;
  if (type == Constants::ANDROID_PHONE) return "Android Phone";
  if (type == Constants::ANDROID_TABLET) return "Android Tablet";
  if (type == Constants::ANDROID_KINDLE) return "Kindle";
  return type.starts_with("iphone") ? "iPhone" : "iPad";
}

void SharelyController::wire(Wiring& wiring) {
  wiring.inject(device_);
  wiring.inject(ratings_);
  using Self = SharelyController;
  wiring.on(AppConfigEvent::BROADCAST_CONFIGURATION_VALUES, this, &Self::setUp);
  wiring.on(NativaEvent::GV_LOGIN_FACEBOOK, this, &Self::logIn);
  wiring.on(NativaEvent::GV_POST_TO_FACEBOOK, this, &Self::post);
  wiring.on(NativaEvent::GV_POST_TWITTER_PIC, this, &Self::tweet);
  wiring.on(NativaEvent::GV_SEND_IMAGE_EMAIL, this, &Self::mail);
}

void SharelyController::setUp(const ServiceConfiguration& settings) {
  settings_ = settings;
  if (!device_->isSupported()) return;
  if (!settings.facebookId.empty() && settings.facebookId != noAppId)
    device_->joinNetwork(settings.facebookId);
  device_->logInChanged = [this](ShareService::LogIn change) { logInChanged(change); };
}

bool SharelyController::canShare() const {
  const bool hasNetwork = Constants::isApple() && device_->isSupported();
  const bool hasStore = device_->isSupported() && !storeOf(deviceLabel(), settings_).link.empty();
  return hasStore || hasNetwork || !settings_.socialPage.empty() || ratings_->isSupported();
}

void SharelyController::mail(const ShareRequest& request) {
  if (!device_->isSupported()) return;
  const Store store = storeOf(request.device, settings_);
  if (store.link.empty() || !device_->canMail())
    return send(NativaEvent::GV_SHOW_MESSAGE,
                "Email is not available.\nLog into your account\non this device.");
  device_->mail({"Check out this game, Lumarix: Vaelshard!",
                 "Hey!\n\nI found a great Match 3 game on the " + store.name +
                     " called Lumarix. I think you might like it! \n\nHere's the link:" + store.beforeLink +
                     store.link,
                 request.picture});
}

void SharelyController::tweet(const ShareRequest& request) {
  if (!device_->isSupported()) return;
  const Store store = storeOf(request.device, settings_);
  if (store.link.empty() || !device_->canTweet())
    return send(NativaEvent::GV_SHOW_MESSAGE,
                "Twitter is not available.\nLog into your account\non this device.");
  device_->tweet(
      {"", "I'm playing Lumarix. Check it out on the " + store.name + "!\n\n" + store.link, request.picture});
}

// ---- The social network ----

void SharelyController::logIn() {
  if (!device_->isSupported()) return;
  if (device_->isLoggedIn()) return send(NativaEvent::GV_FB_IS_AUTHENTICATED);
  device_->logIn("public_profile,user_friends,email");
}

void SharelyController::logInChanged(ShareService::LogIn change) {
  switch (change) {
    case ShareService::LogIn::done:
      return send(NativaEvent::GV_FB_LOGIN_SUCCESS, "Logged in of facebook.");
    case ShareService::LogIn::cancelled:
      return send(NativaEvent::GV_SHOW_MESSAGE, "Canceled facebook login.");
    case ShareService::LogIn::over:
      return send(NativaEvent::GV_SHOW_MESSAGE, "Logged out of facebook.");
  }
}

void SharelyController::post(const ShareRequest& request) {
  if (!device_->isSupported()) return;
  if (!device_->isLoggedIn())
    return send(NativaEvent::GV_SHOW_MESSAGE,
                "Facebook not available. Log into your Facebook account on this device");
  device_->post({.name = "Posting from" + request.device,
                 .caption = "Gleamtide- Lumarix: Vaelshard",
                 .message = "",
                 .description = "I'm playing Lumarix and loving it! As Vazer says, \"Let's rack it up!\"",
                 .link = request.device.starts_with("Android") ? settings_.playStore : settings_.appStore,
                 .picture = settings_.iconPicture});
}
