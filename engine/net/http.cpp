/*
 * Runs HTTP transfers on one thread with libcurl's multi interface. startHttp() and endHttp() only
 * queue an order under the mutex and wake the thread, which takes the orders, drives the transfers
 * and passes each finished answer to tellAnswer(). A cancelled transfer is removed without an
 * answer. The count of bytes held by all transfers has no lock, because it is used on that thread
 * alone.
 */
#include "engine/net/http.h"

#include <curl/curl.h>

#include <atomic>
#include <chrono>
#include <mutex>
#include <thread>

#include "engine/codec/encoding.h"

namespace engine {
namespace {

using Failure = Answer::Failure;
// Bytes; protects against compressed responses that expand a thousandfold.
constexpr i64 MOST_AT_ONCE = 384 << 20;

using SteadyTime = std::chrono::steady_clock::time_point;

Text encodedFields(const Fields& fields) {
  Text text;
  for (const auto& [name, value] : fields)
    text += (text.empty() ? "" : "&") + urlEncode(name) + "=" + urlEncode(value);
  return text;
}

Text withQuery(const Text& url, const Fields& variables) {
  Text address = urlEncode(url.substr(0, url.find('#')), "%:/?[]@!$&'()*+,;=");
  if (variables.empty()) return address;
  return address + (address.find('?') == address.npos ? "?" : "&") + encodedFields(variables);
}

// One HTTP transfer, used on the HTTP thread only.
class Transfer {
 public:
  Transfer(LoadId id, LoadRequest request, bool tellsProgress)
      : id(id), request_(std::move(request)), tellsProgress_(tellsProgress) {}
  ~Transfer() {
    // Returns this response's bytes to the common count, so that MOST_AT_ONCE limits only what
    // present transfers have received.
    arrived_ -= held_;
    if (easy) curl_easy_cleanup(easy);
    // Freed after the handle that refers to it. Both are still null if prepare() never ran.
    curl_slist_free_all(headers_);
  }

  // Must run before the handle joins the multi handle. libcurl copies the strings given here, but
  // not the header list, which therefore stays in headers_. A patience of 2500 ms gives up after 2
  // seconds without data; anything below a second counts as 1, because 0 would turn that check
  // off.
  void prepare() {
    easy = curl_easy_init();
    bool post = request_.method == Method::Post;
    set(CURLOPT_PRIVATE, this);
    set(CURLOPT_URL, withQuery(request_.url, post ? Fields() : request_.variables).c_str());
    set(CURLOPT_PROTOCOLS_STR, "http,https");
    const bool isSealed = lowerCase(request_.url).starts_with("https:");  // redirects may not leave HTTPS
    set(CURLOPT_REDIR_PROTOCOLS_STR, isSealed ? "https" : "http,https");
    set(CURLOPT_FOLLOWLOCATION, 1L);
    set(CURLOPT_MAXREDIRS, 8L);
    set(CURLOPT_ACCEPT_ENCODING, "");  // every encoding that the library supports
    set(CURLOPT_NOSIGNAL, 1L);
    set(CURLOPT_QUICK_EXIT, 1L);  // cancelling does not wait for a DNS lookup
    set(CURLOPT_CONNECTTIMEOUT_MS, static_cast<long>(request_.patience));
    set(CURLOPT_LOW_SPEED_LIMIT, 1L);
    set(CURLOPT_LOW_SPEED_TIME, static_cast<long>(std::max<i64>(1, request_.patience / 1000)));
    if (request_.method == Method::Head) set(CURLOPT_NOBODY, 1L);
    if (post) {
      // Variables form the body only if the request has none of its own. The size is set before
      // the copy is made, as libcurl would otherwise stop at the first null byte.
      const Text body = request_.body.empty() ? encodedFields(request_.variables) : request_.body;
      // The body may contain null bytes.
      set(CURLOPT_POSTFIELDSIZE_LARGE, static_cast<curl_off_t>(body.size()));
      set(CURLOPT_COPYPOSTFIELDS, body.data());
    }
    for (auto [name, value] : request_.headers) {
      Text line = name + ": " + value;
      std::erase_if(line, [](char c) { return c == '\r' || c == '\n'; });  // prevents header injection
      headers_ = curl_slist_append(headers_, line.c_str());
    }
    set(CURLOPT_HTTPHEADER, headers_);
    set(CURLOPT_WRITEFUNCTION, &Transfer::onBody);
    set(CURLOPT_WRITEDATA, this);
    set(CURLOPT_HEADERFUNCTION, &Transfer::onHeader);
    set(CURLOPT_HEADERDATA, this);
    if (!tellsProgress_) return;
    set(CURLOPT_NOPROGRESS, 0L);
    set(CURLOPT_XFERINFOFUNCTION, &Transfer::onProgress);
    set(CURLOPT_XFERINFODATA, this);
  }

  void finish(CURLcode code) {
    long status = 0;
    curl_easy_getinfo(easy, CURLINFO_RESPONSE_CODE, &status);
    answer_.status = static_cast<int>(status);
    // A body refused by onBody() reaches this place as a write error, which failureOf() would call
    // a network failure, so tooLarge_ takes precedence.
    answer_.failure = tooLarge_ ? Failure::TooLarge : failureOf(code, answer_.status);
    if (!answer_) {
      // The query is left out of the message.
      answer_.problem = request_.url.substr(0, request_.url.find('?')) + ": ";
      answer_.problem += code ? curl_easy_strerror(code) : "status " + std::to_string(status);
    }
    // Empties answer_, so this is the last use of it; run() removes the transfer next.
    detail::tellAnswer(id, std::move(answer_));
  }

  const LoadId id;
  CURL* easy = nullptr;

 private:
  using Method = LoadRequest::Method;

  template <class T>
  void set(CURLoption option, T value) {
    curl_easy_setopt(easy, option, value);
  }

  static Failure failureOf(CURLcode code, int status) {
    switch (code) {
      case CURLE_OK:
        // A 204 is a success, 404 and 410 mean missing, and a 500 is a failure by status.
        if (status < 400) return Failure::None;
        return status == 404 || status == 410 ? Failure::Missing : Failure::Status;
      case CURLE_URL_MALFORMAT:
      case CURLE_UNSUPPORTED_PROTOCOL:
      case CURLE_TOO_MANY_REDIRECTS:
      case CURLE_PEER_FAILED_VERIFICATION: return Failure::Refused;
      default: return Failure::Network;
    }
  }

  // Receives the body in pieces, already decompressed, so the limits apply to the expanded size.
  // With mostBytes at 100 and 60 held, a piece of 40 is kept and one of 41 refused. Returning less
  // than `size` makes libcurl abort the transfer.
  static std::size_t onBody(char* data, std::size_t, std::size_t size, void* self) {
    auto& transfer = *static_cast<Transfer*>(self);
    Bytes& body = transfer.answer_.body;
    const i64 more = static_cast<i64>(size);
    transfer.tooLarge_ =
        transfer.held_ + more > transfer.request_.mostBytes || arrived_ + more > MOST_AT_ONCE;
    if (transfer.tooLarge_) return 0;
    transfer.held_ += more, arrived_ += more;
    body.insert(body.end(), data, data + size);
    return size;
  }

  // Called for each header line: "Content-Type: text/html" is stored as "content-type" and
  // "text/html". Lines without a colon, such as the blank one at the end, are skipped, but still
  // return `size`, or the transfer would fail.
  static std::size_t onHeader(char* data, std::size_t, std::size_t size, void* self) {
    Fields& headers = static_cast<Transfer*>(self)->answer_.headers;
    std::string_view line(data, size);
    if (line.starts_with("HTTP/")) headers.clear();  // a redirect starts a new response
    std::size_t colon = line.find(':');
    if (colon == line.npos) return size;
    Text name = lowerCase(line.substr(0, colon));
    line.remove_prefix(colon + 1);
    std::size_t first = line.find_first_not_of(" \t\r\n");
    Text value(first == line.npos ? "" : line.substr(first, line.find_last_not_of(" \t\r\n") + 1 - first));
    headers.emplace_back(std::move(name), std::move(value));
    return size;
  }

  static int onProgress(void* self, curl_off_t total, curl_off_t loaded, curl_off_t, curl_off_t) {
    auto& transfer = *static_cast<Transfer*>(self);
    auto now = std::chrono::steady_clock::now();
    bool complete = loaded == total;
    // Tells at most once in 30 ms, except for the last step, which must not be swallowed. As told_
    // begins at 0, nothing is told before the first byte.
    if (loaded == transfer.told_ || (!complete && now < transfer.nextTelling_)) return 0;
    transfer.told_ = loaded;
    transfer.nextTelling_ = now + std::chrono::milliseconds(30);
    detail::tellProgress(transfer.id, loaded, total);
    return 0;
  }

  LoadRequest request_;
  Answer answer_;
  curl_slist* headers_ = nullptr;
  bool tellsProgress_;
  bool tooLarge_ = false;
  i64 held_ = 0;                   // bytes of the response
  static inline i64 arrived_ = 0;  // of all transfers together
  curl_off_t told_ = 0;
  SteadyTime nextTelling_{};
};

// The thread that runs all transfers.
class Web {
 public:
  // The object is never deleted, so its mutex and queues still exist for a call that comes after
  // stop().
  static Web& get() {
    static auto* web = new Web;
    // The thread must have left the library before the library's own exit handlers run.
    static struct AtExit {
      ~AtExit() { web->stop(); }
    } atExit;
    return *web;
  }

  void start(std::unique_ptr<Transfer> transfer) {
    std::lock_guard lock(mutex_);
    starting_.push_back(std::move(transfer));
    // The thread may be asleep in curl_multi_poll(). A wakeup sent before it sleeps is remembered
    // and ends the next poll at once, so no order is missed.
    curl_multi_wakeup(multi_);
  }
  void cancel(LoadId id) {
    std::lock_guard lock(mutex_);
    cancelled_.push_back(id);
    curl_multi_wakeup(multi_);
  }

 private:
  Web() {
    curl_global_init(CURL_GLOBAL_ALL);
    multi_ = curl_multi_init();
    // Started in the body, when multi_ is set and the members declared after thread_ are
    // initialized.
    thread_ = std::thread([this] { run(); });
  }

  void stop() {
    // Set before the wakeup; in the other order the thread could go back to sleep for up to 10
    // seconds.
    stopping_ = true;
    curl_multi_wakeup(multi_);
    thread_.join();
  }

  void run() {
    while (!stopping_) {
      takeOrders();
      int running = 0;
      curl_multi_perform(multi_, &running);
      int left = 0;
      while (CURLMsg* message = curl_multi_info_read(multi_, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        Transfer* transfer = nullptr;
        // Read now, because the message is no longer valid once remove() has detached the handle.
        CURLcode code = message->data.result;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        transfer->finish(code);
        remove(transfer->id);
      }
      curl_multi_poll(multi_, nullptr, 0, 10'000, nullptr);
    }
  }

  void takeOrders() {
    std::vector<std::unique_ptr<Transfer>> starting;
    std::vector<LoadId> cancelled;
    {
      // The lock covers only the swap, so callers do not wait while transfers are prepared.
      std::lock_guard lock(mutex_);
      starting.swap(starting_);
      cancelled.swap(cancelled_);
    }
    for (auto& transfer : starting) {
      transfer->prepare();
      curl_multi_add_handle(multi_, transfer->easy);
      running_[transfer->id] = std::move(transfer);
    }
    // Comes after the starts: a transfer started and cancelled in the same batch is then found and
    // removed, where the other order would leave it running.
    for (LoadId id : cancelled) remove(id);
  }

  void remove(LoadId id) {
    auto at = running_.find(id);
    // Not an error: a cancellation may arrive after the transfer has finished.
    if (at == running_.end()) return;
    // Has to precede the erase, which destroys the transfer and with it the easy handle.
    curl_multi_remove_handle(multi_, at->second->easy);
    running_.erase(at);
  }

  CURLM* multi_ = nullptr;
  std::thread thread_;
  std::atomic<bool> stopping_ = false;
  std::unordered_map<LoadId, std::unique_ptr<Transfer>> running_;  // used on the HTTP thread only
  std::mutex mutex_;
  std::vector<std::unique_ptr<Transfer>> starting_;
  std::vector<LoadId> cancelled_;
};

}  // namespace

void detail::startHttp(LoadId id, LoadRequest request, bool tellsProgress) {
  Web::get().start(std::make_unique<Transfer>(id, std::move(request), tellsProgress));
}
void detail::endHttp(LoadId id) { Web::get().cancel(id); }

}  // namespace engine
