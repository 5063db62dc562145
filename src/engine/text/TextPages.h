#pragma once
#include <memory>
#include <vector>

#include "engine/display/Picture.h"
#include "engine/display/Texture.h"

// A texture that texts share, so that a screen full of labels is drawn in few batches.
class TextPage {
 public:
  TextPage(int width, int height);

  // Finds a free place; false when there is none.
  bool take(int width, int height, int& x, int& y);
  void release(int x, int y);
  void paint(Pixels pixels, int width, int height, int x, int y);

  const std::shared_ptr<const Texture>& texture() const { return texture_; }

 private:
  // Texts stand in rows; a place that is free again is taken by the next text that fits.
  struct Place {
    int x, width;
    bool taken;
  };
  struct Row {
    int y, height;
    std::vector<Place> places;
  };
  int width_, height_;
  std::shared_ptr<Pixels> surface_;
  std::vector<Row> rows_;
  std::shared_ptr<const Texture> texture_;

  friend class PaintedText;
};

// A text as a picture on a page. Its place there is free again when nobody holds the text any more.
class PaintedText {
 public:
  // The place on the page includes a clear rim; `place` says where the pixels lie, in stage pixels from the
  // text's origin.
  PaintedText(std::shared_ptr<TextPage> page, int x, int y, int width, int height, const Rectangle& place);
  PaintedText(const PaintedText&) = delete;
  PaintedText& operator=(const PaintedText&) = delete;
  ~PaintedText() { page_->release(x_, y_); }

  const Picture& picture() const { return picture_; }

 private:
  std::shared_ptr<TextPage> page_;
  int x_, y_;
  Picture picture_;
};

// A new page costs a late picture, and a new screen needs one just when the last one's has emptied. So the
// first few stay.
class TextPages {
 public:
  std::shared_ptr<PaintedText> add(const Pixels& pixels, int width, int height, const Rectangle& place);

 private:
  std::vector<std::weak_ptr<TextPage>> pages_;
  std::vector<std::shared_ptr<TextPage>> kept_;
};
