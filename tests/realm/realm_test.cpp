/*
 * Drives a whole realm through local sockets and checks its replies and the state behind them. A
 * Client sends requests and pumps the event loop until the wanted reply has come. RealmTest holds
 * the realm and the lines it notes, CityTest adds a lord who has entered the game, and
 * CampaignTest a new lord with a manual clock and fixed random numbers. Many tests also read or
 * change the lord directly in the realm's memory. They do so after waiting for a reply, because a
 * request that was only sent may not have been handled yet.
 */
#include "realm/server/realm.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <deque>
#include <set>

#include "engine/core/errors.h"
#include "engine/core/loop.h"
#include "engine/core/random.h"
#include "engine/net/load.h"
#include "framework/net/socket/game_socket.h"
#include "game/constant/game_func_type.h"
#include "game/net/handshake.h"
#include "game/net/message/activity.h"
#include "game/net/message/area.h"
#include "game/net/message/arena.h"
#include "game/net/message/armyraid.h"
#include "game/net/message/autoassist.h"
#include "game/net/message/autooffline.h"
#include "game/net/message/battle.h"
#include "game/net/message/battletoken.h"
#include "game/net/message/bloc.h"
#include "game/net/message/bonus.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/net/message/countrywar.h"
#include "game/net/message/cross.h"
#include "game/net/message/crossexpedition.h"
#include "game/net/message/destiny.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/elements.h"
#include "game/net/message/fightsoulmystery.h"
#include "game/net/message/herostar.h"
#include "game/net/message/herovisit.h"
#include "game/net/message/herozhuosheng.h"
#include "game/net/message/item.h"
#include "game/net/message/mail.h"
#include "game/net/message/material.h"
#include "game/net/message/newsign.h"
#include "game/net/message/official.h"
#include "game/net/message/politics.h"
#include "game/net/message/rank.h"
#include "game/net/message/scene.h"
#include "game/net/message/shop.h"
#include "game/net/message/taskdispatch.h"
#include "game/net/message/weektask.h"
#include "game/net/message/world.h"
#include "game/net/message/worldboss.h"
#include "game/net/message/yanwu.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/item_catalogue.h"
#include "tests/engine/test_server.h"

namespace realm {
namespace {

// A client without a user interface that sends requests and records replies.
class Client : public Object {
 public:
  // Returns after the handshake, so that a test can send requests at once. Received bytes pass
  // through the frame reader, which may need several packets for one message, into the queue that
  // hear empties.
  explicit Client(int port) {
    socket_->received.add(this, [this](ByteView bytes) {
      frames_.feed(bytes, [this](i32 id, ByteView body) {
        // The body is copied, because the queue keeps it longer than this call and a view owns no
        // bytes.
        heard_.emplace_back(id, Bytes(body.begin(), body.end()));
        return true;
      });
    });
    socket_->connect("127.0.0.1", port);
    EXPECT_TRUE(pumpUntil([&] { return socket_->isConnected(); }));
    say(Handshake::CG_HANDSHAKE2, "");
    hear(Handshake::GC_HANDSHAKE);
  }
  ~Client() override {
    // A test may have closed the connection by leave, or the realm may have ended it.
    if (socket_->isOpen()) socket_->close();
  }
  template <class... Fields>
  void say(const Request<void(Fields...)>& request, const std::type_identity_t<Fields>&... values) {
    // The types of the fields are deduced from the request alone, so arguments such as 7 or {} are
    // converted to what the message needs.
    ByteBuffer body;
    request.encode(body, values...);
    socket_->sendPackage(request.id, body);
  }
  // Returns the fields of the next message of this type. Earlier messages are discarded.
  template <class R>
  R hear(const Reply<R>& reply) {
    R fields;
    // Skipped messages are gone, so a test must wait for replies in the order in which they
    // arrive. Those behind the wanted one stay in the queue for the next call.
    bool isHeard = pumpUntil([&] {
      while (!heard_.empty()) {
        auto [id, body] = std::move(heard_.front());
        heard_.pop_front();
        if (id != reply.id) continue;
        ByteReader reader(body);
        fields = reply.decode(reader);
        // A message that cannot be decoded does not count as heard, and the wait goes on.
        return !reader.failed();
      }
      return false;
    });
    // A missing reply marks the test as failed but does not stop it; the caller then gets whatever
    // the fields hold.
    EXPECT_TRUE(isHeard) << reply.name().text();
    return fields;
  }
  bool isConnected() const { return socket_->isConnected(); }
  void leave() { socket_->close(); }

 private:
  Ref<GameSocket> socket_ = make<GameSocket>();
  FrameReader frames_;
  std::deque<std::pair<i32, Bytes>> heard_;
};

struct RealmTest : testing::Test {
  Realm realm;
  std::vector<Text> console;
  RealmTest() {
    // Collects the realm's notes, so that tests can demand a certain complaint or none.
    onNote([this](std::string_view line) { console.emplace_back(line); });
  }
  // The observer refers to this fixture and must not be called after its end.
  ~RealmTest() override { onNote({}); }

  static void logIn(Client& client, const Text& password = "practice", const Text& name = "practice",
                    const Text& language = "en_US") {
    client.say(PlayerCGMessage::CG_PLAYER_LOGIN, name, password, "", 0, 1, "", "", "", "1.0.0", language);
  }
};

TEST_F(RealmTest, TakesANewPlayerIntoTheGame) {
  Long lord;
  {
    Client client(realm.server.port());
    logIn(client);
    auto templates = client.hear(PlayerGCMessage::GC_INITROLE_TEMPLATE).templates;
    ASSERT_FALSE(templates.empty());
    // The realm proposes a name that suits the sex of the chosen template, and the lord is created
    // with it.
    client.say(PlayerCGMessage::CG_LOGIN_GET_NAME, templates[0].sex);
    Text name = client.hear(PlayerGCMessage::GC_LOGIN_GET_NAME).name;
    client.say(PlayerCGMessage::CG_CREATE_ROLE, templates[0].id, 2, name);
    lord = client.hear(CharacterGCMessage::GC_CHARACTER_DETAIL_INFO).character.roleUUID;
    client.say(SceneCGMessage::CG_ENTER_GAME);
    EXPECT_FALSE(client.hear(CharacterGCMessage::GC_OPEN_FUNC_LIST).ids.empty());
    client.hear(SceneGCMessage::GC_ENTER_GAME);
    // A name that is taken and one of blanks are both refused with a reason, and the existing lord
    // keeps his name.
    for (const Text& refused : {name, Text("  ")}) {
      client.say(PlayerCGMessage::CG_CREATE_ROLE, templates[0].id, 2, refused);
      auto [success, why] = client.hear(PlayerGCMessage::GC_CREATE_ROLE_RESULT);
      EXPECT_EQ(success, 0);
      EXPECT_TRUE(why["nameError"].toBool());
    }
    EXPECT_EQ(realm.accounts.find("practice")->roles.front().info.name, name);
  }
  // The first client is gone by now. The same account must find its one lord again, with the same
  // id and the country 2 that was chosen at his creation.
  Client again(realm.server.port());
  logIn(again);
  auto roles = again.hear(PlayerGCMessage::GC_ROLE_LIST).roles;
  ASSERT_EQ(roles.size(), 1u);
  EXPECT_EQ(roles[0].roleUUID, lord);
  again.say(PlayerCGMessage::CG_ROLE_ENTER, lord);
  EXPECT_EQ(again.hear(CharacterGCMessage::GC_CHARACTER_DETAIL_INFO).character.country, 2);
}

TEST_F(RealmTest, SaysSoWhenAnUpdateHasLostTheLords) {
  realm.hasLostLords = true;
  Client client(realm.server.port());
  logIn(client);
  // The templates come first, as for a new player, and the explanation follows them. Waiting in
  // the other order would throw the explanation away.
  client.hear(PlayerGCMessage::GC_INITROLE_TEMPLATE);
  client.hear(PlayerGCMessage::GC_FAILED_MSG);
}

TEST_F(RealmTest, RefusesAWrongPassword) {
  Client client(realm.server.port());
  logIn(client, "guess");
  EXPECT_NE(client.hear(PlayerGCMessage::GC_LOGIN_FAILED).message, "");
  // The refusal is followed by the end of the connection, from the realm's side.
  EXPECT_TRUE(pumpUntil([&] { return !client.isConnected(); }));
}

TEST_F(RealmTest, NamesWhatItCannotAnswer) {
  Client client(realm.server.port());
  client.say(CommonCGMessage::CG_REQUEST_TOKEN);
  client.say(SceneCGMessage::CG_ENTER_GAME);  // the player has not logged in
  client.say(CommonCGMessage::CG_PING, 5);
  // The reply to the ping shows that the two requests before it have been handled, so the console
  // can be counted now.
  EXPECT_EQ(client.hear(CommonGCMessage::GC_PING).clientTime, 5);
  ASSERT_EQ(console.size(), 2u);
  EXPECT_EQ(console[0], "The realm has no answer to CG_REQUEST_TOKEN");
  EXPECT_NE(console[1].find("without a role"), Text::npos);
}

TEST_F(RealmTest, SellsForGold) {
  i32 delivered = 0;
  // Price and delivery are registered here; the handler gets the parameters of the request and
  // adds them up, which would show a second delivery as 14.
  realm.server.sells(ConsumeType::BLOC_INSPIRE, 2'300,
                     [&](Session&, const List<i32>& parameters) { delivered += parameters.at(0); });
  Client client(realm.server.port());
  logIn(client);
  client.say(PlayerCGMessage::CG_CREATE_ROLE, 1, 1, "Buyer");
  client.hear(CharacterGCMessage::GC_CHARACTER_DETAIL_INFO);
  using namespace CommonCGMessage;
  // Asking for the cost neither charges nor delivers anything.
  client.say(Unchecked::CG_REQUEST_CONSUME, ConsumeType::BLOC_INSPIRE, {7});
  EXPECT_EQ(client.hear(CommonGCMessage::GC_CONSUME_COST).cost, 2'300);
  client.say(Unchecked::CG_CONFIRM_CONSUME, ConsumeType::BLOC_INSPIRE, {7});
  // The first purchase takes 2,300 gold, after which the lord cannot pay the same price again.
  client.say(Unchecked::CG_CONFIRM_CONSUME, ConsumeType::BLOC_INSPIRE, {7});
  EXPECT_NE(client.hear(CommonGCMessage::GC_SYSTEM_MESSAGE).message, "");  // the player has no gold left
  EXPECT_EQ(delivered, 7);
}

TEST_F(RealmTest, ServesPagesThatComeInPieces) {
  realm.web.on("/echo", [](const WebRequest& request) { return request.query.at("name") + request.body; });
  Owner owner;
  Text text;
  // The escaped %26 must arrive as a part of the value and not as a separator, so the page answers
  // a&b.
  load(&owner, {.url = realm.web.url() + "echo?name=a%26b"}, [&](Answer& answer) { text = answer.text(); });
  EXPECT_TRUE(pumpUntil([&] { return !text.empty(); }));
  EXPECT_EQ(text, "a&b");
  auto socket = make<TcpSocket>();
  Text answer;
  socket->received.add(&owner, [&](ByteView bytes) { answer += textOf(bytes); });
  // The scheme, the local host and the colon are 17 characters; behind them std::stoi reads the
  // port and stops at the slash.
  socket->connect("127.0.0.1", std::stoi(realm.web.url().substr(17)));
  ASSERT_TRUE(pumpUntil([&] { return socket->isConnected(); }));
  // Each byte is written and flushed separately, so the server has to assemble the request line,
  // the header and the body itself. The length 3 tells it when "yes" is complete; the answer joins
  // the name x and the body to "xyes".
  for (char byte : std::string_view("POST /echo?name=x HTTP/1.1\r\nContent-Length: 3\r\n\r\nyes")) {
    socket->write(bytesOf(std::string_view(&byte, 1)));
    socket->flush();
  }
  EXPECT_TRUE(pumpUntil([&] { return answer.ends_with("xyes"); })) << answer;
}

// ---- the home city

struct CityTest : RealmTest {
  Client client{realm.server.port()};
  Role* lord = nullptr;
  // Creates a lord of country 2 and returns when he is in the game. The login's messages before
  // that reply are discarded on the way, while later ones may still arrive during the test. The
  // pointer leads into the realm's own account, so a test sees changes without asking for them.
  CityTest() {
    logIn(client);
    client.hear(PlayerGCMessage::GC_INITROLE_TEMPLATE);
    client.say(PlayerCGMessage::CG_CREATE_ROLE, 1, 2, "Lin Hao");
    client.hear(CharacterGCMessage::GC_CHARACTER_DETAIL_INFO);
    lord = &realm.accounts.find("practice")->roles.front();
    client.say(SceneCGMessage::CG_ENTER_GAME);
    client.hear(SceneGCMessage::GC_ENTER_GAME);
  }
  // A single note by the realm fails the test, even if all replies were right. A test that
  // provokes a note has to clear the console itself.
  void TearDown() override { EXPECT_THAT(console, testing::IsEmpty()) << "the realm has failed somewhere"; }
  // In milliseconds as i32, which leaves room for about 24.8 days within one test.
  i32 clock = 0;           // the client's time
  void passTime(i32 ms) {  // advances the client's time
    // The first ping tells the realm where the client's time stands and the second one where it
    // has jumped to, so the difference is exactly ms.
    for (const i32 time : {clock, clock + ms}) client.say(CommonCGMessage::CG_PING, time);
    // Two replies are taken here. The one to the last ping stays in the queue until a later hear
    // takes or skips it.
    for (int i = 0; i < 2; ++i) client.hear(CommonGCMessage::GC_PING);
    clock += ms;
    // Effects of the time change are sent before the reply to this ping.
    client.say(CommonCGMessage::CG_PING, clock);
  }
  // The tests expect 0 for a post that the lord cannot apply for, 1 for one that is open to him
  // and 2 for one that he has applied for.
  i8 applyState(i32 palaceId) {
    client.say(OfficialCGMessage::CG_SHOW_PALACE_NEW, palaceId);
    return client.hear(OfficialGCMessage::GC_SHOW_OFFICIAL).apply;
  }
};

TEST_F(CityTest, ALordPlaysInOnePlaceAtATime) {
  Client elsewhere(realm.server.port());
  logIn(elsewhere);
  const auto lords = elsewhere.hear(PlayerGCMessage::GC_ROLE_LIST).roles;
  ASSERT_EQ(lords.size(), 1u);
  // Logging in to the same account does not disturb the first client yet. Only when the second one
  // enters with the lord does the first lose its connection.
  EXPECT_TRUE(client.isConnected());
  elsewhere.say(PlayerCGMessage::CG_ROLE_ENTER, lords[0].roleUUID);
  elsewhere.hear(CharacterGCMessage::GC_CHARACTER_DETAIL_INFO);
  EXPECT_TRUE(pumpUntil([&] { return !client.isConnected(); }));
  // The newcomer must be able to play on; the end of the old session may not take the lord away
  // from him.
  elsewhere.say(SceneCGMessage::CG_ENTER_GAME);
  elsewhere.hear(SceneGCMessage::GC_ENTER_GAME);
}

TEST_F(CityTest, NamesAreInTheLanguageOfWhoeverLooks) {
  const auto emperorFor = [](Client& reader) {
    reader.say(OfficialCGMessage::CG_ENTER_PALACES_NEW);
    return reader.hear(OfficialGCMessage::GC_ENTER_PALACES_NEW).posts.at(0).playerName;
  };
  const auto cityFor = [](Client& reader) {
    reader.say(MaterialCGMessage::CG_REQUEST_BAZAAR_LIST);
    return reader.hear(MaterialGCMessage::GC_BAZAAR_LIST).specialCityName;
  };
  EXPECT_EQ(emperorFor(client), "Liu Bei");
  EXPECT_EQ(cityFor(client), "Xuchang");
  // The same lord enters again with another language. The names must follow the session that asks,
  // and not the language in which the lord was created.
  Client elsewhere(realm.server.port());
  logIn(elsewhere, "practice", "practice", "zh_CN");
  elsewhere.say(PlayerCGMessage::CG_ROLE_ENTER, lord->info.roleUUID);
  elsewhere.hear(CharacterGCMessage::GC_CHARACTER_DETAIL_INFO);
  EXPECT_EQ(emperorFor(elsewhere), "刘备");
  EXPECT_EQ(cityFor(elsewhere), "许昌");
}

TEST_F(CityTest, RewardsAreInTheLanguageOfWhoeverReceivesThem) {
  Client other(realm.server.port());
  logIn(other, "practice", "veteran", "zh_TW");
  // This account already has a lord in the realm, so it enters with him and creates none.
  other.say(PlayerCGMessage::CG_ROLE_ENTER, other.hear(PlayerGCMessage::GC_ROLE_LIST).roles.at(0).roleUUID);
  other.say(SceneCGMessage::CG_ENTER_GAME);
  other.hear(SceneGCMessage::GC_ENTER_GAME);

  // A timer makes the second sweep, which also finds a stone.
  for (Client* sweeper : {&client, &other}) {
    sweeper->say(FightsoulmysteryCGMessage::CG_FIGHT_SOUL_MYSTERY_MOP_UP, 1, 1, 2);
    // The first sweep is reported at once. The second becomes due when the clock is advanced by a
    // second, outside of any request, so the realm has to know each receiver's language without
    // being asked.
    EXPECT_EQ(sweeper->hear(FightsoulmysteryGCMessage::GC_FIGHT_SOUL_MYSTERY_MOP_UP).num, 1);
  }
  Clock::advance(1000);
  const auto found = [](Client& sweeper) {
    const auto sweep = sweeper.hear(FightsoulmysteryGCMessage::GC_FIGHT_SOUL_MYSTERY_MOP_UP);
    // An empty text instead of back() on an empty list lets the comparison fail in the ordinary
    // way.
    return sweep.bonusInfos.empty() ? Text() : sweep.bonusInfos.back().extraInfo["name"].toText();
  };
  EXPECT_EQ(found(client), "Refining Stone");
  EXPECT_EQ(found(other), "洗煉石");

  // Letters hold their rewards as JSON inside of JSON.
  const auto chest = [](Client& reader) {
    // Returns the name and the description of the first chest in the letters, or an empty text
    // when no letter holds one.
    reader.say(MailCGMessage::CG_MAIL_LIST);
    for (const MailInfoData& mail : reader.hear(MailGCMessage::GC_MAIL_LIST).mailInfos)
      for (const Value& bonus : mail.extraInfo["bonuses"].items())
        if (const Extra item(bonus["extraInfo"].toText()); item["templateId"].toInt() == ItemId::CHEST)
          return item["name"].toText() + ": " + item["desc"].toText();
    return Text();
  };
  EXPECT_EQ(chest(client), "War Chest: Holds silver, and sometimes more.");
  EXPECT_EQ(chest(other), "軍資寶箱: 內有銀幣，或有意外之喜。");
}

TEST_F(CityTest, AWatcherThatFailsSilencesNoOther) {
  Owner owner;
  bool looked = false;
  // The watcher that throws is registered first, so the second is reached only if the exception is
  // caught between the two.
  realm.server.answered.add(&owner, [](Session&) { throw std::logic_error("a broken watcher"); });
  realm.server.answered.add(&owner, [&](Session&) { looked = true; });
  client.say(CommonCGMessage::CG_PING, 0);
  EXPECT_TRUE(pumpUntil([&] { return looked; }));
  ASSERT_EQ(console.size(), 1u);
  EXPECT_NE(console[0].find("a broken watcher"), Text::npos);
  // This note was wanted; left in place, it would fail the test in TearDown.
  console.clear();
}

TEST_F(CityTest, APostCanBeAppliedForAndGivenUp) {
  client.say(OfficialCGMessage::CG_ENTER_PALACES_NEW);
  const auto posts = client.hear(OfficialGCMessage::GC_ENTER_PALACES_NEW).posts;
  ASSERT_EQ(posts.size(), 27u);
  // The lord's own entry is found by its position and not by his name, so the name can be checked
  // separately.
  const auto own = std::ranges::find(posts, 1, &PalaceCityNewInfoMsgData::position);
  ASSERT_NE(own, posts.end());
  EXPECT_EQ(own->playerName, "Lin Hao");
  EXPECT_EQ(applyState(1), 0) << "nobody applies for the throne";
  // The post that he holds already is closed to him as well.
  EXPECT_EQ(applyState(own->palaceId), 0);
  // Post 6 goes from open (1) to applied for (2), and giving up the application opens it again.
  EXPECT_EQ(applyState(6), 1);
  client.say(OfficialCGMessage::CG_APPLY_PALACE, 6);
  EXPECT_EQ(applyState(6), 2);
  client.say(OfficialCGMessage::CG_GIVEUP_PALACE, 6);
  EXPECT_EQ(applyState(6), 1);
}

TEST_F(CityTest, TheRealmGoesOnWhenSomebodyAsksForWhatThereIsNot) {
  constexpr i32 NOWHERE = 999'999;
  // No reply is awaited here. That the next request is answered shows that the realm still works,
  // and TearDown shows that it has noted no failure.
  client.say(CrossexpeditionCGMessage::CG_CROSS_EXPEDITION_ASSAULT, {}, NOWHERE);
  client.say(ArmyraidCGMessage::CG_ARMY_RAID_UNLIMIT_RANK_PANEL, NOWHERE);
  // The reply must name some other template, with a number below the impossible one.
  EXPECT_LT(client.hear(ArmyraidGCMessage::GC_ARMY_RAID_UNLIMIT_RANK_PANEL).templateId, NOWHERE);
}

TEST_F(CityTest, TheAssistantsTakeNoCapitalAndKeepTheirBagWhenItsRefillIsRefused) {
  constexpr i32 YE = 3, WAN = 29;
  const auto isMarked = [&](i32 city) {
    // Asks the assistants to attack this city and returns the mark in their reply: 1 when it was
    // set, 0 when it was refused, as for the capital.
    client.say(AutoassistCGMessage::CG_AUTO_ATTACK_CITY, city, 1);
    return client.hear(AutoassistGCMessage::GC_AUTO_ATTACK_CITY_RESULT).goalCity;
  };
  EXPECT_EQ(isMarked(WAN), 1);
  EXPECT_EQ(isMarked(YE), 0);

  const auto fill = [&](const Text& food) {
    client.say(AutoofflineCGMessage::CG_AUTO_OFFLINE_RESOURCE_SET, food, 0);
    return client.hear(AutoofflineGCMessage::GC_AUTO_OFFLINE_PANEL).food;
  };
  EXPECT_EQ(fill("50"), "50");
  // The panel is sent after a refusal too, and it must still show the 50 of the accepted refill.
  EXPECT_EQ(fill("2000000000"), "50");
}

TEST_F(CityTest, AHeroWithoutTroopsTurnsBackAndSaysWhy) {
  // The test works with the realm's own objects here. There is a session only while the fixture's
  // client is connected.
  Session& player = *realm.server.sessionOf(*lord);
  Hero& hero = lord->heroes.front();
  const i16 from = hero.cityId;
  // Losses as high as the maximum leave the hero without a single soldier.
  hero.losses = dataOf(player, hero)->hpMax;
  hero.cityId = static_cast<i16>(nextConquest(player));
  // Calls the realm's handler for arrivals directly, as if a march had just ended in the hostile
  // city. The former city must be remembered before cityId is overwritten, because the hero has to
  // return to it.
  heroArrived()(player, mapOf(player), hero, from);
  EXPECT_EQ(hero.cityId, from);
  EXPECT_THAT(client.hear(CommonGCMessage::GC_SYSTEM_MESSAGE).message, testing::HasSubstr("has no troops"));
}

TEST_F(CityTest, WhoAnswersACallToAMapThatHeHasNeverSeenReturnsToItsCapital) {
  Session& player = *realm.server.sessionOf(*lord);
  const Map& map = mapOf(player, MapFamily::Cross);
  Hero& hero = lord->heroes.front();
  // One soldier is left: enough to answer the call, but too few to win the battle that follows.
  hero.losses = dataOf(player, hero)->hpMax - 1;
  const i32 capital = capitalOf(player, map);
  // The target has to be hostile, so that there is a battle, and no capital, so that the place to
  // which the hero returns cannot be mistaken for it.
  const auto foreign = std::ranges::find_if(map.cities, [&](const auto& city) {
    return !isOwn(player, map, city.first) && std::ranges::count(map.capitals, city.first) == 0;
  });
  ASSERT_NE(foreign, map.cities.end());
  client.say(CrossCGMessage::CG_RECEIVE_CROSS_OFFICIAL_TOKEN, foreign->first, {hero.heroID});
  EXPECT_THAT(client.hear(CommonGCMessage::GC_SYSTEM_MESSAGE).message, testing::HasSubstr("have reached"));
  // Ends the battle at once, so that the hero's city can be checked.
  endBattles(player);
  EXPECT_EQ(cityOf(map, hero), capital);
}

TEST_F(CityTest, WhoIsHiredAgainHasWhatHisDestiniesAndHisAscentGive) {
  const i32 hero = Roster::GUAN_YU;
  const auto gains = [&] {
    // Reads from a copy of the bonuses, so that the lookups cannot change the hero.
    auto bonuses = findHero(*lord, hero)->bonuses;
    return std::pair(bonuses["destinies"].atk, bonuses["ascension"].troops);
  };
  client.say(DestinyCGMessage::CG_DESTINY_ACTIVE, hero, 1);
  client.say(HerozhuoshengCGMessage::CG_HERO_ZHENSHENG_NODE_LEVEL_UP, hero, 0);
  // The panel answers the second request, so both have been handled when the gains are read.
  client.hear(HerozhuoshengGCMessage::GC_HERO_ZHENSHENG_PANEL);
  const auto before = gains();
  // Without these two checks, a pair of zeros before and after would pass.
  EXPECT_GT(before.first, 0);
  EXPECT_GT(before.second, 0);

  client.say(HeroCGMessage::CG_FIRE_HERO, HeroType::MILITARY, hero);
  client.hear(HeroGCMessage::GC_TAVERN_HERO_UPDATE);
  // The hero's record is gone. Equal gains after the second hiring must therefore have been built
  // anew from what the lord has kept.
  ASSERT_FALSE(findHero(*lord, hero));
  client.say(HeroCGMessage::CG_RECURIT_HERO, HeroType::MILITARY, hero);
  client.hear(HeroGCMessage::GC_TAVERN_HERO_UPDATE);
  ASSERT_TRUE(findHero(*lord, hero));
  EXPECT_EQ(gains(), before);
}

TEST_F(CityTest, TheGoldenHammerIsFreeOnceAndRaisesABuilding) {
  // Adds up the levels of the buildings in area 1, because the test does not care which one the
  // hammer raises.
  const auto levels = [&] {
    client.say(AreaCGMessage::CG_ENTER_AREA, 1);
    i32 sum = 0;
    const auto list = client.hear(AreaGCMessage::GC_AREA_BUILDING_LIST);
    for (const auto& building : list.buildings) sum += building.level;
    return sum;
  };
  // Both kinds of gold are counted together, so it does not matter from which one the price is
  // taken.
  const auto gold = [&] {
    return lord->numbers[RoleProperties::ROLEBASE_GOLDOFGIFT] +
           lord->numbers[RoleProperties::ROLEBASE_GOLDOFCHARGE];
  };
  const i32 before = levels(), owned = gold();
  client.say(CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME, ConsumeType::GOLD_HAMMER, {});
  // The order of these checks matters: levels() waits for a reply and so makes sure that the
  // purchase has been handled, while gold() reads the realm's memory at once.
  EXPECT_EQ(levels(), before + 1);
  EXPECT_EQ(gold(), owned);
  client.say(CommonCGMessage::Unchecked::CG_REQUEST_CONSUME, ConsumeType::GOLD_HAMMER, {});
  // The second blow is no longer free. The announced price must be positive, and exactly this
  // amount must be missing afterwards.
  const i32 price = client.hear(CommonGCMessage::GC_CONSUME_COST).cost;
  EXPECT_GT(price, 0);
  client.say(CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME, ConsumeType::GOLD_HAMMER, {});
  EXPECT_EQ(levels(), before + 2);
  EXPECT_EQ(gold(), owned - price);
}

TEST_F(CityTest, TheGoldenHammerSavesTheLongestWait) {
  // Maps the index of each building under construction to its seconds left; finished ones do not
  // appear.
  const auto waits = [&] {
    client.say(AreaCGMessage::CG_ENTER_AREA, 1);
    std::map<i16, i32> left;
    for (const auto& building : client.hear(AreaGCMessage::GC_AREA_BUILDING_LIST).buildings)
      if (building.levelupLeftTime > 0) left[building.index] = building.levelupLeftTime;
    return left;
  };
  constexpr i16 HIGHEST = 0, LOWEST = 7;
  for (const i16 index : {LOWEST, HIGHEST}) client.say(AreaCGMessage::CG_SPEEDUP_UPGRADE_BUILDING, 1, index);
  const auto before = waits();
  // Both constructions must be running, and with different times, or the hammer's choice would
  // prove nothing.
  ASSERT_EQ(before.size(), 2u);
  ASSERT_GT(before.at(HIGHEST), before.at(LOWEST));
  client.say(CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME, ConsumeType::GOLD_HAMMER, {});
  const auto after = waits();
  // The shorter construction goes on, and the longer one is finished and drops out of the map.
  EXPECT_TRUE(after.contains(LOWEST));
  EXPECT_FALSE(after.contains(HIGHEST));
}

TEST_F(CityTest, TheLastAffairOfTheDayHandsOverAFullChest) {
  const auto panel = [&] {
    client.say(PoliticsCGMessage::CG_REQUEST_EVENT_INFO);
    return client.hear(PoliticsGCMessage::GC_UPDATE_EVENT_INFO);
  };
  const auto silver = [&] { return lord->numbers[RoleProperties::ROLEBASE_SILVER]; };
  i32 before = 0;
  // Each pass adopts one affair, until none is left for the day.
  for (auto affair = panel(); affair.politicsAmount > 0; affair = panel()) {
    // A full chest is emptied on the way, but not before the last affair: whatever has gathered by
    // then must be handed over by the realm itself.
    if (affair.politicsAmount > 1 && affair.loyalty == affair.maxLoyalty)
      client.say(PoliticsCGMessage::CG_GIVE_LOYAL_REWARD);
    // Overwritten in each pass, so after the loop it holds the silver from just before the last
    // affair.
    before = silver();
    client.say(PoliticsCGMessage::CG_ADOPT_EVENT, affair.events.at(0).eventId);
  }
  // This request also makes sure that the last affair has been handled before the silver is
  // compared.
  EXPECT_EQ(panel().loyalty, 0);
  EXPECT_GE(silver() - before, 20'000);
}

TEST_F(CityTest, ASuitTakenApartGivesBackItsStones) {
  using CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME;
  Session& player = *realm.server.sessionOf(*lord);
  const i32 harness = ItemId::suit(3), stone = ItemId::elementStone(0, 1);
  const auto suit =
      std::ranges::find(lord->items, harness, [](const auto& item) { return item->templateId; });
  ASSERT_NE(suit, lord->items.end());
  // Remembered as numbers, because the second attempt must name the same place after the suit has
  // left it.
  const List<i32> place{(*suit)->bagId, (*suit)->index};
  const auto gold = [&] { return lord->numbers[RoleProperties::ROLEBASE_GOLDOFGIFT]; };
  const i32 stones = itemCount(player, stone), owned = gold();
  // Two slots take one stone each, so the lord has two fewer until the suit is taken apart.
  for (const i32 slot : {1, 2}) {
    client.say(ElementsCGMessage::CG_FIVE_ELEMENT_INLAY, harness, stone, slot);
    client.hear(CommonGCMessage::GC_SYSTEM_MESSAGE);
  }
  EXPECT_EQ(itemCount(player, stone), stones - 2);
  // The first request costs 100 gold and returns both stones. The second finds the place empty and
  // must neither charge again nor return more.
  client.say(CG_CONFIRM_CONSUME, ConsumeType::SUIT_DISASSEMBLE, place);
  client.hear(ItemGCMessage::GC_REMOVE_ITEM);
  client.say(CG_CONFIRM_CONSUME, ConsumeType::SUIT_DISASSEMBLE, place);
  client.hear(CommonGCMessage::GC_SYSTEM_MESSAGE);  // there is nothing left to pay for
  EXPECT_EQ(itemCount(player, stone), stones);
  EXPECT_EQ(gold(), owned - 100);
}

TEST_F(CityTest, CallsToArmsComeOnceADay) {
  using namespace ActivityCGMessage;
  using namespace ActivityGCMessage;
  // Enters with the lord from a new connection and returns the calls that the realm sends on its
  // own at this point.
  const auto callsFor = [&](Client& back) {
    logIn(back);
    back.say(PlayerCGMessage::CG_ROLE_ENTER, lord->info.roleUUID);
    back.say(SceneCGMessage::CG_ENTER_GAME);
    return back.hear(GC_BARBARIAN_KING_TOKEN_LIST).tokens;
  };
  const auto secondsLeft = [&] {
    Client back(realm.server.port());
    const auto calls = callsFor(back);
    // A lord without calls counts as 0 seconds, which fails the comparisons below instead of
    // reading from an empty list.
    return calls.empty() ? 0 : calls[0].tokenLeftTimeInSeconds;
  };
  EXPECT_NEAR(secondsLeft(), 1800, 10);
  Clock::advance(600'000);
  // After ten minutes, 1800 - 600 = 1200 seconds are left. Entering again shows the same call and
  // does not start a new one.
  EXPECT_NEAR(secondsLeft(), 1200, 10) << "nobody has answered it";
  {
    Client back(realm.server.port());
    const i32 call = callsFor(back).at(0).tokenID;
    // Answering with one hero uses up the call, so the next list is empty.
    back.say(CG_RECEIVE_BARBARIAN_KING_TOKEN, call, {lord->heroes.front().heroID});
    EXPECT_TRUE(back.hear(GC_BARBARIAN_KING_TOKEN_LIST).tokens.empty());
  }
  {
    Client back(realm.server.port());
    // A new login on the same day may not bring the call back.
    EXPECT_TRUE(callsFor(back).empty());
    const auto entries = back.hear(CharacterGCMessage::GC_CONDITION_CHAR_FUNC_STATES).states;
    const auto entry =
        std::ranges::find(entries, GameFuncType::QUICK_TRIBE_TOKEN, &ConditionCharFuncInfoData::funcId);
    ASSERT_NE(entry, entries.end()) << "its entry would stay on the home screen";
    EXPECT_EQ(entry->state, 0);
  }
  Clock::advance(90'100'000);  // the first day may have up to 25 hours
  EXPECT_NEAR(secondsLeft(), 1800, 10);
}

TEST_F(CityTest, CallsToArmsNameACityWithEnemies) {
  const auto calls = [&] { return client.hear(ActivityGCMessage::GC_BARBARIAN_KING_TOKEN_LIST).tokens; };
  Session& player = *realm.server.sessionOf(*lord);
  Map& map = mapOf(player);
  // Gives the city to the lord's own side. After the next request the list must arrive empty,
  // because nobody is left there to fight.
  map.cities.at(Cities::WAN).country = static_cast<i8>(sideOf(player, map));
  client.say(CommonCGMessage::CG_PING, clock);
  EXPECT_TRUE(calls().empty());
  passTime(90'100'000);
  // The call of the next day has to choose another city, one that the lord's side does not hold.
  EXPECT_FALSE(isOwn(player, map, calls().at(0).cityID));
}

TEST_F(CityTest, TheFarArmysWarWaitsForALordWhoMayTakePart) {
  using CrossexpeditionGCMessage::GC_CROSS_EXPEDITION_STATE;
  int stages = 0;
  Owner owner;
  // Counts the war's messages at the moment when the server sends them, whether or not the client
  // has read them.
  realm.server.said.add(&owner, [&](i32 id) { stages += id == GC_CROSS_EXPEDITION_STATE.id; });
  // Takes the function away, so that the lord may not take part although time passes.
  std::erase(lord->functions, GameFuncType::CROSS_WORLD_FARARMY);
  for (int i = 0; i < 3; ++i) passTime(1'800'000);
  client.hear(CommonGCMessage::GC_PING);
  EXPECT_EQ(stages, 0) << "the client leaves the map at some of them";
  // With the function restored, another 40.5 minutes must bring the countdown. Altogether 7,830
  // seconds have then passed on the client's clock.
  lord->functions.push_back(GameFuncType::CROSS_WORLD_FARARMY);
  passTime(2'430'000);
  EXPECT_EQ(client.hear(GC_CROSS_EXPEDITION_STATE).state, FarArmyState::COUNTDOWN);
}

TEST_F(CityTest, TheBuildersGoOnWhenTheirLordIsBack) {
  client.say(AreaCGMessage::CG_START_AUTO_UPGRADE, 1);
  EXPECT_GT(client.hear(AreaGCMessage::GC_BUILDING_UPGRADE_QUEUE).autoLeft, 0);
  client.leave();
  // The clock may advance only after the realm has noticed the departure; otherwise the hour would
  // pass for a lord who is still there.
  ASSERT_TRUE(pumpUntil([&] { return !realm.server.sessionOf(*lord); }));
  Clock::advance(3'600'000);
  Client back(realm.server.port());
  logIn(back);
  back.say(PlayerCGMessage::CG_ROLE_ENTER, lord->info.roleUUID);
  back.say(SceneCGMessage::CG_ENTER_GAME);
  // The queue comes without a request after the lord has entered. A slot in it shows that the
  // builders work again.
  EXPECT_FALSE(back.hear(AreaGCMessage::GC_BUILDING_UPGRADE_QUEUE).slots.empty());
}

TEST_F(CityTest, AnAreaWorksHarderForGold) {
  client.say(AreaCGMessage::CG_REQUEST_INCOME_MODE_LIST, 3);
  EXPECT_EQ(client.hear(AreaGCMessage::GC_INCOME_MODE_LIST).incomeMode, 0);
  const i32 before = lord->numbers[RoleProperties::ROLEBASE_FOOD_OUTPUT_SPEED];
  // Mode 2 is bought for area 3, which starts in mode 0. The reply gives the time left, a day in
  // seconds.
  client.say(AreaCGMessage::CG_CHANGE_INCOME_MODE, 3, 2, 1);
  const auto [area, mode, rate, time, left, extra] = client.hear(AreaGCMessage::GC_AREA_INCOME_MODE_UPDATE);
  EXPECT_EQ(mode, 2);
  EXPECT_NEAR(left, 86'400, 5);
  // The rate is a percentage: at 150, an output of 1000 would become 1500.
  EXPECT_EQ(lord->numbers[RoleProperties::ROLEBASE_FOOD_OUTPUT_SPEED], before * rate / 100);
}

TEST_F(CityTest, TheNextDayBringsItsOwnRewards) {
  using namespace RoleProperties;
  const auto draw = [&] { client.say(BonusCGMessage::CG_ASK_DAILY_BONUS_NEW); };
  const auto canSign = [&] {
    client.say(NewsignCGMessage::CG_NEW_SIGN_PANEL);
    return client.hear(NewsignGCMessage::GC_NEW_SIGN_PANEL).currDayCanSign != 0;
  };
  // The salary has no reply that is awaited here, so a second request with a known reply follows
  // it. After that the silver can be read from memory.
  const auto takeSalary = [&] {
    client.say(OfficialCGMessage::CG_GET_SALARY);
    canSign();  // its reply has arrived
    return lord->numbers[ROLEBASE_COUNTRY_SILVER];
  };
  draw();
  client.hear(BonusGCMessage::GC_ASK_DAILY_BONUS_NEW);
  draw();
  client.hear(CommonGCMessage::GC_SYSTEM_MESSAGE);  // possible once a day
  client.say(NewsignCGMessage::CG_NEW_SIGN_SIGNIN);
  client.hear(NewsignGCMessage::GC_NEW_SIGN_PANEL);
  EXPECT_FALSE(canSign());
  // The two variables are initialized from left to right, so owned is read before the salary is
  // requested.
  const i32 owned = lord->numbers[ROLEBASE_COUNTRY_SILVER], paid = takeSalary();
  EXPECT_GT(paid, owned);
  // A second request on the same day pays nothing.
  EXPECT_EQ(takeSalary(), paid);
  client.say(PoliticsCGMessage::CG_ADOPT_EVENT, 1);
  client.hear(PoliticsGCMessage::GC_ADOPT_EVENT);
  // One of the ten affairs is used up; the new day must restore the number to 10.
  EXPECT_EQ(lord->numbers[ROLEBASE_POLITICS_AMOUNT], 9);

  passTime(90'100'000);  // the first day may have up to 25 hours
  EXPECT_TRUE(canSign());
  // The reward's entry has to be back on the home screen, but not twice.
  EXPECT_EQ(std::ranges::count(lord->functions, GameFuncType::DAY_REWARD), 1);
  draw();
  client.hear(BonusGCMessage::GC_ASK_DAILY_BONUS_NEW);
  EXPECT_GT(takeSalary(), paid);
  EXPECT_EQ(lord->numbers[ROLEBASE_POLITICS_AMOUNT], 10);
}

TEST_F(CityTest, WaitsFollowTheClientsTime) {
  const auto provisions = [&] {
    client.say(WorldCGMessage::CG_REQUEST_PROVISION);
    return client.hear(WorldGCMessage::GC_PROVISION_INFO).provision.leftProvisions;
  };
  const i32 before = provisions();
  client.say(CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME, ConsumeType::AUTO_ASSIST, {1});  // for a day
  EXPECT_NE(client.hear(AutoassistGCMessage::GC_AUTO_ASSIST_FUNC_PANEL).endTime, Long{});
  // Starts three waits with different lengths: a day for the assistant, 1800 seconds for this one
  // and 120 for the shop.
  client.say(WorldCGMessage::CG_START_AUTO_HANGUP, 29, {}, 0);
  EXPECT_NEAR(client.hear(WorldGCMessage::GC_AUTO_HANGUP_PANEL_INFO).leftSec, 1800, 2);
  client.say(ShopCGMessage::CG_REFRESH_SHOP);
  EXPECT_NEAR(client.hear(ShopGCMessage::GC_SHOP_UPDATE).curCd, 120, 2);

  // One minute must be taken off both short waits: 1800 - 60 = 1740 and 120 - 60 = 60.
  passTime(60'000);
  client.say(WorldCGMessage::CG_OPEN_AUTO_HANGUP_PANEL_INFO);
  EXPECT_NEAR(client.hear(WorldGCMessage::GC_AUTO_HANGUP_PANEL_INFO).leftSec, 1740, 2);
  client.say(ShopCGMessage::CG_SHOP_UPDATE);
  EXPECT_NEAR(client.hear(ShopGCMessage::GC_SHOP_UPDATE).curCd, 60, 2);
  passTime(4 * 3'600'000);
  // Four hours and a minute have passed, which contain four full hours with one provision each.
  EXPECT_EQ(provisions(), before + 4);
  // Together 60 + 14,400 + 72,000 = 86,460 seconds, a minute more than the day that was paid for,
  // so the assistant must stop.
  passTime(20 * 3'600'000);
  client.hear(AutoassistGCMessage::GC_AUTO_ASSIST_END);
}

TEST_F(CityTest, WhatTheAreasYieldComesIntoTheStores) {
  using namespace RoleProperties;
  // One unit below the limit, so the yield of ten hours would overflow the store by far.
  lord->numbers[ROLEBASE_WOOD] = lord->numbers[ROLEBASE_WOOD_MAX] - 1;
  const i32 silver = lord->numbers[ROLEBASE_SILVER], anHour = lord->numbers[ROLEBASE_SILVER_OUTPUT_SPEED];
  passTime(36'000'000);
  // The reply to the last ping of passTime follows the effects of the jump, so the numbers are
  // final here.
  client.hear(CommonGCMessage::GC_PING);
  // The tolerance is the yield of two minutes, a thirtieth of an hour.
  EXPECT_NEAR(lord->numbers[ROLEBASE_SILVER] - silver, 10 * anHour, anHour / 30);
  EXPECT_EQ(lord->numbers[ROLEBASE_WOOD], lord->numbers[ROLEBASE_WOOD_MAX]) << "no store holds more";
}

TEST_F(CityTest, ALetterWaitsForALordWhoIsNotThere) {
  // The realm says at once whether the receiver exists; he need not be there.
  const auto isSent = [&](const Text& to) {
    client.say(MailCGMessage::CG_SEND_MAIL, to, "To arms", "We march at dawn.");
    return client.hear(MailGCMessage::GC_SEND_MAIL).resultCode != 0;
  };
  EXPECT_TRUE(isSent("Jia Ren"));
  EXPECT_FALSE(isSent("Nobody"));
  Client other(realm.server.port());
  logIn(other, "practice", "veteran");
  other.say(PlayerCGMessage::CG_ROLE_ENTER, other.hear(PlayerGCMessage::GC_ROLE_LIST).roles.at(0).roleUUID);
  other.say(SceneCGMessage::CG_ENTER_GAME);
  // The receiver learns of his mail when he enters, without asking for it.
  other.hear(MailGCMessage::GC_HAS_NEW_MAIL);
  other.say(MailCGMessage::CG_MAIL_LIST);
  const auto mails = other.hear(MailGCMessage::GC_MAIL_LIST).mailInfos;
  EXPECT_GT(mails.size(), 1u) << "the letters for a new lord come as well";
  // Exactly one letter carries the sender's name: the letter has waited, and the refused one has
  // left nothing behind.
  EXPECT_EQ(std::ranges::count(mails, "Lin Hao", &MailInfoData::sendName), 1);
}

TEST_F(CityTest, TheDynastysWarAndTheFightForTheThronePayOnceEach) {
  const auto letters = [&] {
    client.say(MailCGMessage::CG_MAIL_LIST);
    std::map<Text, i64> counts;
    // The titles about the throne differ in their ending, so they are counted under one key.
    // Titles that do not occur yield 0 in the pair below.
    for (const MailInfoData& mail : client.hear(MailGCMessage::GC_MAIL_LIST).mailInfos)
      ++counts[mail.title.starts_with("The throne is") ? "throne" : mail.title];
    return std::pair(counts["The dynasty has won its war"], counts["throne"]);
  };
  // These requests open the upgrade, the map and the attack, and none of them may pay by itself.
  client.say(ActivityCGMessage::CG_COUNTRY_UPGRADE);
  client.say(DynastyCGMessage::CG_ENTER_DYNASTY_MAP);
  client.say(DynastyCGMessage::CG_DYNASTY_ATTACK_PANEL);
  EXPECT_EQ(letters(), std::pair(i64{0}, i64{0}));
  // The war is paid after 700 seconds, and the throne by 700 + 1,200 = 1,900. The 7,000 seconds
  // after that must bring no further letter.
  passTime(700'000);
  EXPECT_EQ(letters(), std::pair(i64{1}, i64{0}));
  passTime(1'200'000);
  EXPECT_EQ(letters(), std::pair(i64{1}, i64{1}));
  passTime(7'000'000);
  EXPECT_EQ(letters(), std::pair(i64{1}, i64{1}));
}

TEST_F(CityTest, ARankingHasTheNextRewardAsLongAsItsCountIsReached) {
  List<i32> paid;
  const auto gold = [&] { return lord->numbers[RoleProperties::ROLEBASE_GOLDOFGIFT]; };
  // Asks for rewards until one request pays nothing. The limit of 9 ends the loop even if the
  // realm kept paying.
  for (i32 before = gold(), needed = 0; paid.size() < 9; before = gold()) {
    client.say(RankCGMessage::CG_RECEIVE_COMMON_RANK_BONUS, 0);
    const auto next = client.hear(RankGCMessage::GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS);
    if (gold() == before) break;
    // The count needed for the next reward must rise with each one that is paid.
    EXPECT_GT(next.bonusNeedCount, needed);
    needed = next.bonusNeedCount;
    paid.push_back(gold() - before);
  }
  EXPECT_EQ(paid, List<i32>{30}) << "42 successes are too few for the second";
  // Reports 200 conquered cities directly, which is enough for the remaining rewards.
  reportDeed(*realm.server.sessionOf(*lord), Deed::TakeCity, 200);
  // The comma sends the request before its reply is read, in each round. The limit on the gold
  // stops the loop if the end of the rewards is never announced.
  while (client.say(RankCGMessage::CG_RECEIVE_COMMON_RANK_BONUS, 0),
         client.hear(RankGCMessage::GC_RECEIVE_COMMON_RANK_BONUS_SUCCESS).receivedAllBonus == 0)
    ASSERT_LT(gold(), 5000);
  // The 500 were there before the first reward. The 30 must be paid only once, which gives 780 in
  // all.
  EXPECT_EQ(gold(), 500 + 30 + 50 + 80 + 120);
}

TEST_F(CityTest, TheBattlePassGoesOnToItsLastWeeks) {
  const auto weeks = [&] {
    client.say(BattletokenCGMessage::CG_BATTLE_TOKEN_TASK_PANEL);
    return client.hear(BattletokenGCMessage::GC_BATTLE_TOKEN_TASK_PANEL).battleTokenTaskWeek;
  };
  EXPECT_EQ(weeks().size(), 2u);
  // The deed is reported while two weeks are open. The third one, which opens during the next five
  // days, must start its count at 0.
  reportDeed(*realm.server.sessionOf(*lord), Deed::TrainHero, 5);
  passTime(5 * 86'400'000);
  const auto third = weeks();
  ASSERT_EQ(third.size(), 3u);
  EXPECT_EQ(third[2].battleTokenTaskList.at(0).currentNum, 0) << "what was done before the week began";
  EXPECT_EQ(third[2].haveReward, 0);
}

TEST_F(CityTest, TheNextDayBringsNewVisitsDrillsAndStars) {
  using namespace HerovisitCGMessage;
  using namespace HerovisitGCMessage;
  // Sets the client's time to an absolute value, unlike passTime, and waits for the reply.
  // Requests sent before it have then been handled.
  const auto leapTo = [&](i32 clientTime) {
    client.say(CommonCGMessage::CG_PING, clientTime);
    client.hear(CommonGCMessage::GC_PING);
  };
  const auto visits = [&] {
    client.say(CG_REQ_HEROVISIT_PANEL);
    return client.hear(GC_HEROVISIT_PANEL).visitHeros.front().hasVisitCount;
  };
  const auto drills = [&] {
    client.say(YanwuCGMessage::CG_OPEN_YAN_WU);
    const auto panel = client.hear(YanwuGCMessage::GC_YAN_WU_PANEL);
    // The first number is what was used today and the second what is still free.
    return std::pair(panel.todayYanWuNum, panel.freeYanWuNum);
  };
  const auto readings = [&] {
    client.say(HerostarCGMessage::CG_GET_GUESS_STAR_PANEL);
    return client.hear(HerostarGCMessage::GC_GUESS_STAR_PANEL).todayGuessTimes;
  };
  // Gives the realm a starting point, against which the later jump is measured.
  leapTo(0);
  client.say(CG_REQ_ALL_HEROVISIT_FREE);
  client.say(CommonCGMessage::Unchecked::CG_CONFIRM_CONSUME, ConsumeType::YAN_WU, {1});
  client.say(HerostarCGMessage::CG_HEROSTAR_GUESS_ALL);
  // A single millisecond must not reset anything, so the counts below are those of the three
  // requests.
  leapTo(1);
  EXPECT_EQ(visits(), 1);
  EXPECT_EQ(drills(), std::pair(2, 0));
  EXPECT_EQ(readings(), 10);
  // With 26 hours the date changes, whatever the time of day at which the test runs.
  leapTo(26 * 3'600'000);
  EXPECT_EQ(visits(), 0);
  EXPECT_EQ(drills(), std::pair(0, 3));
  EXPECT_EQ(readings(), 0);
}

TEST_F(CityTest, WhatADayOrAWeekHasTakenTheNextOneBringsBack) {
  // Hides the fixture's clock. The function below takes seconds, while passTime takes
  // milliseconds.
  i32 clock = 0;
  const auto leap = [&](i32 seconds) { client.say(CommonCGMessage::CG_PING, clock += 1000 * seconds); };
  leap(0);
  client.say(ArenaCGMessage::CG_DRAW_ARENA_RANK_PRIZE);
  auto arena = client.hear(ArenaGCMessage::GC_ARENA_PANEL);
  // The prize has been drawn, so none waits until the arena settles again.
  EXPECT_EQ(arena.rewardPrefer, 0);
  EXPECT_GT(arena.settleTimeLeft, 0);
  client.say(WeektaskCGMessage::CG_RECEIVE_TASK_REWARDS, 1);
  auto week = client.hear(WeektaskGCMessage::GC_WEEK_TASK_PANEL);
  EXPECT_GT(week.weekScore, 0);
  EXPECT_EQ(week.tasks[0].taskState, 2);

  // Passes the settlement by a minute, but lasts three hours at least: with 1,000 seconds left it
  // is 10,800, with 20,000 it is 20,060.
  const i32 night = std::max(arena.settleTimeLeft + 60, 3 * 3600);  // an attacker comes every two hours
  leap(night);
  client.say(ArenaCGMessage::CG_ARENA);
  arena = client.hear(ArenaGCMessage::GC_ARENA_PANEL);
  EXPECT_EQ(arena.rewardPrefer, 1);
  EXPECT_EQ(arena.battleRecords.size(), 1u) << "somebody has come for the lord's place";
  client.say(WeektaskCGMessage::CG_REQUEST_WEEK_TASK_PANEL);
  // The time left in the week must shrink by the length of the night.
  EXPECT_NEAR(client.hear(WeektaskGCMessage::GC_WEEK_TASK_PANEL).leftTime, week.leftTime - night, 60);

  // The value is from before the night, so this jump ends well behind the start of the new week.
  leap(week.leftTime);
  week = client.hear(WeektaskGCMessage::GC_WEEK_TASK_PANEL);  // sent without a request
  EXPECT_EQ(week.weekScore, 0);
  EXPECT_EQ(week.tasks[0].taskState, 1) << "who is there when it begins has come to court";
}

TEST_F(CityTest, BooksThatTeachNothingMoreAreKept) {
  const Hero& hero = *findHero(*lord, Roster::GUAN_YU);
  // Searches again at each use, because the updates may move the items. The result is read without
  // a check, so at least one book must remain.
  const auto books = [&] {
    return std::ranges::find(lord->items, ItemId::EXP_BOOK,
                             [](const auto& item) { return item->templateId; });
  };
  const i32 before = (*books())->count;
  const i16 index = (*books())->index;
  // Offers 100 books, but the hero may not rise above his lord's level, so most of them must stay
  // in the bag.
  client.say(ItemCGMessage::CG_USE_ITEM_TIMES, BagKind::BAG, index, hero.uuid, 100);
  client.hear(ItemGCMessage::GC_ITEM_UPDATE);
  const i32 left = (*books())->count;
  EXPECT_EQ(hero.level, lord->info.level);
  EXPECT_GT(before, left);
  EXPECT_GT(left, before - 20) << "two levels and a half take fewer";
  // At the highest level a further attempt brings only a message and uses up nothing.
  client.say(ItemCGMessage::CG_USE_ITEM_TIMES, BagKind::BAG, index, hero.uuid, 10);
  client.hear(CommonGCMessage::GC_SYSTEM_MESSAGE);
  EXPECT_EQ((*books())->count, left);
}

TEST_F(CityTest, AHeroOfTheJointArmyIsPaidOnceADayAndDoesNotMarch) {
  Hero& hero = *findHero(*lord, Roster::GUAN_YU);
  // Returns the food gained by joining. The awaited update shows that the request has been
  // handled.
  const auto payForJoining = [&] {
    const i32 before = lord->numbers[RoleProperties::ROLEBASE_FOOD];
    client.say(BlocCGMessage::CG_JOIN_BLOC, 1, {hero.uuid});
    client.hear(BlocGCMessage::GC_UPDATE_BLOC);
    return lord->numbers[RoleProperties::ROLEBASE_FOOD] - before;
  };
  Session& player = *realm.server.sessionOf(*lord);
  Map& map = mapOf(player);
  // Really starts the march when it is allowed, so the successful call has to be the last one.
  const auto canMarch = [&] {
    return march(player, map, hero, {hero.cityId, map.files->neighbours(hero.cityId).front()});
  };
  EXPECT_EQ(payForJoining(), 1500);
  EXPECT_FALSE(canMarch());
  // Leaving and joining again on the same day must not pay the 1,500 food a second time.
  client.say(BlocCGMessage::CG_QUIT_BLOC, 1, hero.uuid);
  client.hear(BlocGCMessage::GC_UPDATE_BLOC);
  EXPECT_EQ(payForJoining(), 0);
  client.say(BlocCGMessage::CG_QUIT_BLOC, 1, hero.uuid);
  client.hear(BlocGCMessage::GC_UPDATE_BLOC);
  EXPECT_TRUE(canMarch());
}

TEST_F(CityTest, BoxesOfTheCountryWarFollowByLetter) {
  const auto letters = [&] {
    client.say(MailCGMessage::CG_MAIL_LIST);
    return std::ranges::count(client.hear(MailGCMessage::GC_MAIL_LIST).mailInfos, "Chests of the kingdom war",
                              &MailInfoData::title);
  };
  // Opening the panel alone earns no letter yet.
  client.say(CountrywarCGMessage::CG_COUNTRY_WAR_PANEL);
  EXPECT_EQ(letters(), 0);
  // Half an hour and one second end the first war, whose chests must come by letter. After the
  // second half hour there is nothing to send.
  passTime(1'801'000);
  EXPECT_EQ(letters(), 1);
  passTime(1'801'000);
  EXPECT_EQ(letters(), 1) << "nothing more was earned";
}

TEST_F(CityTest, HeroesWhoAreBackFromADispatchAreFreeAndNotRecalled) {
  using namespace TaskdispatchCGMessage;
  using TaskdispatchGCMessage::GC_TASK_DISPATCH_PANEL;
  // Sends the request and returns how many tasks the panel then lists as being in progress.
  const auto tasksAfter = [&](const auto& request, const auto&... values) {
    client.say(request, values...);
    return client.hear(GC_TASK_DISPATCH_PANEL).progressTaskInfos.size();
  };
  const Long task = Long::of(1);
  // The realm itself proposes heroes for the task, so the test need not know who is suitable.
  client.say(CG_HOTKEY_DISPATCH_TASK, task);
  const auto heroes = client.hear(TaskdispatchGCMessage::GC_HOTKEY_DISPATCH_TASK).task.taskHeros;
  ASSERT_EQ(tasksAfter(CG_DISPATCH_TASK, task, heroes), 1u);
  // A recall while the task is running ends it, and the same heroes can be sent again.
  EXPECT_EQ(tasksAfter(CG_RECALL_TASK, task), 0u);
  ASSERT_EQ(tasksAfter(CG_DISPATCH_TASK, task, heroes), 1u);
  Session& player = *realm.server.sessionOf(*lord);
  Map& map = mapOf(player);
  Hero& hero = *findHero(*lord, heroes.front().heroId);
  const auto canMarch = [&] {
    return march(player, map, hero, {hero.cityId, map.files->neighbours(hero.cityId).front()});
  };
  EXPECT_FALSE(canMarch());
  const i16 home = hero.cityId;
  // Tries the same departure by another way, a battle with the neighbouring city, which must be
  // refused too.
  client.say(BattleCGMessage::CG_AFFIRM_ASSAULT_BATTLE_V2, home, {hero.uuid},
             map.files->neighbours(home).front());
  // Besides counting the task, this waits until the refused battle has been handled; only then is
  // the hero's city meaningful.
  EXPECT_EQ(tasksAfter(CG_REQUEST_TASK_DISPATCH_PANEL), 1u);
  EXPECT_EQ(hero.cityId, home);
  passTime(61'000);
  // After 61 seconds the task is finished. Recalling it must not remove it, or its reward would be
  // lost.
  EXPECT_EQ(tasksAfter(CG_RECALL_TASK, task), 1u);
  EXPECT_TRUE(canMarch()) << "although the reward still waits";
  // Only taking the rewards removes the task from the list.
  EXPECT_EQ(tasksAfter(CG_RECEIVE_REWARDS, task), 0u);
}

TEST_F(CityTest, TheWorldBossFeelsEachFightForHisCity) {
  constexpr i32 CHENLIU = 26;
  Session& player = *realm.server.sessionOf(*lord);
  const auto damage = [&] {
    client.say(WorldbossCGMessage::CG_WORLD_BOSS_PANLE);
    // The damage arrives as a text and is compared as a number.
    return std::stoi(client.hear(WorldbossGCMessage::GC_WORLD_BOSS_PANLE).standing.skillNum);
  };
  const i32 before = damage();
  // Decides a battle at the given city without playing it. The enemy is weak and the same both
  // times, so only the city differs.
  const auto fightAt = [&](i32 cityId) {
    decideBattle(player, {.enemies = troop(player, {Roster::MA_CHAO}, 1), .cityId = cityId},
                 {findHero(*lord, Roster::GUAN_YU)->uuid});
  };
  // The neighbouring number is fought at first: a fight elsewhere must leave the boss unharmed.
  fightAt(CHENLIU + 1);
  EXPECT_EQ(damage(), before);
  fightAt(CHENLIU);
  EXPECT_GT(damage(), before);
}

// ---- the campaign of a new lord

struct CampaignTest : RealmTest {
  struct Recruit {
    i32 heroID, level, gear = 0;  // gear: the rarity of all six pieces
  };
  std::optional<Client> client;
  Session* lord = nullptr;
  // Grows with each request that the server has answered; wins uses it to wait for its orders.
  i32 answers = 0;
  // Empty while a battle is undecided, and set by the realm's own event at its end.
  std::optional<bool> isWon;
  Owner owner;

  CampaignTest() {
    Clock::useManual();  // no timer draws random numbers, so every machine fights the same battles
    seedRandom(1);
    realm.teachesNewcomers = true;
    realm.server.speaksUnasked = false;
    client.emplace(realm.server.port());
    logIn(*client);
    client->hear(PlayerGCMessage::GC_INITROLE_TEMPLATE);
    client->say(PlayerCGMessage::CG_CREATE_ROLE, 1, 2, "Lin Hao");
    client->say(SceneCGMessage::CG_ENTER_GAME);
    client->hear(SceneGCMessage::GC_ENTER_GAME);
    lord = realm.server.sessions().front().get();
    realm.server.answered.add(&owner, [this] { ++answers; });
    battleEnded().add(&owner, [this](Session&, const Outcome& outcome) { isWon = outcome.isVictory; });
  }

  // The clock is shared by the whole program, and the tests of other fixtures need it to run.
  ~CampaignTest() override { Clock::useSystem(); }

  // Replaces the lord's heroes and items by the given army, so that each battle starts from the
  // same state with unhurt heroes. References to earlier heroes are invalid afterwards. The lord's
  // functions are not touched.
  void muster(i32 level, const List<Recruit>& army) {
    Role& role = lord->role();
    role.numbers[RoleProperties::ROLEBASE_LEVEL] = level;
    role.numbers[RoleProperties::ROLEBASE_FOOD] = 100'000;
    role.heroes.clear();
    role.items.clear();
    for (const Recruit& one : army) {
      // One piece is put on for each position from 1 to the last. With gear 0 the hero stays
      // without equipment.
      const Hero& hero = *giveHero(*lord, one.heroID, one.level);
      for (i32 position = 1; one.gear > 0 && position <= ItemPosition::LAST_EQUIP; ++position)
        moveItem(*lord, addItem(*lord, newItem(*lord, ItemId::equipment(position, one.gear))), BagKind::WORN,
                 hero.uuid);
    }
  }

  // Uses each hero's tactic first, then the orders that beat the usual ones of the enemy's arm.
  bool wins(i32 raid) {
    using namespace BattleCGMessage;
    using namespace BattleGCMessage;
    using namespace BattleType;
    // Indexed by the icon of the enemy's soldiers, from 1 to 4; the entry 0 only fills the place.
    // Icons 3 and 4 are both answered by a rush.
    constexpr i32 AGAINST[] = {0, ACTION_SKILL_ATTRACK, ACTION_SKILL_DEFANCE, ACTION_SKILL_RUSH,
                               ACTION_SKILL_RUSH};
    client->say(SceneCGMessage::CG_REQUEST_RAID_INFO, raid);
    const auto offer = client->hear(GC_BATTLE_INFO);
    List<Long> heroes;
    for (const Hero& hero : lord->role().heroes) heroes.push_back(hero.uuid);
    // Forgets the result of the previous battle, or the loop would end before the first turn.
    isWon.reset();
    client->say(CG_START_BATTLE, offer.battleID, offer.battleType, heroes);
    const auto enemies = client->hear(GC_ENTER_BATTLEFIELD).defenseHeros;
    std::set<u64> known;
    while (!isWon) {
      const auto turn = client->hear(GC_START_TIMER_NEW);
      const auto enemy = std::ranges::find(enemies, turn.defenseHeroUUID, &HeroBattleInfoData::heroUUID);
      // Read before the order is sent, because the answer could otherwise be counted already and
      // the wait below would miss it.
      const i32 before = answers;
      // The insertion succeeds only when a hero gives his first order in this battle, and then he
      // uses his tactic.
      const bool isNew = known.insert(turn.attackHeroUUID.value).second;
      client->say(CG_CHOOSE_BATTLE, turn.attackHeroUUID, isNew ? ACTION_TYPE_SKILL : ACTION_TYPE_FUNCTION,
                  AGAINST[enemy->soldierIcon]);
      // Wait for the order to take effect before isWon is tested again. After the last order no
      // further turn comes, and hearing one would wait in vain.
      pumpUntil([&] { return answers > before; });
    }
    return *isWon;
  }
};

TEST_F(CampaignTest, AllHeroesWithGoodOrdersWinEachRaidWhenItOpensAndOneAloneDoesNot) {
  using namespace Roster;
  constexpr i32 BATTLES = 40;
  for (i32 raid : {101, 102, 103, 104, 201, 202, 203, 204}) {
    // Raid 201 gives level 10 and raid 204 gives 13. For 201 the five heroes then have the levels
    // 9, 6, 7, 7 and 4.
    const i32 level = raid % 100 + 9;  // at which the raids of the second chapter open
    i32 won = 0, wonAlone = 0;
    // Skipped for the raids of the first chapter, which are only won once to open the next.
    for (i32 battle = 0; battle < BATTLES && raid > 200; ++battle) {
      muster(level, {{GUAN_YU, level - 1, 1},
                     {DIAN_WEI, level - 4, 2},
                     {ZHOU_YU, level - 3},
                     {YUAN_SHAO, level - 3},
                     {MA_CHAO, level - 6}});
      won += wins(raid);
      // The lone hero is at the lord's full level, higher than in the group, and still must not
      // suffice.
      muster(level, {{GUAN_YU, level, 1}});
      wonAlone += wins(raid);
    }
    if (raid > 200) {
      // Battles depend on chance, so shares are compared: at least 36 of 40 wins for the group and
      // at most 10 for the single hero.
      EXPECT_GE(won, BATTLES * 9 / 10) << raid;
      EXPECT_LE(wonAlone, BATTLES / 4) << raid;
    }
    muster(90, {{GUAN_YU, 90, 6}, {ZHAO_YUN, 90, 6}});  // opens the next
    EXPECT_TRUE(wins(raid)) << raid;
  }
}

TEST_F(CampaignTest, TheBeatenAreToldOnlyOfButtonsThatTheyHave) {
  using testing::HasSubstr;
  const auto advice = [&] {
    muster(5, {{Roster::GUAN_YU, 1}});
    Hero& hero = lord->role().heroes.front();
    // Four fifths are lost: of 1,000 soldiers 200 would remain, so the battle is lost and the
    // advice concerns troops.
    hero.losses = dataOf(*lord, hero)->hpMax * 4 / 5;
    EXPECT_FALSE(wins(101));
    return client->hear(BattleGCMessage::GC_BATTLE_FINISH_REWARD).extraPrompt;
  };
  // Without the function the advice has to name the plain button, and not the one that the lord
  // cannot see.
  EXPECT_THAT(advice(), AllOf(HasSubstr("\"Refill\""), Not(HasSubstr("Refill troops"))));
  // Muster keeps the functions, so this one is still there when the second battle is fought.
  lord->role().functions.push_back(GameFuncType::ONE_KEY_RECRUIT);
  EXPECT_THAT(advice(), HasSubstr("Refill troops"));
}

TEST_F(CampaignTest, HeroesKeepTheOrderInWhichTheyWereSent) {
  using namespace Roster;
  muster(9, {{GUAN_YU, 9}, {MA_CHAO, 9}, {ZHAO_YUN, 9}});
  const auto hero = [this](i32 heroID) { return findHero(lord->role(), heroID); };
  offerBattle(*lord, {.enemies = troop(*lord, {LU_BU}, 9)});
  // The two are sent in the reverse of the order in which they were mustered, and the third hero
  // stays at home.
  startPreparedBattle(*lord, {hero(ZHAO_YUN)->uuid, hero(GUAN_YU)->uuid});
  // Those who fight take the places 0 and 2 in the order of sending, and the one who stays keeps
  // place 1 between them.
  EXPECT_EQ(std::tuple(hero(ZHAO_YUN)->order, hero(MA_CHAO)->order, hero(GUAN_YU)->order),
            std::tuple(0, 1, 2));
}

}  // namespace
}  // namespace realm
