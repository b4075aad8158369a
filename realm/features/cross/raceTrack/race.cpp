/*
 * Computes a whole horse race in advance and sends it as one report, with the speed of each horse
 * in steps of three seconds. The places come first, from placeIn, and the speeds are then shaped
 * so that the distances agree with them. Nothing is random or stored: the same race number gives
 * the same race.
 */
#include "realm/features/cross/raceTrack/race.h"

#include "realm/server/words.h"

namespace realm {

using namespace game;

i32 placeIn(i32 race, i32 horse) {
  constexpr i32 HORSES = std::size(RACERS);
  // Each race moves every horse three places on, wrapping after the fifth. The horse that was
  // third wins the second race, and the pattern repeats after five races.
  return (RACERS[horse].ranking - 1 + 3 * (race % HORSES)) % HORSES + 1;
}

void showRace(Session& player, i32 seconds, i32 race) {
  constexpr i32 A_STEP = 3, STEPS = RACE_SECONDS / A_STEP;
  List<RaceResultData> horses;
  for (i32 number = 0; number < 5; ++number) {
    const i32 ranking = placeIn(race, number);
    // The pattern of spurts and stumbles belongs to the place in this race, not to the horse.
    const auto temper = static_cast<i32>(std::ranges::find(RACERS, ranking, &Racer::ranking) - RACERS);
    RaceResultData horse{.horseId = 1 + number,
                         .horseName = say(player, RACERS[number].name),
                         .modelId = RACERS[number].looks,
                         .ranking = ranking};
    for (i32 step = 0, distance = 0; step <= STEPS; ++step) {
      // The best horses are faster in the second half.
      const i32 mood = (step * 3 + temper * 5) % 7, late = step > 5 ? 5 - 2 * ranking : ranking - 3;
      const i32 speed = step == 0 ? 0 : 250 + 7 * late + (mood == 0 ? 24 : mood == 4 ? -22 : 0);
      distance += speed * A_STEP;
      horse.actions.push_back({.effectType = step == 0   ? 0
                                             : mood == 0 ? RaceEffect::SPURTS
                                             : mood == 4 ? RaceEffect::STUMBLES
                                                         : 0,
                               .effectTime = A_STEP,
                               .distance = speed * A_STEP,
                               .totalDistance = distance,
                               .speed = speed});
      horse.totalDistance = distance;
      horse.totalTime = A_STEP * step + ranking - 1;
    }
    horses.push_back(std::move(horse));
  }
  // The track ends where the winner stands after the last step, at 5985, so the others are still
  // short of it then.
  const i32 length = std::ranges::find(horses, 1, &RaceResultData::ranking)->totalDistance;
  player.send(HorseraceGCMessage::GC_HORSE_RACE_REPORT,
              {.maxLen = length, .matchedTime = seconds, .raceResults = horses});
}

}  // namespace realm
