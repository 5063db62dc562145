#include "surge/Signs.h"

#include <algorithm>

#include "engine/wiring/Dispatcher.h"
#include "words/BoardState.h"
#include "words/GameStateEvent.h"

namespace {
template <class Field>
const Sign* signWith(std::string_view text, Field field) {
  const Sign* found = std::ranges::find(signs, text, field);
  return found == std::end(signs) ? nullptr : found;
}
}  // namespace

const Sign* signNamed(std::string_view name) {
  return signWith(name, [](const Sign& sign) { return std::string_view(sign.name); });
}
const Sign* signShownAs(std::string_view picture) {
  return signWith(picture, [](const Sign& sign) { return std::string_view(sign.picture); });
}

void Sign::launch(Dispatcher& events) const {
  events.send(GameStateEvent::SET_CURRENT_STATE, BoardState::SURGEPOOL_ATTACKING_ANIMATION);
  events.send(SoundEvent::PLAY_SOUND_FX, sound);
  events.send(attack);
}
