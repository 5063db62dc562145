#pragma once
#include <functional>
#include <memory>

#include "engine/display/DisplayContainer.h"

class Assets;
class Image;
class Label;
class LumarixTheme;
struct Clocks;
struct PlayerDataVO;

// Two windows in the upper corners that open like an iris on the player's level and rank. For another player
// they close first. Unseen until there is a player.
class LevelRankShutters : public DisplayContainer {
 public:
  LevelRankShutters(const Assets& assets, Clocks& clocks, LumarixTheme& theme, int maxLevelsAvailable);

  void setData(std::shared_ptr<const PlayerDataVO> record);
  void openShutters();
  // These change nothing without a player, or where it is so already.
  void show();
  void hide();

 protected:
  void onDispose() override;

 private:
  struct Window;
  enum class State { none, open, closed };
  const Assets& assets_;
  Clocks& clocks_;
  LumarixTheme& theme_;
  const int maxLevelsAvailable_;
  std::shared_ptr<const PlayerDataVO> record_;
  State state_ = State::none;
  std::shared_ptr<Image> levelIris_, rankIris_;
  Label* level_ = nullptr;
  Label* rank_ = nullptr;

  Label& addWindow(const Window& window, std::shared_ptr<Image>& iris);
  void showNumbers();
  void closeShutters(std::function<void()> closed = {});
};
