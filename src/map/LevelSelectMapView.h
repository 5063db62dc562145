#pragma once
#include <functional>
#include <vector>

#include "engine/display/View.h"

class Assets;
class Button;
class Image;
class LumarixTheme;
struct Clocks;
struct PlayerDataVO;

// The levels to choose from, twenty a page, with the stars that the player has won. LevelSelectMapMediator
// fills it.
class LevelSelectMapView : public View {
 public:
  void wire(Wiring& wiring) override;
  void preDestroy() override;

  std::function<void(int level)> onLevel;  // a reached level was tapped

  void build(const PlayerDataVO& record, int levels);

 private:
  static constexpr int columns = 5, rows = 4, pageSize = columns * rows;

  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  std::vector<DisplayContainer*> pages_;
  Image* nextLevelLight_ = nullptr;
  Button* left_ = nullptr;
  Button* right_ = nullptr;
  int page_ = 0;

  void addLevel(DisplayContainer& page, int level, const PlayerDataVO& record);
  Button& addArrow(double x, double scaleX, int pages);
  void addOptionsButton();
  void showPage(int page);
};
