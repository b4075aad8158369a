#pragma once
#include "game/net/message/item.h"

namespace game {

// A star that a hero can reach, and the battle that leads there.
struct HeroStarPointInfo {
  i32 id = 0;
  Text name;
  i32 icon = 0;
  i32 pointX = 0;  // on its map
  i32 pointY = 0;
  i8 hasSkill = 0;  // it grants a skill, not an attribute
  Extra extraInfo;
  FIELDS(id, name, icon, pointX, pointY, hasSkill, extraInfo)
};

namespace StarPoint {
inline constexpr i32 LATER = 0, NEXT = 1, DONE = 2;
}

// On the wire the point alone.
struct HeroStarPointEachInfo {
  HeroStarPointInfo heroStarPointInfo;
  i32 state = StarPoint::DONE;  // StarPoint
  bool isEnd = false;           // the very last one
  using KEEPS_ITS_OWN = void;
  FIELDS(heroStarPointInfo)
};

// One page of stars.
struct HeroStarMapInfo {
  i32 id = 0;
  Text name;
  i32 icon = 0;
  List<HeroStarPointEachInfo> pointInfos;
  Extra extraInfo;
  FIELDS(id, name, icon, pointInfos, extraInfo)
};

// Every page, as the server last sent them.
struct HeroStarMaps : Object {
  List<HeroStarMapInfo> mapInfos;
  i32 pageIndex = 0;  // of the next point
};

// What the challenge of a star gives.
struct HeroStarPointBonusInfo {
  i32 id = 0;
  List<BonusInfoData> pointBonusList;
  Extra extraInfo;
  FIELDS(id, pointBonusList, extraInfo)
};

// One of the seven stars of the divination.
struct GuessStarLvlTemplateData {
  i32 id = 0;
  Text name;
  i32 star = 0;  // its star luck
  Extra extraInfo;
  FIELDS(id, name, star, extraInfo)
};

struct HeroStarGuessResultData {
  i32 id = 0;
  Text name;
  i32 star = 0;  // star luck gained
  Extra extraInfo;
  FIELDS(id, name, star, extraInfo)
};

// WITH_ONE_KEY: together with the stars before it. Any other star is active.
namespace StarActivation {
inline constexpr i8 LOCKED = 0, WITH_ONE_KEY = 1, REACHED = 2;
}

// How the stars on the panel of divination came about.
namespace GuessState {
inline constexpr i32 PRESENT = 0, DIVINED = 1, RECAST = 2, COLLECTED = 3;
}

namespace HerostarCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(11965, CG_HERO_STAR_MAP_RATE, i32 heroId);
REQUEST(11967, CG_REQUEST_STAR_INFO, i32 heroId, i32 starPointId);
REQUEST(11969, CG_CLEAR_STAR_MAP, i32 heroId);
REQUEST(11970, CG_ACTIVATE_STAR, i32 heroId, i32 starPointId);
REQUEST(11971, CG_TOUGHEN);
REQUEST(11972, CG_HERO_STAR_CHALLENGE);
REQUEST(11974, CG_HERO_STAR_PANEL);
REQUEST(11975, CG_HERO_STAR_PERSONAL);
REQUEST(11978, CG_GET_STAR_MAP_COST, i32 heroId);
REQUEST(11980, CG_ONE_KEY_ACTIVATE_STAR, i32 heroTemplateId, i32 starPointId);
REQUEST(11982, CG_STAR_ONE_KEY_PREVIEW, i32 heroId, i32 starPointId);
REQUEST(12018, CG_CHANGE_STAR_INDEX, i32 usesToken);
REQUEST(12019, CG_GET_GUESS_STAR_PANEL);
REQUEST(12020, CG_GET_STAR);
REQUEST(12022, CG_HEROSTAR_GUESS_ALL);
}  // namespace HerostarCGMessage

namespace HerostarGCMessage {
REPLY(11966, GC_HERO_STAR_MAP_RATE, i32 mapId, i32 currActPointId, i32 nextActPointId, Text skills,
      Extra extraInfo);
// starPointState: StarActivation.
REPLY(11968, GC_REQUEST_STAR_INFO, Text starName, i32 costHeroSpirit, i32 costStarLuck,
      List<AttrDescBaseData> attrs, Text starSkillName, i8 starPointState, Extra extraInfo);
REPLY(11973, GC_HERO_STAR_PANEL, List<HeroStarMapInfo> mapInfos, Extra extraInfo);
REPLY(11976, GC_HERO_STAR_PERSONAL, i32 finishedPoint, i32 nextPoint, List<HeroStarPointBonusInfo> rewards,
      Extra extraInfo);
REPLY(11977, GC_ACTIVATE_STAR_SUCC, Extra extraInfo);
REPLY(11979, GC_GET_STAR_MAP_COST, i32 backHeroSpirit, i32 backStarLuck, Extra extraInfo);
// Provisional: taken for the values of the request; nobody reads them.
REPLY(11981, GC_ONE_KEY_ACTIVATE_STAR, i32 heroTemplateId, i32 starPointId, Extra extraInfo);
REPLY(11983, GC_STAR_ONE_KEY_PREVIEW, i32 heroTemplateId, i32 starPointId, List<BonusInfoData> costs,
      Text name, Extra extraInfo);
REPLY(12021, GC_GUESS_STAR_PANEL, List<GuessStarLvlTemplateData> starLvls, i32 curStarIndex, i32 goldGuess,
      i32 todayGuessTimes, i32 canGuessTimes, i32 freeChangeGuessNum, i32 changeGuessItemNum,
      i32 changeGuessGoldCost, i32 openType, i8 isOpenGoldGuess, Extra extraInfo);
REPLY(12023, GC_HEROSTAR_GUESS_RESULT_LIST, List<HeroStarGuessResultData> resultList, i32 guessType,
      i32 guessTimes, i32 totalStar, Extra extraInfo);
}  // namespace HerostarGCMessage

namespace ApplicationCMD {
using namespace HerostarGCMessage;
}
}  // namespace game
