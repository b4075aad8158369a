/*
 * Keeps a prison of five rooms whose captives work for the player, alone or together, and escape
 * some time after their first work. A captive is only a room's state; his hero and former lord are
 * computed from the room number each time he is shown. Rooms and levels are kept for good, while
 * catches and works done together are counted per day. Entering the game sends the camp before the
 * captives, a watcher frees those whose time is up, and taking a city on the home map fills a free
 * room.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/slave.h"
#include "realm/features/country/country/duties.h"
#include "realm/features/country/slave/camp_plan.h"
#include "realm/server/heroes.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace SlaveCGMessage;

constexpr i32 HIGHEST = 5, SQUEEZING_GOLD = 5, ESCAPE_TIME = 300, DAILY_CATCH = 5, ROOMS = 5;
// Experienced players always find this many captives when they enter the game.
constexpr i8 FIRST_CAPTIVES = 3;
// The index is the work's id. Captives needed, prison level, price and yield are all computed from
// it in workOf and yieldOf, so reordering the entries changes what each work costs and gives.
constexpr std::pair<const char*, i16> WORKS[] = {
    {"Felling | 伐木", CapitalType::WOOD},  {"Ploughing | 耕田", CapitalType::FOOD},
    {"Mining | 采矿", CapitalType::SILVER}, {"Forging | 锻铁", CapitalType::STEEL},
    {"Hauling | 运粮", CapitalType::FOOD},  {"Masonry | 筑城", CapitalType::SILVER}};

// A room of the prison. The countdown to the captive's escape starts with the first work.
struct Captive {
  bool isHere = false;  // otherwise the room is free
  i8 labours = 0;       // 2 after the additional work
  Wait escape = {};
};
struct Camp {
  // level is the prison's and sets how long captives stay; workLevel sets the steel from single
  // works. Both stop at HIGHEST.
  i8 level = 1, workLevel = 1;
  std::array<Captive, ROOMS> captives;
};
Camp& campOf(Session& player) { return kept<Camp>(player, "slaveCamp"); }

struct Day {
  i32 caught = 0;
  std::set<i32> finished;  // works that the captives have done together
};
Day& dayOf(Session& player) { return keptToday<Day>(player, "slaveDay"); }

i32 priceOfWork(Session& player) {
  // Raising the level from 1 costs 40 and from 4 costs 160. At the highest level the price is 0,
  // and the sale then leaves the level as it is.
  return campOf(player).workLevel < HIGHEST ? 40 * campOf(player).workLevel : 0;
}

SlaveData slaveOf(Session& player, i8 id) {
  // Each room has its own hero, so captives in different rooms differ, and a room that is filled
  // again holds the same hero as before.
  constexpr i32 HEROES[ROOMS] = {Roster::ZHOU_YU, Roster::CAO_CAO, Roster::SUN_SHANGXIANG, Roster::ZHANG_LIAO,
                                 Roster::WEI_YAN};
  // This lookup must come before HEROES[id]: at() throws on an id outside the five rooms, while
  // the plain array has no check.
  const Captive& captive = campOf(player).captives.at(id);
  const Figure& figure = *findFigure(HEROES[id]);
  return {.id = id,
          .heroName = say(player, figure.name),
          .heroID = figure.heroID,
          .headIconID = figure.heroID,
          .quality = static_cast<i8>(figure.quality),
          .playerName = lordName(player, id + 4),
          .worked = captive.labours > 0,
          .country = static_cast<i8>(figure.force),
          .official = say(player, "Prefect | 太守"),
          .escapeTime = captive.labours > 0 ? captive.escape.left(player) : 0,
          .extraInfo = writeJson(Value::table({{"extra", captive.labours > 1}}))};
}

i32 captivesOf(Session& player) {
  return static_cast<i32>(std::ranges::count(campOf(player).captives, true, &Captive::isHere));
}

void tellCaptives(Session& player) {
  List<SlaveData> captives;
  for (i8 id = 0; Captive & captive : campOf(player).captives) {
    // A free room among the first three is filled again whenever the list is sent, except for
    // newcomers. The assignment replaces the whole room, so old labours and an old countdown
    // vanish too.
    if (!captive.isHere && id < FIRST_CAPTIVES && !isNewcomer(player)) captive = {.isHere = true};
    if (captive.isHere) captives.push_back(slaveOf(player, id));
    // Counts free rooms as well, since the id is the room's number and not the position in the
    // list.
    ++id;
  }
  player.send(GC_SLAVE_LIST, {captives});
}

void tellCatch(Session& player) {
  player.send(GC_PLAYER_SLAVE_CAMP_INFO, {say(player, "Captured today: {0} of {1} | 今日已俘获 {0}/{1}",
                                              dayOf(player).caught, DAILY_CATCH)});
}

void capture(Session& player) {
  auto& captives = campOf(player).captives;
  const auto place = std::ranges::find(captives, false, &Captive::isHere);
  // A full prison or a used-up daily limit ends the capture silently. The counter grows by one at
  // a time, so testing for equality is enough.
  if (place == captives.end() || dayOf(player).caught == DAILY_CATCH) return;
  *place = {.isHere = true};
  ++dayOf(player).caught;
  // Built after the room is filled, so the data sent describes the new captive, with no work done
  // yet.
  const SlaveData captive = slaveOf(player, static_cast<i8>(place - captives.begin()));
  // Other lords have the same heroes, so he may have the name of one who serves the player.
  tell(player, "You have captured {0}, who served {1}. | 您俘获了{1}麾下的{0}", captive.heroName,
       captive.playerName);
  player.send(GC_SLAVE_INFO, {captive});
  tellCatch(player);
}

void watchCaptives(Session& player) {
  for (i8 id = 0; Captive & captive : campOf(player).captives) {
    // The escape needs labours above 0: a captive who has not worked has no countdown set and
    // stays in his room.
    if (captive.isHere && captive.labours > 0 && captive.escape.isOver(player)) {
      // Only the flag is cleared. The old labours may remain, because both places that fill a room
      // overwrite it completely. The name below can still be read, as it depends on the room
      // alone.
      captive.isHere = false;
      tell(player, "{0} has escaped from your prison. | {0}已从牢房逃脱", slaveOf(player, id).heroName);
      player.send(GC_SLAVE_REMOVE, {id});
    }
    ++id;
  }
}

void tellCamp(Session& player) {
  const Camp& camp = campOf(player);
  // At the highest level the plan's id is sent as 0, as there is nothing left to upgrade.
  player.send(GC_SLAVE_CAMP_INFO, {.campLevel = camp.level,
                                   .colorIndex = static_cast<i8>(camp.level + 1),
                                   .dailyCatchMax = DAILY_CATCH,
                                   .campFormula = camp.level < HIGHEST ? CAMP_PLAN : 0,
                                   .campFormulaName = say(player, itemTemplate(CAMP_PLAN).name)});
  player.send(GC_SLAVE_WORK_INFO, {.workLevel = camp.workLevel,
                                   .colorIndex = static_cast<i8>(camp.workLevel + 1),
                                   .cost = priceOfWork(player)});
}

bool canWork(Session& player, i32 id, i8 labours) {
  const Captive& captive = campOf(player).captives.at(id);
  // Works must come in order: 1 is accepted only from a fresh captive and 2 only after 1. Nothing
  // is accepted after 2, so a captive works at most twice.
  return captive.isHere && captive.labours + 1 == labours;
}

void work(Session& player, i32 id, i8 labours) {
  // The check is needed here because the free first work calls this method directly, without a
  // price check in front of it.
  if (!canWork(player, id, labours)) return;
  Captive& captive = campOf(player).captives.at(id);
  // Only the first work starts the countdown, so the additional one does not prolong the stay. It
  // lasts 300 at prison level 1 and 1500 at level 5.
  if (captive.labours == 0) captive.escape.set(player, ESCAPE_TIME * campOf(player).level);
  captive.labours = labours;
  reward(player, {{CapitalType::STEEL, 100 * campOf(player).workLevel}});
  player.send(GC_SLAVE_INFO, {slaveOf(player, static_cast<i8>(id))});
}

SlaveWorksModelData workOf(Session& player, i32 id) {
  const Camp& camp = campOf(player);
  // Works come in pairs through id / 2. Ids 0 and 1 need one captive, 2 and 3 need two, and 4 and
  // 5 need three and prison level 2. The price of id 3 is 30 gold; id 1 shows 10, but workTogether
  // charges nothing for the first two.
  return {.slavesWorkTemplateId = id,
          .name = say(player, WORKS[id].first),
          .icon = id,
          .needSlaveCount = 1 + id / 2,
          .unlockNeedSlaveLv = id / 2,
          .costGold = 10 * id,
          .hasFreeWorkCount = id < 2,
          .isUnlock = camp.level >= id / 2,
          .finish = dayOf(player).finished.contains(id)};
}
BonusInfoData yieldOf(i32 id) { return {WORKS[id].second, 1500 * (id + 1)}; }

void workTogether(Session& player, i32 id) {
  // Must come first, because WORKS is indexed without a check in workOf and yieldOf.
  if (id < 0 || id >= std::ssize(WORKS)) return;
  const SlaveWorksModelData told = workOf(player, id);
  // Payment is the last condition, so a work that is done, locked or short of captives is refused
  // before any gold is taken.
  if (told.finish || !told.isUnlock || captivesOf(player) < told.needSlaveCount ||
      !take(player, {{CapitalType::GOLD, told.hasFreeWorkCount ? 0 : told.costGold}}))
    return;
  // Marks the work for today only; the set starts empty on the next day.
  dayOf(player).finished.insert(id);
  reward(player, {yieldOf(id)});
  player.send(GC_UPDATE_COLLECTIVE_SLAVE_WORK, {.slavesWorkTemplateId = id,
                                                .name = told.name,
                                                .icon = told.icon,
                                                .needSlaveCount = told.needSlaveCount,
                                                .unlockNeedSlaveLv = told.unlockNeedSlaveLv,
                                                .costGold = told.costGold,
                                                .isUnlock = 1,
                                                .finish = 1,
                                                .bonus = yieldOf(id),
                                                .slaveCount = captivesOf(player)});
}

}  // namespace

ANSWERS {
  defineItem({.id = CAMP_PLAN,
              .name = "Prison Plan | 牢房图纸",
              .icon = itemTemplate(ItemId::WORKSHOP_PLAN).icon,
              .rarity = 3,
              .desc = "Upgrades the prison. | 用于升级牢房。"});
  server.helps[137] = {
      "Heroes whom you capture work for you until they escape. A better prison holds them longer. | "
      "被俘的武将会为您劳作，直至逃脱。牢房等级越高，关押越久。",
      "Whoever takes a city captures one of its defenders, if the prison has room. | "
      "攻占城池时，若牢房有空位，可俘获一名守将。"};
  server.entered.add(&server, [](Session& player) {
    tellCamp(player);
    tellCatch(player);
    tellCaptives(player);
  });
  watch(server, watchCaptives);
  cityTaken().add(&server, [](Session& player, const Map& map) {
    // Cities taken on other maps bring no captives, and neither do those taken before the player
    // has the slave feature.
    if (map.kind == MapKind::Home && isOpen(player.role(), GameFuncType::OPEN_SLAVE)) capture(player);
  });
  server.on(CG_BUILD_SLAVE_CAMP, [](Session& player) {
    // The level is tested before the plan is taken, so no plan is used up at the highest level.
    if (campOf(player).level < HIGHEST && take(player, {itemBonus(CAMP_PLAN)})) ++campOf(player).level;
    tellCamp(player);
  });
  server.sells(PaidAction{"SLAVE_LEVEL_WORK"}, priceOfWork, [](Session& player) {
    // Adds the comparison's result: 1 below the highest level, otherwise 0.
    campOf(player).workLevel += campOf(player).workLevel < HIGHEST;
    tellCamp(player);
  });
  server.on(CG_SLAVE_WORK, [](Session& player, i8 id) { work(player, id, 1); });
  server.sells(
      PaidAction{"SLAVE_EXTRA_WORK"},
      [](Session& player, const List<i32>& of) {
        // The price is settled before payment, so a captive who has escaped or already done the
        // additional work is refused at this point.
        return canWork(player, of.at(0), 2)
                   ? SQUEEZING_GOLD
                   : refuse(player, "This captive no longer works for you. | 该武将已无法继续劳作。");
      },
      [](Session& player, const List<i32>& of) { work(player, of.at(0), 2); });
  server.on(CG_REQUEST_COLLECTIVE_SLAVE_LIST, [](Session& player) {
    Of<GC_REQUEST_COLLECTIVE_SLAVE_LIST> list{.slaveCount = captivesOf(player)};
    for (i32 id = 0; id < std::ssize(WORKS); ++id) {
      list.works.push_back(workOf(player, id));
      list.bonuses.push_back(yieldOf(id));
    }
    player.send(GC_REQUEST_COLLECTIVE_SLAVE_LIST, list);
  });
  server.on(CG_COLLECTIVE_SLAVE_WORK, [](Session& player, i32 id) {
    workTogether(player, id);
    // The first work done together gives the item that upgrades the camp.
    if (dayOf(player).finished.size() == 1 && campOf(player).level == 1 && itemCount(player, CAMP_PLAN) == 0)
      reward(player, {itemBonus(CAMP_PLAN)});
  });
}

}  // namespace realm
