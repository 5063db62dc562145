#pragma once
#include <array>
#include <iterator>
#include <optional>
#include <span>

#include "board/BoardObject.h"
#include "board/TileBlocker.h"
#include "words/BoardRules.h"
#include "words/Special.h"

class ItemKit;
class PieceTimeBonus;
class PieceTurnBonus;

// Steps from lock to lock over those that an item lacks. Asked for at each look at the board, so it copies
// none.
class LaidLocks {
 public:
  explicit LaidLocks(std::span<const std::shared_ptr<TileBlocker>> all) : left_(all) { skipGaps(); }

  bool empty() const { return left_.empty(); }
  TileBlocker* front() const { return left_.front().get(); }

  LaidLocks begin() const { return *this; }
  std::default_sentinel_t end() const { return {}; }
  bool operator==(std::default_sentinel_t) const { return empty(); }
  TileBlocker* operator*() const { return front(); }
  LaidLocks& operator++() {
    left_ = left_.subspan(1);
    skipGaps();
    return *this;
  }

 private:
  std::span<const std::shared_ptr<TileBlocker>> left_;

  void skipGaps() {
    while (!left_.empty() && !left_.front()) left_ = left_.subspan(1);
  }
};

// An item on the board: what it is, its locks and badges, and the ways in which every item can move. All
// movements run on the game clock and end silently when the item is disposed of.
class GameItem : public BoardObject {
 public:
  // What the rules of the board ask of an item's class.
  enum class Kind {
    piece,    // matches others of its type
    special,  // a special gem: a piece that may be picked up in spite of chain, ice and stone
    pickup,
    powerup,
    collectItem,
    talisman,
    shield,
    shadowTile,
    magicBarrier,
  };

  GameItem(ItemKit& kit, Kind kind, std::shared_ptr<Clip> clip);

  const Kind kind;
  int type = 0;                // ItemType
  char typeMega = 0;           // 'L' Starfire, 'T' Orion, 'D' goblin bomb, 'G' ghost; 0 for all others
  Special special() const;     // which special gem it is, if any
  bool itemLockedOut = false;  // held by a closed prison tile
  int bonusTurnAmount = 0;
  bool leavesBoard = false;  // it flies off on its own: its cell is still taken, but no drop brings it back
  std::shared_ptr<DisplayContainer> clipContainer;  // the moving part, where that is more than the clip
  Point restingPoint, restingPivotPoint;            // of the moving part, when it rests

  bool isMatchPiece() const { return kind == Kind::piece || kind == Kind::special; }
  // What the rules see of this item; the cell itself adds whether it exists.
  BoardRules::Cell cell() const;

  TileBlocker* lock(Lock kind) const { return locks_[static_cast<int>(kind)].get(); }
  // Those that lie on it, in the order in which a blow meets them; one may go while they are looked through.
  LaidLocks locks() const { return LaidLocks(locks_); }
  bool hasLock() const { return !locks().empty(); }
  // Whether one does of which this is true: hasLock(&LockKind::stands).
  bool hasLock(bool LockKind::*trait) const;
  bool isShieldedFrom(Struck LockKind::*blow) const;
  bool isHeld() const { return itemLockedOut || hasLock(&LockKind::covers); }
  TileBlocker* buriedUnder() const;  // the stone that stands in its place, if one does
  // Lays a lock on it that takes so many hits.
  void addLock(Lock kind, int hits = 1);
  // A blow on this lock, which must be there: it cracks or, with its last step, breaks. True when it is gone.
  bool hit(Lock kind, Force force = Force::oneStep);
  // A plain piece that nothing holds and that carries nothing: it may be replaced.
  bool isFreePiece() const;

  PieceTurnBonus* bonusTurns() const { return bonusTurns_.get(); }
  PieceTimeBonus* bonusTime() const { return bonusTime_.get(); }
  void setBonusTurns(std::shared_ptr<PieceTurnBonus> badge);
  void setBonusTime(std::shared_ptr<PieceTimeBonus> badge);
  // The piece was matched: the badge pays. The badge must be there.
  void removeBonusTurns();
  void removeBonusTime();
  // The piece was destroyed otherwise: nothing is paid.
  void removeBonusTurnsNotAchieved();
  void removeBonusTimeNotAchieved();

  // A swap move; ends with "animateEnd".
  virtual void animateMe(double seconds, double xDistance, double yDistance);
  // Thrown up by a blast, in front of the frame. It keeps its cell: the next cascade lets it drop there,
  // wherever it is by then.
  void jump(double height);
  bool isJumping() const { return !jump_.expired(); }
  // Falls into place, bounces, and ends with "dropTweenComplete". A new drop takes the place of a running
  // one, which then reports nothing. `duration` is nominal: 250 and 250 more for each cell.
  void drop(double duration, double distance, double delay);
  // The same through a whirlpool, out of which the item comes at the target point.
  virtual void whirlDrop(int targetX, int targetY, double duration, double distance, double delay);
  // During the next drop the item only shows where its column has cells (a bit for each row). Elsewhere,
  // above the board and across its holes, it passes behind the frame.
  void fallBehindFrame(unsigned cells);
  bool isDropping() const { return dropping_; }
  bool isDroppingTo(double end) const { return dropping_ && !whirling_ && dropEnd_ == end; }
  // Swells under the blow, then falls off the board into the pool, and ends itself.
  virtual void animateFG(double duration, double distance);
  // A push that came to nothing: it shakes its head.
  void animateRefusal();
  void animateItemShake();

  // How special items answer what clears a cell. A plain one leaves without a word.
  virtual void pulse() {}                          // board items and shields feel a hit, and stay
  virtual void animateCapturedGhost() {}           // a ghost is caught: it leaves on its own
  virtual void animateDiffuseItemDestruction() {}  // a goblin bomb is put out: the same
  virtual void removeExpandAndFadeOut() {}         // shadow tiles and barriers dissolve

  // Takes the item off the board and ends it. One that isn't on the board is left alone.
  virtual void killThisClass();

 protected:
  void onDispose() override;
  bool _itemIsShaking = false;
  // From now on the picture grows and turns about its middle, and rests there.
  void centreClip();
  ItemKit& kit() const { return kit_; }

  virtual void animateMeOnCompleteHandler();
  virtual void transport();
  virtual void transportTweenComplete();

 private:
  class Drop;
  class Fall;
  ItemKit& kit_;
  const double restScaleX_, restScaleY_;  // of the clip
  std::array<std::shared_ptr<TileBlocker>, lockKinds> locks_;
  std::shared_ptr<PieceTurnBonus> bonusTurns_;
  std::shared_ptr<PieceTimeBonus> bonusTime_;
  bool dropping_ = false, whirling_ = false;
  bool inFront_ = false;  // of the frame, over which a blast has thrown it
  double dropStart_ = 0, dropEnd_ = 0;
  std::optional<unsigned> cells_;
  std::weak_ptr<Animation> jump_;
  std::weak_ptr<Animation> fall_;  // the running drop, or the way into and out of a whirlpool
  int whirlTargetX_ = 0, whirlTargetY_ = 0, transportDelay_ = 0;

  DisplayObject& movingPart() const;
  void fallTo(double y, double seconds, double delay);
  void stopDrop();
  void landed();
  void hideOffCells();
};
