#include "engine/store/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace engine {

FolderLock::FolderLock(const File& folder)
    : folder_(::open(folder.path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
  constexpr useconds_t PAUSE = 5'000;  // microseconds between two attempts
  constexpr int MOST_PAUSES = 200;     // gives up after a second, in case a suspended client holds the lock
  if (folder_ < 0) return;
  for (int pauses = 0; ::flock(folder_, LOCK_EX | LOCK_NB) != 0; ++pauses) {
    const bool isTaken = errno == EWOULDBLOCK || errno == EINTR;
    if (isTaken && pauses == MOST_PAUSES) return;
    if (!isTaken) break;  // some network file systems do not support locks
    ::usleep(PAUSE);
  }
  isMine_ = true;
}

FolderLock::~FolderLock() {
  if (folder_ >= 0) ::close(folder_);
}

}  // namespace engine
