/*
 * Converts topped-up gold into chests, and numbers of chests into red packets. What a player has
 * earned is worked out from the gold charged each time, and only the numbers already opened are
 * stored, so the amounts held are earned minus opened. The panel, the opening request and its
 * reply all use these same differences. On entry the player is also told which activity the
 * quick-charge entry leads to.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/character.h"
#include "game/net/message/intention_gold.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/activity_types.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/features/shops/very/charges.h"

namespace realm {
namespace {

// Whole chests only: 250 gold earns 2, and the other 50 count towards the third.
constexpr i32 PER_BOX = 100;
// Tiers add up rather than replace each other, and boxCount refers to chests earned, not opened.
const List<BoxLevelData> TIERS{{.boxCount = 5, .redBagCount = 2},
                               {.boxCount = 10, .redBagCount = 3},
                               {.boxCount = 30, .redBagCount = 5},
                               {.boxCount = 60, .redBagCount = 8},
                               {.boxCount = 100, .redBagCount = 12}};

struct Opened {
  i32 boxes = 0, redBags = 0;
};
Opened& openedBy(Session& player) { return kept<Opened>(player, "goldBox"); }

i32 counted(Session& player) { return chargedBefore(player) + chargedGold(player); }
i32 boxesHeld(Session& player) { return counted(player) / PER_BOX - openedBy(player).boxes; }

// With 1200 gold a player has earned 12 chests, which passes the tiers at 5 and 10 and gives 2 + 3
// = 5 red packets, less those opened. Opening chests does not lower this number.
i32 redBagsHeld(Session& player) {
  i32 earned = 0;
  for (const BoxLevelData& tier : TIERS)
    if (counted(player) / PER_BOX >= tier.boxCount) earned += tier.redBagCount;
  return earned - openedBy(player).redBags;
}

constexpr const char* RULES =
    "Every 100 gold that you top up earns a chest, and chests earn red packets of gold. | "
    "每充值100金币可得一个宝箱，累计达标再送金币红包。";

void sendPanel(Session& player) {
  player.send(IntentionGCMessage::GC_GOLD_BOX_INTENTION, {.statType = StatType::RECHARGED,
                                                          .currNum = counted(player),
                                                          .leftTime = Activity::secondsLeft(player),
                                                          .desc = say(player, RULES),
                                                          .currBoxNum = boxesHeld(player),
                                                          .currRedBagNum = redBagsHeld(player),
                                                          .totalBox = counted(player) / PER_BOX,
                                                          .levels = TIERS});
}

const RunningActivity goldBox{
    {.type = GOLD_BOX_ACTIVITY, .name = "Top-up Chests | 充值宝箱", .desc = RULES, .enter = sendPanel}};

}  // namespace

ANSWERS {
  server.entered.add(&server, [](Session& player) {
    player.send(CharacterGCMessage::GC_FUNC_INTENTION_EXTRA_INFO,
                {.funcIndex = GameFuncType::QUICK_CHARGE_GIFT,
                 .intentionID = Activity::INSTANCE,
                 .intentionType = GOLD_BOX_ACTIVITY});
  });
  server.on(IntentionCGMessage::CG_GOLD_BOX_RANDOM, [](Session& player, i8 kind) {
    // This has to be a reference, since the increments below are what uses up a chest or a packet.
    Opened& opened = openedBy(player);
    if (kind == GoldBoxKind::BOX && boxesHeld(player) > 0) {
      // The increment comes first, so the first chest gives plainPrize(1) and each later one the
      // next prize in the series.
      reward(player, {plainPrize(++opened.boxes)});
    } else if (kind == GoldBoxKind::RED_BAG && redBagsHeld(player) > 0) {
      ++opened.redBags;
      reward(player, {{CapitalType::GOLD, 18}});
    }
    // Sent after a refused request as well, which brings the client's counts back in line.
    player.send(IntentionGCMessage::GC_GOLD_BOX_UPDATE,
                {.currBoxNum = boxesHeld(player), .currRedBagNum = redBagsHeld(player)});
  });
}

}  // namespace realm
