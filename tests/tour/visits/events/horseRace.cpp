/*
 * Shows the horse race views from the schedule to the result. The helpers build the horses and the
 * result message from the RACERS table, so no race has to be run. Views that need their own data
 * open the window, wait, and then send it.
 */
#include "game/component/managers/window_manager.h"
#include "game/module/cross/raceTrack/openings.h"
#include "realm/features/cross/raceTrack/race.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace game;
using namespace HorseraceGCMessage;

// Horse ids run from 1 to count. The index wraps around the table, so a count beyond its length
// repeats racers under new ids instead of reading past the end.
List<RaceHorseDataData> horses(Visitor& player, i32 count) {
  List<RaceHorseDataData> shown;
  for (i32 i = 0; i < count; ++i) {
    const Racer& racer = RACERS[i % std::ssize(RACERS)];
    shown.push_back(
        {.horseId = 1 + i,
         .name = say(player.session(), racer.name),
         .icon = racer.looks,
         .desc = say(player.session(), "So fast that his shadow falls behind. | 奔跑如飞，影不能及。"),
         .wins = 10,
         .loss = 3,
         .betOnTimes = 99,
         .ranking = racer.ranking});
  }
  return shown;
}

// rewardState goes to the client and also picks the text: NO_STAKE tells of no bet, any other
// state of a bet on White Dragon.
void showResult(Visitor& player, i32 rewardState) {
  player.session().send(
      GC_HORSE_RACE_RESULT,
      {.stageInfo = say(player.session(), "Race 1 is over | 第1场比赛结束"),
       .horseData = horses(player, 5),
       .rewardInfos =
           say(player.session(), rewardState == RaceRewardState::NO_STAKE
                                     ? "You placed no bet on this race. | 本场未下注。"
                                     : "You backed White Dragon.\nThe winner doubles your reward! | "
                                       "您押了白龙。\n押中冠军，奖励翻倍！"),
       .bonusInfo = richPrize(3),
       .rewardState = rewardState});
}

}  // namespace

VISIT("HorseRaceSchedule") { HorseraceCGMessage::CG_HORSE_RACE_INTERFACE(); }
VISIT("HorseDescWindow") { player.open(); }
VISIT("HorseDescWindow.pages") {
  player.open();
  player.wait(600);
  // Sends seven horses, two more than the other views, before the arrow is tapped to turn the
  // page.
  player.session().send(GC_RACE_HORSE_DATA, {.horseData = horses(player, 7)});
  player.tap("horse_jiantouyou");
}
VISIT("HorseStakeWindow") { player.open(); }
VISIT("HorseStakeWindow.gold") {
  player.open();
  player.wait(600);
  player.session().send(
      GC_HORSE_RACE_BET_ON_PANNEL,
      {.horseData = horses(player, 5), .bonusInfo = richPrize(3), .price = 20, .leftBetOn = 2});
}
VISIT("GuanjunPart") {
  // Takes the third racer, so the table must keep at least three entries.
  WindowManager::showWindow(WINNER_OF_RACE,
                            {.horseName = say(player.session(), RACERS[2].name), .modelId = 3});
}
VISIT("HorseRaceResult") { showResult(player, 1); }
VISIT("HorseRaceResult.claimed") { showResult(player, 2); }
VISIT("HorseRaceResult.noBet") { showResult(player, 0); }

}  // namespace realm
