#pragma once
#include <string>

#include "engine/display/View.h"

class Button;

// One tip on the screen. It asks to be closed when the player has read it, and says when it has gone.
class TipPopup : public View {
 public:
  virtual void closeAnimation() = 0;
  // What leads on; null while nothing can be pressed.
  virtual const Button* button() const = 0;

 protected:
  // The tips file writes the end of a line as \n.
  static std::string linesOf(std::string text) {
    for (std::size_t at; (at = text.find("\\n")) != std::string::npos;) text.replace(at, 2, "\n");
    return text;
  }
};
