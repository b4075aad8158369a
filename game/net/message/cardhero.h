#pragma once
#include "game/net/message/character.h"

namespace game {

// A card of the player: he has one at most of each id.
struct CardHeroData {
  i16 id = 0;
  Long heroUuid;         // who wears it
  i8 post = 0;           // his slot, -1 when nobody does
  i8 cardHeroLevel = 0;  // stars
  i8 cardHeroExp = 0;
  i8 quality = 0;
  Extra extraInfo;
  FIELDS(id, heroUuid, post, cardHeroLevel, cardHeroExp, quality, extraInfo)
};

// One line of the news about prayers.
struct PrayCardHeroInfoData {
  i32 order = 0;
  PlayerMarkup news;
  Extra extraInfo;
  FIELDS(order, news, extraInfo)
};

// What became of a drawn card: it is new, it strengthened a card that the player had, or it was sold.
namespace DrawStatus {
inline constexpr i16 RESULT_STATUS_ERROR = -1, RESULT_STATUS_NEW = 0, RESULT_STATUS_LEVELUP = 1,
                     RESULT_STATUS_AUTOSOLD = 2;
}

// One of ten draws.
struct CardHeroGetResultData {
  i32 cardHeroID = 0;
  i16 status = 0;  // DrawStatus
  i16 extraGet = 0;
  List<CardHeroData> cardHeros;
  Extra extraInfo;
  FIELDS(cardHeroID, status, extraGet, cardHeros, extraInfo)
};

// What a combination of cards gives.
struct CardHeroPropAddData {
  i32 skillId = 0;
  i32 attack = 0;
  i32 defence = 0;
  i32 troops = 0;
  i32 tacticAttack = 0;
  i32 tacticDefence = 0;
  Extra extraInfo;
  FIELDS(skillId, attack, defence, troops, tacticAttack, tacticDefence, extraInfo)
};

// A card after its next upgrade.
struct CardHeroPropStepData {
  i32 step = 0;
  i32 exp = 0;
  i32 attack = 0;
  i32 defence = 0;
  i32 troops = 0;
  i32 tacticAttack = 0;
  i32 tacticDefence = 0;
  Extra extraInfo;
  FIELDS(step, exp, attack, defence, troops, tacticAttack, tacticDefence, extraInfo)
};

struct CardHeroSkillInfoData {
  i32 count = 0;  // cards needed
  Text param;     // for CardHeroModelLocator::getMajorStr
  Extra extraInfo;
  FIELDS(count, param, extraInfo)
};

struct CardHeroStepSkillInfoData {
  i32 step = 0;
  List<CardHeroSkillInfoData> skillDetails;
  Extra extraInfo;
  FIELDS(step, skillDetails, extraInfo)
};

// A card of a combination, and who wears it.
struct CardHeroEquipData {
  i32 cardHeroId = 0;
  Text equipWith;
  i32 heroId = 0;
  Extra extraInfo;
  FIELDS(cardHeroId, equipWith, heroId, extraInfo)
};

// What can be done next with a card.
namespace CardUpgrade {
inline constexpr i16 LEVEL = 1, ADVANCE = 2, AT_MAXIMUM = 3;
}

namespace CardheroCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(9855, CG_LEAD_CARD_HERO, Long heroUuid, i32 cardId, i8 post);
REQUEST(9856, CG_UNLEAD_CARD_HERO, Long heroUuid, i32 cardId);
REQUEST(9857, CG_CARD_HERO_SKILLS, Long heroUuid);
REQUEST(9858, CG_CHOOSE_CARD_HERO_SKILLS, Long heroUuid, i32 skillId);
REQUEST(9859, CG_SELL_CARD_HERO, i32 cardId);
REQUEST(9865, CG_CARD_HERO_PANEL);
REQUEST(9866, CG_CARD_HERO_FREE);
REQUEST(9872, CG_CARDS_TOTAL_PROPS, Long heroUuid);
REQUEST(9877, CG_CARD_HERO_SKILLS_PANNEL);
REQUEST(9880, CG_CARD_HERO_SKILLS_EQUIP_AFTER_TEN_VERSION, Long heroUuid, i32 skillId, List<i32> cardIds);
REQUEST(9881, CG_CARD_HERO_STEP_EXP_UP, i32 state, i32 cardId);
REQUEST(9882, CG_CARD_HERO_STEP_EXP_UP_CONFIRM, i32 state, i32 cardId);
REQUEST(9884, CG_CARD_HERO_SKILL_VIEW, i32 skillId);
REQUEST(9886, CG_CARD_HERO_EQUIP_INFO, i32 skillId);
REQUEST(9888, CG_CARD_HERO_PROP_COMPARE, Long heroUuid, i32 skillId);
}  // namespace CardheroCGMessage

namespace CardheroGCMessage {
REPLY(9860, GC_CARD_HERO_LIST, List<CardHeroData> cardHeros, Extra extraInfo);
REPLY(9861, GC_CARD_HERO, CardHeroData cardHero, Extra extraInfo);
REPLY(9862, GC_DELETE_CARD_HERO, i16 cardId, Extra extraInfo);
REPLY(9863, GC_CARD_HERO_SKILLS, Long heroUuid, List<i32> skillIds, Extra extraInfo);
REPLY(9864, GC_CHOOSE_CARD_HERO_SKILLS, Long heroUuid, i32 skillId, Extra extraInfo);
REPLY(9867, GC_CARD_HERO_PANEL, i32 freeCDDesc, i32 freeCD, i32 advancedGold, i32 tenTimesGold, i32 lucky,
      i32 hasTenTimePray, i32 freeItemId, List<PrayCardHeroInfoData> worldNews, Extra extraInfo);
REPLY(9868, GC_CARD_HERO_PERSON_LIST, List<PrayCardHeroInfoData> news, Extra extraInfo);
REPLY(9869, GC_CARD_HERO_PERSON_SINGLE, i32 order, PlayerMarkup news, Extra extraInfo);
REPLY(9870, GC_CARD_HERO_WORLD_SINGLE, i32 order, PlayerMarkup news, Extra extraInfo);
// extraInfo has "specialCardType", "icon" and "name" when the draw gave no card.
REPLY(9871, GC_CARD_HERO_GET, i32 cardHeroID, i16 status, i16 extraGet, Extra extraInfo);
REPLY(9873, GC_CARDS_TOTAL_PROPS, Long heroUuid, List<KeyValuePairIntData> properties, Extra extraInfo);
REPLY(9874, GC_CARD_HERO_PANEL_UPDATE, i32 freeCD, i32 advancedGold, i32 tenTimesGold, i32 lucky,
      i32 hasTenTimePray, Extra extraInfo);
// Provisional: the names are guesses from the widths; nobody reads the values.
REPLY(9875, GC_CARD_HERO_SHOW, i8 show, i8 post, Long heroUuid, Extra extraInfo);
REPLY(9876, GC_CARD_HERO_TEN_GET_RESULT, List<CardHeroGetResultData> results, Extra extraInfo);
REPLY(9878, GC_CARD_HERO_SKILLS_PANNEL, List<CardHeroPropAddData> skills, Extra extraInfo);
// upType: CardUpgrade.
REPLY(9883, GC_CARD_HERO_STEP_EXP_UP, i16 cardId, i16 upType, List<CardHeroPropStepData> steps,
      List<BonusInfoData> costs, Extra extraInfo);
// Provisional: what the two numbers are; nobody reads them.
REPLY(9885, GC_CARD_HERO_SKILL_VIEW, i32 skillId, i32 curStep, List<CardHeroStepSkillInfoData> stepSkills,
      Extra extraInfo);
REPLY(9887, GC_CARD_HERO_EQUIP_INFO, List<CardHeroEquipData> cards, Extra extraInfo);
REPLY(9889, GC_CARD_HERO_PROP_COMPARE, List<Text> mainSkillsBefore, List<Text> viceSkillsBefore,
      List<KeyValuePairIntData> propertiesBefore, List<Text> mainSkillsAfter, List<Text> viceSkillsAfter,
      List<KeyValuePairIntData> propertiesAfter, Extra extraInfo);
}  // namespace CardheroGCMessage

namespace ApplicationCMD {
using namespace CardheroGCMessage;
}
}  // namespace game
