#pragma once
#include <set>

#include "game/model/world/map_kind.h"
#include "game/net/message/battle.h"
#include "realm/server/heroes.h"

// The battle engine for all features. It fights a battle round by round and reports the result.
//   offerBattle(player, {.type = BattleType::BATTLE_TYPE_TOWER,
//                        .name = say(player, "The third floor | 第三层"),
//                        .enemies = troop(player, {Roster::LU_BU, Roster::MA_CHAO}, 30),
//                        .rewards = {{CapitalType::SILVER, 500}},
//                        .onEnd = [](Session& player, const Outcome& outcome) { ... }});
// The requests for line-ups, retreat, hints and the like are answered here for all message families.
namespace realm {

struct Fighter {
  HeroBattleInfoData info;
  i32 heroID = 0, atk = 0, defence = 0;
};
// Names are in the player's language. Troops without an owner are named as the garrison.
Fighter fighterOf(Session& player, const Hero& hero, const Text& owner, i32 country);
List<Fighter> troop(Session& player, const List<i32>& heroIDs, i32 level, const Text& owner = {},
                    i32 country = 0);
List<Fighter> anyTroop(Session& player, i32 count, i32 level, const Text& owner = {}, i32 country = 0);
BattleRoleInfoData roleOf(const Fighter& fighter);  // the fighter's data for a line-up

struct Outcome {
  bool isVictory = false;
  bool isWatched = false;       // the player has seen the result
  i32 kills = 0, losses = 0;    // in troops
  List<Long> heroes;            // the player's heroes that took part
  List<BonusInfoData> rewards;  // received for the victory
  MapKind map = MapKind::Home;
  i32 cityId = 0;  // of a battle on that map
};

struct Battle {
  i32 type = BattleType::BATTLE_TYPE_SIMPLE;
  Text name = {};
  i32 terrain = BattleType::TERRAIN_PLAIN;
  Text description = {};  // if empty, the line-up explains which order beats which
  List<Fighter> enemies = {};
  List<Fighter> allies = {};     // stand before the player's heroes
  List<Fighter> rearguard = {};  // and behind them
  bool playerDefends = false;
  i32 cityId = 0;                    // set for a battle on a map, which continues while nobody watches
  MapKind map = MapKind::Home;       // the map that contains the city
  List<BonusInfoData> costs = {};    // charged when the player starts the battle
  List<BonusInfoData> rewards = {};  // given for a victory
  // Additional fields for the line-up: "towerFloor", "limitDecs", "useTili" ...
  Value extra = Value::table();
  i32 priorSelf = 0, priorOpp = 0;
  std::function<void(Session&, const Outcome&)> onEnd = {};  // called once, even when the player has left
  std::function<void(Session&)> onConquest = {};  // if set, the player can defeat the last enemy at once
};

// Collects the heroes that are not available. Each listener adds the heroIDs that its feature has sent away.
Signal<Session&, std::set<i32>&>& heroesAway();
bool isAway(Session& player, i32 heroID);

// Opens the line-up. The battle starts when the player requests it.
void offerBattle(Session& player, Battle battle);
// The same for a feature with its own messages. prepareBattle() returns the data for the feature's
// announcement.
Of<BattleGCMessage::GC_BATTLE_INFO> prepareBattle(Session& player, Battle battle);
void startPreparedBattle(Session& player, List<Long> heroes);

// Starts a battle without a line-up. The heroes are busy during the battle and lose troops, unless the battle
// uses copies.
void startBattle(Session& player, Battle battle, const List<Long>& heroes, bool isWatched = true);
// Decides the battle at once, without showing it.
void decideBattle(Session& player, Battle battle, const List<Long>& heroes);
// These functions act on the battle at a city. They return false when there is none.
bool watchBattleAt(Session& player, MapKind map, i32 cityId);
bool joinBattleAt(Session& player, MapKind map, i32 cityId, const List<Long>& heroes);
bool reinforceBattleAt(Session& player, MapKind map, i32 cityId, const List<Fighter>& allies);
// Returns the number of fighters on the player's side, including the player's heroes.
i32 alliesAt(Session& player, MapKind map, i32 cityId);
// Whether the player is watching a battle or its result. Messages that open another view must wait until
// then.
bool isWatchingBattle(Session& player);
// Emitted before the result is sent. Listeners add further rewards and write them into the result's extra
// fields.
Signal<Session&, const Outcome&, Value&>& battleEnded();
// Removes heroes that are still waiting in the queue.
void withdrawFromBattle(Session& player, const List<Long>& heroes);
void endBattles(Session& player);  // decides all of the player's battles at once

}  // namespace realm
