/*
 * Sells gold and other products for money and keeps the charge records that other shops build on.
 * Each ForMoney object registers its product by charge id, and deliver looks the product up,
 * records its worth, hands it over and then raises the VIP level. It is also installed as
 * deliverCharge, so orders from the practice store take the same path. The purchase records
 * further hold the first purchases and the gifts taken, which decide double gold and whether a
 * gift can still be claimed.
 */
#include "engine/codec/json.h"
#include "game/constant/game_func_type.h"
#include "game/constant/others_type.h"
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "game/net/message/charge.h"
#include "game/net/message/player.h"
#include "game/net/message/prize.h"
#include "realm/features/shops/store/store.h"
#include "realm/features/shops/very/charges.h"
#include "realm/server/belongings.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace ChargeCGMessage;
using namespace ChargeGCMessage;
using namespace RoleProperties;

constexpr i32 GOLD_FOR_MONEY = 10, PRICES[] = {6, 30, 68, 128, 328, 648};
// The total charge needed for each VIP level, starting with level 1. The list must stay ascending
// for the search in deliver.
constexpr i32 VIP_CHARGES[] = {60, 300, 1000, 2000, 5000, 10'000, 20'000, 50'000}, PLACES_OF_A_LEVEL = 6;

// A static inside the function is created on first use, so ForMoney objects can register even
// while other global objects are still being constructed.
std::map<i32, ForMoney::Product>& products() {
  static std::map<i32, ForMoney::Product> all;
  return all;
}

struct Purchases {
  std::map<i32, i32> gold;  // by day of the player
  // charged holds the ids of gold piles that were bought at least once, as text; gifts holds the
  // ids of gifts already taken.
  List<Text> charged, gifts;
};
Purchases& purchasesOf(Session& player) { return kept<Purchases>(player, "purchases"); }

void deliver(Session& player, i32 chargeID) {
  const auto product = products().find(chargeID);
  if (product == products().end()) return;
  // The worth follows from the price alone. A doubled first purchase of the pile at 30 gives the
  // player 600 gold but counts as 300 here.
  const i32 worth = product->second.price * GOLD_FOR_MONEY;
  purchasesOf(player).gold[today(player)] += worth;
  product->second.deliver(player);
  player.add(ROLEBASE_TOTAL_CHARGE_POINT, worth);
  // Counts the thresholds at or below the new total, which gives the level directly: a total of
  // 1000 is level 3.
  const auto level =
      std::ranges::upper_bound(VIP_CHARGES, player.number(ROLEBASE_TOTAL_CHARGE_POINT)) - VIP_CHARGES;
  // One purchase can gain several levels. From nothing, the pile at 648 is worth 6480 and leads to
  // level 5, with 30 more bag places. A player already above the computed level keeps it.
  const auto gained = static_cast<i32>(level) - player.number(ROLEBASE_VIP_LEVEL);
  if (gained <= 0) return;
  player.add(ROLEBASE_VIP_LEVEL, gained);
  player.add(ROLEBASE_BAG_SIZE, gained * PLACES_OF_A_LEVEL);
  tellBag(player, BagKind::BAG);
}

// The first purchase of each amount gives twice the gold.
ForMoney pileOfGold(i32 id, i32 price) {
  const Text title = inAllLanguages([=](std::string_view language) {
    return StringUtil::substitute(inLanguage(language, "{0} gold | {0}金币"), price * GOLD_FOR_MONEY);
  });
  // The product's own delivery step, which deliver calls after recording the worth. The id is
  // noted at the first purchase, so the doubling happens once for each pile and player.
  return ForMoney({id, price, title, [=](Session& player) {
                     List<Text>& charged = purchasesOf(player).charged;
                     const bool isFirst = !std::ranges::count(charged, std::to_string(id));
                     if (isFirst) charged.push_back(std::to_string(id));
                     const i32 amount = price * GOLD_FOR_MONEY * (isFirst ? 2 : 1);
                     player.add(ROLEBASE_GOLDOFCHARGE, amount);
                     tell(player, "You have received {0} gold. | {0}金币已到账。", amount);
                   }});
}

struct Gift {
  // A gift without a title is redeemed with its id as the code.
  const char *id = nullptr, *title = nullptr, *desc = nullptr;
  // Currency and amount are what is really given. The text in desc is written separately and must
  // be kept in step with them.
  i16 currency;
  i32 amount;
};
constexpr Gift GIFTS[] = {
    {"welcome", "Welcome gift | 新手礼包", "20,000 silver | 银币20000", CapitalType::SILVER, 20'000},
    {"amends", "Maintenance compensation | 维护补偿", "50 coupons | 礼券50", CapitalType::COUPON, 50},
    {"PEACH", nullptr, nullptr, CapitalType::GOLD, 100}};
bool hasTaken(Session& player, const Gift& gift) {
  return std::ranges::count(purchasesOf(player).gifts, gift.id);
}

const Waiting gifts{GameFuncType::GIFTPACKET, [](Session& player) {
                      // Gifts without a title are left out, as they are in the prize list, so the
                      // count does not hint at a gift that the player cannot see.
                      return static_cast<i32>(std::ranges::count_if(
                          GIFTS, [&](const Gift& gift) { return gift.title && !hasTaken(player, gift); }));
                    }};

void showVipLevels(Session& player) {
  List<VipInfoData> levels;
  // The texts promise what other code grants: deliver adds the bag places, and the offerings add
  // the level to the free ones.
  for (i32 level = 0; i32 charge : VIP_CHARGES) {
    ++level;
    levels.push_back(
        {.level = level,
         .descriptions = {say(player, "Free offerings +{0} a day | 每日额外祭祀{0}次", level),
                          say(player, "Gold shop resets: {0} a day | 金币商城每日可重置{0}次", level),
                          say(player, "Bag slots +{0} | 背包增加{0}格", PLACES_OF_A_LEVEL)},
         .isOpen = 1,
         .extraInfo = writeJson(Value::table(
             {{"totalCharge", charge},
              {"totalShow", say(player, "from {0} gold topped up | 累计充值{0}金币", charge)}}))});
  }
  player.send(PlayerGCMessage::GC_VIP_PRIORITIES, {levels});
}

}  // namespace

// The object keeps only the id, and the product lives in the map. A second product with the same
// id replaces the first.
ForMoney::ForMoney(Product product) : chargeID_(product.chargeID) {
  products().insert_or_assign(chargeID_, std::move(product));
}

// at() finds the product because the constructor has registered it.
ChargeInfoData ForMoney::info(const Session& player) const {
  const Product& product = products().at(chargeID_);
  const Text id = "practice." + std::to_string(chargeID_), title = say(player, product.title);
  return {.chargeID = chargeID_,
          .icon = chargeID_ % 100,
          .platformMount = product.price,
          .gold = product.price * GOLD_FOR_MONEY,
          .extraInfo =
              writeJson(Value::table({{"productid", id}, {"des", title}, {"title", title}, {"itemId", id}}))};
}

// The starting total for a player who is not a newcomer. It goes into the role's charge points
// when the player enters, and is not part of chargedGold.
i32 chargedBefore(Session& player) { return isNewcomer(player) ? 0 : 1000; }
// Sums all days, so the total never falls from one day to the next. The discount shop's points and
// tickets rely on that.
i32 chargedGold(Session& player) {
  i32 sum = 0;
  for (const auto& [day, gold] : purchasesOf(player).gold) sum += gold;
  return sum;
}
// Asking about a day without purchases adds a zero entry, which does not alter the sum.
i32 chargedOn(Session& player, i32 day) { return purchasesOf(player).gold[day]; }

ANSWERS {
  deliverCharge = deliver;
  List<ForMoney> piles;
  for (i32 id = 100 * OthersType::WINDOW_VERY; i32 price : PRICES) piles.push_back(pileOfGold(++id, price));
  server.entered.add(&server, [](Session& player) {
    // Only a total of 0 is filled in, so charges made later are not overwritten at the next entry.
    if (player.number(ROLEBASE_TOTAL_CHARGE_POINT) == 0 && !isNewcomer(player))
      player.set(ROLEBASE_TOTAL_CHARGE_POINT, chargedBefore(player));
  });

  server.on(CG_REQUEST_CHARGE_LIST, [piles](Session& player) {
    List<ChargeInfoData> charges;
    for (const ForMoney& pile : piles) charges.push_back(pile.info(player));
    player.send(GC_CHARGE_LIST, {charges});
  });
  auto showCharged = [](Session& player) { player.send(GC_CHARGED_LIST, {purchasesOf(player).charged}); };
  server.on(CG_THIRD_CHARGED_LIST, showCharged);
  server.on(CG_TENCENT_CHARGED_LIST, showCharged);
  server.on(CG_CHARGE_EXCHANGE, deliver);
  server.on(CG_MIDAS_TAKE, [](Session& player, const Text&, i32 chargeID) { deliver(player, chargeID); });
  server.on(CG_REFRESH_MIDAS_BALLANCE, [](Session& player) {
    // The balance starts at 10,000 and shrinks with the gold charged, but is not shown below zero.
    player.send(GC_REFRESH_MIDAS_BALLANCE, {std::max(10'000 - chargedGold(player), 0)});
  });
  // The realm has no web pages for card payments.
  server.on(CG_REQUEST_TAKE_URL, [](Session& player) { player.send(GC_TAKE_URL_RESPONSE, {}); });
  server.on(CG_REQUEST_TW_MYCARD_CHARGE_INFO,
            [](Session& player) { player.send(GC_TW_MYCARD_CHARGE_INFO, {}); });

  server.on(PlayerCGMessage::CG_REQUEST_VIP_PRIORITIES, showVipLevels);

  server.on(PrizeCGMessage::CG_PRIZE_LIST, [](Session& player) {
    List<PrizeInfoData> prizes;
    for (const Gift& gift : GIFTS)
      if (gift.title)
        prizes.push_back({.id = gift.id,
                          .title = say(player, gift.title),
                          .prizeDesc = say(player, gift.desc),
                          .status = hasTaken(player, gift)});
    player.send(PrizeGCMessage::GC_PRIZE_LIST, {prizes});
  });
  server.on(PrizeCGMessage::CG_GET_PRIZE, [](Session& player, const Text& id) {
    const Gift* gift = std::ranges::find(GIFTS, id, &Gift::id);
    // An unknown id and a gift already taken get the same answer, status -1. Untitled gifts are
    // found here too, by their code.
    if (gift == std::end(GIFTS) || hasTaken(player, *gift))
      return player.send(PrizeGCMessage::GC_GET_PRIZE, {.id = id, .status = -1});
    // Recording the gift is what makes hasTaken refuse it the next time.
    purchasesOf(player).gifts.push_back(id);
    reward(player, {{gift->currency, gift->amount}});
    player.send(PrizeGCMessage::GC_GET_PRIZE, {.id = id, .status = 1});
  });
}

}  // namespace realm
