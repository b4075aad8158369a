#include "game/resource/version_manager.h"

#include "engine/codec/atf.h"
#include "engine/codec/encoding.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "framework/core/packet/byte_packet.h"
#include "framework/core/singleton_factory.h"
#include "framework/logger/log.h"
#include "framework/resource/unreadable_file.h"
#include "framework/util/string_util.h"
#include "game/base/application_manager.h"

namespace game {
using namespace framework;
namespace {

constexpr std::size_t BATCH_SIZE = 10;
constexpr i64 PAUSE_EVERY = 8000, PAUSE = 700;  // milliseconds

// Proxies and hotel networks answer with a page of their own, and call it a success.
bool isWhatItShouldBe(const Text& path, ByteView bytes) {
  if (path.ends_with(".atf")) return Atf::isAtf(bytes) || BytePacket::isPacketBytes(bytes);
  constexpr std::size_t BEGINNING = 256;
  return path.ends_with(".html") ||
         !matches(textOf(bytes).substr(0, BEGINNING), R"(^\s*<(!doctype html|html))", true);
}

}  // namespace

VersionManager& VersionManager::instance() { return SingletonFactory<VersionManager>(); }
const Text& VersionManager::appVersion() { return ApplicationManager::appVersionName; }

void VersionManager::initlize(const File& storageDirectory, bool downloadLibrary, Arguments versionArgs) {
  folder_ = storageDirectory.resolve("version");
  hasLibrary_ = downloadLibrary;
  arguments_ = std::move(versionArgs);
  for (const File& file : folder_.list())
    if (file.isDirectory() && file.name() != "download") file.deleteTree();
  readState();
}

// The next start misses the file, and fetches it again.
void VersionManager::onUnreadable(const Text& url) {
  const std::optional<File> file = File::fromAddress(url);
  if (!file || !file->isInside(folder_.resolve("download"))) return;
  Log::fatal(this, "damaged, to be fetched again:", url);
  guarded([&] { file->deleteTree(); });
}

Text VersionManager::hasResource(const Text& path) const {
  auto copy = pathMap_.find(path);
  return copy == pathMap_.end() ? path : copy->second.url;
}

File VersionManager::fileOf(const Text& path) const { return folder_.resolve("download").resolve(path); }

// Paths come from the server and name files that are written and deleted.
bool VersionManager::isSafe(const Text& path) const {
  File downloads = folder_.resolve("download"), file = fileOf(path);
  bool isGood = path.find_first_of(",|") == Text::npos && file != downloads && file.isInside(downloads);
  if (!isGood) Log::fatal(this, "refused: ", path);
  return isGood;
}

Text VersionManager::md5Of(const Text& path) const {
  auto at = md5Map_.find(path);
  return at == md5Map_.end() ? "" : at->second;
}

// Whatever the server's list holds that is no checksum is a text to compare with, and no more.
bool VersionManager::isDamaged(const Text& path, ByteView bytes) const {
  constexpr std::size_t DIGITS = 32;
  const Text sum = checksMd5_ ? lowerCase(md5Of(path)) : Text();
  return sum.size() == DIGITS && sum.find_first_not_of("0123456789abcdef") == Text::npos && sum != md5(bytes);
}

void VersionManager::keep(Text path, Text md5) {
  pathMap_[path] = {fileOf(path).url(), md5};
  auto known =
      std::find_if(done_.begin(), done_.end(), [&](const Downloaded& file) { return file.path == path; });
  if (known != done_.end())
    known->md5 = std::move(md5);
  else
    done_.push_back({std::move(path), std::move(md5)});
}

void VersionManager::readState() {
  auto bytes = folder_.resolve("version.xml").readAll();
  Xml state = bytes ? Xml::parse(textOf(*bytes)) : Xml();
  bool isKnown = state && state.name() == "Version";
  Xml downloading = isKnown ? state.first("Downloading") : Xml();
  Xml downloaded = isKnown ? state.first("Downloaded") : Xml();

  libraryVersion_ = isKnown ? Text(state["libraryVersion"]) : Text();
  updatedNumber_ = isKnown ? state.number("updatedNumber") : 0;
  progress_ = downloading ? downloading.real("progress") : 0;
  pending_.clear();
  damaged_.clear();
  done_.clear();
  pathMap_.clear();
  if (downloading)
    for (Text& path : StringUtil::split(downloading["paths"], ','))
      if (!path.empty() && isSafe(path)) pending_.push_back(std::move(path));
  if (downloading)
    for (Text& path : StringUtil::split(downloading["damaged"], ','))
      if (!path.empty() && isSafe(path)) damaged_.push_back(std::move(path));
  if (downloaded)
    for (const Text& entry : StringUtil::split(downloaded["paths"], ',')) {
      std::size_t bar = entry.find('|');
      Text path = entry.substr(0, bar);
      if (path.empty() || !isSafe(path)) continue;
      if (fileOf(path).exists())
        keep(path, bar == Text::npos ? "" : entry.substr(bar + 1));
      else
        pending_.push_back(path);  // lost with the device's power, or cleared away
    }
  if (!isKnown) trySaveState();
}

void VersionManager::saveState() {
  List<Text> done;
  for (const Downloaded& file : done_) done.push_back(file.path + (file.md5.empty() ? "" : "|" + file.md5));
  Xml state = Xml::element("Version");
  state.set("libraryVersion", libraryVersion_).set("updatedNumber", std::to_string(updatedNumber_));
  state.append("Downloading")
      .set("paths", StringUtil::join(pending_, ","))
      .set("damaged", StringUtil::join(damaged_, ","))
      .set("progress", numberToText(progress_));
  state.append("Downloaded").set("paths", StringUtil::join(done, ","));
  folder_.resolve("version.xml").writeAll(state.toText());
}

// For moments that nothing hangs on: at worst the next start does some of it again.
void VersionManager::trySaveState() {
  try {
    saveState();
  } catch (const FileError& error) {
    Log::fatal(this, error.what());
  }
}

void VersionManager::fetch(const Text& url, void (VersionManager::*done)(Answer&)) {
  constexpr i64 MOST_BYTES = 16 << 20;  // names and checksums of a hundred thousand files
  load(this, {.url = url, .headers = arguments_.requestHeader, .mostBytes = MOST_BYTES}, done);
}

void VersionManager::checkUpdate(const Text& remoteVersionURL, const Text& assetVersion,
                                 Callbacks callbacks) {
  endAll();
  unreadableFile().add(this, &VersionManager::onUnreadable);
  if (batch_) batch_->cancel();
  callbacks_ = std::move(callbacks);
  assetVersion_ = assetVersion;
  if (callbacks_.onProgress) callbacks_.onProgress(progress_ < 1 ? progress_ : 0);
  startProgress_ = progress_;
  fetch(remoteVersionURL, &VersionManager::onVersionFile);
}

void VersionManager::onVersionFile(Answer& answer) {
  versionFile_ = answer ? Xml::parse(answer.text()) : Xml();
  if (!versionFile_) {
    Log::fatal(this, "no version file:", answer.problem);
    if (!answer.isIoError() || hasLibrary_) return finish(FAILED);
    // Only a server that knows of no updates takes back those that are here; a bad line keeps them.
    bool isGone = answer.failure == Answer::Failure::Missing || answer.status == 404 || answer.status == 410;
    if (isGone) cleanDownloads();
    return finish(DONE);
  }
  resourceRoot_ = versionFile_["resourceRoot"];
  const bool isFromWeb = answer.status != 0;
  if (isFromWeb && !isWebAddress(resourceRoot_)) {
    Log::fatal(this, "refused: ", resourceRoot_);
    return finish(FAILED);
  }
  checksMd5_ = versionFile_["checkMd5"] == "1";
  if (!checksMd5_ || arguments_.platform == "andriod2") return plan();
  fetch(resourceRoot_ + "media/" + arguments_.lang + "/" + arguments_.quality + "/" + arguments_.platform +
            "/Md5List.xml?version=" + appVersion() + "." + assetVersion_,
        &VersionManager::onMd5List);
}

void VersionManager::onMd5List(Answer& answer) {
  Xml list = answer ? Xml::parse(answer.text()) : Xml();
  if (!list) {
    Log::fatal(this, "no checksums:", answer.problem);
    return finish(FAILED);
  }
  md5Map_.clear();
  for (const Xml& path : list.children("path")) md5Map_[Text(path["url"])] = path["md5"];
  hasMd5List_ = true;
  try {
    folder_.resolve("Md5list.xml").writeAll(answer.body);
  } catch (const FileError& error) {
    Log::fatal(this, error.what());
  }
  cleanDownloads();
  plan();
}

// Forgets what the server has changed or, without its list, everything.
void VersionManager::cleanDownloads() {
  std::erase_if(done_, [this](const Downloaded& file) {
    if (hasMd5List_ && file.md5 == md5Of(file.path)) return false;
    fileOf(file.path).deleteTree();
    pathMap_.erase(file.path);
    if (hasMd5List_ && std::find(pending_.begin(), pending_.end(), file.path) == pending_.end())
      pending_.push_back(file.path);
    return true;
  });
  if (done_.empty()) {
    libraryVersion_ = "0";
    updatedNumber_ = 0;
  }
  trySaveState();
}

void VersionManager::plan() {
  skipsFailed_ = versionFile_.number("skipFailed") == 1;
  bool isServed = versionFile_["langs"].find(arguments_.lang) != std::string_view::npos &&
                  versionFile_["platforms"].find(arguments_.platform) != std::string_view::npos;
  if (!isServed) return finish(DONE);

  List<Text> files;
  if (libraryVersion_ != appVersion()) {
    if (hasLibrary_)
      for (const Xml& paths : versionFile_.first("Library").children("paths")) collect(paths, files);
    libraryVersion_ = appVersion();
    updatedNumber_ = 0;
  }
  for (i32 before = updatedNumber_; const Xml& update : versionFile_.first("Updates").children("update")) {
    if (update.number("vnumber") <= before) continue;
    for (const Xml& paths : update.children("paths")) collect(paths, files);
    updatedNumber_ = update.number("vnumber");
  }
  if (!files.empty()) {
    std::unordered_map<std::string_view, bool> seen;  // a file may be in several updates
    pending_.clear();
    for (const Text& path : files)
      if (seen.emplace(path, true).second) pending_.push_back(path);
  }
  for (Text& path : std::exchange(damaged_, {}))
    if (std::ranges::find(pending_, path) == pending_.end()) pending_.push_back(std::move(path));
  trySaveState();
  download();
}

void VersionManager::collect(const Xml& paths, List<Text>& files) const {
  Text root(paths["root"]);
  root = StringUtil::replace(root, "{lang}", arguments_.lang);
  root = StringUtil::replace(root, "{quality}", arguments_.quality);
  root = StringUtil::replace(root, "{platform}", arguments_.platform);
  for (const Text& file : StringUtil::split(paths["files"], ',')) {
    Text path = root + file;
    auto copy = pathMap_.find(path);
    bool isHere =
        checksMd5_ && copy != pathMap_.end() && md5Map_.contains(path) && copy->second.md5 == md5Of(path);
    if (!isHere && isSafe(path)) files.push_back(std::move(path));
  }
}

void VersionManager::download() {
  if (pending_.empty()) return finish(DONE);
  controlRender = true;
  batches_.clear();
  addBatches(pending_);
  begun_ = 0;
  again_.clear();
  isSecondTry_ = false;
  lastPause_ = Clock::millis();
  batch_ = make<Batch>();
  batch_->loaded.add(this, &VersionManager::onLoaded);
  batch_->progress.add(this, &VersionManager::onBatchProgress);
  batch_->completed.add(this, &VersionManager::onBatchCompleted);
  startBatch();
}

void VersionManager::addBatches(const List<Text>& paths) {
  for (std::size_t i = 0; i < paths.size(); ++i) {
    if (i % BATCH_SIZE == 0) batches_.emplace_back();
    batches_.back().push_back(paths[i]);
  }
}

void VersionManager::startBatch() {
  Text runVersion = appVersion() + "v=" + std::to_string(updatedNumber_);
  std::vector<engine::Request> requests;
  for (const Text& path : batches_[begun_++]) {
    Text md5 = checksMd5_ ? md5Of(path) : "";
    requests.push_back({.url = resourceRoot_ + path + "?version=" + (md5.empty() ? runVersion : md5),
                        .headers = arguments_.requestHeader});
    if (isSecondTry_) requests.back().headers.emplace_back("Cache-Control", "no-cache");
  }
  batch_->load(std::move(requests));
}

void VersionManager::onLoaded(std::size_t index, Answer& answer) {
  const Text path = batches_[begun_ - 1][index];
  if (!answer) return onFileFailed(path, answer.problem);
  if (!isWhatItShouldBe(path, answer.body)) return onFileFailed(path, "not such a file");
  if (isDamaged(path, answer.body)) return onDamaged(path);
  i64 size = static_cast<i64>(answer.body.size());
  if (size > folder_.freeSpace()) return finish(NO_SPACE);
  try {
    fileOf(path).writeAll(answer.body);
    std::erase(pending_, path);
    keep(path, checksMd5_ ? md5Of(path) : "");
    saveState();
  } catch (const FileError& error) {
    constexpr i64 ROOM_TO_WORK = 1 << 20;  // for the list, and for what the file takes beyond its bytes
    if (folder_.freeSpace() < size + ROOM_TO_WORK) return finish(NO_SPACE);
    onFileFailed(path, error.what());
  }
}

void VersionManager::onDamaged(const Text& path) {
  if (!isSecondTry_) return again_.push_back(path);
  Log::fatal(this, "damaged, the packaged one stays:", path);
  std::erase(pending_, path);
  damaged_.push_back(path);
}

void VersionManager::onFileFailed(const Text& path, const Text& problem) {
  Log::fatal(this, "not downloaded:", path, problem);
  if (skipsFailed_) return;
  trySaveState();
  finish(FAILED);
}

void VersionManager::onBatchProgress(double share) {
  double count = static_cast<double>(batches_.size()), begun = static_cast<double>(begun_);
  progress_ = startProgress_ + (1 - startProgress_) * (begun - 1 + share) / count;
  if (callbacks_.onProgress) callbacks_.onProgress(begun / count);
}

void VersionManager::onBatchCompleted() {
  if (begun_ == batches_.size() && !again_.empty()) {
    isSecondTry_ = true;
    addBatches(std::exchange(again_, {}));
  }
  if (begun_ < batches_.size()) {
    if (Clock::millis() - lastPause_ < PAUSE_EVERY) return startBatch();
    lastPause_ = Clock::millis();
    if (callbacks_.onRender) callbacks_.onRender();
    setTimeout(this, PAUSE, &VersionManager::startBatch);
    return;
  }
  if (skipsFailed_) pending_.clear();
  progress_ = 1;
  trySaveState();
  finish(DONE);
}

void VersionManager::finish(Result result) {
  if (batch_) batch_->cancel();
  if (auto onComplete = callbacks_.onComplete) onComplete(result);
}

}  // namespace game
