#include "hud/TipsMediator.h"

#include <utility>

#include "hud/NpcMessage.h"

void TipsMediator::wire(Wiring& wiring) {
  wiring.view(this, &TipsMediator::viewAdded, &TipsMediator::viewRemoved);
}

void TipsMediator::viewRemoved(TipsView&) {
  view_ = nullptr;
  tip_ = nullptr;
}

void TipsMediator::show(pugi::xml_node tip) {
  remove();
  tip_ = make<NpcMessage>(tip);
  view_->addChild(tip_);
}

void TipsMediator::close() {
  if (tip_) tip_->closeAnimation();
}

void TipsMediator::remove() {
  if (const auto tip = std::exchange(tip_, nullptr)) tip->dispose();
}
