#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "engine/wiring/Container.h"

class AnimationClock;
class Assets;
class DisplayObject;
class GameBoardMediator;
class GameBoardModel;
class LevelRun;
class PlayModeController;
struct Announcement;
struct Clocks;

// Big words over the board, from the level's number to the news that it is won or lost. They come in, stay
// for a moment and leave, and then the level goes on. One that the level's end overtakes ends silently with
// it.
class Announcements : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBoardMediator* board_ = nullptr;
  GameBoardModel* model_ = nullptr;
  LevelRun* run_ = nullptr;
  PlayModeController* playMode_ = nullptr;

  using Words = std::vector<std::shared_ptr<DisplayObject>>;
  std::shared_ptr<DisplayObject> wordOf(const char* picture) const;
  void show(const Announcement& plan, std::function<void()> end);
  // For words that are no plain pictures, one for each word of the plan.
  void show(const Announcement& plan, const Words& words, std::function<void()> end);

  void endPraise();
  void putOutStones(double from);
  void darkenBoard(AnimationClock& clock, double from, double to);

  void showLevelNumber(int level);
  void endBegin();
};
