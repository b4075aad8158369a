/*
 * Lets a player pick two rewards, wait a minute and collect them, with an extra chest at the end
 * of a seven-prayer cycle. A kept Prayer moves from MAY_PRAY to WAITING to ANSWERED, and prayerOf
 * starts the next one when a claimed prayer is no longer from today. Handlers must therefore fetch
 * it through prayerOf instead of reading the kept value. The field told holds the state last sent,
 * by which the watcher knows when the panel is out of date.
 */
#include "game/constant/game_func_type.h"
#include "game/net/message/bless.h"
#include "realm/features/rewards/common/ladders.h"
#include "realm/server/waiting.h"

namespace realm {
namespace {

using namespace BlessCGMessage;
using namespace PrayState;

constexpr i32 PICKS = 2, CYCLE = 7;
constexpr i32 WAIT = 60;  // seconds until the prayer is answered
// Positions in this list are the ids that the client sends and that picks stores, so reordering it
// would change what a pending prayer pays.
const List<BonusInfoData> OFFER{{CapitalType::GOLD, 30},
                                {CapitalType::SILVER, 30'000},
                                {CapitalType::FOOD, 12'000},
                                {CapitalType::WOOD, 12'000}};

struct Prayer {
  // Starting at 6 makes the very first prayer complete a cycle and bring the chest. The count then
  // goes from 7 to 0, and the next chest takes seven prayers.
  i32 days = CYCLE - 1;
  i32 day = 0;      // the player's day of the last prayer
  List<i32> picks;  // indexes in OFFER
  Wait answer;
  bool isClaimed = false;
  i32 told = MAY_PRAY;

  i32 state(Session& player) const {
    // A claimed prayer reads as WAITING again, which blocks both a second claim and a new prayer
    // until prayerOf resets it.
    return picks.empty() ? MAY_PRAY : isClaimed || !answer.isOver(player) ? WAITING : ANSWERED;
  }
};
// An answered prayer can be claimed on any later day.
Prayer& prayerOf(Session& player) {
  Prayer& prayer = kept<Prayer>(player, "prayer");
  // The day compared is that of the prayer, not of the claim. A prayer from day 4 claimed on day 5
  // is replaced at once, so the player may pray again on day 5. Only days survives the reset.
  if (prayer.isClaimed && prayer.day != today(player)) prayer = {.days = prayer.days % CYCLE};
  return prayer;
}

List<BonusInfoData> ofTheCycle() { return {richPrize(2), richPrize(4)}; }
List<BonusInfoData> ofTheOpening() { return {{CapitalType::GOLD, 50}}; }

void sendPanel(Session& player) {
  Prayer& prayer = prayerOf(player);
  prayer.told = prayer.state(player);
  const bool isNew = !isClaimed(player, "prayerOpening", 1);
  // Picks {2, 0} give the order 2, 0, 1, 3.
  List<i32> order = prayer.picks;  // the selected rewards come first
  for (i32 id = 0; id < std::ssize(OFFER); ++id)
    if (!std::ranges::count(order, id)) order.push_back(id);
  List<BonusInfoData> offer;
  for (i32 id : order) {
    offer.push_back(OFFER[id]);
    // Sorting the picks to the front breaks the link between position and id, so each entry
    // carries its own id.
    offer.back().extraInfo = "{\"id\":" + std::to_string(id) + "}";
  }
  player.send(BlessGCMessage::GC_BLESS_PANEL, {.state = prayer.told,
                                               .days = prayer.days,
                                               .cycle = CYCLE,
                                               .hasFuncOpenReward = isNew,
                                               .bonuses = isNew ? ofTheOpening() : offer,
                                               .extraBonus = ofTheCycle(),
                                               .blessRewardTypes = PICKS});
}

// Yields 1 both when a prayer can be made and when one can be collected, and 0 while it runs or
// after the claim.
const Waiting prayers{GameFuncType::QUICK_PRAY_FOR_BLESS,
                      [](Session& player) { return i32{prayerOf(player).state(player) != WAITING}; }};

}  // namespace

ANSWERS {
  server.on(CG_BLESS_PANEL, sendPanel);
  server.on(CG_BLESS_FUNC_OPEN_REWARD,
            [](Session& player) { claimOnce(player, "prayerOpening", 1, ofTheOpening()); });
  server.on(CG_BLESS, [](Session& player, const List<i32>& ids) {
    Prayer& prayer = prayerOf(player);
    const auto isOffered = [](i32 id) { return id >= 0 && id < std::ssize(OFFER); };
    // The size is tested before ids[0] and ids[1] are read. Picks must be two different, valid
    // positions, and a prayer already under way is not replaced. Anything else changes nothing and
    // just gets the current panel.
    if (prayer.picks.empty() && std::ssize(ids) == PICKS && ids[0] != ids[1] &&
        std::ranges::all_of(ids, isOffered)) {
      prayer.picks = ids;
      prayer.day = today(player);
      prayer.answer.set(player, WAIT);
      ++prayer.days;
    }
    sendPanel(player);
  });
  server.on(CG_BLESS_REWARD, [](Session& player) {
    Prayer& prayer = prayerOf(player);
    if (prayer.state(player) != ANSWERED) return;
    // Set before the rewards go out, so a further request finds the prayer WAITING and stops at
    // the state test.
    prayer.isClaimed = true;
    List<BonusInfoData> granted;
    for (i32 id : prayer.picks) granted.push_back(OFFER[id]);
    if (prayer.days == CYCLE) std::ranges::copy(ofTheCycle(), std::back_inserter(granted));
    reward(player, granted);
  });
  // Updates the panel when the prayer has been answered.
  watch(server, [](Session& player) {
    // Fetching the prayer may reset it, which also sets told back to MAY_PRAY. sendPanel updates
    // told, so the panel goes out once per answer and not on each run of the watcher.
    const Prayer& prayer = prayerOf(player);
    if (prayer.told == WAITING && prayer.state(player) != WAITING) sendPanel(player);
  });
  server.helps[77] = {
      "Pick what you pray for once a day, and come back for it after a minute. | "
      "每日可选择奖励祈福一次，一分钟后即可领取。",
      "Seven days of prayer also open the chest. | 累计祈福七天还可开启宝箱。"};
}

}  // namespace realm
