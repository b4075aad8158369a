/*
 * Loads the list of game servers and settings into the shared services() and answers questions
 * about it. loadServices uses one lasting ListLoader: start picks the address, checkWebStatus
 * tests whether it can be reached, startLoad downloads, onAnswer parses and filters, and store
 * fills services(). The getters read that state, so they need a finished load; getServerDataByUrl
 * also records the chosen server in login(). After a failure the caller's callback is held back
 * until a retry succeeds.
 */
#include "game/model/service_manager.h"

#include <set>

#include "engine/codec/encoding.h"
#include "engine/core/clock.h"
#include "engine/core/random.h"
#include "engine/core/utf8.h"
#include "engine/media/other_programs.h"
#include "engine/net/load.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "framework/util/xml2_object.h"
#include "game/base/application_manager.h"
#include "game/base/game_config.h"
#include "game/base/locale_manager.h"
#include "game/base/words.h"
#include "game/constant/application_cmd.h"
#include "game/constant/consume_type.h"
#include "game/model/login_model_locator.h"
#include "game/model/service_model_locator.h"
#include "game/resource/resource_path.h"

namespace game {
namespace {

// Checks the connection, downloads the service list and parses it. After a failure the player can retry,
// which uses the spare address.
class ListLoader : public Owner {
 public:
  void start(ServiceManager::Callback onComplete);

 private:
  void checkWebStatus();
  void startLoad();
  void onAnswer(Answer& answer);
  void store(const Value& service);
  void fail(const Words& text);
  // Code 0 reports progress and code 1, sent by fail, an error. The retry function captures this,
  // which stays valid because the loader is never deleted.
  void tell(i32 code, const Words& text) {
    NResponder::dispatch(ApplicationCMD::LOADING_STATE, code, tr(text), [this] { checkWebStatus(); });
  }
  Text url_;
  ServiceManager::Callback onComplete_;
};

// The address must not have a query of its own, as "?t=" is simply appended. The changing number
// keeps caches from answering with an older list.
Text withTime(const Text& address) { return address + "?t=" + std::to_string(Clock::now()); }

// Limits for the list, because it may have been manipulated on its way.
constexpr i64 MOST_BYTES = 2 << 20;
constexpr std::size_t MOST_ATTRIBUTES = 500;  // also the limit for different elements within one element
constexpr int LONGEST_NAME = 64, LONGEST_VALUE = 8192;

// Children of the same name count once, so a thousand server elements add 1 to the sum. An element
// with 300 attributes and 200 kinds of children just passes, one more kind fails, and the same
// test is applied at every depth.
bool isModest(const Xml& element) {
  const List<Xml> children = element.children();
  std::set<std::string_view> kinds;
  for (const Xml& child : children) kinds.insert(child.name());
  return element.attributes().size() + kinds.size() <= MOST_ATTRIBUTES &&
         std::ranges::all_of(children, isModest);
}

// Upper and lower case are treated alike: "updateUrl" and "U" match, "urlList" does not.
bool namesAddress(const Text& key) {
  const Text name = lowerCase(key);
  return name == "u" || name.ends_with("url") || name.ends_with("domain");
}

// A list from the web may not refer to local files. The address of an update may also be that of a store
// application.
bool isAllowed(const Text& key, const Value& address) {
  return address.isText() && (key == "updateUrl" ? isStoreAddress : isWebAddress)(address.toText());
}

// Truncates long texts and removes addresses that are not permitted.
Value harmless(const Value& value, const Text& key, bool isFromWeb) {
  // Comes before the branches for lists and tables. As isAllowed demands a text, a list or table
  // under an address key is replaced as a whole.
  if (isFromWeb && namesAddress(key) && !isAllowed(key, value)) return Text();
  if (value.isList()) {
    Value list = Value::list();
    // Items are checked under the key of their list, since they have none of their own.
    for (const Value& item : value.items()) list.append(harmless(item, key, isFromWeb));
    return list;
  }
  if (value.isTable()) {
    Value table = Value::table();
    for (const auto& [name, item] : value.entries()) table.set(name, harmless(item, name, isFromWeb));
    return table;
  }
  if (!value.isText()) return value;
  const Text text = value.toText();
  // The ending is compared with its capital letter, so "serverName" is cut to 64 but "name" to
  // 8192.
  return Text(cutToLength(text, key.ends_with("Name") ? LONGEST_NAME : LONGEST_VALUE, false));
}

void ListLoader::start(ServiceManager::Callback onComplete) {
  onComplete_ = std::move(onComplete);
  // The value is 2 unless the language is Thai, the system is iOS and a server is already
  // remembered. With all three given, 0 becomes 1 and another value is kept.
  if (GameConfig::language != "th_TH" || !SystemManager::isIOS() || login().userServerId.empty())
    login().isTH = 2;
  else if (login().isTH == 0)
    login().isTH = 1;

  const Text& address = GameConfig::servicePath;
  // "@service@" is a placeholder that was not filled in; like an empty address, it makes a PC use
  // the local file.
  if (SystemManager::isPC() && (address.empty() || address == "@service@")) {
    const bool isOwn = isBuiltFor("public steamTw publicen facebook publicvn");
    url_ = ResourcePath::getLocalConfigPath(isOwn ? "service" : "and_service");
  } else {
    url_ = withTime(address);
  }
  checkWebStatus();
}

void ListLoader::checkWebStatus() {
  endAll();  // a retry may start while a request is running
  if (!isWebAddress(url_)) return startLoad();
  tell(0, "system.tipCheckNet");
  load(this, {.url = url_, .method = LoadRequest::Method::Head}, [this](Answer& answer) {
    // Any HTTP status, even 404, shows that the server was reached. Whether the list is usable is
    // decided after the download.
    if (answer.status != 0) return startLoad();
    Log::fatal(nullptr, "service list not reached:", answer.problem);  // perhaps a bad certificate
    fail("system.checkNetwork");
  });
}

void ListLoader::startLoad() {
  tell(0, "system.tipServiceLoad");
  load(this, {.url = url_, .headers = ServiceManager::requestHeaders(), .mostBytes = MOST_BYTES},
       &ListLoader::onAnswer);
}

void ListLoader::fail(const Words& text) {
  const Text& spare = GameConfig::spareServicePath;
  // The spare address replaces url_ before the error is reported, so the retry offered there
  // already uses it. Without a spare, the same address is tried again.
  if (!spare.empty() && spare != "@spareService@") url_ = withTime(spare);
  tell(1, text);
}

void ListLoader::onAnswer(Answer& answer) {
  Xml document;
  // On iOS the list from the web is Base64 text. If it cannot be decoded, an empty text is parsed,
  // which yields no "service" element and so ends in fail.
  if (answer && SystemManager::isIOS() && isWebAddress(url_))
    document = Xml::parse(textOf(fromBase64(answer.text()).value_or(Bytes())));
  else if (answer)
    document = Xml::parse(answer.text());
  if (!document || document.name() != "service" || !isModest(document)) {
    Log::fatal(nullptr, "service list not read:", answer.problem);
    return fail("system.tipServiceError");
  }
  // Filtering happens before store, so the getters never see the raw values.
  store(harmless(XML2Object::to(document)["service"], {}, isWebAddress(url_)));
  if (!services().v && ServiceManager::checkValueForApp("exchangeLanguage")) {
    GameConfig::language = GameConfig::language2;
    // The callback is handed on and runs once the texts of the other language have been dealt
    // with. This must follow store, which sets v.
    ServiceManager::loadLangFile(std::exchange(onComplete_, {}));
  } else if (auto onComplete = std::exchange(onComplete_, {})) {
    // onComplete_ is emptied before the call, so the callback may start another load without its
    // new callback being lost.
    onComplete();
  }
}

void ListLoader::store(const Value& service) {
  auto& list = services();
  const auto entries = [&](const char* section, const char* name) {
    return XML2Object::list(service[section][name]);
  };
  list.serviceData = service;
  list.appList = entries("appMap", "app");
  list.globalData = service["global"];
  list.checkList = entries("newStates", "state");
  list.checkDic = Value::table();
  // Keyed by address so that isOffered can quickly leave out the servers named in a state.
  for (const Value& state : list.checkList.items()) list.checkDic.set(state["u"].toText(), state);
  list.serverList = entries("servers", "server");
  // Searches appList and therefore has to come after it is filled; checkData below depends on
  // checkList in the same way.
  list.appData = ServiceManager::getAppDataByBundleID(ApplicationManager::appID);
  if (list.appData["ShowLog"] == "1") GameConfig::setShowLog(true);
  if (list.appData["reportErrorLog"] == "1") list.reportErrorLog = true;
  list.groupData = entries("serverGroups", "group");
  for (const Value& action : entries("paidActions", "action").items())
    PaidAction::learn(action["name"].toText(), action["number"].toInt());
  tell(0, "system.tipPrepare");
  list.checkData = ServiceManager::getCheckDataByVersion(ApplicationManager::appVersionName);
  list.v = list.checkData["k"] == "1";
}

// Returns the first entry of a list whose field has this value.
Value findEntry(const Value& list, const char* field, const Value& value) {
  for (const Value& entry : list.items())
    if (entry[field] == value) return entry;
  // Callers recognise a failed search by isNone.
  return {};
}

bool isOffered(const Value& server) {
  return !services().checkDic.has(server["url"].toText()) &&
         ApplicationManager::getVersionValue(server["requestClientVersion"].toText()) <=
             ApplicationManager::appVersion;
}
List<Value> offered(std::string_view state = {}) {
  List<Value> servers;
  for (const Value& server : services().serverList.items())
    if ((state.empty() || server["serverState"] == state) && isOffered(server)) servers.push_back(server);
  return servers;
}

// Tries the id, then the address, then a random recommended server, then the first one on offer.
// The first two search the whole list without isOffered; getAllServers relies on this, because the
// address in checkData is one that isOffered rejects.
Value chooseServer(const Text& url, const Text& id) {
  if (!id.empty())
    if (Value server = findEntry(services().serverList, "id", id); !server.isNone()) return server;
  if (!url.empty())
    if (Value server = findEntry(services().serverList, "url", url); !server.isNone()) return server;
  if (auto recommended = offered("1"); !recommended.empty())
    return recommended[randomBelow(static_cast<int>(recommended.size()))];
  auto any = offered();
  return any.empty() ? Value() : any.front();
}

}  // namespace

void ServiceManager::loadServices(Callback onComplete) {
  // One loader serves all calls. A new call replaces the callback of a load that is still running,
  // so the earlier one is not called.
  static auto* loader = new ListLoader;
  loader->start(std::move(onComplete));
}

void ServiceManager::loadLangFile(Callback onComplete) {
  // Separate from the ListLoader, so its endAll does not end this request.
  static auto* owner = new Owner;
  load(owner, {.url = ResourcePath::getLangPath()}, [onComplete = std::move(onComplete)](Answer& answer) {
    // If the file is missing, the present texts are kept and the client continues.
    if (Xml file = answer ? Xml::parse(answer.text()) : Xml())
      LocaleManager::setLang(file);
    else
      Log::fatal(classOf<ServiceManager>, "no texts:", answer.problem);
    if (onComplete) onComplete();
  });
}

Fields ServiceManager::requestHeaders() {
  if (GameConfig::operatorDomain.empty()) return {};
  return {{"referer", GameConfig::operatorDomain}};
}

Value ServiceManager::getValueFromAppOrGlobal(std::string_view key) {
  const Value& own = services().appData[key];
  // The global value is used only if the app has no entry at all.
  return own.isNone() ? services().globalData[key] : own;
}
Value ServiceManager::getAppAttributeByKey(std::string_view key) { return services().appData[key]; }

Value ServiceManager::getFValue() {
  const Value& values = services().globalData["f"];
  const Value& own = values[ApplicationManager::appFName];
  const Value& value = own.isNone() ? values["default"] : own;
  // An entry may be the value itself or a table that holds it under "value".
  return value.isTable() ? value["value"] : value;
}

Value ServiceManager::getAppDataByBundleID(std::string_view bundleId) {
  return findEntry(services().appList, "bundleID", bundleId);
}
Value ServiceManager::getCheckDataByVersion(std::string_view versionName) {
  return findEntry(services().checkList, "v", versionName);
}

Value ServiceManager::getServerDataByUrl(const Text& url, const Text& id) {
  Value server = chooseServer(url, id);
  // Without a server, the choice remembered in login() stays as it was.
  if (server.isNone()) return {};
  login().userServer = server["url"].toText();
  login().userServerId = server["id"].toText();
  return server;
}

List<Value> ServiceManager::getAllServers() {
  // In this mode the single server is also recorded in login() as the chosen one.
  if (services().v) {
    Value server = getServerDataByUrl(services().checkData["u"].toText());
    return server.isNone() ? List<Value>() : List<Value>{server};
  }
  List<Value> servers;
  // Servers come grouped by rising state: states 3, 1 and 0 in the list give 1, 3, and 0 comes
  // first only while the log is shown.
  for (int state = GameConfig::showLog() ? 0 : 1; state <= 5; ++state)
    for (Value& server : offered(std::to_string(state))) servers.push_back(std::move(server));
  return servers;
}

List<Value> ServiceManager::getHaveLoginedServers() {
  List<Value> servers;
  // The result follows the order of serverArr, whose entries may be ids or addresses. isOffered is
  // not applied, so servers that are no longer offered still appear.
  for (const Text& used : login().serverArr)
    for (const Value& server : services().serverList.items())
      if (server["id"] == used || server["url"] == used) servers.push_back(server);
  return servers;
}

Text ServiceManager::getServerParmByName(std::string_view key) { return services().serverData[key].toText(); }

}  // namespace game
