/*
 * Carries what concerns heroes: hiring in the tavern, refilling troops, training, the reserve,
 * growth, talents and the house of god heroes. Owned heroes arrive as HeroData, offers as the
 * lighter MilitaryHeroInfoData and CivilHeroInfoData, which the User... structs extend with values
 * from extraInfo. Some requests name a hero by heroUUID, others by heroID, so check which one a
 * message takes before sending it.
 */
#pragma once
#include "game/net/message/attribute.h"
#include "game/net/message/character.h"
#include "game/net/message/hero_data.h"

namespace game {

// A hero for hire.
struct MilitaryHeroInfoData {
  i32 heroID = 0;
  Text name;
  i16 level = 0;
  i32 headIconID = 0;
  i32 modelID = 0;
  i16 quality = 0;
  i8 sex = 0;
  i32 skillID = 0;
  Text skillName;
  Text skillSuffix;
  List<TacticInfoData> tacticInfos;
  i32 brave = 0;
  i32 govern = 0;
  i32 soldierType = 0;
  Text soldierName;
  i8 hired = 0;  // 1: the player has him
  i16 hireCurrencyType = 0;
  i32 hireCost = 0;
  Text terrainTalentName;
  Text terrainTalentSuffix;
  Text terrainTalentDesc;
  Text heroTalent;
  Extra extraInfo;
  FIELDS(heroID, name, level, headIconID, modelID, quality, sex, skillID, skillName, skillSuffix, tacticInfos,
         brave, govern, soldierType, soldierName, hired, hireCurrencyType, hireCost, terrainTalentName,
         terrainTalentSuffix, terrainTalentDesc, heroTalent, extraInfo)
};

// An official for hire, who brings a strategy.
struct CivilHeroInfoData {
  i32 heroID = 0;
  Text name;
  i32 headIconID = 0;
  i16 quality = 0;
  i8 sex = 0;
  Text strategy;
  i16 strategyLevel = 0;
  i32 strategyLastTime = 0;
  // As an i16 this holds at most 32767, unlike the i32 strategyLastTime above. Widening it changes
  // the size of the field in FIELDS.
  i16 strategyCDTime = 0;
  Markup strategyDescription;
  i8 hired = 0;  // 1: the player has him
  i16 hireCurrencyType = 0;
  i32 hireCost = 0;
  Extra extraInfo;
  FIELDS(heroID, name, headIconID, quality, sex, strategy, strategyLevel, strategyLastTime, strategyCDTime,
         strategyDescription, hired, hireCurrencyType, hireCost, extraInfo)
};

struct HeroNameInfoData {
  i32 heroID = 0;
  i16 quality = 0;
  Text name;
  i8 owned = 0;
  Extra extraInfo;
  FIELDS(heroID, quality, name, owned, extraInfo)
};

// Keyed by heroUUID, which stands for this one hero, whereas heroID says which hero of the roster
// it is. The two differ in type as well and must not be compared.
struct HeroOpenFuncData {
  Long heroUUID;
  i32 openFunMark = 0;
  Extra extraInfo;
  FIELDS(heroUUID, openFunMark, extraInfo)
};

struct BanquetModeInfoData {
  i32 modeID = 0;
  Text name;
  Text description;
  i32 cost = 0;
  i32 icon = 0;
  Extra extraInfo;
  FIELDS(modeID, name, description, cost, icon, extraInfo)
};

// hpChange is a gain and not the new total: a hero with 500 troops and an hpChange of 120 ends
// with 620.
struct HeroHPChangeInfoData {
  i32 heroID = 0;
  i32 hpChange = 0;  // troops gained
  Extra extraInfo;
  FIELDS(heroID, hpChange, extraInfo)
};

// What the house of god heroes sells for awakening tokens.
struct HeroHouseItemInfoData {
  i32 itemID = 0;
  Text itemName;
  Text itemIcon;
  Markup tips;
  i32 costToken = 0;
  i32 needLevel = 0;
  i8 exchanged = 0;
  i8 canExchange = 0;
  i8 hasPreHero = 0;
  Extra extraInfo;
  FIELDS(itemID, itemName, itemIcon, tips, costToken, needLevel, exchanged, canExchange, hasPreHero,
         extraInfo)
};

// The tabs of the tavern.
namespace HeroType {
inline constexpr i8 MILITARY = 1, CIVIL = 2, SPECIAL = 3;
}

namespace AdviserOfOffer {
// Compared with imState of an offer, which starts at 0, so an offer without that value counts as
// having no adviser.
inline constexpr i32 WITH_ADVISER = 4;
}

// The offers with what their extraInfo adds.
// Provisional: the keys are taken to be the names of the fields.
struct UserMilitaryHeroInfoData : MilitaryHeroInfoData {
  // Spelled out because the constructor below would otherwise suppress the implicit one, and an
  // empty offer could no longer be created.
  UserMilitaryHeroInfoData() = default;
  // Explicit, so a plain offer does not silently become an extended one. The members below stand
  // in no FIELDS list of this struct: the inherited list covers the base alone, and a new member
  // here does not alter the message.
  explicit UserMilitaryHeroInfoData(const MilitaryHeroInfoData& offer);

  i32 realTempId = 0;  // heroID of his present form
  i32 imState = 0;     // AdviserOfOffer
  i32 heroHireType = 0;
  // What his next step of growth needs.
  Text itemName;
  i32 wakeToken = 0;
  i32 recdLevel = 0;
};

// Built like the military offer above: the base holds the message, and the members added here stay
// outside its FIELDS.
struct UserCivilHeroInfoData : CivilHeroInfoData {
  UserCivilHeroInfoData() = default;
  explicit UserCivilHeroInfoData(const CivilHeroInfoData& offer);

  i32 realTempId = 0;
  i32 civilHero = 0;  // heroID of the hero whom he serves
};

namespace HeroCompanion {
// These are the values for oprType in CG_HERO_REMOVE_TARGET; the target there is the companion, of
// the kind that oprType names.
inline constexpr i32 CIVIL_HERO = 1, HORSE = 2, WEAPON_SOUL = 3;
}

namespace HeroCGMessage {
// The tavern.
REQUEST(1914, CG_REQUEST_TAVERN_HERO_LIST, i8 heroType);
REQUEST(1962, CG_REQUEST_TAVERN_HERO_LIST_NEW, i8 heroType);
// The type comes before the hero here and in CG_FIRE_HERO, but
// CG_REQUEST_SHOW_TAVERN_MILITARY_HERO takes the hero first and the type as an i32. Integers
// convert silently, so copying a call from one to the other can send the wrong values.
REQUEST(1913, CG_RECURIT_HERO, i8 heroType, i32 heroID);
REQUEST(1919, CG_REQUEST_ALL_RAID_HERO_NAME_LIST, i8 heroType);
REQUEST(1972, CG_REQUEST_SHOW_TAVERN_MILITARY_HERO, i32 heroID, i32 heroType, i32 quality);
REQUEST(1974, CG_REQUEST_TAVERN_HERO_LIST_BY_ITEM, i32 itemId);
REQUEST(1904, CG_FIRE_HERO, i8 heroType, i32 heroID);
// Refilling troops.
REQUEST(1929, CG_START_RECRUIT, Long heroUUID);
REQUEST(1928, CG_SPEED_RECRUIT, Long heroUUID);
REQUEST(1931, CG_USEGOLD_SPEED_RECRUIT, Long heroUUID);
REQUEST(1930, CG_STOP_RECRUIT, Long heroUUID);
REQUEST(1921, CG_REQUEST_BANQUET_INFO);
// modeID is the one given in BanquetModeInfoData, not a place in the list of modes.
REQUEST(1922, CG_START_BANQUET, i32 modeID);
// Training. The modes and counts go from 1.
REQUEST(1934, CG_HERO_ENHANCE_PANEL);
REQUEST(1939, CG_HERO_ENHANCE_CANCEL, Long heroUUID);
// Modes count from 1 but the cost list in GC_HERO_ENHANCE_PANEL is indexed from 0, so mode 2 finds
// its cost at index 1. Using the mode itself as index would read the next mode's cost, or run past
// the end for the last one.
REQUEST(1936, CG_START_HERO_ENHANCE, Long heroUUID, i8 enhanceType);
REQUEST(1955, CG_HERO_ENHANCE_BATCH, Long heroUUID, i8 enhanceType, i32 selection, i8 countType);
// Confirming sends the hero alone, without the trained values, just as cancelling does.
REQUEST(1938, CG_HERO_ENHANCE_CONFIRM, Long heroUUID);
REQUEST(1940, CG_CLEAN_EXTRA_PROP, Long heroUUID);
REQUEST(1942, CG_CLEAN_EXTRA_PROP_CONFIRM, Long heroUUID);
// The reserve.
REQUEST(1950, CG_SWAP_HEROS_STATE, i32 heroIDInBattle, i32 heroIDInWait);
REQUEST(1945, CG_HERO_UNLOCK, i32 heroID);
// Civil heroes.
REQUEST(1956, CG_CIVIL_BIND_HERO, i32 civilID, i32 heroID);
// The id is that of the civil hero, unlike CG_WAKE_HERO, whose heroID is a fighting hero's.
REQUEST(1957, CG_CIVIL_WAKE, i32 wakeCivilID);
REQUEST(1959, CG_CIVIL_UNLOCK, i32 civilID);
// Takes a HeroCompanion off its hero.
REQUEST(1967, CG_HERO_REMOVE_TARGET, i32 oprType, i32 target);
// Growth.
REQUEST(1951, CG_WAKE_HERO, i32 heroID);
REQUEST(1953, CG_WAKE_COMMON_HERO, i32 heroID);
REQUEST(1954, CG_BROKE_HERO, i32 heroID);
REQUEST(1960, CG_REINCARNATE_HERO, i32 heroID);
REQUEST(1970, CG_HALLOWED_HERO, i32 heroID);
// Talents: the owner first.
REQUEST(1965, CG_TALENT_MARRY, i32 srcHeroId, i32 distHeroId);
// Keeps the order of the request that made the bond, owner first. With both ids i32, a reversed
// pair compiles.
REQUEST(1966, CG_TALENT_DIVORCE, i32 srcHeroId, i32 distHeroId);
REQUEST(1968, CG_TALENT_ASSIST, i32 srcHeroId, i32 distHeroId);
REQUEST(1969, CG_TALENT_ASSIST_CANCEL, i32 srcHeroId, i32 distHeroId);
// The house of god heroes, and a hero in detail.
REQUEST(12337, CG_REQUEST_HERO_HOUSE);
REQUEST(12336, CG_EXCHANGE_HERO_HOUSE_ITEM, i32 itemID);
REQUEST(1975, CG_SHOW_WAITING_HERO_INFO, i32 heroID);
REQUEST(1977, CG_CHANGE_MAN_ZHUANG_TYPE);
}  // namespace HeroCGMessage

namespace HeroGCMessage {
// Reading a hero sets hp, cityID and heroState for one map only, the one that writtenHeroWorld
// names. A new HeroData read with 500 troops for the cross map has 500 there and 0 on the others.
// So HeroData::crossState and wangchaoState must be right before the message is read, and a
// whole-object copy must not be expected to carry all maps.
REPLY(1902, GC_HERO_LIST, List<Ref<HeroData>> heros, Extra extraInfo);
REPLY(1948, GC_WAITING_HERO_LIST, List<Ref<HeroData>> heros, Extra extraInfo);
REPLY(1918, GC_HERO_ADD, Ref<HeroData> hero, Extra extraInfo);
REPLY(1947, GC_WAITING_HERO_ADD, Ref<HeroData> hero, Extra extraInfo);
REPLY(1952, GC_HERO_UPDATE, Ref<HeroData> hero, Extra extraInfo);
// Names the hero by heroID and not by heroUUID, so a lookup must use the roster number.
REPLY(1925, GC_HERO_DELETE, i32 heroID, Extra extraInfo);
// Provisional: the text is taken for the name, the numbers for the kind of hero and his picture, and "force",
// "command" and "stratagem" are looked for in extraInfo: that is what the pop-up shows.
REPLY(1958, GC_HERO_ADD_POP, Text heroName, i32 heroType, i32 halfBodyID, Extra extraInfo);
REPLY(1933, GC_HERO_OPEN_FUNC, List<HeroOpenFuncData> funcs, Extra extraInfo);
REPLY(1946, GC_HERO_UNLOCK, i8 result, Extra extraInfo);
REPLY(1949, GC_OPEN_WAITING_HERO_SLOT_COST, i32 cost, Extra extraInfo);
REPLY(1932, GC_SPEED_RECRUIT, i32 value, Long heroUUID, Extra extraInfo);
REPLY(1917, GC_TAVERN_MILITARY_HERO_LIST, List<MilitaryHeroInfoData> offers, i16 currentHired, i16 maxCanHire,
      Extra extraInfo);
// Laid out exactly like the military list; only the message number tells which tab the offers
// belong to.
REPLY(1944, GC_TAVERN_SPECIAL_HERO_LIST, List<MilitaryHeroInfoData> offers, i16 currentHired, i16 maxCanHire,
      Extra extraInfo);
// Differs from the older list by two more counts ahead of extraInfo, so a handler for one does not
// fit the other.
REPLY(1963, GC_TAVERN_MILITARY_HERO_LIST_NEW, List<MilitaryHeroInfoData> offers, i16 currentHired,
      i16 maxCanHire, i16 thirdCount, i16 fourthCount, Extra extraInfo);
REPLY(1964, GC_TAVERN_SPECIAL_HERO_LIST_NEW, List<MilitaryHeroInfoData> offers, i16 currentHired,
      i16 maxCanHire, i16 thirdCount, i16 fourthCount, Extra extraInfo);
REPLY(1915, GC_TAVERN_CIVIL_HERO_LIST, List<CivilHeroInfoData> offers, i16 currentHired, i16 maxCanHire,
      Extra extraInfo);
// Changes one offer in a list already received: heroID and herotype find it, hired replaces its
// mark, and the two counts replace those of the tab. The offer itself is not sent again.
REPLY(1916, GC_TAVERN_HERO_UPDATE, i32 heroID, i8 herotype, i8 hired, i16 currentHired, i16 maxCanHire,
      Extra extraInfo);
REPLY(1973, GC_SHOW_TAVERN_MILITARY_HERO, List<MilitaryHeroInfoData> offers, i32 value, Extra extraInfo);
REPLY(1920, GC_ALL_RAID_HERO_NAME_LIST, i8 heroType, List<HeroNameInfoData> heroNames, Extra extraInfo);
REPLY(1961, GC_HERO_REINCARNATED_SUCCESS_PANEL, Markup desc, Extra extraInfo);
REPLY(1971, GC_HERO_HALLOWED_SUCCESS_PANEL, Markup desc, Extra extraInfo);
REPLY(1923, GC_BANQUET_INFO, i16 leftTimes, i16 maxTimes, i32 banquetRecoveryLeftTime,
      List<BanquetModeInfoData> banquetModes, Extra extraInfo);
REPLY(1924, GC_BANQUET_RESULT, List<HeroHPChangeInfoData> changedHeroHPs, Extra extraInfo);
// The cost is by mode; the rest by attack, defence and troops.
REPLY(1935, GC_HERO_ENHANCE_PANEL, List<i32> cost, List<i32> coeff, List<i32> addon, Extra extraInfo);
REPLY(1937, GC_HERO_ENHANCE_PROP, Long heroUUID, List<i32> props, Extra extraInfo);
REPLY(1943, GC_HERO_ENHANCE_RESULT, Long heroUUID, i8 succes, Extra extraInfo);
REPLY(1941, GC_CLEAN_EXTRA_PROP, Long heroUUID, i32 heroSpirit, Extra extraInfo);
REPLY(12339, GC_HERO_HOUSE_PANEL, List<HeroHouseItemInfoData> items, Extra extraInfo);
// itemID repeats which item was asked for, so the result can be matched to its
// HeroHouseItemInfoData without remembering the request.
REPLY(12338, GC_EXCHANGE_HERO_HOUSE_RESULT, i32 itemID, i8 result, Extra extraInfo);
REPLY(1978, GC_MAN_ZHUANG_TYPE, i32 type, Extra extraInfo);
// Many neighbours share a type, such as equipAttrs, adornAttrs and adornCaveAttrs, or the run of
// Markup texts. Exchanging two of them compiles and shows one source of strength under another's
// heading, so a handler must keep this order exactly.
REPLY(1976, GC_SHOW_WAITING_HERO_INFO, List<AttributeInfoMsgData> equipAttrs,
      List<AttributeInfoMsgData> adornAttrs, List<AttributeInfoMsgData> adornCaveAttrs,
      List<Markup> adornSkill, List<KeyValuePairIntData> cardHeroAttrs, Text viceSkillInfo,
      List<Text> viceSkills, Markup equipSoulInfo, Markup civilOfficialInfo, Markup horseInfo,
      List<KeyValuePairIntData> horseAttrs, Markup horseTips, Markup ideamanBaseInfo, Markup ideamanLuckyInfo,
      Markup destinyInfo, List<AttributeInfoMsgData> cimeliaAttrs,
      List<AttributeInfoMsgData> cimeliaExtraAttrs, List<Text> cimeliaSkill,
      List<AttributeInfoMsgData> fightSoulAttrs, List<AttributeInfoMsgData> fightSoulPrimaryEffect,
      Markup fightSoulSeniorEffect, Text suitStrengthInfo, Extra extraInfo);
}  // namespace HeroGCMessage

namespace ApplicationCMD {
using namespace HeroGCMessage;
// An action and not a reply: it has a name instead of a message number. Its payload is the
// extended offers, so the CivilHeroInfoData from the tavern have to be converted, through the
// explicit constructor, before it is sent.
inline constexpr Action<List<UserCivilHeroInfoData>> GC_CHECKPANEL_CIVIL{
    "ApplicationCMD_GC_CHECKPANEL_CIVIL"};
}  // namespace ApplicationCMD
}  // namespace game
