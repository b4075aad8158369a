#pragma once
#include <optional>
#include <stdexcept>
#include <string_view>

#include "engine/core/bytes.h"

namespace engine {

struct FileError : std::runtime_error {
  using std::runtime_error::runtime_error;
};

// A place in the file system. Looking at what is not there is no error; a write that fails throws FileError.
//   File::storage().resolve("version/version.xml").writeAll(xml.toText());
class File {
 public:
  File() = default;
  explicit File(std::string_view path);  // relative ones begin at the working directory
  // An address without a scheme is a file of the application; what follows its "?" is ignored. None for web
  // addresses.
  static std::optional<File> fromAddress(std::string_view address);

  static File& application();  // what was installed with the client
  static File storage();       // what the client keeps for itself
  static File home();          // the player's own folder
  // Everything that is written lies under userFolder, when it is given, else in the system's place for data
  // under `name`. To be called before anything is stored.
  static void setFolders(std::string_view name, std::string_view userFolder = {});

  File resolve(std::string_view path) const;  // an absolute path stands for itself
  File parent() const;
  // Whether the place lies in the folder once links are followed; ask this of every path that came from
  // outside.
  bool isInside(const File& folder) const;

  const Text& path() const { return path_; }
  Text name() const;
  Text extension() const;  // without the dot
  Text url() const;        // "file:///...", with everything unusual escaped
  bool exists() const;
  bool isDirectory() const;
  bool isHidden() const;
  i64 size() const;
  i64 freeSpace() const;           // bytes left where the place is or would be
  std::vector<File> list() const;  // what lies in a folder, by name

  std::optional<Bytes> readAll() const;  // none when missing or not readable
  // Replaces the file as a whole or, when that fails, not at all. Makes the folders above it. A lasting write
  // waits until the device holds it, so that it survives a power cut as well.
  void writeAll(ByteView bytes, bool lasting = false) const;
  void writeAll(std::string_view text, bool lasting = false) const { writeAll(bytesOf(text), lasting); }
  void makeFolder() const;
  // A file, or a folder with all that it holds; links are removed, never followed. False when nothing was
  // there.
  bool deleteTree() const;

  bool operator==(const File&) const = default;

 private:
  Text path_;
};

}  // namespace engine
