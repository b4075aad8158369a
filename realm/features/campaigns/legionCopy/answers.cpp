// Dungeons for teams, and endless dungeons that restart with every round. Invited players join at once.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/module/campaigns/legionCopy/exploits.h"
#include "game/net/message/armyraid.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/features/social/mail/letters.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"

namespace realm {
namespace {

using namespace ArmyraidCGMessage;
using namespace ArmyraidGCMessage;
using namespace Roster;
using namespace ArmyRaidState;

// Keeps one Legion for each player and runs two kinds of dungeons on it. For a team dungeon,
// creating or joining a team fills members, sendTeamOut turns them into a battle and empties the
// list, a victory leaves a reward waiting, and claiming it brings exploits for the shop. Endless
// dungeons only add up kills, from which ranks and kill steps are calculated whenever they are
// needed. Two watchers drive the rest: beginRound pays the ranks and clears the round, setOut
// starts the teams led by others.
constexpr i32 THE_LORD = -1, OWN_TEAM = 100, TEAM_SIZE = 3, SECONDS_TO_GATHER = 20, OPEN_TEAMS = 3,
              PASS_COPIES = 5, KILL_STEPS = 4;

// The id of a dungeon is its position, starting with 1. The dungeons for teams come first.
constexpr struct Copy {
  const char* name = nullptr;
  // The level is both the least the player needs and the strength asked for when the enemies are
  // made. The general gives the icon.
  i32 general, level;
} COPIES[] = {{"Western Riders | 西凉铁骑", MA_CHAO, 30}, {"Dingjun Mountain | 定军山", HUANG_ZHONG, 40},
              {"River Fleet | 江东水师", ZHOU_YU, 50},    {"White Gate | 白门楼", LU_BU, 60},
              {"Bronze Sparrow | 铜雀台", CAO_CAO, 70},   {"Stone Maze | 八阵图", ZHUGE_LIANG, 30},
              {"Endless Tide | 无尽怒潮", SUN_QUAN, 50},  {"Sea of Spears | 枪林箭海", ZHAO_YUN, 80}};

struct Legion {
  Period round{4 * 3600};
  // A joined team has the number of its dungeon and of its captain, 1 to 3; a team of the player's
  // own has OWN_TEAM.
  i32 teamId = 0, templateId = 1, captain = THE_LORD;
  // THE_LORD among them is the player. An empty list means no team, whatever teamId and captain
  // still say.
  List<i32> members;  // numbers of rivals
  Wait patience;      // time until another captain starts
  // Both are keyed by dungeon id. Reading a missing id with [] adds it with 0, which means no
  // kills, or a dungeon that is simply open.
  std::map<i32, i32> states, kills;
  List<Long> order;  // the player's heroes
  // invited counts all invitations, not the present guests, and so picks the next rival.
  i32 exploits = 0, invited = 0;
};
// The 12000 kills belong to dungeon 6: enough for its first kill step, but fewer than any of its
// ten rivals has, so the player begins as eleventh.
const Legion BEGUN{.kills = {{PASS_COPIES + 1, 12'000}}, .exploits = 350};

Legion& legionOf(Session& player) { return keptFrom(player, "legionCopy", BEGUN); }
// An id out of range gives the nearest dungeon instead of reading outside the table: 0 gives the
// first, 99 the last.
const Copy& copyOf(i32 id) { return COPIES[std::clamp<i32>(id, 1, std::size(COPIES)) - 1]; }
i32 exploitsOf(i32 id) { return 50 * id; }
// The level comes first: below it a dungeon is locked whatever is recorded. max lifts a missing
// entry to OPEN, so the states that follow OPEN must have higher numbers.
i32 stateOf(Session& player, i32 id) {
  return player.number(RoleProperties::ROLEBASE_LEVEL) < copyOf(id).level
             ? LOCKED
             : std::max(legionOf(player).states[id], OPEN);
}

// Rivals get made-up ids, such as 900011 for rival 11. memberOf finds the way back by comparing
// the same text, so both must use this function.
Long idOf(Session& player, i32 member) {
  return member == THE_LORD ? player.role().info.roleUUID : Long::of(900'000 + static_cast<u64>(member));
}
Text nameOf(Session& player, i32 member) {
  return member == THE_LORD ? player.role().info.name : Rival{member}.name(player);
}
// Gives THE_LORD for the player's own id and also for one that nobody in the team has. Callers
// cannot tell the two apart.
i32 memberOf(Session& player, const Text& charId) {
  for (i32 member : legionOf(player).members)
    if (idOf(player, member).toString() == charId) return member;
  return THE_LORD;
}

List<Hero> heroesOf(Session& player, i32 member) {
  List<Hero> heroes;
  if (member != THE_LORD) {
    // A rival has two heroes, nine places apart in the roster: rival 1 gets those at 1 and 10. The
    // remainder wraps large numbers round to the start.
    for (i32 i = 0; i < 2; ++i)
      heroes.push_back(makeHero(roster()[static_cast<std::size_t>(member + 9 * i) % roster().size()].heroID,
                                Rival{member}.level()));
    return heroes;
  }
  for (const Hero* hero : fightingHeroes(player.role())) heroes.push_back(*hero);
  // The sort key is the hero's place in the saved order. Heroes not found there all get its end,
  // so they come last and keep their sequence. The order is captured by reference because places
  // can only be compared within one and the same list.
  std::ranges::stable_sort(heroes, {}, [&order = legionOf(player).order](const Hero& hero) {
    return std::ranges::find(order, hero.uuid);
  });
  return heroes;
}

List<ArmyRaidMenuMsgModelData> menuOf(Session& player, i32 first, i32 last) {
  List<ArmyRaidMenuMsgModelData> menu;
  // Team dungeons are listed only while open, so not when locked, waiting for a claim or done.
  // Endless ones are listed whatever the player's level.
  for (i32 id = first; id <= last; ++id)
    if (id > PASS_COPIES || stateOf(player, id) == OPEN) menu.push_back({id, say(player, copyOf(id).name)});
  return menu;
}

void sendPanel(Session& player) {
  List<ArmyRaidInfoData> copies;
  for (i32 id = 1; id <= PASS_COPIES; ++id)
    copies.push_back({.templateId = id,
                      .name = say(player, copyOf(id).name),
                      .iconId = copyOf(id).general,
                      .state = stateOf(player, id),
                      .level = copyOf(id).level,
                      .armyExploitNum = exploitsOf(id)});
  player.send(GC_ARMY_RAID_PANEL, {.infos = copies,
                                   .leftTime = legionOf(player).round.left(player),
                                   .tips = say(player, "The legion rests at the weekend. | 周末军团休整。")});
}

bool isOwnTeam(Session& player, i32 teamId) {
  // The list is checked too, because teamId keeps its old value after the team is left.
  return !legionOf(player).members.empty() && legionOf(player).teamId == teamId;
}

// The player's own team comes first.
void sendTeams(Session& player) {
  const Legion& legion = legionOf(player);
  List<ArmyRaidTeamData> teams;
  auto add = [&](i32 teamId, i32 templateId, i32 captain, std::size_t members) {
    teams.push_back({.teamId = teamId,
                     .templateId = templateId,
                     .templateName = say(player, copyOf(templateId).name),
                     .templateLevel = copyOf(templateId).level,
                     .charName = nameOf(player, captain),
                     .curNum = static_cast<i32>(members),
                     .maxNum = TEAM_SIZE});
  };
  // The player's team is shown with its real size. An open team uses one number for team, dungeon
  // and captain; it is left out if the player has joined it, so after joining 2 the rows are 2, 1,
  // 3.
  if (!legion.members.empty()) add(legion.teamId, legion.templateId, legion.captain, legion.members.size());
  for (i32 id = 1; id <= OPEN_TEAMS; ++id)
    if (!isOwnTeam(player, id)) add(id, id, id, 1);
  player.send(GC_ARMY_RAID_TEAM_PANEL, {.infos = teams});
}

void sendTeam(Session& player) {
  const Legion& legion = legionOf(player);
  const RoleInfoData& lord = player.role().info;
  List<ArmyRaidMemberData> members;
  // The ids sent here come back as text when a member is kicked out, moved or looked at.
  for (i32 member : legion.members)
    members.push_back({.charId = idOf(player, member).toString(),
                       .charName = nameOf(player, member),
                       .charIconId = member == THE_LORD ? lord.icon : Rival{member}.portrait(),
                       .level = member == THE_LORD ? lord.level : Rival{member}.level()});
  player.send(GC_ARMY_RAID_TEAM_INFO, {.teamId = legion.teamId,
                                       .leaderId = idOf(player, legion.captain).toString(),
                                       .templateId = legion.templateId,
                                       .infos = members});
}

// members must not be empty: the first of them becomes the captain.
void enterTeam(Session& player, i32 teamId, i32 templateId, List<i32> members) {
  Legion& legion = legionOf(player);
  legion.teamId = teamId;
  legion.templateId = templateId;
  // Has to come before the move, which takes the list away.
  legion.captain = members.front();
  legion.members = std::move(members);
  sendTeam(player);
}

void leaveTeam(Session& player) {
  // Clearing the members is enough to end the team, since isOwnTeam and setOut both look at them
  // first.
  legionOf(player).members.clear();
  tell(player, "You have left the team. | 您已离开队伍。");
}

void sendHeroes(Session& player, const Text& charId, bool asLineUp) {
  const i32 member = memberOf(player, charId);
  List<ArmyRaidMemberHeroData> heroes;
  List<BattleRoleInfoData> roles;
  List<Long> uuids;
  for (const Hero& hero : heroesOf(player, member)) {
    // The figure is used without a check, so each hero must be one that findFigure knows.
    heroes.push_back({.heroName = say(player, findFigure(hero.heroID)->name),
                      .heroIconId = hero.heroID,
                      .herolevel = hero.level});
    roles.push_back(roleOf(fighterOf(player, hero, {}, 0)));
    uuids.push_back(hero.uuid);
  }
  // The short answer repeats the id as it was asked for. The line-up answer sends the id of the
  // member found, along with the battle roles and a mark for the player himself.
  if (!asLineUp)
    return player.send(GC_ARMY_RAID_TEAM_MEMBER_HEROS,
                       {.charId = charId, .charName = nameOf(player, member), .infos = heroes});
  player.send(GC_ARMY_RAID_NEW_TEAM_MEMBER_HEROS,
              {.charId = idOf(player, member),
               .charName = nameOf(player, member),
               .infos = heroes,
               .roles = roles,
               .heroUUIDs = uuids,
               .extraInfo = writeJson(Value::table({{"isSelf", member == THE_LORD ? 1 : 0}}))});
}

void sendTeamOut(Session& player, i32 id) {
  // The id may come straight from a request, so endless dungeons and unknown numbers are dropped
  // here.
  if (id < 1 || id > PASS_COPIES) return;
  Battle battle{.type = BattleType::BATTLE_TYPE_LEGION_PASS,
                .name = say(player, copyOf(id).name),
                .enemies = anyTroop(player, id + 1, copyOf(id).level),
                .onEnd = [id](Session& lord, const Outcome& outcome) {
                  // Only an open dungeon gets a reward. Winning again while the reward waits or
                  // after it is claimed changes nothing, so each pays once a round.
                  if (outcome.isVictory && stateOf(lord, id) == OPEN)
                    legionOf(lord).states[id] = REWARD_WAITS;
                }};
  // Members before the lord fight as allies, those after him as the rearguard. The pointer leads
  // into battle, so it must not be used once battle is moved at the end.
  List<Fighter>* place = &battle.allies;
  // exchange empties the team as the battle is made up, while the loop goes over the former list.
  // Without this, setOut would find the team still waiting.
  for (i32 member : std::exchange(legionOf(player).members, {})) {
    if (member == THE_LORD) {
      place = &battle.rearguard;
      continue;
    }
    for (const Hero& hero : heroesOf(player, member))
      place->push_back(fighterOf(player, hero, nameOf(player, member), Rival{member}.country()));
  }
  List<Long> own;
  // heroesOf puts the player's heroes into the saved order, and the battle is started with them in
  // it.
  for (const Hero& hero : heroesOf(player, THE_LORD)) own.push_back(hero.uuid);
  startBattle(player, std::move(battle), own);
}

List<ArmyRaidUnlimitRankMsgModelData> ranksOf(Session& player, i32 id) {
  constexpr const char* COUNTRIES[] = {"Wei | 魏", "Shu | 蜀", "Wu | 吴"};
  const RoleInfoData& lord = player.role().info;
  List<ArmyRaidUnlimitRankMsgModelData> ranks;
  auto add = [&](i32 country, const Text& name, i32 level, i32 kills) {
    // The rank stays 0 until all rows are sorted. The remainder keeps the country's index within
    // the three names, so country 4 would be shown as Wei.
    ranks.push_back({.rank = 0,
                     .countryType = country,
                     .name = name,
                     .level = level,
                     .killValue = kills,
                     .countryName = say(player, COUNTRIES[(country - 1) % 3])});
  };
  // The dungeon id shifts the choice, so the dungeons have different sets of rivals. Their kills
  // go from 20000 to 200000.
  for (i32 i = 1; i <= 10; ++i) {
    const Rival rival{i + id};
    add(rival.country(), rival.name(player), rival.level(), 20'000 * i);
  }
  // Without kills the lord gets no row, and rankOf then gives 0. Added last before a stable sort,
  // he stands behind a rival with equal kills; with 50000 he is ninth.
  if (const i32 own = legionOf(player).kills[id]; own > 0) add(lord.country, lord.name, lord.level, own);
  std::ranges::stable_sort(ranks, std::greater(), &ArmyRaidUnlimitRankMsgModelData::killValue);
  for (i32 rank = 0; auto& row : ranks) row.rank = ++rank;
  return ranks;
}
// Finds the row by the player's name. 0 means unranked, and beginRound sends no letter for it.
i32 rankOf(Session& player, i32 id) {
  for (const auto& row : ranksOf(player, id))
    if (row.name == player.role().info.name) return row.rank;
  return 0;
}

void setOut(Session& player) {
  const Legion& legion = legionOf(player);
  // A team the player leads waits for his own request. Another captain starts when the patience
  // set on joining is over, but not while the player is watching a battle. sendTeamOut empties the
  // team, so this happens once.
  if (legion.captain != THE_LORD && !legion.members.empty() && legion.patience.isOver(player) &&
      !isWatchingBattle(player))
    sendTeamOut(player, legion.templateId);
}

void sendRanking(Session& player, i32 id) {
  // Requests for anything but an endless dungeon show the nearest one: 1 becomes 6.
  id = std::clamp<i32>(id, PASS_COPIES + 1, std::size(COPIES));
  player.send(GC_ARMY_RAID_UNLIMIT_RANK_PANEL, {.templateId = id,
                                                .menus = menuOf(player, PASS_COPIES + 1, std::size(COPIES)),
                                                .ranks = ranksOf(player, id),
                                                .myRank = rankOf(player, id),
                                                .myKillValue = legionOf(player).kills[id]});
}

// The last rank of each reward band.
constexpr i32 BANDS[] = {1, 2, 3, 10, 20, 50};
// The reward shrinks with the end of the band: 300 gold and 150000 silver for the first, 30 and
// 15000 for ranks 4 to 10. last must not be 0.
List<BonusInfoData> rewardOfBand(i32 last) {
  return {{CapitalType::GOLD, 300 / last}, {CapitalType::SILVER, 150'000 / last}, itemBonus(ItemId::CHEST)};
}

void beginRound(Session& player) {
  Legion& legion = legionOf(player);
  if (!legion.round.isNew(player)) return;
  // The letters must go out before the kills are cleared below, because the ranks are calculated
  // from them.
  for (i32 id = PASS_COPIES + 1; id <= std::ssize(COPIES); ++id) {
    // lower_bound finds the first band that ends at or after the rank: 4 falls into the band up to
    // 10, 11 into the one up to 20. With ten rivals the rank is 11 at most, so a band is always
    // found.
    if (const i32 rank = rankOf(player, id); rank > 0)
      sendLetter(player, "Legion raids | 军团副本",
                 "The round has ended, and your kills in the endless raids have earned you a place. | "
                 "本轮无尽副本已结束，特发放您的排名奖励。",
                 rewardOfBand(*std::ranges::lower_bound(BANDS, rank)));
    // Frees the claims of the four kill steps, 61 to 64 for dungeon 6, so that they can be earned
    // again.
    forgetClaims(player, "legionKills", id * 10 + 1, id * 10 + KILL_STEPS);
  }
  legion.kills.clear();
  // Only claimed dungeons open again. A reward still waiting stays and can be claimed in the new
  // round.
  std::erase_if(legion.states, [](const auto& copy) { return copy.second == DONE; });
}

GearInfoData stepOf(Session& player, i32 id, i32 step) {
  // The steps need 5000, 20000, 45000 and 80000 kills.
  const i32 needed = 5000 * step * step;
  // The claim number is made of dungeon and step, such as 63 for the third step of dungeon 6.
  // beginRound and the claim itself build it in the same way, so all three must change together.
  return {.gearId = step,
          .gearTargetNum = needed,
          .bonuses = {{CapitalType::SILVER, 8000 * step}, itemBonus(ItemId::REFINING_STONE, step)},
          .state = rewardState(player, "legionKills", id * 10 + step, legionOf(player).kills[id] >= needed)};
}

void sendSteps(Session& player, i32 id) {
  List<GearInfoData> steps;
  for (i32 step = 1; step <= KILL_STEPS; ++step) steps.push_back(stepOf(player, id, step));
  player.send(GC_ARMY_UNLIMIT_KILL_PANEL,
              {.templateId = id, .name = say(player, copyOf(id).name), .gears = steps});
}

constexpr struct Good {
  i32 item;
  i16 level;
  // The price follows from the level: 150 exploits for a good of level 30, 350 for one of level
  // 70.
  i32 exploits() const { return 5 * level; }
} GOODS[] = {{ItemId::REFINING_STONE, 30},
             {ItemId::EXP_BOOK, 40},
             {ItemId::CHEST, 50},
             {ItemId::HERO_TOKEN, 60},
             {ItemId::MASTER_CHEST, 70}};

void sendShop(Session& player) {
  List<ArmyExploitShopProductInfoData> goods;
  for (const Good& good : GOODS)
    goods.push_back({.productId = good.item,
                     .bonuse = {itemBonus(good.item)},
                     .tip = say(player, "For the legion's veterans | 军团功臣专享"),
                     .exchange = good.exploits(),
                     .availableLevel = good.level,
                     .levelAvailable = player.role().info.level >= good.level});
  player.send(GC_ARMY_EXPLOIT_SHOP_PANEL, {.armyExploit = legionOf(player).exploits, .products = goods});
}

// Goods are paid for with exploits, so the gold price is 0.
i32 offer(Session& player, const List<i32>& chosen) {
  const Good* good = std::ranges::find(GOODS, chosen.at(0), &Good::item);
  // The end must be tested before the level is read: an item that is not in the shop has no entry
  // to look at.
  if (good == std::end(GOODS) || player.role().info.level < good->level)
    return refuse(player, "Your level is too low for this. | 等级不足，无法兑换。");
  if (legionOf(player).exploits < good->exploits())
    return refuse(player, "You do not have enough exploits. | 军功不足。");
  return 0;
}
void exchange(Session& player, const List<i32>& chosen) {
  // Relies on offer having agreed to the same choice: neither the good nor the exploits are
  // checked again here.
  legionOf(player).exploits -= std::ranges::find(GOODS, chosen.at(0), &Good::item)->exploits();
  giveItem(player, chosen.at(0));
  player.send(GC_ARMY_EXPLOIT_UPDATE, {.armyExploit = legionOf(player).exploits});
}

void answerTeams(GameServer& server) {
  server.on(CG_ARMY_RAID_TEAM_PANEL, sendTeams);
  server.on(CG_ARMY_RAID_GET_RAIDS, [](Session& player) {
    player.send(GC_ARMY_RAIDS_INFOS, {.menus = menuOf(player, 1, PASS_COPIES)});
  });
  server.on(CG_ARMY_RAID_CREATE_TEAM,
            [](Session& player, i32 id) { enterTeam(player, OWN_TEAM, id, {THE_LORD}); });
  server.on(CG_ARMY_RAID_JOIN_TEAM, [](Session& player, i32 id) {
    // Asking again for the same team only shows it. The wait for the captain is not started anew.
    if (isOwnTeam(player, id)) return sendTeam(player);
    if (id < 1 || id > OPEN_TEAMS) return;
    // The team's number is also its dungeon's id, so it can be used for the level check.
    if (stateOf(player, id) == LOCKED)
      return tell(player, "Your level is too low for this raid. | 等级不足，无法参加该副本。");
    legionOf(player).patience.set(player, SECONDS_TO_GATHER);
    // The rival stands first, which makes him the captain and lets him fight before the lord.
    enterTeam(player, id, id, {id, THE_LORD});
  });
  server.on(CG_ARMY_RAID_TEAM_INVITE, [](Session& player) {
    Legion& legion = legionOf(player);
    // Guests are rivals 10 to 19 in turn, apart from the captains 1 to 3. A full team is just
    // shown again.
    if (std::ssize(legion.members) < TEAM_SIZE) legion.members.push_back(10 + legion.invited++ % 10);
    sendTeam(player);
  });
  server.on(CG_ARMY_RAID_TEAM_KICK_OUT_MEMBER, [](Session& player, i32, const Text& charId) {
    // The lord cannot be removed this way, and neither can an unknown id, for which memberOf gives
    // THE_LORD too.
    if (const i32 member = memberOf(player, charId); member != THE_LORD)
      std::erase(legionOf(player).members, member);
    sendTeam(player);
  });
  server.on(CG_ARMY_RAID_TEAM_SAVE, [](Session& player, const List<Text>& charIds) {
    // Sorts by place in the sent list; members missing from it go last. The new sequence decides
    // who fights before the lord in sendTeamOut, but the captain stays the same.
    std::ranges::stable_sort(legionOf(player).members, {}, [&](i32 member) {
      return std::ranges::find(charIds, idOf(player, member).toString());
    });
    tell(player, "{0} goes first. | 由{0}率先出战。",
         nameOf(player, charIds.empty() ? THE_LORD : memberOf(player, charIds.front())));
    sendTeam(player);
  });
  server.on(CG_ARMY_RAID_TEAM_LEAVE, leaveTeam);
  server.on(CG_ARMY_RAID_TEAM_DISMISS, leaveTeam);
  server.on(CG_ARMY_RAID_TEAM_MEMBER_HEROS,
            [](Session& player, const Text& charId) { sendHeroes(player, charId, false); });
  server.on(CG_ARMY_RAID_NEW_TEAM_MEMBER_HEROS,
            [](Session& player, const Text& charId) { sendHeroes(player, charId, true); });
  server.on(CG_ARMY_RAID_CHANGE_HEROS_ORDER, [](Session& player, const Text&, const List<Long>& order) {
    // heroesOf reads this order for the line-up shown and for the battle.
    legionOf(player).order = order;
    tell(player, "Your line-up is saved. | 出战顺序已保存。");
  });
  server.on(CG_ARMY_RAID_NORMAL_BATTLE_START, sendTeamOut);
}

void answerEndlessCopies(GameServer& server) {
  server.on(CG_ARMY_RAID_UNLIMIT_PANEL, [](Session& player) {
    List<ArmyRaidUnlimitMsgModelData> copies;
    for (i32 id = PASS_COPIES + 1; id <= std::ssize(COPIES); ++id)
      copies.push_back({.templateId = id,
                        .name = say(player, copyOf(id).name),
                        .iconId = copyOf(id).general,
                        .state = stateOf(player, id),
                        .levelCeil = copyOf(id).level + 39,
                        .levelFloor = copyOf(id).level});
    player.send(GC_ARMY_RAID_UNLIMIT_PANEL, {.copies = copies});
  });
  server.on(CG_ARMY_RAID_UNLIMIT_BATTLE_INFO, [](Session& player, i32 id) {
    offerBattle(player, {.type = BattleType::BATTLE_TYPE_LEGION_ENDLESS,
                         .name = say(player, copyOf(id).name),
                         .enemies = anyTroop(player, 12, copyOf(id).level),
                         .onEnd = [id](Session& lord, const Outcome& outcome) {
                           // Kills count whether the battle is won or lost, and they add up until
                           // beginRound clears them.
                           legionOf(lord).kills[id] += outcome.kills;
                         }});
  });
  server.on(CG_ARMY_RAID_UNLIMIT_RANK_PANEL, sendRanking);
  server.on(CG_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL, [](Session& player, i32 id) {
    List<ArmyRaidUnlimitRankRewardModelData> bands;
    // Each band starts right after the one before: exchange gives the present floor and sets the
    // next. The bands come out as 1, 2, 3, 4 to 10, 11 to 20 and 21 to 50.
    for (i32 first = 1; i32 last : BANDS)
      bands.push_back(
          {.rankFloor = std::exchange(first, last + 1), .rankCeil = last, .rewards = rewardOfBand(last)});
    player.send(GC_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL,
                {.templateId = id, .rankRewards = bands, .name = say(player, copyOf(id).name)});
  });
  server.on(CG_ARMY_UNLIMIT_KILL_PANEL, sendSteps);
  server.on(CG_ARMY_UNLIMIT_KILL_BONUS, [](Session& player, i32 id, i32 step) {
    // The limits also keep the claim number within this dungeon: step 11 of dungeon 6 would give
    // 71, which is the first step of dungeon 7.
    if (step >= 1 && step <= KILL_STEPS)
      if (const GearInfoData gear = stepOf(player, id, step); gear.state == RewardState::CLAIMABLE)
        claimOnce(player, "legionKills", id * 10 + step, gear.bonuses);
    sendSteps(player, id);
  });
}

}  // namespace

ANSWERS {
  watch(server, beginRound);
  watch(server, setOut);
  answerTeams(server);
  answerEndlessCopies(server);
  server.on(CG_ARMY_RAID_PANEL, sendPanel);
  server.on(CG_ARMY_RAID_ENTER_BATTLE,
            [](Session& player) { tell(player, "Your team is not in battle. | 您的队伍当前没有战斗。"); });
  server.on(CG_ARMY_RAID_REWARD, [](Session& player, i32 id) {
    Legion& legion = legionOf(player);
    // Marked as DONE before the exploits are added, so a second request is refused. beginRound
    // removes the mark and so opens the dungeon again.
    if (legion.states[id] == REWARD_WAITS) {
      legion.states[id] = DONE;
      legion.exploits += exploitsOf(id);
      player.send(GC_ARMY_EXPLOIT_UPDATE, {.armyExploit = legion.exploits});
    } else {
      refuse(player, "There is nothing to claim now. | 现在没有可领取的奖励。");
    }
    sendPanel(player);
  });
  server.on(CG_ARMY_EXPLOIT_SHOP_PANEL, sendShop);
  server.sells(ConsumeType::LEGION_EXPLOIT_EXCHANGE, offer, exchange);
  server.helps[85] = {
      "Up to three lords clear a raid together and earn exploits. | 至多三位主公组队通关副本，获得军功。",
      "In an endless raid only the number of kills counts. | 无尽副本以杀敌数排名。",
      "Every round ends with a letter for those who are ranked, and all raids begin anew. | "
      "每轮结束时以邮件发放排名奖励，所有副本重新开始。"};
}

}  // namespace realm
