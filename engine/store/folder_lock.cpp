#include "engine/store/folder_lock.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>

namespace engine {

FolderLock::FolderLock(const File& folder)
    : folder_(::open(folder.path().c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC)) {
  constexpr useconds_t PAUSE = 5'000;  // microseconds; a write takes some of them
  constexpr int MOST_PAUSES = 200;     // a client that was halted while it wrote must not halt this one
  if (folder_ < 0) return;
  for (int pauses = 0; ::flock(folder_, LOCK_EX | LOCK_NB) != 0; ++pauses) {
    const bool isTaken = errno == EWOULDBLOCK || errno == EINTR;
    if (isTaken && pauses == MOST_PAUSES) return;
    if (!isTaken) break;  // some network folders know no locks
    ::usleep(PAUSE);
  }
  isMine_ = true;
}

FolderLock::~FolderLock() {
  if (folder_ >= 0) ::close(folder_);
}

}  // namespace engine
