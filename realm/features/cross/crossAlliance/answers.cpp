// The league war, except for its map.
#include "game/model/capital_type.h"
#include "game/net/message/crossleague.h"
#include "realm/features/cross/crossAlliance/league.h"
#include "realm/features/social/mail/letters.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/battles.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/initiative.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/sides.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace CrossleagueCGMessage;
using namespace CrossleagueGCMessage;

// Indexed by a member's place in the league's order. League::POSTS is a count and limits that
// index, so it must not exceed the number of titles here.
constexpr const char* POSTS[] = {"Leader | 盟主", "Deputy | 副盟主", "Vanguard | 前部先锋",
                                 "Left General | 左军将军", "Right General | 右军将军"};
constexpr const char* REGIONS[] = {"the super region | 超级战区", "the first region | 甲级战区",
                                   "the second region | 乙级战区"};
// Entry 0 names the player's own league until it gets a name of its own; the others are its
// rivals.
constexpr const char* LEAGUES[] = {"Azure Dragons | 青龙盟", "White Tigers | 白虎盟", "Red Phoenix | 朱雀盟"};
// Serves two ways of counting. showSeason takes it as the number of the last finished season,
// while showSchedule takes it as the index of the current one, starting at 0. In the player's
// first season the results end with season 3 and the schedule marks index 3, titled season 4.
constexpr i32 BEFORE = 3;  // number of seasons before the player's first one
constexpr i32 WAR_IS_OVER = 4;
constexpr i32 KILL_RANK = 4;  // the player's rank by kills
// Rank 1 has 64,000 kills and rank 4 has 16,000. Ranks start at 1, as 0 would divide by zero.
i32 killsAt(i32 rank) { return 64'000 / rank; }

// Ten members from three servers. The first one is the player.
struct Member {
  Text id, name, server;
  i32 country, initiative, level, face;
};
// Everything about a member follows from his number, so all panels agree on him without any
// storage. Votes and changes of posts send this number back as the id.
Member memberOf(Session& player, i32 n) {
  const RoleInfoData& own = player.role().info;
  const Text server = serverName(player, n % 3);
  if (n == 0) return {"0", own.name, server, own.country, initiativeOf(player), own.level, own.icon};
  // Numbers 1 to 8 take the lord names 0 to 7. Number 9 is beyond them and gets a fixed name.
  const i32 next = n - 1;
  return {std::to_string(n),
          next < 8 ? lordName(player, next) : say(player, "Lone Goose | 孤雁"),
          server,
          1 + n % 3,
          initiativeAt(player, 60 - n),
          60 - n,
          100001 + n % 7};
}
// Members placed behind the last post get an empty title here and the id 0 from postIdOf, where
// real posts count from 1.
Text postOf(Session& player, i32 place) { return place < League::POSTS ? say(player, POSTS[place]) : Text(); }
i32 postIdOf(i32 place) { return place < League::POSTS ? place + 1 : 0; }
i32 votesOf(const League& league, i32 n) {
  // The player has 9 votes, and the strongest rival has 7, or 8 with the player's own vote, so the
  // player stays ahead whatever is chosen.
  return (n == 0 ? 9 : 7 - n / 2) + (league.vote == std::to_string(n));
}

// ---- the stages

void showSignUp(Session& player) {
  const League& league = leagueOf(player);
  Of<GC_CROSS_LG_SIGNUP_PANEL> panel{.minLv = 20, .leftTime = 0, .signUpState = league.hasSignedUp};
  panel.leftTime = leagueOf(player).phases.left(player);
  for (i32 id = 1; const char* region : REGIONS) {
    // The level ranges join without gaps: 60 to 79 for the first entry, 40 to 59 for the second
    // and 20 to 39 for the third, whose floor equals the minimum level of the panel.
    panel.regionList.push_back(
        {.id = id, .floorLv = 80 - 20 * id, .ceilLv = 99 - 20 * id, .name = say(player, region)});
    ++id;
  }
  // Member 0 is the player, who appears in the list only after signing up.
  for (i32 n = league.hasSignedUp ? 0 : 1; n < 7; ++n) {
    const Member lord = memberOf(player, n);
    panel.users.push_back({.regionId = 1 + n % 3, .userName = lord.name, .country = lord.country});
  }
  player.send(GC_CROSS_LG_SIGNUP_PANEL, panel);
}

void showVote(Session& player) {
  League& league = leagueOf(player);
  // The ticket is there as long as no vote is stored, which matches the handler that accepts a
  // single vote.
  Of<GC_CROSS_LG_VOTE_PANEL> panel{.title = say(player, "Election of the leader | 盟主选举"),
                                   .leftTime = league.phases.left(player),
                                   .ticket = league.vote.empty()};
  for (i32 n = 0; n < League::LORDS; ++n) {
    const Member lord = memberOf(player, n);
    panel.users.push_back({.serverName = lord.server,
                           .charId = lord.id,
                           .country = lord.country,
                           .prior = lord.initiative,
                           .level = lord.level,
                           .name = lord.name,
                           .votes = votesOf(league, n),
                           .hasVoted = league.vote == lord.id,
                           .isOwn = n == 0});
  }
  player.send(GC_CROSS_LG_VOTE_PANEL, panel);
}

// Returns one row per member, sorted by post.
template <class Row, class F>
List<Row> rowsOf(Session& player, F finish) {
  // Builds the columns that the panels share and leaves the rest to finish, which gets the row,
  // the member and his number.
  List<Row> rows;
  const League& league = leagueOf(player);
  for (i32 place = 0; place < League::LORDS; ++place) {
    // The order holds member numbers by place. The player is therefore found by n == 0, while the
    // leader is whoever has place 0.
    const i32 n = league.order.at(place);
    const Member lord = memberOf(player, n);
    Row row{.serverName = lord.server,
            .country = lord.country,
            .name = lord.name,
            .official = postOf(player, place),
            .self = n == 0,
            .officialId = postIdOf(place)};
    finish(row, lord, n);
    rows.push_back(row);
  }
  return rows;
}

void showResignation(Session& player) {
  const League& league = leagueOf(player);
  player.send(GC_CROSS_LG_GIVEUP_PANEL,
              {.title = say(player, "The elected officials | 当选官员"),
               .leftTime = leagueOf(player).phases.left(player),
               .users = rowsOf<CrossLgGiveupUserMsgModelData>(
                   player, [&](auto& row, const Member&, i32 n) { row.votes = votesOf(league, n); })});
}

void showMuster(Session& player) {
  League& league = leagueOf(player);
  // The leader may be another lord, for instance after the player has resigned or the posts were
  // changed.
  const Member leader = memberOf(player, league.order.front());
  player.send(GC_CROSS_LG_BATTLE_SEASON_PANEL,
              {.title = say(player, "Before the war | 战前准备"),
               .leftTime = league.phases.left(player),
               .leagueName = leagueName(player, 0),
               .kingName = leader.name,
               .kingIcon = leader.face,
               .users = rowsOf<CrossLgBattleUserMsgModelData>(player,
                                                              [](auto& row, const Member& lord, i32) {
                                                                // These two fields exist in the rows of this panel
                                                                // only, so rowsOf cannot fill them for both row
                                                                // types.
                                                                row.prior = lord.initiative;
                                                                row.level = lord.level;
                                                              }),
               .changeName = league.isNamed,
               .leader = league.order.front() == 0,
               .firstSeason = league.season == 0});
}

// Used by the result panel and by the letter, so that what is shown and what is sent cannot
// differ.
List<CrossLgRewardBonusModelData> prizesOf(Session& player) {
  return {{say(player, "Victory | 获胜"), {{CapitalType::GOLD, 200}, itemBonus(ItemId::MASTER_CHEST)}},
          {say(player, "Kills, rank {0} | 杀敌第{0}名", KILL_RANK),
           {{CapitalType::SILVER, 40'000}, itemBonus(ItemId::CHEST, 3)}}};
}

void showResult(Session& player) {
  const Text own = leagueName(player, 0);
  // The sums must agree when a number is changed. The cities give 420 + 100 + 210 + 50 = 780, the
  // special cities add 160, and the total of 940 appears again in the list of leagues.
  Of<GC_CROSS_LG_SEASON_REWARD> result{
      .title = say(player, "The season is over | 赛季结算"),
      .citys = {{.cityId = 9005, .leagueName = own, .cityName = say(player, "Old Capital | 旧都")},
                {.cityId = 9003, .leagueName = own, .cityName = say(player, "North Ford | 北渡")},
                {.cityId = 9007,
                 .leagueName = leagueName(player, 1),
                 .cityName = say(player, "Reed Marsh | 芦泽")}},
      .cityScores = {{.cityId = 9005,
                      .cityName = say(player, "Old Capital | 旧都"),
                      .time = 1260,
                      .score = 420,
                      .occuptIedScore = 100},
                     {.cityId = 9003,
                      .cityName = say(player, "North Ford | 北渡"),
                      .time = 840,
                      .score = 210,
                      .occuptIedScore = 50}},
      .funcCityTimes = 2,
      .funcCityScore = 160,
      .score = 780,
      .totalScore = 940,
      .lgScores = {{.leagueName = own, .score = 940, .self = 1},
                   {.leagueName = leagueName(player, 1), .score = 720},
                   {.leagueName = leagueName(player, 2), .score = 510}},
      .winer = 1,
      .killRank = std::to_string(KILL_RANK),
      .killCount = std::to_string(killsAt(KILL_RANK)),
      .bonuses = prizesOf(player),
      .rewardDesc = say(player, "The rewards have come by mail. | 奖励已通过邮件发放"),
      .leftTime = leagueOf(player).phases.left(player)};
  player.send(GC_CROSS_LG_SEASON_REWARD, result);
}

void rewardFighter(Session& player) {
  List<BonusInfoData> prizes;
  // The panel groups prizes by reason, but a letter carries one flat list, so the groups are
  // joined.
  for (const auto& prize : prizesOf(player))
    prizes.insert(prizes.end(), prize.bonuses.begin(), prize.bonuses.end());
  sendLetter(player, "War of the Leagues | 跨服联盟战",
             "Your league has won. These are your rewards. | 联盟获胜，特此发放奖励。", prizes);
  player.send(GC_CROSS_LG_STATE_CHANGE,
              {.state = WAR_IS_OVER, .leftTime = leagueOf(player).phases.left(player)});
}

// Returns the current stage. Each season resets the league, except for its name.
i32 stageOf(Session& player) {
  League& league = leagueOf(player);
  // Brings the stored stage up to date and settles whatever has fallen due since the last call.
  // Callers that need the old values must read them beforehand.
  league.stage = league.phases.now(player);
  // Outside BATTLE the flag is cleared as it is read, so a war is paid once. This must precede the
  // season change below, whose reset would lose the flag and the reward with it.
  if (league.stage != BATTLE && std::exchange(league.hasFought, false)) rewardFighter(player);
  if (const i32 season = league.phases.round; season != league.season) {
    Of<GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS> left;
    // The cities are sent without an owner before the league is replaced, because the list of
    // taken cities is lost in the reset.
    for (const auto& [cityId, since] : league.taken) left.citys.push_back({.cityId = cityId});
    player.send(GC_CROSS_LG_UPDATE_CITY_OCCUPY_INFOS, left);
    // The phases are carried over so that the clock runs on. Votes, posts, the sign-up and the
    // cities return to their defaults. The new value is complete before it is assigned, so reading
    // from the old league is fine.
    league = {.phases = league.phases, .season = season, .isNamed = league.isNamed, .name = league.name};
    // The battle map holds state of its own, which has to start anew with the season.
    renewCrossMap(player, MapKind::CrossAlliance);
  }
  return league.stage;
}

void showStage(Session& player) {
  // stageOf runs first, so a reward or a new season is dealt with before any panel is built.
  switch (stageOf(player)) {
    case SIGN_UP: return showSignUp(player);
    case VOTE: return showVote(player);
    case RESIGNATION: return showResignation(player);
    case MUSTER: return showMuster(player);
    // The flag is set before the player enters the map. It later earns the reward and makes goOn
    // show the result.
    case BATTLE: leagueOf(player).hasFought = true; return enterLeagueMap(player);
    default: return showResult(player);
  }
}

// A player who has fought in the war sees its result.
void goOn(Session& player) {
  const League& league = leagueOf(player);
  // A league that has not begun has nothing to settle, and a player who is watching a battle is
  // not interrupted; the check succeeds on a later run.
  if (!league.phases.hasBegun() || isWatchingBattle(player)) return;
  // Must be copied before stageOf, which clears the flag as soon as the battle is over. Read
  // afterwards, it would be false and the result would not appear.
  const bool hasFought = league.hasFought;
  // stageOf runs for everyone who gets here, since it also handles the reward and the new season.
  // The panel appears once, as the next run finds the flag cleared.
  if (stageOf(player) == RESULT && hasFought) showResult(player);
}

void showPosts(Session& player) {
  League& league = leagueOf(player);
  Of<GC_CROSS_LG_ADJUST_OFFICIAL_PANEL> panel{.leftTime = league.phases.left(player)};
  for (i32 place = 0; place < League::POSTS; ++place) {
    const Member lord = memberOf(player, league.order.at(place));
    panel.members.push_back({.charId = lord.id,
                             .name = lord.name,
                             .skinId = lord.face,
                             .officialId = postIdOf(place),
                             .official = postOf(player, place)});
  }
  player.send(GC_CROSS_LG_ADJUST_OFFICIAL_PANEL, panel);
}

void setPosts(Session& player, const List<Text>& charIds) {
  League& league = leagueOf(player);
  // The change is tried on a copy, so a refused request leaves the league's order untouched.
  std::array<i32, League::LORDS> order = league.order;
  // Ids beyond the number of posts are ignored. A shorter list changes only the first places.
  for (std::size_t place = 0; place < std::min<std::size_t>(charIds.size(), League::POSTS); ++place)
    order[place] = Value(charIds[place]).toInt();
  // Accepts only a rearrangement of the same members. If the order begins 0, 1, the ids 1, 0 swap
  // the two, but 1, 1 would lose member 0 and is refused. So is an id from behind the posts, as
  // that member would then appear twice. The other methods rely on every member having exactly one
  // place.
  if (std::ranges::is_permutation(order, league.order)) league.order = order;
  showMuster(player);
}

// ---- the seasons

void showSeason(Session& player, i32 region, i32 season) {
  const i32 last = BEFORE + leagueOf(player).season;
  // Zero or a negative number means the last finished season, and a number that is too high is
  // lowered to it.
  season = season > 0 ? std::min(season, last) : last;
  region = std::clamp(region, 0, 3);
  Of<GC_CROSS_LG_SEASON_SITUATION> outcome{.curSeason = season,
                                           .seasonTotal = last,
                                           .title = say(player, "Season {0} | 第{0}赛季", season),
                                           .iconTitle = say(player, "The champions | 冠军联盟"),
                                           .currRegion = 1 + player.role().info.level % 3};
  for (i32 place = 1; place <= 3; ++place) {
    // Three places in a row give three different remainders, so no league appears twice. For
    // season 3 and region 1 the indexes are 2, 0 and 1, and the scores fall from 930 to 760 and
    // 590.
    CrossLgWarInfoModelData league{.rank = place,
                                   .leagueName = say(player, LEAGUES[(season + region + place) % 3]),
                                   .totalScore = 1100 - 170 * place,
                                   .memberCount = League::LORDS,
                                   .chamption = place == 1};
    // The steps of 3 keep the lords apart: over all places and posts, place + 3 * post takes each
    // value from 1 to 9 once.
    for (i32 post = 0; post < 3; ++post)
      league.officialMembers.push_back({postOf(player, post), lordName(player, place + season + 3 * post)});
    outcome.warInfos.push_back(league);
  }
  // The champion's data is copied from the first entry, so the headline and the table agree. This
  // has to follow the loop that fills it.
  outcome.leagueName = outcome.warInfos.front().leagueName;
  outcome.kingName = outcome.warInfos.front().officialMembers.front().name;
  outcome.kingIcon = Roster::CAO_CAO + (season + region) % 3;
  player.send(GC_CROSS_LG_SEASON_SITUATION, outcome);
}

void showRewards(Session& player, i32 region) {
  Of<GC_CROSS_LG_BONUS> rewards;
  for (const char* title :
       {"Hegemon | 霸主", "Marquis | 列侯", "Tiger | 虎将", "Left Wing | 左翼", "Right Wing | 右翼"})
    rewards.titles.push_back(say(player, title));
  // A lower region number is worth more: region 1 gives 3 and region 3 gives 1. The leader of
  // region 1 thus gets 100 * 3 * 3 = 900 gold, and the third post gets 300.
  const i32 worth = 4 - region;
  for (i32 post = 0; post < 3; ++post)
    rewards.championBonus.push_back({postOf(player, post),
                                     {{CapitalType::GOLD, 100 * worth * (3 - post)},
                                      itemBonus(ItemId::MASTER_CHEST, worth),
                                      itemBonus(ItemId::HERO_TOKEN, 3 - post)}});
  // Silver is divided by the place, so in region 1 it falls from 60,000 to 15,000. The
  // whole-number division gives 10, 5, 3 and 2 refining stones.
  for (i32 place = 1; place <= 4; ++place)
    rewards.rankBonus.push_back({place,
                                 {{CapitalType::SILVER, 20'000 * worth / place},
                                  itemBonus(ItemId::CHEST, 5 - place),
                                  itemBonus(ItemId::REFINING_STONE, 10 / place)}});
  player.send(GC_CROSS_LG_BONUS, rewards);
}

void showSchedule(Session& player, i32 season, i32 battlefield) {
  const League& league = leagueOf(player);
  const i32 current = BEFORE + league.season;
  // A negative season asks for the current one. 0 is a real index here, unlike in showSeason.
  if (season < 0) season = current;
  // Anything but 1 counts as the first battlefield. There are two, and -1 is sent for the
  // direction in which there is no other.
  const i32 field = battlefield == 1;
  Of<GC_CROSS_LG_SEASON_LIST> schedule{.seasonIndex = season,
                                       .currSeasonIndex = current,
                                       .title = say(player, "The seasons of the leagues | 联盟战赛程"),
                                       .seasonTitle = field ? say(player, "Second battlefield | 第二战场")
                                                            : say(player, "First battlefield | 第一战场"),
                                       .time = say(player, "Saturday, 20:00 to 20:30 | 周六 20:00-20:30"),
                                       .lastBattlefield = field ? 0 : -1,
                                       .nextBattlefield = field ? -1 : 1};
  // The index starts at 0 but the title at 1, so index 3 reads as season 4.
  for (i32 n = 0; n <= current; ++n)
    schedule.seasons.push_back({.index = n, .title = say(player, "Season {0} | 第{0}赛季", n + 1)});
  // The first battlefield has three camps and the second has two.
  for (i32 camp = 1; camp <= 3 - field; ++camp) {
    // The player's league is marked only in the current season, in camp 1 of the first
    // battlefield. Its leader comes from the real order; the other leaders are made up from season
    // and camp.
    const bool isOwn = season == current && field == 0 && camp == 1;
    schedule.leagues.push_back({.camp = camp,
                                .leagueId = camp,
                                .score = season == current ? 0 : 1100 - 170 * camp,
                                .name = leagueName(player, camp - 1),
                                .kingName = isOwn ? memberOf(player, league.order.front()).name
                                                  : lordName(player, season + 2 * camp),
                                .winner = season != current && camp == 1,
                                .self = isOwn});
  }
  player.send(GC_CROSS_LG_SEASON_LIST, schedule);
}

void showPrivileges(Session& player) {
  // Runs parallel to the list of posts. The loop goes up to League::POSTS, so a new post needs a
  // text here too.
  static constexpr const char* RIGHTS[] = {
      "Names the league, changes the posts and calls all lords to arms. | 联盟改名、调整职位、召集全体盟员。",
      "Places two stratagems in each war. | 每场战斗可施放两次计策。",
      "Heroes march 10% faster. | 武将行军速度提升一成。", "Calls the left wing to arms. | 可召集左军盟员。",
      "Calls the right wing to arms. | 可召集右军盟员。"};
  Of<GC_CROSS_LG_OFFICIAL_PRIVILEGE_DESC> posts;
  for (i32 post = 0; post < League::POSTS; ++post)
    posts.privilege.push_back({postOf(player, post), say(player, RIGHTS[post])});
  player.send(GC_CROSS_LG_OFFICIAL_PRIVILEGE_DESC, posts);
}

void showKills(Session& player) {
  const auto& order = leagueOf(player).order;
  Of<GC_CROSS_LG_KILL_RANK> ranking{.selfRankIndex = KILL_RANK};
  for (i32 place = 1; place <= League::LORDS; ++place) {
    // Puts the player at rank 4 and moves the others around him: places 1 to 3 hold members 1 to
    // 3, and place 5 holds member 4. In this way each member appears exactly once.
    const i32 n = place == KILL_RANK ? 0 : place < KILL_RANK ? place : place - 1;
    const Member lord = memberOf(player, n);
    // Rank and post are independent, so the title is found by searching the order for the member's
    // number.
    ranking.ranks.push_back(
        {.index = place,
         .name = lord.name,
         .kill = std::to_string(killsAt(place)),
         .level = lord.level,
         .official = postOf(player, static_cast<i32>(std::ranges::find(order, n) - order.begin())),
         .icon = lord.face});
    // Copies the row just added, which keeps the player's separate line equal to the one in the
    // table.
    if (n == 0) ranking.selfRank = {ranking.ranks.back()};
  }
  player.send(GC_CROSS_LG_KILL_RANK, ranking);
}

}  // namespace

Text leagueName(Session& player, i32 n) {
  const League& league = leagueOf(player);
  // A chosen name replaces only that of league 0. Other values of n index the fixed names, so n
  // must stay between 0 and 2.
  return n == 0 && !league.name.empty() ? league.name : say(player, LEAGUES[n]);
}

ANSWERS {
  server.helps[93] = {
      "Sign up, and you fight beside lords from other servers. | 报名后将与其他服务器的主公并肩作战。",
      "Your level tells your region. | 战区由主公等级决定。"};
  server.helps[94] = {
      "The leader gives the posts; each post has its privileges. | 盟主可调整职位，各职位享有不同特权。"};
  server.helps[95] = {
      "Each season has its battlefields, where up to three leagues meet. | "
      "每个赛季设有多个战场，每个战场最多三个联盟交战。"};
  server.on(CG_CROSS_LG_ENTER, showStage);
  watch(server, goOn);
  server.on(CG_CROSS_LG_SIGNUP, [](Session& player) {
    leagueOf(player).hasSignedUp = true;
    showSignUp(player);
  });
  server.on(CG_CROSS_LG_VOTE, [](Session& player, const Text& charId) {
    // Only the first vote counts, as a stored one is not replaced. An empty id leaves the vote
    // open.
    if (Text& vote = leagueOf(player).vote; vote.empty()) vote = charId;
    showVote(player);
  });
  server.on(CG_CROSS_LG_GIVEUP, [](Session& player) {
    auto& order = leagueOf(player).order;
    const auto own = std::ranges::find(order, 0);
    // Moves the player to the last place and everyone behind him up by one: 0, 1, 2 becomes 1, 2,
    // 0. The order remains a permutation, and a player who is already last stays there.
    std::rotate(own, own + 1, order.end());
    showResignation(player);
  });
  server.on(CG_CROSS_LG_CHANGE_LEAGUE_NAME, [](Session& player, const Text& name) {
    League& league = leagueOf(player);
    // The empty name is tested first, so it does not use up the single chance to name the league.
    // isNamed survives the seasons, which makes the name final.
    if (name.empty() || std::exchange(league.isNamed, true)) return;
    league.name = name;
    player.send(GC_CROSS_LG_CHANGE_LEAGUE_NAME, {});
  });
  server.on(CG_CROSS_LG_ADJUST_OFFICIAL_PANEL, showPosts);
  server.on(CG_CROSS_LG_ADJUST_OFFICIAL, setPosts);
  server.on(CG_CROSS_LG_SEASON_SITUATION, showSeason);
  server.on(CG_CROSS_LG_BONUS, showRewards);
  server.on(CG_CROSS_LG_SEASON_LIST, showSchedule);
  server.on(CG_CROSS_LG_OFFICIAL_PRIVILEGE_DESC, showPrivileges);
  server.on(CG_CROSS_LG_KILL_RANK, showKills);
  server.on(CG_CROSS_LG_SEASON_WIN_RULE, [](Session& player) {
    player.send(
        GC_CROSS_LG_SEASON_WIN_RULE,
        {.title = leagueName(player, 0),
         .ruleDesc = say(player,
                         "Cities earn points for every minute that a league holds them. The league with the "
                         "most points at the end wins the war. | "
                         "占领城池每分钟可获得积分，战斗结束时积分最高的联盟获胜。")});
  });
}

}  // namespace realm
