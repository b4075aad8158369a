// The campaign: three chapters and a branch. Each has four raids along a road, and a convoy.
#include <set>

#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/cocos.h"
#include "game/net/message/scene.h"
#include "realm/features/campaigns/mission/raids.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CocosCGMessage;
using namespace CocosGCMessage;
using namespace Roster;

// Serves the campaign to a player: the map of a chapter, battles for the raids along its road, and
// convoys whose guards are collected one at a time. Progress sits in one Campaign record per
// player, which campaignOf fetches and sets up on first use. raidBefore defines the order of the
// raids, and isOpen and nextRaid follow it. offerRaid builds a battle from the CHAPTERS table, and
// its callback records a victory in cleared; collect does the same once the last guard is in.
constexpr i32 PASS = 3, ROAD = 4, CONVOY = 5;
constexpr i32 LAST_CHAPTER = 3, BRANCH = 4, BRANCHES_OFF = 1, RESET_GOLD = 10, GUARDS = 4;
// Level of the last chapter for players who have just completed the previous one.
constexpr i32 RIVER_OF_NEWCOMERS = 18;
// The level of their enemies there is higher by this number, and so is that of the branch's above the player's.
constexpr i32 NEWCOMERS_LEAD = 2, BANDITS_LEAD = 3;
constexpr Point PLACES[] = {{210, 470}, {420, 310}, {660, 470}, {930, 380}, {700, 250}};
constexpr i32 ICONS[] = {61, 5, 3, 4, 1};

// A chapter is found at its id less one, so the order of the entries is part of the raid ids.
// Lengthening generals also adds an enemy to each battle of the chapter, because enemiesAt fills
// up to that size.
const struct Chapter {
  const char* name = nullptr;
  i32 level;       // of the first raid
  i32 enemyLevel;  // one less in the first raid; 0: as high as that of the raid
  // Who holds the third and the last raid. The last of them joins the victor. All raids have as many enemies.
  List<i32> atPass, generals;
  const char* raids[CONVOY];
} CHAPTERS[] = {{"The Yellow Turbans | 黄巾之乱",
                 1,
                 0,
                 {LIAO_HUA, ZHANG_JIAO},
                 {ZHANG_JIAO, MA_CHAO},
                 {"Rebel Camp | 黄巾营寨", "Daxing Woods | 大兴山林", "Changshe Pass | 长社隘口",
                  "Guangzong | 广宗", "Grain Convoy | 运粮队"}},
                {"Against the Tyrant | 讨伐董卓",
                 10,
                 15,
                 {ZHANG_LIAO, DONG_ZHUO, LU_BU},
                 {DIAOCHAN, ZHANG_LIAO, DONG_ZHUO, LU_BU},
                 {"Suanzao Camp | 酸枣大营", "Xingyang Woods | 荥阳林", "Hulao Pass | 虎牢关",
                  "Luoyang | 洛阳", "Treasure Train | 珍宝车队"}},
                {"Fire on the River | 赤壁烽火",
                 58,
                 68,
                 {ZHANG_LIAO, XU_CHU, CAO_CAO},
                 {XIAHOU_DUN, ZHANG_LIAO, XU_CHU, CAO_CAO},
                 {"Xiakou Camp | 夏口大营", "Wulin | 乌林", "Huarong Trail | 华容道", "Jiangling | 江陵",
                  "Arrow Boats | 草船"}},
                {"Bandits of the Hills | 黑山贼寇",
                 5,
                 0,
                 {},
                 {LIAO_HUA, HUANG_ZHONG},
                 {"Outpost | 前哨", "Black Forest | 黑松林", "Eagle's Gap | 鹰嘴崖", "Bandit Keep | 黑山寨",
                  "Hidden Hoard | 藏宝洞"}}};

struct Campaign {
  std::set<i32> cleared;
  std::map<i32, std::set<i32>> collected;  // collected guards of each convoy
  // 0 marks a record that campaignOf has not set up yet; later it is the id of the chapter on
  // screen.
  i32 shown = 0;
};

Campaign& campaignOf(Session& player) {
  Campaign& campaign = kept<Campaign>(player, "campaign");
  if (campaign.shown != 0) return campaign;
  campaign.shown = 1;
  // Players of level 10 or more begin with three raids behind them, which makes 104 their next
  // one. This runs once, since shown is no longer 0 afterwards.
  if (player.number(RoleProperties::ROLEBASE_LEVEL) >= CHAPTERS[1].level) campaign.cleared = {101, 102, 103};
  return campaign;
}

bool isChapter(i32 id) { return id >= 1 && id <= BRANCH; }
// Raids on the road rise by one level each, while a convoy has the level of its chapter's first
// raid: 203 is level 12 and 205 is level 10. For a newcomer 304 is level 21 instead of 61.
i32 levelOf(Session& player, i32 raid) {
  const i32 chapter = raid / 100, number = raid % 100;
  const i32 first =
      chapter == LAST_CHAPTER && isNewcomer(player) ? RIVER_OF_NEWCOMERS : CHAPTERS[chapter - 1].level;
  return first + (number == CONVOY ? 0 : number - 1);
}

// isFirst is 1 or 0 and is subtracted as a number: raid 201 has enemies of level 14, and 202 to
// 204 have 15. A newcomer meets level 19 in raid 301 and 20 after it.
i32 enemyLevelOf(Session& player, i32 raid) {
  const i32 chapter = raid / 100, level = CHAPTERS[chapter - 1].enemyLevel, isFirst = raid % 100 == 1;
  if (chapter == BRANCH) return player.number(RoleProperties::ROLEBASE_LEVEL) + BANDITS_LEAD;
  if (chapter == LAST_CHAPTER && isNewcomer(player)) return RIVER_OF_NEWCOMERS + NEWCOMERS_LEAD - isFirst;
  return level == 0 ? levelOf(player, raid) : level - isFirst;
}

// Returns 0 for raid 101, which has nothing before it. A convoy depends on the second raid, so 105
// follows 102. The first raid of a later chapter follows the last one on the previous road: 201 -
// 101 + 4 = 104. The branch starts after 102.
i32 raidBefore(i32 raid) {
  const i32 chapter = raid / 100, number = raid % 100;
  if (number > 1) return number == CONVOY ? chapter * 100 + 2 : raid - 1;
  return chapter == 1 ? 0 : chapter == BRANCH ? BRANCHES_OFF * 100 + 2 : raid - 101 + ROAD;
}

// The range is checked before raidBefore splits the id. Id 1, which sendChapter builds for a
// chapter without a branch, is refused here because its chapter is 0.
bool isOpen(Session& player, i32 raid) {
  if (!isChapter(raid / 100) || raid % 100 < 1 || raid % 100 > CONVOY) return false;
  return raidBefore(raid) == 0 || isRaidCleared(player, raidBefore(raid));
}

// The id must name an existing raid, since both of its parts are used as indexes. offerRaid takes
// the hero to award from dropHeroHeadIcon and the level from unlockLevel, so these two are more
// than display values.
RaidInfoData raidOf(Session& player, i32 id) {
  const Chapter& chapter = CHAPTERS[id / 100 - 1];
  const i32 number = id % 100;
  return {.raidName = nameOfRaid(player, id),
          .raidID = id,
          .previousRaidID = raidBefore(id),
          .finished = isRaidCleared(player, id),
          .unlocked = isOpen(player, id),
          .unlockLevel = static_cast<i16>(levelOf(player, id)),
          .raidIcon = ICONS[number - 1],
          .outputIcon = number == CONVOY ? CapitalType::FOOD : 0,
          .raidType = static_cast<i16>(number == CONVOY ? 3 : 1),
          .positionX = static_cast<i16>(PLACES[number - 1].x),
          .positionY = static_cast<i16>(PLACES[number - 1].y),
          .difficulty = static_cast<i16>(number == CONVOY ? 1 : number),
          .dropHeroHeadIcon = number == ROAD ? chapter.generals.back() : 0,
          .extraInfo = number == CONVOY ? writeJson(Value::table({{"cost", RESET_GOLD}})) : ""};
}

// Each raid gives silver, wood, and a material for weapons or heroes.
List<BonusInfoData> rewardsOf(Session& player, i32 raid) {
  constexpr i16 STEEL = CapitalType::PURIFIED_STEEL, SOULS = CapitalType::GENERAL_SOUL,
                ORDNANCE = CapitalType::ORDNANCE, BLADES = CapitalType::WEAPON_SOUL,
                CHARMS = CapitalType::WEAPON_CHARM, WRITS = CapitalType::ASCENSION_WRIT;
  // One row per chapter and one column per raid on the road, with none for a convoy. Raid 203 has
  // level 12 and gives 6000 silver, 2400 wood and 80 of the third material in the second row.
  constexpr i16 SPOILS[][ROAD] = {{STEEL, ORDNANCE, SOULS, BLADES},
                                  {CHARMS, STEEL, WRITS, CapitalType::WAKEN_TOKEN},
                                  {ORDNANCE, SOULS, STEEL, WRITS},
                                  {BLADES, CHARMS, ORDNANCE, STEEL}};
  const i32 chapter = raid / 100, level = levelOf(player, raid);
  List<BonusInfoData> rewards{{CapitalType::SILVER, 500 * level},
                              {CapitalType::WOOD, 200 * level},
                              {SPOILS[chapter - 1][raid % 100 - 1], 40 + 20 * chapter}};
  if (raid == BLUEPRINT_RAID) rewards.push_back(itemBonus(WEAPON_BLUEPRINT));
  return rewards;
}

void sendChapter(Session& player, i32 id, i32 raid) {
  Campaign& campaign = campaignOf(player);
  // Without a valid chapter the request falls back on that of the raid, then on the chapter shown
  // last, which is at least 1 once campaignOf has run.
  if (!isChapter(id)) id = isChapter(raid / 100) ? raid / 100 : campaign.shown;
  campaign.shown = id;
  auto nameOf = [&](i32 chapter) { return chapter == 0 ? Text() : say(player, CHAPTERS[chapter - 1].name); };
  // 0 stands for no such chapter, and nameOf turns it into an empty text.
  const i32 previous = id == BRANCH ? BRANCHES_OFF : id - 1, next = id < LAST_CHAPTER ? id + 1 : 0;
  const i32 branch = id == BRANCHES_OFF ? BRANCH : 0;
  RaidChapterInfoData chapter{.isBranch = id == BRANCH,
                              .previousChapterName = nameOf(previous),
                              .previousChapterID = previous,
                              .previousBackgroundImage = previous,
                              .nextChapterName = nameOf(next),
                              .nextChapterID = next,
                              .nextBackgroundImage = next,
                              .chapterID = id,
                              .chapterName = nameOf(id),
                              .backgroundImage = id,
                              .branchChapterName = nameOf(branch),
                              .branchChapterUnlocked = isOpen(player, branch * 100 + 1),
                              .branchChapterID = branch,
                              .branchChapterChallenged = isRaidCleared(player, branch * 100 + 1),
                              .finished = isRaidCleared(player, id * 100 + ROAD)};
  for (i32 number = 1; number <= CONVOY; ++number) chapter.raids.push_back(raidOf(player, id * 100 + number));
  player.send(SceneGCMessage::GC_RAID_CHAPTER_INFO, {.chapterInfo = chapter});
}

// Shows where the player can earn experience: the next raid, the fog battles and the war on the map.
void guideToNextLevel(Session& player) {
  constexpr i32 WHOLE_MAP = 1;
  player.send(GC_LEVEL_UP_GUIDE, {.show = 1,
                                  .guides = {{LevelUpGuide::MISSION, nextRaid(player)},
                                             {LevelUpGuide::FOG_BATTLE, WHOLE_MAP},
                                             {LevelUpGuide::COUNTRY_BATTLE, WHOLE_MAP}}});
}

// What all of the lord's heroes have, such as his weapons, would else put him ahead of them.
void armLikeTheLord(Session& player, List<Fighter>& enemies) {
  // The bonuses of all sources add up on each enemy. hp rises along with hpMax, or the added
  // troops would be missing at the start.
  for (const auto& [source, bonus] : player.role().bonuses)
    for (Fighter& enemy : enemies) {
      enemy.atk += bonus.atk;
      enemy.defence += bonus.defence;
      enemy.info.hpMax += bonus.troops;
      enemy.info.hp += bonus.troops;
    }
}

// Others stand in for generals who serve the player already.
List<Fighter> enemiesAt(Session& player, i32 id) {
  const i32 level = enemyLevelOf(player, id);
  const Chapter& chapter = CHAPTERS[id / 100 - 1];
  List<i32> known = id % 100 == ROAD ? chapter.generals : id % 100 == PASS ? chapter.atPass : List<i32>();
  std::erase_if(known, [&](i32 general) { return findHero(player.role(), general) != nullptr; });
  List<Fighter> enemies = troop(player, known, level);
  // Asks for known.size() more than needed, to make up for known generals that turn up again and
  // are skipped. If the player has one of the three generals of raid 203, two are left, six others
  // are requested and two of them fill the four places. They go in front, so the generals stay
  // last.
  for (const Fighter& other :
       anyTroop(player, static_cast<i32>(chapter.generals.size() + known.size()), level))
    if (enemies.size() < chapter.generals.size() && std::ranges::count(known, other.heroID) == 0)
      enemies.insert(enemies.begin(), other);
  return enemies;
}

void offerRaid(Session& player, i32 id) {
  using namespace BattleType;
  constexpr i32 TERRAINS[] = {TERRAIN_PLAIN, TERRAIN_FOREST, TERRAIN_HILL, TERRAIN_CITY};
  // Convoys stop here even when they are open, because TERRAINS and SPOILS have no fifth entry.
  if (!isOpen(player, id) || id % 100 == CONVOY)
    return tell(player, "The way there is not open yet. | 此关尚未开启。");
  const RaidInfoData raid = raidOf(player, id);
  const i32 general = raid.dropHeroHeadIcon, level = raid.unlockLevel;
  List<Fighter> enemies = enemiesAt(player, id);
  if (id / 100 == BRANCH) armLikeTheLord(player, enemies);
  offerBattle(player, {.name = raid.raidName,
                       .terrain = TERRAINS[id % 100 - 1],
                       .enemies = enemies,
                       .costs = {{CapitalType::FOOD, 100 * level}},
                       .rewards = rewardsOf(player, id),
                       .onEnd = [=](Session& lord, const Outcome& outcome) {
                         if (!outcome.isVictory) return;
                         // insert tells whether the raid was new to the set, so winning a cleared
                         // raid again brings no second hero. The deed below is reported for each
                         // victory, new or not.
                         if (campaignOf(lord).cleared.insert(id).second && general != 0)
                           awardHero(lord, general, level);
                         reportDeed(lord, Deed::ClearRaid);
                       }});
}

// The guard indexes KINDS and must be from 1 to GUARDS. Guard 2 of convoy 205 carries 2000 + 1000
// = 3000 wood.
BonusInfoData loadOf(i32 raid, i32 guard) {
  constexpr i16 KINDS[GUARDS] = {CapitalType::FOOD, CapitalType::WOOD, CapitalType::SILVER,
                                 CapitalType::FOOD};
  return {KINDS[guard - 1], 1000 * (raid / 100) + 500 * guard};
}

void sendConvoy(Session& player, i32 raid) {
  constexpr const char* NAMES[GUARDS] = {"Scout | 斥候", "Carter | 车夫", "Paymaster | 账房",
                                         "Captain | 押运官"};
  List<RaidNPCInfo> guards;
  for (i32 id = 1; id <= GUARDS; ++id)
    guards.push_back({.id = id,
                      .name = say(player, NAMES[id - 1]),
                      .icon = std::to_string(20100 + id),
                      .bonusInfos = {loadOf(raid, id)},
                      .status = campaignOf(player).collected[raid].contains(id) ? 2 : 1});
  player.send(GC_RESOURCE_RAID_PANEL, {.raidID = raid, .raidNPCInfos = guards});
}

void collect(Session& player, i32 raid, i32 guard) {
  Campaign& campaign = campaignOf(player);
  // insert comes last, so that a guard is recorded only if the raid is open and the guard exists.
  // It fails for one collected before, which lets the handler of the total reward call this for
  // all guards without looking.
  if (!isOpen(player, raid) || guard < 1 || guard > GUARDS || !campaign.collected[raid].insert(guard).second)
    return;
  give(player, {loadOf(raid, guard)});
  if (campaign.collected[raid].size() == GUARDS) campaign.cleared.insert(raid);
  player.send(GC_RESOURCE_RAID_REWARD, {.raidID = raid, .rewardId = guard, .status = 2});
}

}  // namespace

Text nameOfRaid(Session& player, i32 raid) {
  return say(player, CHAPTERS[raid / 100 - 1].raids[raid % 100 - 1]);
}
bool isRaidCleared(Session& player, i32 raid) { return campaignOf(player).cleared.contains(raid); }

// Walks back from 304 until a raid is open and not above the player's level. It ends at 101 at the
// latest, which is open from the start and exempt from the level test. A player who starts at
// level 10 has cleared 103 but not 104, so the walk passes 201 and ends at 104. Convoys and the
// branch are not on this path.
i32 nextRaid(Session& player) {
  const i32 level = player.number(RoleProperties::ROLEBASE_LEVEL);
  i32 raid = LAST_CHAPTER * 100 + ROAD;
  while (!isOpen(player, raid) || (levelOf(player, raid) > level && raidBefore(raid) != 0))
    raid = raidBefore(raid);
  return raid;
}

ANSWERS {
  server.on(CG_LEVEL_UP_GUIDE, guideToNextLevel);
  server.on(SceneCGMessage::CG_REQUEST_RAID_CHAPTER_INFO, sendChapter);
  server.on(SceneCGMessage::CG_REQUEST_RAID_INFO, offerRaid);
  server.on(CG_RESOURCE_RAID_PANEL, sendConvoy);
  server.on(CG_RESOURCE_RAID_REWARD, collect);
  server.on(CG_RESOURCE_RAID_TOTAL_REWARD, [](Session& player, i32 raid) {
    for (i32 guard = 1; guard <= GUARDS; ++guard) collect(player, raid, guard);
  });
  server.sells(ConsumeType::BRANCH_RAID_RESET, RESET_GOLD, [](Session& player, const List<i32>& raids) {
    for (i32 raid : raids)
      if (campaignOf(player).collected.erase(raid) > 0) campaignOf(player).cleared.erase(raid);
    // The two zeros name no chapter, so the one on screen is sent again with its new state.
    sendChapter(player, 0, 0);
  });
}

}  // namespace realm
