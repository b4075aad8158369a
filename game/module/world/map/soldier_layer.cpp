/*
 * Keeps the armies of the player's heroes in step with the models. init() reads the heroes,
 * settles which one is chosen, and then compares the marches and the garrisons with the armies
 * already on the map, adding and removing where they differ. Marches come first, because a hero
 * with a marcher is left out of the garrisons. The roads are drawn into a container given from
 * outside, so they are removed separately from their armies. While armies advance, onAdvanced()
 * hides the parts of a road that lie behind or out of view.
 */
#include "game/module/world/map/soldier_layer.h"

#include "engine/core/clock.h"
#include "engine/display/lines.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/world_model_locator.h"
#include "game/module/world/map/city_layer.h"
#include "game/net/message/hero_data.h"

namespace game {
namespace {

constexpr float DASH_STEP = 15, DASH_WIDTH = 3;
constexpr u32 DASH_COLOR = 0xBB0000;
constexpr Point BESIDE_CITY{-134, 48};  // clear of what is written at the city
constexpr float HUD = 280;              // at the map's left edge the list of heroes hides an army
// For so long an army that has walked its way waits there for the server to confirm it.
constexpr i64 PATIENCE = 3000;

// They walk on one spot.
bool goTogether(const March& one, const March& other) {
  // Starts at 1000 and 1400 count as one moment, 1000 and 1500 do not. Both walks need at least
  // one leg, since their ends are read unchecked.
  constexpr i64 ONE_MOMENT = 500;
  return std::abs(one.start - other.start) < ONE_MOMENT && one.walk.front().from == other.walk.front().from &&
         one.walk.back().to == other.walk.back().to;
}

// The number counts the others: three heroes led by Ann read "Ann +2".
Text titleOf(const Text& name, std::size_t count) {
  return count == 1 ? name : name + " +" + std::to_string(count - 1);
}

}  // namespace

SoldierLayer::SoldierLayer(WorldMediator& mediator, const CityLayer& cities, Container& pathContainer)
    : mediator_(mediator), cities_(cities), pathContainer_(pathContainer) {}

// In the dream land the grade stands in for a hero's id, so the rest of the class can treat the
// player like a hero.
List<SoldierLayer::Soldier> SoldierLayer::soldiers() const {
  if (mediator_.model.isDreamLand) {
    return {{dream().grade, dream().currentCityID, player().name}};
  }
  List<Soldier> all;
  for (const Ref<UserHeroData>& hero : player().heros)
    all.push_back({hero->heroID, mediator_.model.cityOf(*hero), hero->name});
  return all;
}

void SoldierLayer::init() {
  const List<Soldier> all = soldiers();
  auto chosen = std::ranges::find(all, mediator_.model.currentSelectedHeroID, &Soldier::heroId);
  // If the chosen hero is not among them, the first takes his place. With no heroes at all nothing
  // is selected.
  if (chosen == all.end()) chosen = all.begin();
  if (chosen != all.end()) mediator_.selectHero(chosen->heroId, chosen->cityId);
  showMarches(all);
  showGarrisons(all);
  advance();
}

void SoldierLayer::showMarches(const List<Soldier>& soldiers) {
  // A marcher stays as long as its hero marches with the same start. Another start means another
  // march, so army and road are dropped here and made anew below.
  std::erase_if(marchers_, [this](const auto& held) {
    const auto& [heroId, marcher] = held;
    const auto march = std::ranges::find(mediator_.marches, heroId, &March::heroId);
    if (march != mediator_.marches.end() && march->start == marcher.start) return false;
    for (const RoadLine& line : marcher.road) pathContainer_.removeChild(line.dashes, true);
    removeArmy(marcher.army);
    return true;
  });
  for (const March& march : mediator_.marches) {
    Marcher& marcher = marchers_[march.heroId];
    // A new entry has no army yet. One that was kept goes on walking undisturbed, and just its
    // mark of being chosen is set again.
    if (!marcher.army) {
      marcher = {addArmy("hero", mediator_.model.ownCountry()), march.start, drawRoad(march.walk)};
      marcher.army->setName("march" + std::to_string(march.heroId));
      marcher.army->setTouchable(false);
      marcher.army->walk(march.walk, march.start, march.speed);
      // The march is stopped by the hero's id and not by a pointer to it, since the list of
      // marches may have changed by the time the patience ends.
      marcher.army->onArrival = [army = marcher.army, &mediator = mediator_, heroId = march.heroId] {
        setTimeout(army, PATIENCE, [&mediator, heroId] { mediator.stopMarch(heroId); });
      };
    }
    marcher.army->setChosen(march.heroId == mediator_.model.currentSelectedHeroID);
  }
  nameMarches(soldiers);
}

// Of those who march together one bears the names.
void SoldierLayer::nameMarches(const List<Soldier>& soldiers) {
  const i32 chosen = mediator_.model.currentSelectedHeroID;
  for (const March& march : mediator_.marches) {
    List<i32> together;
    for (const March& other : mediator_.marches)
      if (goTogether(march, other)) together.push_back(other.heroId);
    // The chosen hero bears the names if he is in the group, otherwise the first in the list. The
    // group is never empty, as a march goes together with itself. The rest get an empty title, so
    // names do not lie on top of each other.
    const i32 bearer = std::ranges::count(together, chosen) > 0 ? chosen : together.front();
    const auto soldier = std::ranges::find(soldiers, march.heroId, &Soldier::heroId);
    marchers_[march.heroId].army->setTitle(march.heroId == bearer && soldier != soldiers.end()
                                               ? titleOf(soldier->name, together.size())
                                               : Text());
  }
}

void SoldierLayer::showGarrisons(const List<Soldier>& soldiers) {
  // Gathers by city those who do not march and whose city is on this map; anyone else gets no
  // garrison.
  std::map<i32, List<Soldier>> byCity;
  for (const Soldier& soldier : soldiers)
    if (!marchers_.contains(soldier.heroId) && cities_.getCityItem(soldier.cityId))
      byCity[soldier.cityId].push_back(soldier);
  const i32 side = mediator_.model.ownCountry();
  // An army gets its country when it is made, so after a change of side all garrisons are removed
  // and built again.
  const bool hasChangedSides = std::exchange(side_, side) != side;
  std::erase_if(garrisons_, [&](const auto& held) {
    const bool leaves = hasChangedSides || !byCity.contains(held.first);
    if (leaves) removeArmy(held.second);
    return leaves;
  });

  for (const auto& [cityId, there] : byCity) {
    Army*& army = garrisons_[cityId];
    if (!army) army = addArmy("hero", side);
    const Point city = cities_.centreOf(cityId);
    // Armies stand to the left of their city unless the list would cover them: a city at 400 would
    // put its army at 266, below 280, so it goes to 534 instead. A city at 500 keeps it at 366.
    const bool isHidden = city.x + BESIDE_CITY.x < HUD;
    army->standAt({city.x + (isHidden ? -BESIDE_CITY.x : BESIDE_CITY.x), city.y + BESIDE_CITY.y});
    army->setName("army" + std::to_string(cityId));
    // It stands for the chosen hero, and a tap chooses the next one.
    const auto chosen = std::ranges::find(there, mediator_.model.currentSelectedHeroID, &Soldier::heroId);
    const bool isChosen = chosen != there.end();
    const Text& name = (isChosen ? *chosen : there.front()).name;
    army->setChosen(isChosen);
    army->setTitle(titleOf(name, there.size()));
    // Taps go round the garrison: of A, B and C, a tap with B chosen picks C, and with C chosen it
    // picks A. If none of them is chosen, the first is next.
    const Soldier& next = isChosen && chosen + 1 != there.end() ? chosen[1] : there.front();
    army->onTap = [this, heroId = next.heroId, cityId = next.cityId] {
      mediator_.selectHero(heroId, cityId);
    };
  }
}

List<SoldierLayer::RoadLine> SoldierLayer::drawRoad(const WalkPath& walk) {
  List<RoadLine> road;
  // Runs on over all legs, so each line's end is measured from the start of the march: legs of 100
  // and 50 end at 100 and 150.
  float way = 0;
  for (const Leg& leg : walk) {
    auto* dashes = pathContainer_.add<Lines>(DASH_WIDTH, DASH_COLOR);
    for (std::size_t i = 1; i < leg.points.size(); ++i) {
      dashes->dashes(leg.points[i - 1], leg.points[i], DASH_STEP);
      way += std::hypot(leg.points[i].x - leg.points[i - 1].x, leg.points[i].y - leg.points[i - 1].y);
    }
    // Half the longer side serves as reach in both directions: a box of 200 by 80 reaches 100 from
    // its middle, so a line is not hidden while part of its box is in view.
    const Rect box = dashes->bounds(dashes);
    road.push_back(
        {dashes, {box.x + box.width / 2, box.y + box.height / 2}, std::max(box.width, box.height) / 2, way});
  }
  return road;
}

// A leg vanishes as a whole once the army has walked to its end. With ends at 100 and 150, an army
// at 120 has the second leg left.
void SoldierLayer::onAdvanced() {
  for (const auto& [heroId, marcher] : marchers_)
    for (const RoadLine& line : marcher.road)
      line.dashes->setVisible(marcher.army->distance() < line.end &&
                              isInView(view(), line.middle, line.reach));
}

}  // namespace game
