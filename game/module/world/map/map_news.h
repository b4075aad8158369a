#pragma once
#include "game/base/timer_clock.h"
#include "game/model/session_model.h"
#include "game/net/message/activity.h"
#include "game/net/message/countryraid.h"
#include "game/net/message/countrytreasure.h"

namespace game {

class WorldModel;

// What the messages of other features leave on the home map.
class MapNews final : public SessionModel<MapNews> {
 public:
  void onCreated();

  static inline const ClockKey TREASURE_CLOCK{"nationalTreasure"};
  List<i32> treasureCities;
  i32 treasureState = 0;

  // The running activity that is a fight for the city, if any.
  const ActivityInfoData* fightFor(const WorldModel& map, i32 cityId) const;

 private:
  void onTreasures(const Of<CountrytreasureGCMessage::GC_COUNTRY_TREASURE_CITIES>& told);
  void onRaid(const Of<CountryraidGCMessage::GC_COUNTRY_RAID_CITY>& told);
};

}  // namespace game
