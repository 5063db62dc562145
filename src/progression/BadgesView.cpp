#include "progression/BadgesView.h"

#include "progression/BadgesPage.h"
#include "words/MenuStateEvent.h"

BadgesView::BadgesView() : WidePanel("BADGES", "BACK", MenuStateEvent::BADGES_CLOSE) {}

void BadgesView::fill() {
  add<BadgesPage>(10).moveTo((panelWidth - CollectionPage::pageWidth) / 2, 82);
}
