#include "progression/CollectionItem.h"

#include "themes/CollectionStyle.h"
#include "themes/LumarixTheme.h"

std::shared_ptr<Callout> CollectionItem::describe(LumarixTheme& theme, const std::string& title,
                                                  const std::string& detail) {
  const auto callout = theme.factoryCalloutBadges();
  theme.label(callout->content, Style::LABEL_BADGE_TIP_TITLE, title, {0, 0, calloutWidth, 34});
  theme.label(callout->content, Style::LABEL_BADGE_TIP_DETAILS, detail, {0, 38, calloutWidth});
  return callout;
}
