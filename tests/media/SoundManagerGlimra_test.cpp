#include "media/SoundManagerGlimra.h"

#include <gmock/gmock.h>

#include <set>

#include "engine/sound/SoundRecorder.h"

using testing::AllOf;
using testing::Each;
using testing::Gt;
using testing::Lt;
using testing::Not;

namespace {

struct SoundManager : testing::Test {
  // Two takes of a click, three bells that rise; all last half a second, tracks 90 s.
  SoundRecorder device{[](const std::string& name) {
    static const std::set<std::string> more{"FX_GemSelect_alt2", "FX_Starburst_up2", "FX_Starburst_up3"};
    const bool plain = name.find("_alt") == name.npos && name.find("_up") == name.npos;
    return plain || more.contains(name) ? 0.5 : 0;
  }};
  SoundManagerGlimra sounds{device};

  void run(double seconds) {
    for (int i = 0; i < std::lround(seconds * 60); ++i) device.step(), sounds.step();
  }
  double musicVolume() { return device.volumes[device.last]; }
};

}  // namespace

TEST_F(SoundManager, VoicesOfTheQueueFollowEachOther) {
  for (const char* name :
       {"VO_VZR_APPRVL_Superb", "nobody", "VO_VZR_APPRVL_Bravo", "VO_VZR_APPRVL_Splendid"}) {
    sounds.playVOQue(name);
  }
  run(0.4);
  EXPECT_EQ(device.log(), "VO_VZR_APPRVL_Superb");
  run(0.2);
  EXPECT_EQ(device.log(), "VO_VZR_APPRVL_Bravo");
  sounds.clearVOQue();
  run(1);
  EXPECT_EQ(device.log(), "");
}

TEST_F(SoundManager, VoicesSpeakAgainAfterAMomentWithoutFreeChannels) {
  device.full = true;
  sounds.playVOQue("VO_VZR_APPRVL_Superb");
  sounds.playSingletonVO("VO_Orion");
  device.full = false;
  sounds.playVOQue("VO_VZR_APPRVL_Bravo");
  sounds.playSingletonVO("VO_Orion");
  EXPECT_EQ(device.log(), "VO_VZR_APPRVL_Bravo VO_Orion");
}

TEST_F(SoundManager, ASingletonNeverTalksOverItself) {
  sounds.playSingletonVO("VO_Orion");
  sounds.playSingletonVO("VO_Orion");
  sounds.playSingletonVO("VO_Starfire");
  EXPECT_EQ(device.log(), "VO_Orion VO_Starfire");
  run(0.6);
  sounds.playSingletonVO("VO_Orion");
  EXPECT_EQ(device.log(), "VO_Orion");
}

TEST_F(SoundManager, PraiseWaitsUntilNobodySpeaks) {
  sounds.playVOQue("VO_VZR_APPRVL_Superb");
  run(0.1);
  sounds.playVO("rain");
  sounds.playVOQue("VO_VZR_APPRVL_Bravo");
  run(0.45);
  EXPECT_EQ(device.started.size(), 2u) << "the first praise has ended, the sign's line hasn't";
  EXPECT_EQ(device.stopped, 0) << "nobody is cut off";
  run(0.1);
  EXPECT_EQ(device.started.back(), "VO_VZR_APPRVL_Bravo");
}

TEST_F(SoundManager, TheLastMemberOfAGroupIsNeverChosen) {
  for (int i = 0; i < 200; ++i) sounds.playVO("rain"), run(0.6);
  const std::set<std::string> heard(device.started.begin(), device.started.end());
  EXPECT_EQ(heard, (std::set<std::string>{"VO_VZR_Rain_1", "VO_VZR_Rain_2"}));
}

TEST_F(SoundManager, EffectsTakeTurnsAndBellsClimbUntilTheyRestart) {
  for (int i = 0; i < 3; ++i) sounds.playFX("FX_GemSelect"), run(0.1);
  EXPECT_EQ(device.log(), "FX_GemSelect FX_GemSelect_alt2 FX_GemSelect");
  for (int i = 0; i < 5; ++i) sounds.playFX("FX_Starburst"), run(0.1);
  EXPECT_EQ(device.log(), "FX_Starburst FX_Starburst_up2 FX_Starburst_up3 FX_Starburst_up2 FX_Starburst_up3");
  sounds.restartClimbs();
  run(0.1);
  sounds.playFX("FX_Starburst");
  EXPECT_EQ(device.log(), "FX_Starburst");
  sounds.playFX("VO_Orion");
  sounds.playVO("FX_GemSelect");
  EXPECT_EQ(device.log(), "");
}

TEST_F(SoundManager, AWholeRowOfTheSameEffectLeavesChannelsForOthers) {
  for (int i = 0; i < 100; ++i) sounds.playFX("FX_GoldGild"), sounds.playFX("FX_GemSelect");
  EXPECT_EQ(device.log(), "FX_GoldGild FX_GemSelect FX_GemSelect_alt2")
      << "the same take twice is only louder";
  sounds.playFX("FX_GemMatch");
  EXPECT_THAT(device.started, testing::Contains("FX_GemMatch"));
  device.log();
  run(1 / 60.0);
  sounds.playFX("FX_GoldGild");
  EXPECT_EQ(device.log(), "FX_GoldGild");
}

TEST_F(SoundManager, ATrackedEffectRunsUntilItIsStoppedOrStartedAgain) {
  sounds.playFXSeriesInstance("FX_PU_BombHover", std::numeric_limits<int>::max());
  for (int i = 0; i < 40; ++i)
    sounds.playFXSeriesInstance("FX_PU_BombHover", std::numeric_limits<int>::max());
  run(3600);
  sounds.stopFXSeriesInstance("FX_PU_BombHover");
  device.log();
  for (int i = 0; i < SilentDevice::places; ++i) device.play("other", {});  // every channel is free
  EXPECT_EQ(device.started.size(), static_cast<std::size_t>(SilentDevice::places));
}

TEST_F(SoundManager, VolumesReachWhatStartsLater) {
  sounds.fxVolume = 0.3;
  sounds.playFX("FX_GemMatch");
  const auto first = device.last;
  run(0.1);
  sounds.fxVolume = 0.7;
  sounds.playFX("FX_GemMatch");
  EXPECT_EQ(device.volumes[first], 0.3);
  EXPECT_EQ(device.volumes[device.last], 0.7);
}

TEST_F(SoundManager, OnlyTheFirstTrackFadesIn) {
  sounds.musicVolume = 0.8;
  sounds.playLoadedMusicLoop();  // nothing is loaded
  EXPECT_EQ(device.log(), "");
  sounds.loadedMusic = {"ML_SCRB.ogg"};
  sounds.playLoadedMusicLoop();
  EXPECT_EQ(musicVolume(), 0);
  run(0.5);
  EXPECT_THAT(musicVolume(), AllOf(Gt(0.1), Lt(0.7)));
  run(0.5);
  EXPECT_DOUBLE_EQ(musicVolume(), 0.8);
  sounds.loadedMusic = {"ML_UTBT_1.ogg", "ML_UTBT_2.ogg"};
  sounds.playLoadedMusicLoop();  // waits for the next change
  run(88);
  EXPECT_EQ(device.log(), "ML_SCRB");
  run(2);
  EXPECT_EQ(device.log(), "ML_UTBT_1");
  EXPECT_DOUBLE_EQ(musicVolume(), 0.8);
}

TEST_F(SoundManager, MusicFadesOutAndFadesInAgain) {
  sounds.loadedMusic = {"ML_SCRB.ogg"};
  sounds.playLoadedMusicLoop();
  run(2);
  sounds.fadeOutAndStopMusic(0.5);
  run(0.25);
  EXPECT_NEAR(musicVolume(), 0.5, 0.01);
  sounds.holdFade(true);  // play pauses
  run(5);
  EXPECT_NEAR(musicVolume(), 0.5, 0.01);
  sounds.holdFade(false);
  run(0.3);
  EXPECT_EQ(musicVolume(), 0);
  sounds.playLoadedMusicLoop();
  EXPECT_EQ(device.log(), "ML_SCRB ML_SCRB");
  EXPECT_EQ(musicVolume(), 0);
  run(1);
  EXPECT_EQ(musicVolume(), 1);
  sounds.stopMusicLoop();
  run(100);
  EXPECT_EQ(device.log(), "");
}

TEST_F(SoundManager, MusicTurnedOffWhileItFadesInStaysOff) {
  sounds.loadedMusic = {"ML_SCRB.ogg"};
  sounds.playLoadedMusicLoop();
  run(0.5);
  sounds.holdFade(true);  // the options are open
  sounds.musicVolume = 0;
  sounds.updateMusicLoopVolume();
  sounds.holdFade(false);
  run(2);
  EXPECT_EQ(musicVolume(), 0);
}
