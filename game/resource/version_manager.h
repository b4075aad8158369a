#pragma once
#include "engine/codec/xml.h"
#include "engine/net/load.h"
#include "engine/store/file.h"
#include "game/resource/resource_path.h"

namespace game {

// The incremental resource update. It downloads files that replace packaged ones, and resumes an interrupted
// download. The state is in version/version.xml, which is written after every file.
class VersionManager : public Object {
 public:
  static VersionManager& instance();
  static const Text& appVersion();

  struct Arguments {
    Text platform = "ios", lang = "zh_CN", quality = "atf-h";
    Fields requestHeader = {};
  };
  void initlize(const File& storageDirectory, bool downloadLibrary, Arguments versionArgs);

  enum Result { FAILED, DONE, NO_SPACE };
  struct Callbacks {
    std::function<void(double)> onProgress = {};  // 0 to 1
    std::function<void(Result)> onComplete = {};
    std::function<void()> onRender = {};  // called occasionally between batches
  };
  // Starts the update. Can be called again after a failure.
  void checkUpdate(const Text& remoteVersionURL, const Text& assetVersion, Callbacks callbacks);

  const SubstituteMap& substituteMap() const { return pathMap_; }
  Text hasResource(const Text& path) const;  // the address of the downloaded copy, or the path itself
  bool controlRender = false;                // set while downloading; the listener resets it

 private:
  struct Downloaded {
    Text path, md5;
    i64 size = 0;
  };
  void readState();
  void saveState(bool isLasting);
  bool trySaveState();
  bool isSafe(const Text& path) const;
  File fileOf(const Text& path) const;
  Text md5Of(const Text& path) const;  // "" when the server's list does not contain the path
  bool isWhole(Downloaded& file) const;
  void keep(Downloaded file);
  void use(const Downloaded& file);
  void deleteCopy(const Text& path);
  void onUnreadable(const Text& url);

  void fetch(const Text& url, void (VersionManager::*done)(Answer&));
  void onVersionFile(Answer& answer);
  void onMd5List(Answer& answer);
  void cleanDownloads();
  void plan();
  void meetNewClient();
  List<Text> pathsOf(const Xml& paths) const;
  bool isHere(const Text& path) const;
  void download();
  void addBatches(const List<Text>& paths);
  void startBatch();
  void onLoaded(std::size_t index, Answer& answer);
  void onWritten(const Downloaded& file, Text problem);
  void onDamaged(const Text& path);
  void onFileFailed(const Text& path, const Text& problem, bool isMissing = false);
  void onBatchProgress(double share);
  void onBatchCompleted();
  void finish(Result result);

  File folder_;  // version/
  bool hasLibrary_ = false;
  Arguments arguments_;
  Callbacks callbacks_;

  // The contents of version.xml.
  Text libraryVersion_;  // the client version for which the library and the updates were downloaded
  i32 updatedNumber_ = 0;
  List<Text> pending_;
  List<Downloaded> done_;
  List<Text> damaged_;  // damaged twice: the packaged files are used until the next start
  double progress_ = 0;
  // The files of done_ that are used, without those that may be older than the packaged ones.
  SubstituteMap pathMap_;

  // Data from the server.
  Xml versionFile_;
  Text resourceRoot_, assetVersion_;
  bool checksMd5_ = false, skipsFailed_ = false, hasMd5List_ = false;
  std::unordered_map<Text, Text> md5Map_;

  // The current run.
  Ref<Batch> batch_;
  List<List<Text>> batches_;
  std::size_t begun_ = 0;  // number of batches started
  List<Text> again_;       // damaged files, which are downloaded again at the end
  bool isSecondTry_ = false;
  bool isLineGood_ = false;        // the server has answered at least one request of the batch
  std::size_t writing_ = 0;        // number of files that are being written in the background
  bool awaitsWriting_ = false;     // all files of the batch have been received, but not all written
  std::optional<Result> outcome_;  // reported after all files have been written
  double startProgress_ = 0;
  i64 lastPause_ = 0;
};

}  // namespace game
