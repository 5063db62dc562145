#include "engine/storage/PrivateFolder.h"

#include <set>

#include "engine/storage/FileCalls.h"

namespace {

// No file of the user's can have these names, since theirs hold no dot.
const std::string NEW = ".new";
const std::string PREVIOUS = ".previous";
const std::string DAMAGED = ".damaged";

bool isNameCharacter(char c) {
  return (c >= '0' && c <= '9') || (c >= 'A' && c <= 'Z') || (c >= 'a' && c <= 'z') || c == '_' || c == '-';
}

bool isAllowed(const std::string& path) {
  char before = '/';
  for (const char c : path) {
    if (!isNameCharacter(c) && (c != '/' || before == '/')) return false;
    before = c;
  }
  return before != '/';
}

std::string folderOf(const std::string& path) {
  const size_t slash = path.find_last_of('/');
  return slash == std::string::npos ? "" : path.substr(0, slash);
}

}  // namespace

PrivateFolder::PrivateFolder(FileCalls& files) : files_(files) {}

bool PrivateFolder::exists(const std::string& path) const {
  return isAllowed(path) && (files_.exists(path) || files_.exists(path + PREVIOUS));
}

bool PrivateFolder::isReadable(const std::string& folder) const {
  return isAllowed(folder) && files_.isReadable(folder);
}

std::vector<std::string> PrivateFolder::list(const std::string& folder) const {
  if (!isAllowed(folder)) return {};
  std::set<std::string> names;
  for (std::string name : files_.list(folder)) {
    if (name.ends_with(PREVIOUS)) name.resize(name.size() - PREVIOUS.size());
    if (isAllowed(name)) names.insert(std::move(name));
  }
  return {names.begin(), names.end()};
}

std::optional<std::string> PrivateFolder::read(const std::string& path) const {
  if (!isAllowed(path)) return std::nullopt;
  return files_.read(files_.exists(path) ? path : path + PREVIOUS);
}

PrivateFolder::Version PrivateFolder::load(const std::string& path, const Accept& accept,
                                           const Accept& orElse) {
  if (!isAllowed(path)) return Version::none;
  const auto current = files_.read(path), previous = files_.read(path + PREVIOUS);
  if (!current && files_.exists(path)) return Version::unreadable;
  bool isPreviousGood = false;
  for (const Accept* wanted : {&accept, &orElse}) {
    if (!*wanted || isPreviousGood) continue;
    if (current && (*wanted)(*current)) return Version::current;
    if (!previous && files_.exists(path + PREVIOUS)) return Version::unreadable;
    isPreviousGood = previous && (*wanted)(*previous);
  }

  // The next write keeps what it finds here as the previous version, so a damaged file must not stay.
  bool isDone = !current || files_.rename(path, path + DAMAGED);
  if (isPreviousGood) isDone = files_.rename(path + PREVIOUS, path) && isDone;
  // If it failed, the same will be found and tried at the next start.
  static_cast<void>(isDone && files_.flushFolder(folderOf(path)));
  return isPreviousGood ? Version::previous : Version::none;
}

bool PrivateFolder::write(const std::string& path, const std::string& content) {
  if (!isAllowed(path) || !files_.makeFolder(folderOf(path))) return false;
  const bool isThere = files_.exists(path);
  // On a full disk the previous version makes room: what is new is worth more than a spare.
  if (files_.writeFlushed(path + NEW, content) ||
      (isThere && files_.remove(path + PREVIOUS) && files_.writeFlushed(path + NEW, content))) {
    if (isThere) keepPrevious(path);
    if (files_.rename(path + NEW, path)) return files_.flushFolder(folderOf(path));
  }
  static_cast<void>(files_.remove(path + NEW));
  return false;
}

// The file itself stays where it is: at no moment is there none. If there can be no copy, the new content is
// on the disk already, and it would be wrong to throw that away for want of a spare.
void PrivateFolder::keepPrevious(const std::string& path) {
  const std::string previous = path + PREVIOUS;
  if (!files_.remove(previous) || files_.link(path, previous)) return;
  if (const auto content = files_.read(path); !content || !files_.writeFlushed(previous, *content))
    static_cast<void>(files_.remove(previous));
}

bool PrivateFolder::remove(const std::string& path) {
  if (!exists(path)) return true;
  // The file itself comes last: if this is cut short, it is whole or gone.
  bool isGone = true;
  for (const std::string& version : {path + NEW, path + DAMAGED, path + PREVIOUS, path})
    isGone = files_.remove(version) && isGone;
  return isGone && files_.flushFolder(folderOf(path));
}
