#pragma once
#include "game/model/session_model.h"
#include "game/net/message/activity.h"
#include "game/net/message/crossexpedition.h"
#include "game/net/message/crossjiuding.h"

namespace game {

class WorldModel;
struct CityData;

// The war of the far army: the attackers fight on a separate map, the defenders on their home map.
class CrossWorldFarArmyModelLocator final : public SessionModel<CrossWorldFarArmyModelLocator> {
 public:
  i32 state = 0;  // FarArmyState
  bool isAttrack = false;
  i32 crossFarCapitalCityId = -1;  // a capital in the war that is not on its map
  List<CrossExpeditionCityVO> capitals;

  bool isShowRank() const;                                       // the ranking of countries has a tab
  bool checkIsCrossFarArmyState(const WorldModel& model) const;  // the war takes place on that map
  // For the current screen.
  bool checkIsInWorldAndCrossFarArmy(i32 screen) const;
  bool checkIsInCountdownFarArmy(i32 screen) const {
    return state == FarArmyState::COUNTDOWN && screen == warScreen();
  }
  bool checkIsInBattleFarArmy(i32 screen) const {
    return state == FarArmyState::BATTLE && screen == warScreen();
  }

  void setCrossFarArmyCapitalData(const CrossExpeditionCityVO& capital);
  const CrossExpeditionCityVO* getFarArmyCapitalData(i32 cityId) const;
  Text getCapitalCityName(const CityData& city) const;
  WorldModel& getModel() const;

 private:
  i32 warScreen() const;
};

// The quest in which three countries of different servers compete on the cross country map.
class CrossCountryModelLocator final : public SessionModel<CrossCountryModelLocator> {
 public:
  static const char* getCampName(i32 countryType);
  static const char* getCountryName(i32 countryType);

  i32 currentState = 0;  // 1 preview, 2 match, 5 a city, 6 a city and its winner
  bool isInBattle = false;
  bool isInCrossCountryScreen = false;  // also in a battle that was entered from it
  i32 currentCityIndex = 0;
  List<i32> questCityIds;
  List<i8> questCityStatus;           // 0: the city is contested
  List<ActivityInfoData> activities;  // one for each of these cities
};

inline CrossCountryModelLocator& crossCountry() { return CrossCountryModelLocator::instance(); }

// The countries of the Jiuding war, identified by their capitals.
class CrossJiudingWorldModelLocator final : public SessionModel<CrossJiudingWorldModelLocator> {
 public:
  std::optional<List<JiuDingCountryModelData>> countrys;  // empty until the first complete list was received
  i32 crossJiudingMapTime = 0;

  void setCountrys(List<JiuDingCountryModelData> all);
  void updateCountrys(const List<JiuDingCountryModelData>& changed);
  const JiuDingCountryModelData* countryOf(i32 captialCityId) const;
  bool checkState(i32 captialCityId) const;
  bool checkMyCountry(i32 captialCityId) const;
  bool checkCountryFalse(i32 captialCityId) const;
  bool checkMyCountryFalse() const;
};

}  // namespace game
