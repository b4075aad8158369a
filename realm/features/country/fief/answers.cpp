/*
 * Runs the player's own fief and the help given to a friend's. Starting the affairs stores the
 * chosen output and sets a timer; claiming the yield clears the output and opens a new offer. The
 * phase is not stored but derived by phaseOf, and the flag on the map, the panel and the reward
 * all go by it. The watch compares it with the phase last told and sends the flag again when they
 * differ. Starting affairs and helping a friend draw on one daily count.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/fief.h"
#include "realm/features/country/country/duties.h"
#include "realm/server/heroes.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace FiefCGMessage;

// The first two are the positions in the durations of Fief::phases, the last two come from phaseOf
// once affairs have started. The table in ownFlag depends on this order.
enum FiefPhase { WAITING, GONE, UNDER_WAY, DONE };
constexpr i32 AFFAIRS_MINUTES = 2, DAILY = 5;
const List<BonusInfoData> PRODUCTS{
    {CapitalType::SILVER, 6000}, {CapitalType::WOOD, 4000}, {CapitalType::FOOD, 9000}};

// A fief. It is offered for an hour, and soon again, since its entry on the home screen stays. Once the player has
// started its affairs, it belongs to the player until the yield has been claimed.
struct Fief {
  Phases phases{{3600, 10}};
  Wait affairs;
  // Holds the currency type the player chose, which the claim looks up in PRODUCTS.
  i32 output = 0;  // 0: the affairs have not started
  // The phase last sent to the player, set by tellFlag.
  i32 told = WAITING;
};
const Phased<Fief> fiefOf{"fief"};

// The output decides which clock counts. At 0 the offer's phases apply, giving WAITING or GONE;
// otherwise only the affairs do, so a fief at work cannot vanish when its hour is over.
i32 phaseOf(Session& player) {
  Fief& fief = fiefOf(player);
  if (fief.output == 0) return fief.phases.now(player);
  return !fief.affairs.isOver(player) ? UNDER_WAY : DONE;  // the player's clock may be slightly ahead
}

// One count serves both kinds of action: a player who has helped once can start affairs four more
// times that day.
struct Day {
  i32 actions = 0;
  bool hasHelped = false;
};
Day& dayOf(Session& player) { return keptToday<Day>(player, "fiefDay"); }

Text countsOf(Session& player) {
  return writeJson(Value::table({{"fiefTimes", dayOf(player).actions}, {"maxFiefTimes", DAILY}}));
}

FiefDataData ownFlag(Session& player) {
  // WAITING gives 1, GONE gives 0, and both UNDER_WAY and DONE give 2. The map thus shows no
  // difference between the last two; tellFlag sends the reward state for that.
  constexpr i32 TYPES[] = {1, 0, 2, 2};  // type on the map, by phase
  Fief& fief = fiefOf(player);
  const i32 phase = phaseOf(player);
  const RoleInfoData& lord = player.role().info;
  return {.cityId = homelandOf(player).fief,
          .charId = lord.roleUUID,
          .charName = lord.name,
          .fiefType = TYPES[phase],
          .country = lord.country,
          .countDown = phase == DONE        ? 0
                       : phase == UNDER_WAY ? fief.affairs.left(player)
                                            : fief.phases.left(player)};
}

// Type, country and countdown are taken from ownFlag, so the panel and the flag on the map agree.
void showOwn(Session& player) {
  const Fief& fief = fiefOf(player);
  const FiefDataData flag = ownFlag(player);
  player.send(GC_FIEF_INFO, {.fief = {.cityId = homelandOf(player).fief,
                                      .cityName = mapOf(player).nameOf(homelandOf(player).fief),
                                      .fiefType = flag.fiefType,
                                      .country = flag.country,
                                      .countDown = flag.countDown,
                                      .randomBonus = {itemBonus(ItemId::SUPPLY_CHEST)},
                                      .basicBonus = PRODUCTS,
                                      .output = fief.output,
                                      .rewardState = phaseOf(player) == DONE,
                                      .unitTime = 1,
                                      .totalTime = AFFAIRS_MINUTES,
                                      .extraInfo = countsOf(player)}});
}

void showNeighbours(Session& player) {
  List<FiefAssistorData> helpers{
      {.charId = Long::of(2), .icon = Roster::HUANG_GAI, .name = lordName(player, 2)}};
  // The player joins the list of helpers only after helping today, behind the one who is always
  // there.
  if (dayOf(player).hasHelped)
    helpers.push_back({.charId = player.role().info.roleUUID,
                       .icon = player.role().info.icon,
                       .name = player.role().info.name});
  player.send(GC_FIEF_ASSIST_INFO,
              {.cityId = homelandOf(player).friendsFief,
               .ownerInfo = say(player, "The fief of {0} | {0}的封地", lordName(player, 1)),
               .bonusInfo = {itemBonus(ItemId::SILVER_POUCH)},
               .assistor = helpers,
               .rewardInfo = say(player, "Each helper earns 2,000 food. | 每位协助者可获得2000粮食"),
               .extraInfo = countsOf(player)});
}

// Uses up one action and returns true, or tells the player and returns false. The fifth call
// raises the count from 4 to 5 and succeeds; the sixth is refused. Call it only after every other
// condition holds, since a successful call is not given back.
bool acts(Session& player) {
  if (dayOf(player).actions < DAILY) return ++dayOf(player).actions;
  tell(player, "You have done enough for today. | 今日次数已用完");
  return false;
}

const Waiting reaped{GameFuncType::OPEN_FENGDI, [](Session& player) {
                       return fiefOf(player).output != 0 && phaseOf(player) == DONE ? 1 : 0;
                     }};

void tellFlag(Session& player) {
  // The phase is noted before sending, so the watch stays quiet until the next change.
  fiefOf(player).told = phaseOf(player);
  player.send(GC_FIEF_UPDATE, {.fiefs = {ownFlag(player)}});
  player.send(GC_FIEF_REWARD_STATE, {homelandOf(player).fief, fiefOf(player).told == DONE});
}

}  // namespace

ANSWERS {
  server.helps[66] = {
      "Choose what your fief is to produce before its time runs out. Other lords can help, and you can help "
      "them. | 在封地消失前选择产出。其他主公可以协助您，您也可以协助他们。"};
  server.entered.add(&server, [&server](Session& player) {
    if (!server.speaksUnasked) return;
    player.send(GC_FIEF_LIST, {.fiefs = {ownFlag(player),
                                         {.cityId = homelandOf(player).friendsFief,
                                          .charId = Long::of(1),
                                          .charName = lordName(player, 1),
                                          .fiefType = FiefType::UNDER_WAY,
                                          .country = player.role().info.country,
                                          .countDown = 3600}}});
    tellFlag(player);
  });
  watch(server, [](Session& player) {
    // The check for hasBegun comes first, so nothing is sent for a fief whose offer has not
    // started yet.
    if (fiefOf(player).phases.hasBegun() && phaseOf(player) != fiefOf(player).told) tellFlag(player);
  });
  server.on(CG_FIEF_INFO, [](Session& player, i32 cityId) {
    // The friend's fief opens the helpers' panel; any other city id opens the player's own fief.
    cityId == homelandOf(player).friendsFief ? showNeighbours(player) : showOwn(player);
  });
  server.on(CG_FIEF_EXECUTE_AFFAIRS, [](Session& player, i32, i32 output) {
    // The phase is tested before acts, so a request for a fief that is gone or already at work
    // costs no action.
    if (phaseOf(player) == WAITING && acts(player)) {
      fiefOf(player).output = output;
      // Two minutes, set as 120 seconds. From here on phaseOf follows this timer.
      fiefOf(player).affairs.set(player, AFFAIRS_MINUTES * 60);
    }
    // Sent even when nothing was started, so the player sees the true state again.
    tellFlag(player);
    showOwn(player);
  });
  server.on(CG_FIEF_REWARD, [](Session& player) {
    Fief& fief = fiefOf(player);
    const auto product = std::ranges::find(PRODUCTS, fief.output, &BonusInfoData::bonusType);
    if (phaseOf(player) != DONE || product == PRODUCTS.end()) return;
    reward(player, {*product, itemBonus(ItemId::SUPPLY_CHEST)});
    // Clearing the output hands the phase back to the offer's clock and makes a second claim fail
    // the test for DONE.
    fief.output = 0;
    // That clock was set aside while the affairs ran, so the offer is entered afresh instead of
    // resuming wherever it stood.
    fief.phases.enter(player, WAITING);
    tellFlag(player);
  });
  server.on(CG_FIEF_ASSIST, [](Session& player) {
    if (dayOf(player).hasHelped) return tell(player, "You are already helping. | 您已在协助中");
    // If no action is left, hasHelped stays false and no food is given.
    if ((dayOf(player).hasHelped = acts(player))) reward(player, {{CapitalType::FOOD, 2000}});
    showNeighbours(player);
  });
}

}  // namespace realm
