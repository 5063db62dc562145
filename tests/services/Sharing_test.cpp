#include "ServicesWorld.h"
#include "map/LevelSelectMapMediator.h"
#include "services/ShareView.h"
#include "words/AppConfigEvent.h"
#include "words/Constants.h"
#include "words/GameEvent.h"
#include "words/NativaEvent.h"

namespace {
using testing::ElementsAre;

void loadPictures(GameWorld& world) {
  Assets& assets = world.game().assets;
  assets.enqueue("textures/1LMRX_UI_Share");
  assets.load();
  assets.finishLoading();
}

struct SharingTest : testing::Test {
  ServicesWorld world;
  SharingTest() {
    Constants::PLATFORM_TYPE = Constants::ANDROID_TABLET;
    loadPictures(world);
  }
  ~SharingTest() override { Constants::PLATFORM_TYPE = Constants::ANDROID_TABLET; }

  std::shared_ptr<ShareView> open() {
    auto view = make<ShareView>();
    world.send(GameEvent::ADD_VIEW, view);
    view->y = 50;
    world.calls.clear();
    return view;
  }
};

TEST_F(SharingTest, EachButtonAsksTheDevice) {
  open();
  for (const char* button : {"ButtonMail", "ButtonTwitter", "ButtonFacebook"})
    world.press(std::string(button) + "/Up_0000");
  world.press("ButtonRateGame/up_0000");
  EXPECT_THAT(world.calls,
              ElementsAre("mail Check out this game, Lumarix: Vaelshard!: Hey!\n\nI found a great Match 3 "
                          "game on the Google Play Store called Lumarix. I think you might like it! \n\n"
                          "Here's the link:https://play.example/lumarix",
                          "tweet I'm playing Lumarix. Check it out on the Google Play Store!\n\n"
                          "https://play.example/lumarix",
                          "page https://social.example/lumarix", "rating page"));
}

TEST_F(SharingTest, WhatTheDeviceLacksIsToldOverThePanel) {
  const std::string text = "Email is not available.\nLog into your account\non this device.";
  world.canMail = false;
  const auto view = open();
  world.press("ButtonMail/Up_0000");
  EXPECT_THAT(world.calls, ElementsAre());
  EXPECT_TRUE(world.sees(text));
  world.press("OKAY");
  EXPECT_FALSE(world.sees(text));
  EXPECT_TRUE(world.sees("MenuShare/Share_0000"));

  world.send(GameEvent::REMOVE_VIEW, view);
  world.send(NativaEvent::GV_SHOW_MESSAGE, text);
  EXPECT_FALSE(world.sees(text)) << "nobody has asked any more";
}

// The same panel on devices that have the network built in.
TEST_F(SharingTest, APostWaitsForTheLogIn) {
  Constants::PLATFORM_TYPE = "ipad";
  open();
  world.press("ButtonFacebook/Up_0000");
  world.sharing->logInChanged(ShareService::LogIn::done);
  world.isLoggedIn = true;
  world.press("ButtonFacebook/Up_0000");
  EXPECT_THAT(world.calls, ElementsAre("log in public_profile,user_friends,email",
                                       "post Posting fromiPad, I'm playing Lumarix and loving it! As Vazer "
                                       "says, \"Let's rack it up!\""));
}

TEST_F(SharingTest, AMailWithoutALinkIsNotAvailable) {
  world.send(AppConfigEvent::BROADCAST_CONFIGURATION_VALUES, {});
  open();
  world.press("ButtonMail/Up_0000");
  EXPECT_THAT(world.calls, ElementsAre());
  EXPECT_TRUE(world.sees("OKAY"));
}

TEST(Sharing, OffersOnlyPagesThatThereAre) {
  GameWorld world;
  world.hand().waitForMap();
  loadPictures(world);
  world.send(GameEvent::ADD_VIEW, make<ShareView>());
  EXPECT_TRUE(world.sees("ButtonMail/Up_0000"));
  EXPECT_FALSE(world.sees("ButtonFacebook/Up_0000"));
  EXPECT_FALSE(world.sees("ButtonRateGame/up_0000"));
}

TEST(Rating, CountsEachMapAndLeadsToThePageAtOnce) {
  ServicesWorld world;
  EXPECT_THAT(
      world.callsOf({"rating"}),
      ElementsAre("rating of 42: If you like Lumarix, please take a minute to rate it.Thanks for your "
                  "support!",
                  "rating event"));
  world.calls.clear();
  world.hand().enterLevel(1);
  world.hand().leaveLevel();
  EXPECT_THAT(world.callsOf({"rating"}), ElementsAre("rating event"));
}

void openGoalPanel(GameWorld& world) {
  world.get<LevelSelectMapMediator>().chooseLevel(1);
  world.advance(1);
  ASSERT_TRUE(world.sees("LET'S GO!"));
}

TEST(Rating, TheGoalPanelLeadsToThePage) {
  ServicesWorld world;
  openGoalPanel(world);
  world.calls.clear();
  world.press("RATE GAME");
  EXPECT_THAT(world.callsOf({"rating"}), ElementsAre("rating page"));
}

TEST(Rating, TheGoalPanelOffersNoneWithoutAPage) {
  GameWorld world;
  world.hand().waitForMap();
  openGoalPanel(world);
  EXPECT_FALSE(world.sees("RATE GAME"));
}
}  // namespace
