/*
 * Handles two collections that players pay into: the dykes, funded with silver, and the funds for
 * the throne, funded with silver and wood. Both keep their state for each player and renew it when
 * it is fetched, so handlers must go through investmentOf and fundsOf rather than the stored
 * value. A Collection takes the payments and holds the cooldown, which can be reset for gold. The
 * dykes lead to a rank by number of gifts; the funds pay a prize by rank, on request or by letter
 * when the period ends.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/dynasty.h"
#include "realm/features/country/country/duties.h"
#include "realm/features/social/mail/letters.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace DynastyCGMessage;

constexpr i32 EXP = 120, UNIT = 10'000;

// Positions in the durations of Investment: open for 1,200 seconds, closed for 90.
enum InvestmentPhase { OPEN, CLOSED };
struct Investment {
  Phases phases{{1200, 90}};
  // Each round starts with 46 of 50 units already given, so four gifts of 10,000 complete it.
  Collection silver{.perTime = UNIT, .given = 46 * UNIT, .needed = 50 * UNIT};
  // The round these gifts belong to, compared with the one in phases to notice a new round.
  i32 gifts = 0, round = 0;
};
const Phased<Investment> keptInvestment{"investment"};

Investment& investmentOf(Session& player) {
  Investment& dykes = keptInvestment(player);
  // Called for its effect: the phases must be brought up to date before their round is compared
  // below.
  dykes.phases.now(player);
  // A new round resets the silver, the cooldown and the gifts. The phases are carried over, as
  // they hold the running clock, and the round is noted so that this happens once.
  if (dykes.round != dykes.phases.round) dykes = {.phases = dykes.phases, .round = dykes.phases.round};
  return dykes;
}

void showInvestment(Session& player) {
  Investment& dykes = investmentOf(player);
  const bool isClosed = dykes.phases.now(player) == CLOSED;
  player.send(
      GC_SHOW_INVESTMENT,
      {.investmentTarget = dykes.silver.needed / UNIT,
       .investmentAmount = dykes.silver.given / UNIT,
       .rankIndex = dykes.gifts ? std::max(9 - dykes.gifts, 1) : -1,
       .investmentImg = 1002,
       .investmentConsume = UNIT,
       .investmentCD = dykes.silver.cooldown.left(player),
       .maxCD = Collection::LIMIT,
       .eventName = say(player, "Dykes on the River | 筑堤防汛"),
       .eventDesc = say(
           player,
           "The river rises every summer. Silver for stone and labour keeps the fields of the plain dry. | "
           "江河年年夏汛。捐银购石募工，可保良田无虞。"),
       .nextEventPeriod = dykes.phases.left(player),
       .eventClose = isClosed,
       .bonusExp = EXP});
}

constexpr i32 FUNDS_TIME = 7200, OWN_PLACE = 8;
struct Funds {
  Period time{FUNDS_TIME};
  // For each kind: the currency, the amount of one donation, the amount already given and the
  // amount needed.
  std::array<Collection, 2> kinds{
      {{CapitalType::SILVER, 2000, 640'000, 1'000'000}, {CapitalType::WOOD, 1000, 210'000, 500'000}}};
  // The sum over both currencies: one donation of silver and one of wood make 3,000.
  i32 own = 0;
  bool isPaid = false;
};

// Whole-number division, so the place must be at least 1. Place 1 earns 120 gold and 12,000 food,
// place 7 earns 17 and 1,714, and the player's place 8 earns 15 and 1,500.
List<BonusInfoData> prizeOfDonor(i32 place) {
  return {{CapitalType::GOLD, 120 / place}, {CapitalType::FOOD, 12'000 / place}};
}

Funds& fundsOf(Session& player) {
  Funds& funds = kept<Funds>(player, "dynastyFunds");
  if (funds.time.isNew(player)) {
    // A prize not yet claimed is sent by letter. This must come before the reset below, which
    // clears both own and isPaid.
    if (funds.own > 0 && !funds.isPaid)
      sendLetter(player, "The throne's fund is closed | 建国筹备已结束",
                 "This is for your rank among the donors. | 这是您的捐献排名奖励。", prizeOfDonor(OWN_PLACE));
    // Only the period is kept; the amounts and cooldowns go back to their initial values.
    funds = {.time = funds.time};
  }
  return funds;
}

List<PFRankViewModelData> donors(Session& player) {
  List<PFRankViewModelData> ranks;
  // Seven lords fill the places before the player's fixed place 8, with amounts from 210,000 down
  // to 30,000.
  for (i32 place = 1; place <= 7; ++place)
    ranks.push_back({.index = place,
                     .name = lordName(player, place),
                     .value = Long::fromNumber(210'000 / place),
                     .bonuses = prizeOfDonor(place)});
  return ranks;
}

// The place stays the same whatever the player gave. Without a donation the list is empty.
List<PFRankViewModelData> ownPlace(Session& player) {
  if (fundsOf(player).own == 0) return {};
  return {{.index = OWN_PLACE,
           .name = player.role().info.name,
           .value = Long::fromNumber(fundsOf(player).own),
           .bonuses = prizeOfDonor(OWN_PLACE)}};
}

const Waiting donorsReward{GameFuncType::COUNTRY_JUNZI_BTN, [](Session& player) {
                             return fundsOf(player).own > 0 && !fundsOf(player).isPaid ? 1 : 0;
                           }};

// A non-zero fromIcon opens the ranking with its reward, 0 the panel for donating.
void showFunds(Session& player, i8 fromIcon) {
  Funds& funds = fundsOf(player);
  const i32 left = funds.time.left(player);
  if (fromIcon)
    return player.send(GC_DYNASTY_PF_RANK_REWARD_PANEL, {.ranks = donors(player),
                                                         .self = ownPlace(player),
                                                         .state = funds.isPaid ? 2 : funds.own > 0,
                                                         .countdown = left});
  List<PFResourceInfoModelData> resources;
  for (const Collection& kind : funds.kinds)
    resources.push_back({.currencyType = kind.currency,
                         .currencyValue = Long::fromNumber(kind.given),
                         .maxValue = Long::fromNumber(kind.needed),
                         .valuePerTime = kind.perTime,
                         .countDown = kind.cooldown.left(player),
                         .cdLimit = Collection::LIMIT * 1000});
  player.send(GC_DYNASTY_PREPARATORY_FUNDING_PANEL,
              {.name = say(player, "Funds for the Throne | 建国筹备"),
               .desc = say(player,
                           "An altar, a palace and an army: a dynasty begins with silver and timber. | "
                           "筑坛、修宫、整军，王朝始于银币与木材。"),
               .resources = resources,
               .exp = EXP,
               .countdown = left});
}

}  // namespace

ANSWERS {
  watch(server, GameFuncType::COUNTRY_JUNZI_BTN, fundsOf);
  server.on(ActivityCGMessage::CG_SHOW_INVESTMENT, showInvestment);
  server.on(ActivityCGMessage::CG_INVESTMENT, [](Session& player) {
    Investment& dykes = investmentOf(player);
    if (dykes.phases.now(player) == OPEN) dykes.gifts += dykes.silver.receive(player, EXP);
    if (dykes.silver.isFull()) dykes.phases.enter(player, CLOSED);
    showInvestment(player);
  });
  server.sells(PaidAction{"INVEST_REFRESH_CD"}, RESET_GOLD, [](Session& player) {
    investmentOf(player).silver.cooldown = {};
    player.send(GC_UPDATE_INVEST_CD, {.investCD = 0, .maxCD = Collection::LIMIT});
  });
  server.on(CG_DYNASTY_PREPARATORY_FUNDING_PANEL, showFunds);
  server.on(CG_DYNASTY_PREPARATORY_FUNDING_RANK, [](Session& player) {
    player.send(GC_DYNASTY_PREPARATORY_FUNDING_RANK, {donors(player), ownPlace(player)});
  });
  server.on(CG_DYNASTY_PREPARATORY_FUNDING_DONATION, [](Session& player, i32 currency) {
    Collection* kind = collectionOf(fundsOf(player).kinds, currency);
    // Only a donation that was accepted counts towards the rank. The pointer is null for a
    // currency that is not collected.
    if (kind && kind->receive(player, EXP)) fundsOf(player).own += kind->perTime;
    showFunds(player, 0);
  });
  server.sells(PaidAction{"WANGCHAO_INVERST_CD"}, RESET_GOLD, [](Session& player, const List<i32>& of) {
    if (Collection* kind = collectionOf(fundsOf(player).kinds, of.at(0))) kind->cooldown = {};
    showFunds(player, 0);
  });
  server.on(CG_DYNASTY_PREPARATORY_FUNDING_GOT_REWARD, [](Session& player) {
    // The amount is tested first, so asking without a donation does not mark the prize as paid.
    // Once it is marked, neither a second request nor the letter pays again.
    if (fundsOf(player).own > 0 && !std::exchange(fundsOf(player).isPaid, true))
      reward(player, prizeOfDonor(OWN_PLACE));
    showFunds(player, 1);
  });
}

}  // namespace realm
