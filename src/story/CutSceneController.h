#pragma once
#include <memory>

#include "engine/wiring/Container.h"
#include "story/CutSceneModel.h"

class GameDataController;

// Answers after each win whether a scene of the story follows, and which. The answer comes within the
// question, also when there is none.
class CutSceneController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  GameDataController* player_ = nullptr;
  CutSceneModel* cutSceneModel_ = nullptr;

  void updateLevelHandler();
  std::shared_ptr<const CutSceneRecord> parseConditional(const CutSceneModel::Entry& entry) const;
};
