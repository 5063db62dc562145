#pragma once

#include <functional>
#include <map>
#include <memory>

#include "engine/storage/FileCalls.h"

// A disk in memory on which any call can fail, and whose power can be cut. Like a real one it may have
// written any of the changed names by then, in any combination, except after a flush of the folder.
class BreakableDisk : public FileCalls {
 public:
  // Counts the calls that change something. The one with this number fails, halfway if it writes.
  int failingCall = 0;
  // All calls from this one on fail, too.
  bool isPowerCut = false;
  bool hasLinks = true;
  int calls = 0;

  size_t unflushedChanges() const { return changes_.size(); }

  // The power comes back: of the changes that were never flushed, those with a bit in `written` are there.
  void restart(unsigned written) {
    for (size_t i = 0; i < changes_.size(); i++)
      if (written >> i & 1) changes_[i](flushed_);
    now_ = flushed_;
    changes_.clear();
    failingCall = calls = 0;
    isPowerCut = false;
  }

  bool exists(const std::string& path) override { return now_.contains(path); }
  std::optional<std::string> read(const std::string& path) override {
    return now_.contains(path) ? std::optional(*now_[path]) : std::nullopt;
  }
  bool isReadable(const std::string&) override { return true; }
  std::vector<std::string> list(const std::string& folder) override {
    std::vector<std::string> names;
    for (const auto& [path, content] : now_)
      if (path.starts_with(folder + "/")) names.push_back(path.substr(folder.size() + 1));
    return names;
  }

  bool makeFolder(const std::string&) override { return works(); }
  bool writeFlushed(const std::string& path, const std::string& content) override {
    const bool isWhole = works();
    if (!isWhole && isPowerCut && calls > failingCall) return false;
    // Writing into a file that is there already spoils it under all its names.
    if (!now_.contains(path)) {
      const auto file = std::make_shared<std::string>();
      change([=](Names& names) { names[path] = file; });
    }
    *now_[path] = isWhole ? content : content.substr(0, content.size() / 2);
    return isWhole;
  }
  bool link(const std::string& path, const std::string& secondPath) override {
    if (!works() || !hasLinks || !now_.contains(path) || now_.contains(secondPath)) return false;
    change([=, file = now_[path]](Names& names) { names[secondPath] = file; });
    return true;
  }
  bool rename(const std::string& path, const std::string& newPath) override {
    if (!works() || !now_.contains(path)) return false;
    change([=, file = now_[path]](Names& names) {
      names[newPath] = file;
      names.erase(path);
    });
    return true;
  }
  bool remove(const std::string& path) override {
    if (!works()) return false;
    if (now_.contains(path)) change([=](Names& names) { names.erase(path); });
    return true;
  }
  bool flushFolder(const std::string&) override {
    if (!works()) return false;
    flushed_ = now_;
    changes_.clear();
    return true;
  }

 private:
  using Names = std::map<std::string, std::shared_ptr<std::string>>;

  bool works() {
    calls++;
    return calls != failingCall && !(isPowerCut && calls > failingCall);
  }
  void change(std::function<void(Names&)> apply) {
    apply(now_);
    changes_.push_back(std::move(apply));
  }

  Names now_;
  Names flushed_;
  std::vector<std::function<void(Names&)>> changes_;
};
