#include "engine/core/background.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace engine {
namespace {

constexpr int MOST_THREADS = 12;  // they wait for disks and name servers, seldom for the processor

std::atomic<int> jobs;

struct Pool {
  std::mutex mutex;
  std::condition_variable arrived;
  std::deque<std::function<void()>> waiting;
  std::size_t idle = 0;
  int threads = 0;

  void add(std::function<void()> work) {
    std::lock_guard lock(mutex);
    waiting.push_back(std::move(work));
    if (waiting.size() > idle && threads < MOST_THREADS) {
      ++threads;
      std::thread([this] { run(); }).detach();
    }
    arrived.notify_one();
  }
  void run() {
    for (;;) {
      std::unique_lock lock(mutex);
      ++idle;
      arrived.wait(lock, [this] { return !waiting.empty(); });
      --idle;
      auto work = std::move(waiting.front());
      waiting.pop_front();
      lock.unlock();
      work();
      work = nullptr;             // gives back what it held before it counts as done
      runOnMain([] { --jobs; });  // behind the result
    }
  }
};

}  // namespace

void detail::startInBackground(std::function<void()> work) {
  static auto* pool = new Pool;  // its threads may still work while the process ends
  ++jobs;
  pool->add(std::move(work));
}
bool isBusyInBackground() { return jobs > 0; }

}  // namespace engine
