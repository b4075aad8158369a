// Raids on convoys on the grain road. The first raid with each army is free.
#include "game/model/capital_type.h"
#include "game/net/message/plundergrain.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace PlundergrainCGMessage;
using namespace PlundergrainGCMessage;

// Players send armies against convoys, earn merits and progress from each haul, spend the merits
// in a small shop and open a chest once progress reaches 100. The state is one Raider per player,
// reached through raiderOf, so that a change of round is noticed before anything is read. The
// price, the panel and the raid's answer rest on the count of raids by army. The shop and the
// chest change the state first, then give the reward and send the panel again.
constexpr i32 ARMIES = 4, BOX_NEEDS = 100, KINDS_OF_HAULS = 3;

struct Raider {
  Phases convoys{{2 * 3600}};
  i32 round = 0;  // the round of the convoys
  // Merits are the currency of the shop and outlast a round. Progress fills the chest and raids
  // turns the cycle of hauls; both start at 0 after a change of round.
  i32 merits = 120, progress = 40, raids = 0;
  bool isBoxOpened = false;
  std::map<i32, i32> sent;  // number of raids, by army
};
// Each new round of convoys resets the free raids and the chest.
Raider& raiderOf(Session& player) {
  Raider& raider = kept<Raider>(player, "grainRoad");
  raider.convoys.now(player);
  // The whole struct is rebuilt, so a field not named here falls back to its default. Progress is
  // named because its default of 40 would otherwise return with each new round. A new field that
  // must outlast a round has to be carried over here.
  if (raider.round != raider.convoys.round)
    raider = {
        .convoys = raider.convoys, .round = raider.convoys.round, .merits = raider.merits, .progress = 0};
  return raider;
}

// Gives 1 or 0, since the panel takes it as a count. An army missing from the map is added with 0
// and so counts as free.
i32 freeRaids(Session& player, i32 army) { return raiderOf(player).sent[army] == 0; }
// Army 3 costs nothing at first and 15 for later raids of the same round.
i32 priceOf(Session& player, i32 army) { return freeRaids(player, army) > 0 ? 0 : 5 * army; }

struct Good {
  i32 price;
  BonusInfoData (*make)();
  const char* about = nullptr;
};
// The id of a good is its position here plus one, so moving a row changes what an id buys.
constexpr Good GOODS[] = {
    {40, [] { return itemBonus(ItemId::REFINING_STONE, 2); }, "For the smith | 用于洗炼"},
    {60,
     [] {
       return BonusInfoData{CapitalType::COUPON, 30};
     },
     "For the coupon shop | 用于礼券商店"},
    {80, [] { return itemBonus(ItemId::CHEST); }, "Who knows what is inside? | 内含随机奖励"},
    {150, [] { return itemBonus(ItemId::HERO_TOKEN); }, "Calls a hero | 用于招募武将"},
    {300, [] { return itemBonus(ItemId::MASTER_CHEST); }, "Only for the boldest | 珍稀宝箱"},
};

void sendPanel(Session& player) {
  constexpr const char* ABOUT[] = {
      "Quick, but they carry little. | 行动迅速，所获较少", "They break the escort. | 可击破护粮军",
      "Nobody sees them coming. | 神出鬼没", "They leave nothing behind. | 所向披靡"};
  Raider& raider = raiderOf(player);
  List<PlunderArmyInfoMsgData> armies;
  // The bounds follow the formula in raid: army 2 brings 10, 20 or 30. ABOUT needs a line for each
  // army.
  for (i32 army = 1; army <= ARMIES; ++army)
    armies.push_back({.armyType = army,
                      .goldCost = 5 * army,
                      .minScore = 5 * army,
                      .maxScore = 15 * army,
                      .des = say(player, ABOUT[army - 1]),
                      .freeCount = freeRaids(player, army)});
  List<PlunderShopInfoMsgData> goods;
  for (i32 id = 1; const Good& good : GOODS) {
    const BonusInfoData bonus = good.make();
    goods.push_back({.id = id++,
                     .prizeType = bonus.bonusType,
                     .itemIcon = bonus.extraInfo["icon"].toText(),
                     .itemName = bonus.bonusType == CapitalType::COUPON ? say(player, "Coupons | 礼券")
                                                                        : bonus.extraInfo["name"].toText(),
                     .itemAmount = bonus.bonusValue,
                     .price = good.price,
                     .itemDes = say(player, good.about)});
  }
  // Progress can run past the target, as when 90 meets a haul of 60, so it is capped for the
  // panel.
  player.send(GC_PLUNDER_GRAIN_PANEL,
              {.totalNum = raider.merits,
               .boxProgress = std::min(raider.progress, BOX_NEEDS),
               .boxTarget = BOX_NEEDS,
               .leftSeconds = raider.convoys.left(player),
               .boxShow = 1,
               .boxDes = say(player, "Silver, coupons and a master's chest. | 银币、礼券与满级装备箱"),
               .boxReceived = raider.isBoxOpened,
               .armyInfos = armies,
               .shopInfos = goods});
}

// A raid further along the road gives more, because the escort is less attentive there.
void raid(Session& player, const List<i32>& parameters) {
  if (parameters.size() < 2) return;
  const i32 army = std::clamp(parameters[0], 1, ARMIES), road = std::clamp(parameters[1], 1, KINDS_OF_HAULS);
  Raider& raider = raiderOf(player);
  // Luck runs through 0, 1 and 2 as raids are made, and the road only shifts where the cycle
  // starts. For army 2 on road 1, the first three raids of a round give luck 1, 2 and 0, so hauls
  // of 20, 30 and 10.
  const i32 luck = (raider.raids++ + road) % KINDS_OF_HAULS, haul = 5 * army * (1 + luck);
  ++raider.sent[army];
  raider.merits += haul;
  raider.progress += haul;
  player.send(GC_PLUNDER_RESULT, {.armyType = army,
                                  .grainType = 1 + luck,
                                  .score = raider.merits,
                                  .getScore = haul,
                                  .nextCost = 5 * army,
                                  .freeCount = freeRaids(player, army)});
}

}  // namespace

ANSWERS {
  server.on(CG_REQUEST_PLUNDER_GRAIN_PANEL, sendPanel);
  server.sells(
      ConsumeType::JIE_LIANG_DAO,
      [](Session& player, const List<i32>& parameters) {
        return parameters.empty() ? 0 : priceOf(player, parameters[0]);
      },
      raid);
  server.on(CG_EXCHANGE_REWARDS, [](Session& player, i32 id) {
    Raider& raider = raiderOf(player);
    // The id comes from the client and must be checked before it indexes the table.
    if (id < 1 || id > std::ssize(GOODS)) return;
    const Good& good = GOODS[id - 1];
    if (raider.merits < good.price) return tell(player, "You need more raid points. | 战功不足。");
    raider.merits -= good.price;
    reward(player, {good.make()});
    sendPanel(player);
  });
  server.on(CG_RECEIVE_BOX_REWARDS, [](Session& player) {
    // The round is brought up to date here, so progress from an earlier round cannot open the
    // chest of this one.
    Raider& raider = raiderOf(player);
    if (raider.isBoxOpened) return tell(player, "The chest is empty. | 宝箱已领取。");
    if (raider.progress < BOX_NEEDS) return;
    raider.isBoxOpened = true;
    reward(player,
           {{CapitalType::SILVER, 30'000}, {CapitalType::COUPON, 50}, itemBonus(ItemId::MASTER_CHEST)});
    sendPanel(player);
  });
  server.helps[125] = {
      "Send an army to the grain road and choose where it lies in wait. | "
      "派遣部队前往粮道，选择地点劫取粮车。",
      "Raid points are exchanged for goods. | 战功可兑换丰厚奖励。"};
}

}  // namespace realm
