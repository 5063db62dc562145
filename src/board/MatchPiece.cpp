#include "board/MatchPiece.h"

#include "board/ItemKit.h"
#include "engine/motion/Clocks.h"
#include "words/ItemType.h"

void MatchPiece::startSpinMatchPiece() {
  if (type == ItemType::darezido || type == ItemType::rainbow || typeMega == 'G')
    return;  // their clips have a life of their own
  spinning_ = true;
  off(DisplayEvent::STEP, this);
  clip().play();
  kit().clocks().game.add(clip());
}

void MatchPiece::stopSpinMatchPiece() {
  if (!spinning_) return;
  spinning_ = false;
  on(DisplayEvent::STEP, this, &MatchPiece::restAtEndOfTurn);
}

void MatchPiece::restAtEndOfTurn() {
  if (!clip().atLastFrame()) return;
  off(DisplayEvent::STEP, this);
  clip().rewind();
  clip().stop();
}

void MatchPiece::animateFG(double duration, double distance) {
  startSpinMatchPiece();
  GameItem::animateFG(duration, distance);
}

void MatchPiece::animateMeOnCompleteHandler() {
  GameItem::animateMeOnCompleteHandler();
  stopSpinMatchPiece();
}
