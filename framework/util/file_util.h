#pragma once
#include <concepts>

#include "engine/codec/xml.h"
#include "engine/store/file.h"
#include "framework/core/responder/action.h"

namespace framework {

// A file, or a path relative to the installation directory.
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
  // Replaces the file atomically and creates missing folders.
  static File writeFile(const FilePlace& file, ByteView content = {});
  static File writeFile(const FilePlace& file, std::string_view text);
  static File writeFile(const FilePlace& file, const Xml& xml);
  static File writeFile(const FilePlace& file, const File& source);
  // Deletes a folder with its whole content.
  static bool deleteFile(const FilePlace& file) { return file.deleteTree(); }
  static Bytes readBytesFromXML(const Xml& xml);

  // Lists the files in a folder recursively, depth first. extensionFilter names the accepted extensions, one
  // after another. Of the folders named in dicFilters, only the target one is entered.
  static List<File> scanDictionary(const FilePlace& folder, std::string_view extensionFilter = {},
                                   const List<Text>& dicFilters = {}, std::string_view targetDicFilter = {});
};

}  // namespace framework
