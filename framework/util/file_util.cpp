/*
 * Resolves, writes and lists files for callers that pass either a File or a path. The writeFile()
 * overloads convert their content to bytes and end in the first one, which does the writing.
 */
#include "framework/util/file_util.h"

#include <filesystem>

namespace framework {

File FileUtil::getFile(std::string_view path, std::string_view prefix) {
  // The prefix is joined without a separator, so a folder prefix has to bring its own slash.
  return File::application().resolve(Text(prefix).append(path));
}

File FileUtil::writeFile(const FilePlace& file, ByteView content) {
  file.writeAll(content);
  return file;
}
File FileUtil::writeFile(const FilePlace& file, std::string_view text) {
  return writeFile(file, bytesOf(text));
}
File FileUtil::writeFile(const FilePlace& file, const Xml& xml) { return writeFile(file, xml.toText()); }
File FileUtil::writeFile(const FilePlace& file, const File& source) {
  return writeFile(file, source.readAll().value_or(Bytes()));
}

Bytes FileUtil::readBytesFromXML(const Xml& xml) {
  // An element with children gives its whole markup, one without gives just its text.
  Text text = xml.first() ? xml.toText() : Text(xml.text());
  return {text.begin(), text.end()};
}

// Skips symbolic links, which may lead out of the folder or form a cycle.
List<File> FileUtil::scanDictionary(const FilePlace& folder, std::string_view extensionFilter,
                                    const List<Text>& dicFilters, std::string_view targetDicFilter) {
  List<File> found;
  auto isAlternative = [&](const Text& name) {
    // With dicFilters a, b and target a, folder b is skipped while a and unlisted folders are
    // entered. Without a target nothing is skipped here.
    return !targetDicFilter.empty() && name != targetDicFilter &&
           std::find(dicFilters.begin(), dicFilters.end(), name) != dicFilters.end();
  };
  auto walk = [&](auto& self, const File& directory) -> void {
    for (const File& entry : directory.list()) {
      if (std::filesystem::is_symlink(entry.path())) continue;
      Text name = entry.name(), extension = entry.extension();
      if (!entry.isDirectory()) {
        // A file without an extension passes only when the filter is empty.
        if (extensionFilter.empty() ||
            (!extension.empty() && extensionFilter.find(extension) != extensionFilter.npos))
          found.push_back(entry);
      } else if (name.find("svn") == name.npos && !isAlternative(name)) {
        self(self, entry);
      }
    }
  };
  walk(walk, folder);
  return found;
}

}  // namespace framework
