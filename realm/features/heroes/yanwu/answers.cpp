// The parade ground. Drills raise the morale, and full morale multiplies the reward of the next drill.
#include "game/model/capital_type.h"
#include "game/net/message/yanwu.h"
#include "realm/features/heroes/supplies.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace YanwuCGMessage;
using namespace YanwuGCMessage;
using namespace YanwuMap;

// Turns parade orders into experience for the lord and his instructor. priceOf quotes an order and
// drill carries it out; both get the number of drills from drillsIn, so price and effect agree as
// long as the day's counts do not change in between. The ground, with its level, morale and
// instructor, lasts, while the counts of a day start afresh with each period. Each action ends by
// sending the whole panel again.
constexpr i32 DRILLS_A_DAY = 20, FULL_MORALE = 100, MORALE_OF_A_DRILL = 25, BASE_EXP = 800, PRICE = 10;
constexpr i32 LAST_LEVEL = 5, INSTRUCTORS_LEVEL = 2, GRAND = 5;

struct Ground {
  i32 level = 2, morale = 50, instructor = 0;
  // Level 1 adds nothing, the starting level 2 adds 10 percent and level 5 adds 40.
  i32 extraPercent() const { return 10 * (level - 1); }
};
Ground& groundOf(Session& player) { return kept<Ground>(player, "paradeGround"); }
struct Day {
  Period period;
  i32 drills = 0, freeDrills = 3;  // free drills are not included in drills
};
Day& dayOf(Session& player) {
  Day& day = kept<Day>(player, "parades");
  // The period is carried over while the counts return to 0 and 3. Going through dayOf, not the
  // stored record, is what keeps yesterday's counts out.
  if (day.period.isNew(player)) day = {day.period};
  return day;
}

const List<i32> GRAND_DRILL{1};  // request parameters; {0} is an ordinary drill

// A grand drill shrinks to what the day still allows: after 18 counted drills it is 2 drills, not
// 5. At the limit the result is 0, and so is the price.
i32 drillsIn(Session& player, const List<i32>& order) {
  return std::min(order == GRAND_DRILL ? GRAND : 1, DRILLS_A_DAY - dayOf(player).drills);
}
// Free drills are used up first. With 3 left, a grand drill costs 10 * (5 - 3) = 20.
i32 priceOf(Session& player, const List<i32>& order) {
  return PRICE * std::max(drillsIn(player, order) - dayOf(player).freeDrills, 0);
}

// An instructor who is no longer among the heroes is reported as 0. The cost shown is that of a
// grand drill under today's counts.
void sendPanel(Session& player) {
  const Ground& ground = groundOf(player);
  const Day& day = dayOf(player);
  player.send(
      GC_YAN_WU_PANEL,
      {.lvl = ground.level,
       .todayYanWuNum = day.drills,
       .freeYanWuNum = day.freeDrills,
       .morale = ground.morale,
       .teacherHeroId = findHero(player.role(), ground.instructor) ? ground.instructor : 0,
       .maxYanTimes = DRILLS_A_DAY,
       .needMorale = FULL_MORALE,
       .extraExp = ground.extraPercent(),
       .openTeacher = ground.level >= INSTRUCTORS_LEVEL,
       .updateMap = ground.level == LAST_LEVEL                   ? NONE
                    : itemCount(player, ItemId::PARADE_PLAN) > 0 ? CAN_BE_BUILT
                                                                 : NEEDS_DRAWING,
       .cost = priceOf(player, GRAND_DRILL),
       .openTeacherLvl = INSTRUCTORS_LEVEL,
       .ywHelps =
           {say(player,
                "Every parade gives you and the instructor experience. | 每次演武，主公与教头均可获得经验。"),
            say(player, "A grand parade is five parades in one. | 高级演武相当于连续演武五次。"),
            say(player, "At full morale a parade counts twice. | 士气全满时，演武经验翻倍。")},
       .ywUpdateHelps = {say(player, "Each level of the ground adds a tenth. | 校场每升一级，经验提升10%。")},
       .ywBaseExp = BASE_EXP});
}

void drill(Session& player, const List<i32>& order) {
  Ground& ground = groundOf(player);
  // Must be read before the day's counts change, because it depends on them.
  const i32 drills = drillsIn(player, order);
  Day& day = dayOf(player);
  // Just the drills beyond the free ones count towards the limit, so this line has to run before
  // the free ones are reduced. A grand drill with 3 free adds 2.
  day.drills += std::max(0, drills - day.freeDrills);
  day.freeDrills = std::max(0, day.freeDrills - drills);
  ground.morale += MORALE_OF_A_DRILL * drills;
  // The drill that fills the morale is itself doubled, as a whole, and the rest carries over. From
  // 50, a grand drill reaches 175: it counts twice and leaves 75.
  const i32 multiple = ground.morale >= FULL_MORALE ? 2 : 1;
  ground.morale %= FULL_MORALE;

  // Multiplying before dividing keeps the percentage exact in integers. A grand drill at level 2
  // with full morale gives 800 * 5 * 2 * 110 / 100 = 8800.
  const i32 exp = BASE_EXP * drills * multiple * (100 + ground.extraPercent()) / 100;
  Hero* instructor = findHero(player.role(), ground.instructor);
  giveCurrency(player, CapitalType::EXP, exp);
  if (instructor) giveHeroExp(player, *instructor, exp);
  player.send(GC_YAN_WU_BOUNS,
              {.multiple = multiple, .characterExp = exp, .teacherExp = instructor ? exp : 0});
  sendPanel(player);
}

}  // namespace

ANSWERS {
  defineItem({.id = ItemId::PARADE_PLAN,
              .name = "Parade Ground Plans | 校场图纸",
              .icon = "scroll_1",
              .rarity = 4,
              .desc = "Upgrades the parade ground by one level. | 可将校场提升一级。"});
  server.entered.add(&server, [](Session& player) {
    if (player.role().features.contains("paradeGround")) return;
    // Called to create the record that the check above looks for, so the free plan is given once.
    groundOf(player);
    giveItem(player, ItemId::PARADE_PLAN);
  });
  server.on(CG_OPEN_YAN_WU, sendPanel);
  server.sells(ConsumeType::YAN_WU, priceOf, drill);
  server.on(CG_SELECT_TEACHER, [](Session& player, i32 heroID) {
    groundOf(player).instructor = heroID;
    sendPanel(player);
  });
  server.on(CG_UPDATE_YANWU_FIELD, [](Session& player) {
    Ground& ground = groundOf(player);
    // The level is tested first, so no plan is used up at the last level.
    if (ground.level < LAST_LEVEL && takeItem(player, ItemId::PARADE_PLAN)) ++ground.level;
    sendPanel(player);
  });
}

}  // namespace realm
