/*
 * Describes the wagon panel and what the player can do there. Only the panel has a reply in this
 * family: it carries the state, the building steps, the skills, the hero bonuses and the costs
 * together.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct WagonSkillInfoData {
  Text skillIcon;
  Text skillName;
  Markup skillDesc;
  i8 selectedSkill = 0;
  Extra extraInfo;
  FIELDS(skillIcon, skillName, skillDesc, selectedSkill, extraInfo)
};

struct HeroExPropInfoData {
  i32 attack = 0;
  i32 defense = 0;
  i32 hp = 0;
  Extra extraInfo;
  FIELDS(attack, defense, hp, extraInfo)
};

namespace WagonState {
// Values of wagonState in GC_WAGON_PANEL; they start at 1, so a 0 matches none of them.
inline constexpr i32 BUILDING = 1, BUILT = 2, CONQUERING = 3;
}

namespace WagonCGMessage {
REQUEST(12283, CG_WAGON_PANEL);
REQUEST(12284, CG_WAGON_OPERATE);
REQUEST(12286, CG_WAGON_ON);
REQUEST(12287, CG_WAGON_SKILL_SELECT, i32 wagonId, i32 wagonLevel);
}  // namespace WagonCGMessage

namespace WagonGCMessage {
// wagonState: WagonState.
REPLY(12285, GC_WAGON_PANEL, i32 wagonState, Text wagonIcon, i32 wagonLevel, i32 maxStep, i32 curStep,
      List<WagonSkillInfoData> wagonSkillInfoes, HeroExPropInfoData wagonExProps, List<BonusInfoData> costs,
      i32 critic, i8 wagonOn, Extra extraInfo);
}  // namespace WagonGCMessage

namespace ApplicationCMD {
using namespace WagonGCMessage;
}
}  // namespace game
