#pragma once
#include "engine/store/file.h"

namespace engine {

// Keeps other clients that share the folder from changing it, for as long as it lives. Whoever ends, however,
// gives it back. It costs no room on the device.
class FolderLock {
 public:
  explicit FolderLock(const File& folder);  // waits for a moment while somebody else has it
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;
  explicit operator bool() const { return isMine_; }

 private:
  int folder_;
  bool isMine_ = false;
};

}  // namespace engine
