/*
 * Carries a dynasty from its funding, with donations and ranks, through its panel of names and
 * progress to an attack on the cities of a map, with moves, recruiting and battles. Requests and
 * replies draw their numbers from one run, 15124 to 15179, without overlap, so a new message needs
 * a number that neither group uses. Each struct lists its members again in FIELDS in the order of
 * declaration, with extraInfo last, and both lists have to stay in step. The replies are also
 * visible through ApplicationCMD, which other families share, so their names must not clash there.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/message/activity.h"
#include "game/net/message/world.h"
#include "game/net/states.h"

namespace game {

// One currency of the funds that prepare a dynasty.
struct PFResourceInfoModelData {
  // A donation request names the fund by this value alone, so it serves as the key of the entry.
  i32 currencyType = 0;
  Long currencyValue;
  Long maxValue;
  i32 valuePerTime = 0;
  i32 countDown = 0;  // seconds until the next donation
  i32 cdLimit = 0;
  Extra extraInfo;
  FIELDS(currencyType, currencyValue, maxValue, valuePerTime, countDown, cdLimit, extraInfo)
};

// A row of the funding ranks. It differs from DaRankViewModelData by the bonuses between value and
// extraInfo, so the two cannot stand in for each other.
struct PFRankViewModelData {
  i32 index = 0;
  Text name;
  Long value;
  List<BonusInfoData> bonuses;
  Extra extraInfo;
  FIELDS(index, name, value, bonuses, extraInfo)
};

namespace DynastyNode {
// Values start at 1, so a node with the default state 0 is neither fought nor won.
inline constexpr i32 FOUGHT = 1, WON = 2;
}

struct DynastyNodeModelData {
  i32 exp = 0;
  i32 state = 0;  // DynastyNode
  Text name;
  Extra extraInfo;
  FIELDS(exp, state, name, extraInfo)
};

struct DynastyExpInfoModelData {
  i32 countryType = 0;
  Text shortName;
  Text name;
  i32 currExp = 0;
  i32 maxExp = 0;
  Extra extraInfo;
  FIELDS(countryType, shortName, name, currExp, maxExp, extraInfo)
};

struct DaRankViewModelData {
  i32 index = 0;
  Text name;
  Long value;
  Extra extraInfo;
  FIELDS(index, name, value, extraInfo)
};

namespace DynastyCGMessage {
REQUEST(15124, CG_DYNASTY_PREPARATORY_FUNDING_PANEL, i8 fromIcon);
REQUEST(15127, CG_DYNASTY_PREPARATORY_FUNDING_RANK);
REQUEST(15125, CG_DYNASTY_PREPARATORY_FUNDING_DONATION, i32 currencyType);
REQUEST(15126, CG_DYNASTY_PREPARATORY_FUNDING_GOT_REWARD);
REQUEST(15131, CG_DYNASTY_PANEL);
REQUEST(15133, CG_DYNASTY_ATTACK_PANEL);
REQUEST(15135, CG_ENTER_DYNASTY_MAP);
REQUEST(15138, CG_DYNASTY_CHANGE_SHORT_NAME_PANEL);
REQUEST(15140, CG_DYNASTY_CHANGE_SHORT_NAME, Text shorName);
REQUEST(15141, CG_DYNASTY_CHANGE_DECLARATION, Text declaration);
// Moves name the hero by an i32 heroID, battles by a Long heroUUID. They are separate identifiers,
// so one must not be passed for the other.
REQUEST(15142, CG_DYNASTY_START_MOVE, i32 heroID, i16 targetCityID);
// Adds the route to what CG_DYNASTY_START_MOVE sends; the cities on it are i16, like the target.
REQUEST(15143, CG_DYNASTY_REQUEST_MOVE, i32 heroID, i16 targetCityID, List<i16> passByCities);
REQUEST(15145, CG_DYNASTY_STOP_MOVE, i32 heroID);
REQUEST(15165, CG_DYNASTY_VIEW_WORLD_BATTLE, i16 cityID);
REQUEST(15147, CG_DYNASTY_ENTER_BATTLEFIELD, Long heroUUID);
REQUEST(15148, CG_DYNASTY_CHOOSE_BATTLE, Long heroUUID, i8 actionType, i32 attackId);
// Among the requests with a heroUUID, this one alone does not put it first.
REQUEST(15149, CG_DYNASTY_HEROBATTLE_DETAILTIPS, i8 herolocation, Long heroUUID);
// The city is an i32 here, while moves and city views use i16, so the same kind of id passes
// through two widths.
REQUEST(15150, CG_DYNASTY_AFFIRM_RETREAT_BATTLE, List<Long> heros, i32 cityId);
REQUEST(15151, CG_DYNASTY_AFFIRM_ASSAULT_BATTLE, List<Long> heros, i32 cityId);
REQUEST(15152, CG_DYNASTY_SINGLE_BATTLE, Long heroUUID);
REQUEST(15153, CG_DYNASTY_PHANTOM_BATTLE, Long heroUUID);
REQUEST(15154, CG_DYNASTY_PHANTOM_BATTLE_NEW, Long heroUUID);
REQUEST(15155, CG_DYNASTY_LEAVE_BATTLE);
REQUEST(15156, CG_DYNASTY_SPEED_RECRUIT, Long heroUUID);
REQUEST(15157, CG_REQUEST_DYNASTY_WORLD_CITY_EXTRA_INFO, i16 cityID);
REQUEST(15159, CG_DYNASTY_RECRUIT, Long heroUUID);
REQUEST(15160, CG_DYNASTY_STOP_RECRUIT, Long heroUUID);
REQUEST(15161, CG_DYNASTY_CITY_INFO);
// heroIds holds i32 values, unlike the List<Long> of the retreats and assaults.
REQUEST(15166, CG_DYNASTY_START_AUTO_HANGUP, i32 goalCityId, List<i32> heroIds, i8 useGold);
REQUEST(15163, CG_DYNASTY_OPEN_AUTO_HANGUP_PANEL_INFO);
REQUEST(15164, CG_DYNASTY_STOP_AUTO_HANGUP);
REQUEST(15167, CG_DYNASTY_ATTACK_RANK);
REQUEST(15169, CG_DYNASTY_ATTACK_ACTIVITY_SELF_RANK);
REQUEST(15172, CG_DYNASTY_ATTACK_MAP_MODEL_ID);
REQUEST(15174, CG_DYNASTY_ATTACK_CHANGE_RATTAN_ARMOR, Long heroUUID);
// The V2 forms put the city of departure before the heroes and the destination after them. Both
// are i32, so swapped cities still compile: going from 3 to 7 is sent as 3, heroes, 7.
REQUEST(15175, CG_DYNASTY_AFFIRM_RETREAT_BATTLE_V2, i32 fromCityId, List<Long> heros, i32 toCityId);
REQUEST(15176, CG_DYNASTY_AFFIRM_ASSAULT_BATTLE_V2, i32 fromCityId, List<Long> heros, i32 toCityId);
REQUEST(15177, CG_DYNASTY_PHANTOM_MULTY_BATTLE, Long heroUUID, i8 useItemFirst);
REQUEST(15178, CG_DYNASTY_AFFIRM_RETREAT_BATTLE_AUTO_V2, i32 fromCityId, List<Long> heros, i32 toCityId);
REQUEST(15179, CG_DYNASTY_AFFIRM_ASSAULT_BATTLE_AUTO_V2, i32 fromCityId, List<Long> heros, i32 toCityId);
}  // namespace DynastyCGMessage

namespace DynastyGCMessage {
REPLY(15129, GC_DYNASTY_PREPARATORY_FUNDING_PANEL, Text name, Markup desc,
      List<PFResourceInfoModelData> resources, i32 exp, i32 countdown, Extra extraInfo);
// state: RewardState.
REPLY(15128, GC_DYNASTY_PF_RANK_REWARD_PANEL, List<PFRankViewModelData> ranks, List<PFRankViewModelData> self,
      i32 state, i32 countdown, Extra extraInfo);
// The same two lists as in the reward panel, without its state and countdown. self is a list as
// well, so it can be empty.
REPLY(15130, GC_DYNASTY_PREPARATORY_FUNDING_RANK, List<PFRankViewModelData> ranks,
      List<PFRankViewModelData> self, Extra extraInfo);
REPLY(15132, GC_DYNASTY_PANEL, Text name, Text shortName, Text kingName, i32 kingIcon, Text history,
      Text declaration, i32 currExp, i32 maxExp, List<DynastyNodeModelData> nodes,
      List<DynastyExpInfoModelData> expInfos, i32 dynastyLv, i32 countDown, i8 authority,
      i32 declarationLength, Extra extraInfo);
REPLY(15134, GC_DYNASTY_ATTACK_PANEL, ActivityDetailInfoData activityDetailInfo,
      CharacterRankInfoData characterRankInfo, Extra extraInfo);
// Provisional: what follows the cities is named after what the map keeps, as is "bossCityIds" in extraInfo.
REPLY(15136, GC_DYNASTY_CITY_UPDATE, List<WorldCityInfoData> cities, i32 activityOpen, i32 roundOpen,
      Text mapName, i32 mapTime, i32 goleCity, List<i32> capitals, Extra extraInfo);
// Carries a single city, where GC_DYNASTY_CITY_UPDATE brings a list of them together with the data
// of the round and the map.
REPLY(15137, GC_DYNASTY_WORLD_CITY_UPDATE, WorldCityInfoData cityInfo, Extra extraInfo);
REPLY(15139, GC_DYNASTY_CHANGE_SHORT_NAME_PANEL, i32 gold, i32 maxGold, i32 limitTime, Extra extraInfo);
// Provisional: the names, which follow the requests.
REPLY(15144, GC_DYNASTY_START_MOVE, i32 heroID, i16 fromCityID, i16 targetCityID, Extra extraInfo);
REPLY(15146, GC_DYNASTY_STOP_MOVE, i32 heroID, i16 cityID, Extra extraInfo);
// description3 is a number, although the two before it are markup.
REPLY(15158, GC_DYNASTY_WORLD_CITY_EXTRA_INFO, i16 cityID, List<BattleCityTroopInfoData> attackers,
      List<BattleCityTroopInfoData> defencers, Markup description1, Markup description2, i32 description3,
      Extra extraInfo);
// Provisional: the names in these three, which nobody reads.
REPLY(15162, GC_DYNASTY_CITY_INFO, Text cityName, i16 country, Text title, Text desc, Text attackerName,
      Text defenderName, List<BattleCityTroopInfoData> attackers, List<BattleCityTroopInfoData> defencers,
      Extra extraInfo);
REPLY(15168, GC_DYNASTY_ATTACK_RANK, List<DaRankViewModelData> ranks, List<DaRankViewModelData> self,
      Extra extraInfo);
// rank is a number but rankIndex a text; killCount is a Long, as value is in the rank rows.
REPLY(15170, GC_DYNASTY_ATTACK_ACTIVITY_SELF_RANK, i32 rank, Long killCount, Text rankIndex, i16 title,
      Extra extraInfo);
REPLY(15171, GC_DYNASTY_ATTACK_END, Extra extraInfo);
REPLY(15173, GC_DYNASTY_ATTACK_MAP_MODEL_ID, i32 mapId, Extra extraInfo);
}  // namespace DynastyGCMessage

namespace ApplicationCMD {
using namespace DynastyGCMessage;
}
}  // namespace game
