/*
 * Answers what the client asks about the country's building site. The one Site kept for the player
 * under "buildingSite" is shared by the handlers and by the two functions that report on it.
 * Starting a building replaces that Site, a donation goes into one of its collections, and both
 * then tell the client the new state. The same state is told unasked when the player enters a home
 * map.
 */
#include "game/net/message/countrybuilding.h"
#include "practice/features/country/country/duties.h"

namespace practice {
namespace {

using namespace ApplicationCMD;
using namespace CountrybuildingCGMessage;

constexpr i32 EXP = 150;

struct Site {
  i32 cityId = 0;
  Text type = "FORTRESS";
  std::array<Collection, 2> kinds{{{CapitalType::SILVER, 2000, 6000}, {CapitalType::WOOD, 2000, 8000}}};
  // Whole percent of the two kinds taken together, rounded down: 3000 given of 14000 needed is 21.
  // Because of the rounding, 100 is not reached while the sum falls short by even one.
  i32 percent() const {
    return 100 * (kinds[0].given + kinds[1].given) / (kinds[0].needed + kinds[1].needed);
  }
};
Site& siteOf(Session& player) {
  Site& site = kept<Site>(player, "buildingSite");
  // City 0 stands for a site not yet chosen, so the homeland's own site is filled in on first use.
  if (site.cityId == 0) site.cityId = homelandOf(player).buildingSite;
  return site;
}

void tellState(Session& player) {
  const Site& site = siteOf(player);
  player.role().features["nextBuildingCity"] = homelandOf(player).nextSite;
  // A finished site is told as -1, so the client has no city under construction.
  player.role().features["buildingCity"] = site.percent() < 100 ? site.cityId : -1;
  player.role().features["hasWatchtower"] = site.type == "WATCHTOWER" && site.percent() >= 100;
  player.send(
      GC_COUNTRY_BUILDING_STATE,
      {{{site.cityId, site.percent() < 100 ? "BUILDING" : "BUILD_SUCCESS", site.percent(), site.type}}});
}

void showDonations(Session& player) {
  const Site& site = siteOf(player);
  List<BuildingDonateInfoData> tracks;
  for (const Collection& kind : site.kinds)
    tracks.push_back({{{static_cast<i16>(kind.currency), kind.perTime}},
                      kind.needed,
                      kind.given,
                      kind.cooldown.left(player),
                      Collection::LIMIT});
  player.send(
      GC_COUNTRY_BUILDING_DONATE_PANEL,
      {site.type, tracks, {CapitalType::EXP, EXP}, writeJson(Value::table({{"cityId", site.cityId}}))});
}

}  // namespace

ANSWERS {
  mapEntered().add(&server, [](Session& player, Map& map) {
    if (map.kind == MapKind::Home) tellState(player);
  });
  server.on(CG_COUNTRY_BUILDING_PANEL, [](Session& player, i32 cityId) {
    player.send(GC_COUNTRY_BUILDING_PANEL,
                {cityId, {{"FORTRESS", 2, 0}, {"WATCHTOWER", 1, 0}, {"POWDER_STORE", 1, 5400}}});
  });
  server.on(CG_COUNTRY_BUILDING_START, [](Session& player, i32 cityId, const Text& type) {
    siteOf(player) = {cityId, type};
    // The new Site comes with the default collections, which are not empty-handed, so what they
    // count as given is cleared.
    for (Collection& kind : siteOf(player).kinds) kind.given = 0;
    tell(player, say(player, "The work has begun. | 工程已经动工"));
    tellState(player);
  });
  server.on(CG_COUNTRY_BUILDING_DONATE_PANEL, showDonations);
  server.on(CG_COUNTRY_BUILDING_DONATE, [](Session& player, i32 currency) {
    // A currency that neither collection takes changes nothing, but the client still gets both
    // answers.
    if (Collection* kind = collectionOf(siteOf(player).kinds, currency)) kind->receive(player, EXP);
    tellState(player);
    showDonations(player);
  });
}

}  // namespace practice
