/*
 * Counts player actions twice, as a total and for the current day, and signals after both are
 * updated, so that listeners read the new numbers.
 */
#include "realm/server/deeds.h"

#include "realm/server/phases.h"

namespace realm {
namespace {

// The key holds the enum's number, such as "deed3" for RecruitHero, so reordering Deed would mix
// up stored totals.
Value& counter(Session& player, Deed deed) {
  return player.role().features["deed" + std::to_string(static_cast<int>(deed))];
}

i32& counterOfToday(Session& player, Deed deed) {
  return keptToday<std::map<Deed, i32>>(player, "deedsToday")[deed];
}

}  // namespace

void reportDeed(Session& player, Deed deed, i32 count) {
  counter(player, deed) = deedsOf(player, deed) + count;
  counterOfToday(player, deed) += count;
  deedReported()(player);
}

void forgetDeeds(Session& player, std::initializer_list<Deed> deeds) {
  for (Deed deed : deeds) counter(player, deed) = 0;
}

i32 deedsOf(Session& player, Deed deed) { return counter(player, deed).toInt(); }

i32 deedsToday(Session& player, Deed deed) { return counterOfToday(player, deed); }

Signal<Session&>& deedReported() {
  static Signal<Session&> signal;
  return signal;
}

}  // namespace realm
