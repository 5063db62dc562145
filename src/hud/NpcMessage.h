#pragma once
#include <pugixml.hpp>
#include <vector>

#include "engine/display/View.h"

class Assets;
class GameBoardModel;
class GameDataController;
class Image;
class LumarixTheme;
class Mentor;
class SoundController;
class SoundDevice;
struct Clocks;

// A tip: the mentor rises, a panel with his words fades in, and arrows point at what he means, one after the
// other. All of it stands where the tips file says.
class NpcMessage : public View {
 public:
  explicit NpcMessage(pugi::xml_node tip) : tip_(tip) {}
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override;

  void closeAnimation();

 private:
  Assets* assets_ = nullptr;
  Clocks* clocks_ = nullptr;
  GameBoardModel* board_ = nullptr;
  GameDataController* player_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  SoundController* sound_ = nullptr;
  SoundDevice* device_ = nullptr;

  pugi::xml_node tip_;
  Mentor* mentor_ = nullptr;
  DisplayContainer* panel_ = nullptr;
  std::vector<Image*> arrows_;

  void addPanel(pugi::xml_node element);
  void addCheckBox();
  Image& addArrow(bool large);
  void entered();
  void showArrow(std::size_t index);
  void pointAtTreasure();
  void gone();
};
