#pragma once
#include "framework/core/singleton_factory.h"
#include "game/model/world/world_model.h"
#include "game/net/message/activity.h"
#include "game/net/message/crossleague.h"
#include "game/net/message/deadcorps.h"
#include "game/net/message/dreamland.h"
#include "game/net/message/worldexpedition.h"

namespace game {

// The map of the player's own world.
class WorldModelLocator final : public WorldModel {
 public:
  static WorldModelLocator& getInstance() { return SingletonFactory<WorldModelLocator>(); }
  WorldModelLocator() : WorldModel(MapKind::Home) {}

  void enterDynasty();  // asks which dynasty map is in force; the answer leads there

  // A team leaves its list, or with MOVES stands at the end of its road.
  static constexpr i32 LEAVES = -1, MOVES = 1;
  void updateExpeditionlist(const WorldExpeditionTeamShowInfoData& team, i32 type = LEAVES,
                            const List<i32>& cityIds = {});
  void updateDeathArmylist(const DeadCorpsTeamShowInfoData& team, i32 type = LEAVES,
                           const List<i32>& cityIds = {});
  void clearAllRandomEvent() override;  // and the expeditions
  List<WorldExpeditionTeamShowInfoData> expeditionaryList;
  List<DeadCorpsTeamShowInfoData> deathArmyList;

  List<DiplomacyCountryData> diplomacyCountrys;
  i32 totalOutput = 0, militarySupply = 0, maxMilitarySupply = 0, totalKilled = 0;
  Text activityMsg, activityBtnLabel, activityUrl;  // what the activity window says and where it leads

 private:
  void onLogout() override;
};

class WangchaoWorldModelLocator final : public WorldModel {
 public:
  static WangchaoWorldModelLocator& getInstance() { return SingletonFactory<WangchaoWorldModelLocator>(); }
  WangchaoWorldModelLocator() : WorldModel(MapKind::Dynasty) {}

  bool activityOpen = false, roundOpen = false;
  Text mapName;
  i32 mapTime = 0;  // seconds
  i32 goleCity = 0;
  List<i32> dynastyBossCityIds;
};

// Shared by the six cross-server maps.
class CrossWorldModelLocator final : public WorldModel {
 public:
  static CrossWorldModelLocator& getInstance() { return SingletonFactory<CrossWorldModelLocator>(); }
  CrossWorldModelLocator() : WorldModel(MapKind::CrossWorld) {}

  bool activityOpen = false, roundOpen = false;  // of the cross-server battle

  static constexpr i32 MOST_CALLS = 20;  // to arms at once: a larger number is a time
  void setMapTitle(i32 leftTime, i32 officialTokenCount);
  i32 crossCountryTeamMapTime = 0;  // seconds; of the alliance map too
  i32 crossCountryOfficialTokenCount = 0;
  i32 crossCountryTeamState = 0;  // 3 while the map is fought over
  bool isLeagueWarOver = false;   // until its map opens again

  // Who holds the cities of the alliance map. Their times count from cityOccupyStartTime.
  void updateCityOccupyInfos(const List<CrossLgUpdateCityOccupyMsgModelData>& cities);
  List<CrossLgUpdateCityOccupyMsgModelData> cityOccupyInfos;
  i64 cityOccupyStartTime = 0;

 private:
  void onLogout() override;
};

class DreamLandModelLocator final : public WorldModel {
 public:
  static DreamLandModelLocator& getInstance() { return SingletonFactory<DreamLandModelLocator>(); }
  DreamLandModelLocator() : WorldModel(MapKind::DreamLand) {}

  // There is one army, and its marches carry the grade.
  void setCurrentSelectedHeroID(i32) override { set(currentSelectedHeroID, grade); }

  i32 grade = 0;
  Text gradeName;
  i32 currentCityID = 0;  // of the army
  i32 initCityId = 0;
  bool progressReward = false;
  List<DreamlandCityInfoData> dreamlandCityInfo;
  std::map<i32, List<i32>> treasureIds;  // by grade: the cities with a box

 private:
  void onLogout() override;
};

WorldModel& modelOf(MapFamily family);

}  // namespace game
