/*
 * Shows the race from its beginning or from a later point, given as the second argument; the
 * finish needs a further wait.
 */
#include "realm/features/cross/raceTrack/race.h"
#include "tests/tour/visit.h"

namespace realm {

VISIT("RaceTrackScreen") { showRace(player.session()); }
VISIT("RaceTrackScreen.late") { showRace(player.session(), 12); }
VISIT("RaceTrackScreen.finish") {
  showRace(player.session(), 21);
  player.wait(4200);
}

}  // namespace realm
