/*
 * Shows expeditions, death armies and carriages as the server reports them. Teams are rebuilt from
 * the model's lists by init(), and single messages then move or remove one of them by its id.
 * Carriages are kept by country and have no list to be rebuilt from: each message about one sets
 * its place, its way and whether it ends on arrival. The maps hold plain pointers to armies of the
 * base layer, so an entry and its army have to go together.
 */
#include "game/module/world/map/team_layer.h"

#include "engine/core/clock.h"
#include "game/base/country_names.h"
#include "game/constant/application_cmd.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/city_layer.h"

namespace game {
namespace {

using namespace ApplicationCMD;
using namespace CarriageState;

constexpr double TEAM_SPEED = 0.05;                          // map pixels in a millisecond
constexpr Point BESIDE_CITY{150, 52}, BEFORE_GATE{72, 122};  // clear of what is written at the city

Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }

}  // namespace

TeamLayer::TeamLayer(const WorldModel& model, const CityLayer& cities) : model_(model), cities_(cities) {
  // The layer takes no touches, so its armies do not stand in the way of a tap on a city.
  setTouchable(false);
  NResponder::add(GC_WORLD_EXPEDITION_SHOW_LIST, this, &TeamLayer::init);
  NResponder::add(GC_WORLD_EXPEDITION_NPC_MOVE, this,
                  [this](const auto& told) { move(expeditions_, "host", told.team, told.citys); });
  NResponder::add(GC_WORLD_EXPEDITION_REMOVE, this,
                  [this](const auto& told) { remove(expeditions_, told.team.teamId); });
  NResponder::add(GC_DEADCORPS_SHOW_LIST, this, &TeamLayer::init);
  NResponder::add(GC_DEADCORPS_MOVE, this,
                  [this](const auto& told) { move(deathArmies_, "dead", told.teamShowInfo, told.citys); });
  NResponder::add(GC_DEADCORPS_REMOVE, this,
                  [this](const auto& told) { remove(deathArmies_, told.teamShowInfo.teamId); });
  NResponder::add(GC_BAG_TRANS_CARRIAGE, this, &TeamLayer::updateCarriage);
  NResponder::add(GC_WORLD_CITY_INFO_UPDATE, this, &TeamLayer::removeCarriages);
  NResponder::add(SETTING_WINDOW_LOGOUT_GAME, this, &TeamLayer::onLogout);
}

void TeamLayer::init() {
  // Each map is emptied before its armies are removed, so no entry is left with a pointer to an
  // army that is gone.
  for (Teams* teams : {&expeditions_, &deathArmies_})
    for (const auto& [id, army] : std::exchange(*teams, {})) removeArmy(army);
  const auto& home = WorldModelLocator::getInstance();
  for (const auto& team : home.expeditionaryList) place(expeditions_, "host", team);
  for (const auto& team : home.deathArmyList) place(deathArmies_, "dead", team);
  advance();
}

template <class Team>
Army* TeamLayer::place(Teams& teams, const char* sort, const Team& team) {
  // Asked before teams[] is used, which would otherwise leave an entry without an army for a city
  // that is not on this map.
  if (!cities_.getCityItem(team.cityId)) return nullptr;
  Army*& army = teams[team.teamId];
  // A known team keeps its army and is just renamed and placed anew; sort and country count when
  // the army is made.
  if (!army) army = addArmy(sort, team.countryIndex);
  army->setTitle(team.name);
  army->standAt(cities_.centreOf(team.cityId) + BESIDE_CITY);
  return army;
}

template <class Team>
void TeamLayer::move(Teams& teams, const char* sort, const Team& team, const List<i32>& road) {
  const WalkPath walk = model_.roadManager().getWalkPath(road);
  Army* army = place(teams, sort, team);
  // If the road gives no walk, the army stays where place() has put it, at the team's own city.
  if (army && !walk.empty()) {
    army->walk(walk, Clock::millis(), TEAM_SPEED);
    // The walk ends at the centre of the last city, so the army then steps aside to where standing
    // teams belong.
    army->onArrival = [this, army, goal = cities_.centreOf(walk.back().to)] {
      army->standAt(goal + BESIDE_CITY);
      advance();
    };
  }
  advance();
}

void TeamLayer::remove(Teams& teams, const Text& teamId) {
  // An unknown id extracts nothing, so a removal that comes twice does no harm.
  if (auto held = teams.extract(teamId)) removeArmy(held.mapped());
}

void TeamLayer::updateCarriage(const Of<GC_BAG_TRANS_CARRIAGE>& told) {
  // A finished carriage that is still under way is just marked and goes when it arrives; one that
  // stands goes at once. The reference to it is dead after removeCarriage().
  if (told.carriageState == FINISHED && carriages_.contains(told.country)) {
    Carriage& carriage = carriages_[told.country];
    carriage.isRemove = true;
    if (!carriage.army->isMoving()) removeCarriage(told.country);
  }
  if (told.carriageState != STANDING && told.carriageState != TRAVELLING) return;

  Carriage& carriage = carriages_[told.country];
  if (!carriage.army) carriage.army = addArmy("cart", told.country);
  Army& army = *carriage.army;
  // A new message for the same country takes back an earlier mark, so the carriage outlives its
  // arrival.
  carriage.isRemove = false;
  army.setTitle(tr("World.carriage", BattleType::getCountryName(told.country)));
  // If the city is not on this map, the carriage stays at the place it has.
  army.standAt(cities_.getCityItem(told.curCityId) ? cities_.centreOf(told.curCityId) + BEFORE_GATE
                                                   : army.place());
  if (told.carriageState == TRAVELLING && cities_.getCityItem(told.targetCityId)) {
    const Point from = army.place(), to = cities_.centreOf(told.targetCityId) + BEFORE_GATE;
    // The speed follows from the time left: 200 pixels with 10 seconds to go give 0.02 pixels in a
    // millisecond. The minimum of one millisecond keeps a time of 0 from dividing by zero.
    const double milliseconds = std::max(1.0, told.leftTimeOnWay * 1000.0);
    army.walk(List<Point>{from, to}, Clock::millis(),
              std::hypot(to.x - from.x, to.y - from.y) / milliseconds);
    army.onArrival = [this, country = told.country] {
      if (carriages_.at(country).isRemove) removeCarriage(country);
    };
  }
  advance();
}

// The country must have a carriage, because the extracted entry is used without a check.
void TeamLayer::removeCarriage(i32 country) { removeArmy(carriages_.extract(country).mapped().army); }

// Each removal changes the map, so the first entry is looked up afresh every time.
void TeamLayer::removeCarriages() {
  while (!carriages_.empty()) removeCarriage(carriages_.begin()->first);
}

void TeamLayer::onLogout() {
  expeditions_.clear();
  deathArmies_.clear();
  carriages_.clear();
  removeAllSoldier();
}

}  // namespace game
