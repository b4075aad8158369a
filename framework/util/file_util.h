#pragma once
#include <concepts>

#include "engine/codec/xml.h"
#include "engine/store/file.h"
#include "framework/core/responder/action.h"

namespace framework {

// A file, or a path that begins at the installation directory.
struct FilePlace : File {
  FilePlace(File file) : File(std::move(file)) {}
  template <std::convertible_to<std::string_view> T>
  FilePlace(const T& path) : File(File::application().resolve(path)) {}
};

class FileUtil {
 public:
  static File applicationRoot() { return File::application(); }
  static File getFile(std::string_view path, std::string_view prefix = {});
  static std::optional<Bytes> readFile(const FilePlace& file) { return file.readAll(); }
  // Replaces the file as a whole and makes the folders above it.
  static File writeFile(const FilePlace& file, ByteView content = {});
  static File writeFile(const FilePlace& file, std::string_view text);
  static File writeFile(const FilePlace& file, const Xml& xml);
  static File writeFile(const FilePlace& file, const File& source);
  static bool deleteFile(const FilePlace& file) {
    return file.deleteTree();
  }  // a folder with all that it holds
  static Bytes readBytesFromXML(const Xml& xml);

  // The files under a folder, depth first. The filter names the extensions to take, one after another. Of the
  // folders in dicFilters only the target one is entered.
  static List<File> scanDictionary(const FilePlace& folder, std::string_view extensionFilter = {},
                                   const List<Text>& dicFilters = {}, std::string_view targetDicFilter = {});
};

}  // namespace framework
