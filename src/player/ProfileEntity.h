#pragma once
#include <memory>
#include <string>

struct PlayerDataVO;

// One player of this device.
struct ProfileEntity {
  std::string id;  // 32 letters and digits; also the name of its file
  std::string name;
  std::shared_ptr<PlayerDataVO> playerData;
};
