#pragma once
#include <memory>
#include <optional>

#include "engine/wiring/Container.h"
#include "story/CutSceneView.h"
#include "words/CutSceneRecord.h"

struct Clocks;
class TransitionGameAnimationMediator;

// Plays a story scene: one line, a touch, the next line, until both have left. Skip leaves at once.
class CutSceneMediator : public Bean {
 public:
  void wire(Wiring& wiring) override;

  std::shared_ptr<const CutSceneRecord> currentCutSceneNode;  // null when none follows the level
  const CutSceneView* view() const { return view_; }          // null while none is shown

 private:
  using Place = CutSceneRecord::Place;

  Clocks* clocks_ = nullptr;
  TransitionGameAnimationMediator* shutters_ = nullptr;
  CutSceneView* view_ = nullptr;
  std::size_t next_ = 0;                                         // frame
  Place vazer_ = Place::unchanged, ravuvaz_ = Place::unchanged;  // where they stood in the last frame

  void viewAdded(CutSceneView& view);
  void viewRemoved(CutSceneView& view);
  void nextAnimation();
  void animateCharacters(const CutSceneRecord::Frame& frame, double wait);
  void animate(const CutSceneView::Speaker& speaker, const CutSceneRecord::Cue& cue, Place& last,
               double wait);
  void textBoxAnimations(const Backdrop::Speaker& speaker);
  void fadeOutCharacters(const CutSceneRecord::Frame& frame);
  void hideControls();
  void onContinueTouch();
  void onSkipTouch();
  void cutSceneComplete();
};
