#pragma once
#include <functional>
#include <string>

#include "engine/display/View.h"

class Assets;
class Browser;
class Button;
class GameBackGroundMediator;
class Label;
class LevelRankShutters;
class LocalStorageController;
class LumarixTheme;
class MenuPanels;
class TextureAtlasMobileController;
struct Clocks;
struct ServiceConfiguration;

// The title screen: a menu between the keeper of the pool and his apprentice, and who is playing.
class CoverView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  Assets* assets_ = nullptr;
  Browser* browser_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBackGroundMediator* hub_ = nullptr;
  ServiceConfiguration* settings_ = nullptr;
  LocalStorageController* storage_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  MenuPanels* panels_ = nullptr;
  TextureAtlasMobileController* atlases_ = nullptr;
  LevelRankShutters* levelRankShutters_ = nullptr;
  DisplayContainer* menu_ = nullptr;  // all between the two, who stay while the credits pass there
  Label* lblPlayer_ = nullptr;

  void addFigures();
  void addMenu();
  void addPlayer();
  Button& addButton(const std::string& name, Point place, std::function<void()> pressed);
  void openCredits();
  void enter();
  void showPlayer();
  void openHelp();
  void helpClosed();
  void openShare();
  void closeShare();
};
