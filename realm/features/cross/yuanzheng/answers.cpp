// The expedition: the player's country attacks a country of another server. The phases follow each other
// automatically.
#include <set>

#include "realm/features/cross/yuanzheng/expedition.h"

#include "game/constant/battle_type.h"
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/character.h"
#include "game/net/message/crossexpedition.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrossexpeditionCGMessage;
using namespace CrossexpeditionGCMessage;
using namespace ExpeditionReward;
using namespace ExpeditionTask;
using namespace FarArmyState;

constexpr i32 MOST_GIFTS = 20, TOKEN_GOLD = 10, PHANTOM_GOLD = 30, EXTRA_GOLD = 50, STRIKE_GOLD = 20;
// Also the key under which wearDown enters the prize of this task.
constexpr i32 DESTROY = 3;  // task: destroy a capital; the only country task that the player can complete
const List<BonusInfoData> PRIZE{{CapitalType::GOLD, 120}, {CapitalType::SILVER, 90000}};

// The state of one player's war. phases runs the clock, while stage remembers what the client was
// last told; goOn compares the two and announces a change through tellExpedition. The remaining
// fields count gifts, strikes, prizes and damage, and return to these defaults when a new war
// begins.
struct War {
  Phases phases{{600, 2400, 60, 1800, 600}, PREPARED};
  i32 stage = PREPARED;  // the last stage sent to the player
  // isAway tells whether the client has been switched to the far army's map, so that the switch is
  // sent just when it changes.
  bool isAttacker = true, isAway = false;
  // The main prize can be claimed once for free and then twice for gold, as extraPrizes counts the
  // paid claims.
  i32 tokens = 6, phantoms = 2, strikes = 5, prize = READY, extraPrizes = 2;
  // A task without an entry in taskPrizes has no prize yet. extras holds the paid claims that are
  // left for a task.
  std::map<i32, i32> taskPrizes{{1, READY}, {2, FOR_GOLD}}, extras{{1, 2}, {2, 3}, {DESTROY, 1}};  // by task
  std::set<i32> personalPrizes;
  i32 victories = 8;              // includes the victories of the previous day
  // A capital gets its entry when sendCapitals first reports it; until then wearDown ignores it.
  std::map<i32, i32> durability;  // in percent, by capital
};
War& warOf(Session& player) { return kept<War>(player, "crossExpedition"); }

List<CountryScoreData> scoresOf(Session&) {
  return {{.capitalId = 1, .score = 460, .countryType = BattleType::COUNTRY_WEI},
          {.capitalId = 2, .score = 520, .countryType = BattleType::COUNTRY_SHU},
          {.capitalId = 3, .score = 390, .countryType = BattleType::COUNTRY_WU}};
}
// The text follows the stage last sent, not the clock, so it agrees with what the client shows.
// Both tables are indexed by stage and must keep its order.
Text situationText(Session& player) {
  static constexpr const char* ATTACK[] = {
      "No war is near. What is given now serves the next. | 暂无战事，现在捐献的军资将用于下次远征。",
      "Our army gathers; the enemy capitals await us. | 我军已在边境集结，敌国都城近在眼前。",
      "The drums are beating. Our army sets out at any moment. | 战鼓已响，大军即将出征。",
      "Our army stands on enemy soil. Wear down the capitals! | 我军已攻入敌境，全力攻打敌国都城！",
      "The war is over. This is what it has brought. | 远征已经结束，战果如下。"};
  static constexpr const char* DEFENCE[] = {
      ATTACK[NONE],
      "The enemy gathers at our border. Make ready to hold our capitals. | 敌军已在边境集结，准备坚守都城。",
      "The drums are beating. The enemy sets out at any moment. | 战鼓已响，敌军即将来犯。",
      "The enemy is in our land. Hold the capitals! | 敌军已攻入我境，全力坚守都城！", ATTACK[FINISHED]};
  const War& war = warOf(player);
  return say(player, (war.isAttacker ? ATTACK : DEFENCE)[war.stage]);
}
// The same number as the defender in the first pairing of sendSchedule, so all panels name one
// enemy.
Text enemyServer(Session& player) { return serverName(player, 3); }

void sendCamps(Session& player) {
  War& war = warOf(player);
  const Text own = serverName(player, 0), enemy = enemyServer(player);
  // An attacked player sees country 1 as the attacker, as in sendDefence.
  player.send(GC_CROSS_EXPEDITION_CAMP, {.attackCountry = war.isAttacker ? player.role().info.country : 1,
                                         .attackServer = war.isAttacker ? own : enemy,
                                         .countdown = war.phases.left(player),
                                         .defenceServer = war.isAttacker ? enemy : own,
                                         .isAttacker = war.isAttacker});
}

// Reports the state of the capitals and is also where their durability is set up.
void sendCapitals(Session& player) {
  War& war = warOf(player);
  const Map& map = mapOf(player);
  for (i32 capital : map.capitals) {
    // The skip comes before the entry is made, so an attacker's own capital is not given a
    // durability here.
    if (war.isAttacker && capital == capitalOf(player, map)) continue;  // the start of the player's heroes
    // emplace leaves an existing entry untouched, so 100 is used just for a capital seen for the
    // first time.
    const i32 left = war.durability.emplace(capital, 100).first->second;
    player.send(
        GC_CROSS_EXPEDITION_CITY_UPDATE,
        {.capital = {.cityId = capital,
                     .damageInfo = {{.countryType = BattleType::COUNTRY_WEI, .damage = (100 - left) / 2},
                                    {.countryType = BattleType::COUNTRY_SHU,
                                     .damage = 100 - left - (100 - left) / 2}},
                     .selfRemine = left,
                     .state = left > 0 ? 0 : 2,
                     .cdTotalTime = 600,
                     .damageCityGold = STRIKE_GOLD,
                     .damageCityNum = war.isAttacker && war.stage == BATTLE ? war.strikes : 0,
                     .countryLevel = 4}});
  }
}

// Lowers a capital's durability, but not below 0, and sends the new state to the client.
void wearDown(Session& player, i32 capital, i32 percent) {
  auto known = warOf(player).durability.find(capital);
  // Cities that are not reported capitals end here, so taking an ordinary city counts as a victory
  // without wearing anything down.
  if (known == warOf(player).durability.end()) return;
  known->second = std::max(known->second - percent, 0);
  // emplace does not replace an entry, so a second destroyed capital does not make a claimed prize
  // ready again.
  if (known->second == 0) warOf(player).taskPrizes.emplace(DESTROY, READY);
  sendCapitals(player);
}

// Used for assaults as well as for cities taken on the far army's map. A victory helps the
// personal tasks and takes 20 percent, so five victories bring a full capital to 0.
void win(Session& player, i32 cityId) {
  ++warOf(player).victories;
  wearDown(player, cityId, 20);
}

void sendSchedule(Session& player) {
  const i16 own = player.role().info.country;
  List<CampInfoData> pairings;  // the countries of three servers attack those of three other servers
  // The first pairing is the player's own and is highlighted. n % 3 picks the server and n / 3
  // shifts the country: for country 2 the attackers are 2, 3 and then 1, each from three servers.
  for (i32 n = 0; n < 9; ++n)
    pairings.push_back({.attackerServerName = serverName(player, n % 3),
                        .attackerCountry = 1 + (own - 1 + n / 3) % 3,
                        .defenderServerName = serverName(player, n % 3 + 3),
                        .light = static_cast<i8>(n == 0)});
  player.send(GC_CROSS_EXPEDITION_SCHEDULE, {.group = 3,
                                             .day = 2,
                                             .battleTime = "20:00 - 21:00",
                                             .countdown = warOf(player).phases.left(player),
                                             .campInfos = pairings,
                                             .isAttacker = warOf(player).isAttacker});
}

void sendDonations(Session& player) {
  const War& war = warOf(player);
  player.send(GC_CROSS_EXPEDITION_DONATE_PANEL,
              {.situation = situationText(player),
               .countdown = warOf(player).phases.left(player),
               .scores = scoresOf(player),
               .defenceServer = enemyServer(player),
               .bonus = PRIZE,
               .taskTitle = say(player, "Supplies for the march | 筹备军资"),
               .taskDesc = say(player,
                               "Tokens call reinforcements, phantoms fight beside your heroes. | "
                               "援军令可召来援军，幻影助武将作战。"),
               .donateTokenNum = war.tokens,
               .donateTokenCeiling = MOST_GIFTS,
               .donateTokenGold = TOKEN_GOLD,
               .donatePhantomNum = war.phantoms,
               .donatePhantomCeiling = MOST_GIFTS,
               .donatePhantomGold = PHANTOM_GOLD});
}

// gifts refers to a field of the player's war, so the increase must come before the message, which
// reads the new numbers.
void donate(Session& player, i32& gifts) {
  ++gifts;
  player.send(GC_CROSS_EXPEDITION_DONATE_UPDATE,
              {.donateTokenNum = warOf(player).tokens, .donatePhantomNum = warOf(player).phantoms});
}

// The prize is hidden until the war is over. The 0 makes priceOf refuse a claim.
i32 prizeOf(const War& war) { return war.stage == FINISHED ? war.prize : 0; }

// The data that both sides receive: the state of the war and the player's contribution.
template <class Record>
Record deedsOf(Session& player, Record panel) {
  // The caller fills in the fields of its own side; this adds the shared ones and returns the
  // panel. A record used here must have all the fields set below.
  const War& war = warOf(player);
  panel.situation = situationText(player);
  panel.countdown = warOf(player).phases.left(player);
  panel.scores = scoresOf(player);
  panel.taskTitle = say(player, "Your deeds in the war | 个人战功");
  panel.taskDesc = say(
      player, "Whoever wears down a capital or holds one rises in rank. | 攻破或坚守都城可提升战功排名。");
  panel.rank = panel.rankIcon = 2;
  panel.bonus = PRIZE;
  panel.bonusState = prizeOf(war);
  panel.bonusCanDoubleTimes = war.extraPrizes;
  panel.bonusDoubleGold = EXTRA_GOLD;
  return panel;
}

void sendDefence(Session& player) {
  player.send(GC_CROSS_EXPEDITION_DEFENCE_PANEL,
              deedsOf(player, Of<GC_CROSS_EXPEDITION_DEFENCE_PANEL>{.attackServer = enemyServer(player),
                                                                    .attackCountry = 1}));
}
void sendPrize(Session& player) {
  player.send(GC_CROSS_EXPEDITION_ATTACK_PRIZE,
              deedsOf(player, Of<GC_CROSS_EXPEDITION_ATTACK_PRIZE>{.defenceServer = enemyServer(player),
                                                                   .topBonus = PRIZE}));
}

// Returns the next state of a prize. The first claim is free, further claims cost gold.
i32 nextPrize(i32 state, i32& extras) {
  // The count falls just for paid claims. With two extras, the free claim leads to FOR_GOLD with 2
  // left, the first paid one to FOR_GOLD with 1 left, and the second to TAKEN.
  if (state == FOR_GOLD) --extras;
  return extras > 0 ? FOR_GOLD : TAKEN;
}

// Shared by the main prize and the country tasks. Any state other than READY and FOR_GOLD refuses
// the purchase.
i32 priceOf(Session& player, i32 state) {
  if (state == READY) return 0;
  if (state == FOR_GOLD) return EXTRA_GOLD;
  return refuse(player, "There is nothing to claim now. | 现在没有可领取的奖励。");
}

// The id must be from 1 to 4, because it selects entries of the two tables.
CountryTaskDetailData taskOf(Session& player, i32 id) {
  constexpr const char* NAMES[] = {"Bring a capital below half its strength | 将一座敌都耐久降至一半以下",
                                   "Win fifty battles together | 全国累计获胜50场",
                                   "Destroy a capital | 攻陷一座敌国都城",
                                   "Lose no city of your own | 我国城池无一失守"};
  constexpr i32 STATES[] = {ACHIEVED, ACHIEVED, 0, FAILED};
  War& war = warOf(player);
  return {.taskId = id,
          .taskName = say(player, NAMES[id - 1]),
          .bonusInfos = {{CapitalType::SILVER, 20000 * id}},
          .taskState = id == DESTROY && war.taskPrizes.contains(id) ? ACHIEVED : STATES[id - 1],
          .prizeState = war.taskPrizes.contains(id) ? war.taskPrizes.at(id) : 0,
          .canDoubleTimes = war.extras[id],
          .doubleGold = EXTRA_GOLD};
}

// Task n asks for 5 * n victories. The 8 victories at the start complete task 1 and show 8 of 10
// for task 2.
PersonalTaskDetailData personalTaskOf(Session& player, i32 id) {
  // Progress is capped at the target, so equality is enough to tell that the task is done, even
  // with more victories.
  const i32 target = 5 * id, reached = std::min(warOf(player).victories, target);
  const bool isTaken = warOf(player).personalPrizes.contains(id);
  return {.taskId = id,
          .taskType = 1 + id % 3,
          .targetNum = target,
          .currNum = reached,
          .bonusInfos = {{CapitalType::SILVER, 5000 * id}, itemBonus(ItemId::REFINING_STONE, id)},
          .taskState = reached == target,
          .prizeState = isTaken             ? TAKEN
                        : reached == target ? READY
                                            : 0};
}

template <class T>
i32 countReady(const List<T>& tasks) {
  // Counts just the prizes that are free to claim; those that cost gold are left out.
  return static_cast<i32>(std::ranges::count_if(
      tasks, [](const T& task) { return task.taskState == ACHIEVED && task.prizeState == READY; }));
}
List<CountryTaskDetailData> countryTasks(Session& player) {
  List<CountryTaskDetailData> tasks;
  for (i32 id = 1; id <= 4; ++id) tasks.push_back(taskOf(player, id));
  return tasks;
}
List<PersonalTaskDetailData> personalTasks(Session& player) {
  List<PersonalTaskDetailData> tasks;
  for (i32 id = 1; id <= 5; ++id) tasks.push_back(personalTaskOf(player, id));
  return tasks;
}

void sendRanks(Session& player) {
  const auto own = static_cast<i32>(player.role().info.country);
  List<CountryRankData> ranks, mine;
  for (i32 rank = 1; rank <= 12; ++rank) {
    // Three ranks in a row cover the three countries: ranks 4, 5 and 6 are countries 2, 3 and 1.
    const i32 country = 1 + rank % 3;
    const bool isOwn = rank >= 4 && rank <= 6;  // the three countries of the player's server
    ranks.push_back({.rank = rank,
                     .serverName = serverName(player, isOwn ? 0 : 1 + (rank - 1) / 3),
                     .countryName = countryName(player, country),
                     .damage = 96 - 5 * rank,
                     .alive = 100 - 6 * rank,
                     .score = 1200 - 70 * rank,
                     .light = isOwn && country == own});
    // Copies the entry just added, so the player's own list agrees with the full one.
    if (isOwn) mine.push_back(ranks.back());
  }
  player.send(GC_CROSS_EXPEDITION_RANK_PANEL, {.ranks = ranks, .myRanks = mine});
}

// Fights for a city of the player's map with the heroes sent by the client. Ids that are not on
// the map are ignored.
void assault(Session& player, const List<Long>& heroes, i32 capital) {
  if (!mapOf(player).cities.contains(capital)) return;
  startBattle(player,
              {.type = BattleType::BATTLE_TYPE_CROSS,
               .name = mapOf(player).nameOf(capital),
               .terrain = BattleType::TERRAIN_CITY,
               .enemies = anyTroop(player, 3, 40),
               .cityId = capital,
               .map = MapKind::FarArmy,
               .onEnd =
                   [capital](Session& lord, const Outcome& outcome) {
                     // The capital is captured by value because the battle ends after this
                     // function has returned. A defeat changes nothing.
                     if (outcome.isVictory) win(lord, capital);
                   }},
              heroes);
}

// Starts the next stage when it is due. Attacker and defender alternate from war to war.
void goOn(Session& player) {
  War& war = warOf(player);
  // The war waits for those who may take part: its stages make the client leave the map.
  if (!isOpen(player.role(), GameFuncType::CROSS_WORLD_FARARMY)) return war.phases.enter(player, war.stage);
  const i32 now = war.phases.now(player);
  // The end of the war would interrupt the battle view.
  if (now == war.stage || isWatchingBattle(player)) return;
  if (now == NONE) {
    // A new war resets gifts, strikes, prizes and damage. The clock must survive, and so must
    // stage, isAttacker and isAway, because tellExpedition needs the old values to detect a
    // change.
    war = {.phases = war.phases, .stage = war.stage, .isAttacker = war.isAttacker, .isAway = war.isAway};
    renewCrossMap(player, MapKind::FarArmy);
  }
  // The comparison switches sides just when the stage is PREPARED: an attacker gives true != true,
  // so false, and a defender gives true. In other stages the side stays as it is.
  tellExpedition(player, now, war.isAttacker != (now == PREPARED));
  if (now == COUNTDOWN)  // this message makes the client leave the cross-server map
    tell(player, war.isAttacker
                     ? say(player, "Our far army marches on another server. | 我军即将远征他服")
                     : say(player, "Another server's far army marches on us. | 他服远征军即将来袭"));
}
// Wraps an answer so that a stage that is due is announced first. Without this, a panel could show
// the countdown of a new stage beside the text of the old one.
template <class Answer>
auto following(Answer answer) {
  return [answer](Session& player) {
    goOn(player);
    answer(player);
  };
}

// The counts are taken from the same lists that are sent, so they agree with the tasks shown.
void showTasks(Session& player) {
  const auto ofCountry = countryTasks(player);
  const auto personal = personalTasks(player);
  player.send(GC_CROSS_EXPEDITION_EDICT_PANEL, {.countryTasks = ofCountry,
                                                .countryCount = countReady(ofCountry),
                                                .personalTasks = personal,
                                                .personalCount = countReady(personal)});
}

void claimPersonalTask(Session& player, i32 id) {
  const PersonalTaskDetailData task = personalTaskOf(player, id);
  if (task.prizeState != READY) return;
  // The claim is recorded before the update is built, so the message already shows the task as
  // taken and no longer counts it.
  warOf(player).personalPrizes.insert(id);
  reward(player, task.bonusInfos);
  player.send(GC_CROSS_EXPEDITION_EDICT_PERSONAL_UPDATE,
              {.task = personalTaskOf(player, id), .count = countReady(personalTasks(player))});
}

}  // namespace

// Puts the player into a stage on a given side and tells the client. goOn passes the stage the
// clock has reached; another caller may pass any stage, and the clock then follows.
void tellExpedition(Session& player, i32 state, bool isAttacker) {
  War& war = warOf(player);
  // The clock is set just when it differs, so announcing the current stage does not restart it.
  if (war.phases.now(player) != state) war.phases.enter(player, state);
  // While the far army is on the march, the cross-server battle is closed.
  const bool marches = isAttacker && (state == COUNTDOWN || state == BATTLE);
  // exchange stores the new value and returns the old one, so the map and the function list are
  // sent on a change alone. An attacker's march from COUNTDOWN to BATTLE sends them once.
  if (std::exchange(war.isAway, marches) != marches) {
    offerCrossMap(player, marches ? MapKind::FarArmy : MapKind::CrossWorld);
    const List<i16> battle{GameFuncType::QUICK_CROSS_BATTLE};
    if (marches)
      player.send(CharacterGCMessage::GC_CLOSE_FUNC_LIST, {battle});
    else
      player.send(CharacterGCMessage::GC_OPEN_NEW_FUNC_LIST, {battle});
  }
  war.stage = state;
  war.isAttacker = isAttacker;
  player.send(GC_CROSS_EXPEDITION_STATE, {.state = static_cast<i16>(state), .isAttrack = isAttacker});
}

ANSWERS {
  server.entered.add(&server, [](Session& player) {
    // With the flag cleared, a marching player gets the far army's map and the closed function
    // again, while for others nothing has to be sent.
    warOf(player).isAway = false;  // the client has just received the list of all functions
    // Passes the stage last sent. If the clock has moved past it in the meantime, tellExpedition
    // enters that stage anew, so the player resumes where the war was left.
    tellExpedition(player, warOf(player).stage, warOf(player).isAttacker);
  });
  server.on(CG_CROSS_EXPEDITION_SCHEDULE, following(sendSchedule));
  server.on(CG_CROSS_EXPEDITION_DONATE_PANEL, following(sendDonations));
  server.on(CG_CROSS_EXPEDITION_DEFENCE_PANEL, following(sendDefence));
  server.on(CG_CROSS_EXPEDITION_ATTACK_PRIZE, following(sendPrize));
  server.on(CG_CROSS_EXPEDITION_RANK_PANEL, following(sendRanks));
  server.on(CG_CROSS_EXPEDITION_CAMP, [](Session& player) {
    // The camps come first, then one message for each capital that is shown.
    sendCamps(player);
    sendCapitals(player);
  });
  cityTaken().add(&server, [](Session& player, const Map& map, i32 cityId) {
    // Cities taken on other maps do not count for the expedition.
    if (map.kind == MapKind::FarArmy) win(player, cityId);
  });
  watch(server, goOn);
  server.on(CG_CROSS_EXPEDITION_ASSAULT, assault);
  server.on(CG_CROSS_EXPEDITION_EDICT_PANEL, showTasks);
  server.on(CG_CROSS_EXPEDITION_EDICT_PERSONAL, claimPersonalTask);

  auto sellsGift = [&](const PaidAction& action, i32 price, i32 War::*gifts) {
    server.sells(
        action,
        [=](Session& player) {
          // gifts is a pointer to a member, so the same code serves tokens and phantoms. With 6
          // tokens at the start, 14 more can be bought before the goal of 20 is reached.
          return warOf(player).*gifts < MOST_GIFTS ? price
                                                   : refuse(player, "The goal has been reached. | 已经筹满");
        },
        [=](Session& player) { donate(player, warOf(player).*gifts); });
  };
  sellsGift(PaidAction{"CROSS_EXPEDITION_TOKEN"}, TOKEN_GOLD, &War::tokens);
  sellsGift(PaidAction{"CROSS_EXPEDITION_PHANTOM"}, PHANTOM_GOLD, &War::phantoms);
  server.sells(
      PaidAction{"CROSS_EXPEDITION_PRIZE"},
      [](Session& player) { return priceOf(player, prizeOf(warOf(player))); },
      [](Session& player) {
        War& war = warOf(player);
        reward(player, PRIZE);
        // This moves the prize to its next state and uses up a paid claim, so the message after it
        // must read the new values.
        war.prize = nextPrize(war.prize, war.extraPrizes);
        player.send(GC_CROSS_EXPEDITION_PRIZE_UPDATE, {.bonus = PRIZE,
                                                       .bonusState = war.prize,
                                                       .bonusCanDoubleTimes = war.extraPrizes,
                                                       .bonusDoubleGold = EXTRA_GOLD});
      });
  auto taskIn = [](const List<i32>& order) { return std::clamp(order.empty() ? 1 : order.front(), 1, 4); };
  server.sells(
      ConsumeType::CROSS_EXPEDITON_DOUBLE_COUNTRY_PRIZE,
      [=](Session& player, const List<i32>& order) {
        // An empty order means task 1, and other numbers are clamped to 1 to 4, which keeps taskOf
        // within its tables.
        const CountryTaskDetailData task = taskOf(player, taskIn(order));
        // A prize may be marked as ready, but it is offered just for an achieved task; the 0 leads
        // to a refusal.
        return priceOf(player, task.taskState == ACHIEVED ? task.prizeState : 0);
      },
      [=](Session& player, const List<i32>& order) {
        const i32 id = taskIn(order);
        War& war = warOf(player);
        // The task is read before its prize changes, because its old state decides whether this
        // claim uses up an extra. Destroying a capital thus pays once for free and once for gold.
        const CountryTaskDetailData task = taskOf(player, id);
        reward(player, task.bonusInfos);
        war.taskPrizes[id] = nextPrize(task.prizeState, war.extras[id]);
        // The task is read again here, so that the client receives the new state and the remaining
        // extras.
        player.send(GC_CROSS_EXPEDITION_EDICT_COUNTRY_UPDATE,
                    {.task = taskOf(player, id), .count = countReady(countryTasks(player))});
      });
  server.sells(
      ConsumeType::CROSS_EXPEDITION_HARMMER,
      [](Session& player) {
        return warOf(player).strikes > 0 ? STRIKE_GOLD
                                         : refuse(player, "You have no strikes left. | 攻城次数已用完。");
      },
      [](Session& player, const List<i32>& order) {
        --warOf(player).strikes;
        // A bought strike takes 5 percent, a quarter of what a victory takes, and does not count
        // as a victory.
        wearDown(player, order.at(0), 5);
      });

  const List<Text> rules{
      "Two kingdoms from different servers meet: one attacks, the other holds its capitals. | "
      "两国跨服交战：一方进攻，一方坚守都城。",
      "Prepare, fight for an hour, and claim what your kingdom has earned. | "
      "筹备军资，激战一小时，领取本国战果。"};
  for (i32 help : {13, 18, 19, 20, 21}) server.helps[help] = rules;
}

}  // namespace realm
