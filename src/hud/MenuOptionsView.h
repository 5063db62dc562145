#pragma once
#include <functional>

#include "engine/display/View.h"

class GameBackGroundMediator;
class GameDataController;
class GlobalPrefsModel;
class LumarixTheme;
class SoundController;

// Volumes, tips and visual effects. Each change takes effect at once; closing undoes nothing. Whoever opens
// it moves it into its place, on the map or over a level.
class MenuOptionsView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

 private:
  GameBackGroundMediator* hub_ = nullptr;
  GameDataController* player_ = nullptr;
  GlobalPrefsModel* preferences_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  SoundController* sound_ = nullptr;

  void addSlider(double y, double volume, const EventType<double>& adjust, std::function<void()> taste = {});
  void addCheckBox(double x, double lengthOfWords, bool checked, std::function<void(bool)> changed);
  void close();
};
