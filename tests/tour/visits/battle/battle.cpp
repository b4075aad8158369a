/*
 * Opens the battle, its results and the views shown before a battle of each kind. Most visits go
 * through ask(), which resets the heroes and requests a battle; fight() also starts it, and
 * fightOut() then skips to the end. Some kinds read further data from the client's models or from
 * a server message, and these visits supply it before they call ask(). The team war does without
 * ask() and sends its whole formation as one message.
 */
#include "game/model/battle_model_locator.h"
#include "game/model/capital_type.h"
#include "game/model/player_model_locator.h"
#include "game/model/zhulu_model_locator.h"
#include "game/net/message/common.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/countrybuilding.h"
#include "game/service/supreme_model_locator.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/initiative.h"
#include "realm/server/sides.h"
#include "realm/server/words.h"
#include "tests/tour/visit.h"

namespace realm {
namespace {

using namespace BattleType;

constexpr i32 WEAK = 1, MIGHTY = 150;  // levels of the enemies

BattleModelLocator& battle() { return BattleModelLocator::instance(); }

// Starts a battle. The heroes are reset first, so that every visit begins in the same state. Tired heroes are
// defeated quickly.
void ask(Visitor& player, i32 type, i32 level = WEAK, bool areTired = false) {
  // Ends battles left over from an earlier visit before the heroes are changed and a new one is
  // requested.
  endBattles(player.session());
  for (Hero* hero : fightingHeroes(player.session().role())) {
    hero->losses = hero->exp = 0;
    // Leaves a tenth of the health: with hpMax 1000 the losses are 900. Multiplying before
    // dividing keeps the integer result exact to the unit.
    if (areTired) hero->losses = dataOf(player.session(), *hero)->hpMax * 9 / 10;
    tellHero(player.session(), *hero);
  }
  giveCurrency(player.session(), CapitalType::FOOD, 300);
  // The remainder plus one keeps the second argument between 1 and TERRAIN_FOREST for any type
  // that is not negative. If TERRAIN_FOREST were 4, type 10 would give 3.
  CommonCGMessage::CG_JOIN_BATTLE(type, 1 + type % TERRAIN_FOREST, level);
}

// The first wait lets the view before the battle appear, because the button must exist when it is
// tapped. The second lets the battle get under way, so that fightOut() finds the skip button.
void fight(Visitor& player, i32 level, bool areTired = false) {
  ask(player, BATTLE_TYPE_FOG, level, areTired);
  player.wait(1000);
  player.tap("battile_button");
  player.wait(1000);
}

void fightOut(Visitor& player, i32 level, bool areTired = false) {
  fight(player, level, areTired);
  player.tap("battle_skip");
}

// Returns the ids of the fighting heroes in the order of fightingHeroes(). ownRoles() keeps the
// same order but returns full records.
List<Long> ownHeroes(Visitor& player) {
  List<Long> heroes;
  for (const Hero* hero : fightingHeroes(player.session().role())) heroes.push_back(hero->uuid);
  return heroes;
}

List<BattleRoleInfoData> ownRoles(Visitor& player) {
  List<BattleRoleInfoData> all;
  for (const Hero* hero : fightingHeroes(player.session().role()))
    all.push_back(roleOf(fighterOf(player.session(), *hero, {}, 0)));
  return all;
}

// Makes team members out of the fighters of a generated troop: the hero's id, name and icon stand
// in for those of a player.
List<TeamBattleCharInfoData> team(Visitor& player, i32 level) {
  List<TeamBattleCharInfoData> members;
  for (const Fighter& fighter : anyTroop(player.session(), 4, level))
    members.push_back({.charId = fighter.info.heroUUID,
                       .level = level,
                       .name = fighter.info.heroName,
                       .icon = fighter.heroID});
  return members;
}

}  // namespace

VISIT("Battle") { fight(player, 30); }
// Only asks for the battle and taps nothing, unlike the visit above.
VISIT("Battle.siege") { ask(player, BATTLE_TYPE_COUNTRY, 30); }
// Enemies of level 1 against rested heroes, so that the battle is won.
VISIT("BattleEnd") { fightOut(player, WEAK); }
// The heroes are tired, so that the result appears quickly.
VISIT("BattleEnd.defeat") { fightOut(player, MIGHTY, true); }
VISIT("ConquerBattleMask") {
  // It cannot be closed in its first second, which is when the tour tries.
  player.tolerates("cannot be left");
  // Runs the "Battle" visit above, so the message arrives while a battle is on the stage.
  player.open("Battle");
  player.session().send(ConquercityGCMessage::GC_CONQUER_SUCCESS, {.isConquer = 1, .prizeInfo = "+2000"});
}
VISIT("ArsenalBattleBoom") {
  player.tolerates("closes by itself");  // a short animation
  player.open("Battle");
  player.session().send(CountrybuildingGCMessage::GC_COUNTRY_BUILDING_EXPLODE, {});
}

// The visits from here on stop after ask(): without the tap on the battle button, the view before
// the battle stays open. They differ in the type of battle, and the enemies have level WEAK.
VISIT("BattleBeginNormalNew") { ask(player, BATTLE_TYPE_FOG); }
VISIT("BattleBeginRaidNew") { ask(player, BATTLE_TYPE_SIMPLE); }
VISIT("BattleBeginRandomEventNew") { ask(player, BATTLE_TYPE_RANDOMEVENT); }
VISIT("BattleBeginTowerNew") { ask(player, BATTLE_TYPE_TOWER); }
VISIT("BattleBeginLeigonEndlessCopyNew") { ask(player, BATTLE_TYPE_LEGION_ENDLESS); }
VISIT("BattleBeginDreamlandNew") { ask(player, BATTLE_TYPE_DREAMLAND); }
VISIT("BattleBeginFSMysteryNew") { ask(player, BATTLE_TYPE_FIGHTSOUL_MYSTERY); }
VISIT("BattleBeginArenaNew") { ask(player, BATTLE_TYPE_ARENA); }
VISIT("BattleBeginCrossTrainingNew") { ask(player, BATTLE_TYPE_CROSS_TRAINING); }
VISIT("BattleBeginResourceNew") { ask(player, BATTLE_TYPE_RESBATTLE_ZL); }

VISIT("BattleBeginFiveElementsNew") {
  // Set before ask(), so that the values are in place when the answer opens the view.
  battle().febEnergy = 10;
  battle().febTotalEnergy = 70;
  battle().febMaxEnergy = 120;
  ask(player, BATTLE_TYPE_FIVE_ELEMENTS);
}

VISIT("BattleBeginZhuLuNew") {
  auto& team = ZhuluModelLocator::instance().zhuluHeros;
  // The model outlives the visit. Without clear(), each run would add the same heroes once more.
  team.clear();
  for (Long hero : ownHeroes(player)) team.push_back({.heroUUID = hero, .count = 1, .maxCount = 3});
  ask(player, BATTLE_TYPE_ZHULU);
}

VISIT("BattleBeginCrossArenaNew") {
  battle().crossArenaHeros = ownHeroes(player);
  ask(player, BATTLE_TYPE_CROSSARENA);
}

VISIT("BattleBeginSupremeNew") {
  player.tolerates("cannot be left");  // the battle starts at the end of the countdown
  // The formation goes out before the battle is requested, so the client knows it when the view
  // opens.
  player.session().send(CrosssupremeclientGCMessage::GC_CROSS_SUPREME_FORMATION,
                        {.id = 1, .myself = 1, .formation = ownHeroes(player)});
  ask(player, BATTLE_TYPE_SUPREME);
}

VISIT("BattleBeginRankRaceNew") {
  battle().rankAttackList = battle().rankAttackList2 = ownRoles(player);
  // Both lists hold the same heroes, but the second runs backwards: A, B, C becomes C, B, A. This
  // gives two different line-ups from one set of heroes.
  std::ranges::reverse(battle().rankAttackList2);
  battle().attackerPrioVal0 = 6400;
  battle().attackerPrioVal1 = initiativeOf(player.session());
  battle().defencePrioVal = initiativeAt(player.session(), 57);
  battle().attackScore = 1480;
  battle().defenceScore = 1525;
  battle().enemyCountry = COUNTRY_WU;
  battle().enemyHeroIcon = Roster::ZHOU_YU;
  battle().rankRaceCountdown = 60;
  ask(player, BATTLE_TYPE_CROSS_RANK);
}

VISIT("BattleBeginTeamWarNew") {
  auto& lord = PlayerModelLocator::instance();
  // Set before the message is built, because its extraInfo reads leftCountryName again. That text
  // is joined by hand into JSON, so the name must not contain a quotation mark or a backslash.
  lord.leftCountryName = serverName(player.session(), 0);
  lord.ownCountry = COUNTRY_SHU;
  lord.rightCountryName = serverName(player.session(), 5);
  lord.defenceCountry = COUNTRY_WU;
  // Brings both teams, of levels 60 and 66, along with the terrain and the countdowns, so no
  // battle has to be requested.
  player.session().send(
      CrossteambattleGCMessage::GC_TROOPS_FORMATION_INFO,
      {.charSelfInfos = team(player, 60),
       .charOppInfos = team(player, 66),
       .battleBgId = 1,
       .mapId = TERRAIN_CITY,
       .battleType = BATTLE_TYPE_TEARMWAR,
       .battleName = say(player.session(), "Hulao Pass | 虎牢关"),
       .terrain = TERRAIN_CITY,
       .countDown = 300,
       .troopCountDown = 240,
       .priorSelf = initiativeOf(player.session()),
       .priorOpp = initiativeAt(player.session(), 57),
       .leaderId = player.session().role().info.roleUUID,
       .extraInfo = R"({"ownCountry": 2, "ownServerId": ")" + lord.leftCountryName + "\"}"});
}

}  // namespace realm
