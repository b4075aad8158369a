// The resource war. It begins when the player has completed the war team, or after an hour.
#include "game/model/capital_type.h"
#include "game/net/message/crossresource.h"
#include "game/net/message/crossteambattle.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/features/cross/resourceWorld/war_team.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrossresourceCGMessage;
using namespace CrossresourceGCMessage;
using namespace AreaOwner;
using namespace ResourceReward;
using namespace ResourceWarState;

// Runs a resource war on a map of areas that is kept for each player. fieldOf builds the map, the
// team and its first posts on first use, and the other functions work on that shared Field. Saving
// a team, or the end of the hour, moves the field from preparation to war; fight then checks a
// target and offers a battle, and settle books the result when it ends. Members who hold areas
// have mines, which gathered empties and goOn fills again. goOn also moves the stages and the
// daily reward on, so that timed changes reach the player without a request.
constexpr i32 SIDE = 12, MIDDLE = 5, MAIN_ICON = 101, OWN_SERVER = 1, SLOTS = 6, OFFICIALS = 9;
// Times are in seconds. FULL is a percentage: a mine pays at most 80 percent of the yield of its
// area, and less after each battle.
constexpr i32 HOUR = 3600, UNTIL_NEXT_REWARD = 8 * HOUR, PEACE = HOUR / 2, BATTLES = 3, FULL = 80;
// The id of a rival is this number plus the rival's own, so rival 7 has id 900007. saveTeam turns
// such an id back into the rival.
constexpr u64 FIRST_RIVAL_ID = 900'000;
constexpr const char* FIELD = "resourceWar";

// An empty list of areas means that the field has not been built yet. Nothing may clear that list
// later, or fieldOf would replace the map and the team.
struct Field {
  // Preparation lasts one hour and the war two. tellStage adds the position in this list to
  // PREPARATION to get the state.
  Phases phases{{HOUR, 2 * HOUR}};
  // fight and saveTeam test this value and not the clock, so a new stage counts only once
  // tellStage has reported it.
  i32 state = PREPARATION;  // the last state sent to the player
  i32 battlesLeft = BATTLES, percent = FULL;
  bool dailyWaits = true;
  Wait nextReward, peace;
  // The key is the member and not the area: the wait is set again whenever that member's mine is
  // emptied, whichever area it belongs to.
  std::map<Long, Wait> mines;  // time until a mine is full again, by team member
  List<ResourceAreaInfoData> areas;
  List<TeamMemberInfoData> team;
  List<Text> reports;
};

// Widens the seconds before multiplying, because an i32 product would overflow after less than 25
// days. The seconds must not be negative, since the cast is to an unsigned type.
Long milliseconds(i32 seconds) { return Long::of(static_cast<u64>(seconds) * 1000); }

// Ids run row by row from 1 to 144, which leaves 0 free for no area. Row 5, column 5 gives 1 + 60
// + 5 = 66.
i32 idOf(i32 row, i32 column) { return 1 + row * SIDE + column; }
// True for the four cells in rows 5 and 6 and columns 5 and 6, which the main area covers as one.
bool isInMain(i32 row, i32 column) {
  return row >= MIDDLE && row <= MIDDLE + 1 && column >= MIDDLE && column <= MIDDLE + 1;
}

// Nothing here is random: the same country gets the same map each time. own must be at least 1, or
// the remainder that picks a country can become negative.
List<ResourceAreaInfoData> newField(i32 own) {
  constexpr i32 TERRAINS[] = {1, 1, 5, 2, 3}, KINDS[] = {1, 5, 2, 1, 3, 4, 1, 6, 5, 1};
  List<ResourceAreaInfoData> areas;
  for (i32 row = 0; row < SIDE; ++row)
    for (i32 column = 0; column < SIDE; ++column) {
      const bool isMain = row == MIDDLE && column == MIDDLE;
      // The main area is stored once, under its first cell, so the ids 67, 78 and 79 have no area.
      if (isInMain(row, column) && !isMain) continue;
      // Mixes the coordinates into a number from 0 to 29, which then decides level, kind, luck and
      // whether the area has an owner.
      const auto lot = static_cast<i32>(
          (static_cast<u32>(row + 3) * 73856093 ^ static_cast<u32>(column + 5) * 19349663) / 64 % 30);
      // Each country starts in a different corner.
      const i32 from = row + column < 6 ? 0 : row - column > 5 ? 1 : column - row > 5 ? 2 : -1;
      // With own 2, the corners 0, 1 and 2 go to the countries 2, 3 and 1. Lots divisible by 4
      // stay without an owner, as do the cells outside the corners, the main area among them.
      const i32 country = from < 0 || lot % 4 == 0 ? 0 : 1 + (own - 1 + from) % 3;
      // A lot of 7 gives level 2, kind 6 and luck; a lot of 13 gives level 2, kind 1 and a set
      // battle status. Terrain does not depend on the lot: it changes in blocks of two rows by
      // three columns.
      areas.push_back({.id = idOf(row, column),
                       .x = row,
                       .y = column,
                       .level = isMain ? 10 : 1 + lot % 6,
                       .areaType = TERRAINS[(row / 2 * 3 + column / 3 * 2) % 5],
                       .icon = isMain ? MAIN_ICON : KINDS[lot % 10],
                       .ownerType = country == 0 ? NOBODYS : PLAYERS,
                       .luckyStatu = lot == 7,
                       .serverId = country == 0 ? 0 : OWN_SERVER + from,
                       .country = static_cast<i16>(country),
                       .battleStatus = lot == 13});
    }
  return areas;
}

TeamMemberInfoData lordAsMember(Session& player) {
  const RoleInfoData& lord = player.role().info;
  return {.id = lord.roleUUID, .statu = 1, .icon = lord.hairImg, .level = lord.level, .name = lord.name};
}
// Builds the member afresh, without an area. To keep a post, a caller must reuse the stored
// member, as saveTeam does.
TeamMemberInfoData rivalAsMember(Session& player, Rival rival) {
  return {.id = Long::of(FIRST_RIVAL_ID + static_cast<u64>(rival.number)),
          .statu = 1,
          .icon = rival.portrait(),
          .level = rival.level(),
          .name = rival.name(player)};
}

Text nameOf(Session& player, const ResourceAreaInfoData& area) {
  constexpr const char* NAMES[] = {"Farmland | 良田",   "Timber Camp | 伐木场", "Iron Pit | 铁矿",
                                   "Silver Pit | 银矿", "Market Town | 集镇",   "Border Fort | 边寨"};
  // Kinds start at 1, hence the subtraction. The main icon has to be tested first, since (101 - 1)
  // % 6 = 4 would make it a Market Town.
  return say(player, area.icon == MAIN_ICON ? "Heart of the Plains | 中原王城" : NAMES[(area.icon - 1) % 6]);
}

// The mine is full at once, whatever wait is left from an earlier one. Only the member changes
// here; the owner of the area is set elsewhere.
void settleOn(Session& player, TeamMemberInfoData& member, const ResourceAreaInfoData& area) {
  member.areaID = area.id;
  member.areaName = nameOf(player, area);
  member.isCanExploit = 1;
}

// The first call has lasting effects: even a request that only looks at the map starts the peace
// and founds the team.
Field& fieldOf(Session& player) {
  Field& field = kept<Field>(player, FIELD);
  if (!field.areas.empty()) return field;
  field.peace.set(player, PEACE);
  field.areas = newField(std::max<i32>(player.role().info.country, 1));
  field.team = {lordAsMember(player)};
  for (i32 rival = 3; rival < 6; ++rival) field.team.push_back(rivalAsMember(player, Rival{rival}));
  constexpr std::size_t POSTS = 3;
  std::size_t posts = 0, passed = 0;
  // Picks the fourth, eighth and twelfth area of the player's country in order of id, which
  // spreads the posts out. They go to the first three members, and the fourth stays without an
  // area.
  for (const ResourceAreaInfoData& area : field.areas)
    if (area.country == player.role().info.country && ++passed % 4 == 0 && posts < POSTS)
      settleOn(player, field.team[posts++], area);
  return field;
}

// Returns null for an id without an area, including the 0 of a member without a post. The pointer
// reaches into the stored list, so writing through it changes the map.
ResourceAreaInfoData* areaOf(Field& field, i32 id) {
  auto area = std::ranges::find(field.areas, id, &ResourceAreaInfoData::id);
  return area == field.areas.end() ? nullptr : &*area;
}

void sendExtract(Session& player) {
  Field& field = fieldOf(player);
  // One value serves as both countdowns below, because the protection lasts as long as the
  // preparation.
  const i32 left = field.phases.left(player);
  player.send(GC_SYNC_ALL_TEAM_MEMBER_INFO, {.members = field.team});
  player.send(GC_CROSS_RESOURCE_EXTRACT_INFO, {.leftTime = milliseconds(left),
                                               .showsBattles = 1,
                                               .battlesLeft = field.battlesLeft,
                                               .showsPercent = 1,
                                               .percent = field.percent,
                                               .canReceiveDaily = field.dailyWaits,
                                               .dailyCountdown = milliseconds(field.nextReward.left(player)),
                                               .isProtected = field.state == PREPARATION,
                                               .protectionTime = milliseconds(left),
                                               .minPercent = 50,
                                               .members = field.team,
                                               .serverId = OWN_SERVER,
                                               .country = static_cast<i16>(player.role().info.country),
                                               .state = field.state});
}

// The yield of an area per hour.
List<BonusInfoData> yieldOf(const ResourceAreaInfoData& area) {
  // Level 3 gives 600 wood, 600 food and 3000 silver, before gathered applies the percentage.
  const i32 yield = area.level * 200;
  return {{CapitalType::SILVER, 5 * yield}, {CapitalType::WOOD, yield}, {CapitalType::FOOD, yield}};
}

void sendTeam(Session& player) {
  player.send(GC_SYNC_ALL_TEAM_MEMBER_INFO, {.members = fieldOf(player).team});
  player.send(GC_SYNC_TEAM_MEMBER_INFO, {.members = fieldOf(player).team});
}

// Seconds for which an area is protected. Some areas that were held at the start have this protection.
i32 peaceOf(Session& player, const ResourceAreaInfoData& area) {
  // All protected areas share one timer, set once when the map is built. The main area has id 66,
  // which is divisible by 3, but it starts without an owner and so without protection.
  return area.country > 0 && area.id % 3 == 0 ? fieldOf(player).peace.left(player) : 0;
}

Text defendersOf(Session& player, const ResourceAreaInfoData& area) {
  if (area.country == 0) return say(player, "Local bandits | 当地流寇");
  const auto& team = fieldOf(player).team;
  // An area that no team member holds is guarded by the rival whose number is the area's id.
  const auto member = std::ranges::find(team, area.id, &TeamMemberInfoData::areaID);
  return say(player, "{0}'s guard | {0}及亲卫",
             member == team.end() ? Rival{area.id}.name(player) : member->name);
}

void sendPoint(Session& player, i32 id) {
  Field& field = fieldOf(player);
  const ResourceAreaInfoData* area = areaOf(field, id);
  if (!area) return;
  player.send(GC_CROSS_RESOURCE_POINT_INFO,
              {.areaId = id,
               .point = {.pointName = nameOf(player, *area),
                         .areaType = area->areaType,
                         .luckStatu = area->luckyStatu,
                         .avoidAttackCD = milliseconds(peaceOf(player, *area)),
                         .outPutBonus = yieldOf(*area),
                         .dailyDefenceBonus = {{CapitalType::COUPON, area->level},
                                               itemBonus(ItemId::REFINING_STONE, area->level)},
                         .owerType = area->ownerType,
                         .defenceSoilder = defendersOf(player, *area),
                         .country = area->country,
                         .serverID = area->serverId,
                         .defenceBonusPercent = field.percent,
                         .minPercent = 50}});
}

// Runs when an offered battle ends, so it finds the area again by id. fight has already found that
// id and areas are not removed, which is why the pointer is not tested.
void settle(Session& player, i32 id, bool occupies, const Outcome& outcome) {
  Field& field = fieldOf(player);
  ResourceAreaInfoData* area = areaOf(field, id);
  // Each battle costs an attempt and 15 points of yield, won or lost: 80, 65, 50, 35, then 20,
  // where it stays. The three regular battles end at 35.
  --field.battlesLeft;
  field.percent = std::max(field.percent - 15, 20);
  field.reports.push_back(say(player,
                              outcome.isVictory ? "You took the day at {0}. | 您在{0}得胜。"
                                                : "You were beaten at {0}. | 您在{0}战败。",
                              nameOf(player, *area)));
  // A plunder ends here: its silver was part of the offer, and the area keeps its owner.
  if (!outcome.isVictory || !occupies) return;
  area->country = static_cast<i16>(player.role().info.country);
  area->serverId = OWN_SERVER;
  area->ownerType = PLAYERS;
  area->battleStatus = 0;
  // Only the lord moves to the new area. The lord's former post keeps its country but has no
  // holder now, and if the lord is not in the team, nobody holds the new area either.
  for (TeamMemberInfoData& member : field.team)
    if (member.id == player.role().info.roleUUID) settleOn(player, member, *area);
  player.send(GC_SYNC_CROSS_RESOURCE_AREAS_INFO, {.areas = {*area}});
  sendTeam(player);
}

// Whether the team can attack an area from one of its own areas.
bool isInReach(Field& field, const ResourceAreaInfoData& area) {
  // Compares one axis, so diagonal neighbours count as near. The main area is stored at 5 but
  // reaches to 6, hence the extra step on its far side: a post at 7 is near it, a post at 3 is
  // not.
  auto isNear = [&](i32 from, i32 to, const ResourceAreaInfoData& post) {
    return from <= to + 1 + (post.icon == MAIN_ICON) && to <= from + 1 + (area.icon == MAIN_ICON);
  };
  // Stays true if no member holds an area. Every target is then in reach, because a team without
  // posts could not take its first one otherwise.
  bool holdsNothing = true;
  for (const TeamMemberInfoData& member : field.team)
    if (const ResourceAreaInfoData* post = areaOf(field, member.areaID)) {
      if (isNear(area.x, post->x, *post) && isNear(area.y, post->y, *post)) return true;
      holdsNothing = false;
    }
  return holdsNothing;
}

// Checks the target and makes the offer. It spends no attempt itself; settle does that through
// onEnd.
void fight(Session& player, i32 id, i32 battleType) {
  Field& field = fieldOf(player);
  const ResourceAreaInfoData* area = areaOf(field, id);
  if (!area) return;
  if (field.state == PREPARATION)
    return tell(player, "The war begins once your team is saved. | 保存战队后方可开战。");
  if (field.battlesLeft < 1) return tell(player, "You have no battles left. | 战斗次数已用完。");
  if (!isInReach(field, *area))
    return tell(player,
                "Your team can only attack what lies beside its own areas. | 只能进攻战队领地周边的区域。");
  if (peaceOf(player, *area) > 0)
    return tell(player, "This area is still protected. | 该区域仍处于保护时间。");
  // Every other battle type counts as plunder, which offers silver instead of the area.
  const bool occupies = battleType == BattleType::BATTLE_TYPE_RESBATTLE_ZL;
  // The number for the enemies rises from 13 at level 1 to 40 in the main area. onEnd copies the
  // id and the choice, because the locals of this call are gone when the battle ends.
  offerBattle(player,
              {.type = battleType,
               .name = nameOf(player, *area),
               .terrain = area->areaType,
               .enemies = anyTroop(player, 3, 10 + 3 * area->level),
               .rewards = occupies ? List<BonusInfoData>()
                                   : List<BonusInfoData>{{CapitalType::SILVER, 1000 * area->level}},
               .onEnd = [=](Session& lord, const Outcome& outcome) { settle(lord, id, occupies, outcome); }});
}

// ---- what mines and days bring

List<BonusInfoData> dailyReward() {
  return {{CapitalType::SILVER, 8000},
          {CapitalType::COUPON, 10},
          itemBonus(ItemId::REFINING_STONE, 3),
          itemBonus(ItemId::CHEST)};
}
// bonuses is a copy, so the caller's list is not multiplied. times is 1 for a free claim and 2 for
// a bought one.
void pay(Session& player, List<BonusInfoData> bonuses, i32 times) {
  for (BonusInfoData& bonus : bonuses) bonus.bonusValue *= times;
  reward(player, bonuses);
}

// Returns the yield of one member's mine, or of all mines when no id is given. A mine is full after an hour.
List<BonusInfoData> gathered(Session& player, Long memberId, bool isTaken) {
  Field& field = fieldOf(player);
  List<BonusInfoData> sum;
  for (TeamMemberInfoData& member : field.team) {
    if (member.isCanExploit == 0 || (memberId && member.id != memberId)) continue;
    const ResourceAreaInfoData* post = areaOf(field, member.areaID);
    if (!post) continue;
    for (BonusInfoData bonus : yieldOf(*post)) {
      // A level 3 area at 65 percent gives 3000 * 65 / 100 = 1950 silver. The percentage at the
      // time of collecting counts, not the one at which the mine filled up.
      bonus.bonusValue = bonus.bonusValue * field.percent / 100;  // each battle reduces the yield
      // Merges the mines by type, so that the player sees one entry each for silver, wood and
      // food.
      auto same = std::ranges::find(sum, bonus.bonusType, &BonusInfoData::bonusType);
      same == sum.end() ? sum.push_back(bonus) : void(same->bonusValue += bonus.bonusValue);
    }
    // A preview changes nothing. Taking empties the mine and starts the wait that goOn checks.
    if (!isTaken) continue;
    member.isCanExploit = 0;
    field.mines[member.id].set(player, HOUR);
  }
  return sum;
}

bool hasGathered(Session& player, Long memberId) {
  const bool hasSome = !gathered(player, memberId, false).empty();
  if (!hasSome) tell(player, "Nothing has been gathered yet. | 暂无可收取的产出。");
  return hasSome;
}

// The check uses a preview, because taking empties the mines: a second call with true would find
// nothing to pay.
void collect(Session& player, Long memberId, i32 times) {
  if (!hasGathered(player, memberId)) return;
  pay(player, gathered(player, memberId, true), times);
  sendTeam(player);
}

// Returns the member who holds the area in the parameters of a purchase.
const TeamMemberInfoData* holderOf(Session& player, const List<i32>& parameters) {
  const auto& team = fieldOf(player).team;
  // Without parameters the search is for 0, which can only match a member without an area. Such a
  // member has gathered nothing, so the purchase gets no price.
  const auto member =
      std::ranges::find(team, parameters.empty() ? 0 : parameters[0], &TeamMemberInfoData::areaID);
  return member == team.end() ? nullptr : &*member;
}

void tellDaily(Session& player) {
  Field& field = fieldOf(player);
  player.send(GC_SYNC_CROSS_RESOURCE_DAILY_REWARD,
              {.canReceive = field.dailyWaits, .countdown = milliseconds(field.nextReward.left(player))});
}

void collectDaily(Session& player, i32 times) {
  Field& field = fieldOf(player);
  // Clears the flag before paying, so a repeated claim stops here until goOn sets the flag again
  // after eight hours.
  if (!std::exchange(field.dailyWaits, false)) return;
  pay(player, dailyReward(), times);
  field.nextReward.set(player, UNTIL_NEXT_REWARD);
  tellDaily(player);
}

void answerRewards(GameServer& server) {
  // As constants, the prices can be used in the lambdas below without being captured.
  constexpr i32 DAILY_PRICE = 20, MINE_PRICE = 10, ALL_PRICE = 30;
  server.on(CG_CROSS_RESOURCE_REQ_DAILY_BONUS_PANEL, [](Session& player) {
    player.send(GC_CROSS_RESOURCE_DEBONUS_PANEL,
                {.panelType = DAILY, .cost = DAILY_PRICE, .bonuses = dailyReward()});
  });
  server.on(CG_CROSS_RESOURCE_REQ_EXPLOIT_BONUS_PANEL, [](Session& player, Long member) {
    player.send(GC_CROSS_RESOURCE_DEBONUS_PANEL,
                {.panelType = ONE_MINE, .cost = MINE_PRICE, .bonuses = gathered(player, member, false)});
  });
  server.on(CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS_PANEL, [](Session& player) {
    player.send(GC_CROSS_RESOURCE_DEBONUS_PANEL,
                {.panelType = ALL_MINES, .cost = ALL_PRICE, .bonuses = gathered(player, {}, false)});
  });
  server.on(CG_CROSS_RESOURCE_REQ_DAILY_BONUS, [](Session& player) { collectDaily(player, 1); });
  server.on(CG_CROSS_RESOURCE_REQ_EXPLOIT_BONUS,
            [](Session& player, Long member) { collect(player, member, 1); });
  server.on(CG_CROSS_RESOURCE_REQ_ALL_EXPLOIT_BONUS, [](Session& player) { collect(player, {}, 1); });
  server.sells(
      ConsumeType::RESOURCE_BATTLE_REWARD,
      [](Session& player) {
        if (fieldOf(player).dailyWaits) return DAILY_PRICE;
        return refuse(player, "You have already claimed it. | 奖励已领取。");
      },
      [](Session& player) { collectDaily(player, 2); });
  server.sells(
      ConsumeType::RESOURCE_BATTLE_YJ,
      [](Session& player) { return hasGathered(player, {}) ? ALL_PRICE : -1; },
      [](Session& player) { collect(player, {}, 2); });
  server.sells(
      ConsumeType::RESOURCE_BATTLE_DOUBLE,
      [](Session& player, const List<i32>& parameters) {
        const TeamMemberInfoData* member = holderOf(player, parameters);
        return member && hasGathered(player, member->id) ? MINE_PRICE : -1;
      },
      [](Session& player, const List<i32>& parameters) {
        // The holder is not tested here: this relies on the price function above having found one.
        collect(player, holderOf(player, parameters)->id, 2);
      });
}

// ---- the stages and the war team

void tellStage(Session& player) {
  Field& field = fieldOf(player);
  const i32 now = PREPARATION + field.phases.now(player);
  // Stores the new state and compares it with the old one in a single step. goOn can therefore
  // call this repeatedly, and each change is still sent once.
  if (std::exchange(field.state, now) == now) return;
  player.send(GC_SYNC_CROSS_RESOURCE_STATE,
              {.state = now, .leftTime = milliseconds(field.phases.left(player))});
  // A new preparation restores the attempts and the yield and clears the reports. The map, the
  // posts and the peace stay as they are.
  if (now == PREPARATION) {
    field.battlesLeft = BATTLES;
    field.percent = FULL;
    field.reports.clear();
  }
  sendExtract(player);  // the protection and the number of battles have changed, too
}

void sendOfficials(Session& player) {
  List<CrossResourceOfficalRankInfoData> officials;
  auto add = [&](const TeamMemberInfoData& member) {
    // Ranks count from 1 in the order of adding. The grade rises at every third rank: ranks 1 and
    // 2 have grade 1, ranks 3 to 5 grade 2, and rank 10 grade 4.
    const auto rank = static_cast<i16>(officials.size() + 1);
    officials.push_back({.id = member.id,
                         .rank = rank,
                         .level = static_cast<i16>(member.level),
                         .playerName = member.name,
                         .grade = static_cast<i16>(1 + rank / 3),
                         .officialType = rank,
                         .icon = member.icon});
  };
  add(lordAsMember(player));
  for (i32 rival = 3; rival < 3 + OFFICIALS; ++rival) add(rivalAsMember(player, Rival{rival}));
  player.send(GC_CROSS_ADJUEST_TEAM_PANEL,
              {.battleCount = SLOTS, .members = fieldOf(player).team, .officials = officials});
}

void saveTeam(Session& player, const List<Long>& members) {
  Field& field = fieldOf(player);
  List<TeamMemberInfoData> team;
  for (Long id : members) {
    // A member who is already in the team is copied with post and mine. Anyone else, even a former
    // member, joins without an area.
    const auto held = std::ranges::find(field.team, id, &TeamMemberInfoData::id);
    // An id that is neither held nor the lord's is read as a rival: 900007 gives 7. The remainder
    // keeps the number between 0 and 99, whatever id arrives.
    const TeamMemberInfoData member =
        held != field.team.end() ? *held
        : id == player.role().info.roleUUID
            ? lordAsMember(player)
            : rivalAsMember(player, Rival{static_cast<i32>((id.value - FIRST_RIVAL_ID) % 100)});
    // Compares the id of the finished member, not the received one: 900107 also becomes rival 7
    // and must not stand beside 900007.
    if (std::ranges::count(team, member.id, &TeamMemberInfoData::id) == 0) team.push_back(member);
  }
  field.team = std::move(team);
  sendTeam(player);
  if (field.state == WAR) return tell(player, "Your war team is saved. | 战队已保存。");
  // Ends the preparation early. tellStage then has to run at once, because fight refuses until the
  // stored state has changed.
  field.phases.enter(player, WAR - PREPARATION);
  tellStage(player);
  tell(player, "Your war team is saved: the war begins! | 战队已保存，矿战开始！");
}

// Updates what depends on time, on whichever screen the player is.
void goOn(Session& player) {
  // Looks at the stored value directly, since fieldOf would create a field for a player who has
  // never used one.
  if (!player.role().features[FIELD].as<Field>()) return;
  Field& field = fieldOf(player);
  tellStage(player);
  if (!field.dailyWaits && field.nextReward.isOver(player)) {
    field.dailyWaits = true;
    tellDaily(player);
  }
  bool isFull = false;
  // Only a member with a post has a mine to refill. The team is sent once after the loop, however
  // many mines became full.
  for (TeamMemberInfoData& member : field.team)
    if (member.areaID != 0 && member.isCanExploit == 0 && field.mines[member.id].isOver(player))
      member.isCanExploit = isFull = true;
  if (isFull) sendTeam(player);
}

}  // namespace

// Builds the field if there is none, so the team war has a team even if the player never opened
// the resource map.
const List<TeamMemberInfoData>& warTeamOf(Session& player) { return fieldOf(player).team; }

ANSWERS {
  answerRewards(server);
  server.on(CG_CROSS_REQ_RESOURCE_PANEL, [](Session& player) {
    // Reports 144 cells, while the list holds 141 areas, because the main area stands for four
    // cells.
    player.send(GC_CROSS_RESOURCE_MAP_INFO,
                {.areaNum = SIDE * SIDE, .isOpen = 1, .areas = fieldOf(player).areas});
  });
  server.on(CG_CROSS_RESOURCE_EXTRACT_INFO, sendExtract);
  server.on(CG_CROSS_RESOURCE_REQ_POINT_INFO, sendPoint);
  server.on(CG_CROSS_RESOURCE_BATTLE, fight);
  server.on(CG_CROSS_RESOURCE_REQ_BATTLE_INFO_PANEL, [](Session& player) {
    // Covers the battles since the last preparation, and the reverse iterators put the latest
    // first.
    const List<Text>& reports = fieldOf(player).reports;
    player.send(GC_CROSS_RESOURCE_BATTLE_INFO,
                {.headline = say(player,
                                 "Battles fought today: <font color='#ffe377'>{0}</font> | 今日已战<font "
                                 "color='#ffe377'>{0}</font>场",
                                 reports.size()),
                 .lines = {reports.rbegin(), reports.rend()}});
  });
  server.on(CG_CROSS_REQ_ADJUEST_TEAM_PANEL, sendOfficials);
  server.on(CrossteambattleCGMessage::CG_TEAM_BATTLE_SAVE_TEAM_MEMBER, saveTeam);
  server.sells(ConsumeType::RESOURCE_BATTLE_ADDBATTLENUM, 10, [](Session& player) {
    // BATTLES is no upper limit here, but the next preparation sets the number back to 3.
    ++fieldOf(player).battlesLeft;
    sendExtract(player);
  });
  watch(server, goOn);
  server.helps[38] = {
      "Take areas on the field: whoever holds one gathers what it yields. | "
      "在资源地图上占领领地，占领者可开采其产出。",
      "Occupy an area to keep it, or plunder it for a share of its stores. | "
      "占领可持有领地，掠夺则夺取部分库存。",
      "A mine fills up again an hour after it was emptied. | 矿区开采后一小时可再次开采。",
      "Put your war team together before the war begins. | 开战前请先组建战队。"};
}

}  // namespace realm
