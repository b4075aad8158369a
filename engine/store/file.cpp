/*
 * Finds, reads, replaces and deletes files, and keeps the folders that the application uses.
 * Queries answer a failure with false, 0 or an empty result, while writeAll(), makeFolder() and
 * deleteTree() throw FileError. writeAll() fills a file beside the target and renames it;
 * removeLeftovers() deletes such files when the process that wrote them is gone.
 */
#include "engine/store/file.h"

#include <fcntl.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cerrno>
#include <charconv>
#include <csignal>
#include <cstdio>
#include <cstdlib>
#include <filesystem>

#include "engine/codec/encoding.h"

namespace engine {
namespace fs = std::filesystem;
namespace {

struct Folders {
  File application, storage, home;
};
Folders& folders() {
  static auto* all = [] {
    auto* start = new Folders;
    std::error_code none;
    start->application = File(fs::read_symlink("/proc/self/exe", none).parent_path().string());
    return start;
  }();
  return *all;
}

Text environment(const char* name) {
  const char* value = std::getenv(name);
  return value ? value : "";
}

// The default argument reads errno at the call, before building the message can change it.
[[noreturn]] void fail(const char* what, const File& file, int error = errno) {
  throw FileError(Text(what) + " " + file.path() + ": " + std::strerror(error));
}

// write() may accept only a part: of 10 bytes it may take 4, and the next turn offers the other 6.
// An interrupted call counts as 0 bytes.
bool writeTo(int fd, ByteView bytes) {
  while (!bytes.empty()) {
    ssize_t count = ::write(fd, bytes.data(), bytes.size());
    if (count < 0 && errno != EINTR) return false;
    bytes = bytes.subspan(static_cast<std::size_t>(std::max<ssize_t>(count, 0)));
  }
  return true;
}

struct Descriptor {
  int fd;
  ~Descriptor() {
    if (fd >= 0) ::close(fd);
  }
};

// Makes a rename in the folder durable. Fails silently on file systems that do not support it.
void syncFolder(const File& folder) {
  const Descriptor names{::open(folder.path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)};
  if (names.fd >= 0) ::fsync(names.fd);
}

}  // namespace

// An empty path stays empty instead of becoming the working directory. The final slash is removed
// so that "/a/b/" and "/a/b" are equal; the root keeps its own.
File::File(std::string_view path) {
  if (!path.empty()) path_ = fs::absolute(fs::path(path)).lexically_normal().string();
  if (path_.size() > 1 && path_.ends_with('/')) path_.pop_back();
}

std::optional<File> File::fromAddress(std::string_view address) {
  address = address.substr(0, address.find('?'));
  std::size_t colon = address.find_first_of(":/");
  if (colon == address.npos || address[colon] == '/') return application().resolve(address);
  if (!address.starts_with("file:")) return {};
  address.remove_prefix(5);
  if (address.starts_with("//")) address.remove_prefix(std::min(address.find('/', 2), address.size()));
  return File(urlDecode(address));
}

File& File::application() { return folders().application; }
File File::storage() {
  if (folders().storage.path().empty()) setFolders(folders().application.name());
  return folders().storage;
}
File File::home() {
  // Called for its side effect: it sets both folders if setFolders() has not run yet.
  storage();
  return folders().home;
}
void File::setFolders(std::string_view name, std::string_view userFolder) {
  if (!userFolder.empty()) {
    folders().home = File(userFolder);
    folders().storage = folders().home.resolve("storage");
    return;
  }
  folders().home = File(environment("HOME"));
  Text data = environment("XDG_DATA_HOME");
  // A relative XDG_DATA_HOME is ignored. With neither variable pointing elsewhere, the name "game"
  // gives .local/share/game in the home folder.
  folders().storage =
      (data.starts_with('/') ? File(data) : folders().home.resolve(".local/share")).resolve(name);
}

// An absolute path replaces this one instead of being appended.
File File::resolve(std::string_view path) const { return File((fs::path(path_) / fs::path(path)).string()); }
File File::parent() const { return File(fs::path(path_).parent_path().string()); }

// Symbolic links are resolved in both paths, of which the last parts need not exist. The slash
// added to the base keeps "/data/ab" from counting as inside "/data/a"; a folder is not inside
// itself either.
bool File::isInside(const File& folder) const {
  std::error_code error;
  Text place = fs::weakly_canonical(path_, error).string();
  Text base = error ? Text() : fs::weakly_canonical(folder.path_, error).string();
  if (error || base.empty()) return false;
  if (!base.ends_with('/')) base += '/';
  return place.starts_with(base);
}

Text File::name() const { return fs::path(path_).filename().string(); }
Text File::extension() const {
  Text dotted = fs::path(path_).extension().string();
  // The check is needed because substr(1) of an empty text throws.
  return dotted.empty() ? dotted : dotted.substr(1);
}
Text File::url() const { return "file://" + urlEncode(path_, "/"); }

bool File::exists() const { return ::access(path_.c_str(), F_OK) == 0; }
bool File::isDirectory() const {
  std::error_code none;
  return fs::is_directory(path_, none);
}
bool File::isHidden() const { return name().starts_with('.'); }
i64 File::size() const {
  std::error_code error;
  auto size = fs::file_size(path_, error);
  return error ? 0 : static_cast<i64>(size);
}
i64 File::freeSpace() const {
  // The path may not exist yet, so the nearest existing folder above it is asked.
  File place = *this;
  while (!place.exists() && place.path_.size() > 1) place = place.parent();
  std::error_code error;
  auto space = fs::space(place.path_, error);
  return error ? 0 : static_cast<i64>(space.available);
}
std::vector<File> File::list() const {
  std::vector<File> files;
  std::error_code error;
  for (fs::directory_iterator at(path_, error), end; !error && at != end; at.increment(error))
    files.emplace_back(at->path().string());
  // The file system returns entries in no particular order.
  std::sort(files.begin(), files.end(), [](const File& a, const File& b) { return a.path_ < b.path_; });
  return files;
}

std::optional<Bytes> File::readAll() const {
  Descriptor file{::open(path_.c_str(), O_RDONLY | O_CLOEXEC)};
  struct stat status {};
  // A folder can be opened for reading too, so the type has to be checked.
  if (file.fd < 0 || ::fstat(file.fd, &status) != 0 || !S_ISREG(status.st_mode)) return {};
  // For 100 bytes the buffer has 101: the first read fills 100, and the second returns 0 without
  // the buffer having to grow.
  Bytes bytes(static_cast<std::size_t>(status.st_size) + 1);  // the extra byte detects the end of the file
  for (std::size_t have = 0;;) {
    // The file is growing, or is a special file without a size.
    if (have == bytes.size()) bytes.resize(2 * have + 4096);
    ssize_t count = ::read(file.fd, bytes.data() + have, bytes.size() - have);
    if (count < 0 && errno != EINTR) return {};
    if (count == 0) {
      bytes.resize(have);
      return bytes;
    }
    have += static_cast<std::size_t>(std::max<ssize_t>(count, 0));
  }
}

void File::writeAll(ByteView bytes, bool lasting) const {
  parent().makeFolder();
  // It lies in the same folder because rename() cannot cross file systems. Process 812 writes
  // "save.xml~812" for "save.xml".
  Text aside = path_ + "~" + std::to_string(::getpid());
  Descriptor file{::open(aside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600)};
  // The data must reach the disk before the rename, or a power failure could leave the new name
  // with incomplete content.
  bool written = file.fd >= 0 && writeTo(file.fd, bytes) && (!lasting || ::fdatasync(file.fd) == 0);
  if (written && ::rename(aside.c_str(), path_.c_str()) == 0) {
    if (lasting) syncFolder(parent());
    return;
  }
  // Saved because unlink() may change errno.
  int error = errno;
  ::unlink(aside.c_str());
  fail("Cannot write", *this, error);
}

void removeLeftovers(const File& folder) {
  std::error_code error;
  for (fs::recursive_directory_iterator at(folder.path(), error), end; !error && at != end;
       at.increment(error)) {
    const Text name = at->path().filename().string();
    const std::size_t mark = name.rfind('~');
    if (mark == Text::npos) continue;
    pid_t writer = 0;
    const char* last = name.data() + name.size();
    // Only a number after the mark qualifies, so "notes~old" stays. "notes~" leaves writer at 0,
    // and kill() would take 0 or a negative number for a group of processes.
    if (std::from_chars(name.data() + mark + 1, last, writer).ptr != last || writer <= 0) continue;
    // Signal 0 only tests whether the process exists. Other errors, such as a missing permission,
    // mean that it does, so the file stays.
    if (::kill(writer, 0) != 0 && errno == ESRCH) ::unlink(at->path().c_str());
  }
}

void File::makeFolder() const {
  // Found before anything is created, so that the loop below visits only new folders. If /home/a
  // exists, then for /home/a/b/c it handles c and b.
  File known = *this;
  while (!known.exists() && known != known.parent()) known = known.parent();
  std::error_code error;
  fs::create_directories(path_, error);
  // Another process may have made the folder in the meantime, which is no failure.
  if (error && !isDirectory()) fail("Cannot make the folder", *this, error.value());
  for (File made = *this; made != known; made = made.parent()) {
    // Its files are named after accounts, which other users of the computer need not know.
    if (made == folders().storage) ::chmod(made.path_.c_str(), 0700);
    // The entry of a new folder is stored in its parent, so the parent is synced.
    syncFolder(made.parent());
  }
}

// Returns false if there was nothing to delete. Symbolic links are removed, not followed.
bool File::deleteTree() const {
  std::error_code error;
  auto count = fs::remove_all(path_, error);
  if (error) fail("Cannot delete", *this, error.value());
  return count > 0;
}

}  // namespace engine
