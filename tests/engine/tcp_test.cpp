/*
 * Connects a TcpSocket to servers on the local machine and checks which events it raises, in which
 * order and with which data. Client turns each event into a word of one string, so a whole history
 * can be compared at once, while the server scripts run in threads of their own. Events are
 * expected while the loop is pumped or the clock is moved on, not inside the call to connect(), so
 * the checks come after a wait.
 */
#include <gtest/gtest.h>

#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/net/tcp_socket.h"
#include "tests/engine/test_server.h"

using namespace engine;

namespace {

// A socket that records its events.
struct Client : Object {
  Client() {
    socket->connected.add(this, [this] { events += "connected "; });
    socket->closed.add(this, [this] { events += "closed "; });
    socket->ioError.add(this, [this](const Text& why) { events += "ioError ", reason = why; });
    socket->securityError.add(this, [this] { events += "securityError "; });
    socket->received.add(this, [this](ByteView bytes) { data += textOf(bytes); });
  }
  // Holds as soon as either string ends this way, even through an event of an earlier round. A
  // test therefore clears events, or waits for something else in between, before it awaits the
  // same word again.
  bool waitFor(std::string_view end) {
    return pumpUntil([&] { return events.ends_with(end) || data.ends_with(end); });
  }
  void pump(i64 ms) {
    pumpUntil([] { return false; }, ms);
  }
  Ref<TcpSocket> socket = make<TcpSocket>();
  Text events, data, reason;
};

TEST(TcpSocket, ConnectsAgainAfterEveryKindOfEnd) {
  TestServer echo([](auto& peer) {
    for (std::string text = peer.receive(); !text.empty(); text = peer.receive()) {
      peer.send(text);
      // reset() only sets a linger time of zero; the connection breaks when the server closes it
      // after the script has returned.
      if (text == "reset") return peer.reset();
      if (text == "bye") return;
    }
  });
  Client client;
  auto say = [&](std::string_view text) {
    client.socket->connect("localhost", echo.port);
    EXPECT_FALSE(client.socket->isConnected());
    EXPECT_TRUE(client.waitFor("connected "));
    EXPECT_TRUE(client.socket->isConnected());
    client.socket->write(bytesOf(text));
    client.socket->flush();
  };
  say("bye");
  EXPECT_TRUE(client.waitFor("closed "));
  say("reset");
  EXPECT_TRUE(client.waitFor("closed "));
  EXPECT_EQ(client.data, "byereset");
  EXPECT_THROW(client.socket->close(), std::logic_error);

  say("hello");
  EXPECT_TRUE(client.waitFor("hello"));
  client.socket->close();  // raises no event
  EXPECT_FALSE(client.socket->isOpen());
  client.socket->write(bytesOf("lost"));
  client.socket->flush();

  client.socket->connect("127.0.0.1", closedPort());
  EXPECT_TRUE(client.waitFor("ioError "));
  EXPECT_EQ(client.reason, "Connection refused");
  say("bye");
  EXPECT_TRUE(client.waitFor("closed "));
  // The third connected has no closed after it, because the client closed that connection itself,
  // and the refused attempt gives ioError without connected.
  EXPECT_EQ(client.events, "connected closed connected closed connected ioError connected closed ");
}

TEST(TcpSocket, FailsLaterAndNeverInsideTheCall) {
  Client client;
  client.socket->connect("no-such-host.invalid", 80);
  EXPECT_EQ(client.events, "");
  EXPECT_TRUE(client.waitFor("ioError "));
  EXPECT_NE(client.reason.find("no-such-host.invalid"), Text::npos);
  // Valid ports are 1 to 65535, so these lie just outside at both ends. Cut to 16 bits, 65536
  // would become 0.
  for (int port : {0, -1, 65536}) {
    client.events.clear();
    client.socket->connect("localhost", port);
    EXPECT_EQ(client.events, "");
    EXPECT_TRUE(client.waitFor("securityError "));
  }
  client.events.clear();
  // The refusal may already be on its way when close() is called. It must be dropped, and 100 ms
  // of pumping give it the time to show up.
  client.socket->connect("127.0.0.1", closedPort());
  client.socket->close();
  client.pump(100);
  EXPECT_EQ(client.events, "");
}

// Simulates an unreachable host: the queue of this listener is full, so that further connections hang.
struct DeafServer {
  DeafServer() {
    fd = ::socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    ::bind(fd, reinterpret_cast<sockaddr*>(&address), size);
    ::listen(fd, 0);
    ::getsockname(fd, reinterpret_cast<sockaddr*>(&address), &size);
    port = ntohs(address.sin_port);
    // On Linux a backlog of 0 still holds one connection. This socket takes that place, and since
    // nothing calls accept(), it stays taken.
    filler = ::socket(AF_INET, SOCK_STREAM, 0);
    ::connect(filler, reinterpret_cast<sockaddr*>(&address), size);
  }
  ~DeafServer() { ::close(fd), ::close(filler); }
  int fd, filler, port;
};

TEST(TcpSocket, GivesUpAfterItsTimeOnTheEnginesClock) {
  DeafServer deaf;
  Clock::useManual();
  Client client;
  client.socket->connect("127.0.0.1", deaf.port);
  client.pump(50);
  // The limit is 15 000 ms: nothing happens at 14 999, and one more millisecond raises the error
  // inside advance(), without another pump.
  Clock::advance(14'999);
  EXPECT_EQ(client.events, "");
  EXPECT_TRUE(client.socket->isOpen());
  Clock::advance(1);
  EXPECT_EQ(client.events, "ioError ");
  EXPECT_FALSE(client.socket->isOpen());
  Clock::useSystem();
}

TEST(TcpSocket, LargeSendsArriveWholeAndInOrderWithoutWaiting) {
  std::string got;
  // The server reads nothing for 100 ms, so 30 000 000 bytes outrun the buffers of the system and
  // the socket has to keep the rest itself.
  auto slow = std::make_unique<TestServer>([&](auto& peer) {
    ::usleep(100'000);
    while (got.size() < 30'000'000) got += peer.receive();
    peer.send("thanks");
  });
  Client client;
  client.socket->connect("127.0.0.1", slow->port);
  ASSERT_TRUE(client.waitFor("connected "));
  std::string sent;
  for (int i = 0; i < 300; ++i) {
    std::string part(100'000, static_cast<char>(i));
    client.socket->write(bytesOf(part));
    client.socket->flush();
    sent += part;
  }
  EXPECT_TRUE(client.waitFor("thanks"));
  // Waits for the script to end, since its thread writes to got, which is read next.
  slow = nullptr;
  EXPECT_TRUE(got == sent);
}

TEST(TcpSocket, BytesSentOneByOneAllArriveBeforeTheClose) {
  TestServer dripping([](auto& peer) {
    for (int i = 0; i < 300; ++i) peer.send(std::string(1, static_cast<char>(i)));
  });
  Client client;
  client.socket->connect("127.0.0.1", dripping.port);
  ASSERT_TRUE(client.waitFor("closed "));
  ASSERT_EQ(client.data.size(), 300u);
  for (int i = 0; i < 300; ++i) EXPECT_EQ(client.data[static_cast<std::size_t>(i)], static_cast<char>(i));
}

TEST(TcpSocket, AnErrorInAListenerLeavesItHearing) {
  TestServer echo([](auto& peer) {
    for (std::string text = peer.receive(); text != "bye"; text = peer.receive()) peer.send(text);
  });
  Client client;
  int errors = 0;
  uncaughtError().add(&client, [&] { ++errors; });
  auto fail = [] { throw std::runtime_error("broken"); };
  client.socket->connected.add(&client, fail, 1);
  client.socket->received.add(&client, fail, 1);
  client.socket->connect("127.0.0.1", echo.port);
  for (const char* text : {"connected ", "one", "two"}) {
    ASSERT_TRUE(client.waitFor(text)) << text;
    // Picks the next word from the data so far: nothing gives one, then two, then bye, which the
    // server does not echo. That makes one connected and two received events, hence three errors.
    client.socket->write(bytesOf(client.data.empty() ? "one" : client.data == "one" ? "two" : "bye"));
    client.socket->flush();
  }
  EXPECT_TRUE(client.waitFor("closed "));
  EXPECT_EQ(errors, 3);
}

TEST(TcpSocket, AListenerMayCloseReconnectOrDropTheSocket) {
  TestServer greeting([](auto& peer) {
    peer.send("hi");
    // Keeps the connection open until the client ends it; otherwise a closed event could mix into
    // the list.
    peer.receive();
  });
  Client client;
  int rounds = 0;
  client.socket->received.add(&client, [&] {
    // Runs while the socket is delivering data. The first greeting replaces the connection
    // directly, the second closes it before connecting, and the third gives up the socket inside
    // its own event.
    if (++rounds == 1) client.socket->connect("127.0.0.1", greeting.port);
    if (rounds == 2) {
      client.socket->close();
      client.socket->connect("127.0.0.1", greeting.port);
    }
    if (rounds == 3) client.socket = nullptr;
  });
  client.socket->connect("127.0.0.1", greeting.port);
  EXPECT_TRUE(pumpUntil([&] { return !client.socket; }));
  client.pump(50);
  EXPECT_EQ(client.events, "connected connected connected ");
  EXPECT_EQ(client.data, "hihihi");
}

}  // namespace
