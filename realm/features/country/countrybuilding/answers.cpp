/*
 * Keeps the list of a kingdom's building sites for a player, takes donations for the last one and
 * reports their state. A new site can be started only when the last one is done; it is then
 * appended with empty collections. After a donation or a start, tellState() writes the features of
 * the role and sends all sites, so both follow the same data.
 */
#include "game/net/message/countrybuilding.h"
#include "realm/features/country/country/duties.h"

namespace realm {
namespace {

using namespace ApplicationCMD;
using namespace CountrybuildingCGMessage;

constexpr i32 EXP = 150;

struct Site {
  i32 cityId = 0;
  Text type = "FORTRESS";
  std::array<Collection, 2> kinds{
      {{CapitalType::SILVER, 2000, 4000, 6000}, {CapitalType::WOOD, 2000, 6000, 8000}}};
  // Counts both materials together and rounds down: 13,000 of 14,000 is 92. A site is therefore
  // not done until the whole sum is there.
  i32 percent() const {
    return 100 * (kinds[0].given + kinds[1].given) / (kinds[0].needed + kinds[1].needed);
  }
  bool isDone() const { return percent() == 100; }
};
// Returns all building sites. Only the last one can still be under construction.
List<Site>& sitesOf(Session& player) {
  List<Site>& sites = kept<List<Site>>(player, "buildingSites");
  // An empty list gets the homeland's site, so that siteOf() can rely on back(). Do not hold a
  // Site& while sites are added or removed, as the elements may move.
  if (sites.empty()) sites.push_back({homelandOf(player).buildingSite});
  return sites;
}
Site& siteOf(Session& player) { return sitesOf(player).back(); }

void tellState(Session& player) {
  const bool isDone = siteOf(player).isDone();
  // -1 stands for no city. An unfinished site is named in buildingCity; once it is done,
  // nextBuildingCity names the one to follow.
  player.role().features["nextBuildingCity"] = isDone ? homelandOf(player).nextSite : -1;
  player.role().features["buildingCity"] = isDone ? -1 : siteOf(player).cityId;
  player.role().features["hasWatchtower"] = std::ranges::any_of(
      sitesOf(player), [](const Site& site) { return site.type == "WATCHTOWER" && site.isDone(); });
  List<CountryBuildingStateInfoData> states;
  for (const Site& site : sitesOf(player))
    states.push_back({.cityId = site.cityId,
                      .buildingState = site.isDone() ? "BUILD_SUCCESS" : "BUILDING",
                      .progress = site.percent(),
                      .buildingType = site.type});
  player.send(GC_COUNTRY_BUILDING_STATE, {states});
}

// Seconds until the convoy with the first supplies arrives from the south.
i32 untilPowder(Session& player) {
  struct Convoy {
    Phases phases{{5400, 86'400}};
  };
  Phases& phases = kept<Convoy>(player, "powder").phases;
  // Phase 0 is the wait itself. In the phase after it the answer is 0.
  return phases.now(player) == 0 ? phases.left(player) : 0;
}

void showDonations(Session& player) {
  const Site& site = siteOf(player);
  List<BuildingDonateInfoData> tracks;
  for (const Collection& kind : site.kinds)
    tracks.push_back({.bonusInfo = {{static_cast<i16>(kind.currency), kind.perTime}},
                      .maxDonate = kind.needed,
                      .curDonate = kind.given,
                      .leftTime = kind.cooldown.left(player),
                      .maxCd = Collection::LIMIT});
  player.send(GC_COUNTRY_BUILDING_DONATE_PANEL,
              {.buildingType = site.type,
               .buildingDonateInfoes = tracks,
               .donateBonusInfo = {CapitalType::EXP, EXP},
               .extraInfo = writeJson(Value::table({{"cityId", site.cityId}}))});
}

}  // namespace

ANSWERS {
  mapEntered().add(&server, [](Session& player, Map& map) {
    if (map.kind == MapKind::Home) tellState(player);
  });
  server.on(CG_COUNTRY_BUILDING_PANEL, [](Session& player, i32 cityId) {
    player.send(GC_COUNTRY_BUILDING_PANEL,
                {cityId,
                 {{.buildingType = "FORTRESS", .level = 2, .leftTime = 0},
                  {.buildingType = "WATCHTOWER", .level = 1, .leftTime = 0},
                  {.buildingType = "POWDER_STORE", .level = 1, .leftTime = untilPowder(player)}}});
  });
  server.on(CG_COUNTRY_BUILDING_START, [](Session& player, i32 cityId, const Text& type) {
    // This check keeps the rule that only the last site can be unfinished.
    if (const Site& site = siteOf(player); !site.isDone())
      return tell(player, "The kingdom is still building in {0}. | 国家正在{0}施工",
                  mapOf(player).nameOf(site.cityId));
    // Drops an older site in this city. It has to come before push_back(), or the new site would
    // be removed as well.
    std::erase_if(sitesOf(player), [=](const Site& site) { return site.cityId == cityId; });
    sitesOf(player).push_back({cityId, type});
    // A new Site brings the initial values of kinds with it, so given is cleared to begin at 0%.
    for (Collection& kind : siteOf(player).kinds) kind.given = 0;
    tell(player, "The work has begun. | 工程已经动工");
    tellState(player);
  });
  server.on(CG_COUNTRY_BUILDING_DONATE_PANEL, showDonations);
  server.on(CG_COUNTRY_BUILDING_DONATE, [](Session& player, i32 currency) {
    // Without a matching collection nothing is received, but the client still gets the current
    // state and panel.
    if (Collection* kind = collectionOf(siteOf(player).kinds, currency)) kind->receive(player, EXP);
    tellState(player);
    showDonations(player);
  });
}

}  // namespace realm
