#include "story/CutSceneModel.h"

#include <nlohmann/json.hpp>

#include "engine/assets/Assets.h"
#include "words/SystemEvent.h"

namespace {
using nlohmann::json;

// Numbers may be written as texts.
std::string textOf(const json& record, const char* key) {
  const auto found = record.find(key);
  if (found == record.end()) return "";
  return found->is_string() ? found->get<std::string>() : found->dump();
}

CutSceneRecord::Cue cueOf(const json& frame, const std::string& speaker) {
  using Place = CutSceneRecord::Place;
  const std::string place = frame.value(speaker, "");
  return {place == "FORWARD" ? Place::forward
          : place == "BACK"  ? Place::back
                             : Place::unchanged,
          frame.value(speaker + "Frame", 0), frame.value(speaker + "Delay", 0.0)};
}

CutSceneRecord::Frame frameOf(const json& frame) {
  return {frame.at("action") == "FADE", cueOf(frame, "vazer"), cueOf(frame, "ravuvaz"),
          frame.value("tail", 0), frame.value("text", "")};
}

std::shared_ptr<const CutSceneRecord> sceneOf(const json& record) {
  auto scene = std::make_shared<CutSceneRecord>(
      CutSceneRecord{record.at("backGround"), record.at("snd"), textOf(record, "lightShaft") == "true", {}});
  for (const json& frame : record.at("scene")) scene->scene.push_back(frameOf(frame));
  return scene;
}
}  // namespace

void CutSceneModel::wire(Wiring& wiring) {
  wiring.inject(assets_);
  wiring.on(SystemEvent::SETUP_ASSET_RESOURCES, this, &CutSceneModel::read);
}

void CutSceneModel::read() {
  assets_->readTable("cutScene", [this](const json& document) { cutSceneObject = parse(document); });
}

std::vector<CutSceneModel::Entry> CutSceneModel::parse(const json& document) {
  std::vector<Entry> entries;
  for (const json& record : document.at("cutScene")) {
    Entry entry{std::stoi(textOf(record, "level")), textOf(record, "condition"), {}, nullptr};
    if (entry.condition.empty())
      entry.scene = sceneOf(record);
    else
      for (const json& branch : record.at("branch"))
        entry.branches.push_back({textOf(branch, "val"), sceneOf(branch)});
    entries.push_back(std::move(entry));
  }
  return entries;
}
