#pragma once
#include <string>
#include <vector>

// Which textures and atlases each screen needs. Music is read from its file while it plays and needs no
// loading.
using AssetSet = std::vector<std::string>;

struct LevelAssets {
  bool isNight = false;
  int level = 1;
  std::string playMode = {};   // as the level file names it
  std::string bossAtlas = {};  // on boss levels
  bool shadowTiles = false;
  bool magicBarrier = false;
};

AssetSet assetsOfMap();  // but for its day or night half
AssetSet assetsOfMapHalf(bool isNight);
AssetSet assetsOfLevel(const LevelAssets& level);
AssetSet assetsOfCover();
AssetSet assetsOfCutScene(const std::string& backGround);
// The pictures of ten levels share an atlas. None beyond level 180.
AssetSet assetsOfLevelThumb(int level, bool isNight);

// Levels come in groups of 25 that share their talismans ("30to50/") and their hidden objects ("30-50"). Only
// multiples of 5 up to 175 belong to one; all others give an empty text.
std::string talismanGroup(int level);
std::string revealObjectGroup(int level);
