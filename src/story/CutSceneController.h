#pragma once
#include <memory>

#include "engine/wiring/Container.h"
#include "story/CutSceneModel.h"

class GameDataController;

// Answers after each win whether a scene of the story follows, and which. The answer comes within the
// question, also when there is none. A scene that the end of the program has cut short, or kept from
// beginning, is due again at the next start.
class CutSceneController : public Bean {
 public:
  void wire(Wiring& wiring) override;

 private:
  GameDataController* player_ = nullptr;
  CutSceneModel* cutSceneModel_ = nullptr;

  void updateLevelHandler();
  void told();
  void forgetIfNoneFollows();
  std::shared_ptr<const CutSceneRecord> sceneToFollow() const;
  std::shared_ptr<const CutSceneRecord> parseConditional(const CutSceneModel::Entry& entry) const;
};
