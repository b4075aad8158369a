/*
 * Offers the lives of eight heroes, each as four battles that must be won in order. A player goes
 * from the list to the barriers of one biography and from there to a battle, whose victory raises
 * the number of cleared barriers. That number is the only progress kept, and it decides which
 * barriers are open, which are finished and which reward is due. The level of a biography controls
 * access to it and also sets the strength of its enemies.
 */
#include "game/model/capital_type.h"
#include "game/net/message/biography.h"
#include "realm/server/battles.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BiographyCGMessage;
using namespace BiographyGCMessage;
using namespace Roster;

constexpr i32 BARRIERS = 4, MAP = 11;  // id of a barrier: 10 * id of the biography + position
// PLACES, ICONS and STAGES each hold one entry per barrier, indexed by its position minus 1.
constexpr Point PLACES[BARRIERS] = {{70, 290}, {300, 110}, {540, 290}, {790, 130}};
constexpr i32 ICONS[BARRIERS] = {1, 61, 3, 4};
constexpr const char* STAGES[BARRIERS] = {"Setting Out | 初出茅庐", "A Name Is Made | 崭露头角",
                                          "The Hard Road | 力战险关", "Legend | 名垂青史"};

// The id of a biography is its position, starting with 1.
constexpr struct Biography {
  // level is the lord's level needed to open the biography and also the level of its enemies.
  // Progress is kept by position in this array, so new entries belong at the end. Otherwise
  // cleared barriers would pass to another hero.
  i32 hero, level;
  const char *name = nullptr, *story = nullptr;
} BIOGRAPHIES[] = {
    {LIU_BEI, 12, "The Oath | 桃园结义",
     "A weaver of mats with royal blood swore brotherhood in a peach garden, and never let the oath go. | "
     "织席贩履的汉室宗亲，桃园一誓，终生不渝。"},
    {GUAN_YU, 20, "Five Passes | 千里单骑",
     "He left gold and rank behind, and cut his way through five passes to rejoin his brother. | "
     "挂印封金，过五关斩六将，只为重回兄长身边。"},
    {ZHANG_FEI, 30, "The Bridge | 据水断桥",
     "With twenty riders he held a bridge against an army, and his voice alone turned it back. | "
     "二十骑据守桥头，一声怒吼，喝退百万曹军。"},
    {ZHAO_YUN, 40, "Changban | 单骑救主",
     "Seven times he rode into the enemy's host, and came out with his lord's son asleep in his armour. | "
     "七进七出，怀抱幼主，杀透重围。"},
    {ZHOU_YU, 50, "East Wind | 火烧赤壁",
     "He waited for the wind to turn, and in one night burned the greatest fleet of the age. | "
     "只待东风起，一夜之间，樯橹灰飞烟灭。"},
    {LU_BU, 60, "Flying General | 飞将无双",
     "No man could stand against him, and no lord could keep him. | "
     "人中吕布，马中赤兔，无人能敌，亦无人能留。"},
    {ZHUGE_LIANG, 70, "Six Campaigns | 六出祁山",
     "Six times he marched north for a promise made in a thatched hut. | 为报三顾之恩，六出祁山，鞠躬尽瘁。"},
    {CAO_CAO, 80, "Guandu | 官渡之战",
     "Outnumbered ten to one, he burned the enemy's grain and won the north. | "
     "以一敌十，火烧乌巢，平定北方。"}};

struct Progress {
  std::map<i32, i32> cleared;  // number of cleared barriers, by biography
};
// New players begin with the first biography finished and one barrier of the second cleared.
// Biographies that are not listed count as 0.
const Progress BEGUN{.cleared = {{1, BARRIERS}, {2, 1}}};

// Returns a reference into the kept map, so callers can write through it. Asking for an id that is
// not there adds it with 0, which is why ids from requests go through isOpen first.
i32& clearedOf(Session& player, i32 id) { return keptFrom(player, "biographies", BEGUN).cleared[id]; }
bool isOpen(Session& player, i32 id) {
  // The range check must come before the array access, since the id may come straight from a
  // request.
  return id >= 1 && id <= std::ssize(BIOGRAPHIES) &&
         player.number(RoleProperties::ROLEBASE_LEVEL) >= BIOGRAPHIES[id - 1].level;
}
// Takes the full id of the barrier. For 23 the first victory pays 10 * 3 = 30 gold, and a later
// one 100 * 23 = 2300 silver.
List<BonusInfoData> rewardOf(i32 barrier, bool isFirst) {
  return {isFirst ? BonusInfoData{CapitalType::GOLD, 10 * (barrier % 10)}
                  : BonusInfoData{CapitalType::SILVER, 100 * barrier}};
}

void sendList(Session& player) {
  List<BiographyInfoData> list;
  for (i32 id = 0; const Biography& biography : BIOGRAPHIES) {
    // The id is raised here, before its other uses in the loop, so that it starts with 1.
    const i32 cleared = clearedOf(player, ++id);
    // State 3 is closed by level, 1 finished and 2 still to be played. The level comes first, so a
    // lord below level 12 sees the first biography as closed although it begins finished.
    list.push_back({.id = id,
                    .name = say(player, biography.name),
                    .heroName = say(player, findFigure(biography.hero)->name),
                    .desc = say(player, biography.story),
                    .icon = biography.hero,
                    .npcIcon = biography.hero,
                    .currBarrier = cleared,
                    .countBarrier = BARRIERS,
                    .needLevel = biography.level,
                    .state = static_cast<i8>(!isOpen(player, id)   ? 3
                                             : cleared == BARRIERS ? 1
                                                                   : 2)});
  }
  player.send(GC_BIOGRAPHY_LIST, {.biographies = list});
}

void sendBarriers(Session& player, i32 id) {
  // A closed or unknown biography is replaced by the first one, which is shown whatever the lord's
  // level.
  if (!isOpen(player, id)) id = 1;
  const i32 cleared = clearedOf(player, id);
  List<BiographyBarrierInfoData> barriers;
  for (i32 i = 0; i < BARRIERS; ++i) {
    // Biography 2 has the barriers 21 to 24.
    const i32 barrier = id * 10 + i + 1;
    // The first barrier has no previous one, which is sent as 0. With one barrier cleared, the
    // first is finished, the second open and the other two closed. The last one also shows the
    // hero.
    barriers.push_back({.barrierId = barrier,
                        .barrierName = say(player, STAGES[i]),
                        .previousBarrier = i == 0 ? 0 : barrier - 1,
                        .position = i + 1,
                        .pointX = static_cast<i32>(PLACES[i].x),
                        .pointY = static_cast<i32>(PLACES[i].y),
                        .finished = i < cleared,
                        .isopen = i <= cleared,
                        .inIcon = ICONS[i],
                        .specialIcon = i + 1 == BARRIERS ? BIOGRAPHIES[id - 1].hero : 0,
                        .firstBonus = rewardOf(barrier, true),
                        .passedBonus = rewardOf(barrier, false)});
  }
  player.send(GC_INTO_BIOGRAPHY_RAID, {.id = id,
                                       .raidName = say(player, BIOGRAPHIES[id - 1].name),
                                       .currBarrier = cleared,
                                       .countBarrier = BARRIERS,
                                       .backgroundId = MAP,
                                       .barriers = barriers});
}

// The second argument is ignored, because the barrier's id already contains the biography: 23 is
// biography 2, position 3.
void challenge(Session& player, i32, i32 barrier) {
  const i32 id = barrier / 10, position = barrier % 10;
  // Allows the cleared barriers and the next one: with one cleared, positions 1 and 2. isOpen
  // stands first, so clearedOf is not asked about an invalid id. Anything else is dropped without
  // an answer.
  if (!isOpen(player, id) || position < 1 || position > std::min(clearedOf(player, id) + 1, BARRIERS)) return;
  // The number of enemies grows with the position. The reward is chosen now, before the victory
  // raises the count, so a barrier won for the first time still pays gold.
  offerBattle(player, {.type = BattleType::BATTLE_TYPE_BIOGRAPHY,
                       .name = say(player, STAGES[position - 1]),
                       .enemies = anyTroop(player, position, BIOGRAPHIES[id - 1].level),
                       .rewards = rewardOf(barrier, position > clearedOf(player, id)),
                       .onEnd = [=](Session& lord, const Outcome& outcome) {
                         // The maximum keeps the progress when an earlier barrier is repeated:
                         // winning position 1 with three cleared leaves 3.
                         if (outcome.isVictory) clearedOf(lord, id) = std::max(clearedOf(lord, id), position);
                       }});
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_BIOGRAPHY_PANEL, sendList);
  server.on(CG_INTO_BIOGRAPHY_RAID, sendBarriers);
  server.on(CG_INTO_BIOGRAPHY_BARRIER, challenge);
  server.helps[28] = {
      "Each legend retells a hero's life in four battles. | 每部传记以四场战斗讲述一位名将的生平。",
      "The first victory pays gold, later ones silver. | 首次通关奖励金币，再次通关奖励银币。"};
}

}  // namespace realm
