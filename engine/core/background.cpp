/*
 * Runs work on detached threads. Jobs of two lanes queue in a pool each, whose threads are started
 * on demand and then reused, while a Program job gets its own thread. `jobs` rises when a job is
 * handed over and falls on the main thread after the work has ended, or at once when its ticket
 * takes it out of a queue.
 */
#include "engine/core/background.h"

#include <atomic>
#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace engine {
namespace {

std::atomic<int> jobs;

void run(std::function<void()> work) {
  work();
  work = nullptr;             // frees what it captured before the job counts as done
  runOnMain([] { --jobs; });  // queued after the call that delivers the result
}

class Pool {
 public:
  explicit Pool(std::size_t mostThreads) : mostThreads_(mostThreads) {}

  void add(TicketId ticket, std::function<void()> work) {
    std::lock_guard lock(mutex_);
    waiting_.push_back({ticket, std::move(work)});
    // A notified thread counts as idle until it wakes, so the queue length decides: two quick jobs
    // with one idle thread give 2 > 1 and start another.
    if (waiting_.size() > idle_ && threads_ < mostThreads_) {
      ++threads_;
      std::thread([this] { serve(); }).detach();
    }
    arrived_.notify_one();
  }
  std::function<void()> take(TicketId ticket) {
    std::lock_guard lock(mutex_);
    auto job =
        std::find_if(waiting_.begin(), waiting_.end(), [&](const Job& job) { return job.ticket == ticket; });
    if (job == waiting_.end()) return {};
    auto work = std::move(job->work);
    waiting_.erase(job);
    return work;
  }

 private:
  struct Job {
    TicketId ticket;
    std::function<void()> work;
  };
  void serve() {
    for (;;) {
      std::unique_lock lock(mutex_);
      ++idle_;
      arrived_.wait(lock, [this] { return !waiting_.empty(); });
      --idle_;
      auto work = std::move(waiting_.front().work);
      waiting_.pop_front();
      // Released before the work, so that other jobs can be added, taken or served meanwhile.
      lock.unlock();
      run(std::move(work));
    }
  }
  const std::size_t mostThreads_;
  std::mutex mutex_;
  std::condition_variable arrived_;
  std::deque<Job> waiting_;
  std::size_t idle_ = 0, threads_ = 0;
};

// The pools are never destroyed, because their threads may still run while the process exits.
Pool& computing() {
  static auto* pool = new Pool(std::clamp(std::thread::hardware_concurrency(), 2u, 12u));
  return *pool;
}
Pool& waiting() {
  static auto* pool = new Pool(12);
  return *pool;
}

}  // namespace

void detail::startInBackground(Lane lane, TicketId ticket, std::function<void()> work) {
  ++jobs;
  switch (lane) {
    case Lane::Computing: return computing().add(ticket, std::move(work));
    case Lane::Waiting: return waiting().add(ticket, std::move(work));
    case Lane::Program: std::thread(run, std::move(work)).detach();
  }
}

void detail::dropFromBackground(TicketId ticket) {
  // A job that a thread has picked up is in neither queue and lowers the count itself in run().
  // The same holds for a Program job, which is never queued.
  if (computing().take(ticket) || waiting().take(ticket)) --jobs;
}

bool isBusyInBackground() { return jobs > 0; }

}  // namespace engine
