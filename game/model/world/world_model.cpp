/*
 * Keeps what the server tells about the cities of the current map kind and joins it with the map
 * files and the player's heroes. A full list replaces the city states, while single updates, buffs
 * and lifted fog edit them in place; signals then announce the change. Changing the kind swaps the
 * whole set of states, and the files are chosen by kind and wangchaoId. The player's side is
 * stored with the states, and applyOwnSide() copies it to the player, where ownCountry() reads it
 * for counting cities and finding paths.
 */
#include "game/model/world/world_model.h"

#include "engine/codec/json.h"
#include "engine/core/random.h"
#include "engine/net/load.h"
#include "framework/logger/log.h"
#include "game/base/timer_manager.h"
#include "game/constant/battle_type.h"
#include "game/model/battle_model_locator.h"
#include "game/model/player_model_locator.h"
#include "game/model/world/buff_clock.h"
#include "game/model/world/cross_models.h"
#include "game/net/message/hero.h"

namespace game {

WorldModel::WorldModel(MapKind kind) : kind_(kind) {
  isPersistant = true;
  // kind_ already has this value, so the call only derives the flags and swaps nothing.
  setKind(kind);
}

WorldModel::~WorldModel() = default;

// Resets the data for the next lord, who may play on another server.
void WorldModel::forgetLord() {
  // The clearing methods run first, while the lists still have their entries; the assignment below
  // empties them.
  clearAllRandomEvent();
  clearAllPeoplePub();
  clearAllFiefEvent();
  distoryRainData();
  // Resets only the WorldNews part of the object. Map kind, loaded files and signals stay.
  static_cast<WorldNews&>(*this) = {};
  fiefEventReward_.clear();
  cities_ = {};
  citiesOfOtherKinds_.clear();
}

void WorldModel::setKind(MapKind kind) {
  const bool isOther = kind != kind_;
  if (isOther) {
    // The inner exchange takes out the stored states of the new kind, the outer one makes them
    // current and hands the previous ones to the map under the old kind. They are moved, not
    // copied, because byId points to cities inside them.
    citiesOfOtherKinds_[kind_] = std::exchange(cities_, std::exchange(citiesOfOtherKinds_[kind], {}));
    kind_ = kind;
    needRefreshWorld = true;
  }
  // traits() depends on kind_, which must be up to date by now.
  isCrossWorld = traits().family == MapFamily::Cross;
  isCrossCountry = kind == MapKind::CrossCountry;
  isCrossWorldFarArmy = kind == MapKind::FarArmy;
  isCrossCountryTeam = kind == MapKind::CrossTeam;
  isCrossAlliance = kind == MapKind::CrossAlliance;
  isCrossJiuDing = kind == MapKind::Jiuding;
  isWangchaoWorld = kind == MapKind::Dynasty;
  isDreamLand = kind == MapKind::DreamLand;
  // Comes after the flags, since it uses them to decide whether and where to write the side.
  if (isOther) applyOwnSide();
}

i32 WorldModel::ownCountry() const {
  if (isCrossWorld) return player().crossCountry;
  return isWangchaoWorld ? player().wangchaoCountry : player().country;
}

void WorldModel::setOwnSide(MapKind map, i32 told) {
  if (told <= 0) return;
  // The side of a map that is not shown waits in its stored states until setKind() applies it.
  CityStates& cities = map == kind_ ? cities_ : citiesOfOtherKinds_[map];
  cities.ownSide = told;
  cities.isSideTold = true;
  if (map == kind_) applyOwnSide();
}

void WorldModel::forgetOwnSide(MapKind map) {
  CityStates& cities = map == kind_ ? cities_ : citiesOfOtherKinds_[map];
  // With side 0, applyOwnSide() falls back to the player's home country.
  cities.ownSide = 0;
  cities.isSideTold = false;
  if (map == kind_) applyOwnSide();
}

// Looks only at the last full list of the current map. The initial country counts too, so a side
// that has lost all its cities is still found.
bool WorldModel::hasCities(i32 side) const {
  return std::ranges::any_of(cityInfos(), [=](const WorldCityInfoData& city) {
    return city.country == side || city.initCountry == side;
  });
}

void WorldModel::applyOwnSide() {
  if (!isAway()) return countCities();
  // A camp in the war of three countries has either its own number or that of its country.
  constexpr i32 APART = BattleType::COUNTRY_HEBEI - BattleType::COUNTRY_WEI;
  i32 side = cities_.ownSide;
  if (side != 0 && !hasCities(side)) {
    // Switches between the two numberings: COUNTRY_WEI becomes COUNTRY_HEBEI and the reverse.
    const i32 otherName = side < BattleType::COUNTRY_HEBEI ? side + APART : side - APART;
    // Changes only the local value. The number sent by the server stays stored and is tested again
    // with the next list.
    if (cities_.isSideTold && kind_ == MapKind::CrossCountry && hasCities(otherName)) side = otherName;
    // A side that was only derived from heroes is dropped, so that findOwnSide() searches again.
    // One told by the server is kept even without cities.
    if (!cities_.isSideTold) side = cities_.ownSide = 0;
  }
  i32& own = isCrossWorld ? player().crossCountry : player().wangchaoCountry;
  player().set(own, side != 0 ? side : player().country);
  // Must follow the assignment, because the count uses ownCountry().
  countCities();
}

void WorldModel::findOwnSide() {
  // Taken before the early returns, so a list counts as new for one call only.
  const bool isNewList = std::exchange(cities_.isListNew, false);
  if (!isAway() || cities_.isSideTold) return;
  // A hero may have arrived at an enemy city whose battle the server has not announced yet.
  if (!isNewList && cities_.ownSide != 0 && hasCities(cities_.ownSide)) return;
  using namespace BattleType;
  i32 found = 0;
  for (const Ref<UserHeroData>& hero : player().heros) {
    const WorldCityInfoData* city = cityState(cityOf(*hero));
    if (!city || city->fighting != 0 || stateOf(*hero) & (SOLDIER_STATE_BATTLE | SOLDIER_STATE_SLAVE))
      continue;
    // The first suitable hero decides, unless another rests in a city of the side known so far.
    // With side 2 and heroes in cities of 5, 2 and 5, the result is 2 and nothing changes.
    if (found == 0 || city->country == cities_.ownSide) found = city->country;
  }
  if (found == 0 || found == cities_.ownSide) return;
  cities_.ownSide = found;
  applyOwnSide();
  marksChanged();
}

// Creates an empty entry at the first access, also from const methods. Entries of a std::map keep
// their address, which the callback in requestFiles() relies on.
WorldModel::MapFiles& WorldModel::files() const { return files_[{kind_, wangchaoId}]; }
bool WorldModel::isLoaded() const { return files().isLoaded; }
RoadManager& WorldModel::roadManager() const { return *files().roads; }

WorldModel::MapFiles& WorldModel::requestFiles() {
  using Files = RoadManager::Files;
  MapFiles& map = files();
  // Set once the loading has started and never reset, so later calls share the same batch.
  if (map.load) return map;

  List<LoadRequest> requests;
  // Grows together with the requests, so the index of an answer also finds its place in Files.
  List<Xml Files::*> places;
  auto want = [&](const char* name, Xml Files::*place) {
    requests.push_back({.url = traits().file(wangchaoId, name)});
    places.push_back(place);
  };
  want("city", &Files::city);
  want("road", &Files::road);
  if (traits().hasBoxesAndFog) {
    want("box", &Files::box);
    want("fog", &Files::fog);
  }
  if (traits().hasHiddenBlocks) want("hideBlocks", &Files::hideBlocks);

  auto batch = make<Batch>();
  auto documents = std::make_shared<Files>();
  batch->loaded.add(this, [documents, places](std::size_t index, Answer& answer) {
    // A failed answer leaves its document empty, and the other files are used all the same.
    if (answer) (*documents).*places[index] = Xml::parse(answer.text());
  });
  batch->completed.add(this, [this, &map, documents, cityFile = requests.front().url] {
    // Takes the documents out of the shared object, so the XML does not live on with the
    // callbacks.
    map.roads->initRoadData(std::exchange(*documents, {}));
    if (map.roads->cityList.empty()) Log::warn(this, "a map without cities:", cityFile);
    // Set before the listeners run: one that calls loadConfigs() again is then served at once and
    // does not touch the signal, which is moved away below.
    map.isLoaded = true;
    const auto loaded = std::move(map.loaded);
    (*loaded)();
  });
  map.load = batch;
  batch->load(std::move(requests));
  return map;
}

const CityData* WorldModel::getCityDataByName(std::string_view name) const {
  auto at = std::ranges::find(cityList(), name, &CityData::name);
  return at == cityList().end() ? nullptr : &*at;
}

// An empty extra says nothing new about a city, and one without the garrison nothing new about that.
static void keepExtra(const WorldCityInfoData* known, WorldCityInfoData& city) {
  constexpr const char* GARRISON = "crossExpeditionNPC";
  if (!known || known->extraInfo.empty()) return;
  if (city.extraInfo.empty()) {
    city.extraInfo = known->extraInfo;
  } else if (known->extraInfo.json().has(GARRISON) && !city.extraInfo.json().has(GARRISON)) {
    // The new extra wins except for the missing garrison: a known {garrison, a: 1} and a new {a:
    // 2} give {a: 2, garrison}.
    Value extra = city.extraInfo.json();
    city.extraInfo = writeJson(extra.set(GARRISON, known->extraInfo[GARRISON]));
  }
}

void WorldModel::setCityInfos(List<WorldCityInfoData> cities, List<i32> capitalIds) {
  // Must precede the assignment, which discards the old states, including those of cities missing
  // in the new list.
  for (WorldCityInfoData& city : cities) keepExtra(cityState(city.cityID), city);
  cities_ = {.listed = std::move(cities),
             .unlisted = {},
             .byId = {},
             .capitals = std::move(capitalIds),
             .ownSide = cities_.ownSide,
             .isSideTold = cities_.isSideTold,
             .isListNew = true};
  // The pointers are taken only now that the cities have reached their final place. If an id is
  // repeated, its first record is the one found.
  for (WorldCityInfoData& city : cities_.listed) {
    cities_.byId.try_emplace(city.cityID, &city);
    for (const BuffInfoData& buff : city.buffs)
      TimerManager::addClock(buffClock(kind_, city.cityID, buff.buffTmplId), buff.leftTime);
  }
  // Updates side and count before the listeners of citiesChanged look at them.
  applyOwnSide();
  citiesChanged();
}

void WorldModel::countCities() {
  const auto own = std::ranges::count(cities_.listed, ownCountry(), &WorldCityInfoData::country);
  set(totalCityCount, static_cast<i32>(own));
}

// Null if the server has sent nothing about the city. A full list invalidates the pointers
// returned earlier.
const WorldCityInfoData* WorldModel::cityState(i32 cityId) const {
  auto at = cities_.byId.find(cityId);
  return at == cities_.byId.end() ? nullptr : at->second;
}

WorldCityInfoData* WorldModel::editCity(i32 cityId) {
  return const_cast<WorldCityInfoData*>(cityState(cityId));
}

void WorldModel::updateCity(WorldCityInfoData city) {
  // Saved because the city is moved away below.
  const i32 cityId = city.cityID;
  if (WorldCityInfoData* held = editCity(cityId)) {
    // Buffs in the message are ignored; they change only by a full list, addBuff() and
    // removeBuff(). The record is overwritten in place, so the pointer in byId stays valid.
    city.buffs = std::move(held->buffs);
    keepExtra(held, city);
    if (held->unlocked > 0) city.unlocked = held->unlocked;
    *held = std::move(city);
  } else {
    // Goes to a std::list, whose elements keep their address when more are added. Such a city is
    // not included in totalCityCount.
    cities_.byId[cityId] = &cities_.unlisted.emplace_back(std::move(city));
  }
  countCities();
  cityChanged(cityId);
}

void WorldModel::addBuff(i32 cityId, const BuffInfoData& buff) {
  WorldCityInfoData* city = editCity(cityId);
  if (!city) return;
  // A city has one buff for each template id, so a repeated one replaces the old values.
  auto held = std::ranges::find(city->buffs, buff.buffTmplId, &BuffInfoData::buffTmplId);
  if (held == city->buffs.end())
    city->buffs.push_back(buff);
  else
    *held = buff;
  TimerManager::addClock(buffClock(kind_, cityId, buff.buffTmplId), buff.leftTime);
  cityChanged(cityId);
}

void WorldModel::removeBuff(i32 cityId, i32 buffTmplId) {
  WorldCityInfoData* city = editCity(cityId);
  if (!city) return;
  std::erase_if(city->buffs, [=](const BuffInfoData& buff) { return buff.buffTmplId == buffTmplId; });
  cityChanged(cityId);
}

void WorldModel::setCurrentCity(i32 cityId) {
  const CityData* data = getCityDataByID(cityId);
  const WorldCityInfoData* state = cityState(cityId);
  // These are copies and do not follow later updates of the city. An unknown id resets them to
  // defaults.
  currentCityData = data ? *data : CityData();
  currentCityInfoData = state ? *state : WorldCityInfoData();
}

bool WorldModel::isCapital(i32 cityId) const {
  if (std::ranges::count(capitals(), cityId) > 0) return true;
  const auto& farArmy = CrossWorldFarArmyModelLocator::instance();
  return farArmy.crossFarCapitalCityId == cityId && farArmy.checkIsCrossFarArmyState(*this);
}

bool WorldModel::isPreconditionCity(i32 cityId) const {
  // Once the precondition of the map is met, no city counts as closed, whatever its file says.
  if (precondition) return false;
  const CityData* city = getCityDataByID(cityId);
  return city && city->precondition;
}

bool WorldModel::isGothroughCity(const WorldCityInfoData& city, bool isEnd) const {
  // Such a city can only be the destination, and only if it belonged to the player's home country
  // at first.
  if (city.country == BattleType::COUNTRY_DONGZHUO) return isEnd && city.initCountry == player().country;
  return isEnd || city.country != BattleType::COUNTRY_COPY;
}

i32 WorldModel::cityOf(const UserHeroData& hero) const {
  return hero.getCityID(isCrossWorld, isWangchaoWorld);
}

i32 WorldModel::stateOf(const UserHeroData& hero) const {
  return hero.getHeroState(isCrossWorld, isWangchaoWorld, false);
}

i32 WorldModel::getTheCountOfIdleHerosInCity(i32 cityId) const {
  using namespace BattleType;
  auto isIdleThere = [&](const Ref<UserHeroData>& hero) {
    if (cityOf(*hero) != cityId) return false;
    // A hero in battle still counts as idle if the battle is a random event or a PEOPLEPUB one. If
    // his battle is unknown, he counts as busy.
    if (!checkSoldierState(stateOf(*hero), SOLDIER_STATE_BATTLE)) return true;
    const auto& battles = battle().getWorldHerosByHeroState(isCrossWorld, isWangchaoWorld);
    const auto own = battles.find(hero->heroUUID);
    if (own == battles.end()) return false;
    return own->second == BATTLE_TYPE_RANDOMEVENT || own->second == BATTLE_TYPE_PEOPLEPUB;
  };
  // Otherwise heroes whose city is 0 would be counted.
  if (cityId == 0) return 0;
  return static_cast<i32>(std::ranges::count_if(player().heros, isIdleThere));
}

UserHeroData* WorldModel::getRandomHeroInCity(i32 cityId) const {
  List<UserHeroData*> there;
  for (const Ref<UserHeroData>& hero : player().heros)
    if (cityOf(*hero) == cityId) there.push_back(hero.get());
  if (there.empty()) return nullptr;
  // With 3 heroes and 0.7 the index is 2. It stays in range because the random number is below 1.
  return there[static_cast<std::size_t>(randomUnit() * static_cast<double>(there.size()))];
}

void WorldModel::updateFog(i32 fogID, i8 unlocked, i16 percentage) {
  auto fog = std::ranges::find(fogInfos, fogID, &WorldFogInfoData::fogID);
  if (fog == fogInfos.end()) return;
  fog->percentage = percentage;
  // Keeps the fog until the player has seen it disappear.
  if (unlocked > 0 && fog->unlocked == 0) {
    // unlocked stays 0 here until liftFog() sets it. The name is stored before the id, so whoever
    // reacts to the id finds the matching name.
    const CityData* city = getCityDataByID(fog->fogCityID);
    finishedFogCityName = city ? city->name : Text();
    set(finishedFogID, fogID);
  }
  marksChanged();
}

void WorldModel::liftFog(const FogData& fog) {
  for (WorldFogInfoData& info : fogInfos)
    if (info.fogID == fog.id) info.unlocked = 1;
  auto open = [this](i32 cityId) {
    WorldCityInfoData* city = editCity(cityId);
    if (!city) return;
    // updateCity() keeps a positive value, so a later message cannot close the city again; a full
    // list can.
    city->unlocked = 1;
    cityChanged(cityId);
  };
  open(fog.city);
  std::ranges::for_each(fog.cities, open);
  marksChanged();
}

}  // namespace game
