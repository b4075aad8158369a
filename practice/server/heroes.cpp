/*
 * Keeps the fixed roster of heroes and the heroes that each role has enlisted, and tells the
 * client about them. A Hero holds just what changes, such as level, losses and bonuses; dataOf()
 * joins it with its roster row into the full record that the messages carry. Functions that take a
 * Session change the state first and then send it, while those that take a Role work silently, so
 * a role can be filled before anybody is connected.
 */
#include "practice/server/heroes.h"

#include "engine/codec/json.h"
#include "game/net/message/character.h"

namespace practice {
namespace {

using namespace HeroGCMessage;
using namespace HeroType;
using namespace Roster;
using namespace RoleProperties;

constexpr i32 kWei = 1, kShu = 2, kWu = 3, kQun = 4;
constexpr i32 kFoot = 1, kHorse = 2, kBows = 3, kStrategists = 4;
constexpr i8 kWoman = 2;
constexpr i16 kHeroRole = 2;  // whom a change of properties speaks of
constexpr i32 kFightingPlaces = 5, kWaitingPlaces = 30;

// Ids must be unique, because findFigure() returns the first match. The soldier type must lie
// between 1 and 4, because dataOf() uses it to index kArms.
constexpr Figure kRoster[] = {
    {CAO_CAO, "Cao Cao", SPECIAL, kWei, 6, 99, 72, kHorse, "Mandate of the Age"},
    {LIU_BEI, "Liu Bei", SPECIAL, kShu, 6, 82, 73, kFoot, "Twin Blades"},
    {20003, "Sima Yi", MILITARY, kWei, 6, 98, 63, kStrategists, "Wolf's Gaze"},
    {20004, "Dong Zhuo", MILITARY, kQun, 4, 76, 86, kHorse, "Tyrant's Wrath"},
    {SUN_QUAN, "Sun Quan", SPECIAL, kWu, 6, 80, 68, kBows, "Balance of Power"},
    {GUAN_YU, "Guan Yu", MILITARY, kShu, 6, 95, 98, kHorse, "Green Dragon"},
    {ZHANG_FEI, "Zhang Fei", MILITARY, kShu, 5, 85, 98, kFoot, "Roar at the Bridge"},
    {ZHAO_YUN, "Zhao Yun", MILITARY, kShu, 6, 91, 96, kHorse, "Seven Charges"},
    {MA_CHAO, "Ma Chao", MILITARY, kShu, 5, 88, 97, kHorse, "Iron Riders"},
    {20010, "Xiahou Dun", MILITARY, kWei, 5, 89, 90, kFoot, "Unflinching"},
    {20011, "Zhang Liao", MILITARY, kWei, 5, 94, 92, kHorse, "Raid at Dawn"},
    {ZHUGE_LIANG, "Zhuge Liang", MILITARY, kShu, 6, 100, 38, kStrategists, "Eight Formations"},
    {LU_BU, "Lü Bu", SPECIAL, kQun, 6, 87, 100, kHorse, "Peerless"},
    {DIAOCHAN, "Diaochan", SPECIAL, kQun, 5, 60, 36, kStrategists, "Moon Eclipsed", kWoman},
    {20015, "Xu Chu", MILITARY, kWei, 4, 65, 96, kFoot, "Bare-Chested Fury"},
    {20016, "Gan Ning", MILITARY, kWu, 5, 86, 94, kBows, "Hundred Raiders"},
    {20017, "Taishi Ci", MILITARY, kWu, 4, 82, 93, kBows, "Unerring Arrow"},
    {20018, "Lu Xun", MILITARY, kWu, 5, 96, 69, kStrategists, "Burning Camps"},
    {20019, "Lü Meng", MILITARY, kWu, 4, 91, 81, kFoot, "Crossing in White"},
    {20020, "Sun Ce", MILITARY, kWu, 5, 92, 92, kHorse, "Little Conqueror"},
    {20021, "Da Qiao", CIVIL, kWu, 4, 40, 20, kStrategists, "Calm Waters", kWoman},
    {20022, "Xiao Qiao", SPECIAL, kWu, 4, 52, 30, kStrategists, "Song of the River", kWoman},
    {SUN_SHANGXIANG, "Sun Shangxiang", SPECIAL, kWu, 5, 72, 86, kBows, "Bow at the Waist", kWoman},
    {20024, "Pang Tong", CIVIL, kShu, 6, 85, 34, kStrategists, "Chained Ships"},
    {20025, "Jiang Wei", MILITARY, kShu, 4, 90, 89, kFoot, "Northern March"},
    {20026, "Wei Yan", MILITARY, kShu, 4, 84, 92, kFoot, "Ziwu Valley"},
    {20027, "Yuan Shao", MILITARY, kQun, 4, 81, 69, kBows, "Rain of Arrows"},
    {HUA_TUO, "Hua Tuo", SPECIAL, kQun, 5, 50, 30, kStrategists, "Five Animals"},
    {20029, "Meng Huo", MILITARY, kQun, 3, 76, 87, kFoot, "Southern Horde"},
    {20030, "Zhang Jiao", MILITARY, kQun, 3, 86, 35, kStrategists, "Yellow Sky"},
    {20031, "Guo Jia", CIVIL, kWei, 6, 62, 15, kStrategists, "Ten Victories"},
    {HUANG_ZHONG, "Huang Zhong", MILITARY, kShu, 5, 86, 93, kBows, "Hundred Paces"},
    {20033, "Huang Gai", MILITARY, kWu, 3, 79, 83, kFoot, "Fire Ships"},
    {20036, "Xun Yu", CIVIL, kWei, 5, 54, 14, kStrategists, "Full Granaries"},
    {20037, "Lu Su", CIVIL, kWu, 5, 80, 56, kStrategists, "Firm Alliance"},
    {ZHOU_YU, "Zhou Yu", MILITARY, kWu, 6, 97, 71, kBows, "Red Cliffs"},
    {20039, "Liao Hua", MILITARY, kShu, 2, 73, 76, kFoot, "Vanguard"},
    {20104, "Dian Wei", MILITARY, kWei, 4, 58, 95, kFoot, "Twin Halberds"},
};

struct Arm {
  const char* name;
  const char* terrain;
};
// Stands in the order of the soldier types, which start at 1: kBows is 3 and finds Archers at
// index 2.
constexpr Arm kArms[] = {
    {"Spearmen", "Hills"}, {"Cavalry", "Plains"}, {"Archers", "Rivers"}, {"Strategists", "Cities"}};

// What a hero needs to leave this level: 2,040 at level 1, 6,000 at level 10.
i32 expFor(i32 level) { return 2'000 + level * level * 40; }

// A number that was never set counts as 0, and asking for it does not add it.
i32 numberOf(const Hero& hero, i32 key) {
  auto number = hero.numbers.find(key);
  return number == hero.numbers.end() ? 0 : number->second;
}

// The new hero's order is the count of those who already fight. With five places the fifth hero
// gets order 4 and fights; the next gets 5 and waits. The number of places must be set beforehand,
// since at 0 every newcomer would wait.
Hero& enlist(Role& role, i32 heroID, i32 level) {
  Hero hero = makeHero(heroID, level);
  hero.order = static_cast<i8>(fightingHeroes(role).size());
  hero.isWaiting = hero.order >= role.numbers[ROLEBASE_MAX_HERO_COUNT];
  hero.cityId = static_cast<i16>(role.numbers[ROLEBASE_CITY_ID]);
  return role.heroes.emplace_back(std::move(hero));
}

void tellNumbers(Session& player, const Hero& hero, const std::map<i32, i32>& numbers) {
  List<KeyValuePairIntData> properties;
  for (auto [key, value] : numbers) properties.push_back({key, value, ""});
  // A hero without numbers causes no message, which lets tellHeroes() call this for everybody.
  if (properties.empty()) return;
  player.send(CharacterGCMessage::GC_PROPERTY_CHANGED_NUMBER,
              {.roleType = kHeroRole, .uuid = hero.uuid, .properties = properties});
}

}  // namespace

std::span<const Figure> roster() { return kRoster; }

// Points into the constant table, so the result stays valid; null means that the roster has no
// such hero.
const Figure* findFigure(i32 heroID) {
  auto figure = std::ranges::find(kRoster, heroID, &Figure::heroID);
  return figure == std::end(kRoster) ? nullptr : figure;
}

// Points into the role's own list. Look the hero up again after heroes were added or removed
// instead of keeping the pointer.
Hero* findHero(Role& role, i32 heroID) {
  auto hero = std::ranges::find(role.heroes, heroID, &Hero::heroID);
  return hero == role.heroes.end() ? nullptr : &*hero;
}

Hero* findHero(Role& role, Long uuid) {
  auto hero = std::ranges::find(role.heroes, uuid, &Hero::uuid);
  return hero == role.heroes.end() ? nullptr : &*hero;
}

// The pointers lead into role.heroes and follow its order, not the order field.
List<Hero*> fightingHeroes(Role& role) {
  List<Hero*> fighting;
  for (Hero& hero : role.heroes)
    if (!hero.isWaiting) fighting.push_back(&hero);
  return fighting;
}

// The counter is shared by all roles of the process, so no two heroes made here get the same uuid.
// hiredAt takes the same count, which gives later heroes the greater value. An unknown id throws;
// giveHero() checks for that first.
Hero makeHero(i32 heroID, i32 level) {
  static i32 made = 0;
  ++made;
  const Figure* figure = findFigure(heroID);
  if (!figure) throw std::logic_error("no hero of the roster: " + std::to_string(heroID));
  Hero hero{.uuid = Long(1, static_cast<u32>(made)),
            .heroID = heroID,
            .quality = figure->quality,
            .level = level,
            .hiredAt = made};
  hero.extra.set("situationType", figure->force);
  return hero;
}

// Expects a hero from the roster, as makeHero() guarantees, and looks up his row without a check.
Ref<HeroData> dataOf(const Hero& hero) {
  const Figure& figure = *findFigure(hero.heroID);
  const Arm& arm = kArms[figure.soldierType - 1];
  // Level and quality multiply: level 58 with quality 6 gives 348, which adds 1,044 to the attack
  // and 8,352 to the troops.
  const i32 growth = hero.level * hero.quality;
  auto data = make<HeroData>();
  data->heroUUID = hero.uuid;
  data->heroID = data->headIconID = data->modelID = data->skillID = hero.heroID;
  data->name = figure.name;
  data->level = static_cast<i16>(hero.level);
  data->quality = hero.quality;
  data->sex = figure.sex;
  data->skillName = figure.skill;
  data->tacticInfos = {{.tacticId = figure.soldierType, .icon = figure.soldierType, .name = figure.skill}};
  data->brave = figure.brave;
  data->govern = figure.govern;
  data->atk = figure.brave * 3 + growth * 3 + numberOf(hero, ROLEBASE_EXTRA_ATK);
  data->defence = figure.govern * 2 + growth * 2 + numberOf(hero, ROLEBASE_EXTRA_DEF);
  data->hpMax = 600 + growth * 24 + numberOf(hero, ROLEBASE_EXTRA_HP);
  // Bonuses must be added before the lines below, which derive the present troops and the
  // formation size from the full maximum.
  for (const auto& [source, bonus] : hero.bonuses) {
    data->atk += bonus.atk;
    data->defence += bonus.defence;
    data->hpMax += bonus.troops;
  }
  // Losses are stored instead of the remaining troops, so a higher maximum raises both. When a
  // bonus goes away the losses may exceed the maximum, and the result stops at 0.
  data->hp = std::max(0, data->hpMax - hero.losses);
  data->matrixSoldier = data->hpMax / 4;
  data->block = hero.quality;
  data->expMax = expFor(hero.level);
  data->currentExp = hero.exp;
  data->soldierType = figure.soldierType;
  data->soldierName = arm.name;
  // Half a unit of grain for each lost soldier, rounded down: 1,001 lost cost 500.
  data->recruitCostGrain = hero.losses / 2;
  data->cityID = hero.cityId;
  data->heroState = hero.state;
  data->order = hero.order;
  data->hireDateInSeconds = hero.hiredAt;
  data->terrainTalentName = arm.terrain;
  data->terrainTalentSuffix = "+" + std::to_string(hero.quality * 5) + "%";
  data->terrainTalentDesc = Text("Fights better on this ground: ") + arm.terrain + ".";
  data->extraInfo = writeJson(hero.extra);
  return data;
}

// Gives null for an id outside the roster. A hero whom the lord already has is returned as he is:
// his level stays and nothing is sent.
Hero* giveHero(Session& player, i32 heroID, i32 level) {
  if (!findFigure(heroID)) return nullptr;
  if (Hero* known = findHero(player.role(), heroID)) return known;
  Hero& hero = enlist(player.role(), heroID, level);
  // Waiting heroes have a message of their own, just as tellHeroes() sends them in a separate
  // list.
  if (hero.isWaiting)
    player.send(GC_WAITING_HERO_ADD, {.hero = dataOf(hero)});
  else
    player.send(GC_HERO_ADD, {.hero = dataOf(hero)});
  return &hero;
}

void takeHero(Session& player, i32 heroID) {
  // The count of removed heroes decides: taking somebody who is not there sends nothing.
  if (std::erase_if(player.role().heroes, [=](const Hero& hero) { return hero.heroID == heroID; }))
    player.send(GC_HERO_DELETE, {.heroID = heroID});
}

// Adds in 64 bits, so that a large gift cannot overflow. A hero at level 10 with 5,000 who gets
// 3,000 pays 6,000 and stands at level 11 with 2,000, provided that the lord's level is at least
// 11.
void giveHeroExp(Session& player, Hero& hero, i32 exp) {
  i64 left = i64{hero.exp} + exp;
  while (left >= expFor(hero.level) && hero.level < player.number(ROLEBASE_LEVEL))
    left -= expFor(hero.level++);
  // A hero held back by the lord's level keeps at most a full bar and loses the rest. Once the
  // lord has risen, the next gift lifts him.
  hero.exp = static_cast<i32>(std::min<i64>(left, expFor(hero.level)));
  tellHero(player, hero);
}

// Changes the mark alone: the hero's order stays, and no limit of places is checked here.
void setWaiting(Session& player, Hero& hero, bool isWaiting) {
  hero.isWaiting = isWaiting;
  tellNumbers(player, hero, {{ROLEBASE_IS_WAITING, isWaiting}});
}

void tellHero(Session& player, const Hero& hero) { player.send(GC_HERO_UPDATE, {.hero = dataOf(hero)}); }

// Sends the single number. Totals that dataOf() derives from it, such as the attack, reach the
// client with tellHero().
void setHeroNumber(Session& player, Hero& hero, i32 key, i32 value) {
  hero.numbers[key] = value;
  tellNumbers(player, hero, {{key, value}});
}

void addFirstHeroes(Role& role) {
  // The places come before the loop because enlist() reads them. For a role without heroes the
  // first five of the twelve fight and seven wait, at levels from 58 down to 36.
  role.numbers[ROLEBASE_MAX_HERO_COUNT] = kFightingPlaces;
  role.numbers[ROLEBASE_WAITING_MAX_HERO_COUNT] = kWaitingPlaces;
  i32 level = 58;
  for (i32 heroID : {GUAN_YU, ZHAO_YUN, ZHUGE_LIANG, ZHANG_FEI, SUN_SHANGXIANG, HUANG_ZHONG, 20010, HUA_TUO,
                     20104, 20017, 20033, 20039}) {
    enlist(role, heroID, level);
    level -= 2;
  }
}

void tellHeroes(Session& player) {
  List<Ref<HeroData>> fighting, waiting;
  for (const Hero& hero : player.role().heroes) (hero.isWaiting ? waiting : fighting).push_back(dataOf(hero));
  player.send(GC_HERO_LIST, {.heros = fighting});
  player.send(GC_WAITING_HERO_LIST, {.heros = waiting});
  // The numbers refer to heroes by uuid, so they follow the lists that introduce them.
  for (const Hero& hero : player.role().heroes) tellNumbers(player, hero, hero.numbers);
}

}  // namespace practice
