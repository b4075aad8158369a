// The older activity hub: two groups, each with some events that end after different times.
#include "realm/features/events/excitingEvent/groups.h"

#include "game/net/message/intention.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/rewards/common/refusal.h"
#include "realm/server/belongings.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// Events are numbered from 1 to 6 across both groups: group 1 has events 1 to 3, and group 2 has
// events 4 to 6.
constexpr i32 GROUPS = 2, EVENTS = 3, BUSY_LORD = 20;

// The rewards of the first group can be claimed by every player. The events of the other group need a certain
// level.
bool isReached(Session& player, i32 event) { return event <= EVENTS || levelOf(player) >= BUSY_LORD * event; }
// Events 4, 5 and 6 need the levels 80, 100 and 120, which is 20 times the event number. The texts
// in TOLD name these levels and must change with them.
const Ladder events{
    {"openServer", GROUPS* EVENTS, isReached, [](i32 event) { return List{plainPrize(event)}; }}};

// Title and description of each event, in the order of the event numbers. Event 1 is at index 0,
// and there must be an entry for each of the GROUPS * EVENTS events.
constexpr std::pair<const char*, const char*> TOLD[] = {
    {"Welcome gift | 开服献礼", "A gift for every lord of the new server. | 新服开启，诸位主公皆可领取。"},
    {"First harvest | 首次丰收", "The granaries of the new server are open. | 新服粮仓大开，共享丰收。"},
    {"Call to arms | 招兵买马", "Recruits come in crowds these days. | 募兵令下，应者云集。"},
    {"Rule a town | 坐镇一方", "Become a lord of level 80. | 主公达到80级。"},
    {"Rule a province | 割据一州", "Become a lord of level 100. | 主公达到100级。"},
    {"Rule the land | 逐鹿中原", "Become a lord of level 120. | 主公达到120级。"}};

void sendEvents(Session& player, i32 group) {
  List<IntentionBriefInfoData> briefs;
  // Group 2 runs from event 4 to event 6. For group 0 or 3 the condition fails at once, so the
  // client receives an empty list.
  for (i32 event = (group - 1) * EVENTS + 1; event <= group * EVENTS && group > 0 && group <= GROUPS; ++event)
    briefs.push_back({.intentionType = event, .name = say(player, TOLD[event - 1].first)});
  player.send(GC_INTENTION_GROUP_OPEN_SERVER, {.briefs = briefs});
}

void sendEvent(Session& player, i32 event) {
  // The number comes from the client and is used as an index into TOLD, so others are dropped
  // without a reply.
  if (event < 1 || event > GROUPS * EVENTS) return;
  // The prize is named with the same plainPrize call that the ladder uses, so text and reward
  // agree. The state is sent one higher than the ladder's.
  player.send(GC_INTENTION_DETAIL,
              {.intentionType = event,
               .name = say(player, TOLD[event - 1].first),
               .desc = say(player, TOLD[event - 1].second) + "\n" +
                       say(player, "You receive {0}. | 奖励：{0}。", nameOf(player, plainPrize(event))),
               .rewardState = static_cast<i16>(events.state(player, event) + 1)});
}

}  // namespace

void sendGroups(Session& player) {
  // The client sends a groupId back to ask for the events of that group, so the ids must be the
  // group numbers that sendEvents accepts.
  player.send(GC_INTENTION_PANEL, {.groups = {{.groupId = 1,
                                               .iconId = "1",
                                               .desc = say(player, "Gifts of the new server | 开服献礼"),
                                               .weight = 2},
                                              {.groupId = 2,
                                               .iconId = "2",
                                               .desc = say(player, "Goals for great lords | 雄主之路"),
                                               .weight = 1}}});
}

ANSWERS {
  server.on(CG_INTENTION_GROUP, sendEvents);
  server.on(CG_INTENTION_OPEN_SERVER_DETAIL, sendEvent);
  server.on(CG_INTENTION_REWARD, [](Session& player, i32 event) {
    // The event is sent again after a success and after a refusal, so that the client gets the
    // current rewardState.
    if (!events.claim(player, event)) refuseClaim(player);
    sendEvent(player, event);
  });
}

}  // namespace realm
