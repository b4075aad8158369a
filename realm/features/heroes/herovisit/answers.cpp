// Visits to heroes. The first visit to each hero is free; further visits cost gold or wine.
#include "game/model/capital_type.h"
#include "game/net/message/herovisit.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace HerovisitCGMessage;
using namespace HerovisitGCMessage;
using namespace Roster;
using RoleProperties::ROLEBASE_HEROVISIT_WINE;

// The panel and the free round of visits go through these ids in this order.
constexpr i32 HOSTS[] = {ZHUGE_LIANG, LU_BU, DIAOCHAN, ZHOU_YU, HUA_TUO, MA_CHAO};
// MOST_VISITS has to match the number of entries in GIFTS and giftsOf, as the visit number picks
// from both.
constexpr i32 MOST_VISITS = 5, GOLD = 20, WINE = 2, FIRST_WINE = 12;

// A hero without an entry gets one with 0 visits, so even reading the count is enough to create
// it. The reference lets callOn raise the stored number.
i32& visitsTo(Session& player, i32 heroID) {
  return keptToday<std::map<i32, i32>>(player, "heroVisits")[heroID];
}

// The gifts of consecutive visits.
constexpr const char* GIFTS[] = {"Hero spirit | 将魂", "Awakening tokens | 觉醒令", "Book of War | 经验书",
                                 "Silver | 银币", "Letter of Introduction | 举荐信"};
// The order must be that of GIFTS. The id has to belong to a known figure because the result of
// findFigure is used unchecked. Quality 5 gives 2,500 spirit on the first visit and 5,000 silver
// on the fourth.
List<BonusInfoData> giftsOf(i32 heroID) {
  const i32 quality = findFigure(heroID)->quality;
  return {{CapitalType::SPIRIT, 500 * quality},
          {CapitalType::WAKEN_TOKEN, 2 * quality},
          itemBonus(ItemId::EXP_BOOK, quality),
          {CapitalType::SILVER, 1'000 * quality},
          itemBonus(ItemId::HERO_CARD)};
}

// The free count is a comparison turned into a number: 1 before the first visit and 0 after it.
void sendPanel(Session& player) {
  List<VisitHeroData> hosts;
  for (i32 id : HOSTS)
    hosts.push_back({.heroID = id,
                     .heroName = say(player, findFigure(id)->name),
                     .heroIcon = id,
                     .goldCost = GOLD,
                     .wineCost = WINE,
                     .hasVisitCount = visitsTo(player, id),
                     .maxVisitCount = MOST_VISITS,
                     .leftFreeCount = visitsTo(player, id) == 0,
                     .canVisit = visitsTo(player, id) < MOST_VISITS});
  player.send(GC_HEROVISIT_PANEL,
              {.leftwineCount = player.number(ROLEBASE_HEROVISIT_WINE), .visitHeros = hosts});
}

// Visits a hero and returns the gift as a text, for example "Silver +5000".
Text callOn(Session& player, i32 heroID) {
  // The count before the visit is the index of the gift: 0 for the first visit, 4 for the fifth.
  // Callers must rule out a sixth visit, for which there is no gift.
  const auto visit = static_cast<std::size_t>(visitsTo(player, heroID)++);
  const BonusInfoData gift = giftsOf(heroID).at(visit);
  give(player, {gift});
  return say(player, GIFTS[visit]) + " +" + std::to_string(gift.bonusValue);
}

// Takes the price of one further visit. A shortage of wine is told to the player here, and false
// stops the visit.
bool pays(Session& player, bool withWine) {
  if (!withWine) return takeCurrency(player, CapitalType::GOLD, GOLD);
  const bool hasWine = player.number(ROLEBASE_HEROVISIT_WINE) >= WINE;
  if (hasWine)
    player.add(ROLEBASE_HEROVISIT_WINE, -WINE);
  else
    tell(player, "You do not have enough wine. | 美酒不足");
  return hasWine;
}

}  // namespace

ANSWERS {
  server.helps[27] = {
      "Every hero you visit gives you a gift. Tap a picture to see which. | "
      "拜访名将可获得赠礼，点击画像可查看。",
      "The first visit to each is free. The others cost gold, or wine if you bring some. | "
      "每位名将首次拜访免费，之后消耗金币或美酒。"};
  server.entered.add(&server, [](Session& player) {
    // The test is whether the number exists, not whether it is above zero, so the first wine is no
    // refill for an empty jar.
    if (!player.role().numbers.contains(ROLEBASE_HEROVISIT_WINE))
      player.set(ROLEBASE_HEROVISIT_WINE, FIRST_WINE);
  });
  server.on(CG_REQ_HEROVISIT_PANEL, sendPanel);
  server.on(CG_REQ_HEROVISIT_BONUS, [](Session& player, i32 heroID) {
    // This only shows the gifts and does not count as a visit.
    if (findFigure(heroID)) player.send(GC_HEROVISIT_BONUS_PANEL_INFO, {.bonuses = giftsOf(heroID)});
  });
  server.on(CG_HEROVISIT, [](Session& player, i32 heroID, i8 withWine) {
    if (!findFigure(heroID) || visitsTo(player, heroID) == MOST_VISITS) return;
    // The first visit skips pays altogether. From the second on it costs 20 gold or 2 wine, and a
    // failed payment leaves the count unchanged.
    if (visitsTo(player, heroID) > 0 && !pays(player, withWine != 0)) return;
    const Text gift = callOn(player, heroID);
    tell(player, "A gift from {0}: {1} | {0}赠礼：{1}", say(player, findFigure(heroID)->name), gift);
    sendPanel(player);
  });
  server.on(CG_REQ_ALL_HEROVISIT_FREE, [](Session& player) {
    i32 spirit = 0;  // the first gift of every hero is spirit
    // Heroes already visited today are passed over, so no gold or wine is needed here.
    for (i32 id : HOSTS) {
      if (visitsTo(player, id) > 0) continue;
      spirit += giftsOf(id).front().bonusValue;
      callOn(player, id);
    }
    // Each free visit adds spirit, so a sum of 0 means that none was left.
    tell(player, spirit > 0 ? say(player, GIFTS[0]) + " +" + std::to_string(spirit)
                            : say(player, "You have no free visits left today. | 今日免费次数已用完"));
    sendPanel(player);
  });
}

}  // namespace realm
