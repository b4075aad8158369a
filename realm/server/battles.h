#pragma once
#include <set>

#include "game/model/world/map_kind.h"
#include "game/net/message/battle.h"
#include "realm/server/heroes.h"

// One routine fights every battle, round by round, and tells who has won.
//   offerBattle(player, {.type = BattleType::BATTLE_TYPE_TOWER,
//                        .name = say(player, "The third floor | 第三层"),
//                        .enemies = troop(player, {Roster::LU_BU, Roster::MA_CHAO}, 30),
//                        .rewards = {{CapitalType::SILVER, 500}},
//                        .onEnd = [](Session& player, const Outcome& outcome) { if (outcome.isVictory) ...
//                        }});
// Choosing, leaving, tips and the like are answered for the requests of every family.
namespace realm {

struct Fighter {
  HeroBattleInfoData info;
  i32 heroID = 0, atk = 0, defence = 0;
};
// Names are in the language of the player; nobody's troops are the garrison.
Fighter fighterOf(Session& player, const Hero& hero, const Text& owner, i32 country);
List<Fighter> troop(Session& player, const List<i32>& heroIDs, i32 level, const Text& owner = {},
                    i32 country = 0);
List<Fighter> anyTroop(Session& player, i32 count, i32 level, const Text& owner = {}, i32 country = 0);
BattleRoleInfoData roleOf(const Fighter& fighter);  // as line-ups show him

struct Outcome {
  bool isVictory = false;
  bool isWatched = false;     // the player has seen how it ended
  i32 kills = 0, losses = 0;  // troops
  List<Long> heroes;          // of the player, who took part
  MapKind map = MapKind::Home;
  i32 cityId = 0;  // of a battle on that map
};

struct Battle {
  i32 type = BattleType::BATTLE_TYPE_SIMPLE;
  Text name = {};
  i32 terrain = BattleType::TERRAIN_PLAIN;
  Text description = {};  // none: the line-up says which order beats which
  List<Fighter> enemies = {};
  List<Fighter> allies = {};     // stand before the player's heroes
  List<Fighter> rearguard = {};  // and behind them
  bool playerDefends = false;
  i32 cityId = 0;                    // of a battle on a map: it goes on while nobody watches
  MapKind map = MapKind::Home;       // where that city lies
  List<BonusInfoData> costs = {};    // taken when the line-up starts it
  List<BonusInfoData> rewards = {};  // given for a victory
  Value extra = Value::table();  // what its line-up shows besides: "towerFloor", "limitDecs", "useTili" ...
  i32 priorSelf = 0, priorOpp = 0;
  std::function<void(Session&, const Outcome&)> onEnd = {};  // once, also when the player has left
  std::function<void(Session&)> onConquest = {};  // the player may overrun the last of his enemies at once
};

// Who is busy elsewhere: each listener adds the heroIDs of those whom its feature has sent away.
Signal<Session&, std::set<i32>&>& heroesAway();

// Opens the line-up; the player's request to start does the rest.
void offerBattle(Session& player, Battle battle);
// The same for a family with messages of its own: the first gives what its announcement has to tell.
Of<BattleGCMessage::GC_BATTLE_INFO> prepareBattle(Session& player, Battle battle);
void startPreparedBattle(Session& player, List<Long> heroes);

// Without a line-up. Unless the battle is fought by copies, the heroes are in battle meanwhile and lose
// troops.
void startBattle(Session& player, Battle battle, const List<Long>& heroes, bool isWatched = true);
// At once, while nobody looks.
void decideBattle(Session& player, Battle battle, const List<Long>& heroes);
// For the battle at a city; false when there is none.
bool watchBattleAt(Session& player, MapKind map, i32 cityId);
bool joinBattleAt(Session& player, MapKind map, i32 cityId, const List<Long>& heroes);
bool reinforceBattleAt(Session& player, MapKind map, i32 cityId, const List<Fighter>& allies);
i32 alliesAt(Session& player, MapKind map, i32 cityId);  // all who fight for him, his heroes among them
// What calls the player elsewhere waits for this: until he has seen how the battle ended.
bool isWatchingBattle(Session& player);
// What else a battle brings, before its result is told: each listener adds what the result shows of it.
Signal<Session&, const Outcome&, Value&>& battleEnded();
void withdrawFromBattle(Session& player, const List<Long>& heroes);  // those who still wait
void endBattles(Session& player);  // all of his are decided at once, without him

}  // namespace realm
