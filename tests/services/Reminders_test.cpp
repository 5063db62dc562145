#include "ServicesWorld.h"
#include "words/CommandEvent.h"
#include "words/Constants.h"
#include "words/NativaEvent.h"

namespace {
using testing::ElementsAre;

TEST(Reminders, EachStartPutsTheWeeklyOneOff) {
  ServicesWorld world;
  EXPECT_THAT(world.callsOf({"remind", "cancel"}),
              ElementsAre("cancel 1000",
                          "remind 1000 in 259200 weekly: Let us continue our journey!\nThe Land of Rorivezo "
                          "needs you! (20 Robin)"));
  EXPECT_TRUE(Constants::mobivoSupported);
}

TEST(Reminders, ANewOneForAQuestTakesThePlaceOfTheOld) {
  ServicesWorld world;
  world.calls.clear();
  world.send(NativaEvent::SCHEDULE_LOCAL_NOTIFICATION, {5002, 86400, "A new quest!", "Quest"});
  EXPECT_THAT(world.calls, ElementsAre("cancel 5002", "remind 5002 in 86400 once: A new quest! (50 Quest)"));
}

TEST(Reminders, OneThatArrivesIsPassedOnAndChangesNothing) {
  ServicesWorld world;
  const int gold = world.player().playerGold;
  world.events.clear();
  world.reminders->arrived({50, "Quest"});
  world.reminders->resumed({20, "Robin"});
  EXPECT_THAT(world.events,
              ElementsAre("cmNotificationReceivedDuringPlay", "cmNotificationReceivedOnAppResumed"));
  EXPECT_EQ(world.player().playerGold, gold);
}

TEST(NameDialog, GivesBackANameThatFits) {
  ServicesWorld world;
  const struct {
    std::string entered, name;
  } rows[] = {{"Wilhelmina T", "Wilhelmina T"},
              {"Wilhelmina Th", "Wilhelmina T"},
              {"Wilhelmina \U0001F98A\U0001F98A", "Wilhelmina \U0001F98A"},
              {"Rob\nin\t\x01", "Robin"}};
  for (const auto& [entered, name] : rows) {
    world.send(NativaEvent::SHOW_NATIVE_USER_INPUT_PLAYER_NAME, "New Player");
    world.events.clear();
    world.answer("OK", entered);
    EXPECT_THAT(world.events, ElementsAre("closeNativeUserInputPlayerName " + name));
  }
}

TEST(NameDialog, AsksAgainUntilThereIsANameOrThePlayerCancels) {
  ServicesWorld world;
  world.calls.clear();
  world.send(NativaEvent::SHOW_NATIVE_USER_INPUT_PLAYER_NAME, "Rename Player");
  world.events.clear();
  world.answer("OK", "");
  world.answer("OK", "\n");
  world.answer("OK", "  ");
  EXPECT_THAT(world.calls, ElementsAre("ask Rename Player", "ask Rename Player", "ask Rename Player",
                                       "ask Rename Player"));
  EXPECT_THAT(world.events, ElementsAre());
  world.answer("Cancel", "Robin");
  EXPECT_THAT(world.events, ElementsAre("closeNativeUserInputPlayerName "));
}

TEST(NameDialog, NamesThePlayersWhereTheDeviceHasOne) {
  ServicesWorld world;
  const auto press = [&](const std::string& text) {
    world.press(text);
    world.advance(0.6);
  };
  Constants::PLATFORM_TYPE = "ipad";
  world.send(CommandEvent::SHOW_SELECT_PLAYER);
  world.advance(0.6);
  press("RENAME");
  press("RENAME");  // the list waits for the answer
  world.answer("OK", "Wilhelmina the Great");
  press(" (Add a New User) ");
  world.answer("Cancel", "");
  press(" (Add a New User) ");
  world.answer("OK", "Quill");
  std::vector<std::string> names;
  for (const auto& profile : world.get<LocalStorageController>().profileEntitiesList())
    names.push_back(profile->name);
  EXPECT_THAT(names, ElementsAre("Wilhelmina t", "Quill"));
  EXPECT_THAT(world.callsOf({"ask"}), ElementsAre("ask Rename Player", "ask New Player", "ask New Player"));
  press("OKAY");
  EXPECT_EQ(world.get<LocalStorageController>().currentProfileEntity()->name, "Quill");
  Constants::PLATFORM_TYPE = Constants::ANDROID_TABLET;
}
}  // namespace
