#pragma once
#include "framework/core/singleton_factory.h"
#include "game/model/world/world_model.h"
#include "game/net/message/activity.h"
#include "game/net/message/crossleague.h"
#include "game/net/message/deadcorps.h"
#include "game/net/message/dreamland.h"
#include "game/net/message/worldexpedition.h"

namespace game {

// Data of the home map.
struct HomeNews {
  List<WorldExpeditionTeamShowInfoData> expeditionaryList;
  List<DeadCorpsTeamShowInfoData> deathArmyList;
  List<DiplomacyCountryData> diplomacyCountrys;
  i32 totalOutput = 0, militarySupply = 0, maxMilitarySupply = 0, totalKilled = 0;
  Text activityMsg, activityBtnLabel, activityUrl;  // what the activity window says and where it leads
};
class WorldModelLocator final : public WorldModelWith<HomeNews> {
 public:
  static WorldModelLocator& getInstance() { return SingletonFactory<WorldModelLocator>(); }
  WorldModelLocator() : WorldModelWith(MapKind::Home) {}

  void enterDynasty();  // asks which dynasty map is in force; the answer leads there

  // A team leaves its list, or with MOVES stands at the end of its road.
  static constexpr i32 LEAVES = -1, MOVES = 1;
  void updateExpeditionlist(const WorldExpeditionTeamShowInfoData& team, i32 type = LEAVES,
                            const List<i32>& cityIds = {});
  void updateDeathArmylist(const DeadCorpsTeamShowInfoData& team, i32 type = LEAVES,
                           const List<i32>& cityIds = {});
  void clearAllRandomEvent() override;  // and the expeditions
};

struct DynastyNews {
  bool activityOpen = false, roundOpen = false;
  Text mapName;
  i32 mapTime = 0;  // seconds
  i32 goleCity = 0;
  List<i32> dynastyBossCityIds;
};
class WangchaoWorldModelLocator final : public WorldModelWith<DynastyNews> {
 public:
  static WangchaoWorldModelLocator& getInstance() { return SingletonFactory<WangchaoWorldModelLocator>(); }
  WangchaoWorldModelLocator() : WorldModelWith(MapKind::Dynasty) {}
};

// Shared by the six cross-server maps.
struct CrossNews {
  bool activityOpen = false, roundOpen = false;  // of the cross-server battle
  i32 crossCountryTeamMapTime = 0;               // seconds; of the alliance map too
  i32 crossCountryOfficialTokenCount = 0;
  i32 crossCountryTeamState = 0;     // 3 while the map is fought over
  bool isLeagueWarOver = false;      // until its map opens again
  bool hasLeagueStratagems = false;  // the league's own are listed, not those of the lord

  // Who holds the cities of the alliance map. Their times count from cityOccupyStartTime.
  List<CrossLgUpdateCityOccupyMsgModelData> cityOccupyInfos;
  i64 cityOccupyStartTime = 0;
};
class CrossWorldModelLocator final : public WorldModelWith<CrossNews> {
 public:
  static CrossWorldModelLocator& getInstance() { return SingletonFactory<CrossWorldModelLocator>(); }
  CrossWorldModelLocator() : WorldModelWith(MapKind::CrossWorld) {}

  static constexpr i32 MOST_CALLS = 20;  // to arms at once: a larger number is a time
  void setMapTitle(i32 leftTime, i32 officialTokenCount);
  void updateCityOccupyInfos(const List<CrossLgUpdateCityOccupyMsgModelData>& cities);
};

struct DreamLandNews {
  i32 grade = 0;
  Text gradeName;
  i32 currentCityID = 0;  // of the army
  i32 initCityId = 0;
  bool progressReward = false;
  List<DreamlandCityInfoData> dreamlandCityInfo;
  std::map<i32, List<i32>> treasureIds;  // by grade: the cities with a box
};
class DreamLandModelLocator final : public WorldModelWith<DreamLandNews> {
 public:
  static DreamLandModelLocator& getInstance() { return SingletonFactory<DreamLandModelLocator>(); }
  DreamLandModelLocator() : WorldModelWith(MapKind::DreamLand) {}

  // There is one army, and its marches carry the grade.
  void setCurrentSelectedHeroID(i32) override { set(currentSelectedHeroID, grade); }
};

inline DreamLandModelLocator& dream() { return DreamLandModelLocator::getInstance(); }

WorldModel& modelOf(MapFamily family);

}  // namespace game
