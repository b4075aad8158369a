/*
 * Answers requests that surround a battle: starting one from a given type, refilling the heroes'
 * troops for gold, and showing a dialogue about defeat. A battle request is split by its type.
 * Types in the manager's country and tribe group become two sieges that start at once with the
 * player's fighting heroes divided between them, while other types become a single offered battle
 * with costs and rewards. Refilling works on the losses stored in the heroes themselves. The
 * dialogue depends on a flag kept for each player, so its lines are sent only once.
 */
#include "game/model/capital_type.h"
#include "game/net/message/cocos.h"
#include "game/net/message/common.h"
#include "game/net/message/dialogue.h"
#include "game/service/battle_type_manager.h"
#include "realm/server/battles.h"
#include "realm/server/initiative.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace BattleType;

constexpr i32 RECRUITING_GOLD = 5, FIRST_CITY = 9001;

void fillUpTroops(Session& player) {
  List<Text> filled;
  for (Hero* hero : fightingHeroes(player.role())) {
    // Heroes without losses need nothing, and those marked as being in battle are left alone. The
    // state is tested by its bit, so other flags in it do not matter.
    if (hero->losses == 0 || hero->state & SOLDIER_STATE_BATTLE) continue;
    hero->losses = 0;
    tellHero(player, *hero);
    filled.push_back(std::to_string(hero->heroID));
  }
  // The list names only the heroes who were refilled. It is sent even when it is empty.
  player.send(CocosGCMessage::GC_ONEKEY_RECRUIT, {.heroIDs = filled});
}

// Starts two sieges at the same time: one with the first hero, the other with the remaining heroes.
void besiege(Session& player, i32 type, i32 level) {
  List<Long> others;
  for (const Hero* hero : fightingHeroes(player.role())) others.push_back(hero->uuid);
  // Without a fighting hero there is nobody to send, and front() must not be called on an empty
  // list.
  if (others.empty()) return;
  // The first hero is copied out before erase removes the entry, so no hero is in both sieges. Of
  // heroes A, B and C, A goes to the first city, and B and C go to the second.
  const Long first = others.front();
  others.erase(others.begin());
  startBattle(player,
              {.type = type,
               .name = say(player, "Red Cliffs | 赤壁"),
               .terrain = TERRAIN_RIVER,
               .enemies = anyTroop(player, 9, level, say(player, "Lord Zhou | 周郎"), COUNTRY_WU),
               .allies = anyTroop(player, 3, level, say(player, "Old Huang | 老黄"), COUNTRY_SHU),
               .playerDefends = true,
               .cityId = FIRST_CITY},
              {first}, false);
  startBattle(player,
              {.type = type,
               .name = say(player, "Xuchang | 许昌"),
               .terrain = TERRAIN_CITY,
               .enemies = anyTroop(player, 12, level, say(player, "Lord Xun | 荀令君"), COUNTRY_WEI),
               .allies = anyTroop(player, 6, level, say(player, "Old Huang | 老黄"), COUNTRY_SHU),
               .cityId = FIRST_CITY + 1},
              others);
}

// Starts a battle of any type without the feature that normally leads to it. Used for tests.
void manoeuvre(Session& player, i32 type, i32 terrain, i32 level) {
  // The sieges have fixed terrains, so the requested terrain is used only for the other types.
  if (BattleTypeManager::CountryOrTribeOrCrossOrCountry.has(type)) return besiege(player, type, level);
  // The terrain comes from the client and is clamped to the range from plain to forest. The extra
  // table holds fixed sample values for details such as the tower floor or the remaining time,
  // since the feature that leads to such a battle is bypassed here.
  offerBattle(player,
              {.type = type,
               .name = say(player, "Changban Slope | 长坂坡"),
               .terrain = std::clamp(terrain, TERRAIN_PLAIN, TERRAIN_FOREST),
               .enemies = troop(player, {Roster::MA_CHAO, Roster::HUANG_ZHONG, Roster::LU_BU}, level,
                                say(player, "Xiliang Host | 西凉军")),
               .costs = {{CapitalType::FOOD, 300}},
               .rewards = {{CapitalType::SILVER, 1200}, {CapitalType::WOOD, 400}},
               .extra = Value::table(
                   {{"towerFloor", "12"},
                    {"towerBarrier", "3"},
                    {"limitDecs", say(player, "Any hero may fight here. | 所有武将均可出战")},
                    {"currentAttackTime", 1},
                    {"maxAttackTime", 5},
                    {"useTili", 6},
                    {"leftTime", 90},
                    {"arenaDesc",
                     say(player, "The side with more initiative strikes first. | 先攻值高的一方先出手")}}),
               .priorSelf = initiativeOf(player),
               .priorOpp = initiativeAt(player, level)});
}

}  // namespace

ANSWERS {
  server.on(CommonCGMessage::CG_JOIN_BATTLE, manoeuvre);
  server.sells(PaidAction{"ONEKEY_RECRUIT"}, RECRUITING_GOLD, fillUpTroops);
  server.on(DialogueCGMessage::CG_REQUEST_BATTLEFAIL_DIALOGUE, [](Session& player) {
    // The exchange below reads the flag and sets it in one step. The first request finds false and
    // gets the lines; later ones find true and get an empty message, so the client still receives
    // an answer.
    struct Talk {
      bool isKnown = false;
    };
    // The player has already seen this dialogue, so it is skipped.
    if (std::exchange(kept<Talk>(player, "defeat").isKnown, true))
      return player.send(DialogueGCMessage::GC_DIALOGUE_CONTENT, {});
    player.send(
        DialogueGCMessage::GC_DIALOGUE_CONTENT,
        {.lines = {
             {.halfBodyType = HalfBodyType::THE_PLAYER,
              .position = 1,
              .contents = {say(player, "We are beaten. Sound the retreat! | 我军败了，鸣金收兵！")}},
             {.halfBodyType = HalfBodyType::A_HERO,
              .halfBodyID = Roster::ZHUGE_LIANG,
              .position = 2,
              .contents = {
                  say(player,
                      "Victory and defeat are a general's daily bread, my lord. | 主公，胜败乃兵家常事。"),
                  say(player,
                      "Drill your heroes and arm them well. Then we return. | "
                      "操练武将，整备军械，再来一战。")}}}});
  });
}

}  // namespace realm
