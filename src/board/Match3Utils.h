#pragma once

class GameBoardModel;

namespace Match3Utils {
// Whether the player may pick what lies in the cell. Places beside the board may be asked about too.
bool validateLegalMove(const GameBoardModel& board, int column, int row);
}  // namespace Match3Utils
