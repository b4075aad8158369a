// Calls to arms. Each day brings the player two calls to events, and two more on the map. Accepting one moves
// the player's heroes to the city at once.
#include "game/constant/game_func_type.h"
#include "game/model/capital_type.h"
#include "game/net/message/activity.h"
#include "game/net/message/cross.h"
#include "game/net/message/official.h"
#include "game/net/message/personaltoken.h"
#include "realm/features/world/map/maps.h"
#include "realm/server/belongings.h"
#include "realm/server/deeds.h"
#include "realm/server/heroes.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/waiting.h"
#include "realm/server/words.h"

namespace realm {
namespace {

// LIFE is in seconds, half an hour. BONUS is the food that a call promises and that each hero who
// follows it brings.
constexpr i32 LIFE = 1800, BONUS = 800;

// The id of a call is the id of its city.
using namespace Cities;

// An own city counts as well while there is fighting in it. The test for the city comes first
// because at() throws for an unknown one.
bool hasEnemies(Session& player, i32 cityId) {
  const Map& map = mapOf(player);
  return map.cities.contains(cityId) && (map.cities.at(cityId).fighting || !isOwn(player, map, cityId));
}

// One call that comes again day after day. comes() opens it, and either an answer or expires()
// closes it. The city stays known after that, so the message about the end can still name it.
struct Call {
  bool comes(Session& player) {  // once a day, and never before the last one has gone
    // The day is marked only once the last call has gone. A call still open when the day changes
    // therefore delays the next one but does not cost it. The day is also used up when no city is
    // found.
    if (secondsLeft(player) > 0 || std::exchange(day, today(player)) == today(player)) return false;
    // The city of the last call is kept as long as there are enemies in it. If nextConquest()
    // finds none either, the id is 0 and the call stays closed.
    if (!hasEnemies(player, cityId)) cityId = nextConquest(player);
    isOpen = cityId != 0;
    isTold = false;
    time.set(player, LIFE);
    return isOpen;
  }
  i32 secondsLeft(Session& player) const { return isOpen ? time.left(player) : 0; }
  bool expires(Session& player) {
    // The exchange comes last and closes the call, so the end is reported once. A call also ends
    // before its time when its city has no enemies left.
    return isOpen && (time.isOver(player) || !hasEnemies(player, cityId)) && std::exchange(isOpen, false);
  }

  i32 cityId = 0;
  i32 day = -1;         // on which it came last
  bool isOpen = false;  // not answered yet
  bool isTold = false;  // since the last login
  Wait time = {};
};
// These cities are only the first choice: comes() replaces one that has no enemies.
struct Calls {
  Call official{JIANGXIA}, personal{XIANGYANG}, king{WAN}, rising{LUOYANG};
};
Calls& callsOf(Session& player) { return kept<Calls>(player, "calls"); }

// Works for each token type that has these fields. The publisher's names differ between the types,
// so the callers fill them in.
template <class Token>
Token callTo(const Map& map, i32 cityId, i32 secondsLeft = LIFE) {
  return {.tokenID = cityId,
          .tokenLeftTimeInSeconds = secondsLeft,
          .bonus = BONUS,
          .cityID = cityId,
          .cityName = map.nameOf(cityId)};
}

// Returns the first foreign city at the border of the player's side. The call to it is repeated at each visit
// to the map, until the player accepts it.
i32 borderOf(Session& player, const Map& map) {
  const i32 own = sideOf(player, map);
  for (const auto& [id, city] : map.cities) {
    // A capital is never called to, nor is a city that is still locked. The neighbours are looked
    // up with at(), so each one must be among the map's cities.
    const bool isFree = city.country != own && city.unlocked && std::ranges::count(map.capitals, id) == 0;
    if (isFree && std::ranges::any_of(map.files->neighbours(id),
                                      [&](i32 near) { return map.cities.at(near).country == own; }))
      return id;
  }
  return 0;
}
// The key holds the kind of map, so an answer on one map does not silence the call on another.
Text answeredOn(const Map& map) { return "answeredOn" + std::to_string(static_cast<int>(map.kind)); }

// No Call stands behind these tokens: each visit makes them anew with the full LIFE. Without a
// city both lists are sent empty.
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
  Calls& calls = callsOf(player);
  // Lets the day's call come first, then says whether to send it. isTold is set only if time is
  // left, so entering the map twice sends a call once.
  const auto isToBeTold = [&](Call& call) {
    call.comes(player);
    return call.secondsLeft(player) > 0 && !std::exchange(call.isTold, true);
  };
  if (isToBeTold(calls.official)) {
    // The time left is sent rather than LIFE, because after a new login the call may have been
    // running for a while.
    auto official = callTo<OfficialTokenData>(map, calls.official.cityId, calls.official.secondsLeft(player));
    official.publisherOfficialName = say(player, "Army Inspector | 监军");
    official.publisherPlayerName = say(player, "Old Huang | 老黄");
    player.send(OfficialGCMessage::GC_NEW_OFFICIAL_TOKEN, {.token = official});
  }
  if (isToBeTold(calls.personal)) {
    auto personal = callTo<PersonalTokenData>(map, calls.personal.cityId, calls.personal.secondsLeft(player));
    personal.publisherPlayerName = say(player, "Swift Lin | 林如风");
    player.send(PersonaltokenGCMessage::GC_NEW_PERSONAL_TOKEN, {.token = personal});
  }
}

// Calls to events are shown next to the mail until the player answers them.
auto isUnanswered(Call Calls::*call, i32 function) {
  return [=](Session& player) {
    return isOpen(player.role(), function) && (callsOf(player).*call).isOpen ? 1 : 0;
  };
}
constexpr i32 KINGS_ENTRY = GameFuncType::QUICK_TRIBE_TOKEN, RISING_ENTRY = GameFuncType::TAOFA_TOKEN;
const Waiting kingsCall{KINGS_ENTRY, isUnanswered(&Calls::king, KINGS_ENTRY), Waiting::Comes};
const Waiting rising{RISING_ENTRY, isUnanswered(&Calls::rising, RISING_ENTRY), Waiting::Comes};

// A call that is over gives an empty list, and the client learns from it that there is none.
void tellEvent(Session& player, const Call& call, const auto& list) {
  List<BarbarianKingTokenInfoData> tokens;
  if (const i32 left = call.secondsLeft(player); left > 0)
    tokens = {callTo<BarbarianKingTokenInfoData>(mapOf(player), call.cityId, left)};
  player.send(list, {.tokens = tokens});
}
void tellEvents(Session& player) {
  using namespace ActivityGCMessage;
  tellEvent(player, callsOf(player).king, GC_BARBARIAN_KING_TOKEN_LIST);
  tellEvent(player, callsOf(player).rising, GC_HUANGJIN_INSURRECTION_TOKEN_LIST);
}

// Returns whether a call has come or expired.
bool callToEvents(Session& player) {
  Calls& calls = callsOf(player);
  bool hasChanged = false;
  for (auto [call, entry] : {std::pair{&calls.king, KINGS_ENTRY}, {&calls.rising, RISING_ENTRY}}) {
    // The old call is closed before the new one may come, so both can happen in one pass. The
    // operator |= does not stop early: the second call is checked even if the first has changed. A
    // locked function gets no new call, but an open one still expires.
    hasChanged |= call->expires(player);
    hasChanged |= isOpen(player.role(), entry) && call->comes(player);
  }
  return hasChanged;
}

// After a login the client knows none of the calls that are still open.
void repeatCalls(Session& player) {
  // The official and the personal call go out again at the next entry to the home map. Those to
  // events are sent here at once, changed or not, which is why the result of callToEvents() is not
  // needed.
  callsOf(player).official.isTold = callsOf(player).personal.isTold = false;
  callToEvents(player);
  tellEvents(player);
}

// Reports what has ended while the player is in the game. For events the whole lists are sent
// again, for the other two only the id of the expired call. New ones of those two come with an
// entry to the map, not here.
void follow(Session& player) {
  if (callToEvents(player)) tellEvents(player);
  Calls& calls = callsOf(player);
  if (calls.official.expires(player))
    player.send(OfficialGCMessage::GC_OFFICIAL_TOKEN_EXPIRED, {.tokenID = calls.official.cityId});
  if (calls.personal.expires(player))
    player.send(PersonaltokenGCMessage::GC_PERSONAL_TOKEN_EXPIRED, {.tokenID = calls.personal.cityId});
}

// Moves the heroes to the city without a march and pays for those who went. Of three heroes, one
// of them in battle, two arrive and bring 1600 food.
void answerOn(Map& map, Session& player, i32 cityId, const List<i32>& heroIds) {
  if (!map.cities.contains(cityId)) return;
  i32 food = 0;
  for (i32 heroId : heroIds) {
    Hero* hero = findHero(player.role(), heroId);
    if (!hero || hero->state & BattleType::SOLDIER_STATE_BATTLE) continue;
    // try_emplace() leaves the place of a hero who is already on this map as it is; a newcomer
    // starts from the capital, so cityOf() below has an answer.
    if (map.kind != MapKind::Home)  // he may never have been there
      map.heroCities.try_emplace(heroId, capitalOf(player, map));
    // The old city must be read before placeHero() changes it, since those who hear of the arrival
    // get both.
    const i32 from = cityOf(map, *hero);
    placeHero(player, map, *hero, cityId);
    heroArrived()(player, map, *hero, from);
    reportDeed(player, Deed::MarchOnMap);
    food += BONUS;
  }
  giveCurrency(player, CapitalType::FOOD, food);
  tell(player, "Your heroes have reached {0}: food +{1}. | 武将已抵达{0}，获得粮食{1}", map.nameOf(cityId),
       food);
}

void answer(Session& player, i32 cityId, const List<i32>& heroIds) {
  answerOn(mapOf(player), player, cityId, heroIds);
}
void answerEvent(Session& player, Call& call, i32 cityId, const List<i32>& heroIds) {
  // The exchange closes the call with its first answer, so a second one finds it over and moves
  // nobody. The lists follow in both cases and take the call off the client's screen.
  if (std::exchange(call.isOpen, false))
    answer(player, cityId, heroIds);
  else
    tell(player, "This call is over. | 该令已失效。");
  tellEvents(player);
}
void answerAbroad(Session& player, i32 cityId, const List<i32>& heroIds) {
  Map& map = mapOf(player, MapFamily::Cross);
  // From now on callAbroad() sends empty lists for this kind of map.
  player.role().features[answeredOn(map)] = true;
  answerOn(map, player, cityId, heroIds);
}

}  // namespace

ANSWERS {
  mapEntered().add(&server, [](Session& player, Map& map) { callToArms(player, map); });
  server.entered.add(&server, repeatCalls);
  watch(server, follow);
  server.on(OfficialCGMessage::CG_RECEIVE_OFFICIAL_TOKEN,
            [](Session& player, i32 token, const List<i32>& heroIds) {
              // Only the token of the present call closes it. Once closed, it no longer expires,
              // so follow() sends no message about its end.
              if (Call& call = callsOf(player).official; token == call.cityId) call.isOpen = false;
              answer(player, token, heroIds);
            });
  server.on(CrossCGMessage::CG_RECEIVE_CROSS_OFFICIAL_TOKEN, answerAbroad);
  server.on(PersonaltokenCGMessage::CG_RECEIVE_PERSONAL_TOKEN,
            [](Session& player, i32 token, const List<i32>& heroIds, i8 isCross) {
              // Personal tokens from both kinds of map come in one message, and this flag tells
              // them apart.
              if (isCross) return answerAbroad(player, token, heroIds);
              if (Call& call = callsOf(player).personal; token == call.cityId) call.isOpen = false;
              answer(player, token, heroIds);
            });
  server.on(ActivityCGMessage::CG_RECEIVE_BARBARIAN_KING_TOKEN,
            [](Session& player, i32 token, const List<i32>& heroIds) {
              answerEvent(player, callsOf(player).king, token, heroIds);
            });
  server.on(ActivityCGMessage::CG_RECEIVE_HUANGJIN_INSURRECTION_TOKEN,
            [](Session& player, i32 token, const List<i32>& heroIds) {
              answerEvent(player, callsOf(player).rising, token, heroIds);
            });
}

}  // namespace realm
