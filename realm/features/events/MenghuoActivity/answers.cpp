// The Meng Huo event. The progress of the player's armies is simulated: it is complete each time the player
// opens the event again.
#include "game/constant/window_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/intention_challenges.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IntentionGCMessage;

// Round numbers above CATCHES mean the event is finished. FEAST is matched against the second
// number of a purchase and selects the paid way of letting him go.
constexpr i32 CATCHES = 7, FEAST = 2;

// One round runs through both flags: isReady is set by opening the event, isCaged by the catch,
// and the release clears the two together while round goes up by one. After the seventh release
// round is 8, which sendPanel reads as finished.
struct Hunt {
  i32 round = 1;
  bool isReady = false, isCaged = false;
};
Hunt& huntOf(Session& player) { return kept<Hunt>(player, "hunt"); }

// Builds the whole panel from the stored Hunt and changes nothing, so the handlers below alter the
// Hunt first and call this last.
void sendPanel(Session& player) {
  const Hunt& hunt = huntOf(player);
  const bool isFinished = hunt.round > CATCHES;
  // The stored round reaches 8 at the end, so it is capped to keep the goals and the reward on the
  // panel at those of round 7.
  const i32 round = std::min(hunt.round, CATCHES);
  List<SevenCatchMHArmyData> roads;
  for (i32 road = 1; road <= 3; ++road) {
    // In round 3 the second road has the goal 5 * 3 * 2 = 30 and shows 10 until it is done. The
    // first road is shown as done from the start.
    const i32 goal = 5 * round * road;
    const bool isDone = hunt.isReady || isFinished || road == 1;
    roads.push_back(
        {.goalType = road, .goalNum = goal, .finishedNum = isDone ? goal : goal / 3, .finished = isDone});
  }
  player.send(GC_SEVEN_CATCH_MH_PANEL,
              {.intentionId = Activity::INSTANCE,
               .currRound = round,
               .armyInfo = roads,
               .reward = {{CapitalType::SILVER, 10'000 * round * (hunt.isCaged ? 2 : 1)}},
               .canCatch = hunt.isReady && !hunt.isCaged && !isFinished,
               .canRelease = hunt.isCaged,
               .goldCost = 10 * round,
               .countDown = Activity::secondsLeft(player),
               .finished = isFinished,
               .diologue = say(
                   player, "Only bad luck! Let me go, and you will see! | 此乃误中诡计，放我回去再战！")});
}

const RunningActivity seven{{.type = WindowType::WINDOW_MENGHUO,
                             .name = "Seven Captures | 七擒孟获",
                             .desc = "Capture Meng Huo and let him go, until his heart is won. | "
                                     "攻心为上：擒住孟获再放归，七次之后南中归心。",
                             .enter = [](Session& player) {
                               // The panel goes out before isReady is set, so the first opening in
                               // a round still shows roads two and three at a third. Swapping the
                               // two lines would show them complete at once.
                               sendPanel(player);
                               huntOf(player).isReady = true;
                             }}};

}  // namespace

ANSWERS {
  server.on(IntentionCGMessage::CG_CATCH_MH, [](Session& player) {
    Hunt& hunt = huntOf(player);
    // Both flags are tested so that a repeated request pays no silver again in the same round; it
    // just gets the panel.
    if (hunt.isReady && !hunt.isCaged) {
      hunt.isCaged = true;
      player.add(RoleProperties::ROLEBASE_SILVER, 10'000 * hunt.round);
    }
    sendPanel(player);
  });
  server.sells(
      ConsumeType::SEVEN_CATCH_MENGHUO,
      [](Session& player, const List<i32>& way) {
        // The price is asked before the release is carried out, so this check keeps a round from
        // being skipped without a catch. Any way other than FEAST costs 0.
        if (!huntOf(player).isCaged) return refuse(player, "He is not caught yet. | 尚未擒获孟获。");
        return way.at(1) == FEAST ? 10 * way.at(0) : 0;
      },
      [](Session& player, const List<i32>& way) {
        Hunt& hunt = huntOf(player);
        if (way.at(1) == FEAST) player.add(RoleProperties::ROLEBASE_SILVER, 20'000 * hunt.round);
        // Replacing the whole Hunt also clears isReady and isCaged. It has to follow the payment
        // above, which still needs the old round: a feast in round 2 pays 40,000.
        hunt = {.round = hunt.round + 1};
        sendPanel(player);
      });
  server.helps[32] = {"Win on the three roads, then capture Meng Huo. | 完成三路目标后即可擒拿孟获。",
                      "Set him free, or give him a feast for gold and earn twice as much. | "
                      "擒获后可直接释放，或花费金币设宴款待以获得双倍奖励。"};
}

}  // namespace realm
