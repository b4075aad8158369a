/*
 * Runs the battles of each connected player, from the line-up to the result. prepareBattle()
 * stores a Battle in the player's Theatre, startPreparedBattle() checks the heroes and the costs,
 * and startBattle() wraps the Battle in a Fight and adds it to the theatre's list. The requests
 * registered at the end look up an unfinished Fight in that list, by hero, by city or because it
 * is on screen, and pass the player's order on to it. The theatre is reset when a session enters
 * and erased when it leaves, after its open battles have been decided.
 */
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/cross.h"
#include "game/net/message/crossrank.h"
#include "game/net/message/crossresource.h"
#include "game/net/message/crossteambattle.h"
#include "game/net/message/crosstournament.h"
#include "game/net/message/crosstraining.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/scene.h"
#include "game/service/battle_type_manager.h"
#include "realm/server/belongings.h"
#include "realm/server/fight.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BattleGCMessage;
using namespace BattleType;

// The cooldown and the end delay are in seconds; callHelp() multiplies by 1000 because it works
// with Clock::millis().
constexpr i32 PHANTOMS_AT_ONCE = 5, REINFORCEMENT_COOLDOWN = 30, SECONDS_OF_THE_END = 15;
constexpr u32 STRANGERS = 0x7000;  // upper half of the uuids of heroes that belong to no player

// The battles of one player while connected.
struct Theatre {
  // The line-up offered last. A new offer replaces it, and starting the battle empties it, so one
  // line-up cannot start two battles.
  std::optional<Battle> prepared;
  // Raised before use, so the first line-up of a session has the battleID 1.
  i32 preparedId = 0;
  // A finished fight stays here until the next startBattle() removes it. conquer() relies on this.
  List<Ref<Fight>> fights;
  // In milliseconds of Clock::millis(). The initial 0 lies in the past, so the first call for help
  // needs no wait.
  i64 helpComesAt = 0;
  Wait end;  // delay until the client has shown the last rounds and the result
  // Copied from the server when the player enters and handed to each Fight that startBattle()
  // makes.
  bool runsByItself = true;
};
// The key is the address of the session. The entry has to go when the session ends, because a
// later session can get the same address.
std::map<const Session*, Theatre> theatres;

Long strangerId() {
  // One counter for all players, so no two strangers share a uuid while the server runs, until the
  // 32 bits wrap around.
  static u32 count = 0;
  return Long(STRANGERS, ++count);
}

// Returns the oldest unfinished fight that fits, or null. The theatre's list owns the fight: a
// caller that finishes it and still needs it afterwards must hold a Ref, because a battle started
// in the meantime removes finished fights from the list.
template <class Fits>
Fight* findFight(Session& player, Fits fits) {
  for (const Ref<Fight>& fight : theatres[&player].fights)
    if (!fight->isOver() && fits(*fight)) return fight.get();
  return nullptr;
}
// watch() leaves the old fight before it shows another, so the first match is the one on the
// player's screen.
Fight* watchedFight(Session& player) {
  return findFight(player, [](Fight& fight) { return fight.isWatched(); });
}
// Fight::find() gives null for a hero that is not in the fight, which counts as false here.
Fight* fightOf(Session& player, Long hero) {
  return findFight(player, [=](Fight& fight) { return fight.find(hero); });
}
// Both values must match, so battles with the same cityId on two maps are kept apart.
Fight* fightAt(Session& player, MapKind map, i32 cityId) {
  return findFight(
      player, [=](Fight& fight) { return fight.battle().cityId == cityId && fight.battle().map == map; });
}

// The player leaves the battle screen. A battle away from the map is then decided at once, because nobody
// else takes part in it.
void leave(Session& player) {
  // The Ref keeps the fight alive up to the last line. playOut() ends the battle, and if its onEnd
  // starts another one, startBattle() removes this one from the list.
  const Ref<Fight> fight = watchedFight(player);
  if (!fight) return;
  fight->unwatch();
  if (fight->battle().cityId != 0) return;
  fight->playOut();
  // The player has left the screen, so the result arrives as a line of text, followed by the list
  // of rewards.
  tell(player, fight->outcome().isVictory
                   ? say(player, "{0}: your heroes have won. | {0}：我军获胜", fight->battle().name)
                   : say(player, "{0}: your heroes were beaten. | {0}：我军战败", fight->battle().name));
  tellRewards(player, fight->outcome().rewards);
}

// Puts the fight on screen in place of the one shown before. A null fight gives false, so callers
// can pass the result of a search directly. If the fight is already on screen, leave() must not
// run: it would decide a battle without a city at once.
bool watch(Session& player, Fight* fight) {
  if (!fight) return false;
  if (!fight->isWatched()) leave(player);
  fight->watch();
  return true;
}

void enter(Session& player, Long hero) {
  if (!watch(player, fightOf(player, hero))) tell(player, "That hero is not in a battle. | 该武将不在战斗中");
}

// Orders go to the fight on screen. Without one, the request is dropped without a reply.
void choose(Session& player, Long hero, i8 actionType, i32 attackId) {
  if (Fight* fight = watchedFight(player)) fight->choose(hero, actionType, attackId);
}

void changeRattan(Session& player, Long hero) {
  if (Fight* fight = watchedFight(player)) fight->changeRattan(hero);
}

// Tries the fight on screen first and then the finished ones, which are still in the list until
// the next battle starts. The first fight that accepts ends the search.
void conquer(Session& player) {
  if (const Ref<Fight> fight = watchedFight(player); fight && fight->conquer()) return;
  // Loops over a copy, because what happens on a conquest may start a battle, and startBattle()
  // changes the list.
  for (const Ref<Fight>& fight : List<Ref<Fight>>(theatres[&player].fights))
    if (fight->isOver() && fight->conquer()) return;
}

// The client gets an answer in each case. If nobody watches a fight or the hero is not in it, the
// tips are empty.
void explain(Session& player, Long hero) {
  const Fight* fight = watchedFight(player);
  const Fighter* fighter = fight ? fight->find(hero) : nullptr;
  player.send(
      GC_HEROBATTLE_DETAILTIPS,
      {.heroUUID = hero, .tips = fighter ? fight->tipsOf(*fighter) : List<BattleDetailTipInfoData>()});
}

// The number is a template parameter, so that both variants have the plain signature (player,
// hero) that onEach() needs for the requests.
template <i32 count>
void summonPhantoms(Session& player, Long hero) {
  Fight* fight = fightOf(player, hero);
  // The payment stands last in the condition, so nothing is charged when the hero is not in a
  // fight. Five phantoms cost five times PHANTOM_GOLD.
  if (!fight || !takeCurrency(player, CapitalType::GOLD, count * PHANTOM_GOLD)) return;
  // The phantoms are copies of the hero as he stands in the fight, with his attack and defence but
  // with full troops. Each gets its own uuid, otherwise find(hero) could not tell them from the
  // hero.
  List<Fighter> phantoms(count, *fight->find(hero));
  for (Fighter& phantom : phantoms) {
    phantom.info.heroUUID = strangerId();
    phantom.info.roleType = HERO_TYPE_PHANTOM;
    phantom.info.hp = phantom.info.hpMax;
  }
  fight->reinforce(phantoms);
  player.send(GC_PHANTOM_BATTLE, {});
}

// The two heroes leave their queues for a duel. The player's hero then returns to the end of the queue.
void duel(Session& player, Long hero) {
  Fight* fight = fightOf(player, hero);
  // A hero who is already fighting a round cannot be taken out of it for a duel.
  if (!fight || fight->find(hero)->info.heroState == BATTLE_STATE_FIGHT) return;
  // Otherwise the client's automatic battle sent the request, which is free of charge.
  const bool isWatched = fight->isWatched();
  // Checked before the payment, so a duel without an opponent costs nothing.
  if (!fight->hasWaitingEnemy()) {
    if (isWatched) tell(player, "There is nobody left to challenge. | 没有可以单挑的对手");
    return;
  }
  if (isWatched && !takeCurrency(player, CapitalType::GOLD, DUEL_GOLD)) return;
  // Copied out of the large battle, because the duel gets a Battle and a Fight of its own.
  const Fighter opponent = fight->takeWaitingEnemy();
  fight->withdraw(hero);
  player.send(GC_SINGLE_BATTLE, {.heroUUID = hero});
  const Battle& whole = fight->battle();
  // The callback remembers the map and the city rather than the fight, because the large battle
  // may be over before the duel is. joinBattleAt() then finds nothing and the heroes simply do not
  // return to it.
  startBattle(player,
              {.type = BATTLE_TYPE_SINGLE,
               .name = say(player, "Duel at {0} | {0}单挑", whole.name),
               .terrain = whole.terrain,
               .enemies = {opponent},
               .onEnd = [map = whole.map, city = whole.cityId](
                            Session& player,
                            const Outcome& outcome) { joinBattleAt(player, map, city, outcome.heroes); }},
              {hero}, isWatched);
}

void tellHelp(Session& player) {
  // The lower limit 0 covers a cooldown that has already passed. With 12,400 ms left, the client
  // gets 12 seconds and canCall = false.
  const auto seconds =
      static_cast<i32>(std::max<i64>(0, theatres[&player].helpComesAt - Clock::millis()) / 1000);
  player.send(GC_REIN_FORCE_CD, {.canCall = seconds == 0, .seconds = seconds});
}

void callHelp(Session& player) {
  Fight* fight = watchedFight(player);
  i64& comesAt = theatres[&player].helpComesAt;
  // Checked before the cooldown is set, so a call without a fight on screen does not use up the
  // help.
  if (!fight || Clock::millis() < comesAt) return;
  comesAt = Clock::millis() + 1000 * REINFORCEMENT_COOLDOWN;
  // One fighter at half the player's level: a player of level 41 gets one of level 20. Level 1
  // gives 0, which troop() raises to 1.
  fight->reinforce(anyTroop(player, 1, player.number(RoleProperties::ROLEBASE_LEVEL) / 2,
                            say(player, "Reinforcements | 援军")));
  player.send(SceneGCMessage::GC_CALL_REINFORCE, {});
}

// What is seen when a hero uses his tactic, a number of the packets animation/skill/.
i32 tacticOf(i32 heroID, i32 soldierType) {
  // Numbered from 1, so LIGHTNING is 2, ARROWS 3 and BLADES 4. Three heroes have fire whatever
  // their arm is. For the others soldierType must be 1 to 4, as it is the index into OF_ARM plus
  // one: type 3 reads OF_ARM[2] and gives ARROWS.
  enum Shown { FIRE = 1, LIGHTNING, ARROWS, BLADES };
  using namespace Roster;
  if (heroID == HUANG_GAI || heroID == ZHOU_YU || heroID == LU_XUN) return FIRE;
  constexpr Shown OF_ARM[] = {BLADES, BLADES, ARROWS, LIGHTNING};
  return OF_ARM[soldierType - 1];
}

// Some contests use copies of the heroes. A copy can fight while the hero is busy elsewhere.
bool isFree(Session& player, const Battle& battle, i32 heroID) {
  // The type is looked at first, so for contests with copies the listeners of heroesAway() are not
  // asked.
  return BattleTypeManager::CopyHeroBattle.has(battle.type) || !isAway(player, heroID);
}

// The next line-up shows the heroes in the order in which they were sent. The others keep their places.
void keepOrder(Role& role, const List<Long>& sent) {
  // The places held by the sent heroes are dealt out again among them, in the order sent. With A B
  // C D at the places 0 to 3 and D, B sent, A keeps 0, D takes B's place 1, C keeps 2 and B takes
  // D's place 3. The next line-up is A D C B.
  List<Hero*> heroes = fightingHeroes(role), fighters;
  std::ranges::stable_sort(heroes, {}, &Hero::order);
  for (Long uuid : sent) {
    const auto hero = std::ranges::find(heroes, uuid, &Hero::uuid);
    // Unknown and repeated uuids are skipped. The list then has exactly one entry for each place
    // that the last loop fills, so `next` cannot run past the end.
    if (hero != heroes.end() && std::ranges::count(fighters, *hero) == 0) fighters.push_back(*hero);
  }
  auto next = fighters.begin();
  for (i8 place = 0; Hero * hero : heroes)
    (std::ranges::count(fighters, hero) > 0 ? *next++ : hero)->order = place++;
}

// Registers one handler for several requests, because each map and contest has its own requests for the same
// actions.
template <class F, class... Requests>
void onEach(GameServer& server, F answer, const Requests&... requests) {
  (server.on(requests, answer), ...);
}

}  // namespace

// Takes the hero's current troops as hp, so a weakened hero starts the battle weakened. The role
// type is HERO_TYPE_NPC until the caller changes it, as summonPhantoms() does.
Fighter fighterOf(Session& player, const Hero& hero, const Text& owner, i32 country) {
  const Ref<HeroData> data = dataOf(player, hero);
  return {.info = {.heroUUID = hero.uuid,
                   .name = owner.empty() ? say(player, "Garrison | 守军") : owner,
                   .heroName = data->name,
                   .heroHairIcon = data->headIconID,
                   .soldierIcon = data->soldierType,
                   .hpMax = data->hpMax,
                   .hp = data->hp,
                   .quality = data->quality,
                   .country = static_cast<i16>(country),
                   .level = data->level,
                   .skill = !data->skillName.empty(),
                   .roleType = HERO_TYPE_NPC,
                   .skillName = data->skillName,
                   .skillEffectId = tacticOf(hero.heroID, data->soldierType),
                   .tacticInfos = {{.icon = data->tacticInfos[0].icon}}},
          .heroID = hero.heroID,
          .atk = data->atk,
          .defence = data->defence};
}

// Each fighter gets a fresh uuid in place of that of the made hero. The same figure can thus
// appear several times in a battle, or opposite the player's own hero, and find() still tells them
// apart. Levels below 1 are raised to 1.
List<Fighter> troop(Session& player, const List<i32>& heroIDs, i32 level, const Text& owner, i32 country) {
  List<Fighter> fighters;
  for (i32 heroID : heroIDs)
    fighters.emplace_back(fighterOf(player, makeHero(heroID, std::max(level, 1)), owner, country))
        .info.heroUUID = strangerId();
  return fighters;
}

// The choice is not random: the same level, country and candidates give the same troop. With 20
// candidates, level 10 and country 1, the first index is (0 + 10 + 7) % 20 = 17, then 18, 19 and
// 0. The figures differ as long as count does not exceed the number of candidates. The roster must
// contain a military figure, otherwise the remainder is taken by zero.
List<Fighter> anyTroop(Session& player, i32 count, i32 level, const Text& owner, i32 country) {
  constexpr std::size_t ENOUGH = 6;
  // strangers: heroes that the player does not own; used for the opponent unless too few are left.
  List<i32> all, strangers, chosen;
  for (const Figure& figure : roster()) {
    if (figure.heroType != HeroType::MILITARY) continue;
    all.push_back(figure.heroID);
    if (!findHero(player.role(), figure.heroID)) strangers.push_back(figure.heroID);
  }
  // With five strangers the choice falls on all military heroes, with six on the strangers alone.
  const List<i32>& warriors = strangers.size() < ENOUGH ? all : strangers;
  for (i32 i = 0; i < count; ++i)
    chosen.push_back(warriors[static_cast<std::size_t>(i + level + 7 * country) % warriors.size()]);
  return troop(player, chosen, level, owner, country);
}

// The heroID must be in the roster, because the force is read from its figure without a check.
BattleRoleInfoData roleOf(const Fighter& fighter) {
  const HeroBattleInfoData& info = fighter.info;
  const Value extra = Value::table({{"tmpId", fighter.heroID},
                                    {"heroId", info.heroUUID.toString()},
                                    {"situationType", findFigure(fighter.heroID)->force},
                                    {"hdtl", ""}});
  return {.name = info.heroName,
          .level = info.level,
          .currentHp = info.hp,
          .hpMax = info.hpMax,
          .headIconID = info.heroHairIcon,
          .soldierType = static_cast<i16>(info.soldierIcon),
          .skillName = info.skillName,
          .tacticInfos = info.tacticInfos,
          .quality = info.quality,
          .extraInfo = writeJson(extra)};
}

// Fills the packet for the client and keeps the battle in the theatre for startPreparedBattle().
// Nothing is charged yet, and no hero is bound.
Of<GC_BATTLE_INFO> prepareBattle(Session& player, Battle battle) {
  Theatre& theatre = theatres[&player];
  // A copy, so the fields added for the packet do not get into the stored battle.
  Value extra = battle.extra;
  extra.set("costArr", toValue(battle.costs));
  // The list of free heroes is sent when at least one hero is not free. If all are free, the field
  // is left out. A list that the feature has set itself is kept.
  if (List<Text> free; !extra.has("onbattleHeroIds")) {
    for (const Hero& hero : player.role().heroes)
      if (isFree(player, battle, hero.heroID)) free.push_back(std::to_string(hero.heroID));
    if (free.size() < player.role().heroes.size()) extra.set("onbattleHeroIds", toValue(free));
  }
  if (battle.description.empty())
    battle.description =
        say(player,
            "Charge beats Attack, Attack beats Defend, Defend beats Charge. Cavalry mostly charges, "
            "shields defend, bows and spears attack. | "
            "突击克攻击，攻击克防御，防御克突击。骑兵多突击，盾兵多防御，弓兵和枪兵多攻击。");
  Of<GC_BATTLE_INFO> info{.battleID = ++theatre.preparedId,
                          .mapID = battle.terrain,
                          .battleType = static_cast<i8>(battle.type),
                          .raidName = battle.name,
                          .terrain = static_cast<i16>(battle.terrain),
                          .priorSelf = battle.priorSelf,
                          .priorOpp = battle.priorOpp,
                          .description = battle.description,
                          .extraInfo = writeJson(extra)};
  // The line-up shows the enemies; allies and rearguard join in the fight without being listed
  // here.
  for (const Fighter& enemy : battle.enemies) info.npcs.push_back(roleOf(enemy));
  // Must come last, because the move empties the battle that the lines above read.
  theatre.prepared = std::move(battle);
  return info;
}

void offerBattle(Session& player, Battle battle) {
  player.send(GC_BATTLE_INFO, prepareBattle(player, std::move(battle)));
}

// Each refusal returns before the line-up is used up, so the player can correct the choice and try
// again with the same line-up.
void startPreparedBattle(Session& player, List<Long> heroes) {
  std::optional<Battle>& prepared = theatres[&player].prepared;
  if (!prepared) return;
  if (heroes.empty())
    return tell(player,
                "Send at least one hero. Troops are refilled under \"Heroes\". | "
                "请至少派出一名武将。兵力不足时可在武将界面“募兵”。");
  // Heroes that do not exist or are busy are dropped, and the battle starts with the rest. The
  // check is repeated here because a hero may have been sent away since the line-up was opened.
  std::erase_if(heroes, [&](Long uuid) {
    const Hero* hero = findHero(player.role(), uuid);
    return !hero || !isFree(player, *prepared, hero->heroID);
  });
  if (heroes.empty()) return tell(player, "These heroes are busy elsewhere. | 所选武将均已外出，无法出战。");
  // take() tells the player itself what is wrong. The new order is saved after the payment, so a
  // refused start leaves it unchanged.
  if (!take(player, prepared->costs)) return;
  keepOrder(player.role(), heroes);
  // The line-up is emptied before startBattle() runs. If the battle's end offers the next line-up,
  // that one is not wiped out.
  startBattle(player, *std::exchange(prepared, std::nullopt), heroes);
}

void startBattle(Session& player, Battle battle, const List<Long>& heroes, bool isWatched) {
  Theatre& theatre = theatres[&player];
  // Wraps the feature's callback. The delay for the result is set first, so isWatchingBattle() is
  // already true when the feature's own onEnd runs. The theatre is looked up at the end of the
  // battle instead of being kept by reference.
  battle.onEnd = [onEnd = std::move(battle.onEnd)](Session& lord, const Outcome& outcome) {
    if (outcome.isWatched) theatres[&lord].end.set(lord, SECONDS_OF_THE_END);
    if (onEnd) onEnd(lord, outcome);
  };
  const auto fight = make<Fight>(player, std::move(battle), heroes, theatre.runsByItself);
  // Comes before the clean-up, because watch() may decide the fight shown until now. That fight is
  // then over, and the next line removes it.
  if (isWatched) watch(player, fight.get());
  std::erase_if(theatre.fights, [](const Ref<Fight>& old) { return old->isOver(); });
  theatre.fights.push_back(fight);
  // The turn begins when the fight is in the list, so code that runs during the turn can find it
  // by hero or by city.
  fight->beginTurn();
}

// The fight does not enter the theatre, so no request can find or watch it. The local Ref keeps it
// alive until playOut() has ended it.
void decideBattle(Session& player, Battle battle, const List<Long>& heroes) {
  const auto fight = make<Fight>(player, std::move(battle), heroes, false);
  fight->beginTurn();
  fight->playOut();
}

Signal<Session&, std::set<i32>&>& heroesAway() {
  // Created at the first call, so a feature can add its listener during start-up, whatever the
  // order in which the files are initialised.
  static Signal<Session&, std::set<i32>&> signal;
  return signal;
}

// Asks the listeners anew at each call. Nothing is stored, so a hero is available again as soon as
// his feature stops naming him.
bool isAway(Session& player, i32 heroID) {
  std::set<i32> away;
  heroesAway()(player, away);
  return away.contains(heroID);
}

Signal<Session&, const Outcome&, Value&>& battleEnded() {
  static Signal<Session&, const Outcome&, Value&> signal;
  return signal;
}

bool watchBattleAt(Session& player, MapKind map, i32 cityId) {
  return watch(player, fightAt(player, map, cityId));
}
bool isWatchingBattle(Session& player) {
  // The second part covers the time after the last round, when the fight is over but the client
  // still shows its result.
  return watchedFight(player) || !theatres[&player].end.isOver(player);
}

bool joinBattleAt(Session& player, MapKind map, i32 cityId, const List<Long>& heroes) {
  Fight* fight = fightAt(player, map, cityId);
  if (fight) fight->join(heroes);
  return fight;
}

bool reinforceBattleAt(Session& player, MapKind map, i32 cityId, const List<Fighter>& allies) {
  Fight* fight = fightAt(player, map, cityId);
  if (fight) fight->reinforce(allies);
  return fight;
}

i32 alliesAt(Session& player, MapKind map, i32 cityId) {
  const Fight* fight = fightAt(player, map, cityId);
  return fight ? fight->allies() : 0;
}

// Each hero is looked up by himself, as they may stand in different battles. Those who are in none
// are skipped.
void withdrawFromBattle(Session& player, const List<Long>& heroes) {
  for (Long hero : heroes)
    if (Fight* fight = fightOf(player, hero)) fight->withdraw(hero);
}

void endBattles(Session& player) {
  // Searches again after each battle, because the end of one can start another, which is then
  // decided as well. The loop therefore ends only if the callbacks stop starting battles.
  while (const Ref<Fight> fight = findFight(player, [](Fight&) { return true; })) {
    fight->unwatch();
    fight->playOut();
  }
}

// Requests that carry more fields than the handler needs get a small lambda that drops the extra
// ones, for example the i8 before the hero in some requests for tips.
ANSWERS {
  using namespace BattleCGMessage;
  using namespace CrossCGMessage;
  using namespace CrossrankCGMessage;
  using namespace CrossresourceCGMessage;
  using namespace CrossteambattleCGMessage;
  using namespace CrosstournamentCGMessage;
  using namespace CrosstrainingCGMessage;
  using namespace DynastyCGMessage;

  server.entered.add(
      &server, [&server](Session& player) { theatres[&player] = {.runsByItself = server.speaksUnasked}; });
  server.left.add(&server, [](Session& player) {
    // Has to come before the erase: the callbacks of these battles look up the theatre, and
    // operator[] would create the erased entry again.
    endBattles(player);
    theatres.erase(&player);
  });

  onEach(
      server, [](Session& player, i32, i8, const List<Long>& heroes) { startPreparedBattle(player, heroes); },
      CG_START_BATTLE, CG_CROSS_TRAINING_START_BATTLE);
  server.on(CG_CROSS_RANK_START_BATTLE,
            [](Session& player, i32, const List<Long>& heroes) { startPreparedBattle(player, heroes); });
  onEach(server, enter, CG_ENTER_BATTLEFIELD, CG_CROSS_ENTER_BATTLEFIELD, CG_DYNASTY_ENTER_BATTLEFIELD);
  onEach(server, leave, CG_LEAVE_BATTLE, CG_CROSS_LEAVE_BATTLE, CG_DYNASTY_LEAVE_BATTLE,
         CG_CROSS_RESOURCE_LEAVE_BATTLE, CG_TEAM_BATTLE_LEAVE, CG_CROSS_TRING_LEAVE_BATTLE,
         CG_CROSS_TOURNAMENT_BATTLE_LEAVE);
  onEach(server, choose, CG_CHOOSE_BATTLE, CG_CROSS_CHOOSE_BATTLE, CG_DYNASTY_CHOOSE_BATTLE,
         CG_CROSS_RESOURCE_CHOOSE_BATTLE, CG_TEAM_BATTLE_CHOOSE_BATTLE, CG_CROSS_TRAINING_CHOOSE_BATTLE,
         CG_CROSS_RANK_CHOOSE_BATTLE, CG_CROSS_TOURNAMENT_BATTLE_CHOOSE_BATTLE);
  onEach(
      server, [](Session& player, i8, Long hero) { explain(player, hero); }, CG_HEROBATTLE_DETAILTIPS,
      CG_CROSS_HEROBATTLE_DETAILTIPS, CG_DYNASTY_HEROBATTLE_DETAILTIPS);
  onEach(server, explain, CG_TEAM_BATTLE_HERO_DETAILTIPS, CG_CROSS_TRAINING_BATTLE_DETAILTIPS,
         CG_CROSS_RANK_BATTLE_DETAILTIPS, CG_CROSS_TOURNAMENT_BATTLE_HERO_DETAILTIPS);
  onEach(server, changeRattan, CG_CHANGE_RATTAN_ARMOR, CG_CROSS_CHANGE_RATTAN_ARMOR,
         CG_DYNASTY_ATTACK_CHANGE_RATTAN_ARMOR, CG_CROSS_RESOURCE_CHANGE_RATTAN_ARMOR,
         CG_TEAM_BATTLE_CHANGE_RATTAN_ARMOR, CG_CROSS_TRAINING_CHANGE_RATTAN_ARMOR,
         CG_CROSS_TOURNAMENT_CHANGE_RATTAN_ARMOR);
  onEach(server, duel, CG_SINGLE_BATTLE, CG_CROSS_SINGLE_BATTLE, CG_DYNASTY_SINGLE_BATTLE);
  onEach(server, summonPhantoms<1>, CG_PHANTOM_BATTLE_NEW, CG_CROSS_PHANTOM_BATTLE_NEW,
         CG_DYNASTY_PHANTOM_BATTLE_NEW);
  onEach(server, summonPhantoms<PHANTOMS_AT_ONCE>, CG_PHANTOM_MULTY_BATTLE, CG_CROSS_PHANTOM_MULTY_BATTLE,
         CG_DYNASTY_PHANTOM_MULTY_BATTLE);
  server.on(ConquercityCGMessage::CG_CONQUER_ON_BATTLE, conquer);
  server.on(CG_REIN_FORCE_CD, tellHelp);
  server.on(SceneCGMessage::CG_CALL_REINFORCE, callHelp);
}

}  // namespace realm
