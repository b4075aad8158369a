// The team war. A match begins an hour after the previous one, or shortly after the player has opened the
// line-up.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/crossteambattle.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/features/cross/resourceWorld/war_team.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/initiative.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrossteambattleCGMessage;
using namespace CrossteambattleGCMessage;
using namespace TeamWarResult;
using namespace TeamWarStage;

// Runs a series of numbered matches between the player's war team and a rival side. matchOf
// returns the stored Match and replaces it with the next one when its reward time is over, so the
// other functions go through it. A match gets its hour when timeLeft is first called for it, and
// opening the line-up shortens that to 30 seconds. goOn then starts a battle for a waiting player
// or settles the match by calculation. Either way settle books the result, after which the match
// reward and the ranking reward can be claimed until the time runs out.
constexpr i32 MOST_PICKS = 3, PICK_PRICE = 20, COUNTRIES = 8, ROUND = 3, OWN_RANK = 3;
constexpr i32 LEVEL = 40;
constexpr const char* MATCH = "teamWar";
// All in seconds. The line-up locks 20 seconds into the 30 seconds of waiting, so the last 10
// seconds allow no change.
constexpr i32 HOUR = 3600, UNTIL_BATTLE = 30, UNTIL_LOCK = 20;

// The stage goes from BEFORE through FIGHTING to AFTER; a match that the player does not wait for
// skips FIGHTING. A field added here starts afresh with each match unless matchOf copies it.
struct Match {
  i32 number = 12, score = 1250, victories = 7;
  i32 stage = BEFORE;
  Wait next;                 // until the match begins, or until its reward expires
  bool isAnnounced = false;  // whether the player has requested the match since it was scheduled
  bool isAwaited = false;    // whether the player is waiting in the line-up
  bool isWon = false, hasTier = true;
  // Rewards already taken for this match, the free one included. Each count also sets the price of
  // the next.
  i32 picks = 0, rankPicks = 0;
  List<Long> order;                   // order of the members
  std::map<Long, List<Long>> heroes;  // the heroes of each member, in fighting order
  std::map<i32, bool> won;            // results by match number; for missing numbers the result is calculated
};
bool wins(const Match& match, i32 number) {
  const auto known = match.won.find(number);
  // Without a stored result, every third match is lost: 9 and 12 are defeats, 10 and 11 victories.
  // The history before the first match and matches settled without a battle both rest on this
  // rule.
  return known == match.won.end() ? number % 3 != 0 : known->second;
}

Match& matchOf(Session& player) {
  Match& match = kept<Match>(player, MATCH);
  // Moves on only from AFTER, so a match that is waiting or being fought is never replaced. What
  // is not listed falls back to its default, which clears the picks and the announcement. The new
  // value is assigned in place, so references to the match stay valid but then show the next one.
  if (match.stage == AFTER && match.next.isOver(player))
    match = {.number = match.number + 1,
             .score = match.score,
             .victories = match.victories,
             .hasTier = match.hasTier,
             .order = match.order,
             .heroes = match.heroes,
             .won = match.won};
  return match;
}
constexpr i32 OWN_SERVER = 0;
i16 countryOf(Session& player) { return static_cast<i16>(std::max<i32>(player.role().info.country, 1)); }
// Match 12 has rival 8. The line-up shows this rival and the three that follow.
Rival opponentIn(i32 match) { return {match - 4}; }
i16 opposingCountry(Session& player, i32 match) {
  // The shift is 1 for even matches and 2 for odd ones: country 1 meets country 2 in match 12 and
  // country 3 in match 13.
  return static_cast<i16>(1 + (countryOf(player) + match % 2) % 3);  // never the player's own country
}
Text sideName(Session& player, i32 server, i32 country) {
  return serverName(player, server) + " " + countryName(player, country);
}
Text ownSide(Session& player) { return sideName(player, OWN_SERVER, countryOf(player)); }
Text opposingSide(Session& player, i32 match) {
  // The number is always odd, 25 for match 12, so it never equals the player's own server 0.
  return sideName(player, 2 * match + 1, opposingCountry(player, match));
}
// The first pick costs nothing, the second 20 and the third 40.
i32 priceOf(i32 picks) { return picks * PICK_PRICE; }
// Used both for the price and again when the reward is given, so that the two agree on when a
// claim is possible.
bool canPick(const Match& match, i32 picks) { return match.stage == AFTER && picks < MOST_PICKS; }
i32 priceFor(Session& player, i32 picks) {
  return canPick(matchOf(player), picks)
             ? priceOf(picks)
             : refuse(player, "There is nothing to claim now. | 现在没有可领取的奖励。");
}
List<BonusInfoData> matchReward(bool isWon) {
  return {{CapitalType::SILVER, isWon ? 20'000 : 8000},
          {CapitalType::COUPON, isWon ? 20 : 8},
          itemBonus(ItemId::CHEST)};
}

i32 timeLeft(Session& player) {
  Match& match = matchOf(player);
  // The clock of a match starts with the first request and not when the match is created. goOn
  // ignores a match that has not been announced, so it cannot begin before that. In the later
  // stages the flag is already set, and the result is the time until the reward expires.
  if (!std::exchange(match.isAnnounced, true)) match.next.set(player, HOUR);
  return match.next.left(player);
}

// Sends today's match. With clientFlag 1 the client opens a window for it.
void sendToday(Session& player, i32 clientFlag) {
  // Must come before the match is read for the message, since this call may start the clock or
  // move on to the next match.
  const auto left = static_cast<u64>(timeLeft(player));
  const Match& match = matchOf(player);
  const bool isOver = match.stage == AFTER;
  // The opposing score is 20 lower, the same step between ranks that sendRanking uses. Until the
  // match is over, the reward for a victory is shown; after that, the one that was really earned.
  player.send(GC_CROSS_TODAY_BATTLE_PANEL, {.battleState = match.stage,
                                            .battleTimes = match.number,
                                            .openTime = Long::of(left * 1000),
                                            .ownScore = match.score,
                                            .ownRank = OWN_RANK,
                                            .ownWinNumber = match.victories,
                                            .ownCountry = countryOf(player),
                                            .ownserver = ownSide(player),
                                            .ownBattleResult = static_cast<i16>(!isOver       ? 0
                                                                                : match.isWon ? WON
                                                                                              : LOST),
                                            .defScore = match.score - 20,
                                            .defRank = OWN_RANK + 1,
                                            .defWinNumber = 7,
                                            .defCountry = opposingCountry(player, match.number),
                                            .defServer = opposingSide(player, match.number),
                                            .defBattleResult = static_cast<i16>(!isOver       ? 0
                                                                                : match.isWon ? LOST
                                                                                              : WON),
                                            .bonus = matchReward(!isOver || match.isWon),
                                            .isMaxGetBonus = match.picks >= MOST_PICKS,
                                            .bonusCost = priceOf(match.picks),
                                            .mutiple = 1,
                                            .clientFlag = clientFlag});
}

void pickReward(Session& player) {
  Match& match = matchOf(player);
  // Checked again here because this function serves the free claim as well as the purchase.
  if (!canPick(match, match.picks)) return;
  reward(player, matchReward(match.isWon));
  ++match.picks;
  // Built after the count has risen, so the cost is that of the next pick: 20 after the free one.
  player.send(GC_GET_SINGLE_BONUS_SUCCESS, {.bonus = matchReward(match.isWon),
                                            .isMaxGetBonus = match.picks >= MOST_PICKS,
                                            .bonusCost = priceOf(match.picks),
                                            .mutiple = 1});
}

// ---- the line-up, and the battle that follows by itself

List<TeamBattleCharInfoData> ownTeam(Session& player) {
  List<TeamBattleCharInfoData> team;
  // Takes the first five of the war team before sorting, so a saved order cannot bring in a sixth
  // member.
  for (const TeamMemberInfoData& member : warTeamOf(player))
    if (team.size() < 5)
      team.push_back({.charId = member.id, .level = member.level, .name = member.name, .icon = member.icon});
  const List<Long>& order = matchOf(player).order;
  // Sorts by position in the saved order. An id that is missing there gets the end position, so
  // new members come last, and the stable sort keeps them as they stood. With B, A saved, the team
  // A, B, C becomes B, A, C.
  std::ranges::stable_sort(team, {}, [&](const TeamBattleCharInfoData& member) {
    return std::ranges::find(order, member.charId) - order.begin();
  });
  return team;
}

// Declared early because the timer in sendLineUp needs it, while its body uses fight, which
// follows later.
void goOn(Session& player);

void sendLineUp(Session& player) {
  Match& match = matchOf(player);
  // Only the first opening shortens the wait. Without the flag, each further request would set the
  // clock and another timer again.
  if (match.stage == BEFORE && !std::exchange(match.isAwaited, true)) {
    // Takes the smaller value, so 3600 seconds become 30, but 12 remaining seconds stay 12.
    // timeLeft also announces the match, without which goOn would not start it.
    match.next.set(player, std::min(timeLeft(player), UNTIL_BATTLE));
    // So that the match begins without a request from the client.
    setTimeout(&player, match.next.left(player) * 1000, [&player] { goOn(player); });
  }
  List<TeamBattleCharInfoData> opponents;
  for (i32 i = 0; i < 4; ++i) {
    const Rival rival{opponentIn(match.number).number + i};
    // These ids lie in a range of their own, away from the rivals of the war team, whose ids start
    // at 900000.
    opponents.push_back({.charId = Long::of(910'000 + static_cast<u64>(i)),
                         .level = rival.level(),
                         .name = rival.name(player),
                         .icon = rival.portrait()});
  }
  // Once the match has begun there is nothing left to wait for, and timeLeft would give the time
  // of the reward instead.
  const i32 left = match.stage == BEFORE ? timeLeft(player) : 0;
  // With 30 seconds left, troopCountDown is 30 - 30 + 20 = 20. In the last 10 seconds it would be
  // negative and is held at 0.
  player.send(GC_TROOPS_FORMATION_INFO,
              {.charSelfInfos = ownTeam(player),
               .charOppInfos = opponents,
               .battleBgId = 1,
               .mapId = BattleType::TERRAIN_CITY,
               .battleType = BattleType::BATTLE_TYPE_TEARMWAR,
               .battleName = say(player, "Team war | 团队战"),
               .terrain = BattleType::TERRAIN_CITY,
               .countDown = left,
               .troopCountDown = std::max(left - UNTIL_BATTLE + UNTIL_LOCK, 0),
               .priorSelf = initiativeOf(player),
               .priorOpp = initiativeAt(player, Rival{0}.level()),
               .leaderId = player.role().info.roleUUID,
               .extraInfo = writeJson(Value::table({{"lockTime", UNTIL_LOCK},
                                                    {"ownCountry", countryOf(player)},
                                                    {"ownServerId", ownSide(player)}}))});
}

void settle(Session& player, bool isWon) {
  Match& match = matchOf(player);
  // From here on the clock measures how long the reward can be claimed, and matchOf starts the
  // next match when it is over.
  match.next.set(player, HOUR);
  match.stage = AFTER;
  // Stored under the match number as well, since the history needs the result after isWon has been
  // reset.
  match.isWon = match.won[match.number] = isWon;
  // A defeat still earns 5 points. The battle record shows the same 30 and 5, so the two places
  // must change together.
  match.score += isWon ? 30 : 5;
  match.victories += isWon;
}

void fight(Session& player) {
  Match& match = matchOf(player);
  const Rival opponent = opponentIn(match.number);
  // Set before the battle starts, so that goOn, which looks for BEFORE, does not start the same
  // match twice.
  match.stage = FIGHTING;
  List<Long> heroes;
  for (const Hero* hero : fightingHeroes(player.role())) heroes.push_back(hero->uuid);
  // Follows the order saved under the lord's own id. If none is saved, the lookup adds an empty
  // list, all heroes compare equal, and they keep their usual order.
  std::ranges::stable_sort(heroes, {}, [&order = match.heroes[player.role().info.roleUUID]](Long hero) {
    return std::ranges::find(order, hero) - order.begin();
  });
  // Only the outcome is passed on. settle fetches the match again through matchOf, which cannot
  // have moved on while the stage is FIGHTING.
  startBattle(
      player,
      {.type = BattleType::BATTLE_TYPE_TEARMWAR,
       .name = say(player, "Team war | 团队战"),
       .terrain = BattleType::TERRAIN_CITY,
       .enemies = anyTroop(player, 4, LEVEL, opponent.name(player), opposingCountry(player, match.number)),
       .onEnd = [](Session& lord, const Outcome& outcome) { settle(lord, outcome.isVictory); }},
      heroes);
}

// Starts the match when it is due. A player who is not waiting for it only receives the team's result.
void goOn(Session& player) {
  // Leaves players alone who have no match yet, because the call to kept below is meant for one
  // that exists.
  if (!player.role().features[MATCH].as<Match>()) return;
  // Has to be read before matchOf, which may replace the match. The change of number is the only
  // sign of that.
  const i32 before = kept<Match>(player, MATCH).number;
  const Match& match = matchOf(player);
  // Sending the new match also announces it, so its hour begins here even if the player has not
  // asked for it.
  if (match.number != before) return sendToday(player, 0);
  // A match needs all three: it has not begun, its clock has been started, and that clock has run
  // out.
  if (match.stage != BEFORE || !match.isAnnounced || !match.next.isOver(player)) return;
  // If the player is still watching another battle, nothing changes and a later call tries again.
  if (match.isAwaited) return isWatchingBattle(player) ? void() : fight(player);
  // Nobody is waiting, so the rule in wins decides: match 12 is lost, match 13 won.
  settle(player, wins(match, match.number));
  sendToday(player, 0);
}

void sendHeroes(Session& player, Long charId) {
  const bool isLord = charId == player.role().info.roleUUID;
  List<Fighter> fighters;
  // Only the lord has real heroes to show. For another member a troop is generated, with LEVEL as
  // in the battle itself.
  if (isLord)
    for (const Hero* hero : fightingHeroes(player.role()))
      fighters.push_back(fighterOf(player, *hero, {}, countryOf(player)));
  else
    fighters = anyTroop(player, 4, LEVEL);
  // A member without a saved order gets an empty list, which leaves the fighters as they are.
  const List<Long>& order = matchOf(player).heroes[charId];
  std::ranges::stable_sort(fighters, {}, [&](const Fighter& fighter) {
    return std::ranges::find(order, fighter.info.heroUUID) - order.begin();
  });
  List<BattleRoleInfoData> roles;
  List<Long> ids;
  for (const Fighter& fighter : fighters) {
    // The limit comes after sorting, so the saved order decides which five are shown. ids is
    // filled in the same step and stays parallel to roles.
    if (roles.size() == 5) break;
    roles.push_back(roleOf(fighter));
    ids.push_back(fighter.info.heroUUID);
  }
  player.send(GC_HEROS_FORMATION_INFO, {.charId = charId,
                                        .battleRoles = roles,
                                        .heroIds = ids,
                                        .extraInfo = writeJson(Value::table({{"isSelf", isLord ? 1 : 0}}))});
}

// ---- the other countries

void sendProgramme(Session& player) {
  const Match& match = matchOf(player);
  // Describes one pairing from the first side's view. Results are 0 until the player's own match
  // is over; then the first side wins in every pairing, except the player's own after a defeat.
  auto pairing = [&](i32 id, bool isSelf) {
    const bool isOver = match.stage == AFTER;
    // The offset gives the second side a different rival number from the first, and the server id
    // + 3 below keeps the two servers apart.
    const Rival other{id + 20};
    return ProgramItemData{
        .id = id,
        .isSelf = isSelf,
        .battleResult1 = static_cast<i16>(!isOver                  ? 0
                                          : isSelf && !match.isWon ? LOST
                                                                   : WON),
        .conWinTimes1 = id % 3,
        .name1 = isSelf ? ownSide(player) : sideName(player, id, Rival{id}.country()),
        .country1 = isSelf ? countryOf(player) : Rival{id}.country(),
        .battleResult2 = static_cast<i16>(!isOver                  ? 0
                                          : isSelf && !match.isWon ? WON
                                                                   : LOST),
        .name2 = isSelf ? opposingSide(player, match.number) : sideName(player, id + 3, other.country()),
        .country2 = isSelf ? opposingCountry(player, match.number) : other.country()};
  };
  // Ten pairings in all. The player's own always stands first among the winners, whatever its
  // result, followed by 1 to 5; the losers are 6 to 9.
  List<ProgramItemData> winners{pairing(0, true)}, losers;
  for (i32 id = 1; id < 6; ++id) winners.push_back(pairing(id, false));
  for (i32 id = 6; id < 10; ++id) losers.push_back(pairing(id, false));
  player.send(GC_TEAM_BATTLE_PROGRAM, {.round = ROUND,
                                       .battleState = match.stage,
                                       .time = Long::of(static_cast<u64>(timeLeft(player))),
                                       .winnerList = winners,
                                       .loserList = losers});
}

List<BonusInfoData> rankBonus() { return {{CapitalType::SILVER, 50'000}, {CapitalType::COUPON, 30}}; }

void sendRanking(Session& player) {
  const Match& match = matchOf(player);
  List<TeamRankInfoData> ranks;
  for (i32 rank = 1; rank <= COUNTRIES; ++rank) {
    const bool isOwn = rank == OWN_RANK, isOpponent = rank == OWN_RANK + 1;
    // Places 3 and 4 are fixed for the player's side and its present opponent. The scores fall by
    // 20 per rank around the player's own: with 1250, rank 1 has 1290 and rank 8 has 1150.
    TeamRankInfoData country{.rank = rank,
                             .countryName = isOwn ? ownSide(player)
                                            : isOpponent
                                                ? opposingSide(player, match.number)
                                                : sideName(player, 1 + (rank + 1) / 2, Rival{rank}.country()),
                             .country = isOwn        ? countryOf(player)
                                        : isOpponent ? opposingCountry(player, match.number)
                                                     : Rival{rank}.country(),
                             .score = match.score + 20 * (OWN_RANK - rank)};
    if (isOwn)
      for (const TeamMemberInfoData& member : warTeamOf(player))
        country.teamBattleMemberInfo.push_back(
            {.icon = member.icon, .level = member.level, .name = member.name});
    // Other sides get five rivals counted from three times their rank, so rank 5 starts with rival
    // 15. The condition skips the loop for the player's side, which was filled from the war team
    // above.
    for (i32 i = 0; !isOwn && i < 5; ++i) {
      const Rival rival{rank * 3 + i};
      country.teamBattleMemberInfo.push_back(
          {.icon = rival.portrait(), .level = rival.level(), .name = rival.name(player)});
    }
    // The first member leads. The test is needed because the player's war team can be empty.
    if (!country.teamBattleMemberInfo.empty()) country.teamBattleMemberInfo[0].isLeader = 1;
    ranks.push_back(std::move(country));
  }
  // The state is never sent as BEFORE: a match that is still waiting appears here as FIGHTING.
  player.send(GC_CROSS_RANK_INFO, {.teamRankInfo = ranks,
                                   .ownCountryRank = OWN_RANK,
                                   .rankBonus = rankBonus(),
                                   .isMaxGetRankBonus = match.rankPicks >= MOST_PICKS,
                                   .costMount = priceOf(match.rankPicks),
                                   .teamBattleState = match.stage == AFTER ? AFTER : FIGHTING});
}

void pickRankReward(Session& player) {
  Match& match = matchOf(player);
  // Works like pickReward but with its own count, so taking one reward neither uses up nor raises
  // the price of the other.
  if (!canPick(match, match.rankPicks)) return;
  reward(player, rankBonus());
  ++match.rankPicks;
  player.send(GC_GET_RANK_BONUS_SUCCESS, {.rankBonus = rankBonus(),
                                          .isMaxGetRankBonus = match.rankPicks >= MOST_PICKS,
                                          .costMount = priceOf(match.rankPicks)});
}

// Tier must be 1 to 5, since it is a divisor and 6 would give no master chest. Whole division
// rounds down: tier 3 brings 133 gold, 3 master chests and 6 stones.
List<BonusInfoData> tierReward(i32 tier) {
  return {{CapitalType::GOLD, 400 / tier},
          itemBonus(ItemId::MASTER_CHEST, 6 - tier),
          itemBonus(ItemId::REFINING_STONE, 20 / tier)};
}

void sendTiers(Session& player) {
  constexpr const char* NAMES[] = {"Champion | 冠军", "Finalist | 亚军", "Last four | 四强",
                                   "Last eight | 八强", "Last sixteen | 十六强"};
  List<ValuableBonusInfoData> tiers;
  // Counts along with the names, so their order sets the tiers and the first must be the highest.
  for (i32 tier = 1; const char* name : NAMES) {
    tiers.push_back({.level = tier, .levelName = say(player, name), .bonus = tierReward(tier)});
    ++tier;
  }
  // Rank 3 belongs together with the tier 3 that the claim below pays.
  player.send(GC_CROSS_VALUABLE_BONUS_PANEL,
              {.valuableBonusInfo = tiers, .isCanGetBonus = matchOf(player).hasTier, .rank = 3});
}

}  // namespace

ANSWERS {
  server.on(CG_TEAM_BATTLE_REQ_TODAY_BATTLE_PANEL, sendToday);
  server.on(CG_TEAM_BATTLE_REQ_SINGLE_BONUS, [](Session& player) {
    // The free request works only for the first pick; the further ones go through the purchase
    // below, which uses the same function.
    if (matchOf(player).picks == 0) pickReward(player);
  });
  server.sells(
      ConsumeType::CROSS_TEAMBATTLE_SINELG_BONUS,
      [](Session& player) { return priceFor(player, matchOf(player).picks); }, pickReward);
  server.on(CG_TEAM_BATTLE_REQ_BATTLE_RECORD, [](Session& player) {
    List<CountryBattleRecordData> records;
    const Match& today = matchOf(player);
    // The present match joins the record only once it is decided. Before match 12 is over, the
    // list runs from 11 down to 5.
    const i32 last = today.stage == AFTER ? today.number : today.number - 1;
    for (i32 match = last; match > last - 7; --match) {
      const bool isWon = wins(today, match);
      records.push_back({.battleTimes = match,
                         .deffencer = opposingSide(player, match),
                         .country = opposingCountry(player, match),
                         .battleResult = isWon ? WON : LOST,
                         .score = isWon ? 30 : 5,
                         .rank = 3 + match % 4});
    }
    player.send(GC_CROSS_BATTLE_RECORD, {.countryBattleRecord = records});
  });
  server.on(CG_TROOPS_FORMATION_INFO, sendLineUp);
  server.on(CG_SAVE_TROOPS_FORMATION, [](Session& player, const List<Long>& order) {
    // Kept as received, without a comparison with the team. An unknown id matches nobody in
    // ownTeam, and a missing one sorts last.
    matchOf(player).order = order;
    tell(player, "Your team's line-up is saved. | 队伍出战顺序已保存。");
  });
  server.on(CG_HEROS_FORMATION_INFO, sendHeroes);
  server.on(CG_SAVE_HEROS_FORMATION, [](Session& player, Long charId, const List<Long>& order) {
    // Each member has a separate order. The one under the lord's id also decides the order of the
    // heroes in fight.
    matchOf(player).heroes[charId] = order;
    tell(player, "Your line-up is saved. | 出战顺序已保存。");
  });
  server.on(CG_TEAM_BATTLE_PROGRAM, sendProgramme);
  server.on(CG_TEAM_BATTLE_REQ_RANK_INFO, sendRanking);
  server.on(CG_TEAM_BATTLE_REQ_RANK_BONUS, [](Session& player) {
    // As with the match reward, only the first pick is free, and both counts start again with the
    // next match.
    if (matchOf(player).rankPicks == 0) pickRankReward(player);
  });
  server.sells(
      ConsumeType::RESOURCE_BATTLE_RANK_REWARD,
      [](Session& player) { return priceFor(player, matchOf(player).rankPicks); }, pickRankReward);
  server.on(CG_TEAM_BATTLE_VALUABLE_BONUS_PANEL, sendTiers);
  server.on(CG_TEAM_BATTLE_VALUABLE_BONUS, [](Session& player) {
    // Clears the flag before paying, so the reward is given once. matchOf carries the flag over,
    // so a new match does not bring it back. The panel is sent either way and shows the present
    // state.
    if (std::exchange(matchOf(player).hasTier, false)) reward(player, tierReward(3));
    sendTiers(player);
  });

  watch(server, goOn);
  server.helps[40] = {"Winners meet winners, and losers have a second chance. | 胜者组与败者组分别对阵。"};
  server.helps[41] = {"The last sixteen teams of a season are rewarded. | 赛季十六强战队可领取大奖。"};
  server.helps[42] = {"Every victory moves your kingdom up the ranking. | 每场胜利都会提升国家排名。"};
  server.helps[43] = {
      "Each day your war team meets the team of another server. | 战队每日与其他服务器的战队对战。",
      "The leader orders the members, and each member the heroes. | 队长调整出战顺序，队员调整各自武将。"};
}

}  // namespace realm
