#pragma once
#include "engine/display/View.h"

struct Clocks;
class GameDataController;
class LumarixTheme;
class PagedGrid;

// A collection, ten to a page in two rows on dark glass, with dots below. Any panel can show it.
class CollectionPage : public View {
 public:
  static constexpr double pageWidth = 832, pageHeight = 386;

  void wire(Wiring& wiring) override;
  void postConstruct() override;

 protected:
  struct Gaps {
    double x, y;
    double dots;
  };
  explicit CollectionPage(Gaps gaps) : gaps_(gaps) {}
  virtual void fill(PagedGrid& grid) = 0;
  LumarixTheme& theme() const { return *theme_; }
  const GameDataController& player() const { return *player_; }

 private:
  Gaps gaps_;
  Clocks* clocks_ = nullptr;
  GameDataController* player_ = nullptr;
  LumarixTheme* theme_ = nullptr;
};
