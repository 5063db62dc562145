#pragma once
#include "board/BoardWorld.h"
#include "media/EffectKit.h"
#include "scoring/Flourish.h"
#include "scoring/ShowBurstMultiplierCommand.h"
#include "scoring/ShowTextApprovalCommand.h"
#include "specials/MegaTextDataController.h"

// A board that shows its points.
class ScoreWorld : public BoardWorld {
 public:
  explicit ScoreWorld(const std::string& text = "") : BoardWorld(text, parts) {}

  // Effects that are to be seen over the board now.
  std::size_t shown() {
    std::size_t count = 0;
    for (const auto& layer :
         {view().efxContainer, view().gemAnimationContainer, view().gemMultiplierContainer,
          view().funFontBurstContainer, view().funFontTextContainer, view().funFontTextAnimationContainer,
          view().textApprovalContainer})
      count += layer->size();
    return count;
  }

  static void parts(Container& wiring) {
    BoardWorld::parts(wiring);
    wiring.command<ShowFlourishCommand>(GameEvent::SHOW_FLOURISH);
    wiring.command<ShowBurstMultiplierCommand>(GameEvent::SHOW_BURST_MULTIPLIER);
    wiring.command<ShowTextApprovalCommand>(GameEvent::SHOW_TEXT_APPROVAL);
  }
};
