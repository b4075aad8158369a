#pragma once
#include <map>

#include "game/model/session_model.h"
#include "game/net/message/crossresource.h"

namespace game {

// The resource war as the server told it last.
class ResourceBattleModelLocator final : public SessionModel<ResourceBattleModelLocator> {
 public:
  static constexpr i32 PREPARATION = 1, WAR = 2;  // values of state
  static constexpr i32 NO_MAP = -1;

  std::optional<std::map<i32, ResourceAreaInfoData>> areaDataDictionary;  // by id; none until the map came
  const ResourceAreaInfoData* area(i32 id) const;
  i32 areaNum = 0;  // cells of the grid

  List<TeamMemberInfoData> battleNums;                   // the war team, by slot
  i32 battleCount = 0;                                   // its slots
  i32 headerIndex = 0;                                   // the slot of its leader
  List<CrossResourceOfficalRankInfoData> officeArrs;     // who can join it
  std::optional<List<TeamMemberInfoData>> battleRights;  // all who may fight; none until told
  bool getIsBattle(Long roleId) const;
  bool canExploit() const;  // the mine of somebody who may fight is full

  i32 state = 0;
  bool isOpen = false;
  i32 serverId = 0, country = 0;  // the player's side
  bool isOwn(const ResourceAreaInfoData& area) const {
    return area.serverId == serverId && area.country == country;
  }

  // The mine whose rewards are on show.
  std::optional<Long> currentMineID;
  i32 mapId = NO_MAP;

  // What the large map and the small one tell each other.
  i32 bigMapWidth = 0, bigMapHeight = 0;
  float startMapX = 0, startMapY = 0;  // where the large one stood when it was last centred
  float scaleX = 1, scaleY = 1;        // a length on the small one for the same on the large one

  // What the team war's windows know of each other.
  i32 teamWarState = 0, ownCountryRank = 0, ownCountryReward = 0;

  void setAreas(i32 cells, const List<ResourceAreaInfoData>& areas);
  void updateAreas(const List<ResourceAreaInfoData>& areas);
};

}  // namespace game
