#pragma once
#include <string>

#include "engine/display/View.h"

class GameDataController;
class QuestController;

// The cards of the daily quests, side by side. Those that are due come first.
class QuestCards : public View {
 public:
  // `pitch` is from card to card. If they `pay`, the gold of complete quests is collected on them.
  QuestCards(double pitch, bool pay) : pitch_(pitch), pay_(pay) {}
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  static std::string countdown(double milliseconds);  // "23h 5m 9s"

 private:
  double pitch_;
  bool pay_;
  GameDataController* player_ = nullptr;
  QuestController* quests_ = nullptr;
};
