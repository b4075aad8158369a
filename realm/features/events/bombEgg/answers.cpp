/*
 * Spends hammers on eggs and keeps the prizes in a box on the server until the player claims them
 * or turns them into fragments, which then pay for the offers. All of this state lives in one Eggs
 * record per player, fetched through eggsOf. Hammers earned by spending gold are first collected
 * in a separate count and become usable when the player draws them. Both smash requests go through
 * smash, which takes the payment and fills the box; the box requests empty it and send it again.
 */
#include "engine/codec/json.h"
#include "game/constant/game_func_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/fragmentexchange.h"
#include "game/net/message/intention_lottery.h"
#include "realm/features/events/draws.h"

namespace realm {
// The egg event: eggs to break, a box that stores the prizes, and the exchange of fragments.
namespace {
using namespace FragmentexchangeCGMessage;
using namespace FragmentexchangeGCMessage;
using namespace IntentionCGMessage;
using namespace IntentionGCMessage;
using namespace EggType;

constexpr i32 TYPE = WindowType::WINDOW_BOMB_EGG, FIVE = 5, GRAND_PRIZE = 15;
constexpr i8 HAMMERS[] = {0, 1, 3};  // price of an egg, by type

// The position of an offer is its id in the requests and also its index in Eggs::exchanged, so a
// change of order would attach stored counts to other offers.
constexpr PointOffer OFFERS[] = {{8, 5}, {2, 8, 10}, {4, 12, 5}, {12, 60, 1}, {14, 25}, {15, 100, 2, 99}};

// Hammers in granted cannot break eggs yet; CG_DRAW_HAMMER moves them to hammers. The box is keyed
// by the prize number that prizeAt takes, and earned is kept for earnedBySpending between calls.
struct Eggs {
  i32 hammers = 8, granted = 12, earned = 0, fragments = 30;
  std::map<i32, i32> box;  // quantity of each prize
  std::array<i32, std::size(OFFERS)> exchanged{};
};
Eggs& eggsOf(Session& player) { return kept<Eggs>(player, "eggs"); }
// The result lies between 2 and 6 and repeats every five prizes: prize 8 gives 2 + 3 = 5, prize 15
// gives 2.
i32 worth(i32 prize) { return 2 + prize % 5; }  // value in fragments

void sendEggs(Session& player) {
  Eggs& eggs = eggsOf(player);
  // New hammers from spending are added here, before the reply is filled in, so that hammerDraw
  // already contains them.
  eggs.granted += earnedBySpending(player, 50, eggs.earned);
  player.send(GC_EGG_INTENTION,
              {.title = say(player, "Lucky Eggs | 砸金蛋"),
               .statis = goldSpent(player),
               .statType = StatType::SPENT,
               .prizeType = PrizeType::TYPE_ITEM,
               .prizeIcon = plainPrizeAt(GRAND_PRIZE).iconId,
               .detail = say(
                   player,
                   "Break an egg and keep what it holds.\nA golden egg takes three hammers and holds more.\n"
                   "Prizes wait in the chest for you.\nEvery 50 gold you spend earns a hammer. | "
                   "砸开彩蛋可得奖励。\n金蛋消耗三把锤子，奖励更丰厚。\n奖励将存入临时宝箱。\n每消费50金"
                   "币获得一把锤子。"),
               .notice = say(
                   player, "A Master's Chest waits in one of the golden eggs! | 满级装备箱就藏在金蛋之中！"),
               .juniorCost = HAMMERS[SILVER],
               .hammerDraw = eggs.granted,
               .hammerLeft = eggs.hammers,
               .seniorCost = HAMMERS[GOLDEN],
               .extraInfo = writeJson(Value::table({{"intentionId", Activity::INSTANCE},
                                                    {"fragmentRoll", true},
                                                    {"leftTime", Activity::secondsLeft(player)}}))});
}

// Breaks eggs if the player has enough hammers. Each egg puts one prize into the box.
List<i32> smash(Session& player, i8 egg, i32 times) {
  Eggs& eggs = eggsOf(player);
  // The type comes from the client, so it is compared with the two known ones before it is used as
  // an index. Five golden eggs cost 3 * 5 = 15 hammers; an unknown type costs 0 and ends in the
  // next line.
  const i32 cost = egg == GOLDEN || egg == SILVER ? HAMMERS[egg] * times : 0;
  if (cost == 0) return {};
  // The full price is checked before anything is taken, so five eggs are broken together or not at
  // all. Callers recognise a refusal by the empty list.
  if (eggs.hammers < cost) {
    tell(player, "Not enough hammers. | 锤子不足。");
    return {};
  }
  eggs.hammers -= cost;
  List<i32> won;
  for (i32 time = 0; time < times; ++time) {
    // Silver eggs hold prizes 0 to 7 and golden ones 8 to 15, so GRAND_PRIZE can only come from a
    // golden egg.
    won.push_back(randomBelow(8) + (egg == GOLDEN ? 8 : 0));
    ++eggs.box[won.back()];
  }
  return won;
}

// Lists whatever entries the box has, including any with quantity 0, so handlers that take prizes
// out must erase the empty entries before they call this.
void sendBox(Session& player) {
  const Eggs& eggs = eggsOf(player);
  Of<GC_TEMPORARY_BOX_PANEL> box{.intentionId = Activity::INSTANCE,
                                 .fragment = eggs.fragments,
                                 .leftTime = Activity::secondsLeft(player)};
  for (const auto& [prize, count] : eggs.box)
    box.prizes.push_back(
        {.prizeId = prize, .bonusInfo = {prizeAt(prize)}, .bonusNum = count, .fragment = worth(prize)});
  player.send(GC_TEMPORARY_BOX_PANEL, box);
}

// The id indexes two arrays without a check here; callers pass a loop index or test the range
// first.
EggFragmentItemData offerOf(Session& player, i32 id) {
  return wareOf<EggFragmentItemData>(player, OFFERS[id], id, eggsOf(player).exchanged[id]);
}

const RunningActivity eggActivity{
    {.type = TYPE,
     .name = "Lucky Eggs | 砸金蛋",
     .desc = "Golden or silver, there is a prize in every egg. | 金蛋银蛋，蛋蛋有礼。",
     .enter = sendEggs}};

}  // namespace

ANSWERS {
  leadTo(server, GameFuncType::QUICK_BOMB_EGG, TYPE);
  server.on(CG_DRAW_HAMMER, [](Session& player) {
    Eggs& eggs = eggsOf(player);
    // The exchange empties granted while adding it, so a second request adds 0.
    eggs.hammers += std::exchange(eggs.granted, 0);
    sendEggs(player);
  });
  server.on(CG_SMASH_EGG, [](Session& player, i8 egg) {
    // A refused smash returns an empty list, so the loop sends no result. With one egg there is at
    // most one reply.
    for (i32 prize : smash(player, egg, 1))
      player.send(
          GC_SMASH_EGG,
          {.eggType = egg, .detail = nameOf(player, prizeAt(prize)), .hammerLeft = eggsOf(player).hammers});
  });
  server.on(CG_SMASH_EGG_FIVE, [](Session& player, i8 egg) {
    Of<GC_SMASH_EGG_FIVE> reply{.eggType = egg};
    for (i32 prize : smash(player, egg, FIVE))
      reply.results.push_back({.detail = nameOf(player, prizeAt(prize)), .bonusInfos = {prizeAt(prize)}});
    // Read after smash has taken its price, so the client gets the new balance.
    reply.hammerLeft = eggsOf(player).hammers;
    if (!reply.results.empty()) player.send(GC_SMASH_EGG_FIVE, reply);
  });

  server.on(CG_TEMPORARY_BOX_PANEL, sendBox);
  server.on(CG_TEMPORARY_REWARD, [](Session& player, i32, const List<i32>& prizes) {
    // The quantity is set to 0 before the prizes are given, so a number that appears twice in the
    // request pays once. Three copies of a prize lead to three calls of give.
    for (i32 prize : prizes)
      for (i32 left = std::exchange(eggsOf(player).box[prize], 0); left > 0; --left)
        give(player, {prizeAt(prize)});
    // Indexing the map creates an entry of 0 for a prize that was not there, and claimed prizes
    // are left at 0 too. Both kinds are removed before the box is shown.
    std::erase_if(eggsOf(player).box, [](const auto& entry) { return entry.second == 0; });
    sendBox(player);
  });
  server.on(CG_TEMPORARY_REWARD_DECOMPOSE, [](Session& player, i32, const List<i32>& prizes) {
    Eggs& eggs = eggsOf(player);
    // Three copies of prize 8 become 3 * 5 = 15 fragments. A prize that is missing or listed again
    // counts as 0 copies and adds nothing.
    for (i32 prize : prizes) eggs.fragments += std::exchange(eggs.box[prize], 0) * worth(prize);
    std::erase_if(eggs.box, [](const auto& entry) { return entry.second == 0; });
    sendBox(player);
  });
  server.on(CG_EGG_FRAGMENT_EXCHANGE_PANEL, [](Session& player) {
    Of<GC_EGG_FRAGMENT_EXCHANGE_PANEL> panel{.intentionId = Activity::INSTANCE,
                                             .fragment = eggsOf(player).fragments,
                                             .leftTime = Activity::secondsLeft(player)};
    for (i32 id = 0; id < std::ssize(OFFERS); ++id) panel.items.push_back(offerOf(player, id));
    player.send(GC_EGG_FRAGMENT_EXCHANGE_PANEL, panel);
  });
  server.on(CG_EGG_FRAGMENT_EXCHAGE, [](Session& player, i32, i32 isTen, i32 id) {
    if (id < 0 || id >= std::ssize(OFFERS)) return;
    Eggs& eggs = eggsOf(player);
    // The offer is built again after the exchange, and the reply is sent only when exchangePoints
    // reports success.
    if (exchangePoints(player, OFFERS[id], isTen ? 10 : 1, eggs.fragments, eggs.exchanged[id]))
      player.send(GC_EGG_FRAGMENT_EXCHANGE_RESULT, {eggs.fragments, offerOf(player, id)});
  });
  server.helps[64] = {
      "Your prizes wait here. Claim them, or take them apart for fragments. | "
      "砸蛋所得存于此处，可领取或分解为碎片。",
      "Exchange fragments for other rewards. | 碎片可兑换其他奖励。"};
}

}  // namespace realm
