#pragma once
#include <optional>
#include <utility>
#include <vector>

#include "engine/codec/xml.h"
#include "engine/core/bytes.h"
#include "engine/core/callback.h"
#include "engine/core/loop.h"
#include "engine/core/signal.h"

namespace engine {

using Fields = std::vector<std::pair<Text, Text>>;

constexpr i64 MOST_TEXT = 4 << 20;  // bytes; the limit for responses that contain only text

// A file or web address to load. Addresses without a scheme are files of the application, and a query string
// is ignored for them. "file:" and web addresses are used unchanged.
struct LoadRequest {
  enum class Method { Get, Post, Head };
  Text url;
  Method method = Method::Get;
  Fields headers = {};
  Fields variables = {};      // URL-encoded, in the query or, for a POST, in the body
  Text body = {};             // of a POST, instead of the variables; a header gives its type
  i64 patience = 20'000;      // milliseconds without any data after which it fails
  i64 mostBytes = 256 << 20;  // longer responses fail; all running loads share 384 MB
};

struct Answer {
  enum class Failure {
    None,
    Missing,  // file not found
    Network,  // no connection, connection lost, or timeout
    Status,   // the server answered with an error status
    Refused,  // address not allowed
    TooLarge,
  };
  Failure failure = Failure::None;
  Text problem;    // a message for the log
  int status = 0;  // the HTTP status; 0 for files
  Fields headers;  // names in lower case
  Bytes body;

  explicit operator bool() const { return failure == Failure::None; }
  bool isIoError() const { return failure != Failure::None && failure < Failure::Refused; }
  std::string_view text() const { return textOf(body); }
  std::string_view header(std::string_view name) const;
};

using LoadId = TicketId;  // cancelTicket(id) cancels a load; its callbacks are not called afterwards

namespace detail {
using OnAnswer = std::function<void(Answer&)>;
using OnLoading = std::function<void(i64, i64)>;
LoadId load(Owner& owner, LoadRequest request, OnAnswer done, OnLoading progress);
}  // namespace detail

// Loads on behalf of an owner. done(Answer&) is always called later, never during this call, and may move the
// body out. progress(loaded, total) is called now and then; total is 0 while unknown.
//   load(this, {.url = "media/gameConfig.xml"}, &Startup::onConfig);
template <class O, class F>
LoadId load(O* owner, LoadRequest request, F done) {
  return detail::load(*owner, std::move(request), ownedCallable<void, Answer&>(owner, std::move(done)), {});
}
template <class O, class F, class P>
LoadId load(O* owner, LoadRequest request, F done, P progress) {
  return detail::load(*owner, std::move(request), ownedCallable<void, Answer&>(owner, std::move(done)),
                      ownedCallable<void, i64, i64>(owner, std::move(progress)));
}

bool isLoading();  // true while any load is running
// Used by scripts: while false, every web request fails.
void setWebReachable(bool isReachable);

// Loads several requests at the same time.
class Batch : public Object {
 public:
  Signal<std::size_t, Answer&> loaded;  // index of the request and its response, also for failures
  Signal<double> progress;              // 0 to 1 for the whole batch
  Signal<> completed;                   // after the last response

  void load(std::vector<LoadRequest> requests);
  void cancel();  // no events follow

 private:
  void onLoaded(std::size_t index, Answer& answer);
  void report();
  std::vector<double> shares_;  // progress of each request, 0 to 1
  std::size_t open_ = 0;
  u32 run_ = 0;
};

}  // namespace engine
