// Calls to arms. A player receives two when entering the game, and two more on the map. Accepting one moves
// the player's heroes to the city at once.
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/activity.h"
#include "game/net/message/cross.h"
#include "game/net/message/official.h"
#include "game/net/message/personaltoken.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

constexpr i32 LIFE = 1800, BONUS = 800;

// The id of a call is the id of its city.
using namespace Cities;

struct Calls {
  Wait onMap = {}, toEvents = {};  // until the calls expire
  bool areOnMap = false, areToEvents = false;
};
Calls& callsOf(Session& player) { return kept<Calls>(player, "calls"); }

template <class Token>
Token callTo(const Map& map, i32 cityId) {
  return {.tokenID = cityId,
          .tokenLeftTimeInSeconds = LIFE,
          .bonus = BONUS,
          .cityID = cityId,
          .cityName = map.nameOf(cityId)};
}

// Returns the first foreign city at the border of the player's side. The call to it is repeated at each visit
// to the map, until the player accepts it.
i32 borderOf(Session& player, const Map& map) {
  const i32 own = sideOf(player, map);
  for (const auto& [id, city] : map.cities) {
    const bool isFree = city.country != own && city.unlocked && std::ranges::count(map.capitals, id) == 0;
    if (isFree && std::ranges::any_of(map.files->neighbours(id),
                                      [&](i32 near) { return map.cities.at(near).country == own; }))
      return id;
  }
  return 0;
}
Text answeredOn(const Map& map) { return "answeredOn" + std::to_string(static_cast<int>(map.kind)); }

void callAbroad(Session& player, const Map& map) {
  const i32 cityId = player.role().features[answeredOn(map)] ? 0 : borderOf(player, map);
  Of<CrossGCMessage::GC_CROSS_OFFICIAL_TOKEN_LIST> official;
  Of<PersonaltokenGCMessage::GC_PERSONAL_TOKEN_LIST> personal{.isCross = 1};
  if (cityId) {
    official.tokens = {callTo<OfficialTokenData>(map, cityId)};
    official.tokens[0].publisherOfficialName = say(player, "Marshal | 大将军");
    official.tokens[0].publisherPlayerName = say(player, "Iron Tang | 唐铁衣");
    personal.tokens = {callTo<PersonalTokenData>(map, cityId)};
    personal.tokens[0].publisherPlayerName = say(player, "Shen Yue | 沈月");
  }
  player.send(CrossGCMessage::GC_CROSS_OFFICIAL_TOKEN_LIST, official);
  player.send(PersonaltokenGCMessage::GC_PERSONAL_TOKEN_LIST, personal);
}

void callToArms(Session& player, Map& map) {
  if (map.family() == MapFamily::Cross) return callAbroad(player, map);
  // A player who has not unlocked the country functions receives no calls.
  if (map.kind != MapKind::Home || !isOpen(player.role(), GameFuncType::COUNTRY)) return;
  if (std::exchange(player.role().features["calledToArms"], true)) return;
  auto official = callTo<OfficialTokenData>(map, JIANGXIA);
  official.publisherOfficialName = say(player, "Army Inspector | 监军");
  official.publisherPlayerName = say(player, "Old Huang | 老黄");
  player.send(OfficialGCMessage::GC_NEW_OFFICIAL_TOKEN, {.token = official});
  auto personal = callTo<PersonalTokenData>(map, XIANGYANG);
  personal.publisherPlayerName = say(player, "Swift Lin | 林如风");
  player.send(PersonaltokenGCMessage::GC_NEW_PERSONAL_TOKEN, {.token = personal});
  callsOf(player).onMap.set(player, LIFE);
  callsOf(player).areOnMap = true;
}

// Calls to events are shown next to the mail until the player answers them.
constexpr char KINGS_CALL[] = "kingsCall", RISING[] = "rising";
auto unanswered(const char* call, i32 function) {
  return [=](Session& player) {
    return isOpen(player.role(), function) && player.role().features[call] ? 1 : 0;
  };
}
constexpr i32 KINGS_ENTRY = GameFuncType::QUICK_TRIBE_TOKEN, RISING_ENTRY = GameFuncType::TAOFA_TOKEN;
const Waiting kingsCall{KINGS_ENTRY, unanswered(KINGS_CALL, KINGS_ENTRY), Waiting::Comes};
const Waiting rising{RISING_ENTRY, unanswered(RISING, RISING_ENTRY), Waiting::Comes};

void callToEvents(Session& player) {
  const Map& map = mapOf(player);
  player.role().features["calledToArms"] = false;
  if (map.cities.empty()) return;
  for (const char* call : {KINGS_CALL, RISING}) player.role().features[call] = true;
  player.send(ActivityGCMessage::GC_BARBARIAN_KING_TOKEN_LIST,
              {.tokens = {callTo<BarbarianKingTokenInfoData>(map, WAN)}});
  player.send(ActivityGCMessage::GC_HUANGJIN_INSURRECTION_TOKEN_LIST,
              {.tokens = {callTo<BarbarianKingTokenInfoData>(map, LUOYANG)}});
  callsOf(player).toEvents.set(player, LIFE);
  callsOf(player).areToEvents = true;
}

void withdrawLate(Session& player) {
  Calls& calls = callsOf(player);
  if (calls.areOnMap && calls.onMap.isOver(player)) {
    calls.areOnMap = false;
    player.send(OfficialGCMessage::GC_OFFICIAL_TOKEN_EXPIRED, {.tokenID = JIANGXIA});
    player.send(PersonaltokenGCMessage::GC_PERSONAL_TOKEN_EXPIRED, {.tokenID = XIANGYANG});
  }
  if (calls.areToEvents && calls.toEvents.isOver(player)) {
    calls.areToEvents = false;
    for (const char* call : {KINGS_CALL, RISING}) player.role().features[call] = false;
    player.send(ActivityGCMessage::GC_BARBARIAN_KING_TOKEN_LIST, {});
    player.send(ActivityGCMessage::GC_HUANGJIN_INSURRECTION_TOKEN_LIST, {});
  }
}

void answerOn(Map& map, Session& player, i32 cityId, const List<i32>& heroIds) {
  if (!map.cities.contains(cityId)) return;
  i32 food = 0;
  for (i32 heroId : heroIds) {
    Hero* hero = findHero(player.role(), heroId);
    if (!hero || hero->state & BattleType::SOLDIER_STATE_BATTLE) continue;
    const i32 from = cityOf(map, *hero);
    placeHero(player, map, *hero, cityId);
    heroArrived()(player, map, *hero, from);
    food += BONUS;
  }
  giveCurrency(player, CapitalType::FOOD, food);
  tell(player, "Your heroes have reached {0}: {1} food. | 武将已抵达{0}，获得粮食{1}", map.nameOf(cityId),
       food);
}

void answer(Session& player, i32 cityId, const List<i32>& heroIds) {
  answerOn(mapOf(player), player, cityId, heroIds);
}
void answerAbroad(Session& player, i32 cityId, const List<i32>& heroIds) {
  Map& map = mapOf(player, MapFamily::Cross);
  player.role().features[answeredOn(map)] = true;
  answerOn(map, player, cityId, heroIds);
}

}  // namespace

ANSWERS {
  mapEntered().add(&server, [](Session& player, Map& map) { callToArms(player, map); });
  server.entered.add(&server, [](Session& player) { callToEvents(player); });
  watch(server, withdrawLate);
  server.on(OfficialCGMessage::CG_RECEIVE_OFFICIAL_TOKEN, answer);
  server.on(CrossCGMessage::CG_RECEIVE_CROSS_OFFICIAL_TOKEN, answerAbroad);
  server.on(PersonaltokenCGMessage::CG_RECEIVE_PERSONAL_TOKEN,
            [](Session& player, i32 token, const List<i32>& heroIds, i8 isCross) {
              (isCross ? answerAbroad : answer)(player, token, heroIds);
            });
  server.on(ActivityCGMessage::CG_RECEIVE_BARBARIAN_KING_TOKEN,
            [](Session& player, i32 token, const List<i32>& heroIds) {
              answer(player, token, heroIds);
              player.role().features[KINGS_CALL] = false;
              player.send(ActivityGCMessage::GC_BARBARIAN_KING_TOKEN_LIST, {});
            });
  server.on(ActivityCGMessage::CG_RECEIVE_HUANGJIN_INSURRECTION_TOKEN,
            [](Session& player, i32 token, const List<i32>& heroIds) {
              answer(player, token, heroIds);
              player.role().features[RISING] = false;
              player.send(ActivityGCMessage::GC_HUANGJIN_INSURRECTION_TOKEN_LIST, {});
            });
}

}  // namespace realm
