#include "engine/display/Clip.h"

#include <cmath>

#include "engine/motion/Steps.h"

Clip::Clip(std::vector<PictureRef> frames, double framesPerSecond) : rate_(framesPerSecond) {
  setFrames(std::move(frames));
}

void Clip::setFrames(std::vector<PictureRef> frames) {
  frames_ = std::move(frames);
  setFrame(frame_);
}

void Clip::setFrame(int index) {
  frame_ = std::max(0, std::min(index, frameCount() - 1));
  steps_ = frame_ * stepsPerSecond / rate_;
  setPicture(frames_.empty() ? nullptr : frames_[frame_]);
}

void Clip::rewind() {
  playing_ = false;
  setFrame(0);
}

bool Clip::advance() {
  if (!playing_ || frames_.empty()) return true;
  const int next = static_cast<int>(std::floor(++steps_ * rate_ / stepsPerSecond + timeTolerance));
  if (next < frameCount()) {
    if (next != frame_) setPicture(frames_[frame_ = next]);
    return true;
  }
  if (loops) {
    steps_ -= frameCount() * stepsPerSecond / rate_;
    setPicture(frames_[frame_ = 0]);
    return true;
  }
  playing_ = false;
  if (const auto complete = onComplete) complete();
  return true;
}
