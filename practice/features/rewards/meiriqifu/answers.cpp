/*
 * Lets a player pick two of four goods, wait a minute and then collect them. The Prayer kept for
 * the player holds the picks, the time of the answer and the count of days, and its state is
 * worked out from these on each call. A prayer has to be accepted by CG_BLESS before
 * CG_BLESS_REWARD gives anything. The opening reward is claimed apart from this and stands in the
 * panel until it is taken.
 */
#include "engine/core/clock.h"
#include "game/net/message/bless.h"
#include "practice/features/rewards/common/ladders.h"
#include "practice/server/leaps.h"

namespace practice {
namespace {

using namespace BlessCGMessage;

constexpr i32 PICKS = 2, CYCLE = 7;
constexpr i64 WAIT = 60'000;  // this realm's heaven answers within the minute
const List<BonusInfoData> kOffer{{CapitalType::GOLD, 30},
                                 {CapitalType::SILVER, 30'000},
                                 {CapitalType::FOOD, 12'000},
                                 {CapitalType::WOOD, 12'000}};

struct Prayer {
  // Starts at 6, so the first accepted prayer makes it 7 and its claim also brings the rewards of
  // the cycle.
  i32 days = CYCLE - 1;
  List<i32> picks;  // places in the offer
  i64 answeredAt = 0;
  bool isClaimed = false;

  // 1 while nothing is picked, 2 while waiting or after the claim, 3 when the goods can be
  // collected.
  i32 state() const { return picks.empty() ? 1 : isClaimed || Clock::now() < answeredAt ? 2 : 3; }
};
Prayer& prayerOf(Session& player) { return kept<Prayer>(player, "prayer"); }

List<BonusInfoData> ofTheCycle() { return {richPrize(2), richPrize(4)}; }
List<BonusInfoData> ofTheOpening() { return {{CapitalType::GOLD, 50}}; }

void sendPanel(Session& player) {
  const Prayer& prayer = prayerOf(player);
  const bool isNew = !isClaimed(player, "prayerOpening", 1);
  // With picks 2 and 0 the order becomes 2, 0, 1, 3.
  List<i32> order = prayer.picks;  // what was picked stands first
  for (i32 id = 0; id < std::ssize(kOffer); ++id)
    if (!std::ranges::count(order, id)) order.push_back(id);
  List<BonusInfoData> offer;
  for (i32 id : order) {
    offer.push_back(kOffer[static_cast<std::size_t>(id)]);
    // The reordering means that a place in the list no longer tells which good it is, so the id
    // travels along with it.
    offer.back().extraInfo = "{\"id\":" + std::to_string(id) + "}";
  }
  player.send(BlessGCMessage::GC_BLESS_PANEL, {.state = prayer.state(),
                                               .days = prayer.days,
                                               .cycle = CYCLE,
                                               .hasFuncOpenReward = isNew,
                                               .bonuses = isNew ? ofTheOpening() : offer,
                                               .extraBonus = ofTheCycle(),
                                               .blessRewardTypes = PICKS});
}

}  // namespace

ANSWERS {
  server.on(CG_BLESS_PANEL, sendPanel);
  server.on(CG_BLESS_FUNC_OPEN_REWARD,
            [](Session& player) { claimOnce(player, "prayerOpening", 1, ofTheOpening()); });
  server.on(CG_BLESS, [](Session& player, const List<i32>& ids) {
    Prayer& prayer = prayerOf(player);
    const auto isOffered = [](i32 id) { return id >= 0 && id < std::ssize(kOffer); };
    // The size is tested before ids[0] and ids[1] are read. The ids come from the client, and
    // those accepted here later index kOffer without another check.
    if (prayer.picks.empty() && std::ssize(ids) == PICKS && ids[0] != ids[1] &&
        std::ranges::all_of(ids, isOffered)) {
      prayer.picks = ids;
      prayer.answeredAt = Clock::now() + WAIT;
      ++prayer.days;
    }
    // Sent for refused picks too, so the client is brought back to the true state.
    sendPanel(player);
  });
  server.on(CG_BLESS_REWARD, [](Session& player) {
    Prayer& prayer = prayerOf(player);
    // Turns away requests that come too early, and repeated ones as well, since isClaimed moves
    // the state back to 2.
    if (prayer.state() != 3) return;
    prayer.isClaimed = true;
    for (i32 id : prayer.picks) give(player, {kOffer[static_cast<std::size_t>(id)]});
    if (prayer.days == CYCLE) give(player, ofTheCycle());
  });
  clientLeapt().add(&server, [](Session& player, i64 ms) {
    // Moves the answer nearer by the length of the leap: one of 60000 ms ends a wait that has just
    // begun.
    if (player.isInGame()) prayerOf(player).answeredAt -= ms;
  });
  server.helps[77] = {
      "Pick what you pray for once a day, and come back for it after a minute. | "
      "每日可选择奖励祈福一次，一分钟后即可领取。",
      "Seven days of prayer also open the box. | 累计祈福七天还可开启宝箱。"};
}

}  // namespace practice
