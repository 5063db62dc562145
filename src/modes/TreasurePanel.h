#pragma once
#include <vector>

#include "engine/display/View.h"

class BitmapText;
class CollectItemController;
class Image;
class LumarixTheme;

// The list of the treasures that the level wants, with a tick behind each kind that is complete.
class CollectItemView : public View {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;
  void preDestroy() override { teardown(*this, true); }

 private:
  struct Row {
    Image* tick;
    BitmapText* count;
  };
  CollectItemController* mode_ = nullptr;
  LumarixTheme* theme_ = nullptr;
  std::vector<Row> rows_;

  void showTreasures();
  void update(int row);
};
