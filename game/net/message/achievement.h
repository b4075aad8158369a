/*
 * Describes the data of the medals panel: a ranking, the ways to earn medals, and the boxes given
 * at certain thresholds. One reply fills the whole panel, and a smaller one renews the parts that
 * change as boxes and rewards are taken. FIELDS repeats the members of each record in their
 * declared order, so a new member has to be entered in both places.
 */
#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// A row of today's ranking by medals.
struct AchievementRankData {
  Long charId;
  Text charName;
  i32 charLevel = 0;
  i32 achievement = 0;
  Extra extraInfo;
  FIELDS(charId, charName, charLevel, achievement, extraInfo)
};

// A way to earn medals.
struct AchievementPathData {
  i32 icon = 0;
  i8 opened = 0;
  i32 count = 0;
  Extra extraInfo;
  FIELDS(icon, opened, count, extraInfo)
};

// So many medals give so many boxes.
struct AchievementAimLevelData {
  i32 achievement = 0;
  i32 box = 0;
  Extra extraInfo;
  FIELDS(achievement, box, extraInfo)
};

// Carries no id of the box; the threshold is what tells one entry from another.
struct AchievementExtraBoxStatData {
  i32 achievement = 0;  // of its threshold
  i32 status = 0;       // RewardState
  Extra extraInfo;
  FIELDS(achievement, status, extraInfo)
};

// Contents and cost are both lists of BonusInfoData, so a cost can combine several items and
// currencies.
struct AchievementExtraBoxData {
  i32 templateId = 0;
  Text name;
  i32 rarity = 0;
  List<BonusInfoData> bonusInfos;
  List<BonusInfoData> cost;
  i32 icon = 0;
  Extra extraInfo;
  FIELDS(templateId, name, rarity, bonusInfos, cost, icon, extraInfo)
};

namespace AchievementCGMessage {
// None of the four requests carries an argument, so the server has to know from its own records
// what the player is due.
REQUEST(11488, CG_ACHIEVEMENT_PANEL);
REQUEST(11489, CG_ACHIEVEMENT_BOX_RANDOM);
REQUEST(11490, CG_ACHIEVEMENT_RANK_REWARDS);
REQUEST(11491, CG_ACHIEVEMENT_EXTRA_BOX_SHOW);
}  // namespace AchievementCGMessage

namespace AchievementGCMessage {
// rankBonusStat: RewardState.
REPLY(11492, GC_ACHIEVEMENT_PANEL, List<AchievementRankData> ranks, i32 achievement,
      List<AchievementPathData> paths, List<Text> desc, List<AchievementAimLevelData> levels, i32 boxNum,
      List<AchievementExtraBoxStatData> extraBoxStat, i32 todayRank, i32 achievement2Up, i32 yestodayRank,
      List<BonusInfoData> rankBonus, i32 rankBonusStat, i32 boxMaxNum, i32 nextRewardTime,
      List<BonusInfoData> todayRankBonus, Extra extraInfo);
// Renews four values of the panel. Ranks, paths and levels are not in it, so a view must keep
// those from GC_ACHIEVEMENT_PANEL.
REPLY(11493, GC_ACHIEVEMENT_PANEL_UPDATE, i32 boxNum, List<AchievementExtraBoxStatData> extraBoxStat,
      i32 rankBonusStat, i32 nextRewardTime, Extra extraInfo);
REPLY(11494, GC_ACHIEVEMENT_EXTRA_BOX_SHOW, List<AchievementExtraBoxData> boxes, Extra extraInfo);
REPLY(11495, GC_ACHIEVEMENT_BOX_STRING, Markup tipStr, Extra extraInfo);
}  // namespace AchievementGCMessage

namespace ApplicationCMD {
using namespace AchievementGCMessage;
}
}  // namespace game
