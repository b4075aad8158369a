/*
 * Runs the marches, the hero selection and the guidance of one map family, between its model, its
 * screen and the server messages. A march order goes from the road manager's path to setOut, which
 * has requestMove send it and runTo add it to marches, so it starts before the server answers. A
 * march stores a start time and a speed; its progress follows from the clock, and finished entries
 * may linger in the list. Work that needs the map files runs inside model.loadConfigs and may
 * happen after the call has returned. Mediators outlive a session, so logout has to reset their
 * state.
 */
#include "game/service/world/world_mediator.h"

#include "engine/controls/touch_tools.h"
#include "engine/display/container.h"
#include "engine/display/image.h"
#include "engine/display/touch.h"
#include "game/component/answer_wait.h"
#include "game/component/managers/screen_manager.h"
#include "game/component/managers/tip_manager.h"
#include "game/constant/application_cmd.h"
#include "game/constant/battle_type.h"
#include "game/constant/color_util.h"
#include "game/model/capital_type.h"
#include "game/model/game_func_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/cross_models.h"
#include "game/model/world/world_model_locator.h"
#include "game/net/message/hero_data.h"
#include "game/service/world/world_message_manager.h"

namespace game {
namespace {

// drawOverview counts city ids up from here instead of from 1 while the player is in the team map.
constexpr i32 FIRST_TEAM_CITY = 9001;
// Keeps every march finite: with a speed of 0, isOver would stay false for a walk with any length,
// and the hero would count as moving until someone removed the march.
constexpr double LEAST_SPEED = 10;  // in map pixels per second

// The last point is carried over from leg to leg, so a gap between two legs counts as well, while
// a repeated point adds 0. Legs (0,0)-(3,4) and (3,4)-(3,10) give 5 + 0 + 6 = 11. Fewer than two
// points give 0.
float lengthOf(const WalkPath& walk) {
  float length = 0;
  const Point* last = nullptr;
  for (const Leg& leg : walk)
    for (const Point& point : leg.points) {
      if (last) length += std::hypot(point.x - last->x, point.y - last->y);
      last = &point;
    }
  return length;
}

// The corner is the top left one, not the centre. The border lies inside the size: a square of 6
// has 20 border pixels around 16 inner ones.
void drawSquare(Pixels& picture, Point corner, i32 size, u32 color, u32 border) {
  for (i32 j = 0; j < size; ++j)
    for (i32 i = 0; i < size; ++i) {
      const i32 x = static_cast<i32>(corner.x) + i, y = static_cast<i32>(corner.y) + j;
      // Clips at the edges of the picture. Without the test of x, a pixel at x = 240, y = 5 in a
      // picture 240 wide would land in row 6, column 0; without that of y, the copy would leave
      // the buffer.
      if (x < 0 || y < 0 || x >= picture.width || y >= picture.height) continue;
      const bool isBorder = i == 0 || j == 0 || i == size - 1 || j == size - 1;
      const u32 packed = packColor(isBorder ? border : color, 1);
      std::memcpy(&picture.rgba[static_cast<std::size_t>(y * picture.width + x) * 4], &packed, 4);
    }
}

// Cuts off fractions, so that squares start on whole pixels: x = 1009 at a scale of 0.1 gives 100.
Point placeOf(const CityData& city, Point scale) {
  return {std::trunc(city.x * scale.x), std::trunc(city.y * scale.y)};
}

}  // namespace

// A walk of 300 pixels at 0.06 pixels per millisecond is over after 5000 ms; one of length 0 is
// over at once.
bool March::isOver() const { return static_cast<double>(Clock::millis() - start) * speed >= length; }

// The given model only selects the family; the mediator is created on the first request, bound to
// modelOf(family), and the same one is returned from then on.
WorldMediator& WorldMediator::of(const WorldModel& model) {
  static std::map<MapFamily, WorldMediator*> all;
  const MapFamily family = model.traits().family;
  if (!all.contains(family)) all[family] = make<WorldMediator>(modelOf(family)).detach();
  return *all[family];
}

WorldMediator& WorldMediator::home() { return of(WorldModelLocator::getInstance()); }
WorldMediator& WorldMediator::current() { return of(player().currentWorldModel()); }

bool WorldMediator::isOnScreen() const { return ScreenManager::currentScreen() == model.traits().screen; }

WorldMediator::WorldMediator(WorldModel& model) : model(model) {
  NResponder::add(ApplicationCMD::SETTING_WINDOW_LOGOUT_GAME, this, &WorldMediator::onLogout);
}

void WorldMediator::enterMap(MapKind kind) {
  // The walks belong to the roads of the former map, so they end before the kind changes. Entering
  // the same kind again leaves the marches running.
  if (model.kind() != kind) clearMarches();
  model.setKind(kind);
}

// Resets the data for the next session.
void WorldMediator::onLogout() {
  // Ends a gathering that still waits, so that a late answer does not send heroes in the next
  // session.
  gathering_ = nullptr;
  clearMarches();
  selectHero(-1, -1);
  // Mode 0 is enough to switch the masks off, because requestMove then reads neither of them.
  moveMaskMode = 0;
  hungupMiddleId = 0;
  marchSourceCityId = -1;
  marchStates_.clear();
  guidance_.reset();
}

// Null means either that the country holds no capital or that the states of the cities have not
// arrived yet.
const WorldCityInfoData* WorldMediator::getMyCapital() const {
  for (i32 cityId : model.capitals()) {
    const WorldCityInfoData* capital = model.cityState(cityId);
    if (capital && capital->country == player().country) return capital;
  }
  return nullptr;
}

// The presence of the score counts, not its value: a city with a score of 0 is listed too.
List<i32> WorldMediator::getCrossLMJifenCity() const {
  List<i32> cities;
  for (const WorldCityInfoData& city : model.cityInfos())
    if (city.extraInfo.json().has("crossScore")) cities.push_back(city.cityID);
  return cities;
}

CityPath WorldMediator::getOfflinePath(i32 fromId, i32 toId, bool isOffLine) const {
  return model.roadManager().getHangupPathByAStar(model, fromId, toId, isOffLine);
}

// Kinds without a case of their own count as open. The cross world needs both the activity and a
// running round.
bool WorldMediator::isOpenToPlayer() const {
  const auto& cross = CrossWorldModelLocator::getInstance();
  switch (model.kind()) {
    case MapKind::Home: return functions().world;
    case MapKind::CrossWorld: return cross.activityOpen && cross.roundOpen;
    case MapKind::CrossCountry: return crossCountry().isInBattle;
    case MapKind::FarArmy: return CrossWorldFarArmyModelLocator::instance().checkIsCrossFarArmyState(model);
    default: return true;
  }
}

bool WorldMediator::guideToWorldCity(i32 cityId, const Text& tip, const Text& cityName, bool isArrow) {
  if (!isOpenToPlayer()) return false;
  // Without a city and a name, an earlier wish stays in place and is the one carried out below.
  if (cityId >= 0 || !cityName.empty()) guidance_ = {cityId, cityName, tip, isArrow};
  const i32 screen = model.traits().screen;
  if (ScreenManager::currentScreen() == screen && ScreenManager::isOpen(screen))
    return !guidance_ || showGuidedCity();
  // The city is looked up later in this case, when the opening screen calls showGuidedCity.
  ScreenManager::setCurrentScreen(screen);
  return true;
}

// A name takes precedence over an id. If the screen or the city is missing, the wish is kept for
// another attempt.
bool WorldMediator::showGuidedCity() {
  if (!guidance_ || !bigMap) return false;
  const CityData* city = guidance_->cityName.empty() ? model.getCityDataByID(guidance_->cityId)
                                                     : model.getCityDataByName(guidance_->cityName);
  if (!city) return false;
  // Taken out before the map is moved, so that a wish is fulfilled once and does not pull the map
  // back at the next opening.
  const Guidance wish = *std::exchange(guidance_, {});
  bigMap->centreOn(*city);
  if (wish.isArrow) bigMap->pointAt(city->id, wish.tip);
  return true;
}

void WorldMediator::resetMapPlaceByID(i32 cityId) {
  const CityData* city = model.getCityDataByID(cityId);
  if (city && bigMap) bigMap->centreOn(*city);
}

// The result tells whether the name is known, not whether the map moved: without a screen it is
// still true.
bool WorldMediator::gotoCityByName(std::string_view name) {
  const CityData* city = model.getCityDataByName(name);
  if (city) resetMapPlaceByID(city->id);
  return city != nullptr;
}

void WorldMediator::selectHero(i32 heroId, i32 cityId) {
  model.setCurrentSelectedHeroID(heroId);
  set(currentCityID, cityId);
}

static void tellMarch(bool marches) {
  if (marches)
    TipManager::bubble(tr("Battle.conveneSuccessful"), nullptr, {.color = ColorUtil::GREEN});
  else
    TipManager::bubble(tr("World.haveNoPath"));
}

// A hero on the road keeps his march. The player is told when there is no path, or in both cases
// if isCollect is set; an ordinary march starts without a message.
void WorldMediator::gotoCityByID(i32 fromCityId, i32 toCityId, i32 heroId, bool isCollect, i32 midCityId) {
  if (isMoving(heroId) || fromCityId == toCityId) return;
  const CityPath path = model.roadManager().getPathByAStar(model, fromCityId, toCityId, midCityId);
  const bool marches = setOut(heroId, path);
  if (path.empty() || isCollect) tellMarch(marches);
}

// The walk is computed first, so that a path that cannot be walked is neither sent nor animated.
// requestMove relies on this, since it takes the last city of the path.
bool WorldMediator::setOut(i32 heroId, const CityPath& path) {
  WalkPath walk = model.roadManager().getWalkPath(path);
  if (walk.empty()) return false;
  requestMove(heroId, path);
  runTo(std::move(walk), heroId);
  return true;
}

void WorldMediator::gather(const List<UserHeroData*>& heroes, i32 cityId) {
  // Ids are kept instead of the pointers, because the heroes may have been replaced by the time
  // the cities arrive.
  List<i32> ids;
  for (const UserHeroData* hero : heroes) ids.push_back(hero->heroID);
  // A new object replaces the one of an earlier gathering, whose waiting callbacks end with it.
  gathering_ = make<Object>();
  model.loadConfigs(gathering_.get(), [this, ids, cityId] {
    if (!model.cityInfos().empty()) return gatherKnown(ids, cityId);
    // Registered before the map is requested below, so that the answer cannot be missed.
    model.citiesChanged.add(gathering_.get(), [this, ids, cityId] { gatherKnown(ids, cityId); });
    setTimeout(gathering_.get(), ANSWER_PATIENCE, [this] {
      gathering_ = nullptr;
      TipManager::bubble(tr("World.mapUnavailable"));
    });
    WorldMessageManager::enter(model.kind());
  });
}

void WorldMediator::gatherKnown(const List<i32>& heroIds, i32 cityId) {
  // Released at the end, because it owns the running callback.
  const Ref<Object> ending = std::exchange(gathering_, nullptr);
  // Collected over all heroes for a single message. If one of three heroes has a path and two have
  // none, the player reads of success; failure is reported only if nobody marches. If all are
  // skipped, there is no message.
  bool marches = false, isCutOff = false;
  for (i32 id : heroIds) {
    const UserHeroData* hero = player().getUserHeroDataByHeroID(id);
    if (!hero || isMoving(id) || model.cityOf(*hero) == cityId) continue;
    // Starts from the city where the hero is now, which may differ from the one at the time of the
    // order.
    const CityPath path = model.roadManager().getPathByAStar(model, model.cityOf(*hero), cityId);
    (setOut(id, path) ? marches : isCutOff) = true;
  }
  if (marches || isCutOff) tellMarch(marches);
}

void WorldMediator::requestMove(i32 heroId, const CityPath& path) const {
  const i32 mask = moveMaskMode == 1 ? moveMaskA : moveMaskMode == 2 ? moveMaskB : 0;
  CityPath cities = path;
  // The mask is applied to a copy, so the animation keeps the real ids. With a mask of 3, the path
  // 5, 9 is sent as 6, 10, and the target, taken from the copy, is 10 as well.
  for (i32& city : cities) city ^= mask;
  const MapFamily family = model.traits().family;
  if (moveMaskMode == 0) WorldMessageManager::CG_REQUEST_MOVE(family, heroId, cities.back(), cities);
  if (moveMaskMode == 1) WorldMessageManager::CG_REQUEST_MOVE_ONE(family, heroId, cities.back(), cities);
  if (moveMaskMode == 2) WorldMessageManager::CG_REQUEST_MOVE_TWO(family, heroId, cities.back(), cities);
}

// A running march keeps the speed it started with; a change of the player's speed affects later
// calls.
void WorldMediator::runTo(WalkPath walk, i32 heroId, i64 passed) {
  const double speed =
      std::max(LEAST_SPEED, model.isDreamLand ? player().dlMoveSpeed : player().heroMoveSpeed);
  // Measured before the walk is moved into the march below.
  const float length = lengthOf(walk);
  // A hero has at most one march, so a new order replaces the old one. Finished marches of other
  // heroes are swept out as well.
  std::erase_if(marches, [=](const March& march) { return march.heroId == heroId || march.isOver(); });
  // Time already passed moves the start back: at 60 pixels per second, stored as 0.06 per
  // millisecond, 2000 ms put the hero 120 pixels along.
  marches.push_back({heroId, std::move(walk), Clock::millis() - passed, speed / 1000, length});
  update(marches);
}

void WorldMediator::setHerosMove(const List<HeroMoveInfoData>& moves) {
  // Done at once, so that the former marches do not remain while the map files load.
  clearMarches();
  model.loadConfigs(this, [this, moves] {
    for (const HeroMoveInfoData& move : moves) {
      WalkPath walk = model.roadManager().getWalkPath({move.pathes.begin(), move.pathes.end()});
      // Provisional: the time on the road counts seconds, like the other times of the family.
      if (!walk.empty())
        runTo(std::move(walk), move.heroID, std::max<i64>(0, move.movingTimeEllapsed) * 1000);
    }
  });
}

void WorldMediator::stopMarch(i32 heroId) {
  std::erase_if(marches, [=](const March& march) { return march.heroId == heroId; });
  update(marches);
}

// The city is changed before the march ends, so that whoever reacts to the end finds the hero in
// his new place. An unchanged or invalid city causes no event, but the march ends all the same.
void WorldMediator::arrive(i32 heroId, i32 cityId) {
  UserHeroData* hero = player().getUserHeroDataByHeroID(heroId);
  if (hero && cityId > 0 && model.cityOf(*hero) != cityId) {
    hero->setCityID(cityId, model.isCrossWorld, model.isWangchaoWorld);
    NResponder::dispatch(ApplicationCMD::GC_HERO_CITY_ID_CHANGE, model.isCrossWorld, model.isWangchaoWorld);
  }
  stopMarch(heroId);
}

void WorldMediator::clearMarches() {
  marches.clear();
  update(marches);
}

// Needs the time as well as the list, since a finished march stays listed until something removes
// it.
bool WorldMediator::isMoving(i32 heroId) const {
  return std::ranges::any_of(marches,
                             [=](const March& march) { return march.heroId == heroId && !march.isOver(); });
}

void WorldMediator::updateMarchState(i32 cityId, MarchState state) {
  marchStates_[cityId] = state;
  model.cityChanged(cityId);
}

// A city without an entry and one set back to NO_MARCH give the same answer.
WorldMediator::MarchState WorldMediator::marchStateOf(i32 cityId) const {
  auto at = marchStates_.find(cityId);
  return at == marchStates_.end() ? NO_MARCH : at->second;
}

void WorldMediator::deleteFogByID(i32 fogId) {
  const FogData* fog = model.roadManager().fog(fogId);
  if (!fog) return;
  // Lifted in the model first, so that receivers of the event already find the fog gone.
  model.liftFog(*fog);
  NResponder::dispatch(ApplicationCMD::WORLD_DELETE_FOG, fogId);
}

void WorldMediator::openBoxByID(i32 boxId) {
  if (boxId <= 0) return;
  std::erase_if(model.chests, [=](const WorldChestInfoData& chest) { return chest.chestID == boxId; });
  model.marksChanged();
}

// The stratagem stays in the model until stopPutStrategy removes it; starting another replaces it.
void WorldMediator::startPutStrategy(const CivilOfficialData& stratagem) {
  model.currentCivilData = stratagem;
  model.marksChanged();
}

void WorldMediator::stopPutStrategy() {
  model.currentCivilData.reset();
  model.marksChanged();
}

// Without a screen the effect is dropped, not kept for later.
void WorldMediator::playEffect(i32 effectId, i32 cityId) {
  if (bigMap) bigMap->playEffect(effectId, cityId);
}

void WorldMediator::closeSmallMap() {
  if (bigMap) bigMap->closeSmallMap();
}

// The position stands for the city id, beginning with 1. An unknown city therefore gets the flag
// of country 0 instead of being left out, which would shift all later cities.
Text WorldMediator::getSituation() const {
  Text situation;
  for (std::size_t id = 1; id <= model.cityInfos().size(); ++id) {
    const WorldCityInfoData* city = model.cityState(static_cast<i32>(id));
    situation += CapitalType::getCountryFlag(city ? city->country : 0);
  }
  return situation;
}

// Both axes are scaled separately: a map 2400 wide gives 0.1 for a picture 240 wide, whatever the
// heights are.
Point WorldMediator::getPointByCity(Point size) const {
  return {size.x / static_cast<float>(model.traits().width),
          size.y / static_cast<float>(model.traits().height)};
}

void WorldMediator::getWorldTexture(Owner* owner, Overview overview, OnOverview callback) {
  model.loadConfigs(owner, [this, overview = std::move(overview), callback = std::move(callback)] {
    drawOverview(overview, callback);
  });
}

void WorldMediator::drawOverview(const Overview& overview, const OnOverview& callback) const {
  const Point scale =
      getPointByCity({static_cast<float>(overview.width), static_cast<float>(overview.height)});
  Pixels picture{overview.width, overview.height,
                 Bytes(static_cast<std::size_t>(overview.width * overview.height) * 4)};
  Text cityName;
  i32 ownCities = 0;
  i32 cityId = player().inCrossTeam ? FIRST_TEAM_CITY : 1;
  for (char flag : overview.situation) {
    const i32 country = CapitalType::getCountryValueByFlag(flag);
    // Counted from the flags alone, so a city that the map files lack is included.
    ownCities += country == player().astarCountry();
    // The id advances even if the city is unknown, which keeps the following flags on their own
    // cities.
    const CityData* city = model.getCityDataByID(cityId++);
    if (!city) continue;
    const bool isHighlighted =
        city->id == overview.cityId || std::ranges::count(overview.cityIds, city->id) > 0;
    // With several highlighted cities the last one gives the name; with none it stays empty.
    if (isHighlighted) cityName = city->name;
    drawSquare(picture, placeOf(*city, scale), overview.squareSize,
               ColorUtil::getColorByCountry(static_cast<u32>(country)), isHighlighted ? 0xFFFFFF : 0x000000);
  }
  callback(cityName, ownCities, Texture::fromDrawing(picture));
}

// Skipped cities leave no gap, so positions cannot be matched to cityIds by index: if the second
// of three ids is unknown, the second point belongs to the third id.
void WorldMediator::getWorldCityPos(Owner* owner, List<i32> cityIds, Point size,
                                    std::function<void(List<Point>)> callback) {
  model.loadConfigs(owner, [this, cityIds = std::move(cityIds), size, callback = std::move(callback)] {
    List<Point> places;
    for (i32 cityId : cityIds)
      if (const CityData* city = model.getCityDataByID(cityId))
        places.push_back(placeOf(*city, getPointByCity(size)));
    callback(std::move(places));
  });
}

void WorldMediator::drawCityiesToContainer(Container* container, List<i32> cityIds, const Overview& picture,
                                           std::function<void(i32)> onClick) {
  const Point scale = getPointByCity({static_cast<float>(picture.width), static_cast<float>(picture.height)});
  const auto side = static_cast<float>(picture.squareSize);
  model.loadConfigs(container, [=, this] {
    // Repeated calls replace the squares instead of stacking them. This also removes anything else
    // that the container holds.
    container->removeChildren(true);
    for (i32 cityId : cityIds) {
      const CityData* city = model.getCityDataByID(cityId);
      if (!city) continue;
      auto* square = container->add<Quad>(side, side, ColorUtil::getColorByCountry(BattleType::COUNTRY_MAN));
      // The name lets a caller find the square of a city in the container.
      square->setName(std::to_string(cityId));
      const Point at = placeOf(*city, scale);
      square->setPosition(at.x, at.y);
      if (onClick) whenTapped(square, square, [=] { onClick(cityId); });
    }
  });
}

}  // namespace game
