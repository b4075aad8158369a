/*
 * Serves what a client loads before it logs in: the server list for each language, the login
 * address of a chosen server, and the files under update/ with their version list and checksums.
 * The lists are put together anew for each request from the files on disk and the tables in the
 * code, so a changed file shows without a restart. web.url() has to end with a slash, because
 * paths are appended to it directly.
 */
#include "engine/codec/encoding.h"
#include "engine/codec/xml.h"
#include "engine/store/file.h"
#include "framework/util/string_util.h"
#include "realm/features/campaigns/tutorialGuide/lessons.h"
#include "realm/server/paid_actions.h"
#include "realm/server/realm.h"

// What a client asks before it has chosen a server: the list of servers, and the files that have changed.

namespace realm {
namespace {

// A file that cannot be read gives an empty text, the same as an empty file.
Text readText(const File& file) {
  auto bytes = file.readAll();
  return bytes ? Text(textOf(*bytes)) : Text();
}

// Calls found(file, path below the folder) for everything in it.
template <class F>
void eachFile(const File& folder, const F& found, const Text& path = {}) {
  // Folders are entered but not reported themselves. A file a.xml in the subfolder media is passed
  // on as "media/a.xml".
  for (const File& file : folder.list()) {
    Text name = path + file.name();
    file.isDirectory() ? eachFile(file, found, name + "/") : found(file, name);
  }
}

Text versionFile(const File& update, const Text& address) {
  Xml version = Xml::element("version");
  version.set("resourceRoot", address).set("checkMd5", "1").set("skipFailed", "1");
  version.set("langs", "en_US,zh_CN,zh_TW").set("platforms", "pc,andriod,andriod2,ios");
  version.append("Library");
  // All files belong to a single update with the number 1.
  Xml newest = version.append("Updates").append("update").set("vnumber", "1");
  eachFile(update, [&](const File& file, const Text& path) {
    // Cuts the file's name off the path: "media/a.xml" has 11 characters and "a.xml" 5, which
    // leaves "media/". A file at the top gets an empty folder.
    Text folder = path.substr(0, path.size() - file.name().size());
    newest.append("paths").set("root", folder).set("files", file.name());
  });
  return version.toText();
}

Text checksums(const File& update) {
  Xml list = Xml::element("list");
  eachFile(update, [&](const File& file, const Text& path) {
    // The path has the same form as in versionFile(), relative to the update folder and with
    // slashes.
    list.append("path").set("url", path).set("md5", md5(bytesOf(readText(file))));
  });
  return list.toText();
}

}  // namespace

ANSWERS {
  const File folder = File::application();

  for (const Text language : {"en_US", "zh_CN", "zh_TW"}) {
    const File sheets = folder.resolve("media/" + language + "/config");
    web.serve("/" + language + "/", sheets);
    // language and sheets are captured by value, because the handler runs long after this round of
    // the loop has ended.
    auto services = [&web, language, sheets](const WebRequest&) {
      // Parsed afresh for each request, so the elements added below do not pile up.
      Xml list = Xml::parse(readText(sheets.resolve("service.xml")));
      list.first("global").set("servNoteUrl", web.url() + language + "/notices.json");
      Xml actions = list.append("paidActions");
      for (auto [name, number] : PAID_ACTIONS)
        actions.append("action").set("name", name).set("number", std::to_string(number));
      // The sheet names a fixed local address, which gives way to the one under which the realm is
      // reached now.
      return StringUtil::replace(list.toText(), "http://127.0.0.1:8080/", web.url());
    };
    web.on("/" + language + "/service.xml", services);
    // The same list again, but encoded as Base64.
    web.on("/" + language + "/ios/service.xml",
           [services](const WebRequest& request) { return toBase64(bytesOf(services(request))); });
  }
  web.on("/server/", [&server, &web](const WebRequest& request) -> WebAnswer {
    if (!request.path.ends_with("/media/config.xml")) return WebAnswer::notFound();
    noteServerAskedFor(request.path);
    constexpr int NOBODY = 1;  // listens there
    // The slash at the end keeps a server such as 60 from counting as closed. Logging in to server
    // 6 fails, because its port leads nowhere.
    const bool isClosed = request.path.starts_with("/server/6/");
    const Text port = std::to_string(isClosed ? NOBODY : server.port());
    return "<config><LoginAddress>127.0.0.1</LoginAddress><LoginPort>" + port + "</LoginPort><LoginPorts>" +
           port + "</LoginPorts><StrategyAddress>" + web.url() + "guide/</StrategyAddress></config>";
  });

  // Whatever lies in update/ is newer than what the client was packed with.
  web.on("/update/", [&web, update = folder.resolve("update")](const WebRequest& request) -> WebAnswer {
    // Both lists are made on request, so they are dealt with before the path is looked up as a
    // file.
    if (request.path.starts_with("/update/version/")) return versionFile(update, web.url() + "update/");
    if (request.path.ends_with("/Md5List.xml")) return checksums(update);
    // "/update/" has 8 characters, so "/update/media/a.xml" becomes "media/a.xml", the path that
    // the lists give.
    return WebAnswer::file(update, request.path.substr(8));
  });

  const File pages = folder.resolve("pages");
  web.serve("/", pages);
  web.on("/guide/", [pages](const WebRequest&) { return WebAnswer::file(pages, "guide.html"); });
}

}  // namespace realm
