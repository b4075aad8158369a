/*
 * A single flag in the role's features decides what these answers show and allow. Paying the food
 * or the petition sets it through help(), which then sends the marker and the reward panel anew.
 * Collecting the reward clears it, so the next entrance offers the task again. The marker also
 * goes out when a lord enters his home map.
 */
#include "game/net/message/peoplesentiment.h"
#include "practice/features/quests/quest/tasks.h"
#include "practice/features/quests/randomEvent/places.h"
#include "practice/server/realm.h"

// The people of the city next to the capital ask for help, and again at the next visit after their thanks.

namespace practice {
namespace {

using namespace PeoplesentimentCGMessage;
using namespace PeoplesentimentGCMessage;

constexpr i32 TIMED = 2;
const BonusInfoData COST{CapitalType::FOOD, 20'000};

List<BonusInfoData> thanks() {
  return {{CapitalType::GOLD, 20}, {CapitalType::SILVER, 30'000}, itemBonus(ItemId::PETITION)};
}

// The list starts with the capital itself, so place 1 is the first neighbour found; at() throws if
// the capital has none.
i32 cityInNeed(Session& player) { return citiesFromCapital(player).at(1); }
// Returns a reference into the role's features, so assigning to it changes what is kept for the
// role.
Value& isHelped(Session& player) { return player.role().features["peopleHelped"]; }
i32 stateOf(Session& player) { return isHelped(player).toBool() ? 1 : 0; }

void tellMarker(Session& player) {
  player.send(WorldGCMessage::GC_PEOPLE_SENTIMENT_CITY_STATE,
              {.events = {{TIMED, cityInNeed(player), 3600, stateOf(player)}}});
}

void showRewards(Session& player) {
  const char* words = stateOf(player) == 0
                          ? "The people of {0} wait for a hero to bring help. | {0}的百姓盼望武将前来相助。"
                          : "The people of {0} thank their lord. | {0}的百姓感念主公恩德。";
  player.send(GC_PEOPLE_SENTIMENT_REWARD_PANEL,
              {.b = thanks(),
               .desc = say(player, words, mapOf(player).nameOf(cityInNeed(player))),
               .city = cityInNeed(player),
               .state = stateOf(player)});
}

void showTask(Session& player) {
  // Once help has been given the entrance leads to the rewards, so the task cannot be paid for
  // twice.
  if (stateOf(player) != 0) return showRewards(player);
  player.send(GC_PEOPLE_SENTIMENT_TASK_PANEL,
              {.cityId = cityInNeed(player),
               .name = say(player, "The river has flooded | 河水泛滥"),
               .desc = say(player,
                           "My lord, the water has taken our harvest. Without help we shall not see the "
                           "spring. | 主公，大水冲毁了庄稼，若无赈济，百姓难熬此冬。"),
               .costType = COST.bonusType,
               .costValue = COST.bonusValue,
               .rewards = thanks()});
}

void help(Session& player, const BonusInfoData& cost) {
  // The state is tested before take(), so a repeated request costs nothing.
  if (stateOf(player) != 0 || !take(player, {cost})) return;
  // Set before the messages below, because the marker and the reward panel both read it through
  // stateOf().
  isHelped(player) = true;
  player.send(GC_PEOPLESENTIMENT_DONATE,
              {.message = say(player, "The people are fed. | 百姓已得赈济。"), .cityId = cityInNeed(player)});
  reportDeed(player, Deed::SettleEvent);
  tellMarker(player);
  showRewards(player);
}

}  // namespace

ANSWERS {
  server.on(CG_PEOPLE_SENTIMENT_ENTRANCE, showTask);
  server.on(CG_PEOPLESENTIMENT_CHALLENGE, showRewards);
  server.on(CG_PEOPLESENTIMENT_DONATE, [](Session& player) { help(player, COST); });
  server.on(CG_PEOPLE_SENTIMENT_USE_ITEM, [](Session& player) { help(player, itemBonus(ItemId::PETITION)); });
  server.on(CG_PEOPLE_SENTIMENT_REWARD, [](Session& player) {
    // Reads and clears the flag in one step: a second request finds it false and gives nothing.
    if (!std::exchange(isHelped(player), false).toBool()) return;
    give(player, thanks());
    player.send(GC_PEOPLE_SENTIMENT_EVENT_HAVE_DONE, {.cityId = cityInNeed(player)});
  });
  mapEntered().add(&server, [&server](Session& player, Map& map) {
    // The signal comes from a free function and not from this server, so the handler first checks
    // that the server's session for this role is the very one that entered.
    if (map.kind == MapKind::Home && server.sessionOf(player.role()) == &player) tellMarker(player);
  });
}

}  // namespace practice
