/*
 * Lets the player answer a city's request with food or a petition and then collect the city's
 * thanks. Everything turns on the state in Need: help moves it from NO_REWARD to CAN_RECIEVE,
 * collecting moves it to RECIEVED, and askAgain moves it back when a new hour begins. The panels
 * and the map marker are chosen by this state.
 */
#include "game/net/message/peoplesentiment.h"
#include "realm/features/quests/randomEvent/places.h"
#include "realm/server/phases.h"
#include "realm/server/realm.h"
#include "realm/server/tasks.h"

// An hourly request for help from the city next to the capital.

namespace realm {
namespace {

using namespace PeoplesentimentCGMessage;
using namespace PeoplesentimentGCMessage;
using namespace SentimentReward;

const BonusInfoData COST{CapitalType::FOOD, 20'000};

// The petition among the thanks can pay for a later request, since help accepts it in place of
// food.
List<BonusInfoData> thanks() {
  return {{CapitalType::GOLD, 20}, {CapitalType::SILVER, 30'000}, itemBonus(ItemId::PETITION)};
}

// Takes the second city of the list. It is looked up at each call and not kept in Need.
i32 cityInNeed(Session& player) { return citiesFromCapital(player).at(1); }
struct Need {
  Period hour{3600};
  i32 state = REWARD_STATE_NO_REWARD;
};
Need& needOf(Session& player) { return kept<Need>(player, "peopleInNeed"); }
i32 stateOf(Session& player) { return needOf(player).state; }

void tellMarker(Session& player) {
  // A request whose thanks have been collected has no marker to update; the client has been told
  // with GC_PEOPLE_SENTIMENT_EVENT_HAVE_DONE.
  if (stateOf(player) != REWARD_STATE_RECIEVED)
    player.send(WorldGCMessage::GC_PEOPLE_SENTIMENT_CITY_STATE,
                {.events = {{.eventType = SentimentEvent::TIMED,
                             .cityId = cityInNeed(player),
                             .countDown = needOf(player).hour.left(player),
                             .rewardState = stateOf(player)}}});
}

void askAgain(Session& player) {
  if (!needOf(player).hour.isNew(player)) return;
  // Only a collected request starts over. One that has been paid for but not collected stays as it
  // is, so the thanks are not lost with the hour.
  if (stateOf(player) == REWARD_STATE_RECIEVED) needOf(player).state = REWARD_STATE_NO_REWARD;
  tellMarker(player);
}

void showRewards(Session& player) {
  const char* words = stateOf(player) == REWARD_STATE_NO_REWARD
                          ? "The people of {0} wait for a hero to bring help. | {0}的百姓盼望武将前来相助。"
                          : "The people of {0} thank their lord. | {0}的百姓感念主公恩德。";
  player.send(GC_PEOPLE_SENTIMENT_REWARD_PANEL,
              {.b = thanks(),
               .desc = say(player, words, mapOf(player).nameOf(cityInNeed(player))),
               .city = cityInNeed(player),
               .state = stateOf(player)});
}

void showTask(Session& player) {
  if (stateOf(player) != REWARD_STATE_NO_REWARD) return showRewards(player);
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
  if (stateOf(player) != REWARD_STATE_NO_REWARD)
    return tell(player, "Nobody needs help right now. | 目前无人求助。");
  if (!take(player, {cost})) return;
  // Changed only after the payment has succeeded, and before the messages, because tellMarker and
  // showRewards read it.
  needOf(player).state = REWARD_STATE_CAN_RECIEVE;
  player.send(GC_PEOPLESENTIMENT_DONATE,
              {.message = say(player, "The people are fed. | 百姓已得赈济。"), .cityId = cityInNeed(player)});
  // This deed also counts for other task lists, such as Guardian in the hall of honor and Peace on
  // the Roads among the main quests.
  reportDeed(player, Deed::SettleEvent);
  tellMarker(player);
  showRewards(player);
}

}  // namespace

ANSWERS {
  watch(server, askAgain);
  server.on(CG_PEOPLE_SENTIMENT_ENTRANCE, showTask);
  server.on(CG_PEOPLESENTIMENT_CHALLENGE, showRewards);
  server.on(CG_PEOPLESENTIMENT_DONATE, [](Session& player) { help(player, COST); });
  server.on(CG_PEOPLE_SENTIMENT_USE_ITEM, [](Session& player) { help(player, itemBonus(ItemId::PETITION)); });
  server.on(CG_PEOPLE_SENTIMENT_REWARD, [](Session& player) {
    if (stateOf(player) != REWARD_STATE_CAN_RECIEVE) return;
    // Changed before the reward is given, so that a repeated request stops at the test above.
    needOf(player).state = REWARD_STATE_RECIEVED;
    reward(player, thanks());
    player.send(GC_PEOPLE_SENTIMENT_EVENT_HAVE_DONE, {.cityId = cityInNeed(player)});
  });
  mapEntered().add(&server, [&server](Session& player, Map& map) {
    // The event is not a member of this server, so the handler makes sure that the server's
    // session for this role is the one that entered.
    if (map.kind == MapKind::Home && server.sessionOf(player.role()) == &player) tellMarker(player);
  });
}

}  // namespace realm
