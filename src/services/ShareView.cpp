#include "services/ShareView.h"

#include "engine/assets/Assets.h"
#include "engine/device/Device.h"
#include "engine/wiring/Container.h"
#include "services/SharelyController.h"
#include "services/SharelyMessage.h"
#include "themes/LumarixTheme.h"
#include "words/Constants.h"
#include "words/MenuStateEvent.h"
#include "words/NativaEvent.h"
#include "words/SoundEvent.h"

namespace {
constexpr double sharePanelWidth = 640;
}  // namespace

void ShareView::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(browser_);
  wiring.inject(ratings_);
  wiring.inject(settings_);
  wiring.inject(theme_);
  wiring.on(NativaEvent::GV_SHOW_MESSAGE, this, &ShareView::show);
  wiring.on(NativaEvent::GV_FB_IS_AUTHENTICATED, this,
            [this] { bubble(NativaEvent::GV_POST_TO_FACEBOOK, request()); });
}

void ShareView::postConstruct() {
  theme_->image(*this, "MenuGoalPanel/Panel_0000");
  theme_->image(*this, "MenuShare/Share_0000", {170, 85});
  const bool canTweet =
      Constants::PLATFORM_TYPE != Constants::ANDROID_KINDLE;  // else the others close the gap
  const bool hasPage = Constants::isApple() || !settings_->socialPage.empty();
  const double shift = hasPage ? 0 : -75;
  if (hasPage) addButton("ButtonFacebook", canTweet ? 122 : 164, &ShareView::openSocialPage);
  addButton("ButtonMail", (canTweet ? 272 : 342) + shift, &ShareView::mail);
  if (canTweet) addButton("ButtonTwitter", 422 + shift, &ShareView::tweet);
  if (ratings_->isSupported())
    theme_->button(*this, {.up = "ButtonRateGame/up_0000", .down = "ButtonRateGame/down_0000"}, {198, 384})
        .on(ControlEvent::TRIGGERED, this, [this] {
          bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
          bubble(NativaEvent::RB_SHOW_RATINGS_NOW);
        });
  auto& back = theme_->button(*this, Style::BUTTON_HC_BLUE, "BACK", {215, 508, 210});
  back.on(ControlEvent::TRIGGERED, this, &ShareView::close);
  back.centerPivot();
  if (Constants::isPhone()) back.setScale(1.3);  // for thumbs
  theme_->button(*this, Style::BUTTON_CLOSE, {596, -14}).on(ControlEvent::TRIGGERED, this, &ShareView::close);
  setPivot(sharePanelWidth / 2, 0);
  x = Constants::stageWidth / 2.0;
}

void ShareView::addButton(const std::string& picture, double x, void (ShareView::*pressed)()) {
  const std::string up = picture + "/Up_0000", down = picture + "/Down_0000";
  theme_
      ->button(*this, {.up = up.c_str(), .down = down.c_str()}, {x, ratings_->isSupported() ? 232.0 : 280.0})
      .on(ControlEvent::TRIGGERED, this, [this, pressed] {
        bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
        (this->*pressed)();
      });
}

ShareRequest ShareView::request() const {
  return {SharelyController::deviceLabel(), assets_->folder() / "LMRX_Email.png"};
}

void ShareView::openSocialPage() {
  if (Constants::isApple())
    bubble(NativaEvent::GV_LOGIN_FACEBOOK);
  else
    browser_->open(settings_->socialPage);
}

void ShareView::mail() {
  bubble(NativaEvent::GV_SEND_IMAGE_EMAIL, request());
}

void ShareView::tweet() {
  bubble(NativaEvent::GV_POST_TWITTER_PIC, request());
}

void ShareView::show(const std::string& message) {
  removeMessage();
  message_ = make<SharelyMessage>(message);
  parent()->addChild(message_);
}

void ShareView::removeMessage() {
  if (message_) message_->dispose();
}

void ShareView::close() {
  removeMessage();
  bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_MENU_BUTTON_PRESS);
  touchable = false;
  bubble(MenuStateEvent::CLOSE_SHARE_MENU);
}
