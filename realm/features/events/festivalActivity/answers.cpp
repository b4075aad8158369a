/*
 * Runs a festival in which won battles earn moon cakes and totals of cakes earn chests. Only the
 * number of opened chests is stored: cakesOf derives the cakes from the battles won, and
 * chestsLeft derives the chests from the cakes. The panel and the draw handler both use
 * chestsLeft, so the number shown and the number granted follow the same rule.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/character.h"
#include "game/net/message/intention_lottery.h"
#include "realm/features/events/draws.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"

namespace realm {
namespace {

constexpr i32 FESTIVAL_ACTIVITY = 4301, BEGINS_WITH = 280, BY_EACH_BATTLE = 20;
// The goals add up: 400 cakes have earned 2 + 3 + 5 = 10 chests.
const List<FestivalChestInfoData> TIERS{{.itemAmount = 100, .chestAmount = 2},
                                        {.itemAmount = 200, .chestAmount = 3},
                                        {.itemAmount = 400, .chestAmount = 5},
                                        {.itemAmount = 800, .chestAmount = 8},
                                        {.itemAmount = 1500, .chestAmount = 15}};

struct Chests {
  i32 opened = 0;
};

i32 cakesOf(Session& player) { return BEGINS_WITH + BY_EACH_BATTLE * deedsOf(player, Deed::WinBattle); }
// Without a win a player has 280 cakes, which pass the goals of 100 and 200 and so earn 5 chests.
i32 chestsLeft(Session& player) {
  i32 earned = 0;
  for (const auto& tier : TIERS)
    if (cakesOf(player) >= tier.itemAmount) earned += tier.chestAmount;
  return earned - kept<Chests>(player, "festivalChests").opened;
}

// The 20 in both languages must agree with BY_EACH_BATTLE.
constexpr const char* RULES =
    "Each battle you win earns 20 moon cakes, and enough cakes earn chests full of gifts. | "
    "每赢得一场战斗可获得20个月饼，月饼累计达标即可获得节日宝箱。";

void sendPanel(Session& player) {
  player.send(IntentionGCMessage::GC_FESTIVAL_INTENTION,
              {.intentionId = Activity::INSTANCE,
               .title = say(player, "Feast of the Full Moon | 月圆佳节"),
               .brief = say(player, RULES),
               .festivalItemCount = cakesOf(player),
               .festivalItemName = say(player, "Moon cakes | 月饼"),
               .chestLeft = chestsLeft(player),
               .chests = TIERS,
               .festivalItemIcon = "1",
               .timerTitle = say(player, "Ends in | 剩余时间"),
               .leftTime = Activity::secondsLeft(player)});
}

const RunningActivity feast{{.type = FESTIVAL_ACTIVITY,
                             .name = "Feast of the Full Moon | 月圆佳节",
                             .desc = RULES,
                             .enter = sendPanel}};

}  // namespace

ANSWERS {
  server.entered.add(&server, [](Session& player) {
    player.send(CharacterGCMessage::GC_FUNC_INTENTION_EXTRA_INFO, {.funcIndex = GameFuncType::QUICK_FESTIVAL,
                                                                   .intentionID = Activity::INSTANCE,
                                                                   .intentionType = FESTIVAL_ACTIVITY});
  });
  server.on(IntentionCGMessage::CG_DRAW_CHEST, [](Session& player) {
    // The count rises before the prize is chosen, so the first chest gives plainPrize(1).
    if (chestsLeft(player) > 0) reward(player, {plainPrize(++kept<Chests>(player, "festivalChests").opened)});
    // Sent even if no chest was left, so the client gets the current count either way.
    sendPanel(player);
  });
}

}  // namespace realm
