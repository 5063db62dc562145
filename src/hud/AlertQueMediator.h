#pragma once
#include <deque>
#include <functional>
#include <memory>

#include "engine/wiring/Container.h"

class AlertQueView;
class LumarixTheme;
struct Badge;
struct Clocks;
struct QuestVO;
struct Rank;

// Announces what the player has earned during a level: one banner after the other drops in from above, rests
// and leaves. A new rank and an earned heart also give some seconds back. Outside a level nothing is
// announced. While the tally is shown they drop in beside it, and what hangs there moves aside.
class AlertQueMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  struct Manner;  // how a banner comes and goes
  struct Alert {
    const Manner* manner;
    std::function<std::shared_ptr<DisplayObject>()> make;
  };

  Clocks* clocks_ = nullptr;
  LumarixTheme* theme_ = nullptr;

  AlertQueView* view_ = nullptr;
  std::deque<Alert> alertQue_;                   // oldest first
  std::shared_ptr<DisplayObject> alertMessage_;  // on its way
  bool isReckoning_ = false;                     // the tally is shown
  bool isTipShown_ = false;
  bool isHeldBack_ = false;  // the next one was due, and couldn't be shown

  static const Manner low, gift, badge, quest;

  void viewAdded(AlertQueView& view) { view_ = &view; }
  void viewRemoved(AlertQueView& view);
  void awardPlayerRank(const Rank& rank);
  void awardPlayerHeart();
  void awardPlayerBadge(const Badge& badge);
  void awardPlayerQuest(const QuestVO& quest);
  std::function<std::shared_ptr<DisplayObject>()> picture(const char* name);
  void add(Alert alert);
  void displayNextAlert();
  void makeRoomForTally();
  void animate(const Manner& manner);
  void removeAlert();
};
