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

// The record of a city in a list that has at most one for each.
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

// What the server tells a lord of the maps of one family, and what he has chosen there. It ends with his
// session.
struct WorldNews {
  i32 totalCityCount = 0;        // of the player's side
  bool needRefreshWorld = true;  // the next entry asks the server
  bool precondition = false;     // the cities that wait for it are open

  // Fog and chests.
  List<WorldFogInfoData> fogInfos;
  List<WorldChestInfoData> chests;
  i32 finishedFogID = -1;  // above 0: cleared, which the player has yet to be shown
  Text finishedFogCityName;

  // What the player has chosen.
  i32 currentSelectedHeroID = -1;  // for the next march
  List<CivilOfficialData> civilOfficials;
  i64 civilOfficialsTime = 0;  // of their arrival
  bool needRefreshCivils = true;
  std::optional<CivilOfficialData> currentCivilData;  // the stratagem that is being placed

  // The city that was tapped last, and what the server told of it for the dialogs.
  CityData currentCityData;
  WorldCityInfoData currentCityInfoData;
  List<BattleCityTroopInfoData> attackers, defencers;
  Text description1, description2;
  i32 description3 = 0;  // seconds
  i32 output = 0, terrain = 0;
  i32 level = 0, construct = 0, outputType = 0, outputValue = 0, outputTime = 0;  // in the Jiuding war
  i32 dzAttackCountry = 0;
  i32 countryGuardCD = -1;
  bool isAutoAssistAim = false, isShowAutoAssistAim = false;
  bool isOfflineAimSelect = false, isShowOfflineAim = false;

  // The automatic battle, as the server reports it; HangupMediator drives it.
  bool isInHangup = false;
  i32 hangupState = 0;

  // Ruins.
  List<ConquerCityInfoOfMsgData> conquerCityList;
  List<CountryConquerInfoOfMsgData> mournCityList;
  i64 conquerCityTime = 0;  // of their arrival

  // Events on cities.
  List<EventInfoData> randomEventData;
  i32 randomEventCount = 0;
  List<PeopleSentimentCityInfoData> peoplePubData;
  List<FiefDataData> fiefEventDatas;
  List<JdReMenuModelData> crossJiudingRandomEventData;

  // Ghost soldiers, the world boss and the call for phantoms. Times are seconds.
  List<i32> yinbingArr;
  i32 yinbingTime = 0, yinbingState = 0, yinbingTimeNum = 0;
  List<i32> worldBossArr;
  i32 worldBossMainCity = 0, worldBossTime = 0, worldBossState = -1, worldBossTimeNum = 0;
  i32 maxPhantomAmount = 0;

  // The country's buildings.
  List<CountryBuildingStateInfoData> countryBuildingStateInfo;
  Text countryBuildingStateInfoExtrainfo;
  i32 countryBuildingPermitCity = -1, countryBuildingDonatePermitCity = -1;
};

// What the client knows of the maps of one family: their files, the server's state of their cities, and the
// events on them. Moving the map and marching on it is WorldMediator's part.
class WorldModel : public SessionState, public WorldNews {
 public:
  explicit WorldModel(MapKind kind);
  ~WorldModel() override;

  Signal<> citiesChanged;   // a new state of all cities
  Signal<i32> cityChanged;  // of one
  Signal<> marksChanged;    // something that stands on cities or roads: events, ruins, fog, chests

  // The cross-server maps share a model. Each screen applies its kind when it is entered, and finds its files
  // and cities as it left them.
  void setKind(MapKind kind);
  MapKind kind() const { return kind_; }
  const MapTraits& traits() const { return traitsOf(kind_); }
  bool isCrossWorld = false;  // any of the cross-server maps
  bool isCrossCountry = false, isCrossWorldFarArmy = false, isCrossCountryTeam = false;
  bool isCrossAlliance = false, isCrossJiuDing = false, isWangchaoWorld = false, isDreamLand = false;
  i32 wangchaoId = 0;  // which of the dynasty maps
  i32 ownCountry() const;
  // Away from home the server may tell the player's side, with the cities or long before them. Where it does
  // not, he fights for the city in which his heroes rest, which is to be looked for again when they move, and
  // until one has rested for his country. A side that was found holds as long as it has cities on that map.
  void setOwnSide(MapKind map, i32 told);
  void findOwnSide();

  // Loads the files of the present kind, once. What is missing leaves its list empty.
  template <class O, class F>
  void loadConfigs(O* owner, F onComplete) {
    if (MapFiles& files = requestFiles(); files.isLoaded)
      ownedCallable<void>(owner, std::move(onComplete))();
    else
      files.loaded->add(owner, std::move(onComplete));
  }
  bool isLoaded() const;
  RoadManager& roadManager() const;  // empty until then
  const List<CityData>& cityList() const { return roadManager().cityList; }
  const CityData* getCityDataByID(i32 cityId) const { return roadManager().city(cityId); }
  const CityData* getCityDataByName(std::string_view name) const;

  // The cities as the server last told them.
  void setCityInfos(List<WorldCityInfoData> cities, List<i32> capitalIds = {});
  void updateCity(WorldCityInfoData city);  // keeps its buffs, and it open once it was
  void addBuff(i32 cityId, const BuffInfoData& buff);
  void removeBuff(i32 cityId, i32 buffTmplId);
  const List<WorldCityInfoData>& cityInfos() const { return cities_.listed; }
  const List<i32>& capitals() const { return cities_.capitals; }
  const WorldCityInfoData* cityState(i32 cityId) const;

  bool isCapital(i32 cityId) const;
  bool isPreconditionCity(i32 cityId) const;                              // and still closed
  bool isGothroughCity(const WorldCityInfoData& city, bool isEnd) const;  // for automatic marches
  i32 cityOf(const UserHeroData& hero) const;
  i32 stateOf(const UserHeroData& hero) const;
  i32 getTheCountOfIdleHerosInCity(i32 cityId) const;
  UserHeroData* getRandomHeroInCity(i32 cityId) const;

  void updateFog(i32 fogID, i8 unlocked, i16 percentage);
  void liftFog(const FogData& fog);  // opens its cities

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
  bool getMournStateById(i32 cityId) const;  // the player's country has lost it
  void clearRainCity(i32 cityId);
  void distoryRainData();
  ClockKey ruinClock(i32 cityId) const;

  // Events on cities, at most one of a sort on each, with their clocks {CLOCK_..._BASE, cityId}. The first
  // three sorts belong to the home map, the last to the Jiuding map; other models ignore them.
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

  void setTimeDesc(i32 time);                // counts yinbingTimeNum down; 0 halts it
  void setWBTimeDesc(i32 time);              // likewise worldBossTimeNum
  bool getWorldBossState(i32 cityId) const;  // the boss is about to come there

  void setCallPhantomLeftTimeInSeconds(i32 seconds);
  i32 callPhantomLeftTimeInSeconds() const;

 protected:
  void forgetLord() override;  // all but the files of the maps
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
    std::list<WorldCityInfoData> unlisted;  // told of alone, but missing from the last full list
    std::unordered_map<i32, WorldCityInfoData*> byId;
    List<i32> capitals;
    i32 ownSide = 0;  // the player's; 0: not known yet
    bool isSideTold = false;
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
  void applyOwnSide();

  MapKind kind_;
  mutable std::map<std::pair<MapKind, i32>, MapFiles> files_;  // by kind and wangchaoId
  CityStates cities_;
  std::map<MapKind, CityStates> citiesOfOtherKinds_;
  std::unordered_map<i32, i32> fiefEventReward_;
};

// A map family whose server tells more than the others do.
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
