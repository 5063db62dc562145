#include "ui/TabbedPanel.h"

#include "engine/display/Image.h"
#include "themes/LumarixTheme.h"
#include "words/SoundEvent.h"

namespace {
constexpr double tabWidth = 200, tabHeight = 60, tabTop = 49;
constexpr double pageLeft = (WidePanel::panelWidth - TabbedPanel::pageWidth) / 2,
                 pageTop = tabTop + tabHeight + 9;
}  // namespace

void TabbedPanel::addTabs(const std::vector<std::string>& names) {
  theme().darkGlass(*this, {pageLeft, tabTop + tabHeight, pageWidth, pageHeight + 11});
  double x = (panelWidth - tabWidth * static_cast<double>(names.size())) / 2;
  for (const std::string& name : names) {
    const size_t index = tabs_.size();
    const std::string picture = "ButtonTabs/button" + name, up = picture + "Up_0000",
                      down = picture + "Down_0000";
    theme()
        .button(*this, {.up = up.c_str(), .down = down.c_str()}, {x, tabTop})
        .on(ControlEvent::TRIGGERED, this, [=, this] {
          chosen(index);
          show(index);
          bubble(SoundEvent::PLAY_SOUND_FX, SoundEvent::FX_TABLET_NEXT);
        });
    Image& lit = theme().image(*this, down, {x, tabTop});
    auto& page = add<DisplayContainer>();
    page.moveTo(pageLeft, pageTop);
    tabs_.push_back({&lit, &page});
    x += tabWidth;
  }
  theme().image(*this, "PanelTrim/0000", {24, tabTop});
  theme().image(*this, "PanelTrim/0000", {panelWidth - 24, tabTop}).scaleX = -1;
  show(0);
}

void TabbedPanel::show(size_t tab) {
  for (size_t i = 0; i < tabs_.size(); ++i) tabs_[i].lit->visible = tabs_[i].page->visible = i == tab;
}
