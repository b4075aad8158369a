#pragma once
#include "engine/store/file.h"

namespace engine {

// Locks a folder against other clients that share it, until the object is destroyed. The lock is also
// released when the process ends, and needs no space on the device.
class FolderLock {
 public:
  explicit FolderLock(const File& folder);  // waits up to a second while another client holds it
  ~FolderLock();
  FolderLock(const FolderLock&) = delete;
  FolderLock& operator=(const FolderLock&) = delete;
  explicit operator bool() const { return isMine_; }

 private:
  int folder_;
  bool isMine_ = false;
};

}  // namespace engine
