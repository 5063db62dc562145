#include "themes/LumarixTheme.h"

#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "engine/ui/Meter.h"
#include "engine/ui/RowList.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextEntry.h"
#include "words/Constants.h"

namespace {
template <class Text>
Text& addText(DisplayContainer& parent, Fonts& fonts, const TextStyle& style, std::string text,
              const Rectangle& place) {
  auto& made = parent.add<Text>(fonts, style, std::move(text), TextBox{place.width, place.height});
  made.moveTo(place.x, place.y);
  return made;
}
}  // namespace

void LumarixTheme::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(fonts_);
}

Label& LumarixTheme::label(DisplayContainer& parent, const TextStyle& style, std::string text,
                           const Rectangle& place) {
  return addText<Label>(parent, *fonts_, style, std::move(text), place);
}

Label& LumarixTheme::title(DisplayContainer& parent, TextStyle style, std::string text,
                           const Rectangle& place) {
  if (std::ranges::none_of(text, [](char c) { return c >= 'a' && c <= 'z'; }))
    style.format.letterSpacing = style.format.size / 16;
  return label(parent, style, std::move(text), place);
}

Label& LumarixTheme::name(DisplayContainer& parent, const TextStyle& style, std::string text,
                          const Rectangle& place) {
  const TextStyle fitted = fonts_->fitted(text, style, place.width);
  return label(parent, fitted, std::move(text), place);
}

BitmapText& LumarixTheme::number(DisplayContainer& parent, const TextStyle& style, std::string text,
                                 const Rectangle& place) {
  return addText<BitmapText>(parent, *fonts_, style, std::move(text), place);
}

Button& LumarixTheme::button(DisplayContainer& parent, const ButtonStyle& style, std::string text,
                             const Rectangle& place) {
  auto& made = parent.add<Button>(lookOf(style), *fonts_, std::move(text));
  made.moveTo(place.x, place.y);
  if (place.width > 0) made.resize(place.width, place.height > 0 ? place.height : made.height());
  return made;
}

Button& LumarixTheme::button(DisplayContainer& parent, const ButtonStyle& style, Point place) {
  auto& made = parent.add<Button>(lookOf(style));
  made.moveTo(place.x, place.y);
  return made;
}

Slider& LumarixTheme::slider(DisplayContainer& parent, Point place) {
  auto& made = parent.add<Slider>(Slider::Look{.track = assets_->picture("OptionsSliderTrack/0000"),
                                               .knob = assets_->picture("MenuAE/HSliderUp_0000"),
                                               .knobDown = assets_->picture("MenuAE/HSliderDown_0000"),
                                               .left = 15,
                                               .middle = 15,
                                               .width = 340,
                                               .height = 35,
                                               .overrun = 20});
  made.moveTo(place.x, place.y);
  return made;
}

RowList& LumarixTheme::playerList(DisplayContainer& parent, const Rectangle& place) {
  auto& made =
      parent.add<RowList>(RowList::Look{.text = Style::FNT_BS_PROFILE_YEL,
                                        .selectedText = Style::FNT_BS_PROFILE_PRP,
                                        .selectedGround = assets_->picture("MenuAE/buttonPillWhite_S3_0000"),
                                        .groundMiddle = {10, 30, 30, 10},
                                        .width = place.width,
                                        .height = place.height,
                                        .rowHeight = 50,
                                        .padding = 24},
                          *fonts_);
  made.moveTo(place.x, place.y);
  return made;
}

TextEntry& LumarixTheme::nameEntry(DisplayContainer& parent, Point place) {
  auto& made = parent.add<TextEntry>(TextEntry::Look{.ground = assets_->picture("MenusSignIn/Entry_0000"),
                                                     .end = 20,
                                                     .text = Style::TEXT_INPUT_EDIT_PLAYER,
                                                     .mark = Color::of(0xffd58a),
                                                     .mostLetters = Constants::LONGEST_NAME},
                                     *fonts_);
  made.moveTo(place.x, place.y);
  return made;
}

Image& LumarixTheme::image(DisplayContainer& parent, const std::string& name, Point place) {
  auto& made = parent.add<Image>(assets_->picture(name));
  made.moveTo(place.x, place.y);
  made.touchable = false;
  return made;
}

SlicedImage& LumarixTheme::sliced(DisplayContainer& parent, const std::string& name, const Rectangle& middle,
                                  const Rectangle& place) {
  auto& made = parent.add<SlicedImage>(assets_->picture(name), middle);
  made.moveTo(place.x, place.y);
  made.resize(place.width, place.height);
  made.touchable = false;
  return made;
}

void LumarixTheme::darkGlass(DisplayContainer& parent, const Rectangle& place) {
  sliced(parent, "MenuAE/Overlay_CR10_0000", {10, 10, 40, 40}, place);
}

void LumarixTheme::titlePlate(DisplayContainer& parent, Point middle) {
  constexpr double width = 588, height = 60;
  sliced(parent, "MenusSlim/DecorDiamond_0000", {220, 0, 10, height},
         {middle.x - width / 2, middle.y - height / 2, width, height});
}

Meter& LumarixTheme::meter(DisplayContainer& parent, const MeterStyle& style, const Rectangle& place) {
  auto& made = parent.add<Meter>(Meter::Look{.trough = assets_->picture(style.trough),
                                             .liquid = assets_->picture(style.liquid),
                                             .troughEnd = 20,
                                             .liquidEnd = 10,
                                             .cover = assets_->picture(style.cover),
                                             .coverMiddle = style.coverMiddle,
                                             .width = place.width,
                                             .height = place.height});
  made.moveTo(place.x, place.y);
  return made;
}

std::shared_ptr<Callout> LumarixTheme::factoryCalloutBadges() const {
  return make<Callout>(Callout::Look{.ground = assets_->picture("BadgesCallOut/0000"),
                                     .middle = {20, 40, 110, 40},
                                     .arrow = assets_->picture("BadgesCallOutPoint/0000"),
                                     .arrowOverlap = 8,
                                     .leastWidth = 100,
                                     .leastHeight = 60,
                                     .padding = 16},
                       Callout::Side::above);
}

std::shared_ptr<Callout> LumarixTheme::factoryCalloutPlayerData() const {
  return make<Callout>(Callout::Look{.ground = assets_->picture("BadgesCallOut/0000"),
                                     .middle = {20, 40, 110, 40},
                                     .leastWidth = 300,
                                     .leastHeight = 80,
                                     .padding = 16},
                       Callout::Side::beside);
}

PageDots::Look LumarixTheme::pageDots(double gap) const {
  return {assets_->picture("PanelIndicator/0000"), assets_->picture("PanelIndicator/0001"), gap};
}

Button::Look LumarixTheme::lookOf(const ButtonStyle& style) const {
  auto picture = [this](std::string_view name) {
    return name.empty() ? nullptr : assets_->picture(std::string(name));
  };
  return {.up = picture(style.up),
          .down = picture(style.down),
          .disabled = picture(style.disabled),
          .left = style.left,
          .middle = style.middle,
          .text = style.text,
          .textDown = style.textDown,
          .leastWidth = style.leastWidth,
          .leastHeight = style.leastHeight};
}
