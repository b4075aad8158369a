/*
 * Counts deeds of each kind in the role's features and tells the listeners after each report.
 */
#include "practice/features/quests/quest/deeds.h"

namespace practice {
namespace {

// The key holds the enum's number, as in "deed3", so renumbering Deed would hand old counts to
// other deeds.
Value& counter(Session& player, Deed deed) {
  return player.role().features["deed" + std::to_string(static_cast<int>(deed))];
}

}  // namespace

void reportDeed(Session& player, Deed deed, i32 count) {
  // Stored before the signal, so that listeners calling deedsOf() see the new total.
  counter(player, deed) = deedsOf(player, deed) + count;
  deedReported()(player);
}

i32 deedsOf(Session& player, Deed deed) { return counter(player, deed).toInt(); }

// The static is built on first use, so listeners can be added before any deed is reported.
Signal<Session&>& deedReported() {
  static Signal<Session&> signal;
  return signal;
}

}  // namespace practice
