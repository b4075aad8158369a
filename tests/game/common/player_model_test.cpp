/*
 * Checks the player model: how it orders heroes, takes over reported values, keeps troop data per
 * map, and what recruiting, dismissing and buying send to the server. NetTest supplies the
 * connection, and the expected packets are compared byte by byte. In these packets the first two
 * bytes hold the length, the next two the command, and the last two a counter that starts at 0
 * with each login. The player is a single shared instance, so the fixture resets it after every
 * test.
 */
#include <gmock/gmock.h>

#include "game/constant/role_properties.h"
#include "game/model/player_model_locator.h"
#include "game/net/message/character.h"
#include "game/net/message/common.h"
#include "game/net/message/hero.h"
#include "game/net/message/herostar.h"
#include "game/service/hero_dismissal.h"
#include "game/service/paid_action.h"
#include "tests/game/net/game_server.h"

namespace game {
namespace {

using namespace RoleProperties;
using testing::ElementsAre;

struct PlayerModelTest : NetTest, Object {
  PlayerModelLocator& player = PlayerModelLocator::instance();

  // The bindings end first, because their callbacks write to local variables of a test that has
  // already returned, and emptying the heroes would call them.
  void TearDown() override {
    endAll();
    player.inCrossWorld = player.inWangchao = player.inCrossTeam = false;
    player.setHeros({});
    NetTest::TearDown();
  }
  // The id is the low half of the UUID and is added to 1000 for the heroID, so hero 4 appears as
  // 1004 in the expected lists.
  static Ref<UserHeroData> hero(u32 id, i16 level, i32 hired, bool isWaiting = false) {
    auto made = make<UserHeroData>();
    made->heroUUID = Long(0, id);
    made->heroID = static_cast<i32>(1000 + id);
    made->level = level;
    made->hireDateInSeconds = hired;
    made->isWaiting = isWaiting;
    return made;
  }
  static List<i32> ids(const List<Ref<UserHeroData>>& heros) {
    List<i32> found;
    for (const auto& hero : heros) found.push_back(hero->heroID);
    return found;
  }
};

TEST_F(PlayerModelTest, SortsAndSplitsTheHeroes) {
  List<i32> seen;
  // The callback is bound to heros but reads herosWaiting, so the waiting list has to be up to
  // date before the change of heros is announced.
  player.bind(player.heros, this, [&] { seen = ids(player.herosWaiting); });
  // Higher levels come first, then earlier hiring. Heroes 2 and 6 are equal in both and keep their
  // given order, and hero 1 comes last despite level 9 because it is waiting.
  player.setHeros({hero(1, 9, 0, true), hero(2, 3, 200), hero(3, 3, 100), hero(4, 7, 0), hero(6, 3, 200)});
  EXPECT_THAT(ids(player.herosAll), ElementsAre(1004, 1003, 1002, 1006, 1001));
  EXPECT_THAT(ids(player.heros), ElementsAre(1004, 1003, 1002, 1006));
  EXPECT_THAT(seen, ElementsAre(1001));

  // A first argument of 2 addresses the hero with the given UUID, while the calls with 1 further
  // down address the role itself. The change moves hero 4 to the waiting list without a new
  // setHeros.
  player.setProperties(2, Long(0, 4), List<KeyValuePairIntData>{{ROLEBASE_IS_WAITING, 1, ""}});
  EXPECT_THAT(ids(player.heros), ElementsAre(1003, 1002, 1006));
  EXPECT_THAT(seen, ElementsAre(1001, 1004));
  // Writing the field alone moves nobody. The lists are split again when the event arrives.
  player.getUserHeroDataByHeroID(1001)->isWaiting = false;
  NResponder::dispatch(ApplicationCMD::HERO_ISWAITING_CHANGED);
  EXPECT_THAT(seen, ElementsAre(1004));

  EXPECT_EQ(player.getUserHeroDataByHeroUUIDStr("3")->heroID, 1003);
  // The index counts all five heroes from 0, and the waiting hero 4 is now the last. A UUID with
  // the same low half but another high half is not found.
  EXPECT_EQ(player.getHerIndexDataByHeroUUID(Long(0, 4)), 4);
  EXPECT_EQ(player.getHerIndexDataByHeroUUID(Long(1, 4)), -1);
}

TEST_F(PlayerModelTest, ShowsSlotsThatAreEmptyOrLocked) {
  player.setHeros({hero(1, 1, 0), hero(2, 1, 0)});
  player.heroCountMax = 3;
  // There are at least five slots. With two heroes and room for three, the third slot is empty and
  // shown as 0, and the locked ones carry their negative slot number, -4 and -5.
  EXPECT_THAT(ids(player.getShowHeros()), ElementsAre(1001, 1002, 0, -4, -5));
  EXPECT_THAT(ids(player.getShowHeros(false, true, true)), ElementsAre(1001, 1002, -300, -4, -5));
  // Room for six makes the list longer than five, and then nothing is locked.
  player.heroCountMax = 6;
  EXPECT_THAT(ids(player.getShowHeros()), ElementsAre(1001, 1002, 0, 0, 0, 0));
  // The maximum may hold any number, so the length of the list has to stay bounded at both
  // extremes.
  for (i32 nonsense : {INT32_MIN, INT32_MAX}) {
    player.heroCountMax = nonsense;
    EXPECT_LE(player.getShowHeros().size(), 100u);
  }
}

TEST_F(PlayerModelTest, TakesOverWhatTheServerReports) {
  double silver = 0;
  player.bind(player.silver, this, [&](double now) { silver = now; });
  player.setProperties(1, {},
                       List<KeyValuePairIntData>{{ROLEBASE_SILVER, 5000, ""},
                                                 {ROLEBASE_BAG_SIZE, 77, ""},
                                                 {ROLEBASE_STATUS_MASK, 0, ""},
                                                 {ROLEBASE_LONG_CURRENT_EXP, 9, ""}});
  EXPECT_EQ(silver, 5000);
  EXPECT_FALSE(player.statusMask);
  EXPECT_EQ(player.currentExp, 9);
  // Numbers may also arrive as text and are converted. The role name is cut at its first dot, and
  // an empty name that is passed explicitly is not replaced by the player's own.
  player.setProperties(
      1, {}, List<KeyValuePairStringData>{{ROLEBASE_GUILD_ID, "12", ""}, {ROLEBASE_NAME, "曹操.s1.x", ""}});
  EXPECT_EQ(player.guildId, 12);
  EXPECT_EQ(player.getRoleNameExceptServerName(), "曹操");
  EXPECT_EQ(player.getRoleNameExceptServerName(""), "");
  // This records the official's share separately and leaves the silver itself at 5000.
  player.updateOfficialAdd({{ROLEBASE_SILVER, 30, ""}});
  EXPECT_EQ(player.officialAddSilver, 30);
  EXPECT_EQ(silver, 5000);

  // A large amount arrives in two halves, the high one in units of 100 million: 3 and 5 make
  // 300000005. The high half replaces the former 5000 instead of adding to it.
  player.setCapitalHighValue("silver", 3);
  EXPECT_EQ(silver, 3e8);
  player.setCapitalLowValue("silver", 5);
  EXPECT_EQ(silver, 3e8 + 5);
  player.setCapitalLowValue("wood", 7);
  EXPECT_EQ(player.wood, 7);

  player.yanwuBuff = "buff";
  NResponder::dispatch(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME);
  EXPECT_EQ(player.yanwuBuff, "");
  player.setCapitalLowValue("silver", 9);
  EXPECT_EQ(silver, 9) << "the next role does not inherit a half";
}

TEST_F(PlayerModelTest, KeepsTheTroopsOfEachMapApart) {
  player.setHeros({hero(1, 1, 0)});
  UserHeroData& mine = *player.heros[0];
  mine.hp = 100;
  mine.heroState = 66;
  // From here on, hp and heroState refer to another set of values of the same hero. The 100 and 66
  // set above belong to the ordinary map and must reappear once the flag is cleared.
  player.inCrossWorld = true;
  HeroData reported;
  reported.heroUUID = mine.heroUUID;
  reported.hp = 5;
  // Several states are combined as bits, and one of them takes precedence: 32 out of 33 here, and
  // 2 out of 66, which is 64 + 2, on the ordinary map.
  reported.heroState = 1 | 32;
  // The value comes from marId, so marryId becomes 7 and not 8, and the fraction of 12.9 is
  // dropped.
  reported.extraInfo = R"({"marId":7,"marryId":8,"waked":1,"hisLv":12.9,"mid":"m"})";
  player.updateUserHeroData(reported);
  EXPECT_EQ(mine.hp, 5);
  EXPECT_EQ(player.priorHeroState(mine), 32);
  player.inCrossWorld = false;
  EXPECT_EQ(mine.hp, 100);
  EXPECT_EQ(mine.getHeroState(true, true, false), 33);
  EXPECT_EQ(player.priorHeroState(mine), 2);
  EXPECT_TRUE(player.checkHerosAutoBattle());
  EXPECT_EQ(std::tuple(mine.marryId, mine.waked, mine.hisLv, mine.forceMid), std::tuple(7, true, 12, "m"));
  // Text that cannot be parsed leaves the former values alone, whereas a valid but empty object
  // resets marryId to 0.
  reported.extraInfo = "no JSON";
  player.updateUserHeroData(reported);
  EXPECT_EQ(mine.marryId, 7);
  reported.extraInfo = "{}";
  player.updateUserHeroData(reported);
  EXPECT_EQ(mine.marryId, 0);

  // The message contains them in a single map with numeric keys.
  ByteBuffer body;
  wire::write(body, reported);
  ByteReader reader(body.view());
  HeroData read;
  wire::read(reader, read);
  EXPECT_EQ(read.hp, reported.hp);
  EXPECT_EQ(reader.bytesAvailable(), 0u);
}

TEST_F(PlayerModelTest, RecruitsOnlyForTheHeroesOfThisLogin) {
  auto weak = hero(7, 1, 0);
  weak->hpMax = 10;
  player.setHeros({weak});
  // Time passes with a weakened hero but without a login, and that must not open a connection.
  Clock::advance(240'000);
  EXPECT_FALSE(manager.connected());
  GameServer server;
  login(server);
  Clock::advance(120'000);
  // Setting the heroes again in the middle of the wait must not lead to a second request: just one
  // 0789 is expected, for hero 7.
  player.setHeros({weak, hero(8, 1, 0)});
  Clock::advance(120'000);
  player.inCrossTeam = true;
  player.startRecruit();
  // Both flags are set now, and the request goes out as 3B37, so inWangchao takes precedence over
  // inCrossTeam.
  player.inWangchao = true;
  player.startRecruit();
  EXPECT_EQ(server.receive(42), hex("000E 0789 0000000000000007 0000 000E 2838 0000000000000007 0001"
                                    "000E 3B37 0000000000000007 0002"));

  manager.logout();
  login(server);
  Clock::advance(120'000);
  // The token request serves as a marker. If it is the first packet and has the counter 0, nothing
  // was sent during the 120 seconds before it.
  CommonCGMessage::CG_REQUEST_TOKEN();
  EXPECT_EQ(server.receive(6), hex("0006 0212 0000")) << "nothing for the heroes of the login before";
}

TEST_F(PlayerModelTest, DismissesOnlyHeroesWhoFightNowhere) {
  GameServer server;
  login(server);
  player.setHeros({hero(1, 1, 0), hero(2, 1, 0), hero(3, 1, 0)});
  // Each hero is busy on a map the player is not on at the moment, which still has to prevent the
  // question.
  player.heros[0]->heroState.at(MapFamily::Dynasty) = BattleType::SOLDIER_STATE_BATTLE;
  player.heros[1]->heroState.at(MapFamily::Cross) = BattleType::SOLDIER_STATE_AUTO_DEF;
  fireHero(2, 1001, "Ai");
  fireHero(1, 1002, "Bo");
  EXPECT_FALSE(alert());
  // The same question is answered once with each button, and just one of the two answers sends a
  // packet, for 3EB, which is 1003.
  for (int button : {1, 0}) {
    fireHero(1, 1003, "Chen");
    ASSERT_TRUE(alert());
    press(button);
  }
  // The id 9 belongs to none of the heroes, and the packet goes out without a question.
  fireHero(2, 9, "Dai");
  EXPECT_EQ(server.receive(22), hex("000B 0770 01 000003EB 0000 000B 0770 02 00000009 0001"));
}

TEST_F(PlayerModelTest, MarksTheStarsOfTheChallenge) {
  EXPECT_TRUE(player.getJiangXingChallengeArr(1, 2).empty());
  player.jiangxingChallengeCfg = make<HeroStarMaps>();
  auto& maps = player.jiangxingChallengeCfg->mapInfos;
  maps.resize(3);
  // Points 101 and 102 lie on the first map and 103 and 104 on the third. The second stays empty,
  // so the search for a point has to get past it.
  for (i32 id = 101; id <= 104; ++id)
    maps[id <= 102 ? 0 : 2].pointInfos.push_back({.heroStarPointInfo = {.id = id}});
  auto states = [&] {
    // Multiplying by 10 puts both fields into one number: 20 is state 2 on a point marked as the
    // end.
    List<i32> all;
    for (const auto& map : maps)
      for (const auto& point : map.pointInfos) all.push_back(point.state * (point.isEnd ? 10 : 1));
    return all;
  };
  // Everything up to 102 gets state 2, 103 gets 1, and what follows gets 0. The page is the index
  // of the map that contains 103, counted from 0.
  player.getJiangXingChallengeArr(102, 103);
  EXPECT_THAT(states(), ElementsAre(2, 2, 1, 0));
  EXPECT_EQ(player.jiangxingChallengeCfg->pageIndex, 2);
  // With equal arguments all points get state 2, the last is marked as the end, and the page is 3,
  // one past the last map.
  player.getJiangXingChallengeArr(101, 101);
  EXPECT_THAT(states(), ElementsAre(2, 2, 2, 20));
  EXPECT_EQ(player.jiangxingChallengeCfg->pageIndex, 3);
  player.jiangxingChallengeCfg = nullptr;
}

TEST_F(PlayerModelTest, BuysWithOneAnswerForEachQuestion) {
  using namespace ApplicationCMD;
  GameServer server;
  login(server);
  int yes = 0, no = 0;
  auto view = make<Object>();
  auto ask = [&] {
    buy(
        view.get(), ConsumeType::BLOC_ADD, {5}, [&] { ++yes; }, [&] { ++no; });
  };
  auto answer = [](const Action<>& action) { NResponder::dispatch(action + ConsumeType::BLOC_ADD); };
  ask();
  // 14 is 20 in decimal and names the purchase. It is followed by the number of parameters and the
  // single parameter 5.
  EXPECT_EQ(server.receive(16), hex("0010 0204 00000014 0001 00000005 0000"));
  // The first answer settles the question, so the cancellation right after it finds nothing to
  // call.
  answer(GC_CONSUME_COST_OK);
  answer(GC_CONSUME_COST_CANCEL);
  EXPECT_EQ(std::pair(yes, no), std::pair(1, 0));
  // The second question replaces the first without calling its callback, so one cancellation
  // raises the count by one and not by two.
  ask();
  ask();
  answer(GC_CONSUME_COST_CANCEL);
  EXPECT_EQ(std::pair(yes, no), std::pair(1, 1));
  // An unknown number buys nothing.
  buy(
      view.get(), PaidAction("UNHEARD_OF"), {}, [&] { ++yes; }, [&] { ++no; });
  EXPECT_EQ(std::pair(yes, no), std::pair(1, 2));
  // The question is closed with the session, or with the view that asked it.
  ask();
  NResponder::dispatch(SETTING_WINDOW_LOGOUT_GAME);
  answer(GC_CONSUME_COST_OK);
  ask();
  view = nullptr;
  answer(GC_CONSUME_COST_OK);
  EXPECT_EQ(std::pair(yes, no), std::pair(1, 2));
}

}  // namespace
}  // namespace game
