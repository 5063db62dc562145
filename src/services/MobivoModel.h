#pragma once
#include <string>

#include "engine/wiring/Container.h"

class ReminderService;
struct Clocks;
struct LocalNotificationVO;

// Has the device call players back: to new quests, and to the game when they stay away from it. Asks for a
// name in the device's own dialog, where profile screens want that.
class MobivoModel : public Bean {
 public:
  void wire(Wiring& wiring) override;

  // Each start puts the weekly reminder off.
  void onActiveStartUp();
  void showModalInputPlayerNameDialog(const std::string& title);

 private:
  Clocks* clocks_ = nullptr;
  ReminderService* device_ = nullptr;

  void remindOfQuest(const LocalNotificationVO& request);
  void takeName(const std::string& title, const std::string& entered);
};
