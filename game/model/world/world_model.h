#pragma once
#include <list>

#include "engine/core/signal.h"
#include "game/base/picture_name.h"
#include "game/base/timer_clock.h"
#include "game/model/session_model.h"
#include "game/model/world/map_kind.h"
#include "game/model/world/road_manager.h"
#include "game/net/message/buff.h"
#include "game/net/message/conquercity.h"
#include "game/net/message/countrybuilding.h"
#include "game/net/message/crossjdre.h"
#include "game/net/message/fief.h"
#include "game/net/message/randomevent.h"

namespace game {

class UserHeroData;

// Finds the record of a city in a list with at most one record for each city.
template <class Records>
auto* ofCity(Records& records, i32 cityId) {
  auto at = std::ranges::find_if(records, [=](const auto& record) { return record.cityId == cityId; });
  return at == records.end() ? nullptr : &*at;
}
template <class T>
void putByCity(List<T>& records, const T& record) {
  if (T* held = ofCity(records, record.cityId))
    *held = record;
  else
    records.push_back(record);
}

// The lord's data about the maps of a family: received from the server, or chosen by him. It ends with the
// session.
struct WorldNews {
  i32 totalCityCount = 0;        // number of cities of the player's side
  bool needRefreshWorld = true;  // the next entry requests new data
  bool precondition = false;     // cities with a precondition are open

  // ---- fog and chests
  List<WorldFogInfoData> fogInfos;
  List<WorldChestInfoData> chests;
  i32 finishedFogID = -1;  // above 0: removed fog whose disappearance the player has not seen yet
  Text finishedFogCityName;

  // ---- chosen by the player
  i32 currentSelectedHeroID = -1;  // for the next march
  List<CivilOfficialData> civilOfficials;
  i64 civilOfficialsTime = 0;  // when they were received
  bool needRefreshCivils = true;
  std::optional<CivilOfficialData> currentCivilData;  // the stratagem that is being placed

  // The city that was tapped last, with the data for its dialogs.
  CityData currentCityData;
  WorldCityInfoData currentCityInfoData;
  List<BattleCityTroopInfoData> attackers, defencers;
  Text description1, description2;
  i32 description3 = 0;  // in seconds
  i32 output = 0, terrain = 0;
  i32 level = 0, construct = 0, outputType = 0, outputValue = 0, outputTime = 0;  // for the Jiuding war
  i32 dzAttackCountry = 0;
  i32 countryGuardCD = -1;
  bool isAutoAssistAim = false, isShowAutoAssistAim = false;
  bool isOfflineAimSelect = false, isShowOfflineAim = false;

  // The state of automatic battle as reported by the server; HangupMediator controls it.
  bool isInHangup = false;
  i32 hangupState = 0;

  // ---- ruins
  List<ConquerCityInfoOfMsgData> conquerCityList;
  List<CountryConquerInfoOfMsgData> mournCityList;
  i64 conquerCityTime = 0;  // when they were received

  // ---- events on cities
  List<EventInfoData> randomEventData;
  i32 randomEventCount = 0;
  List<PeopleSentimentCityInfoData> peoplePubData;
  List<FiefDataData> fiefEventDatas;
  List<JdReMenuModelData> crossJiudingRandomEventData;

  // ---- ghost soldiers, world boss, phantom calls; times are in seconds
  List<i32> yinbingArr;
  i32 yinbingTime = 0, yinbingState = 0, yinbingTimeNum = 0;
  List<i32> worldBossArr;
  i32 worldBossMainCity = 0, worldBossTime = 0, worldBossState = -1, worldBossTimeNum = 0;
  i32 maxPhantomAmount = 0;

  // ---- buildings of the country
  List<CountryBuildingStateInfoData> countryBuildingStateInfo;
  Text countryBuildingStateInfoExtrainfo;
  i32 countryBuildingPermitCity = -1, countryBuildingDonatePermitCity = -1;
};

// The data about the maps of one family: map files, states of the cities, and events on them. Moving the map
// and ordering marches is done by WorldMediator.
class WorldModel : public SessionState, public WorldNews {
 public:
  explicit WorldModel(MapKind kind);
  ~WorldModel() override;

  Signal<> citiesChanged;   // all cities were updated
  Signal<i32> cityChanged;  // a city was updated
  Signal<> marksChanged;    // events, ruins, fog or chests on cities and roads have changed

  // The cross-server maps share a model. A screen sets its kind when it is entered, and finds files and
  // cities as it left them.
  void setKind(MapKind kind);
  MapKind kind() const { return kind_; }
  const MapTraits& traits() const { return traitsOf(kind_); }
  bool isCrossWorld = false;  // true for all cross-server maps
  bool isCrossCountry = false, isCrossWorldFarArmy = false, isCrossCountryTeam = false;
  bool isCrossAlliance = false, isCrossJiuDing = false, isWangchaoWorld = false, isDreamLand = false;
  i32 wangchaoId = 0;  // id of the dynasty map
  i32 ownCountry() const;
  // Sets the player's side on maps other than the home map. `told` is the side sent by the server, which may
  // arrive long before the cities; 0: none. In that case it is the side of the city where his heroes rest
  // when the map is entered. Later marches do not change it, as long as that side has cities.
  void setOwnSide(MapKind map, i32 told);
  void forgetOwnSide(MapKind map);  // after a war whose next one has other sides
  void findOwnSide();

  // Loads the files of the current kind once. Missing files result in empty lists.
  template <class O, class F>
  void loadConfigs(O* owner, F onComplete) {
    if (MapFiles& files = requestFiles(); files.isLoaded)
      ownedCallable<void>(owner, std::move(onComplete))();
    else
      files.loaded->add(owner, std::move(onComplete));
  }
  bool isLoaded() const;
  RoadManager& roadManager() const;  // empty before the files are loaded
  const List<CityData>& cityList() const { return roadManager().cityList; }
  const CityData* getCityDataByID(i32 cityId) const { return roadManager().city(cityId); }
  const CityData* getCityDataByName(std::string_view name) const;

  // The cities as last sent by the server.
  void setCityInfos(List<WorldCityInfoData> cities, List<i32> capitalIds = {});
  void updateCity(WorldCityInfoData city);  // keeps its buffs, and keeps it open if it was
  void addBuff(i32 cityId, const BuffInfoData& buff);
  void removeBuff(i32 cityId, i32 buffTmplId);
  const List<WorldCityInfoData>& cityInfos() const { return cities_.listed; }
  const List<i32>& capitals() const { return cities_.capitals; }
  const WorldCityInfoData* cityState(i32 cityId) const;

  bool isCapital(i32 cityId) const;
  bool isPreconditionCity(i32 cityId) const;  // has a precondition and is still closed
  bool isGothroughCity(const WorldCityInfoData& city, bool isEnd) const;  // for automatic marches
  i32 cityOf(const UserHeroData& hero) const;
  i32 stateOf(const UserHeroData& hero) const;
  i32 getTheCountOfIdleHerosInCity(i32 cityId) const;
  UserHeroData* getRandomHeroInCity(i32 cityId) const;

  void updateFog(i32 fogID, i8 unlocked, i16 percentage);
  void liftFog(const FogData& fog);  // opens the cities below it

  virtual void setCurrentSelectedHeroID(i32 heroID) { set(currentSelectedHeroID, heroID); }
  void setCurrentCity(i32 cityId);
  template <class Reply>  // of the dynasty map or a cross-server map
  void describeCity(const Reply& city) {
    attackers = city.attackers;
    defencers = city.defencers;
    description1 = city.description1;
    description2 = city.description2;
    description3 = city.description3;
  }

  void setRuins(List<ConquerCityInfoOfMsgData> ruins, List<CountryConquerInfoOfMsgData> countries);
  const ConquerCityInfoOfMsgData* getRainInfoById(i32 cityId) const {
    return ofCity(conquerCityList, cityId);
  }
  bool getRainStateById(i32 cityId) const { return getRainInfoById(cityId) != nullptr; }
  bool isRainMineById(i32 cityId) const;
  bool getMournStateById(i32 cityId) const;  // the player's country has lost the city
  void clearRainCity(i32 cityId);
  void distoryRainData();
  ClockKey ruinClock(i32 cityId) const;

  // Events on cities, at most one of each kind for a city, with their clocks {CLOCK_..._BASE, cityId}. The
  // first three kinds belong to the home map, the last to the Jiuding map; other models ignore them.
  void updateRandomEventData(const List<EventInfoData>& events);
  void clearRandomEvent(i32 cityId);
  virtual void clearAllRandomEvent();

  void updatePeoplePubData(const List<PeopleSentimentCityInfoData>& events);
  void clearPeoplePub(i32 cityId);
  void clearAllPeoplePub();

  void updateFiefInfo(const List<FiefDataData>& fiefs, bool clear);
  void clearFiefEvent(i32 cityId);
  void clearAllFiefEvent();
  void updateFiefEventAwardState(i32 cityId, i32 rewardState);
  i32 getFiefCityRewardState(i32 cityId) const;

  void updateCrossJiudingRandomEventData(const List<JdReMenuModelData>& events, bool isReset = false);

  static const char* getRandomEventTextureByType(i32 iconId);
  static PictureName getFiefEventTextureByCountry(i32 countryId);

  void setTimeDesc(i32 time);                // starts the countdown of yinbingTimeNum; 0 stops it
  void setWBTimeDesc(i32 time);              // the same for worldBossTimeNum
  bool getWorldBossState(i32 cityId) const;  // the boss will appear there soon

  void setCallPhantomLeftTimeInSeconds(i32 seconds);
  i32 callPhantomLeftTimeInSeconds() const;

 protected:
  void forgetLord() override;  // resets everything except the map files
  void countCities();

 private:
  struct MapFiles {
    Ref<RoadManager> roads = make<RoadManager>();
    Ref<Object> load;
    std::unique_ptr<Signal<>> loaded = std::make_unique<Signal<>>();
    bool isLoaded = false;
  };
  struct CityStates {
    List<WorldCityInfoData> listed;
    // Cities that were sent individually but are missing in the last list.
    std::list<WorldCityInfoData> unlisted;
    std::unordered_map<i32, WorldCityInfoData*> byId;
    List<i32> capitals;
    i32 ownSide = 0;  // the player's side; 0: unknown
    bool isSideTold = false;
    bool isListNew = false;  // findOwnSide() has not seen it yet
  };
  MapFiles& files() const;
  MapFiles& requestFiles();
  WorldCityInfoData* editCity(i32 cityId);
  void sweepRuins();
  void sweepRandomEvents();
  void sweepPeoplePub();
  void sweepFiefs();
  void onRandomEventsChanged();
  void countDown(i32 clock, i32 seconds, i32& left);

  bool isAway() const { return isCrossWorld || isWangchaoWorld; }
  bool hasCities(i32 side) const;  // now or when the map began
  void applyOwnSide();

  MapKind kind_;
  mutable std::map<std::pair<MapKind, i32>, MapFiles> files_;  // by kind and wangchaoId
  CityStates cities_;
  std::map<MapKind, CityStates> citiesOfOtherKinds_;
  std::unordered_map<i32, i32> fiefEventReward_;
};

// Adds data that only the messages of one map family contain.
template <class News>
class WorldModelWith : public WorldModel, public News {
 public:
  using WorldModel::WorldModel;

 protected:
  void forgetLord() override {
    static_cast<News&>(*this) = {};
    WorldModel::forgetLord();
  }
};

}  // namespace game
