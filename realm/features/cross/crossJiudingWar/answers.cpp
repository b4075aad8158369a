// The war of the nine urns, except for its map.
#include <set>

#include "game/model/capital_type.h"
#include "game/net/message/crossjdre.h"
#include "game/net/message/crossjiuding.h"
#include "game/net/message/crossjiudingshop.h"
#include "realm/features/cross/crossJiudingWar/war.h"
#include "realm/features/shops/stock.h"
#include "realm/features/social/mail/letters.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrossjdreCGMessage;
using namespace CrossjdreGCMessage;
using namespace CrossjiudingCGMessage;
using namespace CrossjiudingGCMessage;
using namespace CrossjiudingshopCGMessage;
using namespace CrossjiudingshopGCMessage;

// Answers the requests of a war that is played in days of 7200 seconds: its notice, reward tables,
// tasks, supplies, city building, gifts and shop. What the player has done is kept in one
// JiudingWar, reached through warOf, which also closes a finished day and opens the next before
// handing it out. Actions such as building, giving and buying raise counters of deeds there, and
// the tasks compare these counters with what they need. Most actions end by sending their panel
// again, so the client sees the new state. spoils and prizeWorth turn a single number into a
// reward and are shared by the tables shown and the rewards paid.
constexpr i32 DAY = 7200, SUPPLIES = 3600, KILLS_FOR_MATERIAL = 500;
constexpr i32 PING = 6;  // seconds by which the client's clock can be ahead

// The common scale of rewards for tasks, supplies and prizes. A worth of 4 gives 8000 silver, 6000
// food and 80 coins.
List<BonusInfoData> spoils(i32 worth) {
  return {{CapitalType::SILVER, 2000 * worth},
          {CapitalType::FOOD, 1500 * worth},
          {CapitalType::FIVE_ZHU_COIN, 20 * worth}};
}

void enter(Session& player) {
  static constexpr const char* RULES[] = {
      "1. Three kingdoms from different servers fight for the nine provinces and their urns. | "
      "一、来自不同服务器的魏、蜀、吴三国争夺九州与九鼎。",
      "2. Your heroes march from your kingdom's capital and fight for every city on their way. | "
      "二、武将自本国都城出发，沿途城池皆需攻取。",
      "3. Cities yield silver and coins. The higher you build them, the more they yield. | "
      "三、城池产出银币与五铢钱，建设等级越高产出越多。",
      "4. A capital falls when its endurance is spent, and its kingdom is out of the war. | "
      "四、都城耐久耗尽即被攻破，该国退出争夺。",
      "5. Cities in need thank whoever gives to them, and some hide an enemy army. | "
      "五、告急的城池会回报捐献者，也有城池暗藏敌军。",
      "6. Each day brings new tasks, and the king sends supplies every hour. | "
      "六、每日刷新九鼎任务，君主每小时发放一次补给。",
      "7. The coins of the war are spent in its own shop. | 七、战争所得五铢钱可在九鼎商店兑换珍品。",
      "8. Whoever holds the most cities at the end of the season takes the urns home. | "
      "八、赛季结束时占领城池最多的国家问鼎天下。"};
  JiudingWar& war = warOf(player);
  // Reads the old mark and sets it in one step, so only the first visit counts as first.
  const bool isFirst = !std::exchange(war.knowsRules, true);
  // The wait starts once. Later visits must not start it again, or the countdown would never end
  // for a player who keeps asking.
  if (isFirst) war.muster.set(player, JiudingWar::MUSTER);
  // The first visit gets the notice in any case. Later ones reach the map once at most PING
  // seconds are left, so a client whose clock already shows zero is not sent back to the notice.
  if (!isFirst && war.muster.left(player) <= PING) return enterJiudingMap(player);
  Of<GC_CROSS_JIUDING_NOTICE_PANEL> notice{.countDown = war.muster.left(player)};
  for (const char* line : RULES) notice.lines.push_back(say(player, line));
  player.send(GC_CROSS_JIUDING_NOTICE_PANEL, notice);
}

// ---- rewards

void showRewards(Session& player, i32 panel) {
  // The first column selects the table that a request asks for. The worths 12, 8 and 4 of the
  // first table must match payForCities, which pays twice the number of cities needed.
  static constexpr struct {
    i32 panel, worth;
    const char* name = nullptr;
  } TIERS[] = {{1, 12, "Six cities | 占领六城"},
               {1, 8, "Four cities | 占领四城"},
               {1, 4, "Two cities | 占领两城"},
               {2, 9, "100,000 kills | 杀敌十万"},
               {2, 6, "50,000 kills | 杀敌五万"},
               {2, 3, "10,000 kills | 杀敌一万"},
               {3, FALLEN_CAPITAL, "A capital falls | 攻破都城"},
               {3, 5, "A capital is shaken | 重创都城"},
               {4, 40, "Winning kingdom | 冠军国家"},
               {4, 28, "Second kingdom | 亚军国家"},
               {4, 18, "Third kingdom | 季军国家"},
               {4, 60, "Its top ten lords | 冠军国家前十名"},
               {4, 42, "Its top ten lords | 亚军国家前十名"}};
  Of<GC_CROSS_JIUDING_REWARD_PANEL> reply{.panelType = panel};
  // Ids count from 1 within the chosen table, since they come from the length of the reply so far.
  // A number that no row has gives an empty list.
  for (const auto& tier : TIERS)
    if (tier.panel == panel)
      reply.rewards.push_back({.rewardId = static_cast<i32>(reply.rewards.size()) + 1,
                               .rewardType = panel,
                               .rewardName = say(player, tier.name),
                               .bonusInfos = prizeWorth(tier.worth)});
  player.send(GC_CROSS_JIUDING_REWARD_PANEL, reply);
}

// ---- the tasks of the day

constexpr struct Duty {
  // Shown with {0} replaced by the number needed. The place of a row in the table matters as well:
  // it gives the task its id, and the id sets its pay, so moving a row changes both.
  const char* text = nullptr;
  // Names the counter to be compared. Other methods raise it as the player acts.
  JiudingDeed deed;
  i32 needed;
} DUTIES[] = {{"March to another city | 行军至其他城池", JiudingDeed::March, 1},
              {"Take {0} cities | 攻占{0}座城池", JiudingDeed::TakeCity, 3},
              {"Give building material {0} times | 捐献建材{0}次", JiudingDeed::GiveMaterial, 3},
              {"Give {0} times to a city in need | 向告急城池捐献{0}次", JiudingDeed::GiveToCity, 2},
              {"Assault a capital | 攻打敌国都城", JiudingDeed::Assault, 1},
              {"Buy something in the shop | 在九鼎商店购买一次", JiudingDeed::BuyInShop, 1}};
// Numbers of finished tasks that pay an extra reward. Each number is also the id of its step and
// the size of its reward. The last one equals the number of tasks, and a higher one could not be
// reached.
constexpr i32 STEPS[] = {1, 3, 5, 6};

// Claimed comes before reached, because a claimed reward is still a reached one and would
// otherwise be offered again.
i32 stateOf(bool isReached, const std::set<i32>& claimed, i32 id) {
  return claimed.contains(id) ? RewardState::CLAIMED
         : isReached          ? RewardState::CLAIMABLE
                              : RewardState::AHEAD;
}
// Takes the war without const because done hands out the counter itself, the same one that
// buildCity and others raise.
bool isDone(JiudingWar& war, const Duty& duty) { return war.done(duty.deed) >= duty.needed; }
// Counts tasks that are reached, whether claimed or not, so a step can be claimed before the tasks
// that lead to it.
i32 dutiesDone(JiudingWar& war) {
  return static_cast<i32>(std::ranges::count_if(DUTIES, [&](const Duty& duty) { return isDone(war, duty); }));
}

void showDuties(Session& player) {
  JiudingWar& war = warOf(player);
  Of<GC_CROSS_JIUDING_QUEST_PANEL> panel{.countDown = war.day.left(player),
                                         .currAccumulateQuest = dutiesDone(war),
                                         .maxAccumulateQuest = std::size(DUTIES)};
  for (i32 id = 1; const Duty& duty : DUTIES) {
    // The progress is capped at the number needed: after 5 conquered cities the task for 3 shows 3
    // of 3. The reward shown is spoils(id), the same that claimDuty pays.
    panel.questModels.push_back({.groupId = id,
                                 .desc = say(player, duty.text, duty.needed),
                                 .destValue = std::to_string(duty.needed),
                                 .questValue = std::to_string(std::min(war.done(duty.deed), duty.needed)),
                                 .bonusInfos = spoils(id),
                                 .rewardState = stateOf(isDone(war, duty), war.duties, id)});
    ++id;
  }
  // The rewards are written out again in claimStep and must stay the same there. Step 5 gives 5
  // chests and 150 coins.
  for (i32 count : STEPS)
    panel.questAccumulateModels.push_back(
        {.id = count,
         .questCount = count,
         .rewardState = stateOf(dutiesDone(war) >= count, war.steps, count),
         .bonusInfos = {itemBonus(ItemId::CHEST, count), {CapitalType::FIVE_ZHU_COIN, 30 * count}}});
  player.send(GC_CROSS_JIUDING_QUEST_PANEL, panel);
}

void claimDuty(Session& player, i32 id) {
  // The id comes from the client and is used as a place in DUTIES, so anything outside 1 to 6 has
  // to stop here.
  if (id < 1 || id > std::ssize(DUTIES)) return;
  JiudingWar& war = warOf(player);
  // The order matters: insert runs only for a finished task, or an early request would mark it as
  // claimed without pay. insert reports false for an id that is already there, which stops a
  // second payment.
  if (isDone(war, DUTIES[id - 1]) && war.duties.insert(id).second) reward(player, spoils(id));
  showDuties(player);
}

void claimStep(Session& player, i32 count) {
  JiudingWar& war = warOf(player);
  // The number must be one of STEPS, because the reward is worked out from it: with 3 tasks done,
  // a request for 2 is refused although enough are done. As in claimDuty, insert comes last so
  // that a refused request leaves no mark.
  if (std::ranges::count(STEPS, count) > 0 && dutiesDone(war) >= count && war.steps.insert(count).second)
    reward(player, {itemBonus(ItemId::CHEST, count), {CapitalType::FIVE_ZHU_COIN, 30 * count}});
  showDuties(player);
}

// ---- supplies

i32 citiesAtHome(Session& player) {
  // Counts on the map that mapOf gives when no kind is named, with the country from the player's
  // role.
  return static_cast<i32>(citiesOf(mapOf(player), player.role().info.country).size());
}
// Every three cities raise the worth by one, and the rest is dropped: 7 cities give spoils(3),
// that is 6000 silver, 4500 food and 60 coins. Without cities it is still spoils(1).
List<BonusInfoData> suppliesOf(Session& player) { return spoils(1 + citiesAtHome(player) / 3); }

void showSupplies(Session& player) {
  // Only shows the supplies. The handler of CG_CROSS_JIUDING_PROVISION_REWARD works them out with
  // the same suppliesOf when it pays.
  player.send(
      GC_CROSS_JIUDING_PROVISION_PANEL,
      {.provision = {.countryId = player.role().info.country,
                     .section = say(player, "Day {0} of the war | 九鼎之战第{0}日", warOf(player).days),
                     .situation = situationOf(player),
                     .cityCount = citiesAtHome(player),
                     .leftGetBonusTime = warOf(player).supplies.left(player),
                     .bonuses = suppliesOf(player)}});
}

// ---- cities

void showCity(Session& player, i32 cityId) {
  const JiudingWar& war = warOf(player);
  // Works on a copy, so looking at a city changes nothing in the war. The outputs compare this
  // level with the next, for which a city of level + 1 is made up on the spot. At the highest
  // level the next one is still shown, but the state is DAY_LIMIT.
  const JiudingCity city = war.cityAt(cityId);
  player.send(
      GC_CROSS_JIUDING_CONSTRUCT_CITY_PANEL,
      {.cityId = cityId,
       .originalLevel = city.level,
       .goleLevel = city.level + 1,
       .outputs = {city.yield(), JiudingCity{city.level + 1}.yield()},
       .outputTime = JiudingCity::PERIOD,
       .exp = city.exp,
       .maxExp = city.needed(),
       .jianCaiTotal = war.material,
       .killsForJianCai = KILLS_FOR_MATERIAL,
       .maxLevel = war.highestLevel(),
       .state = city.level < war.highestLevel() ? JiuDingCityGrowth::OPEN : JiuDingCityGrowth::DAY_LIMIT,
       .jianCaiCost = 10,
       .cityExpAdd = 10,
       .charExpAdd = 500});
}

void buildCity(Session& player, i32 cityId, i32 tenTimes) {
  JiudingWar& war = warOf(player);
  // A reference into the war, unlike the copy in showCity, so the changes to exp and level below
  // are kept.
  JiudingCity& city = war.cities[cityId];
  // Any number above 0 means ten gifts at once, not that many gifts.
  const i32 times = tenTimes > 0 ? 10 : 1;
  // Checked before the material is touched, so a city that cannot grow costs nothing.
  if (city.level >= war.highestLevel()) return showCity(player, cityId);
  if (war.material < 10 * times) return tell(player, "You do not have enough building material. | 建材不足");
  war.material -= 10 * times;
  // Counts single gifts, so one request for ten finishes the task that asks for 3.
  war.done(JiudingDeed::GiveMaterial) += times;
  // One request can raise several levels. The body takes off what the present level needs and only
  // then does the level go up, so the next round asks for the need of the new level. What is left
  // over stays as exp for later. The loop also ends at the highest level, whatever exp remains.
  for (city.exp += 10 * times; city.exp >= city.needed() && city.level < war.highestLevel(); ++city.level)
    city.exp -= city.needed();
  reward(player, {{CapitalType::EXP, 500 * times}});
  showCity(player, cityId);
}

// ---- events on cities

const List<JdReDonateBonusModelData>& gifts() {
  // Built on the first call and then shared by the panel and by giveToCity, so the price and the
  // reward shown are the ones used. The donateId is what the client sends back.
  static const List<JdReDonateBonusModelData> ALL = {
      {.donateId = 1,
       .costBonus = {{CapitalType::SILVER, 1000}},
       .rewardBonuses = {{CapitalType::EXP, 800}, {CapitalType::FIVE_ZHU_COIN, 20}}},
      {.donateId = 2,
       .costBonus = {{CapitalType::FOOD, 1000}},
       .rewardBonuses = {{CapitalType::EXP, 600}, {CapitalType::FIVE_ZHU_COIN, 25}}},
      {.donateId = 3,
       .costBonus = {{CapitalType::GOLD, 20}},
       .rewardBonuses = {{CapitalType::EXP, 2000}, {CapitalType::FIVE_ZHU_COIN, 60}}}};
  return ALL;
}

void showNeed(Session& player, i32 cityId, bool isUpdate) {
  // The numbers of gifts belong to the war and not to a single city; cityId is only passed on to
  // the client.
  const JiudingWar& war = warOf(player);
  const bool goesOn = war.gifts < JiudingWar::NEEDED_GIFTS;
  player.send(GC_CROSS_JDRE_DONATE_PANEL, {.cityId = cityId,
                                           .maxDonateTime = JiudingWar::NEEDED_GIFTS,
                                           .currDonateTime = war.gifts,
                                           .maxCharDonateTime = JiudingWar::OWN_GIFTS,
                                           .currCharDonateTime = war.ownGifts,
                                           .donateBonuses = gifts(),
                                           .state = goesOn,
                                           .isUpdate = isUpdate});
  // Once the needed gifts are reached, a second message sets the city's menu entry for this event
  // to state 0.
  if (!goesOn)
    player.send(GC_CROSS_JDRE_MENU_UPDATE, {.menus = {{.cityId = cityId, .eventType = 1, .state = 0}}});
}

void giveToCity(Session& player, i32 cityId, i32 donateId) {
  JiudingWar& war = warOf(player);
  // Looks for the id itself and not for a place in the list, so the gifts can be put in another
  // order without harm.
  const auto gift = std::ranges::find(gifts(), donateId, &JdReDonateBonusModelData::donateId);
  // An unknown gift or a need that is already met ends the request without an answer and without
  // cost.
  if (gift == gifts().end() || war.gifts >= JiudingWar::NEEDED_GIFTS) return;
  if (war.ownGifts >= JiudingWar::OWN_GIFTS)
    return tell(player, "You have given all that you can. | 捐献次数已用完");
  // The price is taken before anything is counted. If it cannot be taken, both counters, the task
  // and the reward stay as they were.
  if (!take(player, gift->costBonus)) return;
  ++war.ownGifts;
  ++war.gifts;
  ++war.done(JiudingDeed::GiveToCity);
  reward(player, gift->rewardBonuses);
  // Passes true to mark the panel as an update after a gift; opening it through
  // CG_CROSS_JDRE_PANEL passes false.
  showNeed(player, cityId, true);
}

// ---- the shop

const Shelves goods{"jiudingShop",
                    {{ItemId::CHEST, 1, 60, 5},
                     {ItemId::REFINING_STONE, 5, 40, 10},
                     {ItemId::MASTER_REFINING_STONE, 1, 90, 3},
                     {ItemId::CARVING_KNIFE, 2, 80},
                     {ItemId::GREAT_EXP_BOOK, 1, 50, 8},
                     {ItemId::gem(3), 1, 120, 2},
                     {ItemId::HERO_TOKEN, 1, 200, 1},
                     {ItemId::MASTER_CHEST, 1, 150, 3}}};

void showShop(Session& player) {
  constexpr i32 DAILY = 1;
  Of<GC_CROSS_JIUDING_SHOP> shop;
  // The id on sale is 101 plus the place on the shelf, and sell subtracts 101 again. Both must use
  // the same number, and moving an item on the shelf changes its id.
  for (i32 place = 0; place < goods.size(); ++place) {
    const Stock& stock = goods[place];
    shop.items.push_back({.id = 101 + place,
                          .name = stock.name(player),
                          .itemType = JiuDingShopItemType::PRODUCT_TYPE_ITEM,
                          .itemId = stock.templateId,
                          .itemIcon = stock.icon(),
                          .amount = stock.count,
                          .prize = stock.price,
                          .limitType = stock.limit > 0 ? DAILY : 0,
                          .limitCount = stock.limit,
                          .currCount = goods.bought(player, place),
                          .desc = stock.desc(player)});
  }
  player.send(GC_CROSS_JIUDING_SHOP, shop);
}

void sell(Session& player, i32 id) {
  // The task counts a purchase only when goods.sell reports success. The shop is sent again in
  // either case.
  if (goods.sell(player, CapitalType::FIVE_ZHU_COIN, id - 101)) ++warOf(player).done(JiudingDeed::BuyInShop);
  showShop(player);
}

// Pays the rewards for cities, as listed in the first reward table.
void payForCities(Session& player) {
  // Goes from the highest step down and returns at the first one that fits, so only one letter is
  // sent. With 5 provinces the step of 4 applies and pays prizeWorth(8): 16,000 silver, 12,000
  // food, 160 coins and 1 chest. Fewer than 2 provinces bring no letter.
  const auto held = std::ssize(provincesOf(player));
  for (i32 needed : {6, 4, 2})
    if (held >= needed)
      return sendLetter(player, "A day of the Nine Urns | 九鼎每日结算",
                        "This is for the cities that your kingdom holds. | 这是本国占领城池的奖励。",
                        prizeWorth(2 * needed));
}

}  // namespace

// Adds chests to the spoils, one and another for every full 10 of worth: 8 brings 1 chest, 12
// brings 2 and 60 brings 7.
List<BonusInfoData> prizeWorth(i32 worth) {
  List<BonusInfoData> prize = spoils(worth);
  prize.push_back(itemBonus(ItemId::CHEST, 1 + worth / 10));
  return prize;
}

JiudingWar& warOf(Session& player) {
  // Must be read before the call of kept below, since it is meant to tell whether the player had a
  // war before this call.
  const bool isNew = !player.role().features["jiudingWar"].as<JiudingWar>();
  JiudingWar& war = kept<JiudingWar>(player, "jiudingWar");
  if (isNew) {
    giveCurrency(player, CapitalType::FIVE_ZHU_COIN, 800);  // the reward of the previous war
    // The period is multiplied by 60 because waits are set in seconds.
    war.harvest.set(player, JiudingCity::PERIOD * 60);
  }
  // A call after a long absence closes only one day, however much time has passed: one payment at
  // most, one step of the day count, and a new day that starts now.
  if (war.day.isOver(player)) {
    // At day 0 no day has been played yet, so the opening of the first one pays nothing.
    if (war.days > 0) payForCities(player);
    war.day.set(player, DAY);
    ++war.days;
    // The deeds and the claims of tasks and steps have to be cleared together. Old deeds with
    // empty claims could be claimed a second time, and old claims would block the new day's tasks.
    war.deeds = {};
    war.duties.clear();
    war.steps.clear();
    // Takes the starting value from a fresh JiudingWar, so that number is written in one place
    // only.
    war.gifts = JiudingWar().gifts;
    war.ownGifts = 0;
    // Puts the shop's stock back with the new day, which is what makes the limits in showShop
    // daily ones.
    goods.restock(player);
  }
  return war;
}

// Registers the help texts and the handlers. Values a request carries, such as a city or an id,
// arrive as the further parameters of its handler and come straight from the client, so the
// methods check them where they matter.
ANSWERS {
  const List<Text> rules = {
      "Three kingdoms from different servers fight for the nine provinces and their urns. | "
      "来自不同服务器的三国争夺九州与九鼎。",
      "A kingdom whose capital falls is out of the war. | 都城被攻破的国家将退出争夺。"};
  server.helps[154] = server.helps[156] = rules;
  server.helps[157] = {
      "The coins come from tasks, gifts and battles of the war. | 五铢钱可通过九鼎任务、捐献与战斗获得。"};
  server.helps[158] = {
      "Tasks are new every day. Each pays by itself, and many of them together pay again. | "
      "任务每日刷新，单项完成与累计完成均有奖励。"};
  server.helps[161] = {"The king sends supplies every hour of the war. | 战争期间君主每小时发放一次补给。"};
  server.helps[162] = {
      "Material raises a city's level, and the level what it yields. | "
      "消耗建材提升城池等级，等级越高产出越多。"};

  server.on(CG_CROSS_JIUDING_ENTER, enter);
  server.on(CG_CROSS_JIUDING_REWARD_PANEL, showRewards);
  server.on(CG_CROSS_JIUDING_QUEST_PANEL, showDuties);
  server.on(CG_CROSS_JIUDING_QUEST_REWARD, claimDuty);
  server.on(CG_CROSS_JIUDING_QUEST_ACCUMULATE_REWARD, claimStep);
  server.on(CG_CROSS_JIUDING_PROVISION_PANEL, showSupplies);
  server.on(CG_CROSS_JIUDING_PROVISION_REWARD, [](Session& player) {
    JiudingWar& war = warOf(player);
    // Supplies are paid only when the wait is over, and the wait starts again from that moment, so
    // hours without a claim do not add up. A request that comes too early just gets the panel with
    // the time left.
    if (war.supplies.isOver(player)) {
      reward(player, suppliesOf(player));
      war.supplies.set(player, SUPPLIES);
    }
    showSupplies(player);
  });
  server.on(CG_CROSS_JIUDING_CONSTRUCT_CITY_PANEL, showCity);
  server.on(CG_CROSS_JIUDING_CONSTRUCT_CITY, buildCity);
  server.on(CG_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE, [](Session& player, i32 country) {
    player.send(GC_CROSS_JIUDING_CAPTAIL_BATTLE_NOTICE,
                {.notice = say(player, "The enemy stands before the capital of {0}! | 敌军兵临{0}都城！",
                               countryName(player, country))});
  });
  server.on(CG_CROSS_JDRE_PANEL, [](Session& player, i32 cityId) { showNeed(player, cityId, false); });
  server.on(CG_CROSS_JDRE_DONATE, giveToCity);
  server.on(CG_CROSS_JIUDING_SHOP, showShop);
  server.on(CG_CROSS_JIUDING_SHOP_EXCHANGE, sell);
}

}  // namespace realm
