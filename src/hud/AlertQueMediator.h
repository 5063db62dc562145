#pragma once
#include <deque>
#include <functional>
#include <memory>

#include "engine/wiring/Container.h"

class AlertQueView;
class Assets;
struct Clocks;
struct Rank;

// Announces what the player has earned during a level: one banner after the other drops in from above, rests
// and leaves. A new rank and an earned heart also give some seconds back. Outside a level nothing is
// announced.
class AlertQueMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;

  AlertQueView* view_ = nullptr;
  std::deque<std::function<std::shared_ptr<DisplayObject>()>> alertQue_;  // makes the banners, oldest first
  std::shared_ptr<DisplayObject> alertMessage_;                           // on its way

  void viewAdded(AlertQueView& view) { view_ = &view; }
  void viewRemoved(AlertQueView& view);
  void awardPlayerRank(const Rank& rank);
  void awardPlayerHeart();
  void add(std::function<std::shared_ptr<DisplayObject>()> banner);
  void displayNextAlert();
  void removeAlert();
};
