#include "level/MapDataSourceController.h"

#include <cstdio>
#include <string_view>

#include "engine/assets/Assets.h"
#include "level/LevelCheck.h"
#include "player/GameDataController.h"
#include "player/ProfileEntity.h"
#include "words/CutSceneEvent.h"
#include "words/GameEvent.h"
#include "words/PlayerDataEvent.h"

namespace {
constexpr int day = 1, night = 2;

// The first element `state` of a time of day, at any depth.
pugi::xml_node stateBelow(pugi::xml_node element, int time) {
  return element.find_node([time](pugi::xml_node node) {
    return node.name() == std::string_view("state") && LevelElement::number(node, "id") == time;
  });
}

LevelElement versionOf(pugi::xml_node element, bool atNight) {
  if (atNight)
    if (const pugi::xml_node nightElement = stateBelow(element, night)) return {nightElement, element};
  return {element, element};
}
}  // namespace

void MapDataSourceController::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.inject(player_);
  wiring.on(PlayerDataEvent::PLAYER_DATA_LOADED,
            [this](const std::shared_ptr<PlayerDataVO>& record) { announce(record->playerLevel); });
  wiring.on(PlayerDataEvent::PROFILE_SELECTED, [this](const std::shared_ptr<ProfileEntity>& profile) {
    announce(profile->playerData->playerLevel);
  });
  wiring.on(CutSceneEvent::CHECK_FOR_CUTSCENE, this, &MapDataSourceController::announce);
}

LevelElement MapDataSourceController::getCurrentLevelData(int level) const {
  return versionOf(dayElement(level), isNight());
}

bool MapDataSourceController::hasLevel(int level) const {
  const pugi::xml_node element = dayElement(level);
  if (!element) return false;
  const auto [known, isNew] = isSound_.try_emplace(element.hash_value(), true);
  if (!isNew) return known->second;
  for (const bool atNight : {false, true})
    for (const std::string& fault : faultsOf(versionOf(element, atNight), atNight)) {
      known->second = false;
      std::fprintf(stderr, "levels: level %d can't be played %s: %s\n", level,
                   atNight ? "at night" : "by day", fault.c_str());
    }
  return known->second;
}

std::string MapDataSourceController::getTileColor() const {
  return isNight() ? "Blue" : "Green";
}

int MapDataSourceController::setMapIndex(int level) {
  if (level < 1 || level > 2 * levelsPerFile) return -1;
  return mapSourceIndex_ = (level - 1) / levelsPerFile;
}

void MapDataSourceController::loadPrevious100Chapters() {
  if (mapSourceIndex_ == 1) announce(1);
}

void MapDataSourceController::loadNext100Chapters() {
  if (mapSourceIndex_ == 0) announce(levelsPerFile + 1);
}

void MapDataSourceController::announce(int level) {
  send(GameEvent::MAP_DATA_SOURCE_UPDATED, setMapIndex(level));
}

bool MapDataSourceController::isNight() const {
  return player_->playerData->isNightTime;
}

pugi::xml_node MapDataSourceController::root(int index) const {
  if (index < 0 || index >= static_cast<int>(mapFiles.size())) return {};
  const auto document = assets_->xml(mapFiles[index]);  // the assets keep it as long as the game runs
  return document ? document->document_element() : pugi::xml_node();
}

pugi::xml_node MapDataSourceController::dayElement(int level) const {
  if (level < 1) return {};
  int left = (level - 1) % levelsPerFile;
  for (pugi::xml_node element : root((level - 1) / levelsPerFile).child("levels").children("lvl"))
    if (left-- == 0) return element;
  return {};
}

std::vector<std::string> MapDataSourceController::globalList(const char* name) const {
  const pugi::xml_node state = stateBelow(root(mapSourceIndex_).child("globals"), isNight() ? night : day);
  return LevelElement::split(state.child(name).attribute("value").value());
}
