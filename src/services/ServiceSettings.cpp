#include "services/ServiceSettings.h"

#include <fstream>
#include <iostream>

#include <nlohmann/json.hpp>

ServiceConfiguration readServiceSettings(const std::filesystem::path& file) {
  std::ifstream in(file);
  const auto table = nlohmann::json::parse(in, nullptr, false);
  if (!table.is_object()) {
    std::cerr << file.string() << " can't be read: reports, sharing and rating are off\n";
    return {};
  }
  const auto text = [&](const char* name) {
    const auto entry = table.find(name);
    return entry != table.end() && entry->is_string() ? entry->get<std::string>() : std::string();
  };
  const auto page = [&](const char* name) {
    const std::string address = text(name);
    if (address.empty() || address.starts_with("https://")) return address;
    std::cerr << file.string() << ": " << name << " must begin with https://\n";
    return std::string();
  };
  return {.appId = text("appId"),
          .facebookId = text("facebookId"),
          .trackingId = text("trackingId"),
          .flurryId = text("flurryId"),
          .reportsFile = text("reportsFile"),
          .playStore = page("playStore"),
          .appStore = page("appStore"),
          .amazonStore = page("amazonStore"),
          .webSite = page("webSite"),
          .socialPage = page("socialPage"),
          .iconPicture = page("iconPicture")};
}
