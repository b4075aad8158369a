// The arena. Each player has a separate ladder with simulated rivals. The player takes the place of a
// defeated rival, and rivals attack the player's place. The top of the ladder is the heaven list.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/arena.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/features/campaigns/arena/standing.h"
#include "realm/features/social/mail/letters.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/initiative.h"
#include "realm/server/kept.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"

namespace realm {
namespace {

using namespace ArenaCGMessage;
using namespace ArenaGCMessage;

// Places run from 0 at the top to 36 at the bottom: 36 rivals and the player, so RIVALS is also
// the index of the last place. Places 0 to 14 are the heaven list.
constexpr i32 THE_LORD = -1, RIVALS = 36, IN_HEAVEN = 15, FIRST_PLACE_OF_LORD = 30, OPPONENTS = 4,
              COOLDOWN = 300, CHALLENGES_A_DAY = 5, ON_SALE_A_DAY = 5;
// Rivals travel to the client as character ids from 900000 to 900035. memberAt adds this offset
// and rivalOf takes it off again.
constexpr u64 FIRST_RIVAL_ID = 900'000;
constexpr std::size_t MOST_REPORTS = 20;

struct Ladder {
  // Rivals 0 to 29 stand above the player and rivals 30 to 35 below, so rival 30 begins at place
  // 31. Later changes only swap two entries, which keeps everyone on the ladder exactly once.
  Ladder() {
    for (i32 rival = 0; rival < RIVALS; ++rival) places.push_back(rival);
    places.insert(places.begin() + FIRST_PLACE_OF_LORD, THE_LORD);
  }
  // Gives the size of the list, 37, for somebody who is not on the ladder.
  i32 placeOf(i32 who) const { return static_cast<i32>(std::ranges::find(places, who) - places.begin()); }

  // The index is the place and the value a rival's number or THE_LORD.
  List<i32> places;
  i32 settled = FIRST_PLACE_OF_LORD;  // the player's place when the pending reward was earned
  // The free challenges and the ones bought share one counter, so it can exceed CHALLENGES_A_DAY.
  i32 challenges = CHALLENGES_A_DAY, onSale = ON_SALE_A_DAY, unread = 0;
  Period day, peace{2 * 3600};  // peace: time between two attacks by rivals
  Wait rest;
  // rewardWaits means that the reward for the place in settled has not been claimed yet.
  bool rewardWaits = false, usesTeam = false;
  List<Markup> reports;
  List<i32> team;  // by heroID
};

// A new ladder starts with a reward waiting for place 30: a share of 7, which is 7 tokens, 14
// coupons and 7000 silver.
const Ladder BEGUN = [] {
  Ladder ladder;
  ladder.rewardWaits = true;
  return ladder;
}();

// Each list counts from 1: place 14 is rank 15 of the heaven list, place 15 is rank 1 of the lower
// one and place 36 its rank 22.
i32 rankAt(i32 place) { return place < IN_HEAVEN ? place + 1 : place - IN_HEAVEN + 1; }
// The subtraction is unsigned, so an id below the first rival wraps to a huge number. The minimum
// turns that, and every id that is too high, into RIVALS, which meet takes as nobody. 900007 gives
// rival 7.
i32 rivalOf(Long charId) { return static_cast<i32>(std::min<u64>(charId.value - FIRST_RIVAL_ID, RIVALS)); }

// The ladder begins low enough for new players, and each rival is stronger than the one below.
i16 levelOf(Rival rival) { return static_cast<i16>(2 * (RIVALS - rival.number)); }

// The share falls by one with each place: the top gets 37 tokens, 74 coupons and 37000 silver, and
// place 36 gets 1, 2 and 1000.
List<BonusInfoData> rewardAt(i32 place) {
  const i32 share = RIVALS + 1 - place;
  return {{CapitalType::WAKEN_TOKEN, share},
          {CapitalType::COUPON, 2 * share},
          {CapitalType::SILVER, 1000 * share}};
}

// All access to the ladder goes through here, because the first access in a new day also does the
// daily change before the caller sees the data.
Ladder& ladderOf(Session& player) {
  Ladder& ladder = keptFrom(player, "arena", BEGUN);
  if (!ladder.day.isNew(player)) return ladder;
  // The old reward must be mailed before settled is overwritten below. The exchange also marks the
  // new day's reward as waiting, whether or not the old one was claimed.
  if (std::exchange(ladder.rewardWaits, true))
    sendLetter(player, "Arena reward | 竞技场奖励",
               "You did not claim the reward of your last rank. Here it is. | "
               "您上次的名次奖励尚未领取，现随信奉上。",
               rewardAt(ladder.settled));
  // Freezes the place for today's reward, so places won or lost later in the day do not alter it.
  ladder.settled = ladder.placeOf(THE_LORD);
  // Bought challenges survive the change of day, but unused free ones do not add up: 2 left become
  // 5, while 7 stay 7.
  ladder.challenges = std::max(ladder.challenges, CHALLENGES_A_DAY);
  ladder.onSale = ON_SALE_A_DAY;
  return ladder;
}

ArenaMemberInfoData memberAt(Session& player, i32 place) {
  // The number may be THE_LORD here. Level, name and portrait of the rival are therefore used only
  // after isLord has been checked.
  const Rival rival{ladderOf(player).places[place]};
  const RoleInfoData& lord = player.role().info;
  const bool isLord = rival.number == THE_LORD;
  const Text extra = writeJson(
      Value::table({{"maxPrior", isLord ? initiativeOf(player) : initiativeAt(player, levelOf(rival))},
                    {"rankType", isLord ? 1 : 2}}));
  if (isLord)
    return {.charId = lord.roleUUID,
            .name = lord.name,
            .level = static_cast<i16>(lord.level),
            .hairImg = lord.hairImg,
            .country = static_cast<i16>(lord.country),
            .rank = rankAt(place),
            .extraInfo = extra};
  return {.charId = Long::of(FIRST_RIVAL_ID + static_cast<u64>(rival.number)),
          .name = rival.name(player),
          .level = levelOf(rival),
          .hairImg = rival.portrait(),
          .country = rival.country(),
          .rank = rankAt(place),
          .extraInfo = extra};
}

void sendPanel(Session& player) {
  Ladder& ladder = ladderOf(player);
  // While a reward waits, the panel shows the settled rank and its prizes. Afterwards it shows
  // those of the current place.
  const i32 own = ladder.placeOf(THE_LORD), rewarded = ladder.rewardWaits ? ladder.settled : own;
  List<ArenaMemberInfoData> targets;
  // Offers the four nearest places above the player. Starting no higher than place 4 leaves enough
  // places to count down through: place 30 gives 29 to 26, place 2 gives 4, 3, 1 and 0.
  for (i32 place = std::max(own, OPPONENTS); std::ssize(targets) < OPPONENTS; --place)
    if (place != own) targets.push_back(memberAt(player, place));
  // challengeLeft has two meanings: the challenges left while freeChallenge is true, otherwise the
  // number that can still be bought today.
  player.send(GC_ARENA_PANEL,
              {.grade = static_cast<i8>(own < IN_HEAVEN ? 2 : 1),
               .freeChallenge = ladder.challenges > 0,
               .challengeLeft = ladder.challenges > 0 ? ladder.challenges : ladder.onSale,
               .battleRecords = ladder.reports,
               .rewardPrefer = ladder.rewardWaits,
               .bonuses = rewardAt(rewarded),
               .settleTimeLeft = ladder.day.left(player),
               .challengeTimeLeft = ladder.rest.left(player),
               .rank = rankAt(rewarded),
               .targets = targets,
               .desc = say(player,
                           "Beat a lord above you to take that rank. Every rank is rewarded once a day. | "
                           "战胜排名更高的主公即可取代其名次。每日按名次发放奖励。"),
               .extraInfo = writeJson(Value::table({{"reportTips", ladder.unread}}))});
}

// Grade 2 selects the heaven list, and any other value the places below it.
void sendList(Session& player, i8 grade) {
  List<ArenaMemberInfoData> members;
  for (i32 place = 0; place <= RIVALS; ++place)
    if ((place < IN_HEAVEN) == (grade == 2)) members.push_back(memberAt(player, place));
  player.send(GC_ARENA_TOP, {.members = members});
}

// The newest report comes first and the oldest ones are cut off. unread is not capped with them
// and grows until the player opens the reports.
void report(Session& player, const char* news, Rival rival) {
  Ladder& ladder = ladderOf(player);
  ++ladder.unread;
  ladder.reports.insert(ladder.reports.begin(), say(player, news, rival.name(player)));
  ladder.reports.resize(std::min(ladder.reports.size(), MOST_REPORTS));
}

void settle(Session& player, Rival rival, bool hasWon) {
  Ladder& ladder = ladderOf(player);
  // Both places are looked up when the battle ends, since an attack by a rival may have moved the
  // player after the battle was offered.
  const auto own = std::ranges::find(ladder.places, THE_LORD),
             other = std::ranges::find(ladder.places, rival.number);
  // Only a victory over somebody higher changes the ladder. Beating a rival who stands lower
  // leaves both where they are.
  if (hasWon && other < own) {
    std::iter_swap(own, other);
    // The swap exchanges the values and not the iterators, so other now points to the player's new
    // place.
    if (other == ladder.places.begin()) player.send(GC_ARENA_FIRST, {.name = player.role().info.name});
  }
  // Only a defeat starts the cooldown, while the challenge below is spent either way.
  if (!hasWon) ladder.rest.set(player, COOLDOWN);
  --ladder.challenges;
  report(player,
         hasWon
             ? "You beat <font color='#ffe377'>{0}</font>. | 您战胜了<font color='#ffe377'>{0}</font>。"
             : "You lost to <font color='#ff6a50'>{0}</font>. | 您败给了<font color='#ff6a50'>{0}</font>。",
         rival);
  // Counts won and lost battles alike. The attackCity rankings read this deed.
  reportDeed(player, Deed::FightInArena);
}

void meet(Session& player, Long charId, bool onlyToLook) {
  const Rival rival{rivalOf(charId)};
  // RIVALS is the answer of rivalOf for an id that belongs to no rival.
  if (rival.number == RIVALS) return;
  // The level follows the rival's number and not his place, so a rival keeps his strength after a
  // swap: rival 0 has level 72, rival 35 level 2. He brings as many heroes as the player, within 1
  // to 4.
  const i32 level = levelOf(rival),
            heroes = std::clamp(static_cast<i32>(fightingHeroes(player.role()).size()), 1, 4);
  offerBattle(player, {.type = BattleType::BATTLE_TYPE_ARENA,
                       .name = rival.name(player),
                       .enemies = anyTroop(player, heroes, level, rival.name(player), rival.country()),
                       .rewards = {{CapitalType::COUPON, 5}},
                       .extra = Value::table({{"isSeeRank", onlyToLook}}),
                       .priorSelf = initiativeOf(player),
                       .priorOpp = initiativeAt(player, levelOf(rival)),
                       .onEnd = [=](Session& lord, const Outcome& outcome) {
                         // The rival is captured by value and the session is the one handed over
                         // at the end, so nothing here refers to the locals of meet.
                         settle(lord, rival, outcome.isVictory);
                       }});
}

// The rival below the player attacks the player's place.
void defend(Session& player) {
  Ladder& ladder = ladderOf(player);
  const i32 place = ladder.placeOf(THE_LORD);
  // In the last place nobody stands below, and the index place + 1 would be past the end of the
  // list.
  if (!ladder.peace.isNew(player) || place == RIVALS) return;
  const Rival rival{ladder.places[static_cast<std::size_t>(place) + 1]};
  List<Long> heroes;
  // Heroes of the saved team whom the player no longer has are left out.
  if (ladder.usesTeam)
    for (i32 heroID : ladder.team)
      if (const Hero* hero = findHero(player.role(), heroID)) heroes.push_back(hero->uuid);
  // Used when the team is switched off, empty or has no hero left, so the defence falls back to
  // the usual fighters.
  if (heroes.empty())
    for (const Hero* hero : fightingHeroes(player.role())) heroes.push_back(hero->uuid);
  auto end = [rival](Session& lord, const Outcome& outcome) {
    List<i32>& places = ladderOf(lord).places;
    const auto own = std::ranges::find(places, THE_LORD), other = std::ranges::find(places, rival.number);
    // The places are looked up anew, and the rival moves up only if he still stands below. Unlike
    // settle, a defence costs no challenge and starts no cooldown.
    if (!outcome.isVictory && own < other) std::iter_swap(own, other);
    report(lord,
           outcome.isVictory
               ? "Your defenders beat <font color='#ffe377'>{0}</font>. | 您的守军击退了<font "
                 "color='#ffe377'>{0}</font>。"
               : "<font color='#ff6a50'>{0}</font> beat your defenders and took your place. | <font "
                 "color='#ff6a50'>{0}</font>击败守军，夺走了您的名次。",
           rival);
  };
  decideBattle(player,
               {.type = BattleType::BATTLE_TYPE_ARENA,
                .name = rival.name(player),
                .enemies = anyTroop(player, std::clamp(static_cast<i32>(heroes.size()), 1, 4), levelOf(rival),
                                    rival.name(player), rival.country()),
                .playerDefends = true,
                .onEnd = end},
               heroes);
}

void sendTeam(Session& player) {
  const Ladder& ladder = ladderOf(player);
  List<BattleRoleInfoData> heroes;
  for (i32 heroID : ladder.team)
    if (const Hero* hero = findHero(player.role(), heroID)) {
      heroes.push_back(roleOf(fighterOf(player, *hero, {}, 0)));
      // The clone keeps tmpId out of the hero's own data.
      heroes.back().extraInfo = writeJson(hero->extra.clone().set("tmpId", heroID));
    }
  player.send(GC_ARENA_BATTLE_FORMATION,
              {.isRecord = !heroes.empty(), .heros = heroes, .offon = ladder.usesTeam});
}

}  // namespace

// This goes through ladderOf, so merely asking for the standing can start the new day and send the
// reward letter.
Text standingInArena(Session& player) {
  const i32 place = ladderOf(player).placeOf(THE_LORD);
  return say(player, place < IN_HEAVEN ? "Upper No. {0} | 天榜第{0}名" : "Lower No. {0} | 地榜第{0}名",
             rankAt(place));
}

ANSWERS {
  watch(server, defend);
  server.on(CG_ARENA, sendPanel);
  server.on(CG_ARENA_TOP, sendList);
  server.on(CG_ARENA_TOP_SELECT, [](Session& player, Long charId) { meet(player, charId, true); });
  server.on(CG_SELECT_ARENA_TARGET, [](Session& player, Long charId) {
    // The cooldown is checked first and explained to the player. Without challenges left the
    // request is ignored.
    if (!ladderOf(player).rest.isOver(player))
      return tell(player, "Your heroes are still resting. | 挑战冷却中。");
    if (ladderOf(player).challenges > 0) meet(player, charId, false);
  });
  server.on(CG_DRAW_ARENA_RANK_PRIZE, [](Session& player) {
    Ladder& ladder = ladderOf(player);
    // The flag is cleared before paying, so a repeated request ends with the notice and not with a
    // second reward.
    if (!std::exchange(ladder.rewardWaits, false))
      return tell(player, "The next reward is not due yet. | 尚未到结算时间。");
    reward(player, rewardAt(ladder.settled));
    sendPanel(player);
  });
  server.on(CG_ARENA_CLICK_REPORT, [](Session& player) { ladderOf(player).unread = 0; });
  server.on(CG_ARENA_BATTLE_FORMATION, sendTeam);
  server.on(CG_ARENA_UPDATE_BATTLE_FORMATION, [](Session& player, const List<i32>& heroIDs) {
    // The ids are kept as they arrive. defend and sendTeam look up each one and skip those without
    // a hero.
    ladderOf(player).team = heroIDs;
    tell(player, "Your defence is saved. | 防守阵容已保存。");
  });
  server.on(CG_ARENA_BATTLE_FORMATION_OFFON, [](Session& player, i32 offon) {
    ladderOf(player).usesTeam = offon != 0;
    sendTeam(player);
  });
  server.sells(ConsumeType::ARENA_CD, 5, [](Session& player) {
    // A default Wait replaces the running one, which ends the cooldown.
    ladderOf(player).rest = {};
    sendPanel(player);
  });
  server.sells(
      ConsumeType::ARENA_COUNT,
      [](Session& player) {
        // The result is the price, and refuse takes its place once the day's stock is used up.
        return ladderOf(player).onSale > 0
                   ? 10
                   : refuse(player, "You cannot buy more challenges today. | 今日购买次数已用完。");
      },
      [](Session& player) {
        // Moves one challenge from the day's stock to the player's counter, which may pass 5 this
        // way.
        --ladderOf(player).onSale;
        ++ladderOf(player).challenges;
        sendPanel(player);
      });
}

}  // namespace realm
