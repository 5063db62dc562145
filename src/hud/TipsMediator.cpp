#include "hud/TipsMediator.h"

#include <utility>

#include "hud/NpcMessage.h"
#include "hud/TipMessage.h"

void TipsMediator::wire(Wiring& wiring) {
  wiring.view(this, &TipsMediator::viewAdded, &TipsMediator::viewRemoved);
}

void TipsMediator::viewRemoved(TipsView&) {
  remove();  // its arrows would go on without it
  view_ = nullptr;
}

// With a time of day it is told in a talk box, without one by the mentor himself.
bool TipsMediator::canShow(pugi::xml_node tip) {
  return tip.child("pnl") && tip.child("chr") &&
         (!tip.attribute("state") || tip.child("sequence").child("desc"));
}

void TipsMediator::show(pugi::xml_node tip) {
  remove();
  if (tip.attribute("state"))
    tip_ = make<TipMessage>(tip);
  else
    tip_ = make<NpcMessage>(tip);
  view_->addChild(tip_);
}

void TipsMediator::close() {
  if (tip_) tip_->closeAnimation();
}

const Button* TipsMediator::button() const {
  return tip_ ? tip_->button() : nullptr;
}

void TipsMediator::remove() {
  if (const auto tip = std::exchange(tip_, nullptr)) tip->dispose();
}
