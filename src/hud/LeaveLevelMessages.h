#pragma once
#include "hud/PopupMessageAbstract.h"

// Asks before a level is given up from the menu. Once a first move was made, that costs a heart; the last one
// is never taken, but refilled for a part of the score.
class LeaveLevelMessage : public PopupMessageAbstract {
 protected:
  void pressed(bool okay) override;
  void answered(Answer answer) override;
  // The question when the level costs something already; `free` when it doesn't yet.
  Question askWith(Question free);
  virtual void leave() = 0;
  virtual void close(bool playsOn) = 0;

 private:
  bool inProgress_ = false;
  int lives_ = 0;
};

class RestartLevelConfirmMessage : public LeaveLevelMessage {
 protected:
  Question ask() override;
  void leave() override;
  void close(bool playsOn) override;
};

class ExitLevelConfirmMessage : public LeaveLevelMessage {
 protected:
  Question ask() override;
  void leave() override;
  void close(bool playsOn) override;
};
