#pragma once
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

#include "engine/wiring/Container.h"
#include "words/CutSceneRecord.h"

class Assets;

// All story scenes, from data/cutScene.json.
class CutSceneModel : public Bean {
 public:
  // What is told when a level is reached: one scene, or one of several that depend on the player.
  struct Entry {
    struct Branch {
      std::string val;
      std::shared_ptr<const CutSceneRecord> scene;
    };
    int level = 0;  // the one after the level that was won
    std::string condition;
    std::vector<Branch> branches;
    std::shared_ptr<const CutSceneRecord> scene;  // without a condition
  };

  void wire(Wiring& wiring) override;
  static std::vector<Entry> parse(const nlohmann::json& document);

  std::vector<Entry> cutSceneObject;  // since the tables were loaded

 private:
  Assets* assets_ = nullptr;

  void read();
};
