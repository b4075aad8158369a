/*
 * Creates the heroes of a player, computes their values and reports changes to the client. A fixed
 * table supplies the base values of each figure, while the Hero records in the role hold what
 * changes during play. dataOf() combines both anew for each message, so derived values such as
 * attack or troops are not stored and cannot become stale. Most changes follow one path: alter the
 * record, send the update, then emit a signal for other features. The starting heroes are the
 * exception: they are added silently and reach the client through tellHeroes().
 */
#include "realm/server/heroes.h"

#include "engine/codec/json.h"
#include "game/constant/sex.h"
#include "game/model/capital_type.h"
#include "game/net/message/character.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/hero_places.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace HeroGCMessage;
using namespace HeroType;
using namespace Roster;
using namespace RoleProperties;

constexpr i32 WEI = 1, SHU = 2, WU = 3, QUN = 4;
// These values minus one are the indexes into ARMS.
constexpr i32 SHIELDS = 1, HORSE = 2, BOWS = 3, SPEARS = 4;
constexpr i16 HERO_ROLE = 2;  // identifies a hero in a property update
constexpr i32 FIGHTING_PLACES = 5, WAITING_PLACES = 30;

// Each text holds an English and a Chinese version, separated by a bar; say() is given the reader
// to choose for. The sex is stated just for women, the other rows rely on the default. A heroID
// must not occur twice, because findFigure() returns the first match.
constexpr Figure ROSTER[] = {
    {CAO_CAO, "Cao Cao | 曹操", SPECIAL, WEI, 6, 99, 72, HORSE, "Mandate of the Age | 号令天下"},
    {LIU_BEI, "Liu Bei | 刘备", SPECIAL, SHU, 6, 82, 73, SHIELDS, "Twin Blades | 雌雄双剑"},
    {SIMA_YI, "Sima Yi | 司马懿", MILITARY, WEI, 6, 98, 63, SPEARS, "Wolf's Gaze | 鹰视狼顾"},
    {DONG_ZHUO, "Dong Zhuo | 董卓", MILITARY, QUN, 4, 76, 86, HORSE, "Tyrant's Wrath | 暴虐"},
    {SUN_QUAN, "Sun Quan | 孙权", SPECIAL, WU, 6, 80, 68, BOWS, "Balance of Power | 制衡"},
    {GUAN_YU, "Guan Yu | 关羽", MILITARY, SHU, 6, 95, 98, HORSE, "Green Dragon | 青龙偃月"},
    {ZHANG_FEI, "Zhang Fei | 张飞", MILITARY, SHU, 5, 85, 98, SHIELDS, "Roar at the Bridge | 当阳怒吼"},
    {ZHAO_YUN, "Zhao Yun | 赵云", MILITARY, SHU, 6, 91, 96, HORSE, "Seven Charges | 七进七出"},
    {MA_CHAO, "Ma Chao | 马超", MILITARY, SHU, 5, 88, 97, HORSE, "Iron Riders | 西凉铁骑"},
    {XIAHOU_DUN, "Xiahou Dun | 夏侯惇", MILITARY, WEI, 5, 89, 90, SHIELDS, "Unflinching | 刚烈"},
    {ZHANG_LIAO, "Zhang Liao | 张辽", MILITARY, WEI, 5, 94, 92, HORSE, "Raid at Dawn | 突袭"},
    {ZHUGE_LIANG, "Zhuge Liang | 诸葛亮", MILITARY, SHU, 6, 100, 38, SPEARS, "Eight Formations | 八阵图"},
    {LU_BU, "Lü Bu | 吕布", SPECIAL, QUN, 6, 87, 100, HORSE, "Peerless | 天下无双"},
    {DIAOCHAN, "Diaochan | 貂蝉", SPECIAL, QUN, 5, 60, 36, SPEARS, "Moon Eclipsed | 闭月", Sex::WOMAN},
    {XU_CHU, "Xu Chu | 许褚", MILITARY, WEI, 4, 65, 96, SHIELDS, "Bare-Chested Fury | 裸衣"},
    {GAN_NING, "Gan Ning | 甘宁", MILITARY, WU, 5, 86, 94, BOWS, "Hundred Raiders | 百骑劫营"},
    {TAISHI_CI, "Taishi Ci | 太史慈", MILITARY, WU, 4, 82, 93, BOWS, "Unerring Arrow | 箭无虚发"},
    {LU_XUN, "Lu Xun | 陆逊", MILITARY, WU, 5, 96, 69, SPEARS, "Burning Camps | 火烧连营"},
    {LU_MENG, "Lü Meng | 吕蒙", MILITARY, WU, 4, 91, 81, SHIELDS, "Crossing in White | 白衣渡江"},
    {SUN_CE, "Sun Ce | 孙策", MILITARY, WU, 5, 92, 92, HORSE, "Little Conqueror | 小霸王"},
    {DA_QIAO, "Da Qiao | 大乔", CIVIL, WU, 4, 40, 20, SPEARS, "Calm Waters | 静水流深", Sex::WOMAN},
    {XIAO_QIAO, "Xiao Qiao | 小乔", SPECIAL, WU, 4, 52, 30, SPEARS, "Song of the River | 江东之歌",
     Sex::WOMAN},
    {SUN_SHANGXIANG, "Lady Sun | 孙尚香", SPECIAL, WU, 5, 72, 86, BOWS, "Bow at the Waist | 弓腰姬",
     Sex::WOMAN},
    {PANG_TONG, "Pang Tong | 庞统", CIVIL, SHU, 6, 85, 34, SPEARS, "Chained Ships | 连环计"},
    {JIANG_WEI, "Jiang Wei | 姜维", MILITARY, SHU, 4, 90, 89, SHIELDS, "Northern March | 九伐中原"},
    {WEI_YAN, "Wei Yan | 魏延", MILITARY, SHU, 4, 84, 92, SHIELDS, "Ziwu Valley | 子午奇谋"},
    {YUAN_SHAO, "Yuan Shao | 袁绍", MILITARY, QUN, 4, 81, 69, BOWS, "Rain of Arrows | 万箭齐发"},
    {HUA_TUO, "Hua Tuo | 华佗", SPECIAL, QUN, 5, 50, 30, SPEARS, "Five Animals | 五禽戏"},
    {MENG_HUO, "Meng Huo | 孟获", MILITARY, QUN, 3, 76, 87, SHIELDS, "Southern Horde | 南蛮入侵"},
    {ZHANG_JIAO, "Zhang Jiao | 张角", MILITARY, QUN, 3, 86, 35, SPEARS, "Yellow Sky | 黄天当立"},
    {GUO_JIA, "Guo Jia | 郭嘉", CIVIL, WEI, 6, 62, 15, SPEARS, "Ten Victories | 十胜十败"},
    {HUANG_ZHONG, "Huang Zhong | 黄忠", MILITARY, SHU, 5, 86, 93, BOWS, "Hundred Paces | 百步穿杨"},
    {HUANG_GAI, "Huang Gai | 黄盖", MILITARY, WU, 3, 79, 83, SHIELDS, "Fire Ships | 苦肉火船"},
    {XUN_YU, "Xun Yu | 荀彧", CIVIL, WEI, 5, 54, 14, SPEARS, "Full Granaries | 足食足兵"},
    {LU_SU, "Lu Su | 鲁肃", CIVIL, WU, 5, 80, 56, SPEARS, "Firm Alliance | 缔盟"},
    {ZHOU_YU, "Zhou Yu | 周瑜", MILITARY, WU, 6, 97, 71, BOWS, "Red Cliffs | 火烧赤壁"},
    {LIAO_HUA, "Liao Hua | 廖化", MILITARY, SHU, 2, 73, 76, SHIELDS, "Vanguard | 先锋"},
    {DIAN_WEI, "Dian Wei | 典韦", MILITARY, WEI, 4, 58, 95, SHIELDS, "Twin Halberds | 双铁戟"}};

// What a kind of soldier contributes to its hero. An arm with one favourable terrain leaves the
// second entry at 0.
struct Arm {
  const char* name = nullptr;
  const char* terrain = nullptr;
  i32 tactic = 0;  // with this icon the client marks the heroes to whom a battle's terrain gives an advantage
  std::array<i32, 2> terrains{};
};
// The order must match SHIELDS, HORSE, BOWS, SPEARS, since the soldier type minus one selects the
// entry.
constexpr Arm ARMS[] = {{"Shield bearers | 盾兵", "Hills | 山地", 1006, {BattleType::TERRAIN_HILL}},
                        {"Cavalry | 骑兵",
                         "Plains, woods | 平原、森林",
                         1004,
                         {BattleType::TERRAIN_PLAIN, BattleType::TERRAIN_FOREST}},
                        {"Archers | 弓兵", "Rivers | 水域", 1005, {BattleType::TERRAIN_RIVER}},
                        {"Spearmen | 枪兵", "Cities | 城池", 1007, {BattleType::TERRAIN_CITY}}};
constexpr i32 TERRAIN_BONUS = 5;  // percent for each step of quality

// The experience needed to complete a level, not a running total: level 1 takes 140, level 2 takes
// 260 and level 10 takes 4100.
i32 expFor(i32 level) { return 100 + level * level * 40; }

i32 numberOf(const Hero& hero, i32 key) {
  auto number = hero.numbers.find(key);
  return number == hero.numbers.end() ? 0 : number->second;
}

// Adds a hero without telling the client or emitting heroJoined(). The reference stays valid while
// other heroes come and go, because the heroes are kept in a list.
Hero& enlist(Role& role, i32 heroID, i32 level) {
  Hero hero = makeHero(heroID, level);
  // Waiting heroes are not counted. With five places, the fifth fighter gets order 4; the next
  // hero gets order 5 and waits, and so does each one after him while the five places stay taken.
  hero.order = static_cast<i8>(fightingHeroes(role).size());
  hero.isWaiting = hero.order >= role.numbers[ROLEBASE_MAX_HERO_COUNT];
  // A new hero appears where the first hero of the list stands. The role's own city is used just
  // for the very first one.
  hero.cityId =
      role.heroes.empty() ? static_cast<i16>(role.numbers[ROLEBASE_CITY_ID]) : role.heroes.front().cityId;
  // Gives a late arrival the bonuses that setBonusOfAll() has granted earlier.
  hero.bonuses = role.bonuses;
  return role.heroes.emplace_back(std::move(hero));
}

// Sends all numbers in one message, and none at all for a hero without numbers.
void tellNumbers(Session& player, const Hero& hero, const std::map<i32, i32>& numbers) {
  List<KeyValuePairIntData> properties;
  for (auto [key, value] : numbers) properties.push_back({key, value});
  if (properties.empty()) return;
  player.send(CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER,
              {.roleType = HERO_ROLE, .uuid = hero.uuid, .properties = properties});
}

// Unlocks adornments for all heroes.
void tellFunctions(Session& player, const std::list<Hero>& heroes) {
  List<HeroOpenFuncData> functions;
  for (const Hero& hero : heroes) functions.push_back({.heroUUID = hero.uuid, .openFunMark = 1});
  player.send(GC_HERO_OPEN_FUNC, {.funcs = functions});
}

}  // namespace

std::span<const Figure> roster() { return ROSTER; }

const Figure* findFigure(i32 heroID) {
  auto figure = std::ranges::find(ROSTER, heroID, &Figure::heroID);
  return figure == std::end(ROSTER) ? nullptr : figure;
}

// Searches by figure, while the overload with a Long searches by the unique id of one made hero.
// Both pointers become invalid when the hero is removed from the role.
Hero* findHero(Role& role, i32 heroID) {
  auto hero = std::ranges::find(role.heroes, heroID, &Hero::heroID);
  return hero == role.heroes.end() ? nullptr : &*hero;
}

Hero* findHero(Role& role, Long uuid) {
  auto hero = std::ranges::find(role.heroes, uuid, &Hero::uuid);
  return hero == role.heroes.end() ? nullptr : &*hero;
}

// The heroes come in the sequence of the role's list; their order field is not consulted.
List<Hero*> fightingHeroes(Role& role) {
  List<Hero*> fighting;
  for (Hero& hero : role.heroes)
    if (!hero.isWaiting) fighting.push_back(&hero);
  return fighting;
}

// One counter supplies both the unique id and the hiring time. Ids are therefore unique within one
// run of the server, and hiredAt gives the sequence of hiring rather than a time of day.
Hero makeHero(i32 heroID, i32 level) {
  static i32 made = 0;
  ++made;
  const Figure* figure = findFigure(heroID);
  // An unknown id is a mistake of the caller. giveHero() and awardHero() check for it before they
  // get here.
  if (!figure) throw std::logic_error("no hero of the roster: " + std::to_string(heroID));
  Hero hero{.uuid = Long(1, static_cast<u32>(made)),
            .heroID = heroID,
            .quality = figure->quality,
            .level = level,
            .hiredAt = made};
  // The extra values are sent to the client as JSON by dataOf(). They also hold the marks that
  // growthOf() counts.
  hero.extra.set("situationType", figure->force);
  hero.extra.set("hdtl", "");  // no destiny yet
  // These two heroes have a talent but no partner. They are stored as their own partner.
  if (heroID == SUN_SHANGXIANG) hero.extra.set("marId", heroID);
  if (heroID == HUA_TUO) hero.extra.set("assId", heroID);
  hero.extra.set("soulContracts", figure->quality >= 6);
  hero.extra.set("zsOpen", figure->quality >= 6);
  return hero;
}

// The reader affects just the language of the texts; the numbers are the same for everybody. At
// level 58 and quality 6, growth is 348, so the hero leads 600 + 8352 = 8952 troops before extras
// and bonuses, and matrixSoldier is a quarter of that, 2238.
Ref<HeroData> dataOf(const Session& reader, const Hero& hero) {
  // Not checked for null: makeHero() refuses figures outside the roster.
  const Figure& figure = *findFigure(hero.heroID);
  const Arm& arm = ARMS[figure.soldierType - 1];
  const i32 growth = hero.level * hero.quality;
  auto data = make<HeroData>();
  data->heroUUID = hero.uuid;
  data->heroID = data->headIconID = data->modelID = data->skillID = hero.heroID;
  data->name = say(reader, figure.name);
  data->level = static_cast<i16>(hero.level);
  data->quality = hero.quality;
  data->sex = figure.sex;
  data->skillName = say(reader, figure.skill);
  data->tacticInfos = {{.tacticId = figure.soldierType, .icon = arm.tactic, .name = data->skillName}};
  // Each step of growth adds 5 to both values, which becomes 15 attack and 10 defence below.
  data->brave = figure.brave + 5 * growthOf(hero);
  data->govern = figure.govern + 5 * growthOf(hero);
  // This pass has to come before attack and defence are computed, because they are multiples of
  // brave and govern. A bonus of 10 brave yields 30 attack, whereas 10 atk from the second pass
  // yields just 10.
  for (const auto& [source, bonus] : hero.bonuses) {
    data->brave += bonus.brave;
    data->govern += bonus.govern;
  }
  data->atk = data->brave * 3 + growth * 3 + numberOf(hero, ROLEBASE_EXTRA_ATK);
  data->defence = data->govern * 2 + growth * 2 + numberOf(hero, ROLEBASE_EXTRA_DEF);
  data->hpMax = 600 + growth * 24 + numberOf(hero, ROLEBASE_EXTRA_HP);
  for (const auto& [source, bonus] : hero.bonuses) {
    data->atk += bonus.atk;
    data->defence += bonus.defence;
    data->hpMax += bonus.troops;
  }
  // Losses are stored instead of the remaining troops, so a changed maximum needs no correction of
  // the record. When a bonus ends, the losses can exceed the new maximum; the result then stays at
  // 0.
  data->hp = std::max(0, data->hpMax - hero.losses);
  data->matrixSoldier = data->hpMax / 4;
  data->block = hero.quality;
  data->expMax = expFor(hero.level);
  data->currentExp = hero.exp;
  data->soldierType = figure.soldierType;
  data->soldierName = say(reader, arm.name);
  data->recruitCostGrain = hero.losses / 2;
  data->cityID = hero.cityId;
  data->heroState = hero.state;
  data->order = hero.order;
  data->hireDateInSeconds = hero.hiredAt;
  data->terrainTalentName = say(reader, arm.terrain);
  // Must agree with terrainBonus(), which computes the same percentage.
  data->terrainTalentSuffix = " +" + std::to_string(hero.quality * TERRAIN_BONUS) + "%";
  data->terrainTalentDesc = say(reader, "Attacks harder on this ground. | 在此地形作战时攻击提升。");
  data->extraInfo = writeJson(hero.extra);
  return data;
}

// Returns percent. Cavalry of quality 6 gets 30 on plains and in woods, and 0 elsewhere.
i32 terrainBonus(i32 soldierType, i32 quality, i32 terrain) {
  return std::ranges::count(ARMS[soldierType - 1].terrains, terrain) > 0 ? quality * TERRAIN_BONUS : 0;
}

// Returns null for an unknown figure. A hero who already serves is returned as he is: his level is
// not raised, and neither a message nor a signal follows.
Hero* giveHero(Session& player, i32 heroID, i32 level) {
  if (!findFigure(heroID)) return nullptr;
  if (Hero* known = findHero(player.role(), heroID)) return known;
  Hero& hero = enlist(player.role(), heroID, level);
  if (hero.isWaiting)
    player.send(GC_WAITING_HERO_ADD, {.hero = dataOf(player, hero)});
  else
    player.send(GC_HERO_ADD, {.hero = dataOf(player, hero)});
  tellFunctions(player, {hero});
  // Comes after the add message so that the client already knows the hero when listeners send
  // something about him. What they change is not part of that message, so they have to report it
  // themselves.
  heroJoined()(player, hero);
  return &hero;
}

// Shows the announcement without giving the hero. The window gets one of two types, so SPECIAL
// figures are presented as MILITARY.
void presentHero(Session& player, const Figure& figure) {
  Value extra;
  extra.set("force", figure.brave);
  extra.set("command", figure.govern);
  extra.set("stratagem", say(player, figure.skill));
  player.send(GC_HERO_ADD_POP, {.heroName = say(player, figure.name),
                                .heroType = figure.heroType == CIVIL ? CIVIL : MILITARY,
                                .halfBodyID = figure.heroID,
                                .extraInfo = writeJson(extra)});
}

void awardHero(Session& player, i32 heroID, i32 level) {
  const Figure* figure = findFigure(heroID);
  if (!figure) return;
  // Has to be checked before giveHero(), which returns a known hero silently and would leave the
  // player without compensation.
  if (findHero(player.role(), heroID)) {
    giveCurrency(player, CapitalType::GOLD, GOLD_FOR_A_KNOWN_HERO);
    return tell(player,
                "{0} already serves you: you receive {1} gold instead. | "
                "{0}已在麾下，改得{1}金币。",
                say(player, figure->name), GOLD_FOR_A_KNOWN_HERO);
  }
  giveHero(player, heroID, level);
  presentHero(player, *figure);
}

// Tells the client just when a hero was really removed. heroLeft() is not emitted here, and
// pointers to the hero are invalid afterwards.
void takeHero(Session& player, i32 heroID) {
  if (std::erase_if(player.role().heroes, [=](const Hero& hero) { return hero.heroID == heroID; }))
    player.send(GC_HERO_DELETE, {.heroID = heroID});
}

i32 withinReach(Session& player, i32 level) { return std::min(level, player.number(ROLEBASE_LEVEL)); }

// One and a half times the player's level, rounded down: 61 gives 91.
i32 godLevel(Session& player) { return player.number(ROLEBASE_LEVEL) * 3 / 2; }

// Raises the hero through as many levels as the experience pays for, up to the player's level.
// From level 1 with nothing, 500 experience pays 140 and 260, which leaves level 3 with 100. The
// sum is 64 bits wide so that a large reward cannot overflow.
void giveHeroExp(Session& player, Hero& hero, i32 exp) {
  i64 left = i64{hero.exp} + exp;
  while (left >= expFor(hero.level) && hero.level < player.number(ROLEBASE_LEVEL))
    left -= expFor(hero.level++);
  // Has an effect at the level limit, where the bar stays full and the surplus is lost. canLearn()
  // recognizes this full bar.
  hero.exp = static_cast<i32>(std::min<i64>(left, expFor(hero.level)));
  tellHero(player, hero);
  // Listeners get the full amount offered, including any part that was lost at the limit.
  heroGainedExp()(player, hero, exp);
}

// Refuses, with a message to the player, when the hero has reached the player's level and his bar
// is full. At the limit with a partly filled bar he can still learn.
bool canLearn(Session& player, const Hero& hero) {
  if (hero.level < player.number(ROLEBASE_LEVEL) || hero.exp < expFor(hero.level)) return true;
  tell(player, "This hero cannot exceed your level. | 该武将已达等级上限，请先提升主公等级");
  return false;
}

// Counts how many lessons fit before experience would be wasted. The last level is included
// because its bar can still be filled. A hero at level 1 without experience, under a player of
// level 2, lacks 140 + 260 = 400; lessons of 150 are rounded up to 3. The experience of a lesson
// must not be 0, since it is the divisor.
i32 usefulLessons(Session& player, const Hero& hero, i32 exp, i32 lessons) {
  i64 missing = expFor(hero.level) - hero.exp;
  for (i32 level = hero.level + 1; level <= player.number(ROLEBASE_LEVEL); ++level) missing += expFor(level);
  return static_cast<i32>(std::clamp<i64>((missing + exp - 1) / exp, 0, lessons));
}

Signal<Session&, const Hero&, i32>& heroGainedExp() {
  static Signal<Session&, const Hero&, i32> gained;
  return gained;
}

// Returns 0 to 4, one for each mark that is set. dataOf() turns the steps into brave and govern.
i32 growthOf(const Hero& hero) {
  i32 steps = 0;
  for (const char* mark : {"waked", "broke", "recd", "hald"}) steps += hero.extra[mark].toBool();
  return steps;
}

// Changes just the flag: neither the order nor the number of free places is looked at. The flag is
// not kept in hero.numbers; tellHeroes() conveys it by the list in which the hero appears.
void setWaiting(Session& player, Hero& hero, bool isWaiting) {
  hero.isWaiting = isWaiting;
  tellNumbers(player, hero, {{ROLEBASE_IS_WAITING, isWaiting}});
}

// The server does not know which map the client shows, so it sends an update for each map on which the hero
// stands.
void tellHero(Session& player, const Hero& hero) {
  const Ref<HeroData> data = dataOf(player, hero);
  // The function pointer is null until a map feature sets it; the hero then counts as being on the
  // home map alone.
  const i32 dynastyCity = cityAbroad ? cityAbroad(player, hero, MapFamily::Dynasty) : 0;
  const i32 crossCity = cityAbroad ? cityAbroad(player, hero, MapFamily::Cross) : 0;
  if (dynastyCity == 0 && crossCity == 0) return player.send(GC_HERO_UPDATE, {.hero = data});
  // Has to precede the other two updates, because they overwrite the city in the shared data.
  player.send(GC_HERO_UPDATE, {.hero = data, .extraInfo = R"({"wangchao":false})"});
  auto tellAbroad = [&](i32 cityId, const char* map) {
    if (cityId == 0) return;
    // Reusing the object is possible because send() writes the values into its frame before it
    // returns.
    data->cityID = static_cast<i16>(cityId);
    player.send(GC_HERO_UPDATE, {.hero = data, .extraInfo = Text(map)});
  };
  tellAbroad(dynastyCity, R"({"wangchao":true})");
  tellAbroad(crossCity, R"({"cross":true})");
}

// Sends the number alone. Values that dataOf() derives from it, such as attack from
// ROLEBASE_EXTRA_ATK, reach the client with the next full update.
void setHeroNumber(Session& player, Hero& hero, i32 key, i32 value) {
  hero.numbers[key] = value;
  tellNumbers(player, hero, {{key, value}});
}

// Replaces what the same source gave before, so repeated calls do not add up. The copy in the role
// is for heroes who join later.
void setBonusOfAll(Session& player, const Text& source, const Hero::Bonus& bonus) {
  player.role().bonuses[source] = bonus;
  for (Hero& hero : player.role().heroes)
    if (std::exchange(hero.bonuses[source], bonus) != bonus) tellHero(player, hero);
}

// Expects a role without heroes. The limits must be set first because enlist() reads them: the
// first five heroes fight, the other seven wait. Levels fall by 2 from 58 to 36.
void addFirstHeroes(Role& role) {
  role.numbers[ROLEBASE_MAX_HERO_COUNT] = FIGHTING_PLACES;
  role.numbers[ROLEBASE_WAITING_MAX_HERO_COUNT] = WAITING_PLACES;
  i32 level = 58;
  for (i32 heroID : {GUAN_YU, ZHAO_YUN, ZHUGE_LIANG, ZHANG_FEI, SUN_SHANGXIANG, HUANG_ZHONG, XIAHOU_DUN,
                     HUA_TUO, DIAN_WEI, TAISHI_CI, HUANG_GAI, LIAO_HUA}) {
    enlist(role, heroID, level);
    level -= 2;
  }
}

// Sends the complete state. Both lists go out even when empty, and the numbers come last so that
// they refer to heroes the client has already received.
void tellHeroes(Session& player) {
  List<Ref<HeroData>> fighting, waiting;
  for (const Hero& hero : player.role().heroes)
    (hero.isWaiting ? waiting : fighting).push_back(dataOf(player, hero));
  player.send(GC_HERO_LIST, {.heros = fighting});
  player.send(GC_WAITING_HERO_LIST, {.heros = waiting});
  tellFunctions(player, player.role().heroes);
  for (const Hero& hero : player.role().heroes) tellNumbers(player, hero, hero.numbers);
}

}  // namespace realm
