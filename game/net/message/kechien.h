#pragma once
#include "game/net/family.h"
#include "game/net/states.h"

namespace game {

// One task of what a famous hero entrusts the player with. Every rewardState of the family is a RewardState.
struct KechienTaskInfoData {
  i32 taskId = 0;  // never 0: that is the reward of the whole
  i32 icon = 0;
  Text taskName;
  Markup taskDesc;
  i32 taskGoalNum = 0;
  i32 finishedNum = 0;
  List<BonusInfoData> rewards;
  i32 rewardState = 0;
  Extra extraInfo;
  FIELDS(taskId, icon, taskName, taskDesc, taskGoalNum, finishedNum, rewards, rewardState, extraInfo)
};

struct KechienHeroInfoData {
  i32 heroId = 0;
  Text heroName;
  i32 heroIcon = 0;
  i32 friendship = 0;
  i8 entruseting = 0;
  i32 rewardState = 0;
  Extra extraInfo;
  FIELDS(heroId, heroName, heroIcon, friendship, entruseting, rewardState, extraInfo)
};

namespace EntrustState {
inline constexpr i32 OFFERED = 0, ENTRUSTED = 1;
}

namespace KechienCGMessage {
// Provisional: the arguments stand in the order of their callers, with the widths that the answers give them.
REQUEST(15983, CG_KECHIEN_HERO_PANEL);
REQUEST(15986, CG_KECHIEN_ENTRUST_TAKE);
REQUEST(15987, CG_KECHIEN_ENTRUST_REFUSE);
REQUEST(15988, CG_KECHIEN_ENTRUST_STOP);
REQUEST(15990, CG_KECHIEN_REWARD, i32 taskId);
REQUEST(15992, CG_KECHIEN_HERO_INFO_PANEL);
REQUEST(15993, CG_KECHIEN_FRIENDSHIP_REWARD, i32 heroId);
REQUEST(15995, CG_KECHIEN_FRIENDSHIP_REWARD_DETAIL, i32 heroId, i32 rewardIndex);
REQUEST(15997, CG_KECHIEN_FRIENDSHIP_REWARD_GOT, i32 heroId, i32 rewardIndex);
REQUEST(15999, CG_KECHIEN_HERO_ASSIST, i32 assistHeroId);
}  // namespace KechienCGMessage

namespace KechienGCMessage {
REPLY(15984, GC_KECHIEN_HERO_NULL, i32 countDown, Extra extraInfo);
// Provisional: which number of the next five messages is which has not been confirmed.
// entrustState: EntrustState.
REPLY(15985, GC_KECHIEN_HERO_PANEL, i32 countDown, i32 entrustState, i32 currRound, i32 totalRound,
      i32 heroIcon, i32 friendship, Text heroName, List<KechienTaskInfoData> taskList,
      List<BonusInfoData> entrustRewards, i32 rewardState, i32 eventCoeff, i8 specialEvent, i32 eventValue,
      i32 toastCost, Extra extraInfo);
REPLY(15989, GC_KECHIEN_TOAST_UPDATE, i32 cost, i32 friendship, Extra extraInfo);
REPLY(15991, GC_KECHIEN_REWARD_UPDATE, i32 taskId, i32 rewardState, Extra extraInfo);
REPLY(15994, GC_KECHIEN_FRIENDSHIP_REWARD, i32 heroId, i32 curQingyi, Text name, i32 totalQingyi,
      i32 rewardState, i32 rewardIcon, i32 rewardIndex, Extra extraInfo);
REPLY(15996, GC_KECHIEN_FRIENDSHIP_REWARD_DETAIL, i32 heroId, i32 rewardIndex, Text awardType,
      i32 targetQingyi, List<BonusInfoData> bonuses, i32 rewardState, Extra extraInfo);
REPLY(15998, GC_KECHIEN_HERO_INFO_PANEL, i32 assistHeroId, Text assistHero,
      List<KechienHeroInfoData> heroList, Extra extraInfo);
REPLY(16000, GC_KECHIEN_HERO_ASSIST_UPDATE, i32 assistHeroId, Text assistHeroName, Extra extraInfo);
}  // namespace KechienGCMessage

namespace ApplicationCMD {
using namespace KechienGCMessage;
}
}  // namespace game
