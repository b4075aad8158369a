// The feeding event: each jar of liquor gives the selected hero experience, and five jars fill a chest.
#include "game/constant/consume_type.h"
#include "game/constant/window_type.h"
#include "game/net/message/intention_challenges.h"
#include "realm/features/events/excitingActivity/activities.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/belongings.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace IntentionCGMessage;
using namespace IntentionGCMessage;

// Three rounds of five jars make 15 feeds in all. The first two are free, and each later one costs
// PRICE.
constexpr i32 PER_ROUND = 5, ROUNDS = 3, FREE_FEEDS = 2, PRICE = 10, EXP = 500, LIQUOR = 9720;

// feeds counts the jars of the current round only. round starts at 1 and becomes 4 when the last
// chest has been claimed. hero is 0 until the player chooses one.
struct Feast {
  i32 round = 1, feeds = 0, jars = 20, hero = 0;
  // In round 2 with 3 feeds this gives 5 + 3 = 8. A full round 1 and an empty round 2 both give 5,
  // so the free feeds do not come back with a new round.
  i32 fed() const { return (round - 1) * PER_ROUND + feeds; }
  bool isFull() const { return feeds >= PER_ROUND; }
  bool isOver() const { return round > ROUNDS; }
};
Feast& feastOf(Session& player) { return kept<Feast>(player, "feast"); }
i32 priceOf(Session& player) {
  const Feast& feast = feastOf(player);
  // No price when the round is full, because no further jar is possible.
  return feast.fed() < FREE_FEEDS || feast.isFull() ? 0 : PRICE;
}

void sendPanel(Session& player) {
  const Feast& feast = feastOf(player);
  // No hero may be chosen yet, or the id may be unknown. data is then empty, and the hero fields
  // below are sent as 0 or empty text.
  const Hero* hero = findHero(player.role(), feast.hero);
  const auto data = hero ? dataOf(player, *hero) : Ref<HeroData>();
  // The round is capped because it is 4 after the end, while the panel has only three rounds.
  player.send(GC_FEED_ARMY_PANEL, {.intentionID = Activity::INSTANCE,
                                   .leftTime = Activity::secondsLeft(player),
                                   .state = feast.isOver()   ? FeastState::STATE_FINISHED
                                            : feast.isFull() ? FeastState::STATE_REWARD
                                                             : FeastState::STATE_IN_PROGRESS,
                                   .round = std::min(feast.round, ROUNDS),
                                   .feedTimes = feast.feeds,
                                   .maxFeedTimes = PER_ROUND,
                                   .itemName = say(player, "Bamboo liquor | 竹叶青"),
                                   .itemCount = feast.jars,
                                   .itemIcon = LIQUOR,
                                   .price = 1,
                                   .gold = priceOf(player),
                                   .heroId = feast.hero,
                                   .headIconID = data ? data->headIconID : 0,
                                   .level = data ? data->level : 0,
                                   .exp = data ? static_cast<i32>(data->currentExp) : 0,
                                   .name = data ? data->name : Text(),
                                   .chestDesc = say(player, "For every full round | 犒劳满一轮可得"),
                                   .maxExp = data ? static_cast<i32>(data->expMax) : 0,
                                   .chestCount = feast.isFull() && !feast.isOver()});
}

// Works for heroes that the player owns, so hired is fixed. A hero counts as fully grown at the
// level of the lord.
FeedArmyHeroInfoData describe(Session& player, const Hero& hero) {
  const auto data = dataOf(player, hero);
  return {.heroID = data->heroID,
          .name = data->name,
          .level = data->level,
          .headIconID = data->headIconID,
          .quality = data->quality,
          .hired = 1,
          .isMax = data->level >= levelOf(player)};
}

void feed(Session& player) {
  Feast& feast = feastOf(player);
  Hero* hero = findHero(player.role(), feast.hero);
  // Both messages explain a feed that is about to fail. With no jars left or after the last round,
  // the player gets only the panel.
  if (feast.isFull())
    tell(player, "Open the chest of this round first. | 请先开启本轮宝箱。");
  else if (!hero)
    tell(player, "Choose a hero to feed. | 请先选择武将。");
  if (hero && feast.jars > 0 && !feast.isFull() && !feast.isOver()) {
    // The third jar of each round counts five times and gives 2500 experience, so a full round
    // gives 4 * 500 + 2500 = 4500. This must be read before feeds is raised.
    const i32 multiple = feast.feeds == 2 ? 5 : 1;
    --feast.jars;
    ++feast.feeds;
    giveHeroExp(player, *hero, EXP * multiple);
    player.send(GC_FEED_ARMY_FEED_NOTICE, {.multiple = multiple, .exp = EXP * multiple});
  }
  sendPanel(player);
}

// Has no ladder, so the hub shows it with a button, and that button sends the panel.
const RunningActivity feeding{
    {.type = WindowType::WINDOW_FEED_ARMY,
     .name = "Feast for the Army | 犒赏三军",
     .desc = "Feed your heroes with good liquor: they grow, and every round ends with a chest. | "
             "以美酒犒赏武将，提升经验，每轮还可获得宝箱。",
     .enter = sendPanel}};

}  // namespace

ANSWERS {
  server.on(CG_FEED_ARMY_FEED, [](Session& player) {
    // This request feeds only when no price is due; paid feeds come through the sale below. A full
    // round also has price 0, so feed can then tell the player to open the chest.
    if (priceOf(player) == 0) feed(player);
  });
  server.sells(ConsumeType::FEED_ARMY_FEED, PRICE, feed);
  server.on(CG_FEED_ARMY_HERO_LIST, [](Session& player) {
    Of<GC_FEED_ARMY_HERO_LIST> list{.intentionID = Activity::INSTANCE};
    const List<Hero*> fighting = fightingHeroes(player.role());
    // Fighting heroes are found by address, so the loop must use references. A copy of a hero
    // would match none of the pointers and land in the second list.
    for (const Hero& hero : player.role().heroes)
      (std::ranges::count(fighting, &hero) > 0 ? list.firstHeros : list.secondHeros)
          .push_back(describe(player, hero));
    player.send(GC_FEED_ARMY_HERO_LIST, list);
  });
  server.on(CG_FEED_ARMY_HERO_SET, [](Session& player, i32, i32 hero) {
    // The id is stored as it comes. sendPanel and feed look the hero up each time and handle one
    // that is not found.
    feastOf(player).hero = hero;
    sendPanel(player);
  });
  server.on(CG_FEED_ARMY_OPEN_CHEST, [](Session& player) {
    // Opening the chest only shows what is inside. The prizes are given by the next request, which
    // must build the same list.
    const Feast& feast = feastOf(player);
    if (feast.isFull() && !feast.isOver())
      player.send(GC_FEED_ARMY_DRAW_ROUND_REWARD,
                  {Activity::INSTANCE, {richPrize(feast.round), plainPrize(feast.round)}});
  });
  server.on(CG_FEED_ARMY_DRAW_ROUND_REWARD, [](Session& player) {
    Feast& feast = feastOf(player);
    // Without this test a claim could skip the rest of a round that is not full.
    if (!feast.isFull() || feast.isOver()) return;
    // The round number marks the claim and selects the prizes, so this must come before the round
    // is raised.
    claimOnce(player, "feastRounds", feast.round, {richPrize(feast.round), plainPrize(feast.round)});
    ++feast.round;
    // round and feeds change together. With the old feeds the new round would be full from the
    // start.
    feast.feeds = 0;
    sendPanel(player);
  });
  server.helps[52] = {
      "Choose a hero to feed. Sometimes one feed counts several times. | "
      "选择武将犒劳，有几率获得多倍经验。",
      "A full bar opens the chest of the round. | 进度满后可开启本轮宝箱。"};
}

}  // namespace realm
