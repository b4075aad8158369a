/*
 * Runs the lord's fief through its three phases: waiting for orders, producing, and done until the
 * reward is taken. The Fief kept for each player holds the phases, the chosen product and the
 * day's actions, and the functions here build their messages from it. Executing affairs moves
 * WAITING to UNDER_WAY, time leads on to DONE, and claiming the reward returns it to WAITING.
 * Helping the friend's fief is apart from the phases but draws on the same count of actions.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/fief.h"
#include "practice/features/country/country/duties.h"
#include "practice/server/waiting.h"

namespace practice {
namespace {

using namespace ApplicationCMD;
using namespace FiefCGMessage;

// These are compared with what phases.now gives and passed to phases.enter, so their order has to
// stay that of the durations in Fief.
enum FiefPhase { WAITING, UNDER_WAY, DONE };
constexpr i32 AFFAIRS_MINUTES = 2, DAILY = 5;
const List<BonusInfoData> PRODUCTS{
    {CapitalType::SILVER, 6000}, {CapitalType::WOOD, 4000}, {CapitalType::FOOD, 9000}};

struct Fief {
  // Seconds, in the order of FiefPhase; the affairs take 2 * 60 = 120.
  Phases phases{{3600, AFFAIRS_MINUTES * 60, 86'400}};
  i32 output = CapitalType::SILVER, actions = 0;
  // isToldDone is what the client last heard about the reward, not whether the fief is done now.
  bool hasHelped = false, isToldDone = false;
};
const Phased<Fief> fiefOf{"fief"};

Text countsOf(const Fief& fief) {
  return writeJson(Value::table({{"fiefTimes", fief.actions}, {"maxFiefTimes", DAILY}}));
}

// The flag is of type 1 while the fief waits and of type 2 afterwards. Once it is done the
// countdown is 0, whatever is left of that phase.
FiefDataData ownFlag(Session& player) {
  Phases& phases = fiefOf(player).phases;
  const i32 phase = phases.now(player);
  const RoleInfoData& lord = player.role().info;
  return {homelandOf(player).fief,  lord.roleUUID, lord.name,
          phase == WAITING ? 1 : 2, lord.country,  phase == DONE ? 0 : phases.left(player)};
}

// Type, country and countdown come from ownFlag, so that the panel agrees with the flag sent in
// GC_FIEF_UPDATE.
void showOwn(Session& player) {
  Fief& fief = fiefOf(player);
  const FiefDataData flag = ownFlag(player);
  player.send(GC_FIEF_INFO, {{homelandOf(player).fief,
                              mapOf(player).nameOf(homelandOf(player).fief),
                              flag.fiefType,
                              flag.country,
                              flag.countDown,
                              {itemBonus(ItemId::SUPPLY_CHEST)},
                              PRODUCTS,
                              fief.output,
                              fief.phases.now(player) == DONE,
                              1,
                              AFFAIRS_MINUTES,
                              countsOf(fief)}});
}

void showNeighbours(Session& player) {
  List<FiefAssistorData> helpers{{Long::of(2), KING_ICON + 4, lordName(player, 2)}};
  // The lord joins the list of helpers once his own help has been counted.
  if (fiefOf(player).hasHelped)
    helpers.push_back({player.role().info.roleUUID, player.role().info.icon, player.role().info.name});
  player.send(GC_FIEF_ASSIST_INFO, {homelandOf(player).friendsFief,
                                    say(player, "The fief of {0} | {0}的封地", lordName(player, 1)),
                                    {itemBonus(ItemId::SILVER_POUCH)},
                                    helpers,
                                    say(player, "Each helper gets 2000 food. | 每位协助者可获得2000粮食"),
                                    countsOf(fiefOf(player))});
}

// Uses up one action and says whether there was one left. Affairs and assistance both pass through
// here, so with DAILY at 5 three affairs leave two actions for the rest.
bool acts(Session& player) {
  // The count after the increment is 1 to 5, never 0, so it converts to true.
  if (fiefOf(player).actions < DAILY) return ++fiefOf(player).actions;
  tell(player, say(player, "You have done enough for today. | 今日次数已用完"));
  return false;
}

const Waiting reaped{GameFuncType::OPEN_FENGDI, [](Session& player) {
                       Phases& phases = fiefOf(player).phases;
                       // hasBegun is asked first, so that a fief on which nothing has been started
                       // does not count as waiting to be reaped.
                       return phases.hasBegun() && phases.now(player) == DONE ? 1 : 0;
                     }};

void tellReward(Session& player) {
  Fief& fief = fiefOf(player);
  // Noted as it is sent, since the watch below compares against it to find out whether there is
  // news.
  fief.isToldDone = fief.phases.now(player) == DONE;
  player.send(GC_FIEF_REWARD_STATE, {homelandOf(player).fief, fief.isToldDone});
}

}  // namespace

ANSWERS {
  server.helps[66] = {
      "Choose what your fief is to produce before its time runs out. Other lords can help, and you can help "
      "them. | 在封地消失前选择产出。其他主公可以协助你，你也可以协助他们。"};
  server.entered.add(&server, [&server](Session& player) {
    if (!server.speaksUnasked) return;
    player.send(GC_FIEF_LIST, {{ownFlag(player),
                                {homelandOf(player).friendsFief, Long::of(1), lordName(player, 1), 2,
                                 player.role().info.country, 3600}}});
    tellReward(player);
  });
  watch(server, [](Session& player) {
    Phases& phases = fiefOf(player).phases;
    // Sends only when the truth differs from what was told. That happens when production ends, and
    // again after a claim, when the phase is back at WAITING and the client must hear false.
    if (phases.hasBegun() && (phases.now(player) == DONE) != fiefOf(player).isToldDone) tellReward(player);
  });
  server.on(CG_FIEF_INFO, [](Session& player, i32 cityId) {
    // Any city other than the friend's fief is answered with the lord's own.
    cityId == homelandOf(player).friendsFief ? showNeighbours(player) : showOwn(player);
  });
  server.on(CG_FIEF_EXECUTE_AFFAIRS, [](Session& player, i32, i32 output) {
    // The phase is tested before acts, because acts spends an action; the other way round, a
    // request during production would cost one for nothing.
    if (Fief& fief = fiefOf(player); fief.phases.now(player) == WAITING && acts(player)) {
      fief.output = output;
      fief.phases.enter(player, UNDER_WAY);
    }
    player.send(GC_FIEF_UPDATE, {{ownFlag(player)}});
    showOwn(player);
  });
  server.on(CG_FIEF_REWARD, [](Session& player) {
    Fief& fief = fiefOf(player);
    const auto product = std::ranges::find(PRODUCTS, fief.output, &BonusInfoData::bonusType);
    // The product is dereferenced below, so a search that ends at end() has to stop here along
    // with a fief that is not done.
    if (fief.phases.now(player) != DONE || product == PRODUCTS.end()) return;
    reward(player, {*product, itemBonus(ItemId::SUPPLY_CHEST)});
    // Leaving DONE is what keeps a second claim from being paid: it finds WAITING and returns
    // above.
    fief.phases.enter(player, WAITING);
    player.send(GC_FIEF_UPDATE, {{ownFlag(player)}});
  });
  server.on(CG_FIEF_ASSIST, [](Session& player) {
    if (fiefOf(player).hasHelped) return tell(player, say(player, "You are helping already. | 你已在协助中"));
    // The assignment is meant: hasHelped becomes true only if an action was left, and then the
    // food is given. When none is left acts has told the player so, and the panel is shown either
    // way.
    if ((fiefOf(player).hasHelped = acts(player))) reward(player, {{CapitalType::FOOD, 2000}});
    showNeighbours(player);
  });
}

}  // namespace practice
