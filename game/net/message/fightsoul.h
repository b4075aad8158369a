/*
 * Manages the souls that heroes wear: putting them on, swapping, strengthening, washing their
 * random attributes, destroying and buying them. A soul is named by a Text id, goods in the shop
 * by an i32. Strengthening, washing and destroying each have a panel request that shows the terms
 * and a further request that acts; a wash also returns old and new attributes, between which a
 * last request chooses. Requests and replies share the numbers 19534 to 19572 without overlap, so
 * a new message must avoid both groups.
 */
#pragma once
#include "game/net/message/attribute.h"

namespace game {

// A random attribute with its level.
struct AttributePlusInfoMsgData {
  Text propertyKey;
  Text propertyValue;
  i32 nowLevel = 0;
  i32 maxLevel = 0;
  Extra extraInfo;
  FIELDS(propertyKey, propertyValue, nowLevel, maxLevel, extraInfo)
};

// The same while it is washed.
struct AttributeWashInfoMsgData {
  // A wash names the attributes to keep by id, in lockedAttributeIds. AttributePlusInfoMsgData has
  // no such id, so its rows cannot serve for that.
  i32 randomAttributeId = 0;
  i8 lock = 0;
  Text propertyKey;
  Text propertyValue;
  i32 nowLevel = 0;
  i32 maxLevel = 0;
  Extra extraInfo;
  FIELDS(randomAttributeId, lock, propertyKey, propertyValue, nowLevel, maxLevel, extraInfo)
};

struct FightSoulHeroSimpleInfoMsgData {
  i32 heroId = 0;
  i32 icon = 0;
  i8 equipment = 0;  // wears a soul
  Extra extraInfo;
  FIELDS(heroId, icon, equipment, extraInfo)
};

// A soul as the hero's panel shows it, effects included. Its id is what the requests take as
// soulId.
struct FightSoulInfoMsgData {
  Text id;
  i32 fightSoulType = 0;  // from 1
  i32 quality = 0;
  Text icon;
  Text name;
  i32 nowLevel = 0;
  i32 maxLevel = 0;
  i8 equipment = 0;  // is worn
  i8 lock = 0;
  List<AttributeInfoMsgData> baseAttributeList;
  List<AttributeInfoMsgData> randomAttributeList;
  List<AttributeInfoMsgData> primaryEffectAttributeList;
  Markup seniorEffect;
  Extra extraInfo;
  FIELDS(id, fightSoulType, quality, icon, name, nowLevel, maxLevel, equipment, lock, baseAttributeList,
         randomAttributeList, primaryEffectAttributeList, seniorEffect, extraInfo)
};

// A soul as the warehouse shows it. It adds equipmentHero between equipment and lock, gives the
// random attributes with their levels and leaves out the effects, so it cannot be read as a
// FightSoulInfoMsgData.
struct FightSoulWarehouseInfoMsgData {
  Text id;
  i32 fightSoulType = 0;
  i32 quality = 0;
  Text icon;
  Text name;
  i32 nowLevel = 0;
  i32 maxLevel = 0;
  i8 equipment = 0;
  Text equipmentHero;
  i8 lock = 0;
  List<AttributeInfoMsgData> baseAttributeList;
  List<AttributePlusInfoMsgData> randomAttributeList;
  Extra extraInfo;
  FIELDS(id, fightSoulType, quality, icon, name, nowLevel, maxLevel, equipment, equipmentHero, lock,
         baseAttributeList, randomAttributeList, extraInfo)
};

// What a reached primary effect gives is a list of attributes, whereas the senior effect is
// described by a markup text.
struct FightSoulPrimaryEffectInfoMsgData {
  i8 achieve = 0;
  Markup noAchieve;  // said until then
  List<AttributeInfoMsgData> primaryEffectAttributeList;
  Extra extraInfo;
  FIELDS(achieve, noAchieve, primaryEffectAttributeList, extraInfo)
};

struct FightSoulSeniorEffectInfoMsgData {
  i8 achieve = 0;
  Markup noAchieve;
  Markup seniorEffectDetail;
  Extra extraInfo;
  FIELDS(achieve, noAchieve, seniorEffectDetail, extraInfo)
};

struct FightSoulTypeInfoMsgData {
  // Types count from 1, so the default 0 is no type of soul.
  i32 fightSoulType = 0;
  Text fightSoulTypeDetail;
  Extra extraInfo;
  FIELDS(fightSoulType, fightSoulTypeDetail, extraInfo)
};

// One step of a primary effect. Each step has its own achieve flag, so some can be reached while
// others are not.
struct StratumInfoMsgData {
  Text name;
  Markup detail;
  i8 achieve = 0;
  List<AttributeInfoMsgData> primaryEffectAttributeList;
  Extra extraInfo;
  FIELDS(name, detail, achieve, primaryEffectAttributeList, extraInfo)
};

struct PrimaryEffectInfoMsgData {
  Text name;
  List<StratumInfoMsgData> stratumList;
  Extra extraInfo;
  FIELDS(name, stratumList, extraInfo)
};

// Has no steps, unlike PrimaryEffectInfoMsgData: one flag covers the whole effect.
struct SeniorEffectInfoMsgData {
  Text name;
  Markup detail;
  i8 achieve = 0;
  Markup seniorEffectDetail;
  Extra extraInfo;
  FIELDS(name, detail, achieve, seniorEffectDetail, extraInfo)
};

struct SuitDetailInfoMsgData {
  Text name;
  Text icon;
  i32 quality = 0;
  Markup primaryEffectCondition;
  Markup seniorEffectCondition;
  List<AttributeInfoMsgData> primaryEffectAttributeList;
  Markup seniorEffect;
  Extra extraInfo;
  FIELDS(name, icon, quality, primaryEffectCondition, seniorEffectCondition, primaryEffectAttributeList,
         seniorEffect, extraInfo)
};

// A tab of the shop.
struct QualityInfoMsgData {
  i32 quality = 0;
  Text detail;
  Extra extraInfo;
  FIELDS(quality, detail, extraInfo)
};

// What the shop sells.
struct SimpleFightSoulInfoMsgData {
  // Sent as goodsId by the buying requests; it is not the Text id that a soul has.
  i32 id = 0;
  i32 fightSoulType = 0;
  i32 quality = 0;
  Text icon;
  Text name;
  i32 fragmentIcon = 0;  // a kind of currency
  i32 needNum = 0;
  Extra extraInfo;
  FIELDS(id, fightSoulType, quality, icon, name, fragmentIcon, needNum, extraInfo)
};

namespace FightsoulCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
// Provisional: the 0 that five of them carry is taken for the type of soul that the answer selects.
REQUEST(19534, CG_FIGHT_SOUL_PANEL, i32 heroId, i32 fightSoulType);
REQUEST(19537, CG_TOTAL_ATTRIBUTE_DETAIL, i32 heroId);
REQUEST(19539, CG_PRIMARY_EFFECT_DETAIL, i32 heroId);
REQUEST(19541, CG_SENIOR_EFFECT_DETAIL, i32 heroId);
REQUEST(19543, CG_FIGHT_SOUL_EQUIPMENT, i32 heroId, i32 fightSoulType, Text soulId);
REQUEST(19544, CG_FIGHT_SOUL_UNINSTALL, i32 heroId, i32 fightSoulType, Text soulId);
// Names no soul, unlike the two requests before it; hero and type are all that select what comes
// off.
REQUEST(19568, CG_FIGHT_SOUL_UNINSTALL_ALL, i32 heroId, i32 fightSoulType);
// All three are i32, so a type placed before the second hero would compile unnoticed.
REQUEST(19545, CG_FIGHT_SOUL_EXCHANGE, i32 heroId, i32 otherHeroId, i32 fightSoulType);
REQUEST(19546, CG_FIGHT_SOUL_WAREHOUSE, i32 fightSoulType);
REQUEST(19549, CG_FIGHT_SOUL_WAREHOUSE_SUIT_DETAIL, Text soulId);
REQUEST(19565, CG_FIGHT_SOUL_LOCK, Text soulId, i32 fightSoulType);
REQUEST(19551, CG_FIGHT_SOUL_STRENGTHEN_PANEL, Text soulId);
REQUEST(19553, CG_FIGHT_SOUL_STRENGTHEN, Text soulId, i32 fightSoulType, i32 times);
// The type comes before the times, and both are i32: five times for a soul of type 2 is sent as
// soulId, 2, 5.
REQUEST(19554, CG_FIGHT_SOUL_WASH_PANEL, Text soulId, i32 fightSoulType);
REQUEST(19567, CG_FIGHT_SOUL_WASH, Text soulId, List<i32> lockedAttributeIds, i32 fightSoulType);
// takesNew decides between the two lists of GC_FIGHT_SOUL_WASH_RESULT_PANEL. It stands ahead of
// the type, whereas times in CG_FIGHT_SOUL_STRENGTHEN stands behind it.
REQUEST(19557, CG_FIGHT_SOUL_WASH_SAVE, Text soulId, i32 takesNew, i32 fightSoulType);
REQUEST(19558, CG_FIGHT_SOUL_DESTROY_PANEL, Text soulId, i32 fightSoulType);
// confirmed stands ahead of the type, in the same place as takesNew.
REQUEST(19560, CG_FIGHT_SOUL_DESTROY_SAVE, Text soulId, i32 confirmed, i32 fightSoulType);
REQUEST(19561, CG_FIGHT_SOUL_SHOP_PANEL, i32 quality);
REQUEST(19563, CG_FIGHT_SOUL_QUALITY_SUIT, i32 quality);
REQUEST(19569, CG_FIGHT_SOUL_BUY, i32 goodsId);
REQUEST(19571, CG_FIGHT_SOUL_BUY_REAL, i32 goodsId);
}  // namespace FightsoulCGMessage

namespace FightsoulGCMessage {
REPLY(19535, GC_FIGHT_SOUL_PANEL_ONE, i32 selectHeroId, i32 selectFightSoulType,
      List<FightSoulHeroSimpleInfoMsgData> heroList, List<FightSoulInfoMsgData> heroFightSoulList,
      List<AttributeInfoMsgData> totalAttributeList, FightSoulPrimaryEffectInfoMsgData primaryEffect,
      FightSoulSeniorEffectInfoMsgData seniorEffect, List<FightSoulTypeInfoMsgData> fightSoulTypeList,
      Extra extraInfo);
// Souls that are not worn come in pages, apart from the hero's own data. CG_FIGHT_SOUL_PANEL has
// no page argument, so a receiver has to tell the pages apart by currPage.
REPLY(19536, GC_FIGHT_SOUL_PANEL_TWO, i16 currPage, i16 maxPages,
      List<FightSoulInfoMsgData> notEquippedSoulList, Extra extraInfo);
REPLY(19538, GC_TOTAL_ATTRIBUTE_DETAIL, List<AttributeInfoMsgData> baseAttributeList,
      List<AttributeInfoMsgData> randomAttributeList, Extra extraInfo);
REPLY(19540, GC_PRIMARY_EFFECT_DETAIL, List<PrimaryEffectInfoMsgData> primaryEffectList, Extra extraInfo);
REPLY(19542, GC_SENIOR_EFFECT_DETAIL, List<SeniorEffectInfoMsgData> seniorEffectList, Extra extraInfo);
REPLY(19547, GC_FIGHT_SOUL_WAREHOUSE_ONE, i32 selectFightSoulType, i32 fragmentIcon, i32 fragmentNum,
      List<FightSoulTypeInfoMsgData> fightSoulTypeList, Extra extraInfo);
// Paged like the hero's panel, and CG_FIGHT_SOUL_WAREHOUSE cannot ask for a certain page either.
REPLY(19548, GC_FIGHT_SOUL_WAREHOUSE_TWO, i16 currPage, i16 maxPages,
      List<FightSoulWarehouseInfoMsgData> notEquippedSoulList, Extra extraInfo);
REPLY(19572, GC_FIGHT_SOUL_WAREHOUSE_ONE_DETAIL, FightSoulWarehouseInfoMsgData equippedSoulDetail,
      Extra extraInfo);
REPLY(19550, GC_FIGHT_SOUL_WAREHOUSE_SUIT_DETAIL, List<SuitDetailInfoMsgData> suitDetailList,
      Extra extraInfo);
// Has no argument for the soul, so the receiver must remember which one it asked about.
REPLY(19566, GC_FIGHT_SOUL_LOCK, i8 lock, Extra extraInfo);
// The first six arguments, id to nowLevel, stand in the same order here, in the wash panel and in
// the wash result.
REPLY(19552, GC_FIGHT_SOUL_STRENGTHEN_PANEL, Text id, Text name, Text icon, i32 fightSoulType, i32 quality,
      i32 nowLevel, i32 maxLevel, i32 nowStrengthen, i32 maxStrengthen,
      List<AttributeInfoMsgData> baseAttributeList, List<AttributePlusInfoMsgData> randomAttributeList,
      Text promote, i32 myFightSoulToken, i32 useFightSoulToken, Extra extraInfo);
// washCostNum and lockWashCostNum are separate amounts, both i32 and side by side, so only their
// order tells them apart.
REPLY(19555, GC_FIGHT_SOUL_WASH_PANEL, Text id, Text name, Text icon, i32 fightSoulType, i32 quality,
      i32 nowLevel, i32 washCostNum, i32 lockWashCostNum, List<AttributeWashInfoMsgData> randomAttributeList,
      Extra extraInfo);
// Both lists have the same type, so nothing but their order keeps the old attributes from being
// taken for the new.
REPLY(19556, GC_FIGHT_SOUL_WASH_RESULT_PANEL, Text id, Text name, Text icon, i32 fightSoulType, i32 quality,
      i32 nowLevel, List<AttributeWashInfoMsgData> beforeAttributeList,
      List<AttributeWashInfoMsgData> afterAttributeList, Extra extraInfo);
// The id follows the detail here, while the strengthening and wash panels begin with it.
REPLY(19559, GC_FIGHT_SOUL_DESTROY_PANEL, Markup destroyDetail, Text fightSoulid, i32 fightSoulType,
      Extra extraInfo);
// selectQuality is the open tab, one of the qualities that qualityList describes.
REPLY(19562, GC_FIGHT_SOUL_SHOP_PANEL, i32 fragmentIcon, i32 fragmentNum, i32 selectQuality,
      List<QualityInfoMsgData> qualityList, List<SimpleFightSoulInfoMsgData> fightSoulList, Extra extraInfo);
REPLY(19564, GC_FIGHT_SOUL_QUALITY_SUIT, List<SuitDetailInfoMsgData> suitDetailList, Extra extraInfo);
// Returns goodsId, the only argument of both CG_FIGHT_SOUL_BUY and CG_FIGHT_SOUL_BUY_REAL, so the
// answer can be matched to the goods.
REPLY(19570, GC_FIGHT_SOUL_BUY, i32 goodsId, i32 fightSoulType, i32 quality, Text icon, Text name, i32 level,
      List<AttributeInfoMsgData> baseAttributeList, Text detail, Extra extraInfo);
}  // namespace FightsoulGCMessage

namespace ApplicationCMD {
using namespace FightsoulGCMessage;
}
}  // namespace game
