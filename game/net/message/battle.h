#pragma once
#include "game/net/message/common_item.h"

namespace game {

// A tactic where only its picture is needed.
struct TacticIconData {
  i32 icon = 0;
  Extra extraInfo;
  FIELDS(icon, extraInfo)
};

// A hero on a battlefield or in one of its queues.
struct HeroBattleInfoData {
  Long heroUUID;
  Text name;  // of the player who owns it
  Text heroName;
  i32 heroHairIcon = 0;
  i32 soldierIcon = 0;
  i32 hpMax = 0;
  i32 hp = 0;
  i32 quality = 0;
  i16 country = 0;
  i16 level = 0;
  i8 skill = 0;
  i8 location = 0;   // BattleType::LOCATION_...
  i8 heroState = 0;  // BattleType::BATTLE_STATE_...
  i16 roleType = 0;  // BattleType::HERO_TYPE_...
  i8 bonuType = 0;
  Text skillName;
  i32 skillEffectId = 0;
  List<TacticIconData> tacticInfos;
  Extra extraInfo;
  FIELDS(heroUUID, name, heroName, heroHairIcon, soldierIcon, hpMax, hp, quality, country, level, skill,
         location, heroState, roleType, bonuType, skillName, skillEffectId, tacticInfos, extraInfo)
};

// Something that works on a hero in battle.
struct BattleTipInfoData {
  i32 icon = 0;
  Extra extraInfo;
  FIELDS(icon, extraInfo)
};

struct BattleDetailTipInfoData {
  i32 icon = 0;
  Markup desc;
  Extra extraInfo;
  FIELDS(icon, desc, extraInfo)
};

// One rank of the soldiers of a hero who takes the field.
struct HeroSoldierData {
  Long heroUUID;
  i32 soldierMaxHp = 0;
  i32 soldierHp = 0;
  i8 actionType = 0;  // BattleType::ACTION_TYPE_...
  i32 attackId = 0;
  Extra extraInfo;  // the counters that float over the side
  FIELDS(heroUUID, soldierMaxHp, soldierHp, actionType, attackId, extraInfo)
};

struct BattleRewardData {
  i32 exp = 0;
  i32 silver = 0;
  Extra extraInfo;
  FIELDS(exp, silver, extraInfo)
};

// A member of a line-up that the server has put together.
struct BattleRoleInfoData {
  Text name;
  i32 level = 0;
  i32 currentHp = 0;
  i32 hpMax = 0;
  i32 headIconID = 0;
  i16 soldierType = 0;
  Text skillName;
  List<TacticIconData> tacticInfos;
  i32 quality = 0;
  Extra extraInfo;
  FIELDS(name, level, currentHp, hpMax, headIconID, soldierType, skillName, tacticInfos, quality, extraInfo)
};

struct BattleEffectActionData {
  i16 key = 0;  // BattleType::ACTION_...
  i32 value = 0;
  Extra extraInfo;
  FIELDS(key, value, extraInfo)
};

// What a round does to one rank of a hero.
struct BattleActionResultData {
  Long heroId;
  i8 rankIndex = 0;   // from the front
  i8 actionType = 0;  // BattleType::ACTION_TYPE_...
  i32 attackId = 0;   // the stance or the skill
  i32 hp = 0;         // lost
  i32 curHp = 0;      // left
  i32 result = 0;     // BattleType::ACTION_HIT and the codes after it
  i8 location = 0;
  i8 die = 0;
  List<BattleEffectActionData> effectActions;
  Extra extraInfo;
  FIELDS(heroId, rankIndex, actionType, attackId, hp, curHp, result, location, die, effectActions, extraInfo)
};

// A round.
struct BattleResultData {
  List<BattleActionResultData> attackHero;
  List<BattleActionResultData> defenseHeros;
  Extra extraInfo;
  FIELDS(attackHero, defenseHeros, extraInfo)
};

// Where a battle is fought.
struct CityInfoData {
  Text name;
  i32 terrain = 0;
  Extra extraInfo;
  FIELDS(name, terrain, extraInfo)
};

namespace BattleCGMessage {
// Provisional: the widths of all requests are those of their siblings on the cross-server maps.
REQUEST(5210, CG_START_BATTLE, i32 battleID, i8 battleType, List<Long> heroUUIDs);
REQUEST(5211, CG_ENTER_BATTLEFIELD, Long heroUUID);
REQUEST(5212, CG_CHOOSE_BATTLE, Long heroUUID, i8 actionType, i32 attackId);
REQUEST(5223, CG_LEAVE_BATTLE);
REQUEST(5241, CG_HEROBATTLE_DETAILTIPS, i8 location, Long heroUUID);
REQUEST(5227, CG_AFFIRM_ASSAULT_BATTLE, List<Long> heroUUIDs, i32 cityID);
REQUEST(5251, CG_AFFIRM_ASSAULT_BATTLE_V2, i32 fromCityID, List<Long> heroUUIDs, i32 cityID);
REQUEST(5250, CG_AFFIRM_RETREAT_BATTLE_V2, i32 fromCityID, List<Long> heroUUIDs, i32 cityID);
REQUEST(5229, CG_SINGLE_BATTLE, Long heroUUID);
REQUEST(5247, CG_PHANTOM_BATTLE_NEW, Long heroUUID);
REQUEST(5252, CG_PHANTOM_MULTY_BATTLE, Long heroUUID, i8 flag);
REQUEST(5249, CG_CHANGE_RATTAN_ARMOR, Long heroUUID);
REQUEST(5239, CG_REIN_FORCE_CD);
}  // namespace BattleCGMessage

namespace BattleGCMessage {
// Provisional: the names of the two priors and the description, as in the team war's formation.
REPLY(5224, GC_BATTLE_INFO, List<BattleRoleInfoData> npcs, i32 battleID, i32 mapID, i8 battleType,
      Text raidName, i16 terrain, i32 priorSelf, i32 priorOpp, Markup description, Extra extraInfo);
// Provisional: the order of type and map; each list begins with the hero who fights.
REPLY(5216, GC_ENTER_BATTLEFIELD, i32 battleType, i32 mapID, Long ownerBattle,
      List<HeroBattleInfoData> attackHeros, List<HeroBattleInfoData> defenseHeros, CityInfoData cityInfo,
      Extra extraInfo);
REPLY(5213, GC_JOIN_WAITQUEUE, i8 location, List<HeroBattleInfoData> heros, Extra extraInfo);
REPLY(5232, GC_REMOVE_WAITQUEUE, i8 location, Long heroUUID, Extra extraInfo);
REPLY(5244, GC_BATTLEFIELD_QUANTITY, i8 location, i16 count, Extra extraInfo);
REPLY(5237, GC_ON_BATTLE, i8 location, List<HeroSoldierData> soldiers, Extra extraInfo);
// Provisional: read as the seconds in which these heroes may choose what they do next.
REPLY(5215, GC_START_TIMER, Long heroUUID, i32 seconds, Extra extraInfo);
REPLY(5248, GC_START_TIMER_NEW, Long attackHeroUUID, Long defenseHeroUUID, i32 seconds, Extra extraInfo);
REPLY(5219, GC_BATTLE_RESULT, List<BattleResultData> rounds, Extra extraInfo);
REPLY(5243, GC_HEROBATTLE_TIPS, Long heroUUID, List<BattleTipInfoData> tips, Extra extraInfo);
REPLY(5242, GC_HEROBATTLE_DETAILTIPS, Long heroUUID, List<BattleDetailTipInfoData> tips, Extra extraInfo);
REPLY(5238, GC_BATTLE_ROUND_REWARD, List<BonusInfoData> bonuses, Extra extraInfo);
REPLY(5218, GC_BATTLE_REWARD, BattleRewardData reward, Extra extraInfo);
// win names the side that has won. Provisional: the second text is read as the prompt under the result.
REPLY(5220, GC_BATTLE_FINISH_REWARD, i8 win, i32 exp, i32 silver, List<BonusInfoData> bonus, i32 highKill,
      i32 enemyLossTotalHp, i32 friendFossTotalHp, Text enemyName, List<Ref<ShortItem>> items,
      Text rewardName, Markup extraPrompt, Extra extraInfo);
REPLY(5214, GC_HIT_MESSAGE, Markup text, Extra extraInfo);
REPLY(5234, GC_SINGLE_BATTLE, Long heroUUID, Extra extraInfo);
// Provisional: from here on the names follow the fields that the battle's model keeps for these answers.
REPLY(5236, GC_PHANTOM_BATTLE, i16 freeCount, Extra extraInfo);
REPLY(5231, GC_ASSIST_INFO, i8 isOpen, i16 phantomGold, i16 singleGold, i16 singleCd, Extra extraInfo);
REPLY(5240, GC_REIN_FORCE_CD, i8 canCall, i32 seconds, Extra extraInfo);
REPLY(5246, GC_BATTLE_HERO_AMEND, Long heroUUID, i32 amendType, i32 value, Extra extraInfo);
}  // namespace BattleGCMessage

namespace ApplicationCMD {
using namespace BattleGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
