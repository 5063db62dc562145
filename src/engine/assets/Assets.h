#pragma once
#include <filesystem>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include <nlohmann/json_fwd.hpp>

#include "engine/display/Picture.h"

class Texture;
namespace pugi {
class xml_document;
}

// The packaged pictures, tables and level files, by name. A path names a folder or a file below the assets
// folder; a table has the name of its file without the ending, a picture the name it has in its atlas.
// Loading is asynchronous; users are counted for each path, so a release right after a load has started takes
// nothing away that this load brings. Sounds and fonts are not its business.
class Assets {
 public:
  struct Options {
    std::filesystem::path folder = besideProgram();
    bool pixels = true;  // false without a window: names and sizes only, shared by all worlds of the process
  };
  explicit Assets(Options options);
  ~Assets();

  // The folder that the build writes for all its presets; the one right beside an installed program.
  static std::filesystem::path besideProgram();
  const std::filesystem::path& folder() const;

  // Puts a file, or all files of a folder, on the list for the next load; this is one use of the path.
  // Missing paths are logged and skipped.
  void enqueue(const std::string& path);
  void enqueue(const std::string& file, const std::string& name);

  // For a path on the list or in: its pages stay ready to be drawn, however long they are unseen, until it is
  // released. For what comes into sight in the middle of play.
  void keepReady(const std::string& path);

  // Loads all that is on the list. `progress` is told growing ratios up to exactly 1, and that one once, also
  // for an empty list or a broken file; never before this call has returned. Loads may overlap. Returns the
  // number of this load.
  int load(std::function<void(double ratio)> progress = {});

  // Gives back one use of a path. Nodes that still show its pictures draw nothing from then on. A stranger's
  // name does nothing.
  void release(const std::string& path);

  // Exact names; null, logged once, when there is none.
  PictureRef picture(const std::string& name) const;
  std::shared_ptr<const pugi::xml_document> xml(const std::string& name) const;
  std::shared_ptr<const nlohmann::json> json(const std::string& name) const;
  // Hands a table to `take`, if there is one. What is wrong with it is thrown on with its name.
  void readTable(const std::string& name, const std::function<void(const nlohmann::json&)>& take) const;
  bool has(const std::string& picture) const;
  // Grows whenever pictures come or go: who keeps some then has to look for them anew.
  int changes() const;
  // By the beginning of the name, matched by case, sorted without regard to it.
  std::vector<PictureRef> pictures(std::string_view prefix) const;
  std::vector<std::string> pictureNames(std::string_view prefix) const;
  // Pictures that were asked for in vain.
  const std::vector<std::string>& missing() const;

  // Makes the GPU texture while a load is under way, so that no frame of play has to; the renderer sets it.
  std::function<void(const Texture&)> upload;

  // Takes over what the workers have decoded, a slice in each step. Runs on no clock that a game can purge.
  void step();
  // Waits until nothing is being loaded, and takes it all over: for the first picture, and for tools in which
  // each load must last the same number of steps.
  void finishLoading();

 private:
  struct Data;
  std::unique_ptr<Data> data_;
};
