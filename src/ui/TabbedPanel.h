#pragma once
#include <vector>

#include "ui/WidePanel.h"

class Image;

// A wide panel whose pages lie behind tabs. The tabs stand where others have their title.
class TabbedPanel : public WidePanel {
 public:
  static constexpr double pageWidth = 832, pageHeight = 424;

 protected:
  explicit TabbedPanel(const EventType<>& closed) : WidePanel("", "BACK", closed) { footing = 34; }

  // From the left, with the names that their pictures have. The first page is in front.
  void addTabs(const std::vector<std::string>& names);
  // Room for what lies behind a tab.
  DisplayContainer& page(size_t tab) const { return *tabs_.at(tab).page; }
  virtual void chosen(size_t) {}  // by the player

 private:
  struct Tab {
    Image* lit;  // while its page is in front
    DisplayContainer* page;
  };
  std::vector<Tab> tabs_;

  void show(size_t tab);
};
