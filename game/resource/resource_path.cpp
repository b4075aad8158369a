/*
 * Builds the addresses of resource files from patterns in the configuration. initialize() sorts
 * the patterns into maps by key when the configuration has been read, so it must run before the
 * getters. Most getters only choose a key and values; addressOf() then fills the placeholders,
 * refuses paths outside the folders, applies substitutes and adds the root and, on the desktop, a
 * version. Picture getters return a second address for use in place of the first. All of them
 * share the state in Paths.
 */
#include "game/resource/resource_path.h"

#include <stdexcept>

#include "engine/core/random.h"
#include "engine/net/load.h"
#include "engine/store/file.h"
#include "framework/core/responder/n_responder.h"
#include "framework/logger/log.h"
#include "framework/managers/system_manager.h"
#include "framework/util/string_util.h"
#include "game/base/game_config.h"
#include "game/base/game_state.h"
#include "game/constant/shell_events.h"

namespace game {
using namespace framework;
namespace {

struct Node {
  std::string_view url;  // an address with placeholders
  i32 version = 0;       // above 0: on the desktop, a version parameter is added to the address
};
using Nodes = std::unordered_map<std::string_view, Node>;

struct Paths : Owner {
  Xml configuration;  // keeps the strings alive to which the nodes refer
  // Like the nodes, a view into the configuration; the texts below are copies.
  std::string_view textureRoot;
  Nodes textures, dataFiles, media;
  Text resVersion, resRoot, gameCore;
  std::unordered_map<Text, Text> checksums;
  SubstituteMap substitutes;
};
Paths& paths() {
  static auto* all = new Paths;
  return *all;
}

Nodes nodesOf(const Xml& parent) {
  Nodes nodes;
  // When two children have the same name, the first is kept.
  for (const Xml& child : parent.children())
    nodes.try_emplace(child.name(), Node{child["url"], child.number("version")});
  return nodes;
}
const Node* find(const Nodes& nodes, std::string_view key) {
  auto at = nodes.find(key);
  return at == nodes.end() ? nullptr : &at->second;
}

using Values = std::initializer_list<ResourceId>;

// Returns the language of the media files. When the build has none for the configured language, English ones
// are used; all other settings still follow the configured language.
const Text& mediaLanguage() {
  static Text asked, spoken;
  // The answer is kept until the configured language changes, so the files are not looked up for
  // every address.
  if (asked == GameConfig::language) return spoken;
  asked = GameConfig::language;
  const auto isThere = [](const Text& language) {
    return File::application().resolve("media/" + language + "/config/lang.xml").exists();
  };
  // English is taken only if it is there and the asked language is not. With neither in place, the
  // asked language stays.
  return spoken = isThere(asked) || !isThere("en_US") ? asked : "en_US";
}

// Returns the value of a placeholder, or none when its name is unknown.
std::optional<std::string_view> valueOf(Text name, Values values) {
  // The result is only a view, so the computed folder names need a place that outlives the call.
  static Text platform, quality;
  for (char& c : name) c = c >= 'A' && c <= 'Z' ? static_cast<char>(c + 32) : c;
  if (name == "lang") return mediaLanguage();
  if (name == "platform") return platform = ResourcePath::platformFolder();
  if (name == "quality") return quality = ResourcePath::qualityFolder();
  // Only a single digit is an index, so a pattern can use at most {0} to {9}.
  if (name.size() != 1 || name[0] < '0' || name[0] > '9') return {};
  auto index = static_cast<std::size_t>(name[0] - '0');
  if (index < values.size()) return values.begin()[index];
  // {0} becomes empty when no values are given, so such a pattern works without them. Any other
  // missing index counts as unknown.
  return index == 0 ? std::optional<std::string_view>("") : std::nullopt;
}

// Unknown placeholders stay as they are: "a/{0}/{1}.xml" with the single value 7 gives
// "a/7/{1}.xml". Inserted values are not scanned again, and an opening brace without a closing one
// ends the search.
Text fill(std::string_view text, Values values) {
  Text filled;
  for (std::size_t open; (open = text.find('{')) != text.npos;) {
    std::size_t close = text.find('}', open);
    if (close == text.npos) break;
    auto value = valueOf(Text(text.substr(open + 1, close - open - 1)), values);
    filled.append(text.substr(0, open)).append(value ? *value : text.substr(open, close + 1 - open));
    text.remove_prefix(close + 1);
  }
  return filled.append(text);
}

// Checks that a path stays inside the resource folders, because ids may come from the server.
bool leavesFolder(std::string_view path) {
  if (path.starts_with('/') || path.find_first_of(":\\") != path.npos) return true;
  // Two dots count only as a whole folder name: "a/../b" is refused, "a..b" is not.
  for (std::size_t at = path.find(".."); at != path.npos; at = path.find("..", at + 1))
    if ((at == 0 || path[at - 1] == '/') && (at + 2 == path.size() || path[at + 2] == '/')) return true;
  return false;
}

// Checks that an id is a plain file name, without folders, query parameters or separators.
bool isPlainName(std::string_view name) {
  // The comma is barred because getAtfPath() joins addresses with it, the percent sign because it
  // can encode a slash. An empty name passes.
  return name != ".." && name.find_first_of("/\\:?#,%") == name.npos;
}

Text addressOf(std::string_view pattern, i32 version, Values values) {
  const Paths& all = paths();
  Text path = fill(pattern, values);
  // Both tests are needed: the values "." and "." are plain names, but "{0}{1}" makes ".." of
  // them. A refused path gives an empty address.
  if (!std::ranges::all_of(values, isPlainName) || leavesFolder(path)) {
    Log::error(classOf<ResourcePath>, "refused: ", path);
    return {};
  }
  // Substitutes are looked up by the path without the root. The checksum below is then that of the
  // substitute.
  if (auto copy = all.substitutes.find(path); copy != all.substitutes.end()) path = copy->second.url;
  Text address = all.resRoot + path;
  if (version <= 0 || !SystemManager::isPC()) return address;
  auto checksum = all.checksums.find(path);
  // With a checksum the address changes only when the file does. Otherwise it changes with each
  // version of the resources.
  return address + "?version=" + (checksum == all.checksums.end() ? all.resVersion : checksum->second);
}

void loadChecksums() {
  Paths& all = paths();
  Text folder =
      "media/" + mediaLanguage() + "/" + ResourcePath::qualityFolder() + "/" + ResourcePath::platformFolder();
  // The random number makes it unlikely that an old list is answered from a cache.
  Text url =
      all.resRoot + folder + "/Md5List.xml?version=" + all.resVersion + std::to_string(randomBelow(1000));
  Log::log(classOf<ResourcePath>, "load md5 xml:", url);
  load(&all, {.url = url}, [&all](Answer& answer) {
    Xml list = answer ? Xml::parse(answer.text()) : Xml();
    // Without a list the table stays empty and addressOf() uses resVersion. The same holds for
    // addresses that are built before the list arrives.
    if (!list) return;
    Log::log(classOf<ResourcePath>, "Md5File load suc!");
    for (const Xml& path : list.children("path")) all.checksums[Text(path["url"])] = path["md5"];
  });
}

// So "100006" is a lord and "20038" a hero.
bool isLord(const ResourceId& icon) { return icon.size() == 6; }  // heroes have shorter ids
// In the Oppo channel, one of the lords has a different portrait.
ResourceId lordFace(const ResourceId& icon) {
  return GameState::isOppoChannel() && icon == "100006" ? ResourceId(100007) : icon;
}
std::string_view extended(std::string_view withExtension, std::string_view key) {
  return GameConfig::extensionImages ? withExtension : key;
}

// Here -1 stands for the country in GameState.
i32 countryOr(i32 country) { return country == -1 ? GameState::country() : country; }

}  // namespace

void ResourcePath::initialize(const Xml& configuration) {
  Paths& all = paths();
  all.endAll();
  // Must be stored before the views and nodes below are taken, as they point into it.
  all.configuration = configuration;
  all.resVersion = configuration.first("resVersion").text();
  all.resRoot = configuration.first("resRoot").text();
  all.gameCore = configuration.first("gameCore")["url"];
  all.textureRoot = configuration.first("atfPath")["url"];
  // The same element supplies the root, as its own address, and the patterns, as its children.
  all.textures = nodesOf(configuration.first("atfPath"));
  all.dataFiles = nodesOf(configuration.first("configPath"));
  all.media = nodesOf(configuration);
  all.checksums.clear();
  // Comes last, because it builds its address from resRoot and resVersion and fills the table that
  // was just cleared.
  if (SystemManager::isPC()) loadChecksums();
}

void ResourcePath::setSubstituteMap(SubstituteMap files) { paths().substitutes = std::move(files); }

Text ResourcePath::platformFolder() {
  if (SystemManager::isPC()) return "pc";
  if (SystemManager::isIOS()) return "ios";
  // These strings become part of addresses, so they must match the names of the folders exactly as
  // spelled.
  return GameConfig::jpegXRMode ? "andriod" : "andriod2";
}
Text ResourcePath::qualityFolder() { return "atf-" + GameConfig::quality; }

// One key may name several files, separated by commas; each gets the root and the values on its
// own. An unknown key throws, after both the key and the values have been logged.
List<Text> ResourcePath::getAtfPaths(std::string_view key, Values values) {
  const Node* node = find(paths().textures, key);
  if (!node) {
    Text problem = Text("getAtfPath->nodeName->").append(key) + ",rest->";
    for (const ResourceId& value : values) problem += (&value == values.begin() ? "" : ",") + value;
    Log::fatal(classOf<ResourcePath>, Text("gameconfig.xml error,dont't have node:").append(key));
    Log::error(classOf<ResourcePath>, problem);
    throw std::runtime_error(problem);
  }
  List<Text> addresses;
  // A refused file stays in the list as an empty text, so the order and number of the files are
  // kept.
  for (const Text& file : StringUtil::split(node->url, ','))
    addresses.push_back(addressOf(Text(paths().textureRoot) + file, node->version, values));
  return addresses;
}

Text ResourcePath::getAtfPath(std::string_view key, Values values) {
  return StringUtil::join(getAtfPaths(key, values), ",");
}

Text ResourcePath::getConfigPath(std::string_view key, Values values) {
  const Node* known = find(paths().dataFiles, key);
  // An unknown key does not throw, unlike in getAtfPaths(): an empty node with version 0 takes its
  // place.
  Node node = known ? *known : Node();
  Log::fatal(classOf<ResourcePath>, "getConfigPath", node.url, node.version);
  return addressOf(node.url, node.version, values);
}

Text ResourcePath::getMediaPath(std::string_view key, const ResourceId& name) {
  // The pattern comes from one map and the version from another, under the same key. A key without
  // a data file gets version 0 and thus no version parameter.
  const Node *node = find(paths().media, key), *versioned = find(paths().dataFiles, key);
  return addressOf(node ? node->url : "", versioned ? versioned->version : 0, {name});
}

List<Text> ResourcePath::getTextureDictionary(std::string_view name) { return getAtfPaths(name); }

List<Text> ResourcePath::getFontDictionary() {
  List<Text> files = getAtfPaths("font");
  bool needsAll = GameConfig::language == "th_TH" || GameConfig::language == "vi_VN";
  // The last font is needed only for these two languages and is left out for others. A single font
  // is kept in any case.
  if (files.size() >= 2 && !needsAll) files.pop_back();
  return files;
}

PictureSource ResourcePath::getPicture(std::string_view key, const ResourceId& id,
                                       std::string_view otherwise) {
  Text other = getAtfPath(key, {otherwise});
  // An id that addressOf() would refuse leads straight to the replacement, so the first address is
  // not empty.
  if (!isPlainName(id)) return {other, other};
  return {getAtfPath(key, {id}), std::move(other)};
}

PictureSource ResourcePath::getItemImage(const ResourceId& iconID) {
  return getPicture(extended("itemImageExt", "itemImage"), iconID, "unknown");
}
PictureSource ResourcePath::getZhanhun(const ResourceId& type, const ResourceId& id) {
  const bool isItem = type == "item";
  // The replacement is an ordinary picture of the same type: number 11 for items, number 1 for the
  // rest.
  return {getAtfPath("fightsoul", {type, id}), getAtfPath("fightsoul", {type, isItem ? "11" : "1"})};
}
PictureSource ResourcePath::getAdverttip(const ResourceId& id) {
  // Has no replacement, so the second address is empty, as for towers and Wangchao blocks.
  return {getAtfPath("adverttip", {id, mediaLanguage()}), {}};
}
PictureSource ResourcePath::getTowerImage(const ResourceId& id, bool isinbattle) {
  return {getAtfPath(isinbattle ? "defanceTowerBattle" : "defanceTowerWorld", {id}), {}};
}

// The getters for characters and heroes pass ids to each other. This cannot go round in circles,
// because both sides ask isLord() and keep the ids that the other one sends away.
PictureSource ResourcePath::getCharacterHeadImage(const ResourceId& iconID) {
  if (!isLord(iconID)) return getHeroHeadImage(iconID);
  return getPicture("characterHeadImage", lordFace(iconID), "unknown");
}
PictureSource ResourcePath::getCharacterHalfImage(const ResourceId& iconID) {
  if (!isLord(iconID)) return getHeroHalfImage(iconID);
  return getPicture("characterHalfImage", lordFace(iconID), "unknown");
}
PictureSource ResourcePath::getCharacterBattleImage(const ResourceId& iconID) {
  // Needs no test for lords, since getHeroBattleImage() handles both kinds and lordFace() leaves
  // the ids of heroes unchanged.
  return getHeroBattleImage(lordFace(iconID));
}
PictureSource ResourcePath::getHeroHeadImage(const ResourceId& iconID) {
  if (isLord(iconID)) return getCharacterHeadImage(iconID);
  return getPicture(extended("heroHeadImageExt", "heroHeadImage"), iconID, "unknown");
}
PictureSource ResourcePath::getHerobigHeadImage(const ResourceId& iconID) {
  if (isLord(iconID)) return getCharacterHeadImage(iconID);
  // With extension images, the big head is the same picture as the small one. The replacement is
  // that of the small head in either case.
  return {getAtfPath(extended("heroHeadImageExt", "herobigHeadImage"), {iconID}),
          getHeroHeadImage(iconID).otherwise};
}
PictureSource ResourcePath::getHeroHalfImage(const ResourceId& iconID) {
  if (isLord(iconID)) return getCharacterHalfImage(iconID);
  // Only the half picture of this hero is exchanged; head and battle pictures keep the id.
  ResourceId shown = GameState::isOppoChannel() && iconID == "20038" ? ResourceId(20167) : iconID;
  return getPicture(extended("heroHalfImageExt", "heroHalfImage"), shown, "unknown");
}
PictureSource ResourcePath::getHeroBattleImage(const ResourceId& iconID) {
  // Old pictures appear only on the web; elsewhere usesNewPictures() makes no difference.
  bool isOld = GameConfig::isOnWeb() && !GameState::usesNewPictures();
  if (isLord(iconID))
    return getPicture(isOld ? "characterBattleOldImage" : "characterBattleImage", iconID, "unknown");
  return getPicture(isOld ? extended("heroBattleImageExtOld", "heroBattleOldImage")
                          : extended("heroBattleImageExt", "heroBattleImage"),
                    iconID, "unknown");
}

PictureSource ResourcePath::getWorldBlockImage(const ResourceId& location, bool isCrossWorld) {
  return getPicture(isCrossWorld ? "crossWorldBlockImage" : "worldBlockImage", location, "block_bg");
}

PictureSource ResourcePath::getWangchaoWorldBlockImage(i32 wangchaoId, const ResourceId& location) {
  return {getAtfPath("wangchaoBlockImage", {wangchaoId, location}), {}};
}
Text ResourcePath::getWangchaoWorldConfigPath(i32 wangchaoId, const ResourceId& configName) {
  return getConfigPath("wangchaoWorldConfigPath", {wangchaoId, configName});
}
Text ResourcePath::getWorldConfigPath(const ResourceId& configName, bool isCrossWorld) {
  return getConfigPath(isCrossWorld ? "crossWorldConfigPath" : "worldConfigPath", {configName});
}
Text ResourcePath::getLangPath() { return getConfigPath("langPath", {mediaLanguage()}); }

Text ResourcePath::getGameCorePath() {
  // Bypasses addressOf(), so it has its own version parameter on every platform and no
  // substitutes.
  return paths().resRoot + paths().gameCore + "?v=" + GameConfig::gameVersion;
}
Text ResourcePath::spinePath(const ResourceId& id) {
  // The address is put together here without addressOf(), so the id must be tested here as well.
  if (!isPlainName(id)) return {};
  return paths().resRoot + "/media/" + mediaLanguage() + "/atf-h/" + platformFolder() + "/spine/" + id;
}
Text ResourcePath::getFontSourceDictionary() {
  return "../builder/media/source/font/" + GameConfig::language + "/";
}

// Country 2 and unknown numbers share the default icon.
i32 ResourcePath::getCrossJiudingIconByCountry(i32 country) {
  switch (countryOr(country)) {
    case 1: return 20317;
    case 3: return 20353;
    default: return 20314;
  }
}
// Here it is country 1 that shares the default with unknown numbers.
i32 ResourcePath::getCrossJiudingKingByCountry(i32 country) {
  switch (countryOr(country)) {
    case 2: return 30079;
    case 3: return 30082;
    default: return 30076;
  }
}

// Calls initialize() whenever the configuration has been read, which is why that method replaces
// the old state instead of adding to it.
static const AlwaysHears configuration{ShellEvents::CONFIG_READ, &ResourcePath::initialize};

}  // namespace game
