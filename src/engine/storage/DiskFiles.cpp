#include "engine/storage/DiskFiles.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <csignal>
#include <cstdio>
#include <filesystem>
#include <utility>

namespace {

// Who has once played as root must find the files readable afterwards. The folder above keeps strangers out.
constexpr int READABLE = 0644;

// No file of ours comes near this. Of a larger one, the beginning shows as well that it is damaged.
constexpr size_t MOST = 16 << 20;

// Closes on every way out. Who has written must close by hand, since only the result of the last close tells
// whether everything has arrived.
class Descriptor {
 public:
  Descriptor(const std::string& path, int flags)
      : number_(::open(path.c_str(), flags | O_CLOEXEC, READABLE)) {}
  ~Descriptor() {
    if (number_ >= 0) ::close(number_);
  }
  Descriptor(const Descriptor&) = delete;
  Descriptor& operator=(const Descriptor&) = delete;

  bool isOpen() const { return number_ >= 0; }
  int number() const { return number_; }
  bool close() { return ::close(std::exchange(number_, -1)) == 0; }

 private:
  int number_;
};

bool writeAll(int descriptor, const std::string& content) {
  size_t done = 0;
  while (done < content.size()) {
    const ssize_t count = ::write(descriptor, content.data() + done, content.size() - done);
    if (count < 0 && errno == EINTR) continue;
    if (count <= 0) return false;
    done += static_cast<size_t>(count);
  }
  return true;
}

// A link that leads nowhere stands for a disk that is still to come.
bool awaitsDisk(std::filesystem::path path) {
  std::error_code unknown;
  for (; path.has_relative_path(); path = path.parent_path())
    if (std::filesystem::is_symlink(path, unknown)) return !std::filesystem::exists(path, unknown);
  return false;
}

}  // namespace

DiskFiles::DiskFiles(std::string root) : root_(std::move(root)) {
  if (!root_.empty() && root_.back() != '/') root_ += '/';
  // Where the size of files is limited, the write shall fail, and not the program end.
  std::signal(SIGXFSZ, SIG_IGN);
}

DiskFiles::~DiskFiles() {
  if (claim_ >= 0) ::close(claim_);
}

bool DiskFiles::claim() {
  makeRoot();
  if (claim_ < 0) claim_ = ::open(root_.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
  for (int tries = 20; ::flock(claim_, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK; tries--) {
    if (tries == 0) return false;
    ::usleep(50000);
  }
  return true;
}

// Only its owner may enter.
void DiskFiles::makeRoot() {
  std::error_code failure;  // whoever wants to write there will see it
  std::filesystem::create_directories(std::filesystem::path(root_).parent_path().parent_path(), failure);
  ::mkdir(root_.c_str(), 0700);
}

bool DiskFiles::exists(const std::string& path) {
  struct stat found;
  return ::lstat((root_ + path).c_str(), &found) == 0 || (errno != ENOENT && errno != ENOTDIR);
}

std::optional<std::string> DiskFiles::read(const std::string& path) {
  // A pipe would have the game wait until somebody writes into it.
  struct stat found;
  if (::stat((root_ + path).c_str(), &found) == 0 && !S_ISREG(found.st_mode)) return std::string();
  const Descriptor file(root_ + path, O_RDONLY);
  if (!file.isOpen()) return std::nullopt;
  std::string content;
  char part[16384];
  while (content.size() < MOST) {
    const ssize_t count = ::read(file.number(), part, sizeof part);
    if (count < 0 && errno == EINTR) continue;
    // A broken place on the disk stays broken: the part that can be read shows that the file is damaged.
    if (count < 0) return errno == EIO ? std::optional(content) : std::nullopt;
    if (count == 0) return content;
    content.append(part, static_cast<size_t>(count));
  }
  return content;
}

bool DiskFiles::isReadable(const std::string& folder) {
  // The dot asks for the right to enter, too: without it there are names, but no files.
  return Descriptor(root_ + folder + "/.", O_RDONLY | O_DIRECTORY).isOpen() ||
         (!exists(folder) && !awaitsDisk(root_ + folder));
}

std::vector<std::string> DiskFiles::list(const std::string& folder) {
  std::vector<std::string> names;
  std::error_code failure;
  for (std::filesystem::directory_iterator entry(root_ + folder, failure), end; !failure && entry != end;
       entry.increment(failure)) {
    std::error_code unknown;
    if (entry->is_regular_file(unknown)) names.push_back(entry->path().filename().string());
  }
  return names;
}

bool DiskFiles::makeFolder(const std::string& folder) {
  makeRoot();
  std::error_code failure;
  const bool isNew = std::filesystem::create_directories(root_ + folder, failure);
  if (failure) return false;
  const size_t slash = folder.find_last_of('/');
  return !isNew || flushFolder(slash == std::string::npos ? "" : folder.substr(0, slash));
}

bool DiskFiles::writeFlushed(const std::string& path, const std::string& content) {
  // Never into something that is there already: it may be a pipe, or have a second name.
  ::unlink((root_ + path).c_str());
  Descriptor file(root_ + path, O_WRONLY | O_CREAT | O_EXCL);
  return file.isOpen() && writeAll(file.number(), content) && ::fsync(file.number()) == 0 && file.close();
}

bool DiskFiles::link(const std::string& path, const std::string& secondPath) {
  return ::link((root_ + path).c_str(), (root_ + secondPath).c_str()) == 0;
}

bool DiskFiles::rename(const std::string& path, const std::string& newPath) {
  return std::rename((root_ + path).c_str(), (root_ + newPath).c_str()) == 0;
}

bool DiskFiles::remove(const std::string& path) {
  return ::unlink((root_ + path).c_str()) == 0 || errno == ENOENT;
}

bool DiskFiles::flushFolder(const std::string& folder) {
  const Descriptor directory(root_ + folder, O_RDONLY | O_DIRECTORY);
  if (!directory.isOpen()) return false;
  // Some file systems have nothing to flush here and say so.
  return ::fsync(directory.number()) == 0 || errno == EINVAL;
}
