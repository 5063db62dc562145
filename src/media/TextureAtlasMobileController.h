#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/wiring/Container.h"
#include "media/AssetSets.h"

class Assets;
class Engine;
class GameDataController;
class View;
struct CutSceneRecord;
struct MagicBarrierTileModeVO;
struct PlayModeVO;
struct ShadowTileModeVO;

// Brings in the pictures of a screen before it is shown, and lets go of them when it has gone. Each set gives
// back just what it took, however the player's record has changed meanwhile. Puts up the shutters, too.
class TextureAtlasMobileController : public Bean {
 public:
  void wire(Wiring& wiring) override;
  void postConstruct() override;

  // Loads what was queued. 0.15 s after it is in, "textureEvent/LoadComplete" tells the number that this
  // returns, and `loaded` runs.
  int loadQueue(std::function<void()> loaded = {});

  // These queue a set and load nothing yet.
  void queBootAssets();  // kept for the whole run
  void queLevelSelectMapAssets();
  void removeLevelSelectMapAssets();
  // The map's half for the player's time of day.
  void enqueDayOrNightTextures();
  void removeDayAndNightTextures() { release(mapHalf_); }
  void queCoverViewAssets() { hold(cover_, assetsOfCover()); }
  void removeCoverViewAssets() { release(cover_); }
  void queLevelAssets();  // closes the shutters
  void removeLevelAssets() { release(level_); }

  // These load at once.
  int queLevelThumb(int level, std::function<void()> loaded = {});
  void removeLevelThumb() { release(thumb_); }
  int queHelpAssets(std::function<void()> loaded = {});
  void removeHelpAssets() { release(help_); }
  int queShareAssets(std::function<void()> loaded = {});
  void removeShareAssets() { release(share_); }

 private:
  struct Wait {
    int steps;
    int load;
    std::function<void()> loaded;
  };
  Engine* engine_ = nullptr;
  Assets* assets_ = nullptr;
  GameDataController* player_ = nullptr;
  LevelAssets rules_;       // of the level that was read last
  std::string backGround_;  // of the story scene that comes next
  AssetSet map_, mapHalf_, level_, thumb_, cover_, cutScene_, help_, share_;
  std::vector<Wait> waits_;
  std::shared_ptr<View> shutters_;

  void hold(AssetSet& set, AssetSet names);
  void release(AssetSet& set);
  void step();
  void dumpLevelAssets();
  void setCutScene(const std::shared_ptr<const CutSceneRecord>& scene);
  void queCutSceneAssets();
  void removeCutSceneAssets() { release(cutScene_); }
  void closeTransitionShutters();
  void removeShutters();
  void setPlayMode(const PlayModeVO& mode);
  void setShadowTileMode(const ShadowTileModeVO& mode);
  void setMagicBarrierTileMode(const MagicBarrierTileModeVO& mode);
};
