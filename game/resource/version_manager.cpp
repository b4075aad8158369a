#include "game/resource/version_manager.h"

#include <unordered_set>

#include "engine/codec/atf.h"
#include "engine/codec/encoding.h"
#include "engine/core/background.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "framework/core/singleton_factory.h"
#include "framework/logger/log.h"
#include "framework/resource/byte_packet.h"
#include "framework/resource/unreadable_file.h"
#include "framework/util/string_util.h"
#include "game/base/application_manager.h"

namespace game {
using namespace framework;
namespace {

constexpr std::size_t BATCH_SIZE = 10;
constexpr i64 PAUSE_EVERY = 8000, PAUSE = 700;  // milliseconds
constexpr i64 ROOM_TO_WORK = 1 << 20;           // reserve for version.xml and for the file system's overhead

// Checks that the reply is not an HTML page: proxies and hotel networks replace files by a page of their own,
// with a status of success.
bool isWhatItShouldBe(const Text& path, ByteView bytes) {
  if (path.ends_with(".atf")) return Atf::isAtf(bytes) || BytePacket::isPacketBytes(bytes);
  constexpr std::size_t BEGINNING = 256;
  return path.ends_with(".html") ||
         !matches(textOf(bytes).substr(0, BEGINNING), R"(^\s*<(!doctype html|html))", true);
}

// Compares a file with its MD5 checksum. Entries of the server's list that are not checksums are ignored.
bool isDamaged(ByteView bytes, const Text& listed) {
  constexpr std::size_t DIGITS = 32;
  const Text sum = lowerCase(listed);
  return sum.size() == DIGITS && sum.find_first_not_of("0123456789abcdef") == Text::npos && sum != md5(bytes);
}

// Writes a file and returns the error message, or "". It waits until the data is on the device, so that a
// power failure cannot leave an empty file under the final name.
Text write(const File& file, ByteView bytes) {
  try {
    file.writeAll(bytes, true);
    return {};
  } catch (const FileError& error) {
    return error.what();
  }
}

void tryDelete(const File& file) {
  try {
    file.deleteTree();
  } catch (const FileError& error) {
    note(error.what());
  }
}

bool isPackaged(const Text& path) { return File::application().resolve(path).exists(); }

}  // namespace

VersionManager& VersionManager::instance() { return SingletonFactory<VersionManager>(); }
const Text& VersionManager::appVersion() { return ApplicationManager::appVersionName; }

void VersionManager::initlize(const File& storageDirectory, bool downloadLibrary, Arguments versionArgs) {
  folder_ = storageDirectory.resolve("version");
  hasLibrary_ = downloadLibrary;
  arguments_ = std::move(versionArgs);
  for (const File& file : folder_.list())
    if (file.isDirectory() && file.name() != "download") tryDelete(file);
  readState();
}

// Deletes a damaged file, so that the next start downloads it again.
void VersionManager::onUnreadable(const Text& url) {
  const std::optional<File> file = File::fromAddress(url);
  if (!file || !file->isInside(folder_.resolve("download"))) return;
  Log::fatal(this, "damaged, to be fetched again:", url);
  tryDelete(*file);
}

Text VersionManager::hasResource(const Text& path) const {
  auto copy = pathMap_.find(path);
  return copy == pathMap_.end() ? path : copy->second.url;
}

File VersionManager::fileOf(const Text& path) const { return folder_.resolve("download").resolve(path); }

// Checks that a path stays inside the download folder, because paths come from the server and files are
// written and deleted there.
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

// Checks that a downloaded file is complete. State files of earlier versions contain no sizes; these files
// are compared with their checksum once.
bool VersionManager::isWhole(Downloaded& file) const {
  const File copy = fileOf(file.path);
  if (!copy.exists()) return false;
  if (file.size >= 0) return copy.size() == file.size;
  const std::optional<Bytes> bytes = copy.readAll();
  if (!bytes || bytes->empty() || isDamaged(*bytes, file.md5)) return false;
  file.size = static_cast<i64>(bytes->size());
  return true;
}

void VersionManager::keep(Downloaded file) {
  auto known = std::ranges::find(done_, file.path, &Downloaded::path);
  if (known != done_.end())
    *known = std::move(file);
  else
    done_.push_back(std::move(file));
}

void VersionManager::use(const Downloaded& file) {
  pathMap_[file.path] = {fileOf(file.path).url(), file.md5};
}

void VersionManager::deleteCopy(const Text& path) {
  pathMap_.erase(path);
  tryDelete(fileOf(path));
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
  const List<Text> entries = downloaded ? StringUtil::split(downloaded["paths"], ',') : List<Text>();
  const List<Text> sizes = downloaded ? StringUtil::split(downloaded["sizes"], ',') : List<Text>();
  for (std::size_t i = 0; i < entries.size(); ++i) {
    const std::size_t bar = entries[i].find('|');
    Downloaded file{.path = entries[i].substr(0, bar),
                    .md5 = bar == Text::npos ? "" : entries[i].substr(bar + 1),
                    .size = sizes.size() == entries.size() ? Value(sizes[i]).toInt64() : -1};
    if (file.path.empty() || !isSafe(file.path)) continue;
    if (!isWhole(file)) {  // lost in a power failure, or deleted
      pending_.push_back(file.path);
      continue;
    }
    if (libraryVersion_ == appVersion() || !isPackaged(file.path)) use(file);
    keep(std::move(file));
  }
  if (!isKnown) trySaveState();
}

void VersionManager::saveState(bool isLasting) {
  List<Text> done, sizes;
  for (const Downloaded& file : done_) {
    done.push_back(file.path + (file.md5.empty() ? "" : "|" + file.md5));
    sizes.push_back(std::to_string(file.size));
  }
  Xml state = Xml::element("Version");
  state.set("libraryVersion", libraryVersion_).set("updatedNumber", std::to_string(updatedNumber_));
  state.append("Downloading")
      .set("paths", StringUtil::join(pending_, ","))
      .set("damaged", StringUtil::join(damaged_, ","))
      .set("progress", numberToText(progress_));
  state.append("Downloaded")
      .set("paths", StringUtil::join(done, ","))
      .set("sizes", StringUtil::join(sizes, ","));
  folder_.resolve("version.xml").writeAll(state.toText(), isLasting);
}

// Saves the state and ignores errors. When this fails, the next start repeats some downloads.
bool VersionManager::trySaveState() {
  try {
    saveState(true);
    return true;
  } catch (const FileError& error) {
    Log::fatal(this, error.what());
    return false;
  }
}

void VersionManager::fetch(const Text& url, void (VersionManager::*done)(Answer&)) {
  constexpr i64 MOST_BYTES = 16 << 20;  // enough for the names and checksums of a hundred thousand files
  load(this, {.url = url, .headers = arguments_.requestHeader, .mostBytes = MOST_BYTES}, done);
}

void VersionManager::checkUpdate(const Text& remoteVersionURL, const Text& assetVersion,
                                 Callbacks callbacks) {
  endAll();
  unreadableFile().add(this, &VersionManager::onUnreadable);
  if (batch_) batch_->cancel();
  writing_ = 0;
  awaitsWriting_ = false;
  outcome_.reset();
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
    // Deletes the downloaded files only when the server has no version file. After a network error they are
    // kept.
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

// Deletes the files that have changed on the server; without the server's checksum list, all files.
void VersionManager::cleanDownloads() {
  std::erase_if(done_, [this](const Downloaded& file) {
    if (hasMd5List_ && file.md5 == md5Of(file.path)) return false;
    deleteCopy(file.path);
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

  // Continues with the files that earlier runs have not finished, except for those that the server no longer
  // offers: a file that cannot be downloaded could make every start fail.
  List<Text> files = std::exchange(pending_, {});
  std::ranges::move(std::exchange(damaged_, {}), std::back_inserter(files));
  std::unordered_set<Text> offered;
  const Xml library = versionFile_.first("Library"), updates = versionFile_.first("Updates");
  const auto offer = [&](const Xml& group) {
    for (const Xml& paths : group.children("paths"))
      for (Text& path : pathsOf(paths)) offered.insert(std::move(path));
  };
  offer(library);
  for (const Xml& update : updates.children("update")) offer(update);
  std::erase_if(files, [&](const Text& path) {
    return !offered.contains(path) && !(checksMd5_ && md5Map_.contains(path));
  });

  const auto collect = [&](const Xml& group) {
    for (const Xml& paths : group.children("paths"))
      for (Text& path : pathsOf(paths))
        if (!isHere(path) && isSafe(path)) files.push_back(std::move(path));
  };
  if (libraryVersion_ != appVersion()) {
    meetNewClient();
    if (hasLibrary_) collect(library);
  }
  for (i32 before = updatedNumber_; const Xml& update : updates.children("update")) {
    if (update.number("vnumber") <= before) continue;
    collect(update);
    updatedNumber_ = update.number("vnumber");
  }
  std::unordered_set<std::string_view> seen;  // a file may be part of several updates
  for (const Text& path : files)
    if (seen.insert(path).second) pending_.push_back(path);
  // When the device cannot be written to although it has space, the packaged files are used.
  if (!trySaveState() && !hasLibrary_ && folder_.freeSpace() > ROOM_TO_WORK) return finish(DONE);
  download();
}

// Called after the client was updated. Deletes downloaded files, because the new packaged ones are newer,
// except for those that are still current according to the server's checksums.
void VersionManager::meetNewClient() {
  libraryVersion_ = appVersion();
  updatedNumber_ = 0;
  std::erase_if(done_, [this](const Downloaded& file) {
    const bool isLatest = checksMd5_ && !file.md5.empty() && file.md5 == md5Of(file.path);
    if (isLatest || !isPackaged(file.path)) return use(file), false;
    deleteCopy(file.path);
    return true;
  });
}

List<Text> VersionManager::pathsOf(const Xml& paths) const {
  Text root(paths["root"]);
  root = StringUtil::replace(root, "{lang}", arguments_.lang);
  root = StringUtil::replace(root, "{quality}", arguments_.quality);
  root = StringUtil::replace(root, "{platform}", arguments_.platform);
  List<Text> files = StringUtil::split(paths["files"], ',');
  for (Text& file : files) file.insert(0, root);
  return files;
}

bool VersionManager::isHere(const Text& path) const {
  const auto copy = pathMap_.find(path);
  return checksMd5_ && copy != pathMap_.end() && md5Map_.contains(path) && copy->second.md5 == md5Of(path);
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
  isLineGood_ = false;
  std::vector<LoadRequest> requests;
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
  if (answer.failure != Answer::Failure::Network) isLineGood_ = true;
  if (!answer) return onFileFailed(path, answer.problem, answer.failure == Answer::Failure::Missing);
  if (!isWhatItShouldBe(path, answer.body)) return onFileFailed(path, "not such a file");
  const Downloaded file{path, checksMd5_ ? md5Of(path) : "", static_cast<i64>(answer.body.size())};
  if (isDamaged(answer.body, file.md5)) return onDamaged(path);
  if (file.size > folder_.freeSpace()) return finish(NO_SPACE);
  ++writing_;
  inBackground(
      this, [copy = fileOf(path), bytes = std::move(answer.body)] { return write(copy, bytes); },
      [this, file](const Text& problem) { onWritten(file, problem); });
}

// Saves the state after every file, so that no file is downloaded twice when the client is ended.
void VersionManager::onWritten(const Downloaded& file, Text problem) {
  if (problem.empty()) {
    std::erase(pending_, file.path);
    keep(file);
    use(file);
    try {
      saveState(false);
    } catch (const FileError& error) {
      problem = error.what();
    }
  }
  if (!problem.empty())
    folder_.freeSpace() < file.size + ROOM_TO_WORK ? finish(NO_SPACE) : onFileFailed(file.path, problem);
  if (--writing_ > 0) return;
  if (outcome_)
    finish(*outcome_);
  else if (std::exchange(awaitsWriting_, false))
    onBatchCompleted();
}

void VersionManager::onDamaged(const Text& path) {
  if (!isSecondTry_) return again_.push_back(path);
  Log::fatal(this, "damaged, the packaged one stays:", path);
  std::erase(pending_, path);
  damaged_.push_back(path);
}

// Handles a failed download. A file that the server does not have is skipped if the server allows it; other
// files are tried again at the next start.
void VersionManager::onFileFailed(const Text& path, const Text& problem, bool isMissing) {
  Log::fatal(this, "not downloaded:", path, problem);
  if (skipsFailed_ && isMissing) std::erase(pending_, path);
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
  awaitsWriting_ = writing_ > 0;
  if (awaitsWriting_) return;
  trySaveState();
  if (!isLineGood_) return finish(DONE);  // no reply at all: the other batches would only run into timeouts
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
  progress_ = 1;
  trySaveState();
  finish(DONE);
}

void VersionManager::finish(Result result) {
  if (batch_) batch_->cancel();
  awaitsWriting_ = false;
  outcome_ = outcome_.value_or(result);
  if (writing_ > 0) return;
  result = *std::exchange(outcome_, std::nullopt);
  if (auto onComplete = callbacks_.onComplete) onComplete(result);
}

}  // namespace game
