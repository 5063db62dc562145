#include "play/ManifestController.h"

int ManifestController::slotOf(std::string_view clip) {
  for (std::size_t slot = 0; slot < powerups.size(); ++slot)
    if (powerups[slot].clip == clip) return static_cast<int>(slot);
  return -1;
}

const ManifestController::Talisman* ManifestController::talisman(std::string_view key) {
  for (const Talisman& talisman : talismans())
    if (talisman.key == key) return &talisman;
  return nullptr;
}

const ManifestController::Piece* ManifestController::piece(std::string_view key, int frame) {
  const Talisman* whole = talisman(key);
  const int index = frame - 2;
  return whole && index >= 0 && index < static_cast<int>(whole->pieces.size()) ? &whole->pieces[index]
                                                                               : nullptr;
}
