/*
 * Declares the messages for copies that teams clear together, for the endless copies with their
 * ranks and kill rewards, and for the exploit shop. A templateId names a copy, a teamId a team and
 * a charId a player; these ids arrive in the replies and go back in the requests. Several records
 * and replies have a member called state, but its codes differ from one to the next, so check
 * which namespace applies before comparing.
 */
#pragma once
#include "game/net/message/battle.h"
#include "game/net/states.h"

namespace game {

// Provisional.
namespace ArmyRaidState {
// LOCKED is 0, the default of ArmyRaidInfoData::state, so a record that nobody has filled reads as
// locked.
inline constexpr i32 LOCKED = 0, OPEN = 1, REWARD_WAITS = 2, DONE = 3;
}

// A copy that a team clears together.
struct ArmyRaidInfoData {
  i32 templateId = 0;
  Text name;
  i32 iconId = 0;
  i32 state = 0;  // ArmyRaidState
  i32 level = 0;
  i32 armyExploitNum = 0;
  Extra extraInfo;
  FIELDS(templateId, name, iconId, state, level, armyExploitNum, extraInfo)
};

// A row in the list of teams. It repeats the name and level of the copy, so it can be shown
// without looking up templateId elsewhere.
struct ArmyRaidTeamData {
  i32 teamId = 0;
  i32 templateId = 0;
  Text templateName;
  i32 templateLevel = 0;
  Text charName;
  i32 curNum = 0;
  i32 maxNum = 0;
  Extra extraInfo;
  FIELDS(teamId, templateId, templateName, templateLevel, charName, curNum, maxNum, extraInfo)
};

// Just an id with its name, used for the choice of copies in GC_ARMY_RAIDS_INFOS and again in the
// rank panel of the endless copies.
struct ArmyRaidMenuMsgModelData {
  i32 templateId = 0;
  Text name;
  Extra extraInfo;
  FIELDS(templateId, name, extraInfo)
};

// charId is Text here, as is leaderId in GC_ARMY_RAID_TEAM_INFO, so the leader's row is found by
// comparing the two texts.
struct ArmyRaidMemberData {
  Text charId;
  Text charName;
  i32 charIconId = 0;
  i32 level = 0;
  i32 state = 0;
  Extra extraInfo;
  FIELDS(charId, charName, charIconId, level, state, extraInfo)
};

// Has no id of its own; where heroes must be told apart, GC_ARMY_RAID_NEW_TEAM_MEMBER_HEROS sends
// heroUUIDs as a separate list.
struct ArmyRaidMemberHeroData {
  Text heroName;
  i32 heroIconId = 0;
  i32 herolevel = 0;
  Extra extraInfo;
  FIELDS(heroName, heroIconId, herolevel, extraInfo)
};

// An endless copy.
struct ArmyRaidUnlimitMsgModelData {
  i32 templateId = 0;
  Text name;
  i32 iconId = 0;
  i32 state = 0;
  i32 levelCeil = 0;
  i32 levelFloor = 0;
  Extra extraInfo;
  FIELDS(templateId, name, iconId, state, levelCeil, levelFloor, extraInfo)
};

struct ArmyRaidUnlimitRankMsgModelData {
  i32 rank = 0;
  i32 countryType = 0;
  Text name;
  i32 level = 0;
  i32 killValue = 0;
  Text countryName;
  Extra extraInfo;
  FIELDS(rank, countryType, name, level, killValue, countryName, extraInfo)
};

// One reward list for a span of ranks: to find a player's reward, test the rank against both
// bounds instead of using it as an index.
struct ArmyRaidUnlimitRankRewardModelData {
  i32 rankFloor = 0;
  i32 rankCeil = 0;
  List<BonusInfoData> rewards;
  Extra extraInfo;
  FIELDS(rankFloor, rankCeil, rewards, extraInfo)
};

// Has the same members as ArmyShopProductInfoData, but tip is Text here and Markup there, so the
// two types cannot stand in for each other.
struct ArmyExploitShopProductInfoData {
  i32 productId = 0;
  List<BonusInfoData> bonuse;
  Text tip;
  i32 exchange = 0;
  i16 availableLevel = 0;
  i8 levelAvailable = 0;
  i8 tenTimes = 0;
  Extra extraInfo;
  FIELDS(productId, bonuse, tip, exchange, availableLevel, levelAvailable, tenTimes, extraInfo)
};

// A number of kills in an endless copy, with its reward.
struct GearInfoData {
  i32 gearId = 0;
  i32 gearTargetNum = 0;
  List<BonusInfoData> bonuses;
  i32 state = 0;  // RewardState
  Extra extraInfo;
  FIELDS(gearId, gearTargetNum, bonuses, state, extraInfo)
};

namespace ArmyRaidPhase {
// These codes overlap those of ArmyRaidState: 1 is TEAMS_FIGHT here but OPEN there, and as plain
// i32 constants the compiler will not notice a mix-up.
inline constexpr i32 TEAMS_FORM = 0, TEAMS_FIGHT = 1, AT_REST = 2;
}

namespace ArmyraidCGMessage {
// Provisional: widths as in the answers.
REQUEST(17043, CG_ARMY_RAID_PANEL, i32 teamId);
REQUEST(17044, CG_ARMY_RAID_TEAM_PANEL);
REQUEST(17045, CG_ARMY_RAID_GET_RAIDS);
REQUEST(17046, CG_ARMY_RAID_JOIN_TEAM, i32 teamId);
REQUEST(17047, CG_ARMY_RAID_CREATE_TEAM, i32 templateId);
REQUEST(17050, CG_ARMY_RAID_TEAM_SAVE, List<Text> charIds);
REQUEST(17052, CG_ARMY_RAID_TEAM_LEAVE, i32 teamId);
REQUEST(17053, CG_ARMY_RAID_TEAM_DISMISS, i32 teamId);
REQUEST(17054, CG_ARMY_RAID_NORMAL_BATTLE_START, i32 templateId);
REQUEST(17062, CG_ARMY_RAID_UNLIMIT_PANEL);
REQUEST(17065, CG_ARMY_RAID_UNLIMIT_RANK_PANEL, i32 templateId);
REQUEST(17069, CG_ARMY_EXPLOIT_SHOP_PANEL);
// No positions are sent with heroUUIDs, so the sequence of the list is the only thing that can
// express the new order.
REQUEST(17072, CG_ARMY_RAID_CHANGE_HEROS_ORDER, Text charId, List<Long> heroUUIDs);
// Both ids are needed: templateId picks the endless copy, gearId the GearInfoData within it whose
// reward is wanted.
REQUEST(17077, CG_ARMY_UNLIMIT_KILL_BONUS, i32 templateId, i32 gearId);
// Provisional: what these nine carry.
REQUEST(17048, CG_ARMY_RAID_TEAM_INVITE, i32 teamId);
REQUEST(17049, CG_ARMY_RAID_TEAM_MEMBER_HEROS, Text charId);
REQUEST(17051, CG_ARMY_RAID_TEAM_KICK_OUT_MEMBER, i32 teamId, Text charId);
REQUEST(17055, CG_ARMY_RAID_REWARD, i32 templateId);
REQUEST(17056, CG_ARMY_RAID_ENTER_BATTLE);
REQUEST(17064, CG_ARMY_RAID_UNLIMIT_BATTLE_INFO, i32 templateId);
REQUEST(17067, CG_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL, i32 templateId);
REQUEST(17073, CG_ARMY_RAID_NEW_TEAM_MEMBER_HEROS, Text charId);
REQUEST(17075, CG_ARMY_UNLIMIT_KILL_PANEL, i32 templateId);
}  // namespace ArmyraidCGMessage

namespace ArmyraidGCMessage {
// Provisional: in all answers, which of the numbers or texts outside the records is which.
// state: ArmyRaidPhase.
REPLY(17057, GC_ARMY_RAID_PANEL, List<ArmyRaidInfoData> infos, i32 leftTime, i32 state, Text tips, i32 teamId,
      Extra extraInfo);
REPLY(17060, GC_ARMY_RAID_TEAM_PANEL, List<ArmyRaidTeamData> infos, Extra extraInfo);
REPLY(17061, GC_ARMY_RAIDS_INFOS, List<ArmyRaidMenuMsgModelData> menus, Extra extraInfo);
REPLY(17058, GC_ARMY_RAID_TEAM_INFO, i32 teamId, Text leaderId, i32 templateId,
      List<ArmyRaidMemberData> infos, i32 state, Extra extraInfo);
REPLY(17059, GC_ARMY_RAID_TEAM_MEMBER_HEROS, Text charId, Text charName, List<ArmyRaidMemberHeroData> infos,
      Extra extraInfo);
REPLY(17063, GC_ARMY_RAID_UNLIMIT_PANEL, List<ArmyRaidUnlimitMsgModelData> copies, Extra extraInfo);
// The player's own standing comes as two plain numbers, not as a row of ranks, so it does not
// depend on the player being in that list.
REPLY(17066, GC_ARMY_RAID_UNLIMIT_RANK_PANEL, i32 templateId, List<ArmyRaidMenuMsgModelData> menus,
      List<ArmyRaidUnlimitRankMsgModelData> ranks, i32 myRank, i32 myKillValue, i32 leftTime,
      Extra extraInfo);
REPLY(17068, GC_ARMY_RAID_UNLIMIT_RANK_REWARD_PANEL, i32 templateId,
      List<ArmyRaidUnlimitRankRewardModelData> rankRewards, Text name, Extra extraInfo);
REPLY(17070, GC_ARMY_EXPLOIT_SHOP_PANEL, i32 armyExploit, List<ArmyExploitShopProductInfoData> products,
      Extra extraInfo);
// Refreshes only the balance that GC_ARMY_EXPLOIT_SHOP_PANEL also carries; the products are not
// sent again.
REPLY(17071, GC_ARMY_EXPLOIT_UPDATE, i32 armyExploit, Extra extraInfo);
// charId is a Long here, although the request takes it as Text, so it must be converted before the
// two are compared.
REPLY(17074, GC_ARMY_RAID_NEW_TEAM_MEMBER_HEROS, Long charId, Text charName,
      List<ArmyRaidMemberHeroData> infos, List<BattleRoleInfoData> roles, List<Long> heroUUIDs,
      Extra extraInfo);
REPLY(17076, GC_ARMY_UNLIMIT_KILL_PANEL, i32 templateId, Text name, List<GearInfoData> gears,
      Extra extraInfo);
}  // namespace ArmyraidGCMessage

namespace ApplicationCMD {
using namespace ArmyraidGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
