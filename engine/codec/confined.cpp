/*
 * Locks the calling process down for good, in an order that matters. The resource limits come
 * first, because the system call filter installed last refuses the calls that set them and that
 * open files in /proc. Memory mapped before the call counts as present, so a caller maps its input
 * first.
 */
#include "engine/codec/confined.h"

#include <fcntl.h>
#include <linux/audit.h>
#include <linux/filter.h>
#include <linux/seccomp.h>
#include <sys/prctl.h>
#include <sys/resource.h>
#include <sys/syscall.h>
#include <unistd.h>

#include <cerrno>
#include <cstdlib>

#include "engine/core/types.h"

namespace engine {
namespace {

#if defined(__x86_64__)
constexpr u32 MACHINE = AUDIT_ARCH_X86_64;
#elif defined(__aarch64__)
constexpr u32 MACHINE = AUDIT_ARCH_AARCH64;
#else
// Zero stands for a processor without a known architecture value; dropRights() then installs no
// filter.
constexpr u32 MACHINE = 0;
#endif

// The system calls that decoding needs: memory, locks, exit.
constexpr u32 ALLOWED[] = {SYS_read,         SYS_write,       SYS_close,          SYS_mmap,
                           SYS_munmap,       SYS_mremap,      SYS_mprotect,       SYS_madvise,
                           SYS_brk,          SYS_futex,       SYS_exit,           SYS_exit_group,
                           SYS_getpid,       SYS_gettid,      SYS_rt_sigprocmask, SYS_rt_sigaction,
                           SYS_rt_sigreturn, SYS_sigaltstack, SYS_sched_yield};

void dropRights() {
  if (MACHINE == 0) return;
  // Call numbers differ between architectures, so the architecture is compared first; a match
  // jumps over the kill.
  std::vector<sock_filter> filter{
      BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offsetof(seccomp_data, arch)),
      BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, MACHINE, 1, 0),
      BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_KILL_PROCESS),
      BPF_STMT(BPF_LD | BPF_W | BPF_ABS, offsetof(seccomp_data, nr)),
  };
  // Each pair allows its call on a match and otherwise skips one instruction, to the next
  // comparison.
  for (u32 call : ALLOWED) {
    filter.push_back(BPF_JUMP(BPF_JMP | BPF_JEQ | BPF_K, call, 0, 1));
    filter.push_back(BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ALLOW));
  }
  filter.push_back(BPF_STMT(BPF_RET | BPF_K, SECCOMP_RET_ERRNO | EPERM));
  const sock_fprog program{static_cast<unsigned short>(filter.size()), filter.data()};
  if (prctl(PR_SET_NO_NEW_PRIVS, 1, 0, 0, 0) == 0) prctl(PR_SET_SECCOMP, SECCOMP_MODE_FILTER, &program);
}

// Sets the hard limit as well, so that an unprivileged process cannot raise it again.
void limit(decltype(RLIMIT_AS) what, rlim_t most) {
  const rlimit both{most, most};
  setrlimit(what, &both);
}

// The size of the process's address space in bytes; 0 if unknown.
std::size_t presentMemory() {
  char text[32] = {};
  const int file = open("/proc/self/statm", O_RDONLY | O_CLOEXEC);
  if (file < 0 || read(file, text, sizeof text - 1) <= 0) return 0;
  close(file);
  // The first number counts pages; strtoull stops at the space behind it.
  return std::strtoull(text, nullptr, 10) * static_cast<std::size_t>(sysconf(_SC_PAGESIZE));
}

}  // namespace

void confineProcess(std::size_t moreMemory) {
  limit(RLIMIT_CPU, 20);
  limit(RLIMIT_CORE, 0);
  // The limit includes what is already mapped: 10 MB present and 64 MB more give 74 MB.
  if (const std::size_t present = presentMemory()) limit(RLIMIT_AS, present + moreMemory);
  dropRights();
}

}  // namespace engine
