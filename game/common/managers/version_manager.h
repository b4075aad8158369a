#pragma once
#include "engine/net/load.h"
#include "engine/store/file.h"
#include "game/resource/resource_path.h"

namespace game {

// The incremental resource update: downloads files that replace packaged ones, and goes on where the last run
// was broken off.
class VersionManager : public Object {
 public:
  static VersionManager& instance();
  static const Text& appVersion();

  struct Arguments {
    Text platform = "ios", lang = "zh_CN", quality = "atf-h";
    Text requestHeader;  // the referer
  };
  void initlize(const File& storageDirectory, bool downloadLibrary, Arguments versionArgs);

  enum Result { FAILED, DONE, NO_SPACE };
  struct Callbacks {
    std::function<void(double)> onProgress;  // 0 to 1
    std::function<void(Result)> onComplete;
    std::function<void()> onRender;  // between batches, now and then
  };
  void checkUpdate(const Text& remoteVersionURL, const Text& assetVersion, Callbacks callbacks);

  const SubstituteMap& substituteMap() const { return pathMap_; }
  Text hasResource(const Text& path) const;  // the downloaded copy's address, or the path
  bool controlRender = false;                // up while it downloads; whoever listens takes it down

 private:
  SubstituteMap pathMap_;
};

}  // namespace game
