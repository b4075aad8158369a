// Activities without their own window. Their rewards are claimed in the hub.
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/kept.h"

namespace realm {
namespace {

// The enter function needs this type as well, to show the details of its own activity again.
constexpr i32 SHARING = 20037;

struct Sharing {
  i32 times = 0;
};
// Returns a reference, so the button can raise the stored count directly.
i32& shares(Session& player) { return kept<Sharing>(player, "hubSharing").times; }

// Step 1 needs level 10 and step 6 needs level 60. The goal text puts a 0 after the step number,
// so it must change together with the factor 10.
const Ladder growth{{"hubGrowth", 6, [](Session& player, i32 step) { return levelOf(player) >= 10 * step; },
                     [](i32 step) {
                       return List{richPrize(step), plainPrize(step)};
                     }}};
// Steps 1 to 3 need as many shares and give the plain prizes 3 to 5.
const Ladder sharing{{"hubSharing", 3, [](Session& player, i32 step) { return shares(player) >= step; },
                      [](i32 step) { return List{plainPrize(step + 2)}; }}};

// Without an enter function the details show no button, only the steps.
const RunningActivity rising{
    {.type = 20001,
     .name = "A Rising Lord | 冲级有礼",
     .desc = "Raise your lord's level before the time is over, and claim a gift at every "
             "tenth level. | 活动期间提升主公等级，每升十级可领取一份好礼。",
     .weight = 100,
     .mark = Activity::HOT,
     .ladder = &growth,
     .goal = "Level {0}0 | 主公达到{0}0级"}};
const RunningActivity sharers{
    {.type = SHARING,
     .name = "Call Your Friends | 分享有礼",
     .desc = "Tell your friends about the realm. The more often you call them, the more "
             "you get. | 邀请好友共战三国，分享次数越多，奖励越丰厚。",
     .weight = 90,
     .mark = Activity::NEW,
     .enter =
         [](Session& player) {
           // The share is counted before the details are sent, so a step that it completes can be
           // claimed at once.
           ++shares(player);
           showActivity(player, SHARING);
         },
     .button = "Share | 立即分享",
     .ladder = &sharing,
     .goal = "Shares: {0} | 分享{0}次"}};

}  // namespace
}  // namespace realm
