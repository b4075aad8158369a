// Refilling of troops, escape from captivity, talents, and skills that several heroes share.
#include "engine/core/clock.h"
#include "game/model/capital_type.h"
#include "game/net/message/cross.h"
#include "game/net/message/dynasty.h"
#include "game/net/message/reincarnatedking.h"
#include "game/net/message/situation.h"
#include "game/net/message/slave.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace HeroCGMessage;
using BattleType::SOLDIER_STATE_RECRUIT;

// Answers requests about the condition of heroes and the ties between them. A refill is marked by
// a flag on the hero: starting sets it, stopping clears it, and the timer and the paid shortcuts
// finish through one function that first checks it. Talents tie two heroes together through an
// entry in each one's extra data, and a watcher dissolves ties whose heroes no longer both fight.
// The shared skills are not stored but worked out from the player's heroes at each request.
constexpr i32 HURRY_PRICE = 5, ESCAPE_SECONDS = 60;
constexpr i64 REFILL_TIME = 20'000, FIRST_SPEED = 132;  // FIRST_SPEED: speed of a new player's barracks

// Changes this one flag and leaves the other state bits alone. It also reports the hero, so other
// changes to him should be made before the call.
void setRefilling(Session& player, Hero& hero, bool isRefilling) {
  hero.state = isRefilling ? hero.state | SOLDIER_STATE_RECRUIT : hero.state & ~SOLDIER_STATE_RECRUIT;
  tellHero(player, hero);
}

// Returns null both for an unknown hero and for one who is not refilling, so callers need a single
// test.
Hero* refilling(Session& player, Long uuid) {
  Hero* hero = findHero(player.role(), uuid);
  return hero && hero->state & SOLDIER_STATE_RECRUIT ? hero : nullptr;
}

void finishRefill(Session& player, Long uuid, const List<BonusInfoData>& price) {
  Hero* hero = refilling(player, uuid);
  // The order matters: nothing is taken unless there is a refill to finish. The timer and the paid
  // action pass an empty price.
  if (!hero || !take(player, price)) return;
  hero->losses = 0;
  setRefilling(player, *hero, false);
}

void refill(Session& player, Hero& hero) {
  if (hero.losses == 0) return;
  if (!refilling(player, hero.uuid)) setRefilling(player, hero, true);
  // At least 1, so that the division below is defined. A speed of 132 gives 20 seconds, and 264
  // gives 10.
  const i64 speed = std::max(player.number(RoleProperties::ROLEBASE_SOLDIER_RECRUIT_SPEED), 1);
  // Keeps the uuid and not the hero, who may be gone when the time is up. finishRefill looks him
  // up again.
  setTimeout(&player, REFILL_TIME * FIRST_SPEED / speed,
             [&player, uuid = hero.uuid] { finishRefill(player, uuid, {}); });
}

// Heroes that fight automatically also refill their troops automatically after a defeat.
void refillDriven(Session& player) {
  using namespace BattleType;
  // One of the automatic flags is enough. Refilling counts as busy, so the watcher does not start
  // a second timer for the same hero.
  constexpr i32 DRIVEN = SOLDIER_STATE_AUTO_ATK | SOLDIER_STATE_AUTO_DEF,
                BUSY = SOLDIER_STATE_MOVE | SOLDIER_STATE_BATTLE | SOLDIER_STATE_RECRUIT;
  for (Hero* hero : fightingHeroes(player.role()))
    if (hero->state & DRIVEN && !(hero->state & BUSY) && dataOf(player, *hero)->hp == 0)
      refill(player, *hero);
}

// In the realm a hero has the same troops on all maps, so all refill requests share one handler.
void answerRefills(GameServer& server) {
  using namespace CrossCGMessage;
  using namespace DynastyCGMessage;
  for (const auto* start : {&CG_START_RECRUIT, &CG_CROSS_RECRUIT, &CG_DYNASTY_RECRUIT})
    server.on(*start, [](Session& player, Long uuid) {
      if (Hero* hero = findHero(player.role(), uuid)) refill(player, *hero);
    });
  watch(server, refillDriven);
  for (const auto* stop : {&CG_STOP_RECRUIT, &CG_CROSS_STOP_RECRUIT, &CG_DYNASTY_STOP_RECRUIT})
    server.on(*stop, [](Session& player, Long uuid) {
      // Losses stay as they are. The timer is not cancelled, but finishRefill does nothing if it
      // finds the flag cleared.
      if (Hero* hero = refilling(player, uuid)) setRefilling(player, *hero, false);
    });
  for (const auto* hurry : {&CG_SPEED_RECRUIT, &CG_CROSS_SPEED_RECRUIT, &CG_DYNASTY_SPEED_RECRUIT})
    server.on(*hurry, [](Session& player, Long uuid) {
      finishRefill(player, uuid, {{CapitalType::SPECIAL_TOKEN, 1}});
    });
  server.on(CG_USEGOLD_SPEED_RECRUIT, [](Session& player, Long uuid) {
    finishRefill(player, uuid, {{CapitalType::GOLD, HURRY_PRICE}});
  });
  for (const PaidAction& hurry : {ConsumeType::RECRUIT_CD, ConsumeType::RECRUIT_CD_DYNASTY})
    server.sells(
        hurry,
        [](Session& player, const List<i32>& parameters) {
          // This parameter is a hero id, while the refill functions work with the uuid, hence the
          // lookup.
          const Hero* hero = findHero(player.role(), parameters.at(0));
          return hero && refilling(player, hero->uuid)
                     ? HURRY_PRICE
                     : refuse(player, "These troops are not being refilled. | 该武将未在募兵。");
        },
        [](Session& player, const List<i32>& parameters) {
          // Needs the price function above to have accepted the same parameters, since it uses the
          // hero found without a test. The price is already handled by the sale, so none is passed
          // on.
          finishRefill(player, findHero(player.role(), parameters[0])->uuid, {});
        });
}

void escape(Session& player, Long uuid) {
  player.send(SlaveGCMessage::GC_SLAVE_ESCAPE_TIME, {.heroUUID = uuid, .escapeTime = ESCAPE_SECONDS});
  // The message gives the time in seconds, the timer needs milliseconds.
  setTimeout(&player, ESCAPE_SECONDS * 1000, [&player, uuid] {
    Hero* hero = findHero(player.role(), uuid);
    if (!hero) return;
    hero->state &= ~BattleType::SOLDIER_STATE_SLAVE;
    tellHero(player, *hero);
  });
}

// The key names both the entry in extra and the bonus, so ending a partnership has to deal with
// both.
struct Talent {
  // In extraInfo, where it holds the partner's id for the owner, and the mark for the partner.
  const char* key = nullptr;
  // Negative, so that it cannot be taken for a partner's id, which partTheSeparated recognises by
  // being above 0.
  i32 mark;
  Hero::Bonus gain;
};
constexpr Talent MARRIAGE{"marId", -14026, {.atk = 120, .defence = 80}},
    ASSISTANCE{"assId", -14042, {.troops = 900}};

// Accepts null, so a result of findHero can be passed straight in.
bool fights(const Hero* hero) { return hero && !hero->isWaiting; }

// The returned handler holds a reference to the talent, which therefore has to outlive the
// server's handlers, as the constants above do.
auto binding(const Talent& talent) {
  return [&talent](Session& player, i32 ownerID, i32 partnerID) {
    Hero* owner = findHero(player.role(), ownerID);
    Hero* partner = findHero(player.role(), partnerID);
    if (!owner || !partner || owner == partner) return;
    if (!fights(owner) || !fights(partner))
      return tell(player, "Both have to be in your line-up. | 双方均需上阵。");
    // The two sides differ: the owner points to the partner, while the partner gets the mark and
    // is the one who receives the bonus.
    owner->extra.set(talent.key, partnerID);
    partner->extra.set(talent.key, talent.mark);
    partner->bonuses[talent.key] = talent.gain;
    tellHero(player, *owner);
    tellHero(player, *partner);
  };
}

// Ends a partnership. Either hero may have been dismissed before.
void part(Session& player, const Talent& talent, i32 ownerID, i32 partnerID) {
  if (ownerID == partnerID) return;
  if (Hero* owner = findHero(player.role(), ownerID)) {
    // The owner's own id means that he has no partner. partTheSeparated skips such entries, so a
    // partnership is not ended again and again.
    owner->extra.set(talent.key, ownerID);
    tellHero(player, *owner);
  }
  if (Hero* partner = findHero(player.role(), partnerID)) {
    partner->extra.set(talent.key, 0);
    partner->bonuses.erase(talent.key);
    tellHero(player, *partner);
  }
}
auto parting(const Talent& talent) {
  return [&talent](Session& player, i32 ownerID, i32 partnerID) { part(player, talent, ownerID, partnerID); };
}

// Ends partnerships in which one of the heroes has been moved to the reserve or dismissed.
void partTheSeparated(Session& player) {
  const std::list<Hero>& heroes = player.role().heroes;
  for (const Talent* talent : {&MARRIAGE, &ASSISTANCE})
    for (const Hero& hero : heroes) {
      const i32 bond = hero.extra[talent->key].toInt();
      // A hero is widowed if he bears the mark but no hero's entry names him, as when his owner
      // was dismissed. An owner in the reserve still names him and is handled by the second
      // condition below.
      const bool isWidowed = bond == talent->mark && std::ranges::none_of(heroes, [&](const Hero& owner) {
                               return owner.extra[talent->key].toInt() == hero.heroID;
                             });
      // No owner is left to update, so 0 is passed as the owner's id and just the partner's side
      // is cleared.
      if (isWidowed) part(player, *talent, 0, hero.heroID);
      if (bond > 0 && bond != hero.heroID && (!fights(&hero) || !fights(findHero(player.role(), bond))))
        part(player, *talent, hero.heroID, bond);
    }
}

// The position decides how many companions a skill needs: the first needs 2, the last 5.
constexpr const char* FORCE_SKILLS[] = {
    "Shoulder to Shoulder: attack +3% | 并肩作战：攻击+3%", "One Heart: defence +5% | 同心协力：防御+5%",
    "Iron Ranks: troops +8% | 众志成城：兵力+8%", "Joint Strike: all attack first | 势力合击：全军先手"};
constexpr i32 FEWEST_COMPANIONS = 2;

// Returns the force with the most fighting heroes, and their number.
std::pair<i32, i32> largestForce(Session& player) {
  // The entry for force 0 keeps the map from being empty, so a player without fighting heroes gets
  // {0, 0}. In a tie the lowest force number wins, because max_element returns the first maximum
  // and the map is sorted.
  std::map<i32, i32> counts{{0, 0}};
  for (const Hero* hero : fightingHeroes(player.role())) ++counts[findFigure(hero->heroID)->force];
  return *std::ranges::max_element(counts, {}, [](const auto& force) { return force.second; });
}

void answerSkills(GameServer& server) {
  server.on(SituationCGMessage::CG_SITUATION_CURRENT_SKILL, [](Session& player) {
    const auto [force, companions] = largestForce(player);
    List<SituationCurrentSkillData> skills;
    // Skills out of reach are left out, but needed still goes up for them. Three companions give
    // the skills for 2 and 3.
    for (i32 needed = FEWEST_COMPANIONS; const char* skill : FORCE_SKILLS) {
      if (needed <= companions)
        skills.push_back({.skillId = needed,
                          .needSameSituationHeroNum = needed,
                          .heroType = force,
                          .effectDesc = say(player, skill),
                          .skillState = 1});
      ++needed;
    }
    player.send(SituationGCMessage::GC_SITUATION_CURRENT_SKILL, {.situationType = force, .skills = skills});
  });
  server.on(SituationCGMessage::CG_SITUATION_ALL_DESC, [](Session& player) {
    List<SituationSkillEffectInstructioinData> skills;
    // Unlike the handler above, this lists every skill and marks those within reach.
    for (i32 needed = FEWEST_COMPANIONS; const char* skill : FORCE_SKILLS) {
      skills.push_back({.skillId = needed,
                        .needSameSituationHeroNum = needed,
                        .effectDesc = say(player, skill),
                        .skillState = needed <= largestForce(player).second});
      ++needed;
    }
    player.send(SituationGCMessage::GC_SITUATION_ALL_DESC, {.skills = skills});
  });
  server.on(ReincarnatedkingCGMessage::CG_KING_UNION_SKILL, [](Session& player) {
    i32 reborn = 0;
    // Monarchs the player does not have add nothing. With three reborn both skills are active,
    // since each has its own threshold.
    for (i32 heroID : {Roster::CAO_CAO, Roster::LIU_BEI, Roster::SUN_QUAN})
      if (const Hero* monarch = findHero(player.role(), heroID)) reborn += monarch->extra["recd"].toBool();
    player.send(ReincarnatedkingGCMessage::GC_KING_UNION_SKILL,
                {.skills = {{.reKingsNum = 2,
                             .skillName = say(player, "Heroes over Wine: attack +10% | 煮酒论英雄：攻击+10%"),
                             .skillColor = "#FECB00",
                             .active = reborn >= 2},
                            {.reKingsNum = 3,
                             .skillName = say(player, "The Realm in Three: troops +15% | 三分天下：兵力+15%"),
                             .skillColor = "#FF7A3C",
                             .active = reborn >= 3}}});
  });
}

}  // namespace

ANSWERS {
  answerRefills(server);
  answerSkills(server);
  server.on(SlaveCGMessage::CG_SLAVE_ESCAPE, escape);
  server.on(CG_TALENT_MARRY, binding(MARRIAGE));
  server.on(CG_TALENT_DIVORCE, parting(MARRIAGE));
  server.on(CG_TALENT_ASSIST, binding(ASSISTANCE));
  server.on(CG_TALENT_ASSIST_CANCEL, parting(ASSISTANCE));
  watch(server, partTheSeparated);
}

}  // namespace realm
