// One edition of the tournament: the rules, the time for forming teams, the matches and the final ranking.
// The next edition follows automatically.
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/crosstournament.h"
#include "realm/features/campaigns/arena/rivals.h"
#include "realm/features/social/mail/letters.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/initiative.h"
#include "realm/server/kept.h"
#include "realm/server/leaps.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrosstournamentCGMessage;
using namespace CrosstournamentGCMessage;
using RankedTeam = CrossTournamentSimpleRankTeamData;

// Plays one tournament edition after another for a player, with generated rivals in the other
// places. No timer drives it: goOn moves on by at most one stage when the client asks for the
// panel or its clock leaps past a stage's end, and then the matching screen is sent. While teams
// form, the player founds or joins one and can edit it until sign-up. A match offers a battle
// whose end calls endMatch; after two matches finishEdition records the place and sends the prize.
// All of this works on the one Tournament kept for the player.
constexpr i32 TEAM = 3, HEROES = 5, MATCHES = 2, OTHER_TEAMS = 14, PER_PAGE = 6, PLACES = 8;
constexpr i32 FORMING = 300, BEFORE_MATCH = 60, AFTER_MATCH = 20, AFTER_END = 60;  // seconds
constexpr i32 LORD = -1;  // the player's number among the rivals

// Rivals are numbered in blocks of three by team, and the captain is the first of the block: team
// 4 has 12, 13 and 14, with captain 12. The captain follows from the id and not from the position
// in members, so reordering the team does not change its captain.
struct Team {
  i32 id = 0;  // 0: founded by the player; otherwise the number of the team that the player has joined
  Text name;
  List<i32> members;
  bool isReady = false, isSignedUp = false;  // isReady: the player; isSignedUp: the team
  i32 captain() const { return id == 0 ? LORD : TEAM * id; }
};

// The stages run from Rules to Forming, then Match and Result twice, then Places and back to
// Rules. Forming repeats as long as no team has signed up.
enum class Stage : u8 { Rules, Forming, Match, Result, Places };
struct Tournament {
  Stage stage = Stage::Rules;
  i64 endsAt = 0;  // end of the stage
  // Counting starts at 4, so a new player already finds three past editions in the history.
  i32 edition = 4, fought = 0, won = 0;
  // isCalled: the player has been called to the current match.
  bool knowsRules = false, hasWon = false, isCalled = false;
  std::optional<Team> team;
  // These are ids, not heroes, so one of them can outlive its hero. Read the list through
  // heroesOf, which drops such ids.
  List<Long> heroes;
  // Stored as they were at the end of the edition, so later changes of level or group do not alter
  // the history.
  std::map<i32, std::pair<i32, RankedTeam>> finished;  // the player's group and team, by edition
};

Tournament& tournamentOf(Session& player) { return kept<Tournament>(player, "crossTournament"); }
// Stage and end time are set together, and the time counts from now. A player who comes back late
// still gets the next stage in full.
void enterStage(Tournament& now, Stage stage, i32 seconds) {
  now.stage = stage;
  now.endsAt = Clock::now() + seconds * i64{1000};
}
// Rounds up, so a stage with 1 ms left still shows 1 second; an overdue stage shows 0.
i32 secondsLeft(const Tournament& now) {
  return static_cast<i32>(std::max<i64>(now.endsAt - Clock::now() + 999, 0) / 1000);
}
i8 groupOf(Session& player) {
  const i32 level = player.role().info.level;
  // Levels up to 39 are in group 1, 40 to 79 in group 2, and 80 and above in group 3.
  return static_cast<i8>(level < 40 ? 1 : level < 80 ? 2 : 3);
}
// Rivals get ids made from their number, such as 900,012 for rival 12. Requests that order or
// remove members send these ids back, and they are matched by calling this method again.
Long idOf(Session& player, i32 member) {
  return member == LORD ? player.role().info.roleUUID : Long::of(900'000 + static_cast<u64>(member));
}

// Skips some numbers. Otherwise all captains would have the same portrait, because a team has three members.
Rival rivalOf(i32 member) { return {member + member / 6}; }

struct Person {
  Text name;
  i32 icon, level;
};
// Gives the player and the rivals one common form, so the code that builds teams needs no special
// case for LORD.
Person personOf(Session& player, i32 member) {
  const RoleInfoData& lord = player.role().info;
  if (member == LORD) return {lord.name, lord.hairImg, lord.level};
  const Rival rival = rivalOf(member);
  return {rival.name(player), rival.portrait(), rival.level()};
}

Text teamName(Session& player, i32 id) {
  constexpr const char* NAMES[] = {"Iron Riders | 铁骑营", "Red Banners | 赤旗军", "River Guard | 江防营",
                                   "White Cranes | 白鹤队", "Night Watch | 夜巡军"};
  // Teams 1 and 6 share the same one of the five names; the captain's name tells them apart.
  return say(player, "{0} of {1} | {1}的{0}", say(player, NAMES[id % 5]), rivalOf(TEAM * id).name(player));
}

RankedTeam rankedTeam(Session& player, i32 rank, const Text& name, const List<i32>& members, i32 captain) {
  RankedTeam team{.rank = rank, .teamName = name};
  for (i32 member : members) {
    const Person person = personOf(player, member);
    // The position is the list's size before the new entry goes in, so it counts from 0. Names and
    // initiative are copied at the time of the call.
    team.crossTournamentOutboundLineup.push_back(
        {.captain = member == captain,
         .characterName = person.name,
         .characterIcon = person.icon,
         .priorOrder = initiativeAt(player, person.level),
         .pos = static_cast<i8>(team.crossTournamentOutboundLineup.size())});
  }
  return team;
}

// The third group exists since the second edition.
List<RankedTeam> bestTeams(Session& player, i32 edition, i32 group) {
  // Gives either no team or exactly eight. All but the player's own team are computed from rank,
  // edition and group, so the same question gets the same teams.
  List<RankedTeam> teams;
  if (edition < 2 && group == 3) return teams;
  const auto& finished = tournamentOf(player).finished;
  const auto own = finished.find(edition);
  for (i32 rank = 1; rank <= PLACES; ++rank) {
    // The player's team takes the place of the generated one at its rank, but only in the group in
    // which it played that edition.
    if (own != finished.end() && own->second.first == group && own->second.second.rank == rank) {
      teams.push_back(own->second.second);
      continue;
    }
    // Rank 1 of edition 3 in group 2 is team 9 with members 27, 28 and 29. The next edition shifts
    // the ids by two, so team 9 was also third in edition 3's group 0 numbering plus its offset.
    const i32 id = rank + 2 * edition + group, first = TEAM * id;
    teams.push_back(rankedTeam(player, rank, teamName(player, id), {first, first + 1, first + 2}, first));
  }
  return teams;
}

// Size is the common measure of all rewards here: size 6 means 150 coupons and 60,000 silver.
List<BonusInfoData> prize(i32 size) {
  return {{CapitalType::COUPON, 25 * size}, {CapitalType::SILVER, 10'000 * size}};
}
List<BonusInfoData> placePrize(i32 group, i32 place) {
  constexpr i32 SIZES[][2] = {{12, 4}, {8, 3}, {6, 2}, {3, 1}};
  // Places from 4 on share the last row, and place must be at least 1. Second place in group 3
  // gives 8 + 3 * 3 = 17, which is 425 coupons and 170,000 silver.
  const auto [least, more] = SIZES[std::min(place, 4) - 1];
  return prize(least + more * group);
}
constexpr i8 WINNERS = 1, LOSERS = 2;  // the two brackets
List<BonusInfoData> matchPrize(i32 group, i8 kind, bool hasWon) {
  // In group 2 a win gives size 5 in the winners' bracket and 4 in the losers' bracket. A defeat
  // gives size 1 in every group.
  return prize(hasWon ? group + 4 - kind : 1);
}

// The members of another captain's team before the player joins it.
List<i32> membersOf(i32 id) {
  List<i32> members;
  // The team's number decides how many members it has: team 3 has one, team 4 has two and team 5
  // is full. The captain is included first.
  for (i32 place = 0; place <= id % TEAM; ++place) members.push_back(TEAM * id + place);
  return members;
}

void sendTeam(Session& player) {
  const Tournament& now = tournamentOf(player);
  if (!now.team) return;
  const Team& team = *now.team;
  List<CrossTournamentMsgTeamsInfoData> members;
  for (i32 member : team.members) {
    const Person person = personOf(player, member);
    const bool isCaptain = member == team.captain();
    // The captain and the rivals count as ready. Only a player who has joined another captain's
    // team can appear as not ready.
    members.push_back({.characterId = idOf(player, member),
                       .captain = isCaptain,
                       .ready = isCaptain || member != LORD || team.isReady,
                       .characterName = person.name,
                       .characterIcon = person.icon,
                       .characterLevel = person.level,
                       .priorOrder = initiativeAt(player, person.level),
                       .pos = static_cast<i8>(members.size())});
  }
  player.send(GC_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, {.teamId = team.id,
                                                        .teamName = team.name,
                                                        .captain = team.captain() == LORD,
                                                        .signUp = team.isSignedUp,
                                                        .ready = team.isReady,
                                                        .crossTournamentTeamsInfo = members});
}

void sendTeams(Session& player, i32 page) {
  const Tournament& now = tournamentOf(player);
  List<CrossTournamentMsgOrganizeTeamsInfoData> all;
  // Adds one line to the list. The team's initiative is estimated as the captain's value times the
  // number of members.
  auto add = [&](i32 id, const Text& name, i32 captain, std::size_t members, i8 state) {
    const Person person = personOf(player, captain);
    all.push_back({.teamId = id,
                   .teamName = name,
                   .captainIcon = person.icon,
                   .captainLevel = person.level,
                   .captainName = person.name,
                   .num = static_cast<i8>(members),
                   .allNum = TEAM,
                   .priorOrder = initiativeAt(player, person.level) * static_cast<i32>(members),
                   .state = state});
  };
  // The player's own team comes first. If it is one of the numbered teams, the loop below leaves
  // it out, so it is not listed twice.
  if (now.team) add(now.team->id, now.team->name, now.team->captain(), now.team->members.size(), 1);
  for (i32 id = 1; id <= OTHER_TEAMS; ++id)
    if (!now.team || now.team->id != id) {
      const std::size_t members = membersOf(id).size();
      // State 0 means that the team has a free place. Full teams get 2 or 3 by their number: team
      // 2 gets 2 and team 5 gets 3.
      add(id, teamName(player, id), TEAM * id, members, members < TEAM ? 0 : id % 2 == 0 ? 2 : 3);
    }
  // Rounds up: 15 teams at six a page make three pages. The list has at least 14 teams, so there
  // is at least one page and the clamp's range is valid.
  const i32 pages = (static_cast<i32>(all.size()) + PER_PAGE - 1) / PER_PAGE;
  page = std::clamp(page, 1, pages);
  const auto first = all.begin() + (page - 1) * PER_PAGE;
  player.send(
      GC_CROSS_TOURNAMENT_PREPARE_PANEL,
      {.leftTime = secondsLeft(now) * 1000,
       .group = groupOf(player),
       .page = page,
       .totalPage = pages,
       .detail = !now.team ? say(player, "Create a team, or join one. | 创建或加入一支队伍")
                 : now.team->isSignedUp ? say(player, "Your team has signed up. | 您的队伍已报名")
                                        : say(player, "Your team has not signed up yet. | 您的队伍尚未报名"),
       .haveTeam = now.team.has_value(),
       .crossTournamentOrganizeTeamsInfo = {first, std::min(first + PER_PAGE, all.end())}});
}

void sendMatch(Session& player) {
  const Tournament& now = tournamentOf(player);
  const bool isResult = now.stage == Stage::Result;
  // The first line carries the countdown. Its text depends on whether the match is over, the
  // player has been called and may forfeit, or the call is still to come.
  List<CrossTournamentPanelDetailData> lines{{isResult ? say(player, "Continues in {0} | {0}后继续")
                                              : now.isCalled
                                                  ? say(player, "Forfeited in {0} | {0}后判负")
                                                  : say(player, "Your match begins in {0} | {0}后开始比赛"),
                                              secondsLeft(now)}};
  if (isResult) {
    lines.push_back({say(player, "Victories of your team: {0} | 您的队伍已获胜{0}场"), now.won});
  } else {
    // Until the match ends, fought counts only the earlier ones, so the current match is one more.
    lines.push_back({say(player, "Match {0} awaits your team. | 这是您队伍的第{0}场比赛。"), now.fought + 1});
    lines.push_back({say(player, "Matches won so far: {0}. | 目前已胜{0}场。"), now.won});
  }
  player.send(GC_CROSS_TOURNAMENT_PLAYING_PANEL, {.leftDay = MATCHES - now.fought - 1,
                                                  .state = isResult ? 2 : 1,
                                                  .battleResult = !isResult    ? 0
                                                                  : now.hasWon ? 1
                                                                               : 2,
                                                  .group = groupOf(player),
                                                  .panelList = lines});
}

void endMatch(Session& player, bool hasWon, bool hasFought) {
  Tournament& now = tournamentOf(player);
  // Both the end of the battle and the end of the waiting time lead here. Whichever comes first
  // clears isCalled, so a match counts once.
  if (!std::exchange(now.isCalled, false)) return;  // the match has been forfeited in the meantime
  // A forfeited match brings no letter and no reward. The bracket is taken from the record before
  // this match, so the letter must come before the counters change: 0 of 0 is still the winners'
  // bracket, 0 of 1 the losers'.
  if (hasFought)
    sendLetter(player, "Your match in the tournament | 跨服大赛战报",
               hasWon ? "Your team has won. This is your reward. | 您的队伍获胜，请领取奖励。"
                      : "Your team was beaten. This is your reward. | 您的队伍落败，请领取参赛奖励。",
               matchPrize(groupOf(player), now.won == now.fought ? WINNERS : LOSERS, hasWon));
  now.hasWon = hasWon;
  now.won += hasWon;
  ++now.fought;
  enterStage(now, Stage::Result, AFTER_MATCH);
}

List<Long>& heroesOf(Session& player) {
  List<Long>& heroes = tournamentOf(player).heroes;
  // Drops heroes that the player no longer has. The fighting heroes fill the list only when it is
  // empty, so a line-up that shrinks from five to three stays at three.
  std::erase_if(heroes, [&](Long hero) { return !findHero(player.role(), hero); });
  if (heroes.empty())
    for (const Hero* hero : fightingHeroes(player.role()))
      if (heroes.size() < HEROES) heroes.push_back(hero->uuid);
  return heroes;
}

// Calls the player to the match. Only the heroes of the line-up can fight.
void call(Session& player) {
  Tournament& now = tournamentOf(player);
  // Must be set before the battle is offered, because endMatch ignores a match without a call. The
  // stage starts again with 60 seconds, and when these are over the match is forfeited.
  now.isCalled = true;
  enterStage(now, Stage::Match, BEFORE_MATCH);
  sendMatch(player);
  const Rival rival{8 * now.fought + 13};
  Value fighters = Value::list();
  // The call to heroesOf has just removed missing heroes, so findHero has a result for each id
  // here.
  for (Long hero : heroesOf(player)) fighters.append(std::to_string(findHero(player.role(), hero)->heroID));
  // The enemies' level is capped at the player's own, so a strong rival does not outlevel a low
  // player.
  offerBattle(player, {.type = BattleType::BATTLE_CORSS_TOURNAMENT,
                       .name = rival.name(player),
                       .enemies = anyTroop(player, 4, std::min<i32>(rival.level(), player.role().info.level),
                                           rival.name(player), rival.country()),
                       .extra = Value::table({{"onbattleHeroIds", fighters}}),
                       .onEnd = [](Session& lord, const Outcome& outcome) {
                         endMatch(lord, outcome.isVictory, true);
                       }});
}

void finishEdition(Session& player) {
  Tournament& now = tournamentOf(player);
  // Two wins give place 1, one win place 2 and none place 3.
  const i32 group = groupOf(player), place = 1 + MATCHES - now.won;
  // A team exists here: matches start only with a signed-up team, and the change method refuses to
  // dissolve or leave such a team.
  now.finished[now.edition] = {
      group, rankedTeam(player, place, now.team->name, now.team->members, now.team->captain())};
  enterStage(now, Stage::Places, AFTER_END);
  sendLetter(
      player, "The tournament is over | 跨服大赛结束",
      "This is the reward for the place that your team has reached. | 这是您的队伍本届大赛的名次奖励。",
      placePrize(group, place));
}

void sendStage(Session& player) {
  const Tournament& now = tournamentOf(player);
  switch (now.stage) {
    case Stage::Rules:
      return player.send(
          GC_CROSS_TOURNAMENT_RULE_PANEL,
          {.ruleDetail = say(
               player,
               "Three lords make a team. Its captain decides in which order they fight.\n\nOnce all three "
               "are "
               "ready, the captain signs the team up.\n\nWhoever misses a match forfeits it. The top eight "
               "teams of each group are honoured in the palace. | "
               "三名主公组成一支队伍，由队长安排出战顺序。\n\n三人均准备后，由队长报名参赛。\n\n"
               "缺席比赛判负。各组八强将在王宫中展示。")});
    case Stage::Forming: return sendTeams(player, 1);
    case Stage::Match:
    case Stage::Result: return sendMatch(player);
    case Stage::Places: {
      List<RankedTeam> best = bestTeams(player, now.edition, groupOf(player));
      // The final screen shows only the first three of the eight teams.
      best.resize(3);
      return player.send(GC_CROSS_TOURNAMENT_END_PANEL,
                         {.group = groupOf(player), .crossTournamentTeamList = best});
    }
  }
}

void goOn(Session& player) {
  // The end is compared once, before anything changes, and the branches exclude each other. Even a
  // long absence therefore moves the tournament by one stage a call.
  Tournament& now = tournamentOf(player);
  const bool isOver = now.endsAt <= Clock::now();
  // The first request only marks the rules as known and shows them; the second one opens the
  // forming stage. Rules has no end time, so isOver is not asked.
  if (now.stage == Stage::Rules && std::exchange(now.knowsRules, true)) {
    enterStage(now, Stage::Forming, FORMING);
  } else if (now.stage == Stage::Forming && isOver) {
    // A rival captain signs the team up if the player is ready when time runs out. If the player
    // is the captain, the sign-up stays as it was chosen.
    if (now.team && now.team->captain() != LORD) now.team->isSignedUp = now.team->isReady;
    const bool takesPart = now.team && now.team->isSignedUp;
    // Without a signed-up team the forming time starts again, and an existing team is kept.
    takesPart ? enterStage(now, Stage::Match, BEFORE_MATCH) : enterStage(now, Stage::Forming, FORMING);
  } else if (now.stage == Stage::Match && isOver) {
    // The stage runs out twice for each match: the first time the player is called, the second
    // time the match is forfeited. The call sends its own panel, hence the return.
    if (!now.isCalled) return call(player);
    endMatch(player, false, false);
  } else if (now.stage == Stage::Result && isOver) {
    now.fought < MATCHES ? enterStage(now, Stage::Match, BEFORE_MATCH) : finishEdition(player);
  } else if (now.stage == Stage::Places && isOver) {
    // Everything but the edition, the line-up and the history returns to its default, the team
    // included. With knowsRules set, this request shows the rules and the next one goes straight
    // to forming.
    now = {.edition = now.edition + 1, .heroes = now.heroes, .finished = now.finished};
    now.knowsRules = true;
  }
  sendStage(player);
}

// Founding and joining both end here, so a player has at most one team and gets it only in the
// forming stage.
void form(Session& player, Team team) {
  Tournament& now = tournamentOf(player);
  if (now.stage != Stage::Forming) return;
  if (now.team) return tell(player, "You already have a team. | 您已有队伍。");
  now.team = std::move(team);
  sendTeam(player);
}

// Changes the team. Possible only before it has signed up.
template <class F>
void change(Session& player, bool isForCaptain, F apply) {
  std::optional<Team>& team = tournamentOf(player).team;
  // With isForCaptain set, the change needs the player to be the captain; without it, the player
  // must have joined another captain's team. Requests that do not fit are dropped without a
  // message.
  if (!team || team->isSignedUp || (team->captain() == LORD) != isForCaptain) return;
  apply(*team);
  // The change may have removed the team, so the optional is tested again. Without a team, the
  // player returns to the list of teams.
  team ? sendTeam(player) : sendTeams(player, 1);
}

// With byPanel 0 the heroes are sent as fighters with their battle values; otherwise as the short
// list of the line-up panel.
void sendLineUp(Session& player, i8 byPanel) {
  if (byPanel == 0) {
    List<BattleRoleInfoData> roles;
    for (Long hero : heroesOf(player))
      roles.push_back(roleOf(fighterOf(player, *findHero(player.role(), hero), {}, 0)));
    return player.send(GC_CROSS_TOURNAMENT_LINEUP_PLAYER,
                       {.myPanel = 1, .crossTournamentOutboundLineup = roles});
  }
  List<CrossTournamentOutboundLineupData> heroes;
  for (Long uuid : heroesOf(player)) {
    const Ref<HeroData> hero = dataOf(player, *findHero(player.role(), uuid));
    heroes.push_back({.heroId = uuid,
                      .heroIcon = hero->headIconID,
                      .heroName = hero->name,
                      .heroLevel = hero->level,
                      .pos = static_cast<i8>(heroes.size()),
                      .quality = static_cast<i32>(hero->quality)});
  }
  player.send(GC_CROSS_TOURNAMENT_LINEUP_PANEL,
              {.priorOrder = initiativeOf(player), .crossTournamentOutboundLineup = heroes});
}

// Highlights the tournament's entry while a match is due.
const Waiting match{GameFuncType::OPEN_CROSS_TOURNAMENT, [](Session& player) {
                      const Tournament& now = tournamentOf(player);
                      // Stages do not end by themselves. An overdue one waits for the player to
                      // open the panel, and that is when the entry lights up.
                      return (now.stage == Stage::Match || now.stage == Stage::Result) &&
                             now.endsAt <= Clock::now();
                    }};

void showOwnTeam(Session& player) {
  Tournament& now = tournamentOf(player);
  // Other players fill the free places. A captain who is not the player then signs the team up.
  if (now.team && !now.team->isSignedUp) {
    // Tries the numbers after the captain's and skips those already in the team. If the player
    // joined team 3, whose only member is 9, number 10 fills the last place. A team founded by the
    // player has id 0 and gets 1 and 2.
    for (i32 rival = TEAM * now.team->id + 1; std::ssize(now.team->members) < TEAM; ++rival)
      if (std::ranges::count(now.team->members, rival) == 0) now.team->members.push_back(rival);
    now.team->isSignedUp = now.team->captain() != LORD && now.team->isReady;
  }
  sendTeam(player);
}

void orderTeam(Session& player, const List<CrossTournamentPlace>& places) {
  change(player, true, [&](Team& team) {
    // The sort key is the position in the client's list. Members that the list does not name get
    // its length as key, so they go last and the stable sort keeps their order: with 2 and the
    // player named, player, 1, 2 becomes 2, player, 1.
    auto placeOf = [&](i32 member) {
      return std::ranges::find(places, idOf(player, member).toString(), &CrossTournamentPlace::id) -
             places.begin();
    };
    std::ranges::stable_sort(team.members, {}, placeOf);
  });
}

void saveLineUp(Session& player, i8 byPanel, const List<CrossTournamentPlace>& places) {
  List<Long> order;
  for (const CrossTournamentPlace& place : places)
    for (Long hero : heroesOf(player))
      if (hero.toString() == place.id) order.push_back(hero);
  // The new order is taken only if it holds exactly the current heroes. An unknown id is skipped
  // above, and a missing or repeated one makes the lists differ, so the old order stays.
  if (std::ranges::is_permutation(order, heroesOf(player))) heroesOf(player) = order;
  sendLineUp(player, byPanel);
  tell(player, "Your line-up is saved. | 阵容已保存。");
}

void showLineUpOf(Session& player, Long id) {
  // Only the player's own line-up is real. For another id a troop is generated, whichever rival it
  // belongs to.
  if (id == player.role().info.roleUUID) return sendLineUp(player, 0);
  List<BattleRoleInfoData> roles;
  for (const Fighter& fighter : anyTroop(player, HEROES, 50)) roles.push_back(roleOf(fighter));
  player.send(GC_CROSS_TOURNAMENT_LINEUP_PLAYER, {.crossTournamentOutboundLineup = roles});
}

void showPlacePrizes(Session& player, i8 group) {
  // The prize for place 4 stands for the places 4 to 8, which share one size.
  player.send(GC_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL, {.group = group,
                                                         .championReward = placePrize(group, 1),
                                                         .runnerUpReward = placePrize(group, 2),
                                                         .threeReward = placePrize(group, 3),
                                                         .baQiangReward = placePrize(group, 4)});
}

void showMatchPrizes(Session& player, i8 group, i8 kind) {
  // The additional rewards are filled only for the winners' bracket. In group 2 they have size 7
  // for a victory and 2 for a defeat.
  const bool hasDecider = kind == WINNERS;
  player.send(GC_CROSS_TOURNAMENT_BATTLE_REWARD_PANEL,
              {.group = group,
               .rewardType = kind,
               .victoryReward = matchPrize(group, kind, true),
               .failReward = matchPrize(group, kind, false),
               .addVictoryReward = hasDecider ? prize(group + 5) : List<BonusInfoData>(),
               .addFailReward = hasDecider ? prize(2) : List<BonusInfoData>()});
}

void showHistory(Session& player, i8 group, i32 edition) {
  group = std::clamp<i8>(group, 0, 3);
  const Tournament& now = tournamentOf(player);
  // The current edition belongs to the history only once it has reached Places: during the matches
  // of edition 4 the last one is 3. A number outside the range shows the last one.
  const i32 last = now.edition - (now.stage == Stage::Places ? 0 : 1);
  if (edition <= 0 || edition > last) edition = last;
  player.send(GC_CROSS_TOURNAMENT_HISTORY_PANEL,
              {.group = group,
               .num = edition,
               .allNum = last,
               .crossTournamentTeamList = bestTeams(player, edition, group)});
}

}  // namespace

ANSWERS {
  server.on(CG_CROSS_TOURNAMENT_PANEL, goOn);
  // A client that runs a script has a faster clock, so it may request the next stage before the server's
  // clock has reached it.
  clientLeapt().add(&server, [](Session& player, i64 gained) {
    Tournament& now = tournamentOf(player);
    // Moves on only if the leap itself has ended a stage that was still running. Rules, whose end
    // time is 0, and stages already overdue wait for the client's request.
    const bool wasRunning = now.endsAt > Clock::now();
    now.endsAt -= gained;
    if (wasRunning && now.endsAt <= Clock::now()) goOn(player);
  });
  server.on(CG_CROSS_TOURNAMENT_PANEL_PAGE, [](Session& player, i32 page) {
    if (tournamentOf(player).stage == Stage::Forming) sendTeams(player, page);
  });

  server.on(CG_CROSS_TOURNAMENT_CREATE_TEAM, [](Session& player, const Text& name) {
    // The founder is the captain of team 0 and needs no further step to be ready.
    form(player, {.name = name, .members = {LORD}, .isReady = true});
  });
  server.on(CG_CROSS_TOURNAMENT_CREATE_ADD_TEAM, [](Session& player, i32 id) {
    // Id 0 means the player's own team, so numbers to join start at 1.
    if (id < 1 || id > OTHER_TEAMS) return;
    List<i32> members = membersOf(id);
    if (members.size() == TEAM) return tell(player, "This team is full. | 该队伍已满员。");
    // The player goes last and is not ready yet, since isReady is false by default.
    members.push_back(LORD);
    form(player, {.id = id, .name = teamName(player, id), .members = members});
  });
  server.on(CG_CROSS_TOURNAMENT_CREATE_SHOW_MY_TEAM, showOwnTeam);
  server.on(CG_CROSS_TOURNAMENT_UPDATE_TEAM_NAME, [](Session& player, const Text& name) {
    change(player, true, [&](Team& team) { team.name = name; });
  });
  server.on(CG_CROSS_TOURNAMENT_UPDATE_SUER_SIGN_UP, [](Session& player) {
    // Only a full team of three can sign up; with fewer members the flag stays false. Once it is
    // set, the change method refuses further edits.
    change(player, true, [](Team& team) { team.isSignedUp = std::ssize(team.members) == TEAM; });
  });
  server.on(CG_CROSS_TOURNAMENT_UPDATE_TEAM_DISSOLUTION,
            [](Session& player) { change(player, true, [&](Team&) { tournamentOf(player).team.reset(); }); });
  server.on(CG_CROSS_TOURNAMENT_PLAYER_LEAVE, [](Session& player) {
    // The reset destroys the team that the lambda receives, so it works on the optional itself and
    // leaves its parameter alone.
    change(player, false, [&](Team&) { tournamentOf(player).team.reset(); });
  });
  server.on(CG_CROSS_TOURNAMENT_PLAYER_PREPARE,
            [](Session& player) { change(player, false, [](Team& team) { team.isReady = true; }); });
  server.on(CG_CROSS_TOURNAMENT_PLAYER_PREPARE_CANCEL,
            [](Session& player) { change(player, false, [](Team& team) { team.isReady = false; }); });
  server.on(CG_CROSS_TOURNAMENT_OUT_PLAYER, [](Session& player, Long id) {
    change(player, true, [&](Team& team) {
      // The player is the captain here and cannot be removed by sending their own id.
      std::erase_if(team.members, [&](i32 member) { return member != LORD && idOf(player, member) == id; });
    });
  });
  server.on(CG_CROSS_TOURNAMENT_UPDATE_PLAYER_SORT, orderTeam);

  server.on(CG_CROSS_TOURNAMENT_LINEUP_PANEL, [](Session& player) { sendLineUp(player, 1); });
  server.on(CG_CROSS_TOURNAMENT_LINEUP_UPDATE, [](Session& player, i8 byPanel) {
    // An empty line-up makes heroesOf fill it again from the heroes now fighting, so this request
    // returns to the default line-up.
    tournamentOf(player).heroes.clear();
    sendLineUp(player, byPanel);
  });
  server.on(CG_CROSS_TOURNAMENT_LINEUP_SAVE, saveLineUp);
  server.on(CG_CROSS_TOURNAMENT_LINEUP_PLAYER, showLineUpOf);

  server.on(CG_CROSS_TOURNAMENT_BAQIANG_REWARD_PANEL, showPlacePrizes);
  server.on(CG_CROSS_TOURNAMENT_BATTLE_REWARD_PANEL, showMatchPrizes);
  server.on(CG_CROSS_TOURNAMENT_HISTORY_PANEL, showHistory);
  server.helps[118] = {"Three lords from any server make a team. | 任意服务器的三名主公均可组队。",
                       "A captain orders the team by dragging its members. | 队长可拖动队员调整出战顺序。",
                       "Keep your line-up up to date: it is the one that fights. | 请及时更新参赛阵容。"};
}

}  // namespace realm
