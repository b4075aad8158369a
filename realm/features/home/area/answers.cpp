/*
 * Keeps a City for each role and turns building levels into hourly output, which is paid out in
 * ten-minute shares and shown to the client as role properties. An upgrade starts in
 * Builders::begin, waits on a timer set by work and ends in finish, which raises the level and
 * lets goOn start the next building of an automatic sequence. The golden hammer calls the same
 * finish without waiting. Modes multiply the output of an area or the player's experience until
 * they expire, and modeOf drops an expired one when it is next read.
 */
#include <array>

#include "engine/core/clock.h"
#include "game/model/capital_type.h"
#include "game/net/message/area.h"
#include "game/net/message/common.h"
#include "game/net/message/expbuff.h"
#include "game/net/message/season.h"
#include "realm/features/home/area/learning.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/fight.h"
#include "realm/server/leaps.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

// The areas of the home city. Buildings are upgraded by hand or automatically, one after the other. The
// player can also increase the yield of an area for some days.

namespace realm {
namespace {
using namespace AreaCGMessage;
using namespace AreaGCMessage;
using namespace RoleProperties;

// EXPERIENCE lies outside the area types 1 to 5, so both can be keys in City::modes and use the
// same mode messages.
constexpr std::size_t AREAS = 5, BUILDINGS = 8;
constexpr i16 EXPERIENCE = 20;
constexpr std::size_t BUILDERS = 2;  // number of buildings under construction at the same time
constexpr i32 LAST_LEVEL = 60, HAMMER_PRICE = 20, LEARNING = 1200;  // LEARNING: experience per hour

struct AreaKind {
  i32 output;          // the role property
  i32 currency, most;  // the currency that the area produces, and its maximum; none for the barracks
  i32 yield;           // per building and level
  const char* buildings[BUILDINGS];
};
// The position in this table is the area's type minus one: messages use 1 to 5, arrays 0 to 4.
// With a currency of 0, yield pays nothing out, though the area's output is still shown.
constexpr AreaKind KINDS[AREAS] = {
    {ROLEBASE_SILVER_OUTPUT_SPEED,
     CapitalType::SILVER,
     ROLEBASE_SILVER_MAX,
     90,
     {"Cottage | 民居", "Weaver | 织坊", "Tea House | 茶馆", "Potter | 陶坊", "Silk Shop | 绸缎庄",
      "Inn | 客栈", "Bank | 钱庄", "Mansion | 府邸"}},
    {ROLEBASE_WOOD_OUTPUT_SPEED,
     CapitalType::WOOD,
     ROLEBASE_WOOD_MAX,
     70,
     {"Logging Camp | 伐木场", "Sawmill | 锯木坊", "Timber Yard | 堆木场", "Joinery | 木工坊",
      "Bamboo Grove | 竹林", "Cart Shed | 车坊", "Boatyard | 船坞", "Great Mill | 大木场"}},
    {ROLEBASE_FOOD_OUTPUT_SPEED,
     CapitalType::FOOD,
     ROLEBASE_FOOD_MAX,
     100,
     {"Rice Field | 稻田", "Orchard | 果园", "Fish Pond | 鱼塘", "Pasture | 牧场", "Bean Field | 豆田",
      "Mill Pond | 水磨", "Granary | 粮仓", "Great Farm | 大农庄"}},
    {ROLEBASE_SOLDIER_RECRUIT_SPEED,
     0,
     0,
     3,
     {"Parade Ground | 校场", "Spear Hall | 枪营", "Archery | 箭营", "Stables | 马厩", "Armoury | 武库",
      "Watchtower | 望楼", "Field Kitchen | 伙房", "Great Barracks | 大兵营"}},
    {ROLEBASE_STEEL_OUTPUT_SPEED,
     CapitalType::STEEL,
     ROLEBASE_STEEL_MAX,
     40,
     {"Ore Pit | 铁矿", "Coal Pit | 煤窑", "Smelter | 冶炼坊", "Bloomery | 炼铁炉", "Forge | 铁匠铺",
      "Anvil Court | 锻造院", "Tool House | 器具坊", "Great Furnace | 大冶坊"}}};

// The costs are in gold and follow the order of DAYS: the second mode gives 150 percent and costs
// 150 for 7 days.
struct ModeKind {
  i16 rate;  // in percent
  List<i32> costs;
};
const ModeKind MODES[] = {
    {120, {10, 60, 240}}, {150, {25, 150, 600}}, {180, {45, 270, 1080}}, {200, {60, 360, 1440}}};
// DAY is in milliseconds, like the times from Clock.
constexpr i64 DAYS[] = {1, 7, 30}, DAY = 86'400'000;

struct Building {
  i32 level = 0;
  i64 doneAt = 0;         // 0: not under construction
  // Set by begin and cleared by hurry and finish, so it is true only during an upgrade that has
  // not been shortened yet.
  bool canHurry = false;  // once per level
};
struct Area {
  std::array<Building, BUILDINGS> buildings;
};
// A mode of 0 means the normal 100 percent. Otherwise mode is 1 to 4 and time is 1 to 3, each one
// more than its index into MODES or DAYS.
struct Mode {
  i16 mode = 0, time = 0;
  i64 endsAt = 0;
};
struct City {
  std::array<Area, AREAS> areas;
  std::map<i16, Mode> modes;       // by type of area; the player's experience has a mode, too
  i64 worksSince = 0, shares = 0;  // start of production, and the number of yields since then
  // Upgrades that the automatic sequence may still start in autoArea. Those already under way are
  // no longer counted.
  i32 autoLeft = 0;
  std::size_t autoArea = 0, lastArea = 0;
};

struct Hammer {
  bool isGiven = false;
};

// Rounds up, so that the result is not 0 while time remains: 1,500 ms left give (1500 + 999) /
// 1000 = 2. A time in the past gives 0.
i32 secondsUntil(i64 time) {
  return time == 0 ? 0 : static_cast<i32>(std::max<i64>((time - Clock::now() + 999) / 1000, 0));
}
// These formulas take the level before the upgrade. At level 12 the next one costs 3,520 silver
// and 2,410 wood and takes 102 seconds.
i32 silverFor(i32 level) { return 400 + level * 260; }
i32 woodFor(i32 level) { return 250 + level * 180; }
i32 secondsFor(i32 level) { return 30 + level * 6; }

City& cityOf(Role& role) {
  Value& kept = role.features["city"];
  if (!kept.as<City>()) {
    City city;
    // Later areas and buildings start lower: the first building of the first area gets 12, the
    // last of the last area 12 - (7 + 4) = 1. The role's own level is the upper limit, so a role
    // of level 5 starts with nothing above 5.
    for (std::size_t a = 0; a < AREAS; ++a)
      for (std::size_t i = 0; i < BUILDINGS; ++i)
        city.areas[a].buildings[i].level = std::min(12 - static_cast<i32>(i + a), i32{role.info.level});
    kept = Value::box(city);
  }
  return *kept.as<City>();
}

// Returns a copy, after resetting an expired entry in the city itself. A missing entry is created
// with endsAt 0 and so counts as expired. Whoever changes the copy must write it back, as
// learnFaster does.
Mode modeOf(City& city, i16 type) {
  Mode& mode = city.modes[type];
  if (mode.endsAt <= Clock::now()) mode = {};
  return mode;
}
i16 rateOf(const Mode& mode) { return mode.mode == 0 ? i16{100} : MODES[mode.mode - 1].rate; }

// Applies the rate to the sum and divides last, so that nothing is rounded per building. Silver
// buildings at levels 12 down to 5 give 68 * 90 = 6,120 per hour, and a mode of 150 percent makes
// that 9,180.
i32 outputOf(City& city, std::size_t area) {
  i32 sum = 0;
  for (const Building& building : city.areas[area].buildings) sum += building.level * KINDS[area].yield;
  return sum * rateOf(modeOf(city, static_cast<i16>(area + 1))) / 100;
}

i32 learningOf(City& city) { return LEARNING * rateOf(modeOf(city, EXPERIENCE)) / 100; }

// Sets only the numbers that differ from what the player already has. Call it after a change to a
// level or a mode, because the properties do not follow the city by themselves.
void tellOutput(Session& player) {
  City& city = cityOf(player.role());
  const auto tell = [&](i32 key, i32 output) {
    if (player.number(key) != output) player.set(key, output);
  };
  for (std::size_t area = 0; area < AREAS; ++area) tell(KINDS[area].output, outputOf(city, area));
  tell(ROLEBASE_EXP_BUFF_INCOME, learningOf(city));
}

// Every ten minutes the areas give a share of their hourly yield.
void yield(Session& player) {
  City& city = cityOf(player.role());
  // The first call only marks the start: both counts below are then 0, and nothing is paid.
  if (city.worksSince == 0) city.worksSince = timeOf(player);
  // Counts the full ten-minute periods since the start. The new count is stored before anything is
  // paid, so a period is not paid twice. Several missed periods are paid together, at the present
  // output.
  const i64 now = (timeOf(player) - city.worksSince) / 600'000, before = std::exchange(city.shares, now);
  if (before == now) return;
  // Subtracts two running totals instead of dividing the hourly yield by six, so rounding losses
  // do not add up. At 100 per hour the first three shares are 16, 17 and 17, exactly 50 after half
  // an hour.
  const auto since = [=](i64 anHour) { return static_cast<i32>(anHour * now / 6 - anHour * before / 6); };
  for (std::size_t area = 0; area < AREAS; ++area)
    if (const AreaKind& kind = KINDS[area]; kind.currency != 0) {
      // The room in the store is the value being clamped, between 0 and the share. With room for
      // 50 and a share of 120, 50 are given and the rest is lost; an overfull store gains nothing
      // and loses nothing.
      const i64 room = player.number(kind.most) - currencyOf(player, kind.currency);
      giveCurrency(player, kind.currency,
                   static_cast<i32>(std::clamp<i64>(room, 0, since(outputOf(city, area)))));
    }
  giveCurrency(player, CapitalType::EXP, since(learningOf(city)));
  tellOutput(player);  // an area's mode may have expired
}

void sendBuffs(Session& player) {
  const Mode mode = modeOf(cityOf(player.role()), EXPERIENCE);
  List<ExpBuffListInfoMsgData> buffs;
  if (mode.mode != 0)
    buffs.push_back({.typeId = mode.mode,
                     .icon = "capital_20",
                     .desc = say(player, "Experience {0}% | 经验{0}%", rateOf(mode)),
                     .countDown = secondsUntil(mode.endsAt)});
  player.send(ExpbuffGCMessage::GC_EXP_BUFF_LIST, {.expBuffInfos = buffs});
}

// Manages the construction of buildings in all cities.
class Builders : public Object {
 public:
  explicit Builders(GameServer& server) : server_(server) {
    // Restarts each running upgrade with its remaining time less the time gained. With 60 seconds
    // left and 45,000 ms gained, it ends 15 seconds from now. The new doneAt disables the earlier
    // timer.
    clientLeapt().add(this, [this](Session& player, i64 gained) {
      if (!player.isInGame()) return;
      City before = cityOf(player.role());  // a copy, because a finished building can start the next one
      for (std::size_t area = 0; area < AREAS; ++area)
        for (std::size_t i = 0; i < BUILDINGS; ++i)
          if (const i64 doneAt = before.areas[area].buildings[i].doneAt)
            work(player, area, i, std::max<i64>(doneAt - Clock::now() - gained, 0));
    });
  }

  // Starts an upgrade. Returns false when that is not possible. The player sees the reason only if isAsked is
  // set.
  bool begin(Session& player, std::size_t area, std::size_t index, bool isAsked) {
    City& city = cityOf(player.role());
    Building& building = city.areas[area].buildings[index];
    const i32 silver = silverFor(building.level), wood = woodFor(building.level);
    // The first condition that holds supplies the reason, and nothing is paid or changed before
    // all of them have been ruled out. The limit on builders covers the whole city, not one area.
    const char* why = building.doneAt != 0 ? "This building is already being upgraded. | 正在建造中。"
                      : building.level >= LAST_LEVEL
                          ? "This building has reached its highest level. | 已达最高等级。"
                      : busy(city) >= BUILDERS ? "All your builders are busy. | 所有工匠都在忙碌。"
                      : player.number(ROLEBASE_SILVER) < silver || player.number(ROLEBASE_WOOD) < wood
                          ? "You do not have enough silver or wood. | 银币或木材不足。"
                          : nullptr;
    if (why) {
      if (isAsked) tell(player, why);
      return false;
    }
    player.add(ROLEBASE_SILVER, -silver);
    player.add(ROLEBASE_WOOD, -wood);
    // Must be set before work, whose message tells the client whether the upgrade can be hurried.
    building.canHurry = true;
    work(player, area, index, secondsFor(building.level) * 1000);
    reportDeed(player, Deed::UpgradeBuilding);
    return true;
  }

  // Halves the remaining time.
  void hurry(Session& player, std::size_t area, std::size_t index) {
    // Expects a building whose canHurry is set, which the caller checks. The flag is cleared
    // before work sends it to the client. The reply then uses the doneAt that work has moved: with
    // 80 seconds left, it reports 40.
    Building& building = cityOf(player.role()).areas[area].buildings[index];
    building.canHurry = false;
    work(player, area, index, (building.doneAt - Clock::now()) / 2);
    player.send(GC_BUILDING_SPEEDUP, {.areaType = static_cast<i16>(area + 1),
                                      .index = static_cast<i16>(index),
                                      .levelupLeftTime = secondsUntil(building.doneAt)});
  }

  void finish(Role& role, std::size_t area, std::size_t index) {
    City& city = cityOf(role);
    Building& building = city.areas[area].buildings[index];
    // The timer and the golden hammer both end here, so the building need not be under
    // construction. Clearing doneAt frees the builder before goOn looks for one, and a timer still
    // pending for this upgrade will do nothing.
    building.doneAt = 0;
    building.canHurry = false;
    ++building.level;
    Session* player = server_.sessionOf(role);
    // Without a session the level has risen all the same, but the automatic sequence rests until
    // the player enters again.
    if (!player) return;
    tellOutput(*player);
    tellBuilding(*player, area, index);
    if (city.autoLeft > 0) goOn(*player);
  }

  // Continues the automatic upgrade with the lowest building.
  void goOn(Session& player) {
    City& city = cityOf(player.role());
    // Starts upgrades until begin refuses, and counts only those that did start. With 8 left and
    // both builders idle, two start and 6 remain. The next finish anywhere in the city calls this
    // method again.
    while (city.autoLeft > 0) {
      auto& buildings = city.areas[city.autoArea].buildings;
      // A building under construction ranks as 999, above LAST_LEVEL, so idle ones come first.
      // Among equal levels the first in the list is taken.
      auto next = std::ranges::min_element(buildings, {},
                                           [](const Building& one) { return one.doneAt ? 999 : one.level; });
      if (!begin(player, city.autoArea, static_cast<std::size_t>(next - buildings.begin()), false)) break;
      --city.autoLeft;
    }
    // No upgrade can start, and none is running that could continue the sequence.
    if (busy(city) == 0) city.autoLeft = 0;
    tellQueue(player);
  }

  void tellQueue(Session& player) {
    City& city = cityOf(player.role());
    List<BuildingUpgradeQueueInfoData> slots;
    for (std::size_t area = 0; area < AREAS; ++area)
      for (std::size_t i = 0; i < BUILDINGS; ++i)
        if (const Building& building = city.areas[area].buildings[i]; building.doneAt != 0)
          slots.push_back({.slotIndex = static_cast<i16>(slots.size()),
                           .busy = 1,
                           .areaType = static_cast<i16>(area + 1),
                           .index = static_cast<i16>(i),
                           .levelupTime = secondsFor(building.level),
                           .levelupLeftTime = secondsUntil(building.doneAt),
                           .buildingName = say(player, KINDS[area].buildings[i])});
    player.send(GC_BUILDING_UPGRADE_QUEUE, {.autoLeft = city.autoLeft, .slots = slots});
  }

  static void tellBuilding(Session& player, std::size_t area, std::size_t index) {
    const Building& building = cityOf(player.role()).areas[area].buildings[index];
    const i32 left = secondsUntil(building.doneAt);
    player.send(GC_BUILDING_INFO_UPDATE, {.updateInfo = {{.areaType = static_cast<i16>(area + 1),
                                                          .index = static_cast<i16>(index),
                                                          .levelupLeftTime = left,
                                                          .canSpeedup = building.canHurry,
                                                          .levelupSilverCost = silverFor(building.level),
                                                          .levelupWoodCost = woodFor(building.level),
                                                          .output = building.level * KINDS[area].yield,
                                                          .level = static_cast<i16>(building.level)}}});
  }

 private:
  void work(Session& player, std::size_t area, std::size_t index, i64 time) {
    Role& role = player.role();
    // The end time also identifies the timer. If hurry, a leap of the client's clock or the hammer
    // has changed doneAt meanwhile, the older timer finds a different value and does nothing. It
    // holds the role and not the session, so an upgrade can end after the player has left.
    const i64 doneAt = cityOf(role).areas[area].buildings[index].doneAt = Clock::now() + time;
    tellBuilding(player, area, index);
    setTimeout(this, time, [this, &role, area, index, doneAt] {
      if (cityOf(role).areas[area].buildings[index].doneAt == doneAt) finish(role, area, index);
    });
  }
  static std::size_t busy(const City& city) {
    std::size_t count = 0;
    for (const Area& area : city.areas)
      count += static_cast<std::size_t>(
          std::ranges::count_if(area.buildings, [](const Building& one) { return one.doneAt != 0; }));
    return count;
  }
  GameServer& server_;
};

// False for EXPERIENCE, so code that accepts it as well must allow it separately, as changeMode
// does.
bool isArea(i16 type) { return type >= 1 && type <= static_cast<i16>(AREAS); }

void enterArea(Session& player, i16 type) {
  if (!isArea(type)) return;
  City& city = cityOf(player.role());
  // Remembered for the golden hammer, whose purchase does not name an area.
  const std::size_t area = city.lastArea = static_cast<std::size_t>(type - 1);
  const Mode mode = modeOf(city, type);
  List<BuildingInfoData> buildings;
  for (std::size_t i = 0; i < BUILDINGS; ++i) {
    const Building& building = city.areas[area].buildings[i];
    const i32 left = secondsUntil(building.doneAt);
    // The image numbers join the area's type and the building's index: index 4 in area type 3
    // gives 34.
    buildings.push_back({.index = static_cast<i16>(i),
                         .name = say(player, KINDS[area].buildings[i]),
                         .level = static_cast<i16>(building.level),
                         .modelImage = type * 10 + static_cast<i32>(i),
                         .blueprintImage = type * 10 + static_cast<i32>(i),
                         .levelupSilverCost = silverFor(building.level),
                         .levelupWoodCost = woodFor(building.level),
                         .levelupTime = secondsFor(building.level),
                         .levelupLeftTime = left,
                         .canSpeedup = building.canHurry,
                         .output = building.level * KINDS[area].yield});
  }
  player.send(GC_AREA_BUILDING_LIST, {.areaType = type,
                                      .outputSpeed = outputOf(city, area),
                                      .incomeMode = mode.mode,
                                      .incomeRate = rateOf(mode),
                                      .incomeTimeMode = mode.time,
                                      .incomeModeLeftTime = secondsUntil(mode.endsAt),
                                      .buildings = buildings});
}

void listModes(Session& player, i16 type) {
  // Offers are numbered from 1 in the order of MODES, and changeMode expects these numbers back.
  const Mode mode = modeOf(cityOf(player.role()), type);
  List<IncomeModeInfoData> offers;
  for (const ModeKind& kind : MODES)
    offers.push_back(
        {.incomeMode = static_cast<i16>(offers.size() + 1), .incomeRate = kind.rate, .costs = kind.costs});
  player.send(GC_INCOME_MODE_LIST, {.modes = offers,
                                    .areaType = type,
                                    .incomeMode = mode.mode,
                                    .timeMode = mode.time,
                                    .incomeModeLeftTime = secondsUntil(mode.endsAt),
                                    .extraInfo = R"({"titleOutPut":"0"})"});
}

void changeMode(Session& player, i16 type, i16 mode, i16 time) {
  // Must come before the payment, which uses mode and time as indexes into MODES and its costs.
  if ((!isArea(type) && type != EXPERIENCE) || mode < 1 || mode > 4 || time < 1 || time > 3) return;
  if (!player.pay(MODES[mode - 1].costs[time - 1]))
    return tell(player, "You do not have enough gold. | 金币不足。");
  City& city = cityOf(player.role());
  // Replaces a mode that is still active, and its remaining time is not carried over. Mode 3 with
  // time 2 costs 270 gold and gives 180 percent for 7 days. The reference outlasts the lookups in
  // tellOutput because std::map does not move its entries.
  const Mode& bought = city.modes[type] = {mode, time, Clock::now() + DAYS[time - 1] * DAY};
  tellOutput(player);
  player.send(GC_AREA_INCOME_MODE_UPDATE, {.areaType = type,
                                           .incomeMode = mode,
                                           .incomeRate = rateOf(bought),
                                           .timeMode = time,
                                           .incomeModeLeftTime = secondsUntil(bought.endsAt)});
  if (type == EXPERIENCE) sendBuffs(player);
}

void explainSeasons(Session& player) {
  player.send(
      SeasonGCMessage::GC_SEASON_EXPLAIN_PANEL,
      {.texts = {say(player, "Spring: the fields are sown. | 春：播种之时。"),
                 say(player, "Summer: the roads are dry, and armies march. | 夏：道路干燥，宜于行军。"),
                 say(player, "Autumn: farms yield more than at any other time. | 秋：农田产量最高。"),
                 say(player, "Winter: the mills stand still at night. | 冬：木场入夜停工。")}});
}

// The building that the golden hammer raises: the one in the area whose upgrade takes longest or, if none is
// being upgraded, the lowest.
std::size_t struckByHammer(City& city) {
  auto& buildings = city.areas[city.lastArea].buildings;
  // Pairs compare by their first number, so buildings under construction (0) come before idle ones
  // (1). Negating doneAt puts the latest end first: of 5000 and 9000, -9000 is the smaller.
  auto next = std::ranges::min_element(buildings, {}, [](const Building& one) {
    return one.doneAt != 0 ? std::pair(i64{0}, -one.doneAt) : std::pair(i64{1}, i64{one.level});
  });
  return static_cast<std::size_t>(next - buildings.begin());
}

i32 priceOfHammer(Session& player) {
  City& city = cityOf(player.role());
  // One building answers for the whole area: one under construction is still below the last level,
  // and otherwise the lowest is struck, so 60 here means that all have reached 60.
  if (city.areas[city.lastArea].buildings[struckByHammer(city)].level >= LAST_LEVEL)
    return refuse(player, "All buildings here have reached their highest level. | 此处建筑均已达最高等级。");
  return player.number(ROLEBASE_FREE_GOLD_HAMMER_AMOUNT) > 0 ? 0 : HAMMER_PRICE;
}

void sellHammer(GameServer& server, Builders& builders) {
  server.sells(ConsumeType::GOLD_HAMMER, priceOfHammer, [&builders](Session& player) {
    // A free use is taken first, matching the price of 0 that priceOfHammer gives while one is
    // left.
    if (const i32 free = player.number(ROLEBASE_FREE_GOLD_HAMMER_AMOUNT); free > 0)
      player.set(ROLEBASE_FREE_GOLD_HAMMER_AMOUNT, free - 1);
    City& city = cityOf(player.role());
    builders.finish(player.role(), city.lastArea, struckByHammer(city));
  });
}

}  // namespace

void learnFaster(Session& player, i32 seconds) {
  // Extends the active mode at its own rate, or starts the lowest one, 120 percent, from now. With
  // an hour left at 200 percent, 1,800 seconds make it 90 minutes at 200 percent.
  City& city = cityOf(player.role());
  Mode mode = modeOf(city, EXPERIENCE);
  if (mode.mode == 0) mode = {1, 1, Clock::now()};
  mode.endsAt += i64{seconds} * 1000;
  city.modes[EXPERIENCE] = mode;
  tellOutput(player);
  sendBuffs(player);
}

i32 learningRate(Session& player) { return rateOf(modeOf(cityOf(player.role()), EXPERIENCE)); }

// Connects the functions above to the server's events and messages. Experience won elsewhere is
// scaled here too: 50 points at a rate of 150 percent become 75.
ANSWERS {
  Builders& builders = *server.keep(make<Builders>(server));
  experienceWon().add(&server, [](Session& player, i32& exp) { exp = exp * learningRate(player) / 100; });

  server.entered.add(&server, [&](Session& player) {
    City& city = cityOf(player.role());
    List<AreaInfoData> areas;
    for (std::size_t i = 0; i < AREAS; ++i) {
      const Mode mode = modeOf(city, static_cast<i16>(i + 1));
      const i32 output = outputOf(city, i);
      areas.push_back({.areaType = static_cast<i16>(i + 1),
                       .outputSpeed = output,
                       .unlock = 1,
                       .incomeMode = mode.mode,
                       .incomeRate = rateOf(mode),
                       .incomeTimeMode = mode.time});
    }
    tellOutput(player);
    player.send(GC_AREA_LIST, {.areas = areas});
    // While the lord was away, the buildings under way were finished and no other begun.
    builders.goOn(player);
  });
  watch(server, yield);
  watch(server, [](Session& player) {  // one free use of the golden hammer per day
    // The exchange marks today's hammer as given and returns the old mark, so the number is set
    // once a day. It is set to 1 and not increased, so unused hammers do not pile up.
    if (!std::exchange(keptToday<Hammer>(player, "goldHammer").isGiven, true))
      player.set(ROLEBASE_FREE_GOLD_HAMMER_AMOUNT, 1);
  });

  server.on(CG_ENTER_AREA, enterArea);

  // ---- single buildings
  server.on(CG_SPEEDUP_UPGRADE_BUILDING, [&](Session& player, i16 type, i16 index) {
    // Both numbers come from the client and are used as array indexes below.
    if (!isArea(type) || index < 0 || index >= static_cast<i16>(BUILDINGS)) return;
    const auto area = static_cast<std::size_t>(type - 1), at = static_cast<std::size_t>(index);
    // The same message starts and hurries an upgrade. The first request begins it and sets
    // canHurry, the second halves the time, and a third is refused because the building is still
    // under construction.
    if (cityOf(player.role()).areas[area].buildings[at].canHurry)
      builders.hurry(player, area, at);
    else if (!builders.begin(player, area, at, true))
      return;
    builders.tellQueue(player);
  });
  server.on(CG_START_AUTO_UPGRADE, [&](Session& player, i16 type) {
    if (!isArea(type)) return;
    City& city = cityOf(player.role());
    city.autoArea = static_cast<std::size_t>(type - 1);
    // Allows as many upgrades as an area has buildings. They go to the lowest one each time, so a
    // building far behind can be raised more than once.
    city.autoLeft = BUILDINGS;
    builders.goOn(player);
  });
  server.on(CG_STOP_AUTO_UPGRADE, [&](Session& player) {
    // Only prevents further starts; upgrades under way continue.
    cityOf(player.role()).autoLeft = 0;
    builders.tellQueue(player);
  });
  server.on(CG_REQUEST_UPGRADE_QUEUE, [&](Session& player) { builders.tellQueue(player); });

  sellHammer(server, builders);

  // ---- how hard an area works
  server.on(CG_REQUEST_INCOME_MODE_LIST, listModes);
  server.on(CG_CHANGE_INCOME_MODE, changeMode);

  // ---- the season, and bonuses to the player's experience
  server.entered.add(&server, [](Session& player) {
    // The season changes every seven days and repeats after four: day 30 gives 30 / 7 = 4, then 4
    // % 4 + 1 = 1.
    player.send(SeasonGCMessage::GC_PUSH_SEASON,
                {.season = static_cast<i32>(Clock::now() / DAY / 7 % 4 + 1)});
  });
  server.on(SeasonCGMessage::CG_SHOW_SEASON_EXPLAIN_PANEL, explainSeasons);
  server.on(ExpbuffCGMessage::CG_REQUEST_EXP_BUFF_LIST, sendBuffs);
}

}  // namespace realm
