#pragma once
#include "engine/display/Image.h"
#include "engine/motion/AnimationClock.h"

// A picture that changes: frames at a rate. Moves only while it is on a clock; off the clock it keeps its
// frame and can be stepped by hand. Loops unless told otherwise.
class Clip : public Image, public Animation {
 public:
  explicit Clip(std::vector<PictureRef> frames = {}, double framesPerSecond = 12);

  bool loops = true;
  std::function<void()> onComplete;  // the last frame has had its time, in a clip that doesn't loop

  void play() { playing_ = true; }
  void pause() { playing_ = false; }
  void rewind();  // pauses at the first frame
  bool isPlaying() const { return playing_; }

  int frameCount() const { return static_cast<int>(frames_.size()); }
  int frame() const { return frame_; }
  void setFrame(int index);  // clamped to the frames there are
  bool atLastFrame() const { return frame_ + 1 >= frameCount(); }
  void setFrames(std::vector<PictureRef> frames);

 protected:
  bool advance() override;

 private:
  std::vector<PictureRef> frames_;
  double rate_;
  int frame_ = 0;
  double steps_ = 0;  // since the frame 0 of this round
  bool playing_ = true;
};
