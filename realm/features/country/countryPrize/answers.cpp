/*
 * Handles the court of a country: the king's prizes, the public notice, the list of posts with
 * their privileges, and calls to arms on two maps. Daily limits live in Day, while the notice and
 * the running calls live in Court and outlast the day. A call spends one of the day's tokens, is
 * recorded with its lifetime, announced to the client and followed by reinforcements. Two watchers
 * do the work that depends on time: one renews the prizes, the other withdraws calls that have run
 * out.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/cross.h"
#include "game/net/message/official.h"
#include "game/net/message/prize.h"
#include "realm/features/country/country/duties.h"
#include "realm/server/battles.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace OfficialCGMessage;

// The amount of silver, written as text, is also the id of the prize, so no two prizes may have
// the same amount.
constexpr std::pair<const char*, i32> PRIZES[] = {{"For the fall of Wan | 攻克宛城之赏", 20'000},
                                                  {"For holding the passes | 固守雄关之赏", 12'000},
                                                  {"For the new year | 新岁之赏", 8000}};

struct Prizes {
  Period reign{Period::DAY};
  std::set<Text> taken;
};
// Returns the ids of the prizes taken in the current period. The set is emptied here when a new
// period starts, so code that needs to know what was taken must come through this function rather
// than read Prizes directly.
std::set<Text>& takenBy(Session& player) {
  Prizes& prizes = kept<Prizes>(player, "kingsPrizes");
  if (prizes.reign.isNew(player)) prizes.taken.clear();
  return prizes.taken;
}

constexpr i16 DAILY_CALLS = 3;
// The tokens are shared by both maps: a call on one leaves fewer for the other.
struct Day {
  i8 noticesLeft = 4;
  i16 tokensLeft = DAILY_CALLS;
};
Day& dayOf(Session& player) { return keptToday<Day>(player, "courtDay"); }

// The notice stays empty until the player writes one; showNotice then stops using its standard
// text.
struct Court {
  std::optional<Text> notice;
  Text written;                                     // time at which it was written
  // The map family is part of the key because the same city id can be called on both maps.
  std::map<std::pair<MapFamily, i32>, Wait> calls;  // the player's own calls to arms, by city
};
Court& courtOf(Session& player) { return kept<Court>(player, "court"); }

const Waiting prizes{GameFuncType::OPEN_COUNTRY_PRIZE, [](Session& player) {
                       // The set holds only ids of entries in PRIZES, so the result stays between
                       // 0 and 3; with one prize taken it is 2.
                       return static_cast<i32>(std::size(PRIZES) - takenBy(player).size());
                     }};

// Without a notice of the player's own, the client gets a standard text that names both ends of
// the country's first passage, signed by the king and dated 19:30. With one, the player's name and
// the time of writing are used.
void showNotice(Session& player) {
  const Court& court = courtOf(player);
  const auto [from, to] = homelandOf(player).passages[0];
  player.send(GC_COUNTRY_ANNOUNCEMENT,
              {.contents = court.notice.value_or(
                   say(player,
                       "All lords gather at {0} at the hour of the Dog. We march on {1}. | "
                       "诸位戌时于{0}集结，共取{1}。",
                       mapOf(player).nameOf(from), mapOf(player).nameOf(to))),
               .kingName = court.notice ? player.role().info.name : kingOf(player).name,
               .sendTime = court.notice ? court.written : "19:30",
               .remainSendCount = dayOf(player).noticesLeft,
               .canSend = dayOf(player).noticesLeft > 0});
}

// A higher post has a higher id.
void showPrivileges(Session& player) {
  constexpr i32 POSTS = 27;
  constexpr const char *CHANCELLORS[] = {"Xun Yu | 荀彧", "Zhuge Liang | 诸葛亮", "Zhang Zhao | 张昭"},
                       *MARSHALS[] = {"Xiahou Dun | 夏侯惇", "Guan Yu | 关羽", "Zhou Yu | 周瑜"};
  const auto country = static_cast<std::size_t>(std::clamp<i32>(player.role().info.country, 1, 3) - 1);
  // The posts have ids 27, 26 and 25 from the king downwards. Fields left out, such as the
  // marshal's remaining tokens, keep their defaults.
  List<PrivilegeInfoData> posts{{.officialId = POSTS,
                                 .officialName = say(player, "King | 国王"),
                                 .charName = kingOf(player).name,
                                 .officalTokenLeft = 4,
                                 .officalTokenLimit = 6,
                                 .blocLeft = 3,
                                 .blocLimit = 3},
                                {.officialId = POSTS - 1,
                                 .officialName = say(player, "Chancellor | 丞相"),
                                 .charName = say(player, CHANCELLORS[country]),
                                 .officalTokenLeft = 4,
                                 .officalTokenLimit = 5,
                                 .blocLeft = 0,
                                 .blocLimit = 2},
                                {.officialId = POSTS - 2,
                                 .officialName = say(player, "Grand Marshal | 大司马"),
                                 .charName = say(player, MARSHALS[country]),
                                 .officalTokenLimit = 5,
                                 .blocLeft = 1,
                                 .blocLimit = 2}};
  if (const i32 own = player.number(RoleProperties::ROLEBASE_PALACE_ID); own > 0) {
    // Palace ids count downwards from the king, so the number is turned round: 1 becomes 27, 2
    // becomes 26 and 3 becomes 25.
    const i32 id = POSTS + 1 - own;
    // Removes the standard holder if the player has one of the three top posts, so that no post is
    // listed twice. For a lower post nothing matches and the player's entry is simply added.
    std::erase_if(posts, [=](const PrivilegeInfoData& post) { return post.officialId == id; });
    posts.push_back({.officialId = id,
                     .officialName = player.role().texts[RoleProperties::ROLEBASE_OFFICIUM_NAME],
                     .charName = player.role().info.name,
                     .officalTokenLeft = dayOf(player).tokensLeft,
                     .officalTokenLimit = DAILY_CALLS,
                     .blocLeft = static_cast<i16>(DAILY_BLOCS - blocsFounded(player)),
                     .blocLimit = DAILY_BLOCS});
  }
  player.send(GC_RESP_DALIY_PRIVILEGE, {posts});
}

// Some players of the country join the battle at once.
template <MapFamily family>
void callToArms(Session& player, i32 cityId) {
  constexpr i32 LIFE = 600, BONUS = 800;
  Court& court = courtOf(player);
  const Map& map = mapOf(player, family);
  // An unknown city is rejected before the token is spent.
  if (!map.cities.contains(cityId)) return;
  if (dayOf(player).tokensLeft == 0) return tell(player, "You have no calls left today. | 今日官员令已用完");
  --dayOf(player).tokensLeft;
  // There is one entry per city and map, so another call to the same city reuses it instead of
  // adding a second one.
  court.calls[{family, cityId}].set(player, LIFE);
  const OfficialTokenData token{
      .tokenID = cityId,
      .publisherOfficialName = player.role().texts[RoleProperties::ROLEBASE_OFFICIUM_NAME],
      .publisherPlayerName = player.role().info.name,
      .tokenLeftTimeInSeconds = LIFE,
      .bonus = BONUS,
      .cityID = cityId,
      .cityName = map.nameOf(cityId)};
  // The two maps use different message types. The choice is made at compile time, separately for
  // each family.
  if constexpr (family == MapFamily::Cross)
    player.send(GC_NEW_CROSS_OFFICIAL_TOKEN, {.token = token});
  else
    player.send(GC_NEW_OFFICIAL_TOKEN, {token});
  reinforceBattleAt(player, map.kind, cityId,
                    anyTroop(player, 2, withinReach(player, 30), lordName(player, 3), sideOf(player, map)));
  tell(player, "Your call has gone out. | 官员令已发布");
}

// Tells the client about each call that has run out and removes it in the same pass, so its end is
// announced once. The predicate therefore has a side effect: it sends the message before it
// returns true.
void withdrawLate(Session& player) {
  std::erase_if(courtOf(player).calls, [&](const auto& call) {
    const auto [family, cityId] = call.first;
    if (!call.second.isOver(player)) return false;
    if (family == MapFamily::Cross)
      player.send(GC_CROSS_OFFICIAL_TOKEN_EXPIRED, {.tokenID = cityId});
    else
      player.send(GC_OFFICIAL_TOKEN_EXPIRED, {.tokenID = cityId});
    return true;
  });
}

}  // namespace

ANSWERS {
  watch(server, GameFuncType::OPEN_COUNTRY_PRIZE, takenBy);
  watch(server, withdrawLate);
  server.on(PrizeCGMessage::CG_REQUEST_KING_REWARDS, [](Session& player) {
    List<KingRewardModelData> rewards;
    // Prizes already taken are left out. All the others show the same time left, since they share
    // one period.
    for (const auto& [name, silver] : PRIZES)
      if (!takenBy(player).contains(std::to_string(silver)))
        rewards.push_back({.rewardID = std::to_string(silver),
                           .rewardName = say(player, name),
                           .leftTimeInSeconds = kept<Prizes>(player, "kingsPrizes").reign.left(player)});
    player.send(GC_KING_REWARDS,
                {.kingName = kingOf(player).name, .kingIcon = kingOf(player).icon, .rewards = rewards});
  });
  server.on(PrizeCGMessage::CG_GET_KING_REWARD, [](Session& player, const Text& id) {
    for (const auto& [name, silver] : PRIZES)
      if (id == std::to_string(silver) && takenBy(player).insert(id).second)
        reward(player, {{CapitalType::SILVER, silver}});
    player.send(GC_GET_KING_REWARD_RESULT, {id});
  });
  server.on(CG_REQ_DAILY_PRIVILEGE, showPrivileges);
  server.on(CG_REQUEST_COUNTRY_ANNOUNCEMENT, showNotice);
  server.on(CG_MODIFY_COUNTRY_ANNOUNCEMENT, [](Session& player, const Text& notice) {
    // When the day's notices are used up, the old text and its time stay, and the reply shows the
    // client the notice that still stands.
    if (dayOf(player).noticesLeft > 0) {
      --dayOf(player).noticesLeft;
      courtOf(player).notice = notice;
      // Stored as text at the moment of writing, so showNotice repeats this time rather than the
      // current one.
      courtOf(player).written = timeOfDay();
    }
    showNotice(player);
  });
  server.on(CG_REQUEST_OFFICIAL_TOKEN,
            [](Session& player) { player.send(GC_OFFICIAL_TOKEN, {dayOf(player).tokensLeft}); });
  server.on(CG_PUBLISH_OFFICIAL_TOKEN, callToArms<MapFamily::Home>);
  server.on(CrossCGMessage::CG_REQUEST_CROSS_OFFICIAL_TOKEN, [](Session& player) {
    player.send(GC_CROSS_OFFICIAL_TOKEN_COUNT, {.count = dayOf(player).tokensLeft});
  });
  server.on(CrossCGMessage::CG_PUBLISH_CROSS_OFFICIAL_TOKEN, callToArms<MapFamily::Cross>);
}

}  // namespace realm
