#include "level/PlayModeMediator.h"

#include <utility>

#include "engine/assets/Assets.h"
#include "engine/display/Image.h"
#include "modes/ScoreModeView.h"
#include "words/GameEvent.h"
#include "words/GameModeEvent.h"

void PlayModeView::wire(Wiring& wiring) {
  wiring.inject(assets_);
}

void PlayModeView::postConstruct() {
  hudContainerImage = make<Image>(assets_->picture("HUD_PlayModes/Forge_0000"));
  addChild(hudContainerImage);
}

void PlayModeView::preDestroy() {
  hudContainerImage->dispose();
}

namespace {
struct Mode {
  const char* name;
  const char* state;
  std::shared_ptr<View> (*panel)();  // none: the mode shows nothing, or isn't there yet
  bool frame = true;                 // behind the panel
};
const Mode modes[] = {
    {"score", PlayModeState::SCORE, []() -> std::shared_ptr<View> { return make<ScoreModeView>(); }},
    {"consume", PlayModeState::CONSUME, nullptr},
    {"collect", PlayModeState::COLLECT, nullptr},
    {"compose", PlayModeState::COMPOSE, nullptr, false},
    {"composeseries", PlayModeState::COMPOSE_SERIES, nullptr, false},
    {"reveal", PlayModeState::REVEAL, nullptr, false},
    {"assemble", PlayModeState::ASSEMBLE, nullptr},
    {"overlay", PlayModeState::OVERLAY, nullptr},
    {"diffuse", PlayModeState::DIFFUSE, nullptr},
    {"capture", PlayModeState::CAPTURE, nullptr},
    {"boss", PlayModeState::BOSS, nullptr, false},
};
const Mode* modeOf(const std::string& name) {
  for (const Mode& mode : modes)
    if (mode.name == name) return &mode;
  return nullptr;
}
}  // namespace

void PlayModeMediator::wire(Wiring& wiring) {
  wiring.view(this, &PlayModeMediator::viewAdded, &PlayModeMediator::viewRemoved);
  wiring.on(GameModeEvent::SET_PLAY_MODE, this, &PlayModeMediator::setPlayMode);
  wiring.on(GameModeEvent::SET_UP_PLAY_MODE, this, &PlayModeMediator::setUpPlayMode);
}

void PlayModeMediator::viewAdded(PlayModeView& added) {
  view = &added;
  currentState_ = PlayModeState::SCORE;
}

void PlayModeMediator::viewRemoved(PlayModeView&) {
  removeModeView();
  view = nullptr;
}

void PlayModeMediator::setPlayMode(const PlayModeVO& mode) {
  playModeVO = mode;
  removeModeView();
  if (const Mode* known = modeOf(mode.mode)) currentState_ = known->state;
  bossNode = mode.mode == "boss" ? mode.currentLevelData.node().child("cfg").child("boss") : pugi::xml_node();
}

void PlayModeMediator::setUpPlayMode() {
  const Mode* mode = modeOf(playModeVO.mode);
  if (!mode) return;
  currentState_ = mode->state;
  if (!mode->panel || !view) return;
  modeView_ = mode->panel();
  modeView_->moveTo(36, view->y - 2);
  send(GameEvent::ADD_VIEW, modeView_);
  view->hudContainerImage->visible = mode->frame;
  if (view->parent() && view->parent() == modeView_->parent())
    view->parent()->addChildAbove(modeView_, *view);
}

void PlayModeMediator::removeModeView() {
  if (modeView_) send(GameEvent::REMOVE_VIEW, std::exchange(modeView_, nullptr));
}
