#pragma once
#include <string>

#include "board/GameItem.h"

// An item that matches others of its type, and spins while it is selected or flies.
class MatchPiece : public GameItem {
 public:
  MatchPiece(ItemKit& kit, std::shared_ptr<Clip> clip, Kind kind = Kind::piece)
      : GameItem(kit, kind, std::move(clip)) {}

  std::string gemName;  // "Gem_Blue", "RSTN_Red": what a plain piece was made from; empty for all others

  bool melts = false;  // it becomes part of a special gem, and doesn't break

  void startSpinMatchPiece();
  // The piece finishes its turn and rests on its first frame.
  void stopSpinMatchPiece();

  void animateFG(double duration, double distance) override;

 protected:
  void animateMeOnCompleteHandler() override;

 private:
  bool spinning_ = false;

  void restAtEndOfTurn();
};
