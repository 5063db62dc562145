#pragma once
#include <string>

#include "engine/text/BitmapText.h"
#include "engine/ui/Button.h"
#include "engine/ui/Callout.h"
#include "engine/ui/PageDots.h"
#include "engine/wiring/Container.h"
#include "themes/Style.h"

class Assets;
class Image;
class Meter;
class RowList;
class Slider;
class TextEntry;

// A short way to make a control in one of the game's styles, as the topmost child of `parent`. A width or
// height of 0 is the control's own size.
class LumarixTheme : public Bean {
 public:
  Label& label(DisplayContainer& parent, const TextStyle& style, std::string text, const Rectangle& place);
  // In the festive face. Its capitals have wide swashes: they are read when they stand apart.
  Label& title(DisplayContainer& parent, TextStyle style, std::string text, const Rectangle& place);
  // A player's name, in smaller letters if it is wider than its place.
  Label& name(DisplayContainer& parent, const TextStyle& style, std::string text, const Rectangle& place);
  BitmapText& number(DisplayContainer& parent, const TextStyle& style, std::string text,
                     const Rectangle& place);
  Button& button(DisplayContainer& parent, const ButtonStyle& style, std::string text,
                 const Rectangle& place);
  Button& button(DisplayContainer& parent, const ButtonStyle& style, Point place);
  Slider& slider(DisplayContainer& parent, Point place);
  Meter& meter(DisplayContainer& parent, const MeterStyle& style, const Rectangle& place);
  // The players of this device, and where one of them gets a name.
  RowList& playerList(DisplayContainer& parent, const Rectangle& place);
  TextEntry& nameEntry(DisplayContainer& parent, Point place);
  // A picture that takes no touches.
  Image& image(DisplayContainer& parent, const std::string& name, Point place = {});
  // The same, stretched to its place in the middle only.
  SlicedImage& sliced(DisplayContainer& parent, const std::string& name, const Rectangle& middle,
                      const Rectangle& place);
  void darkGlass(DisplayContainer& parent, const Rectangle& place);  // sets off a part of a panel
  void titlePlate(DisplayContainer& parent, Point middle);           // on the upper edge of a talk box

  // Fill the callout's content, then open it; `showWhilePressed` does the rest.
  std::shared_ptr<Callout> factoryCalloutBadges() const;      // points down at a place in a node
  std::shared_ptr<Callout> factoryCalloutPlayerData() const;  // stands beside a node
  PageDots::Look pageDots(double gap) const;

  void wire(Wiring& wiring) override;

 private:
  Assets* assets_ = nullptr;
  Fonts* fonts_ = nullptr;

  Button::Look lookOf(const ButtonStyle& style) const;
};
