/*
 * Warns a player whose country has taken many cities that the other two have allied against it.
 * The check runs at each entry to a map, but the notice goes out once per role, from the home map,
 * and a flag among the role's features remembers it.
 */
#include "realm/features/world/notices/alliance.h"

#include "realm/features/world/map/maps.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {

void announceAlliance(Session& player) {
  const i32 own = player.role().info.country, first = attackerOf(own), second = attackerOf(first);
  const Text more = say(player, "Kills bring 50% more experience. | 杀敌经验增加50%");
  player.send(
      WorldGCMessage::GC_ALLIANCE_NOTICE,
      {.allianceType = AllianceType::WEAK_ALLY,
       .weakCountries = {first, second},
       .strongCountries = {own, first},
       .expNotice =
           {{.atkCountryId = own,
             .defCountryId = first,
             .expNotice = say(player, "Kills bring the usual experience. | 杀敌获得正常经验"),
             .expNoticeColor = "#F0E1B6"},
            {.atkCountryId = first, .defCountryId = own, .expNotice = more, .expNoticeColor = "#8FE36A"}},
       .reason = say(player, "Your kingdom has grown too strong | 贵国势力过于强大"),
       .atkNotice = say(player, " so the other two have made a pact against it. | 另外两国已结盟相抗。")});
}

ANSWERS {
  mapEntered().add(&server, [](Session& player, Map& map) {
    constexpr i32 TOO_MANY = 3;
    const i32 own = player.role().info.country;
    // Only conquests count: a country that holds five cities, two of them its own from the
    // beginning, has taken three, which is enough.
    const auto taken = std::ranges::count_if(map.cities, [=](const auto& city) {
      return city.second.country == own && city.second.initCountry != own;
    });
    // The flag is exchanged last, so an entry that fails the other tests does not use up the
    // notice.
    if (map.kind == MapKind::Home && taken >= TOO_MANY &&
        !std::exchange(player.role().features["allianceTold"], true))
      announceAlliance(player);
  });
}

}  // namespace realm
