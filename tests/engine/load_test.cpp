/*
 * Tests loading over HTTP and from files against a small local server whose reply depends on the
 * path. Where no special path is asked for, the server returns the request itself, so a test can
 * read in the answer what was sent. Answers arrive through callbacks while the loop runs, so the
 * tests pump it until something has come. Failures, cancelling and the progress of a batch are
 * covered as well.
 */
#include <gtest/gtest.h>

#include <numeric>

#include "engine/net/load.h"
#include "tests/engine/temp_folder.h"
#include "tests/engine/test_server.h"

using namespace engine;
using Failure = Answer::Failure;
using Method = LoadRequest::Method;

namespace {

// Replies according to the path. For other paths, the reply is a copy of the request.
void answer(TestServer::Peer& peer) {
  std::string request = peer.receiveUntil("\r\n\r\n");
  if (request.empty()) return;  // cancelled before it was sent
  std::size_t length = request.find("Content-Length: ");
  // The 16 is the length of "Content-Length: ", so the number is read from just behind it.
  std::size_t body = length == request.npos ? 0 : std::stoul(request.substr(length + 16));
  if (body > 0) request += peer.receive(body);
  // Takes the text from the first slash up to the query or the next space: "GET /p?v=1 HTTP/1.1"
  // gives "/p".
  std::string path =
      request.substr(request.find('/'), request.find_first_of(" ?", request.find('/')) - request.find('/'));
  auto reply = [&](std::string_view status, std::string_view headers, std::string_view body) {
    peer.send("HTTP/1.1 " + std::string(status) + "\r\nConnection: close\r\n" + std::string(headers) +
              "\r\n" + std::string(body));
  };
  if (path == "/missing") return reply("404 Not Found", "", "no such page");
  if (path == "/broken") return reply("500 Oops", "", "");
  // Promises 100 bytes and sends 4, so the end of the connection must count as a failure although
  // the status was 200.
  if (path == "/cut") return reply("200 OK", "Content-Length: 100\r\n", "half");
  if (path == "/reset") return peer.reset();
  if (path == "/silent") return ::sleep(3), void();
  if (path == "/moved") return reply("302 Found", "Location: /there?x=1\r\nX-Old: 1\r\n", "");
  if (path == "/loop") return reply("302 Found", "Location: /loop\r\n", "");
  if (path == "/out") return reply("302 Found", "Location: file:///etc/passwd\r\n", "");
  // Sends single bytes, so the client has to put status line, headers and body together from
  // fragments.
  if (path == "/dripping") {
    for (char c : std::string("HTTP/1.1 200 OK\r\nContent-Length: 5\r\nX-A:  b \r\n\r\nhello"))
      peer.send({&c, 1});
    return;
  }
  if (path == "/large") {
    reply("200 OK", "Content-Length: 3000000\r\n", "");
    // The pauses spread the body over time, which gives a progress callback the chance to end the
    // request half way.
    for (int i = 0; i < 3; ++i) peer.send(std::string(1'000'000, 'x')), ::usleep(50'000);
    return;
  }
  reply("200 OK", "X-Method: " + request.substr(0, request.find(' ')) + "\r\n", request);
}

struct Loader : Object {
  // Loads and waits for the answer. It returns a reference to last, which the next call
  // overwrites.
  Answer& get(LoadRequest request) {
    int answers = 0;
    load(this, std::move(request), [&](Answer& arrived) {
      ++answers;
      last = std::move(arrived);
    });
    EXPECT_EQ(answers, 0);  // callbacks are never called synchronously
    EXPECT_TRUE(pumpUntil([&] { return answers > 0; }));
    return last;
  }
  Answer last;
};

TEST(Load, AsksTheWebAsItIsTold) {
  TestServer server(answer);
  Loader loader;
  // Since got refers to the loader's last answer, the later calls to get refresh it without an
  // assignment.
  Answer& got = loader.get({.url = server.url + "a b/中?v=1#part",
                            .headers = {{"referer", "http://x\r\nEvil: 1"}},
                            .variables = {{"name", "曹 &="}, {"n", "1"}}});
  EXPECT_TRUE(got);
  EXPECT_EQ(got.status, 200);
  EXPECT_EQ(got.header("x-method"), "GET");
  // The variables follow the query that is already there, the part after # is not sent, and spaces
  // and other special characters are percent-encoded.
  EXPECT_TRUE(got.text().starts_with("GET /a%20b/%E4%B8%AD?v=1&name=%E6%9B%B9%20%26%3D&n=1 HTTP/1.1\r\n"))
      << got.text();
  // The line break is taken out of the value, so the rest stays part of this header and does not
  // become one of its own.
  EXPECT_NE(got.text().find("referer: http://xEvil: 1\r\n"), Text::npos);

  loader.get({.url = server.url + "p?v=1", .method = Method::Post, .variables = {{"a", "1 2"}, {"b", ""}}});
  // With POST the query stays in the address and the variables go into the body.
  EXPECT_TRUE(got.text().starts_with("POST /p?v=1 "));
  EXPECT_TRUE(got.text().ends_with("\r\n\r\na=1%202&b="));
  EXPECT_NE(got.text().find("Content-Type: application/x-www-form-urlencoded"), Text::npos);
  // The length is given because the text contains a zero byte, at which a plain C string would
  // end.
  loader.get({.url = server.url + "p", .method = Method::Post, .body = Text("a\0b", 3)});
  EXPECT_TRUE(got.text().ends_with(std::string_view("\r\n\r\na\0b", 7)));
  loader.get({.url = server.url + "p", .method = Method::Post});
  EXPECT_TRUE(got.text().starts_with("POST /p "));

  loader.get({.url = server.url, .method = Method::Head});
  EXPECT_EQ(got.header("x-method"), "HEAD");
  // The server sends a body even for HEAD, and the client must leave it out.
  EXPECT_TRUE(got.body.empty());

  loader.get({.url = server.url + "moved"});
  EXPECT_TRUE(got.text().starts_with("GET /there?x=1 "));
  // Headers of the redirecting reply must not be mixed into those of the final one.
  EXPECT_EQ(got.header("x-old"), "");

  loader.get({.url = server.url + "dripping"});
  EXPECT_EQ(got.text(), "hello");
  EXPECT_EQ(got.header("x-a"), "b");
}

TEST(Load, TellsFailuresApart) {
  TempFolder temp;
  // The application folder is empty here, so relative addresses find no file.
  File::application() = temp.folder;
  TestServer server(answer);
  Text closed = "http://127.0.0.1:" + std::to_string(closedPort());
  struct Case {
    Text url;
    Failure failure;
    int status;
  };
  Loader loader;
  // A status that has arrived is kept even when the load fails later: the cut reply still reports
  // 200, and a refused redirect 302. Where no reply came, the status is 0.
  for (const Case& c : {Case{server.url + "missing", Failure::Missing, 404},
                        {server.url + "broken", Failure::Status, 500},
                        {server.url + "cut", Failure::Network, 200},
                        {server.url + "reset", Failure::Network, 0},
                        {server.url + "silent", Failure::Network, 0},
                        {server.url + "large", Failure::TooLarge, 200},
                        {server.url + "out", Failure::Refused, 302},
                        {server.url + "loop", Failure::Refused, 302},
                        {closed + "/", Failure::Network, 0},
                        {"http://no-such-host.invalid/", Failure::Network, 0},
                        {"http://", Failure::Refused, 0},
                        {"ftp://host/a", Failure::Refused, 0},
                        {"no/such/file", Failure::Missing, 0},
                        {"", Failure::Missing, 0}}) {
    // These two have to run out of patience, so they get a short one; the server stays silent for
    // 3 seconds, longer than the 1000 ms allowed.
    const bool staysSilent = c.url.ends_with("silent") || c.url.ends_with(".invalid/");
    Answer& got = loader.get({.url = c.url, .patience = staysSilent ? 1000 : 20'000, .mostBytes = 1'500'000});
    EXPECT_EQ(got.failure, c.failure) << c.url << ": " << got.problem;
    EXPECT_EQ(got.status, c.status) << c.url;
    EXPECT_FALSE(got.problem.empty()) << c.url;
  }
  EXPECT_EQ(loader.get({.url = server.url + "missing"}).text(), "no such page");
  EXPECT_FALSE(loader.isWaiting());
}

TEST(Load, ReadsFilesOfTheApplicationAndOfTheStorage) {
  TempFolder temp;
  File::application() = temp.folder.resolve("app");
  File::application().resolve("media/a.xml").writeAll("packaged");
  File copy = File::storage().resolve("download/文 件.xml");
  copy.writeAll("downloaded");
  Loader loader;
  // For a packaged file the query is dropped, so a version in the address does not change which
  // file is read.
  EXPECT_EQ(loader.get({.url = "media/a.xml?version=1.0.3v=5"}).text(), "packaged");
  // The address made from a name with a space and Chinese characters must lead back to the same
  // file.
  EXPECT_EQ(loader.get({.url = copy.url()}).text(), "downloaded");
  EXPECT_EQ(loader.get({.url = "media/a.xml", .mostBytes = 3}).failure, Failure::TooLarge);
}

TEST(Load, IsSilentOnceItOrItsOwnerHasEnded) {
  TempFolder temp;
  File::application() = temp.folder;
  temp.folder.resolve("file").writeAll("x");
  TestServer server(answer);
  for (const Text& url : {server.url, server.url + "large", Text("file")}) {
    auto owner = make<Object>(), other = make<Object>();
    auto never = [] { FAIL(); };
    // The same failing callback serves for the answer and for progress. The loop does not run
    // here, so a stray call would come while the tests below pump it.
    load(owner.get(), {.url = url}, never, never);
    cancelTicket(load(other.get(), {.url = url}, never, never));
    owner = nullptr;
  }
  // Also from inside the request's own progress callback.
  for (const Text& url : {server.url + "large", Text("file")}) {
    auto owner = make<Object>();
    int calls = 0;
    load(
        owner.get(), {.url = url}, [] { FAIL(); }, [&] { ++calls, owner = nullptr; });
    ASSERT_TRUE(pumpUntil([&] { return calls > 0; }));
    // Keeps the loop running for a while, so that a late call would have time to arrive and be
    // counted.
    pumpUntil([] { return false; }, 300);
    EXPECT_EQ(calls, 1);
  }
}

TEST(Batch, LoadsSideBySideAndTellsOverallProgress) {
  std::atomic<int> together = 0;
  TestServer server([&](auto& peer) {
    ++together;
    // Holds each reply until ten requests are there, but for about two seconds at most, so a batch
    // that sends them one by one cannot hang the server.
    for (int i = 0; i < 200 && together < 10; ++i) ::usleep(10'000);  // waits until all requests have arrived
    answer(peer);
  });
  auto batch = make<Batch>();
  Object owner;
  std::vector<int> answers(10);
  int good = 0, completed = 0;
  double progress = 0;
  batch->loaded.add(&owner, [&](std::size_t index, Answer& answer) {
    ++answers[index];
    good += static_cast<bool>(answer);
  });
  batch->progress.add(&owner, [&](double share) {
    // Progress may stand still but not go back, so the variable has to be reset before another
    // batch starts.
    EXPECT_GE(share, progress);
    progress = share;
  });
  batch->completed.add(&owner, [&] { ++completed; });
  std::vector<LoadRequest> requests(10, {.url = server.url});
  requests[3].url += "missing";
  batch->load(requests);
  ASSERT_TRUE(pumpUntil([&] { return completed > 0; }));
  EXPECT_EQ(together, 10);
  EXPECT_EQ(answers, std::vector(10, 1));
  // The missing page is answered and counts towards completion, but it does not convert to true,
  // which leaves nine.
  EXPECT_EQ(good, 9);
  EXPECT_EQ(progress, 1);

  // A batch without requests still has to report that it is complete.
  batch->load({});
  EXPECT_TRUE(pumpUntil([&] { return completed == 2; }));
  progress = 0;
  // Cancels at the first answer. Of the second batch one answer counts, which makes 10 + 1 = 11,
  // and completed stays at 2.
  batch->loaded.add(&owner, [&] { batch->cancel(); });
  batch->load(requests);
  const auto answered = [&] { return std::accumulate(answers.begin(), answers.end(), 0); };
  ASSERT_TRUE(pumpUntil([&] { return answered() > 10; }));
  pumpUntil([] { return false; }, 200);
  EXPECT_EQ(answered(), 11);
  EXPECT_EQ(completed, 2);
}

}  // namespace
