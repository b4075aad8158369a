/*
 * Checks four event games: bets on horses, the race's clock, a mine chest and a storehouse. A
 * message sets the state, taps or passing time move it on, and the test compares what the server
 * was asked with what the player sees. The helpers that send an offer or a chest let a moment
 * pass, so that the next tap meets the new view.
 */
#include <gmock/gmock.h>

#include "game/component/managers/window_manager.h"
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/hanstorehouse.h"
#include "game/net/message/horserace.h"
#include "game/net/message/mining.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace WindowType;
using realm::Session;
using testing::ElementsAre;

struct Games : testing::Test, RealmRun {};

TEST_F(Games, ABetGoesToTheChosenHorseWhereverItStandsByThen) {
  List<i32> bets;
  realm.server.on(HorseraceCGMessage::CG_HORSE_RACE_BET_ON,
                  [&](Session&, i32 horse) { bets.push_back(horse); });
  open(WINDOW_HORSE_GUESS);
  const auto offer = [&](std::initializer_list<i32> ids) {
    List<RaceHorseDataData> horses;
    for (i32 id : ids) horses.push_back({.horseId = id, .name = "Horse " + std::to_string(id), .icon = 1});
    tell(HorseraceGCMessage::GC_HORSE_RACE_BET_ON_PANNEL, {.horseData = horses, .leftBetOn = 3});
    pass(400);
  };
  offer({7, 8, 9});  // the selected horse does not take part any more
  tap("Bet for free");
  tap("Horse 9");
  offer({9, 7, 8});
  tap("Bet for free");
  // Without horse 9, and with no horses at all, a tap must not bet on another one in its place.
  for (const auto& without : {std::initializer_list<i32>{7, 8}, {}}) {
    offer(without);
    tap("Bet for free");
  }
  // Horse 9 is back and is still the choice, so this tap gives the second bet. The first came from
  // the offer in which 9 had moved from the last place to the first.
  offer({8, 9});
  tap("Bet for free");
  EXPECT_THAT(bets, ElementsAre(9, 9));
}

TEST_F(Games, TheEndOfTheTimeForBetsAsksOnceForTheRace) {
  const int& asked = count(HorseraceCGMessage::CG_HORSE_RACE_INTERFACE);
  // The second message shortens the time from 400 s to 5 s. It has to replace the running clock,
  // and its end asks once within the eight seconds.
  for (i32 seconds : {400, 5}) tell(HorseraceGCMessage::GC_HORSE_RACE_INTERFACE, {.countDown = seconds});
  pass(8000);
  EXPECT_EQ(asked, 1);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_HORSE_SCHEDULE));
}

TEST_F(Games, AClaimedMineChestNamesItsRewards) {
  const auto chest = [&](i16 status) {
    tell(MiningGCMessage::GC_MINING_BOX_PANEL,
         {.countdown = 60,
          .bonuses = {{CapitalType::SILVER, 500, "no JSON"},
                      {CapitalType::SILVER, 2, R"({"name":"Old seal"})"}},
          .status = status});
    pass(600);
  };
  chest(1);
  EXPECT_FALSE(sees("Old seal +2")) << "only who claims hears of it";
  // Status 0 lets the chest be opened. Status 1 names the rewards only when it follows the
  // player's own tap; the same status was silent above.
  chest(0);
  tap("Open the chest");
  pass(600);
  chest(1);
  EXPECT_FALSE(WindowManager::isOpen(WINDOW_MINE_REWARD_ACTIVITY));
  EXPECT_TRUE(sees("Silver +500"));
  EXPECT_TRUE(sees("Old seal +2"));
}

TEST_F(Games, TheStorehouseAsksAgainOnlyWhenItsOwnTimeHasPassed) {
  i32 asked = 0;
  open(WINDOW_HANHOUSE_TREASURE);
  // Set after the window has opened, so requests made on opening are not counted.
  realm.server.on(HanstorehouseCGMessage::CG_HAN_STOREHOUSE_PANEL, [&](Session& player) {
    ++asked;
    player.send(HanstorehouseGCMessage::GC_HAN_STOREHOUSE_PANEL, {.cityId = -1});
  });
  // Two clocks run here. After 4 s the treasure's ends and the view changes without a request;
  // after 10 s the activity's ends and the client asks.
  tell(HanstorehouseGCMessage::GC_HAN_STOREHOUSE_PANEL,
       {.activityCountDown = 10, .treasureCityName = "Wan", .cityId = 29, .treasureCountDown = 4});
  pass(1000);
  EXPECT_TRUE(sees("Abandon"));
  pass(5000);
  EXPECT_TRUE(sees("Open a map"));
  EXPECT_EQ(asked, 0);
  pass(10'000);
  EXPECT_GE(asked, 2) << "the server may have cut a part of a second";
  EXPECT_LE(asked, 4);
}

}  // namespace
}  // namespace game
