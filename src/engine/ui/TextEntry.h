#pragma once
#include <string>
#include <vector>

#include "engine/display/DisplayContainer.h"
#include "engine/text/Label.h"

class Quad;
class SlicedImage;

// A field for one line of text. A touch makes it listen to the keyboard. Takes letters of all kinds, but no
// more than fit, no line breaks and no control characters. Tells "triggered" at the enter key.
class TextEntry : public DisplayContainer {
 public:
  struct Look {
    PictureRef ground;
    double end = 0;  // how much of its ends doesn't stretch
    TextStyle text = {};
    Color mark = {};  // behind a selected text
    int mostLetters = 0;
  };
  TextEntry(Look look, Fonts& fonts);

  void setLength(double width);

  const std::string& text() const { return text_.text(); }
  void setText(const std::string& text);
  // Listens from now on. A selected text gives way to the first letter that is typed.
  void edit(bool selected = false);

  Rectangle localBounds() const override;

 protected:
  DisplayObject* hitInside(Point own) override;

 private:
  Look look_;
  Fonts& fonts_;
  SlicedImage& ground_;
  Quad& mark_;
  Label& text_;
  Quad& caret_;
  std::vector<std::string> letters_;
  std::size_t place_ = 0;  // of the caret: so many letters are before it
  bool selected_ = false;
  bool listens_ = false;
  int steps_ = 0;  // since the caret was last moved

  void type(const std::string& typed);
  void press(Key key);
  void touched(const Touch& touch);
  void setFocus(bool focus);
  void blink();
  void removeSelected();
  void show();
  double caretBefore(std::size_t letter) const;
};
