/*
 * Runs loads of files and web addresses and brings their results to the main thread.
 * detail::load() opens a ticket with the owner, keeps the callbacks in calls() under its id, and
 * passes the work to startHttp() or a background lane. The work reports by id, and the callbacks
 * are looked up on the main thread, so late news of an ended load has no effect. Batch joins
 * several loads into one progress value.
 */
#include "engine/net/load.h"

#include "engine/codec/encoding.h"
#include "engine/core/background.h"
#include "engine/core/clock.h"
#include "engine/core/errors.h"
#include "engine/net/http.h"
#include "engine/store/file.h"

namespace engine {
namespace {

struct Call {
  detail::OnAnswer done;
  detail::OnLoading progress;
};
std::unordered_map<LoadId, Call>& calls() {
  static auto* all = new std::unordered_map<LoadId, Call>;
  return *all;
}

bool isWebReachable = true;

Answer failed(Answer::Failure why, Text problem) { return {.failure = why, .problem = std::move(problem)}; }

// A missing file has size 0, so it passes the limit and fails in readAll() instead.
Answer readFile(const File& file, i64 mostBytes) {
  if (file.size() > mostBytes) return failed(Answer::Failure::TooLarge, "too large: " + file.path());
  auto bytes = file.readAll();
  if (bytes) return {.body = std::move(*bytes)};
  const Text problem = "no such file: " + file.path();
  runOnMain([problem] { note(problem); });
  return failed(Answer::Failure::Missing, problem);
}

}  // namespace

std::string_view Answer::header(std::string_view name) const {
  for (const auto& [key, value] : headers)
    if (key == name) return value;
  return {};
}

void setWebReachable(bool isReachable) { isWebReachable = isReachable; }

bool isLoading() { return !calls().empty(); }

LoadId detail::load(Owner& owner, LoadRequest request, OnAnswer done, OnLoading progress) {
  bool web = isWebAddress(request.url), tellsProgress = progress != nullptr;
  // The closure needs the id before openTicket() has returned it, so it shares a place that is
  // filled right afterwards.
  auto shared = std::make_shared<LoadId>();
  LoadId id = *shared = openTicket(owner, [shared, web] {
    calls().erase(*shared);
    web ? endHttp(*shared) : dropFromBackground(*shared);
  });
  calls()[id] = {std::move(done), std::move(progress)};
  if (web) {
    if (isWebReachable)
      startHttp(id, std::move(request), tellsProgress);
    else
      tellAnswer(id, failed(Answer::Failure::Network, "no network"));
    return id;
  }
  // Captures are initialized in the order written: file must be taken from the url before the
  // request is moved.
  auto read = [id, file = File::fromAddress(request.url), request = std::move(request)] {
    Answer answer = file ? readFile(*file, request.mostBytes)
                         : failed(Answer::Failure::Refused,
                                  "not loaded: " + request.url.substr(0, request.url.find('?')));
    i64 size = static_cast<i64>(answer.body.size());
    if (answer) tellProgress(id, size, size);
    tellAnswer(id, std::move(answer));
  };
  startInBackground(Lane::Waiting, id, std::move(read));
  return id;
}

void detail::tellProgress(LoadId id, i64 loaded, i64 total) {
  runOnMain([id, loaded, total] {
    auto at = calls().find(id);
    if (at == calls().end() || !at->second.progress) return;
    auto progress = at->second.progress;  // the callback may end the load
    progress(loaded, total);
  });
}

void detail::tellAnswer(LoadId id, Answer answer) {
  runOnMain([id, answer = std::make_shared<Answer>(std::move(answer))] {
    // Taken out first, so that isLoading() no longer counts this load while done() runs. mapped()
    // needs an entry, so a ticket must not be redeemable without one.
    auto call = calls().extract(id);
    if (redeemTicket(id)) call.mapped().done(*answer);
  });
}

void Batch::load(std::vector<LoadRequest> requests) {
  cancel();
  shares_.assign(requests.size(), 0);
  open_ = requests.size();
  // Without requests no answer would lead to completed(), so a timer does, after this call.
  if (requests.empty()) setTimeout(this, 0, [this] { completed(); });
  for (std::size_t i = 0; i < requests.size(); ++i)
    engine::load(
        this, std::move(requests[i]), [this, i](Answer& answer) { onLoaded(i, answer); },
        [this, i](i64 have, i64 total) {
          if (total > 0) shares_[i] = static_cast<double>(have) / static_cast<double>(total);
          report();
        });
}

void Batch::cancel() {
  ++run_;
  endAll();
}

void Batch::onLoaded(std::size_t index, Answer& answer) {
  Ref<Batch> alive(this);
  u32 run = run_;  // a listener may cancel or restart the batch
  shares_[index] = 1;
  --open_;
  loaded(index, answer);
  // Each signal can change run_, so it is compared again before the next one.
  if (run == run_) report();
  if (run == run_ && open_ == 0) completed();
}

// With four requests, one answered and one half loaded, this gives (1 + 0.5) / 4 = 0.375. Failed
// requests count as 1.
void Batch::report() {
  double sum = 0;
  for (double share : shares_) sum += share;
  progress(shares_.empty() ? 1 : sum / static_cast<double>(shares_.size()));
}

}  // namespace engine
