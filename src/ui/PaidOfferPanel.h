#pragma once
#include <functional>

#include "ui/OfferPanel.h"

// Asks whether the player wants something for one of two prices: a thing that he collects, or gold. What he
// can't pay is faint. Where that is both, the panel doesn't ask, but tells how to come by gold.
class PaidOfferPanel : public OfferPanel {
 protected:
  struct Price {
    const char* icon;
    std::string text;
    bool isPayable;
    std::function<void()> pay;
  };
  explicit PaidOfferPanel(std::string title);
  // Everything below `top`.
  void ask(double top, const char* question, const Price& thing, const Price& gold);
  void caption(const char* text, const Rectangle& place);

 private:
  void addPrice(const Rectangle& place, const char* text, const Price& price, double iconSize);
};
