#pragma once
#include <map>

#include "game/model/session_model.h"
#include "game/net/message/crossresource.h"

namespace game {

// The state of the resource war, as last sent by the server.
class ResourceBattleModelLocator final : public SessionModel<ResourceBattleModelLocator> {
 public:
  static constexpr i32 NO_MAP = -1;

  // By id; empty until the map has arrived.
  std::optional<std::map<i32, ResourceAreaInfoData>> areaDataDictionary;
  const ResourceAreaInfoData* area(i32 id) const;
  i32 areaNum = 0;  // number of cells in the grid

  List<TeamMemberInfoData> battleNums;                // the war team, by slot
  i32 battleCount = 0;                                // number of slots in the war team
  i32 headerIndex = 0;                                // the leader's slot
  List<CrossResourceOfficalRankInfoData> officeArrs;  // players who can join the war team
  // Players who may fight; empty until the server has sent them.
  std::optional<List<TeamMemberInfoData>> battleRights;
  bool getIsBattle(Long roleId) const;
  bool canExploit() const;  // whether a player with the right to fight has a full mine

  i32 state = 0;  // ResourceWarState
  bool isOpen = false;
  i32 serverId = 0, country = 0;  // the player's own side
  bool isOwn(const ResourceAreaInfoData& area) const {
    return area.serverId == serverId && area.country == country;
  }

  // The mine whose rewards are shown.
  std::optional<Long> currentMineID;
  i32 mapId = NO_MAP;

  // Positions and scales shared by the large and the small map.
  i32 bigMapWidth = 0, bigMapHeight = 0;
  float startMapX = 0, startMapY = 0;  // position of the large map when it was last centred
  float scaleX = 1, scaleY = 1;        // length on the small map / length on the large map

  // Values shared by the team war's windows.
  i32 teamWarState = 0, ownCountryRank = 0, ownCountryReward = 0;

  void setAreas(i32 cells, const List<ResourceAreaInfoData>& areas);
  void updateAreas(const List<ResourceAreaInfoData>& areas);
};

inline ResourceBattleModelLocator& war() { return ResourceBattleModelLocator::instance(); }

}  // namespace game
