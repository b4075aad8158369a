/*
 * Answers for the country's prizes, its announcement and the official tokens that call lords to a
 * city. All of them work on one Court kept for each player, so both map families draw on the same
 * tokens. A call lives on there after its token is sent, until withdrawLate, run after the
 * player's requests, finds its time over and tells the client.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/cross.h"
#include "game/net/message/official.h"
#include "game/net/message/prize.h"
#include "practice/features/country/country/duties.h"
#include "practice/server/battles.h"
#include "practice/server/waiting.h"

namespace practice {
namespace {

using namespace ApplicationCMD;
using namespace OfficialCGMessage;

// The silver also serves as the prize's id, in the list sent out and in Court::taken, so no two
// prizes may have the same amount.
constexpr std::pair<const char*, i32> PRIZES[] = {{"For the fall of Wan | 攻克宛城之赏", 20'000},
                                                  {"For holding the passes | 固守雄关之赏", 12'000},
                                                  {"For the new year | 新岁之赏", 8000}};

struct Court {
  std::set<Text> taken;
  // Empty until the lord writes a notice of his own; showNotice then fills in the standard text.
  std::optional<Text> notice;
  i8 noticesLeft = 4;
  i16 tokensLeft = 3;
  // The map family is part of the key, so calls to cities with the same id on two maps run
  // separately.
  std::map<std::pair<MapFamily, i32>, Wait> calls;  // of the lord's own, by city
};
Court& courtOf(Session& player) { return kept<Court>(player, "court"); }

// Counts the prizes not yet taken. Only ids from PRIZES enter the set, so this cannot fall below
// 0.
const Waiting prizes{GameFuncType::OPEN_COUNTRY_PRIZE, [](Session& player) {
                       return static_cast<i32>(std::size(PRIZES) - courtOf(player).taken.size());
                     }};

// The standard text names the two ends of the homeland's first passage, for Wei the cities 22 and
// 29, and is signed by another lord. Once the lord has written a notice, his own text and name
// take their place.
void showNotice(Session& player) {
  const Court& court = courtOf(player);
  const auto [from, to] = homelandOf(player).passages[0];
  player.send(GC_COUNTRY_ANNOUNCEMENT,
              {court.notice.value_or(say(player,
                                         "All lords gather at {0} at the hour of the Dog. We march on {1}. | "
                                         "诸位戌时于{0}集结，共取{1}。",
                                         mapOf(player).nameOf(from), mapOf(player).nameOf(to))),
               court.notice ? player.role().info.name : lordName(player, 0), "19:30", court.noticesLeft,
               court.noticesLeft > 0});
}

// Some of the country's lords come at once.
template <MapFamily family>
void callToArms(Session& player, i32 cityId) {
  constexpr i32 LIFE = 600, BONUS = 800;
  Court& court = courtOf(player);
  const Map& map = mapOf(player, family);
  // An unknown city is dropped before a token is spent, and before its name is looked up.
  if (!map.cities.contains(cityId)) return;
  if (court.tokensLeft == 0)
    return tell(player, say(player, "You have no token left today. | 今日官员令已用完"));
  --court.tokensLeft;
  // A second call to the same city spends another token, but only sets its time back to the full
  // LIFE.
  court.calls[{family, cityId}].set(player, LIFE);
  const OfficialTokenData token{.tokenID = cityId,
                                .publisherOfficialName = say(player, "General | 大将军"),
                                .publisherPlayerName = player.role().info.name,
                                .tokenLeftTimeInSeconds = LIFE,
                                .bonus = BONUS,
                                .cityID = cityId,
                                .cityName = map.nameOf(cityId)};
  // The two map families have different messages for a new token; the choice is made at compile
  // time from the template argument.
  if constexpr (family == MapFamily::Cross)
    player.send(GC_NEW_CROSS_OFFICIAL_TOKEN, {.token = token});
  else
    player.send(GC_NEW_OFFICIAL_TOKEN, {token});
  // The token alone is only news for the client; this is what sends a troop to the city's battle,
  // on the side that sideOf gives for the player.
  reinforceBattleAt(player, map.kind, cityId,
                    anyTroop(player, 2, withinReach(player, 30), lordName(player, 3), sideOf(player, map)));
  tell(player, say(player, "Your call has gone out. | 官员令已发布"));
}

// Each expired call is reported and erased in the same pass, so the client hears of it once. A
// call with time left is kept.
void withdrawLate(Session& player) {
  std::erase_if(courtOf(player).calls, [&](const auto& call) {
    const auto [family, cityId] = call.first;
    if (call.second.left(player) > 0) return false;
    if (family == MapFamily::Cross)
      player.send(GC_CROSS_OFFICIAL_TOKEN_EXPIRED, {.tokenID = cityId});
    else
      player.send(GC_OFFICIAL_TOKEN_EXPIRED, {.tokenID = cityId});
    return true;
  });
}

}  // namespace

ANSWERS {
  watch(server, withdrawLate);
  server.on(PrizeCGMessage::CG_REQUEST_KING_REWARDS, [](Session& player) {
    List<KingRewardModelData> rewards;
    for (const auto& [name, silver] : PRIZES)
      if (!courtOf(player).taken.contains(std::to_string(silver)))
        rewards.push_back({std::to_string(silver), say(player, name), silver});
    player.send(GC_KING_REWARDS, {lordName(player, 0), KING_ICON, rewards});
  });
  server.on(PrizeCGMessage::CG_GET_KING_REWARD, [](Session& player, const Text& id) {
    // The id must match a prize before it is inserted, so unknown ids never enter the set. The
    // insertion succeeds only the first time, so a repeated request pays nothing, though it is
    // answered all the same.
    for (const auto& [name, silver] : PRIZES)
      if (id == std::to_string(silver) && courtOf(player).taken.insert(id).second)
        reward(player, {{CapitalType::SILVER, silver}});
    player.send(GC_GET_KING_REWARD_RESULT, {id});
  });
  server.on(CG_REQ_DAILY_PRIVILEGE, [](Session& player) {
    // Only the first row follows the player's state, with his name and the tokens he has left; the
    // counts of the others are fixed.
    player.send(
        GC_RESP_DALIY_PRIVILEGE,
        {{{2, say(player, "General | 大将军"), player.role().info.name, courtOf(player).tokensLeft, 3, 2, 2},
          {4, say(player, "King | 国王"), lordName(player, 0), 4, 5, 3, 3},
          {1, say(player, "Censor | 御史大夫"), lordName(player, 2), 0, 2, 1, 1},
          {3, say(player, "Chancellor | 丞相"), lordName(player, 1), 4, 4, 0, 2}}});
  });
  server.on(CG_REQUEST_COUNTRY_ANNOUNCEMENT, showNotice);
  server.on(CG_MODIFY_COUNTRY_ANNOUNCEMENT, [](Session& player, const Text& notice) {
    // Each change uses up one of the notices left. At 0 the new text is ignored, and the reply
    // shows the notice as it stands.
    if (Court& court = courtOf(player); court.noticesLeft > 0) {
      --court.noticesLeft;
      court.notice = notice;
    }
    showNotice(player);
  });
  server.on(CG_REQUEST_OFFICIAL_TOKEN,
            [](Session& player) { player.send(GC_OFFICIAL_TOKEN, {courtOf(player).tokensLeft}); });
  server.on(CG_PUBLISH_OFFICIAL_TOKEN, callToArms<MapFamily::Home>);
  server.on(CrossCGMessage::CG_REQUEST_CROSS_OFFICIAL_TOKEN, [](Session& player) {
    // This is the same count that the home map reports, so a token spent on either map is gone
    // from both.
    player.send(GC_CROSS_OFFICIAL_TOKEN_COUNT, {.count = courtOf(player).tokensLeft});
  });
  server.on(CrossCGMessage::CG_PUBLISH_CROSS_OFFICIAL_TOKEN, callToArms<MapFamily::Cross>);
}

}  // namespace practice
