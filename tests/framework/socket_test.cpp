/*
 * Runs TCPService against a small server on the loopback address and compares what its callbacks
 * record. A frame starts with two bytes of length, which count the whole frame, and two bytes of
 * message number, high byte first; frames sent by the client end with two more bytes that count
 * them. The callbacks run while wait pumps the main loop, so between two waits nothing new
 * arrives. Levels of the log serve as a second record, for what is dropped or refused without a
 * callback.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/core/loop.h"
#include "engine/display/stage.h"
#include "framework/logger/log.h"
#include "framework/net/socket/tcp_service.h"
#include "tests/engine/test_server.h"

using namespace framework;
using namespace std::string_literals;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// The server's messages. The second one has no body.
const std::string CONVERSATION = "\0\x07\0\x01"s + "abc" + "\0\x04\0\x02"s + "\0\x06\0\x01"s + "de";

// Is both the connection and the receiver of its own messages. Messages 1 and 2 are recorded as
// number and body, such as "1abc", and message 3 as the integer it carries.
struct Service : TCPService, AbstractMessageReceiver {
  Service() { registerMessageReciever(*this); }
  // Closes here, while the recorded list and the hooks still exist for a callback to use.
  ~Service() override { close(); }
  void registObservers() override {
    for (i32 id : {1, 2})
      regist(id, [this, id](ByteReader& body) {
        seen.push_back(std::to_string(id) + Text(body.readRaw(body.bytesAvailable())));
        if (then) then();
      });
    regist(3, [this](ByteReader& body) { seen.push_back("3:" + std::to_string(body.readI32())); });
  }
  void onConnect() override {
    seen.push_back("connected");
    if (whenConnected) whenConnected();
  }
  void onDisConnect() override { seen.push_back("closed"); }
  void onConnectFailed() override { seen.push_back("failed"); }
  void lossContnect() override { seen.push_back("lost"); }
  using TCPService::socket;

  // Runs the main loop until this number of events has been recorded.
  const std::vector<Text>& wait(std::size_t count) {
    // The result is ignored on purpose: if the events do not come, the shorter list fails the
    // caller's expectation and shows what is missing.
    pumpUntil([&] { return seen.size() >= count; });
    return seen;
  }
  std::vector<Text> seen;
  std::function<void()> whenConnected, then;
};

struct SocketTest : testing::Test {
  SocketTest() {
    Log::initialize(stage);
    // Lines below the fatal level are kept once the panel has been shown, and the tests read the
    // levels D and E.
    Log::setShowLog(true);
    // The log is shared by all tests of the process. This line marks where the current one starts,
    // and log() forgets whatever it collected before the last such mark.
    Log::log(nullptr, "the test begins");
  }
  ~SocketTest() override { Log::setShowLog(false); }
  // The lines of a level since the test began, without timestamps.
  std::vector<Text> log(char level) const {
    std::vector<Text> lines;
    for (const Text& line : Log::getAllLogs()) {
      if (line.ends_with("the test begins")) lines.clear();
      if (line.starts_with(level)) lines.push_back(line.substr(line.find("]:") + 2));
    }
    return lines;
  }
  Ref<Stage> stage = make<Stage>();
};

TEST_F(SocketTest, FramesKeepTheirShapeHoweverTheyArrive) {
  TestServer server([](auto& peer) { peer.receive(); });
  Service service;
  service.connect("127.0.0.1", server.port);
  ASSERT_THAT(service.wait(1), ElementsAre("connected"));
  const std::string longOne(600, 'x');  // the length needs both bytes
  // The length is 600 + 4 = 604, which is 0x025c.
  const std::string conversation = CONVERSATION + "\x02\x5c\0\x02"s + longOne + CONVERSATION;
  const auto whole = ElementsAre("1abc", "2", "1de", "2" + longOne, "1abc", "2", "1de");
  auto arrive = [&](std::size_t from, std::size_t to) {
    // Hands the bytes straight to the socket, past the network, so that the cuts fall exactly
    // where the test wants them.
    service.socket->received(bytesOf(std::string_view(conversation).substr(from, to - from)));
  };
  const std::size_t length = conversation.size();
  service.seen.clear();
  for (std::size_t at = 0; at < length; ++at) arrive(at, at + 1);
  EXPECT_THAT(service.seen, whole);
  for (std::size_t first = 0; first <= length; ++first)
    for (std::size_t second = first; second <= std::min(first + 25, length); ++second) {
      service.seen.clear();
      arrive(0, first);
      arrive(first, second);
      arrive(second, length);
      ASSERT_THAT(service.seen, whole) << first << " " << second;
    }
}

TEST_F(SocketTest, FramesLeaveWithTheirNumberInTheConnection) {
  std::string received;
  TestServer server([&](auto& peer) {
    // The sizes of the four expected frames, 26 bytes in all. A receive may return a part of a
    // frame or several, hence the loop. When the function returns, the connection ends and the
    // client records "closed".
    while (received.size() < 6 + 8 + 6 + 6) {
      std::string next = peer.receive();
      if (next.empty()) break;
      received += next;
    }
  });
  Service service;
  TCPService::sendPackage(9, {});
  EXPECT_THAT(service.seen, IsEmpty()) << "before the first connection nobody is told";
  // A package sent from within the callback of the connection already goes out, ahead of those
  // sent after the wait.
  service.whenConnected = [] { TCPService::sendPackage(528, {}); };
  service.connect("127.0.0.1", server.port);
  service.wait(1);
  TCPService::sendPackage(508, bytesOf("ab"));
  TCPService::sendPackage(508, {});
  // With 6 bytes around the body the frame would have 65536, one more than two bytes of length can
  // tell. It is refused before it is logged as sent.
  TCPService::sendPackage(508, Bytes(65530));
  EXPECT_THAT(log('E'), ElementsAre(HasSubstr("508 is too long")));
  TCPService::sendPackage(508, {});
  EXPECT_THAT(service.wait(2), ElementsAre("connected", "closed"));
  EXPECT_THAT(log('D'), ElementsAre("Send: 528", "Send: 508", "Send: 508", "Send: 508"));
  // The counter stands behind the body. The packages with number 508 carry 0, 1 and 2, so the
  // refused one has used up none.
  EXPECT_EQ(received, "\0\x06\x02\x10\0\0"s + "\0\x08\x01\xfc"s + "ab" + "\0\0"s + "\0\x06\x01\xfc\0\x01"s +
                          "\0\x06\x01\xfc\0\x02"s);
  // After a connection has existed, sending without one is reported through lossContnect, unlike
  // the very first package above.
  TCPService::sendPackage(508, {});
  EXPECT_THAT(service.seen, ElementsAre("connected", "closed", "lost"));
}

TEST_F(SocketTest, NothingOfAConnectionReachesTheNext) {
  std::atomic<int> connection = 0;
  TestServer server([&](auto& peer) {
    // The first connection ends inside a frame.
    peer.send(CONVERSATION.substr(0, connection++ == 0 ? 6 : std::string::npos));
  });
  Service service;
  service.connect("127.0.0.1", server.port);
  EXPECT_THAT(service.wait(2), ElementsAre("connected", "closed"));
  service.seen.clear();
  service.connect("127.0.0.1", server.port);
  EXPECT_THAT(service.wait(5), ElementsAre("connected", "1abc", "2", "1de", "closed"));
}

TEST_F(SocketTest, AHandlerMayCloseOrConnectAgainInTheMiddleOfAnArrival) {
  TestServer server([](auto& peer) {
    peer.send(CONVERSATION + CONVERSATION);
    peer.receive();
  });
  Service service;
  service.connect("127.0.0.1", server.port);
  service.then = [&] {
    service.then = nullptr;
    service.connect("127.0.0.1", server.port);
  };
  // The second connection replaces the first in the middle of its arrival: the other five messages
  // of the first are dropped and no "closed" is recorded for it. The six of the second follow
  // whole.
  EXPECT_THAT(service.wait(9),
              ElementsAre("connected", "1abc", "connected", "1abc", "2", "1de", "1abc", "2", "1de"));
  service.seen.clear();
  service.then = [&] { service.close(); };
  service.connect("127.0.0.1", server.port);
  service.wait(2);
  // Nothing is expected to happen, so the loop runs on for a while to give a late message or
  // callback the chance to show up.
  pumpUntil([] { return false; }, 30);
  EXPECT_THAT(service.seen, ElementsAre("connected", "1abc")) << "a close of one's own raises nothing";
  service.close();
}

TEST_F(SocketTest, OneBadMessageIsDroppedAndABadFrameEndsTheConnection) {
  TestServer server([](auto& peer) {
    // The first body is too short for an integer: its handler runs and reads 0, and one error line
    // reports it. Message 9 has no handler and leaves a debug line. Then comes the conversation,
    // whose first handler throws without harm to the rest. The length 3 is less than the 4 bytes
    // of a header, so no later frame can be found and the connection fails before the last
    // conversation.
    peer.send("\0\x06\0\x03"s + "ab" + "\0\x08\0\x03\0\0\0\x05"s + "\0\x05\0\x09"s + "x" + CONVERSATION +
              "\0\x03\0\x01"s + CONVERSATION);
    peer.receive();
  });
  Service service;
  service.then = [&] {
    service.then = nullptr;
    throw std::runtime_error("broken handler");
  };
  service.connect("127.0.0.1", server.port);
  EXPECT_THAT(service.wait(7), ElementsAre("connected", "3:0", "3:5", "1abc", "2", "1de", "failed"));
  EXPECT_THAT(log('E'), ElementsAre(HasSubstr("3 was dropped")));
  EXPECT_THAT(log('D'), ElementsAre("Recived: 3", "Recived: 3", "Recived: 9",
                                    "Warning  No handle was found for type: 9", "Recived: 1", "Recived: 2",
                                    "Recived: 1"));
  EXPECT_FALSE(service.connected());
}

TEST_F(SocketTest, ReceiversComeAndGo) {
  struct Late : AbstractMessageReceiver {
    void registObservers() override {
      // Service has registered for 2 already. The later receiver takes the number over, so "2" is
      // missing from the list below.
      regist(2, [this](ByteReader&) { ++calls; });
      EXPECT_THROW(regist(5, nullptr), std::invalid_argument);
    }
    int calls = 0;
  } late;
  TestServer server([](auto& peer) { peer.send(CONVERSATION); });
  Service service;
  service.connect("127.0.0.1", server.port);
  service.registerMessageReciever(late);
  EXPECT_THAT(service.wait(4), ElementsAre("connected", "1abc", "1de", "closed"));
  EXPECT_EQ(late.calls, 1);
  service.removeMessageReciver(late);
  service.seen.clear();
  service.connect("127.0.0.1", server.port);
  service.wait(4);
  EXPECT_EQ(late.calls, 1);
}

}  // namespace
