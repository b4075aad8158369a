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

constexpr i64 MOST_TEXT = 4 << 20;  // bytes, of an answer that only holds words

// What to fetch. An address without a scheme is a file of the application; what follows its "?" is ignored.
// "file:" addresses and web addresses stand for themselves.
struct Request {
  enum class Method { Get, Post, Head };
  Text url;
  Method method = Method::Get;
  Fields headers = {};
  Fields variables = {};      // encoded, into the query or, for a POST, into the body
  Text body = {};             // of a POST, in place of the variables; a header tells its type
  i64 patience = 20'000;      // milliseconds without a single byte until it fails
  i64 mostBytes = 256 << 20;  // a longer answer fails; all that are on their way share 384 MB
};

struct Answer {
  enum class Failure {
    None,
    Missing,  // no such file
    Network,  // not reached, broken off, or silent for too long
    Status,   // the server answered with an error
    Refused,  // no address that may be loaded
    TooLarge,
  };
  Failure failure = Failure::None;
  Text problem;    // for the log
  int status = 0;  // of HTTP; 0 for files
  Fields headers;  // names in small letters
  Bytes body;

  explicit operator bool() const { return failure == Failure::None; }
  bool isIoError() const { return failure != Failure::None && failure < Failure::Refused; }
  std::string_view text() const { return textOf(body); }
  std::string_view header(std::string_view name) const;
};

using LoadId = TicketId;  // cancelTicket(id) ends a load; nothing is heard of it afterwards

namespace detail {
using OnAnswer = std::function<void(Answer&)>;
using OnLoading = std::function<void(i64, i64)>;
LoadId load(Owner& owner, Request request, OnAnswer done, OnLoading progress);
}  // namespace detail

// Loads on behalf of an owner. done(Answer&) always comes later, never inside this call, and may move the
// body out. progress(loaded, total) comes now and then; total is 0 while unknown.
//   load(this, {.url = "media/gameConfig.xml"}, &Startup::onConfig);
template <class O, class F>
LoadId load(O* owner, Request request, F done) {
  return detail::load(*owner, std::move(request), ownedCallable<void, Answer&>(owner, std::move(done)), {});
}
template <class O, class F, class P>
LoadId load(O* owner, Request request, F done, P progress) {
  return detail::load(*owner, std::move(request), ownedCallable<void, Answer&>(owner, std::move(done)),
                      ownedCallable<void, i64, i64>(owner, std::move(progress)));
}

bool isLoading();  // anything, for anybody

// Whether anything answers at a web address: done(bool available).
template <class O, class F>
LoadId checkReachable(O* owner, Text url, F done) {
  auto call = ownedCallable<void, bool>(owner, std::move(done));
  return load(owner, {.url = std::move(url), .method = Request::Method::Head},
              [call = std::move(call)](Answer& answer) { call(answer.status != 0); });
}

// Several loads at the same time.
class Batch : public Object {
 public:
  Signal<std::size_t, Answer&> loaded;  // the request's place in the list, and its answer, good or bad
  Signal<double> progress;              // 0 to 1 over all of them
  Signal<> completed;                   // every one has been answered

  void load(std::vector<Request> requests);
  void cancel();  // no event afterwards

 private:
  void onLoaded(std::size_t index, Answer& answer);
  void report();
  std::vector<double> shares_;  // of each request, as far as it is loaded
  std::size_t open_ = 0;
  u32 run_ = 0;
};

}  // namespace engine
