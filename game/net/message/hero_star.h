#pragma once
#include "game/net/family.h"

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

// On the wire the point alone.
struct HeroStarPointEachInfo {
  HeroStarPointInfo heroStarPointInfo;
  i32 state = 2;       // 2 done, 1 the next one, 0 later
  bool isEnd = false;  // the very last one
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

}  // namespace game
