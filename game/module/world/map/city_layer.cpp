/*
 * Lays the cities, the road chests and the clouds of fog over a world map. Chests and clouds
 * follow lists in the model: initBoxes and initFogs compare the list with the pieces at hand, take
 * away what is gone and add what is new, so both can be called again after each change. Clouds are
 * placed at the centres of city pieces, so the city layer must be filled before initFogs runs and
 * must outlive the fog layer.
 */
#include "game/module/world/map/city_layer.h"

#include "engine/tween/tween.h"
#include "game/component/g_label.h"
#include "game/component/g_progress_bar.h"
#include "game/service/battle_manager.h"

namespace game {
namespace {

constexpr float CITY_REACH = 220, FOG_REACH = 280, BIG_FOG = 1.4f, SMALL_FOG = 1.15f;
constexpr double LIFTING = 1.2;  // seconds

}  // namespace

CityLayer::CityLayer(WorldMediator& mediator) : PieceLayer(CITY_REACH), model_(mediator.model) {
  // The southern ones in front.
  List<const CityData*> cities;
  for (const CityData& city : model_.cityList()) cities.push_back(&city);
  // Ascending y adds the southern cities last. Being stable, the sort keeps the model's order
  // among cities with the same y.
  std::ranges::stable_sort(cities, {}, &CityData::y);
  for (const CityData* city : cities) cities_[city->id] = add<WorldCityItem>(mediator, *city);
}

WorldCityItem* CityLayer::getCityItem(i32 cityId) const {
  auto at = cities_.find(cityId);
  return at == cities_.end() ? nullptr : at->second;
}

Point CityLayer::centreOf(i32 cityId) const {
  const WorldCityItem* city = getCityItem(cityId);
  return city ? city->getCenter() : Point();
}

void CityLayer::resetCitys() {
  for (const auto& [id, city] : cities_) city->refresh();
  initBoxes();
}

void CityLayer::updateCity(i32 cityId) {
  if (WorldCityItem* city = getCityItem(cityId)) city->refresh();
}

// The model lists the chests that are still closed, so a box whose ID is missing there was opened
// and goes. A chest without a place in the road data gets no box.
void CityLayer::initBoxes() {
  std::erase_if(boxes_, [this](const auto& box) {
    const bool isOpened = std::ranges::count(model_.chests, box.first, &WorldChestInfoData::chestID) == 0;
    if (isOpened) removeChild(box.second, true);
    return isOpened;
  });
  for (const WorldChestInfoData& chest : model_.chests) {
    const BoxData* box = model_.roadManager().box(chest.chestID);
    if (box && !boxes_.contains(box->id))
      boxes_[box->id] = addSign({box->at.x + 20, box->at.y + 20}, "world_box");
  }
  cull();
}

FogLayer::FogLayer(const WorldModel& model, const CityLayer& cities)
    : PieceLayer(FOG_REACH), model_(model), cities_(cities) {}

// Areas that are still closed move from areas_ to the new map, and what remains has been opened.
// With areas 1, 2 and 3 and fog 2 unlocked, 1 and 3 keep their clouds while those of 2 lift.
void FogLayer::initFogs() {
  std::map<i32, Area> closed;
  for (const WorldFogInfoData& info : model_.fogInfos) {
    const FogData* fog = model_.roadManager().fog(info.fogID);
    if (!fog || info.unlocked != 0 || closed.contains(fog->id)) continue;
    auto held = areas_.extract(fog->id);
    const Area& area = closed[fog->id] = held ? std::move(held.mapped()) : cover(*fog);
    // Null if the fog's main city isn't on this map, as cover then adds no battle sign.
    if (!area.progress) continue;
    area.progress->setValue(info.percentage);
    area.percentage->setText(tr("World.fogCleared", info.percentage));
  }
  for (const auto& [id, lifted] : std::exchange(areas_, std::move(closed)))
    for (MapPiece* cloud : lifted.clouds) {
      // At once, so that a cloud can't start a battle while it fades.
      cloud->setTouchable(false);
      tween(cloud, LIFTING).alpha(0).scale(1.5).onComplete(cloud, [cloud] { cloud->removeFromParent(); });
    }
  cull();
}

// Puts small clouds over the fog's cities and then the big one over its main city. The battle sign
// with its bar is a child of the big cloud and so fades and goes with it.
FogLayer::Area FogLayer::cover(const FogData& fog) {
  Area area;
  auto addFog = [&](i32 cityId, float scale) -> MapPiece* {
    // Checked here because centreOf would give the map's corner for a missing city, and the cloud
    // would hang there.
    if (!cities_.getCityItem(cityId)) return nullptr;
    MapPiece* cloud = area.clouds.emplace_back(addSign(cities_.centreOf(cityId), "wu"));
    cloud->childAt(0)->setScale(scale);
    return cloud;
  };
  for (i32 cityId : fog.cities) addFog(cityId, SMALL_FOG);
  MapPiece* main = addFog(fog.city, BIG_FOG);
  if (!main) return area;

  MapPiece* battle =
      main->addSign({0, -20}, "fog_battle", [id = fog.id] { BattleManager::requestFogBattleInfo(id); });
  battle->setName("fog" + std::to_string(fog.id));
  area.progress = battle->addBar({-60, 36, 120, 12});
  area.progress->setMaximum(100);
  area.percentage =
      battle->addLabel({-90, 50, 180}, {}, {.style = Looks::OVER_SCENE, .align = Align::Center});
  return area;
}

}  // namespace game
