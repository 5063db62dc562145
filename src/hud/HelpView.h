#pragma once
#include <vector>

#include "ui/WidePanel.h"

class Button;

// How to play, in three pages of pictures and one that names what lies on the board. Its pictures must be in
// before it is opened.
class HelpView : public WidePanel {
 public:
  HelpView();

 private:
  DisplayContainer* columns_ = nullptr;  // the frames that the pages of pictures share
  std::vector<DisplayContainer*> pages_;
  Button* previous_ = nullptr;
  Button* next_ = nullptr;
  int currentPage_ = 0;

  void fill() override;
  void addLessons(int page);
  void addLegend();
  Button& addTurn(const char* text, double x, int pages);
  void show(int page);
};
