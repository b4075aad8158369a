#pragma once
#include <optional>
#include <stdexcept>
#include <string_view>

#include "engine/core/bytes.h"

namespace engine {

struct FileError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// A path in the file system. Queries about a missing file are no errors; a failed write throws FileError.
//   File::storage().resolve("version/version.xml").writeAll(xml.toText());
class File {
 public:
  File() = default;
  explicit File(std::string_view path);  // relative to the working directory
  // For addresses without a scheme, which are files of the application (a query string is ignored), and for
  // "file:" addresses. Empty for web addresses.
  static std::optional<File> fromAddress(std::string_view address);

  static File& application();  // the folder with the client's installed files
  static File storage();       // the folder for the client's own data
  static File home();          // the user's home folder
  // Sets where the client stores its data: userFolder if given, otherwise the system's data folder for
  // `name`. Call it before anything is stored.
  static void setFolders(std::string_view name, std::string_view userFolder = {});

  File resolve(std::string_view path) const;  // an absolute path is returned unchanged
  File parent() const;
  // True if the path lies inside the folder after symbolic links are resolved. Check it for every path that
  // comes from outside.
  bool isInside(const File& folder) const;

  const Text& path() const { return path_; }
  Text name() const;
  Text extension() const;  // without the dot
  Text url() const;        // "file:///...", percent-encoded
  bool exists() const;
  bool isDirectory() const;
  bool isHidden() const;
  i64 size() const;
  i64 freeSpace() const;           // in bytes, on the file system of this path
  std::vector<File> list() const;  // entries of a folder, sorted by name

  std::optional<Bytes> readAll() const;  // empty if missing or unreadable
  // Replaces the whole file, or leaves it unchanged if that fails. Creates missing parent folders. A lasting
  // write is synced to the device, so that it survives a power failure.
  void writeAll(ByteView bytes, bool lasting = false) const;
  void writeAll(std::string_view text, bool lasting = false) const { writeAll(bytesOf(text), lasting); }
  void makeFolder() const;
  // Deletes a file, or a folder with its contents; symbolic links are deleted, not followed. Returns false if
  // nothing existed.
  bool deleteTree() const;

  bool operator==(const File&) const = default;

 private:
  Text path_;
};

// Deletes temporary files below the folder that killed processes have left behind.
void removeLeftovers(const File& folder);

}  // namespace engine
