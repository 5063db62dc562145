#pragma once
#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include <nlohmann/json_fwd.hpp>

#include "engine/display/Picture.h"
#include "engine/display/Texture.h"

namespace pugi {
class xml_document;
}

// What one path of the assets folder holds, read and decoded. Knows no other package.
struct Package {
  struct Page {
    std::filesystem::path file;
    int width = 0, height = 0;
    Pixels pixels;  // until the renderer has taken them
  };
  std::vector<std::shared_ptr<Page>> pages;
  std::vector<std::shared_ptr<Picture>> pictures;
  std::vector<std::size_t> pageOf;  // for each picture
  std::map<std::string, std::shared_ptr<const pugi::xml_document>> xml;
  std::map<std::string, std::shared_ptr<const nlohmann::json>> json;
};

// Reads a file, or all files of a folder. `name` replaces the name of a single file. A damaged file is logged
// and left out.
std::shared_ptr<Package> readPackage(const std::filesystem::path& path, const std::string& name, bool pixels);

// Logged and transparent when the file can't be read.
Pixels readPage(const Package::Page& page);
