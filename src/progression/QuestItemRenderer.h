#pragma once
#include <optional>
#include <string>

#include "engine/display/View.h"
#include "player/QuestVO.h"

class Assets;
struct Clocks;
class LumarixTheme;

// The card of a quest, or of a place where one is still to come. The gold of a complete quest is collected on
// it; then it turns over and shows the time until the next.
class QuestItemRenderer : public View {
 public:
  // `time` is how long the next quest takes, from now or from the collection on.
  QuestItemRenderer(std::optional<QuestVO> quest, std::string time, bool pays);
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  std::optional<QuestVO> questInfo_;
  std::string time_;
  bool pays_;
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  std::shared_ptr<DisplayContainer> face_;  // turns about its upright middle

  void showFace(const std::string& title);
  void showQuest();
  void showProgress();
  void showReward();
  void showCollect();
  void addTwinkle(Point place);
  void addDescription(const std::string& text);
  void collect();
  void turnOver();
};
