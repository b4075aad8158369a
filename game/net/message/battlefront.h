#pragma once
#include "game/net/message/attribute.h"

namespace game {

// Another formation, and what is gained against it.
struct RestrainInfoMsgData {
  Text battleFrontName;
  List<AttributeInfoMsgData> restrainAttrs;
  Extra extraInfo;
  FIELDS(battleFrontName, restrainAttrs, extraInfo)
};

// Any other formation can be used.
namespace BattleFrontState {
inline constexpr i32 LOCKED = -1, IN_USE = 1;
}

// What a slot holds in place of a heroID.
namespace BattleFrontSlot {
inline constexpr i32 UNUSED = -1, EMPTY = 0;
}

// A formation. Its heros are nine heroIDs from the front row on, 0 in an empty slot and -1 in one that it
// does not use; while it is locked, the numbers of its slots.
struct BattleFrontMsgModelData {
  i32 battleFrontId = 0;
  Text name;
  List<i32> heros;
  List<AttributeInfoMsgData> attrs;
  List<AttributeInfoMsgData> frontRowAttrs;
  List<AttributeInfoMsgData> middleRowAttrs;
  List<AttributeInfoMsgData> backRowAttrs;
  i32 battleFrontState = 0;  // BattleFrontState
  Text itemName;
  List<BonusInfoData> activateRes;
  List<RestrainInfoMsgData> restrainInfo;
  List<RestrainInfoMsgData> beRestrainInfo;
  Extra extraInfo;
  FIELDS(battleFrontId, name, heros, attrs, frontRowAttrs, middleRowAttrs, backRowAttrs, battleFrontState,
         itemName, activateRes, restrainInfo, beRestrainInfo, extraInfo)
};

struct BattleFrontFactoryMsgModelData {
  i32 factoryLv = 0;
  i32 factoryExp = 0;
  i32 maxExp = 0;
  List<BonusInfoData> upgradeCosts;
  i32 fullStatus = 0;  // 1: at its highest level
  Extra extraInfo;
  FIELDS(factoryLv, factoryExp, maxExp, upgradeCosts, fullStatus, extraInfo)
};

// One level of a formation's skill.
struct BattleFrontSkillInfoMsgData {
  i32 skillId = 0;
  Text skillName;
  i32 skillLevel = 0;
  i32 skillMaxLevel = 0;
  Markup talentDesc;
  Markup specialDesc;
  i32 activationLevel = 0;
  i32 heroNum = 0;
  Extra extraInfo;
  FIELDS(skillId, skillName, skillLevel, skillMaxLevel, talentDesc, specialDesc, activationLevel, heroNum,
         extraInfo)
};

namespace BattlefrontCGMessage {
REQUEST(19852, CG_BATTLEFRONT_PANEL);
REQUEST(19855, CG_BATTLEFRONT_INTENSIFY, i32 intensifyCount);
REQUEST(19857, CG_ACTIVATE_BATTLEFRONT, i32 battleFrontId);
REQUEST(19858, CG_USE_BATTLEFRONT, i32 battleFrontId);
REQUEST(19859, CG_SAVE_HEROSITE, i32 battleFrontId, List<i32> heros);
REQUEST(19860, CG_MAGNIFIER_PANEL, i32 battleFrontId);
REQUEST(19862, CG_BATTLE_FRONT_CONFIG, i32 heroId1, i32 heroId2, i32 heroId3);
}  // namespace BattlefrontCGMessage

namespace BattlefrontGCMessage {
REPLY(19853, GC_BATTLEFRONT_PANEL_MENU, List<BattleFrontMsgModelData> battleFrontList,
      BattleFrontFactoryMsgModelData factoryInfo, Extra extraInfo);
REPLY(19854, GC_UPDATE_BATTLEFRONT_INFO, List<BattleFrontMsgModelData> battleFrontInfo, Extra extraInfo);
REPLY(19856, GC_BATTLEFRONT_INTENSIFY, BattleFrontFactoryMsgModelData factoryInfo, i32 exp_1, i32 exp_2,
      i32 exp_4, Extra extraInfo);
REPLY(19861, GC_MAGNIFIER_PANEL, List<BattleFrontSkillInfoMsgData> skillInfo, i32 currLevel, Extra extraInfo);
}  // namespace BattlefrontGCMessage

namespace ApplicationCMD {
using namespace BattlefrontGCMessage;
}
}  // namespace game
