/*
 * Plays server messages about call-up tokens and activities into a running game and checks which
 * buttons and faces are offered to the player. The tests send a message with tell, let game time
 * go by with pass, and then read the flags of the function model or search the stage with find.
 * The models are singletons, so the fixture keeps references to the same objects that the message
 * handlers change.
 */
#include <gtest/gtest.h>

#include "game/model/activity_manager.h"
#include "game/model/battle_model_locator.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/service/message_manager.h"
#include "tests/support/realm_run.h"

namespace game {
namespace {

using namespace ApplicationCMD;

struct CallsToArms : testing::Test, RealmRun {
  BattleModelLocator& battle = BattleModelLocator::instance();
  GameFuncModelLocator& functions = GameFuncModelLocator::instance();
};

TEST_F(CallsToArms, TheButtonShowsWhileATokenLastsAndNoneOutlivesTheSession) {
  tell(GC_NEW_PERSONAL_TOKEN, {.token = {.tokenID = 4, .tokenLeftTimeInSeconds = 60}});
  EXPECT_TRUE(functions.personalToken);
  pass(10'000);
  // The expected value is 49 and not the 50 that 60 - 10 gives, so a change in how the clock
  // rounds or starts shows up here.
  EXPECT_EQ(battle.personalTokens.at(0).secondsLeft(), 49);
  tell(GC_PERSONAL_TOKEN_EXPIRED, {.tokenID = 4});
  EXPECT_FALSE(functions.personalToken);

  tell(GC_NEW_OFFICIAL_TOKEN, {.token = {.tokenID = 5, .tokenLeftTimeInSeconds = 60}});
  EXPECT_TRUE(functions.officalToken);
  // Nearly all of the 60 seconds are left, so an empty list can only come from the logout and not
  // from expiry.
  MessageManager::instance().logout();
  pass(1000);
  EXPECT_TRUE(battle.officalTokens.empty());
  EXPECT_FALSE(functions.officalToken);
}

TEST_F(CallsToArms, AFarCallIsOfferedOnlyWhereItCanBeAnswered) {
  auto& player = PlayerModelLocator::instance();
  // One flag is on at a time, so either kind of map has to be enough for the offer.
  for (bool* map : {&player.inCrossWorld, &player.inCrossTeam}) {
    player.set(*map, true);
    tell(GC_PERSONAL_TOKEN_LIST, {.tokens = {{.tokenID = 6, .tokenLeftTimeInSeconds = 60}}, .isCross = 1});
    EXPECT_TRUE(functions.crossPersonalToken);
    player.set(*map, false);
    EXPECT_FALSE(functions.crossPersonalToken);
    player.set(*map, true);  // the call is still valid there
    EXPECT_TRUE(functions.crossPersonalToken);
    player.set(*map, false);
  }
}

TEST_F(CallsToArms, AnActivityTakesThePlaceOfTheQuestWhileItNeedsThePlayer) {
  for (bool* function : {&functions.activity, &functions.activityShow, &functions.quest})
    functions.set(*function, true);
  const Text slip = tr("face.activity");
  const struct {
    ActivityInfoData activity;
    bool needsPlayer;
  } cases[] = {{{.status = ActivityStatus::ANNOUNCED}, false},
               {{.status = ActivityStatus::IN_PROGRESS}, true},
               {{.bonusReceived = 1, .hasBonus = 1, .status = ActivityStatus::DECIDED}, false},
               {{.hasBonus = 1, .status = ActivityStatus::DECIDED}, true},
               {{.hasBonus = 1, .status = ActivityStatus::OVER}, false}};
  // A decided activity needs the player while its bonus is unclaimed. With bonusReceived = 1 it
  // gives way to the quest, and so does an unclaimed bonus once the activity is OVER.
  for (const auto& [activity, needsPlayer] : cases) {
    tell(GC_ACTIVITY_LIST, {.activities = {activity}});
    EXPECT_EQ(find(slip) != nullptr, needsPlayer) << activity.status;
    EXPECT_EQ(find(tr("face.quest")) == nullptr, needsPlayer) << activity.status;
  }
}

}  // namespace
}  // namespace game
