#include "scoring/ShowTextApprovalCommand.h"

#include <algorithm>
#include <vector>

#include "board/GameBoardModel.h"
#include "board/GameBoardView.h"
#include "board/GameItem.h"
#include "media/TextRoom.h"
#include "words/Constants.h"
#include "words/SoundEvent.h"

namespace {
enum class Entrance { pop, shrink, spin };
struct Praise {
  int streak;
  const char* picture;
  const char* voice;
  Entrance entrance;
};
constexpr Praise firstPraises[] = {
    {4, "TextSuperb", SoundEvent::VO_VZR_APPRVL_SUPERB, Entrance::pop},
    {4, "TextBravo", SoundEvent::VO_VZR_APPRVL_BRAVO, Entrance::pop},
    {4, "TextSplendid", SoundEvent::VO_VZR_APPRVL_SPLENDID, Entrance::pop},
    {4, "TextGoodWork", SoundEvent::VO_VZR_APPRVL_GOOD_WORK, Entrance::pop},
};
constexpr Praise praises[] = {
    {6, "TextExcellent", SoundEvent::VO_VZR_APPRVL_EXCELLENT, Entrance::shrink},
    {8, "TextOutstanding", SoundEvent::VO_VZR_APPRVL_OUTSTANDING, Entrance::spin},
    {10, "TextWellDone", SoundEvent::VO_VZR_APPRVL_WELL_DONE, Entrance::pop},
    {12, "TextMarvelous", SoundEvent::VO_VZR_APPRVL_MARVELOUS, Entrance::shrink},
    {14, "TextMasterful", SoundEvent::VO_VZR_APPRVL_MASTERFUL, Entrance::spin},
    {16, "TextWonderful", SoundEvent::VO_VZR_APPRVL_WONDERFUL, Entrance::spin},
};
constexpr Praise highestPraise{18, "TextGlorious", SoundEvent::VO_VZR_APPRVL_GLORIOUS, Entrance::spin};

constexpr double largest = 0.9;

const Praise& praiseFor(int streak, Random& random) {
  if (streak == 4) return firstPraises[random.below(std::size(firstPraises))];
  for (const Praise& praise : praises)
    if (praise.streak == streak) return praise;
  return highestPraise;
}
}  // namespace

void ShowTextApprovalCommand::wire(Wiring& wiring) {
  EffectCommand::wire(wiring);
  wiring.inject(model_);
  wiring.inject(room_);
}

void ShowTextApprovalCommand::execute(const ShowTextApprovalVO& request) {
  if (!effects_->watched || !model_->textApproval.expired()) return;
  const Praise& praise = praiseFor(request.streakCount, effects_->random);
  send(SoundEvent::PLAY_VO_QUE, praise.voice);

  auto word = effects_->picture(praise.picture);
  model_->textApproval = word;
  // Over the piece, but never over what stands beside the board, nor cut off by the edge of the screen.
  DisplayContainer& layer = *request.viewTarget;
  const GameBoardView& board = *effects_->board();
  const GameItem& piece = *request.matchedGamePiece;
  const Point over = layer.fromStage(
      board.centeringContainer->toStage({piece.x + GameBoardModel::spacing / 2.0, piece.y - 45}));
  const double boardWidth = GameBoardModel::columns * GameBoardModel::spacing;
  const double halfWidth = std::min(largest * word->width(), boardWidth) / 2;
  const double halfHeight = largest / 2 * word->height();
  const double top = layer.fromStage({0, halfHeight}).y,
               bottom = layer.fromStage({0, Constants::stageHeight - halfHeight}).y;
  std::vector<Point> places;
  for (const double rows : {0.0, -0.5, -1.0, 0.5, 1.0, -1.5, -2.0, 1.5, 2.0, -3.0, 3.0, -4.0, 4.0})
    places.push_back({std::clamp(over.x, halfWidth, boardWidth - halfWidth),
                      std::clamp(over.y + rows * GameBoardModel::spacing, top, bottom)});
  EffectKit::put(word, layer, room_->find(word, largest, layer, places));
  word->opacity = 0;
  word->setScale(praise.entrance == Entrance::shrink ? 1.5 : 0);

  AnimationClock& clock = effects_->clocks().game;
  if (praise.entrance == Entrance::spin) {
    tween(clock, word, 1)->scaleTo(0.75).fadeTo(1).to(Property::rotation, 720);
  } else {
    tween(clock, word, 0.66)->scaleTo(praise.entrance == Entrance::pop ? largest : 0.6).fadeTo(1);
    tween(clock, word, 0.34)->delay(0.66).scaleTo(0.75);
  }
  const double place = word->y;
  tween(clock, word, 0.2)->delay(1.4).to(Property::y, place + 15);
  EffectKit::endWith(tween(clock, word, 0.45)->delay(1.6).to(Property::y, place - 100).fadeTo(0));

  // The end of the level has words of its own.
  const auto& announcements = board.nonOffsetLevelTextContainer;
  word->on(DisplayEvent::STEP, word.get(), [&clock, &praised = *word, announcements] {
    if (announcements->size() == 0) return;
    praised.off(DisplayEvent::STEP, &praised);
    praised.stopTweens();
    EffectKit::endWith(tween(clock, praised, 0.15)->fadeTo(0));
  });
}
