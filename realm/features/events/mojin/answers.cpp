// The tomb raid: five floors with four boxes each. One box contains a zombie, except on safe floors.
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/intention_shops.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/kept.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using namespace TombState;

constexpr i32 FLOORS = 5, BOXES = 4, KILL = 30, TICKET = 20, CAN_BUY = 5;
// Maximum number of free tickets, and the seconds until the next one.
constexpr i32 FREE_TICKETS = 2, FREE_TICKET = 2 * HOUR;

// State of one player's raids. raids grows by one at each start and later serves as the id under
// which the finds are claimed, so it must not be reset while old claims are kept. found holds
// prizes that are shown but not yet given; they are paid on a proper exit and dropped otherwise.
struct Raid {
  i32 tickets = FREE_TICKETS, bought = 0, raids = 0;
  Wait ticket;    // until the next free one
  i32 floor = 0;  // 0: outside
  i32 state = FRESH, box = 0;
  bool isKilled = false;
  List<BonusInfoData> found;
};
Raid& raidOf(Session& player) { return kept<Raid>(player, "tomb"); }

// Floors 3 and 5 are safe. Floor 0, outside the tomb, also passes the test.
bool isSafe(i32 floor) { return floor % 3 == 0 || floor == FLOORS; }
// The position is computed from the floor and never stored, so every caller gets the same box:
// floor 1 gives box 3, floor 2 box 0, floor 4 box 2. On safe floors the result is -1, which no
// valid box index equals.
i32 zombieOn(i32 floor) { return isSafe(floor) ? -1 : (floor + 2) % BOXES; }
// Rounds up to the next multiple of three, capped at the last floor: 1 gives 3, 3 gives 6 and so
// 5, and 5 stays 5.
i32 nextSafe(i32 floor) { return std::min((floor / 3 + 1) * 3, FLOORS); }

// Seconds until the next free ticket, or 0 at the maximum. It also maintains the wait, starting
// one when tickets are short and none is running, but it adds no ticket itself; the refresh
// request does that.
i32 untilTicket(Session& player, Raid& raid) {
  if (raid.tickets >= FREE_TICKETS) {
    raid.ticket.clear();
    return 0;
  }
  if (!raid.ticket.isSet()) raid.ticket.set(player, FREE_TICKET);
  // A wait that has run out still reports 1, because 0 is the answer for a full stock.
  return std::max(raid.ticket.left(player), 1);
}

void sendPanel(Session& player) {
  Raid& raid = raidOf(player);
  // The zombie's box is revealed once it has been met or killed on this floor; until then the
  // client gets -1. Outside the tomb the panel shows floor 1.
  player.send(GC_UNDERGROUND_ADVENTURE_INTENTION,
              {.intentionId = Activity::INSTANCE,
               .countDown = Activity::secondsLeft(player),
               .paperCount = raid.tickets,
               .canBuyCount = CAN_BUY - raid.bought,
               .freeCountDown = untilTicket(player, raid),
               .undergroundOpen = raid.floor > 0,
               .currentFloor = std::max(raid.floor, 1),
               .totalFloor = FLOORS,
               .safeFloor = isSafe(raid.floor),
               .nextSafeFloor = nextSafe(raid.floor),
               .boxState = raid.state,
               .boxIndex = raid.box,
               .killCost = KILL,
               .zombieIndex = raid.state == ZOMBIE || raid.isKilled ? zombieOn(raid.floor) : -1,
               .isKill = raid.isKilled,
               .box = raid.found});
}

// Moves the player to a floor and makes its boxes fresh again. Floor 0 means leaving, which
// empties the finds, so anything to be paid out must be claimed before this call.
void enterFloor(Session& player, i32 floor) {
  Raid& raid = raidOf(player);
  raid.floor = floor;
  raid.state = FRESH;
  raid.isKilled = false;
  if (floor == 0) raid.found.clear();
  sendPanel(player);
}

void openBox(Session& player, i32 index) {
  Raid& raid = raidOf(player);
  // A find ends the floor and a living zombie blocks it, so boxes can be opened in a fresh state
  // or after the zombie has been killed. That limits a raid to one prize per floor.
  if (raid.floor == 0 || raid.state == FOUND || raid.state == ZOMBIE || index < 0 || index >= BOXES) return;
  const bool isZombie = index == zombieOn(raid.floor);
  // The zombie's position does not change when it is killed, so without this check its box would
  // bring it back.
  if (isZombie && raid.isKilled) return;
  raid.box = index;
  raid.state = isZombie ? ZOMBIE : FOUND;
  List<BonusInfoData> rewards;
  if (!isZombie) {
    // Boxes 1 and 3 hold the rich prizes. Box 1 on floor 2 gives richPrize(3), box 2 there
    // plainPrize(4).
    rewards = {index % 2 ? richPrize(raid.floor + index) : plainPrize(raid.floor + index)};
    raid.found.push_back(rewards.front());
  }
  player.send(GC_UNDERGROUND_ADVENTURE_OPEN_BOX, {.intentionId = Activity::INSTANCE,
                                                  .countDown = Activity::secondsLeft(player),
                                                  .boxState = raid.state,
                                                  .boxIndex = index,
                                                  .killCost = KILL,
                                                  .zombieIndex = isZombie ? index : -1,
                                                  .rewards = rewards,
                                                  .box = raid.found});
  if (isZombie) sendPanel(player);
}

const RunningActivity tombRaid{{.type = WindowType::WINDOW_MOJIN,
                                .name = "The Old Tomb | 摸金探墓",
                                .desc = "Go down floor by floor, and leave before the dead catch you. | "
                                        "层层深入地宫寻宝，小心僵尸拦路！",
                                .enter = sendPanel}};

}  // namespace

ANSWERS {
  server.on(CG_UNDERGROUND_ADVENTURE_START, [](Session& player) {
    Raid& raid = raidOf(player);
    if (raid.tickets == 0) tell(player, "You have no ticket for the tomb. | 摸金符不足。");
    if (raid.tickets > 0 && raid.floor == 0) {
      --raid.tickets;
      // Gives this raid a claim id of its own, so that its finds can be paid once without clashing
      // with earlier raids.
      ++raid.raids;
      enterFloor(player, 1);
    }
  });
  server.on(CG_UNDERGROUND_ADVENTURE_OPEN_BOX,
            [](Session& player, i32, i32 index) { openBox(player, index); });
  server.on(CG_UNDERGROUND_ADVENTURE_NEXT_FLOOR, [](Session& player) {
    const Raid& raid = raidOf(player);
    // Going down requires a find on the present floor, so no floor can be skipped.
    if (raid.state == FOUND && raid.floor < FLOORS) enterFloor(player, raid.floor + 1);
  });
  server.on(CG_UNDERGROUND_ADVENTURE_EXIT, [](Session& player) {
    const Raid& raid = raidOf(player);
    // Claims before enterFloor clears the list. Leaving while a zombie stands in the way pays
    // nothing, the same result as fleeing.
    if (raid.floor > 0 && raid.state != ZOMBIE) claimOnce(player, "tombRaids", raid.raids, raid.found);
    enterFloor(player, 0);
  });
  server.on(CG_UNDERGROUND_ADVENTURE_FLEE, [](Session& player) { enterFloor(player, 0); });
  server.on(CG_UNDERGROUND_ADVENTURE_REFRESH, [](Session& player) {
    Raid& raid = raidOf(player);
    // After a purchase the client may still count down although the maximum has been reached.
    if (raid.tickets < FREE_TICKETS) ++raid.tickets;
    // With the wait cleared, sendPanel starts a full new one if the stock is still short.
    raid.ticket.clear();
    sendPanel(player);
  });
  server.sells(
      ConsumeType::GOST_KILL,
      [](Session& player) {
        return raidOf(player).state == ZOMBIE ? KILL
                                              : refuse(player, "Nobody is in your way. | 前方没有敌人。");
      },
      [](Session& player) {
        Raid& raid = raidOf(player);
        // This state lets openBox work again, while isKilled keeps the zombie's own box shut and
        // visible in the panel.
        raid.state = ZOMBIE_CHANGED;
        raid.isKilled = true;
        sendPanel(player);
      });
  server.sells(
      ConsumeType::MOJINFU_BUY,
      [](Session& player) {
        return raidOf(player).bought < CAN_BUY ? TICKET
                                               : refuse(player, "You cannot buy more. | 已达到购买上限。");
      },
      [](Session& player) {
        Raid& raid = raidOf(player);
        ++raid.bought;
        // Bought tickets may go past the free maximum. With 2 in stock a purchase makes 3, and no
        // free ticket is counted down until fewer than 2 are left.
        ++raid.tickets;
        sendPanel(player);
      });
  server.helps[116] = {
      "Every floor hides four chests. What you find is yours once you leave. | "
      "每层四个宝箱，离开地宫后即可带走所得。",
      "Slay the undead for gold, or run and lose what you found. | "
      "遇到僵尸可花费金币斩杀，或放弃所得逃离。"};
}

}  // namespace realm
