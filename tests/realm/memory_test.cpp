/*
 * Checks that a realm's state survives restarts, by building a new Memory and Realm on the same
 * folder several times. Requests go straight into the server without a socket, and the silver they
 * earn shows whether a later start has recalled them.
 */
#include "realm/server/memory.h"

#include <gtest/gtest.h>

#include "engine/core/clock.h"
#include "game/net/message/common.h"
#include "game/net/message/player.h"
#include "tests/engine/temp_folder.h"

namespace realm {
namespace {

using RoleProperties::ROLEBASE_SILVER;

// Starts the realm several times. Each one loads the state that the previous ones have saved.
struct MemoryTest : testing::Test {
  TempFolder home;
  const File folder = home.folder.resolve("realm");

  struct Start {
    explicit Start(const File& folder) : memory(folder, 1) {
      realm.entersAtOnce = true;
      // The test's source of silver: a sale at price 0 that pays out its first parameter. It is
      // registered before recall runs.
      realm.server.sells(ConsumeType::BLOC_INSPIRE, 0, [](Session& player, const List<i32>& silver) {
        player.add(ROLEBASE_SILVER, silver.at(0));
      });
      isSame = memory.recall(realm);
    }
    // Declared before the realm, so the realm is destroyed first.
    Memory memory;
    Realm realm;
    bool isSame;

    template <class... Fields>
    void ask(Session& player, const Request<void(Fields...)>& request,
             const std::type_identity_t<Fields>&... values) {
      ByteBuffer body;
      request.encode(body, values...);
      realm.server.hear(player, request.id, body);
    }
    Session& logIn() {
      Session& player = realm.server.welcome();
      ask(player, PlayerCGMessage::CG_PLAYER_LOGIN, "hermit2", "secret", "", 0, 1, "", "", "", "1.0.0",
          "en_US");
      return player;
    }
    void earn(Session& player, i32 silver) {
      ask(player, CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME, ConsumeType::BLOC_INSPIRE, {silver});
    }
    i32 silver() { return realm.accounts.find("hermit2")->roles.front().numbers[ROLEBASE_SILVER]; }
  };
};

TEST_F(MemoryTest, ALordIsStillThereAfterEachNight) {
  i32 silver = 0;
  Text key;
  for (int night = 0; night < 3; ++night) {
    Start start(folder);
    ASSERT_TRUE(start.isSame);
    if (night == 0) {
      key = start.realm.requestKey;
    } else {
      // The silver of the previous night is compared before this night earns more; the key must
      // stay the one of the first start.
      EXPECT_EQ(start.silver(), silver);
      EXPECT_EQ(start.realm.requestKey, key);
      EXPECT_TRUE(start.realm.server.sessions().empty());
    }
    Session& player = start.logIn();
    start.earn(player, 100 + night);
    Clock::advance(30'000);
    start.earn(player, 7);
    silver = start.silver();
  }
  // Two memories on one folder at the same time: the first one keeps it, and the second one must
  // notice that it does not.
  const Memory first(folder, 1), second(folder, 1);
  EXPECT_TRUE(first.isKept());
  EXPECT_FALSE(second.isKept());
}

TEST_F(MemoryTest, ASuddenEndLosesTheLastRequestAtMost) {
  i32 silver = 0;
  {
    Start start(folder);
    Session& player = start.logIn();
    start.earn(player, 100);
    silver = start.silver();
    start.earn(player, 50);
  }
  const File past = folder.resolve("past");
  const Bytes whole = past.readAll().value();
  // Cuts off the last 10 bytes, as if the process had ended while writing. The purchase of 50 is
  // lost, the one of 100 remains.
  past.writeAll(ByteView(whole).first(whole.size() - 10));
  {
    Start start(folder);
    ASSERT_TRUE(start.isSame);
    EXPECT_EQ(start.silver(), silver);
    start.earn(start.logIn(), 30);
  }
  // What is earned after such a loss must be recalled as well, so the damaged end may not spoil
  // what is written behind it.
  EXPECT_EQ(Start(folder).silver(), silver + 30);
}

TEST_F(MemoryTest, AnotherLordIsNoticed) {
  {
    Start start(folder);
    Session& player = start.logIn();
    // This change comes from no request, so the next start cannot arrive at the same lord.
    player.set(ROLEBASE_SILVER, 5);  // as in a version of the realm with other rewards
    start.earn(player, 1);
  }
  EXPECT_FALSE(Start(folder).isSame);
}

}  // namespace
}  // namespace realm
