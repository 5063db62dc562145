#pragma once
#include <array>
#include <string_view>
#include <vector>

// What the game knows without a file: the four slots for power items, and the talismans that can be forged.
class ManifestController {
 public:
  struct PowerUp {
    const char* clip;       // in its slot; a flight that lands there names the same picture
    const char* largeClip;  // under the finger
    int dx, dy;             // by which the dragged picture is shifted
  };
  // Hammer, lightning, bomb, wand.
  static constexpr std::array<PowerUp, 4> powerups{{
      {"GB_PowerUps/Hammer_0000", "GB_PowerUpsLarge/Hammer_0000", 0, -5},
      {"GB_PowerUps/Lightning_0000", "GB_PowerUpsLarge/Lightning_0000", 5, -5},
      {"GB_PowerUps/Bomb_0000", "GB_PowerUpsLarge/Bomb_0000", 0, -5},
      {"GB_PowerUps/Wand_0000", "GB_PowerUpsLarge/Wand_0000", -40, 0},
  }};
  static int slotOf(std::string_view clip);  // -1 when no slot shows this picture

  // How a piece lies in its cell on the board. All pictures of a talisman have one canvas, so its pieces form
  // it again where they lie upon each other unscaled.
  struct Piece {
    double x, y, scale, rotation = 0;  // degrees
  };
  struct Talisman {
    const char* key;  // names its pictures too, blanks included
    const char* name;
    std::vector<Piece> pieces;
  };
  static const std::vector<Talisman>& talismans();
  static const Talisman* talisman(std::string_view key);
  // Levels number the pieces from 2 on. Null when there is no such piece.
  static const Piece* piece(std::string_view key, int frame);
};
