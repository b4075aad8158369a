// The automatic battle. The realm marks the heroes and counts the kills; the client controls the heroes.
#include "engine/codec/json.h"
#include "game/net/message/cross.h"
#include "game/net/message/dynasty.h"
#include "realm/features/world/hangup/hangup.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"

namespace realm {
namespace {

using namespace BattleType;
using namespace HangupState;
using namespace HangupType;

// DRIVEN combines both marks, so that one mask can test for or clear either of them.
constexpr i32 DURATION = 1800, DRIVEN = SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF;

// The record outlives the battle: ending it clears only the duration, so the panel can still show
// the goal, the heroes and the kills until the next start.
struct Hangup {
  i32 goal = 0;
  i8 type = ATTACK;
  List<i32> heroIds;
  Wait duration;  // set while it is active
  i32 kills = 0;
};

Hangup& hangupOf(Session& player, MapFamily family) {
  // The order must follow the values of MapFamily, because the value is the index. Each family has
  // its own record, so the three can run side by side.
  constexpr const char* KEYS[] = {"hangup", "crossHangup", "dynastyHangup"};
  return kept<Hangup>(player, KEYS[static_cast<std::size_t>(family)]);
}

Text extraOf(MapFamily family) {
  return writeJson(Value::table({{"wangchao", family == MapFamily::Dynasty}}));
}

// Clears both marks before setting the new one, so a hero never both attacks and defends; a bit of
// 0 just removes the marks. Heroes that are no longer found are skipped.
void mark(Session& player, MapFamily family, i32 bit) {
  for (i32 heroId : hangupOf(player, family).heroIds) {
    Hero* hero = findHero(player.role(), heroId);
    if (!hero) continue;
    hero->state = (hero->state & ~DRIVEN) | bit;
    tellHero(player, *hero);
  }
}

// The state is derived from the duration, so the duration must be set or cleared before this call.
void tellState(Session& player, MapFamily family) {
  player.send(WorldGCMessage::GC_HANGUP_STATE,
              {.state = hangupOf(player, family).duration.isSet() ? RUNNING : STOPPED,
               .cross = family == MapFamily::Cross,
               .extraInfo = extraOf(family)});
}

// The messages of the three families have their own ids and do not name the family, so it is fixed
// at compile time for each handler.
template <MapFamily family>
void report(Session& player) {
  // The experience is a tenth of the kills, rounded down: 57 kills show 5.
  const Hangup& hangup = hangupOf(player, family);
  player.send(WorldGCMessage::GC_AUTO_HANGUP_PANEL_INFO, {.goalCityId = hangup.goal,
                                                          .hangUptype = hangup.type,
                                                          .cross = family == MapFamily::Cross,
                                                          .leftSec = hangup.duration.left(player),
                                                          .heroIds = hangup.heroIds,
                                                          .killCount = std::to_string(hangup.kills),
                                                          .exp = hangup.kills / 10,
                                                          .extraInfo = extraOf(family)});
}

template <MapFamily family>
void start(Session& player, i32 goal, const List<i32>& heroIds) {
  const Map& map = mapOf(player, family);
  if (!map.cities.contains(goal)) return;
  // The owner of the goal at the start decides between attack and defence; the choice is stored
  // and not made again later.
  const bool isAttack = map.cities.at(goal).country != sideOf(player, map);
  // Must come before the record is replaced: it frees the heroes of the previous battle, whose ids
  // would be lost afterwards. Heroes missing from the new list would keep their marks.
  mark(player, family, 0);
  // Replaces the whole record, which also sets the kills back to 0. The second mark below reads
  // the new hero ids from it.
  Hangup& hangup = hangupOf(player, family) = {goal, isAttack ? ATTACK : DEFENCE, heroIds};
  hangup.duration.set(player, DURATION);
  mark(player, family, isAttack ? SOLDIER_STATE_AUTO_ATK : SOLDIER_STATE_AUTO_DEF);
  tellState(player, family);
  report<family>(player);
}

void end(Session& player, MapFamily family) {
  hangupOf(player, family).duration.clear();
  mark(player, family, 0);
  tellState(player, family);
}

template <MapFamily family>
void stop(Session& player) {
  end(player, family);
}

}  // namespace

void endHangup(Session& player, MapFamily family) {
  // Does nothing without an active battle, so callers need not check, and the client gets no
  // needless message.
  if (hangupOf(player, family).duration.isSet()) end(player, family);
}

ANSWERS {
  using enum MapFamily;
  server.on(WorldCGMessage::CG_START_AUTO_HANGUP, start<Home>);
  server.on(WorldCGMessage::CG_OPEN_AUTO_HANGUP_PANEL_INFO, report<Home>);
  server.on(WorldCGMessage::CG_STOP_AUTO_HANGUP, stop<Home>);
  server.on(DynastyCGMessage::CG_DYNASTY_START_AUTO_HANGUP, start<Dynasty>);
  server.on(DynastyCGMessage::CG_DYNASTY_OPEN_AUTO_HANGUP_PANEL_INFO, report<Dynasty>);
  server.on(DynastyCGMessage::CG_DYNASTY_STOP_AUTO_HANGUP, stop<Dynasty>);
  server.on(CrossCGMessage::CG_CROSS_START_AUTO_HANGUP, start<Cross>);
  server.on(CrossCGMessage::CG_CROSS_OPEN_AUTO_HANGUP_PANEL_INFO, report<Cross>);
  server.on(CrossCGMessage::CG_CROSS_STOP_AUTO_HANGUP, stop<Cross>);

  heroArrived().add(&server, [](Session& player, Map& map, Hero& hero, i32) {
    // An arrival counts only for a marked hero in a city of another side, and adds the hero's
    // attack value to the kills.
    if (hero.state & DRIVEN && map.cities.at(cityOf(map, hero)).country != sideOf(player, map))
      hangupOf(player, map.family()).kills += dataOf(player, hero)->atk;
  });
  cityTaken().add(&server, [](Session& player, const Map& map, i32 cityId) {
    // Only the goal ends the battle; cities taken on the way do not. It does not matter who took
    // the goal, so a lost defence ends here as well.
    const Hangup& hangup = hangupOf(player, map.family());
    if (hangup.duration.isSet() && hangup.goal == cityId) end(player, map.family());
  });
  mapEnds().add(&server, [](Session& player, const Map& map) {
    // Compares addresses, so the end of another map of the same family leaves the player's battle
    // running.
    if (&mapOf(player, map.family()) == &map) endHangup(player, map.family());
  });
  // The automatic battle ends when the player disconnects, because the client controls the heroes. It is
  // reset at the next login.
  server.entered.add(&server, [](Session& player) {
    for (MapFamily family : {Home, Dynasty, Cross}) endHangup(player, family);
  });

  server.helps[2] = {
      "Your heroes march on the city by themselves and fight for every city on the way. | "
      "武将会自动向目标城池进军，并沿途攻城。",
      "They go on for half an hour, while the game stays open. | 自动进攻持续半小时，期间请保持在线。"};
  server.helps[3] = {
      "Your heroes march to the city by themselves and defend it. | 武将会自动前往目标城池并参与防守。",
      "With gold allowed, they hurry their recruiting when you have no token left. | "
      "勾选金币募兵后，募兵令不足时将消耗金币加速。"};
}

}  // namespace realm
