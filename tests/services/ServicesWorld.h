#pragma once
#include <gmock/gmock.h>

#include "GameWorld.h"
#include "RecordedDevice.h"

// The whole game on a device that can do everything, begun and on the map.
struct ServicesWorld : RecordedDevice, GameWorld {
  explicit ServicesWorld(std::map<std::string, std::string> files = {})
      : GameWorld(std::move(files), addEverything, make(),
                  {.appId = "42",
                   .facebookId = "123",
                   .trackingId = "XY-1",
                   .playStore = "https://play.example/lumarix",
                   .socialPage = "https://social.example/lumarix"}) {
    hand().waitForMap();
  }

  PlayerDataVO& player() { return *get<GameDataController>().playerData; }
  // The calls that begin like one of these, from now on.
  std::vector<std::string> callsOf(const std::vector<std::string>& beginnings) const {
    std::vector<std::string> found;
    for (const std::string& call : calls)
      for (const std::string& beginning : beginnings)
        if (call.starts_with(beginning)) found.push_back(call);
    return found;
  }
};
