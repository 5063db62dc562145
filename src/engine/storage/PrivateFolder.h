#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

class FileCalls;

// Small files that must never be lost, each written and read whole. Whatever happens while a file is written
// (a full disk, a killed program, a cut of the power), afterwards it holds its old content or its new one.
// The content before the last write is kept beside it.
//
// A path is one or more names with "/" between them; a name is made of letters, digits, "_" and "-". Any
// other path is refused: nothing is found there and nothing can be written there.
class PrivateFolder {
 public:
  explicit PrivateFolder(FileCalls& files);

  bool exists(const std::string& path) const;
  // False while a folder can't be looked into. `list` finds nothing there, but all may be in place.
  bool isReadable(const std::string& folder) const;
  // In the order of the alphabet.
  std::vector<std::string> list(const std::string& folder) const;
  std::optional<std::string> read(const std::string& path) const;

  enum class Version { none, current, previous, unreadable };
  using Accept = std::function<bool(const std::string&)>;
  // Offers the file's content to `accept`, and the previous one if that refuses or if the file is missing. If
  // neither will do, `orElse` is asked in the same way.
  // What was refused is set aside under another name, and the previous version takes its place. A version
  // that can't be read now is no damaged one: if it is needed, all stays as it is for another time.
  Version load(const std::string& path, const Accept& accept, const Accept& orElse = {});

  // Makes missing folders. On failure the old content stands, or the new one if only the last flush failed;
  // the next write tries everything again.
  [[nodiscard]] bool write(const std::string& path, const std::string& content);
  // Removes all versions. True if there are none.
  [[nodiscard]] bool remove(const std::string& path);

 private:
  void keepPrevious(const std::string& path);

  FileCalls& files_;
};
