#pragma once
#include "engine/display/View.h"

struct Clocks;
class LumarixTheme;
class QuestCards;

// Greets the player at the first map after the start with the quests of the day. Their gold is collected in
// the quests panel only. A tap anywhere closes it, once it asks for one.
class DailyQuestView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Clocks* clocks_ = nullptr;
  LumarixTheme* theme_ = nullptr;

  DisplayObject* quad_ = nullptr;
  DisplayContainer* content_ = nullptr;
  DisplayContainer* banner_ = nullptr;
  QuestCards* cards_ = nullptr;

  void showCards();
  void close();
};
