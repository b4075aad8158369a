/*
 * Sells materials from three wells, where one purchase is one wish, and gives rewards at 3, 10, 20
 * and 50 wishes. A Pond per player counts the wishes, the free wishes left and the levels claimed.
 * The price function and the delivery read the same request and the same Pond, so they have to
 * agree on the well and on whether the wish is free. Purchases and claims both finish by sending
 * the whole pond again.
 */
#include "game/constant/consume_type.h"
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/model/material_type.h"
#include "game/net/message/intention_lottery.h"
#include "realm/features/events/draws.h"

namespace realm {
// Three wells that give materials for gold, and a reward for a certain number of wishes.
namespace {
using namespace IntentionGCMessage;

constexpr i32 TYPE = WindowType::WINDOW_WISH_ACTIVITY, FREE = 0;
struct Well {
  i32 material, amount, price;
};
constexpr Well WELLS[] = {
    {MaterialType::SILVER, 20'000, 10}, {MaterialType::STEEL, 9'000, 15}, {MaterialType::JADE, 30, 25}};
constexpr i32 LEVELS[] = {3, 10, 20, 50};

// Levels are claimed in order, so a single number is enough: 2 means that levels 0 and 1 are taken
// and level 2 is next.
struct Pond {
  i32 wishes = 0, free = FREE;
  i32 claimed = 0;  // number of levels
};
Pond& pondOf(Session& player) { return kept<Pond>(player, "wishPond"); }

// Level 0 gives prizes 0 and 12, level 3 gives prizes 6 and 15.
List<BonusInfoData> rewardAt(i32 level) { return {prizeAt(level * 2), prizeAt(12 + level)}; }

void sendPond(Session& player) {
  const Pond& pond = pondOf(player);
  // Once the four levels are claimed, the index stays at 3. Without the limit, LEVELS would be
  // read past its end.
  const i32 level = std::min<i32>(pond.claimed, std::ssize(LEVELS) - 1);
  const bool isDone = pond.claimed == std::ssize(LEVELS);
  Of<GC_WISH_WELL_INTENTION> panel{
      .intentionId = Activity::INSTANCE,
      .leftTime = Activity::secondsLeft(player),
      .freeNum = pond.free,
      .desc = say(player,
                  "Throw gold into the pond, and it gives back materials.\nHold the button to wish again "
                  "and again. | "
                  "投入金币许愿，即可获得材料。\n长按按钮可连续许愿。"),
      .currNum = pond.wishes,
      .rewardStat = isDone ? RewardState::CLAIMED : pond.wishes >= LEVELS[level],
      .reward = rewardAt(level),
      .rewardTemplateId = level,
      .notice = say(player, "Wishes come true at the pond! | 诚心许愿，心想事成！")};
  for (i32 index = 1; const Well& well : WELLS)
    panel.wells.push_back({.index = index++,
                           .icon = well.material,
                           .cost = pond.free > 0 ? 0 : well.price,
                           .num = well.amount});
  for (i32 needed : LEVELS) {
    // The number of rows added so far is the index of the current level, so this must be read
    // before the push.
    const bool isClaimed = std::ssize(panel.levels) < pond.claimed;
    panel.levels.push_back({needed, isClaimed ? RewardState::CLAIMED : pond.wishes >= needed});
  }
  player.send(GC_WISH_WELL_INTENTION, panel);
}

const RunningActivity wishPond{{.type = TYPE,
                                .name = "Wishing Pond | 许愿池",
                                .desc = "Gold goes down, materials come up. | 投金许愿，材料自来。",
                                .enter = sendPond}};

}  // namespace

ANSWERS {
  leadTo(server, GameFuncType::QUICK_WISH_POND, TYPE);
  server.sells(
      ConsumeType::OPEN_WISH_BOX,
      [](Session& player, const List<i32>& asked) {
        // Wells are numbered from 1, and numbers outside 1 to 3 are moved to the nearest well. The
        // delivery limits them in the same way, so the well charged is the well delivered.
        return pondOf(player).free > 0 ? 0 : WELLS[std::clamp(asked.at(0), 1, 3) - 1].price;
      },
      [](Session& player, const List<i32>& asked) {
        Pond& pond = pondOf(player);
        const Well& well = WELLS[std::clamp(asked.at(0), 1, 3) - 1];
        // Uses up a free wish if there is one. The price was already worked out from the old
        // value, and the count stops at 0.
        pond.free = std::max(pond.free - 1, 0);
        ++pond.wishes;
        giveCurrency(player, MaterialType::capitalOf(well.material), well.amount);
        sendPond(player);
      });
  server.on(IntentionCGMessage::CG_WISH_WELL_EXTRA_REWARD, [](Session& player, i32 level) {
    Pond& pond = pondOf(player);
    // Only the next level in line is accepted, which rules out skipped and repeated claims. Since
    // claimed starts at 0 and only grows, the equality also excludes negative indexes, and the
    // size test protects LEVELS.
    if (level == pond.claimed && level < std::ssize(LEVELS) && pond.wishes >= LEVELS[level]) {
      ++pond.claimed;
      reward(player, rewardAt(level));
    }
    sendPond(player);
  });
}

}  // namespace realm
