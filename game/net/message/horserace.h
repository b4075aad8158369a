/*
 * Takes a horse race from its countdown through the bet to the result, the replay and the reward.
 * RaceHorseDataData serves the list of horses, the betting panel and the result alike, while the
 * replay uses RaceResultData, which holds the steps of one horse as RaceActionData. The requests
 * 14965, 14967, 14969 and 14973 are each followed by a reply with the next id.
 */
#pragma once
#include "game/net/family.h"

namespace game {

struct RaceHorseDataData {
  i32 horseId = 0;
  Text name;
  i32 icon = 0;
  Text desc;
  i32 wins = 0;
  i32 loss = 0;
  i32 betOnTimes = 0;
  i32 ranking = 0;
  Extra extraInfo;
  FIELDS(horseId, name, icon, desc, wins, loss, betOnTimes, ranking, extraInfo)
};

// Provisional.
namespace RaceEffect {
// The default 0 of effectType is neither of these, so a step without an effect matches no
// constant.
inline constexpr i32 SPURTS = 1, STUMBLES = 2;
}

// One step of a horse.
struct RaceActionData {
  i32 effectId = 0;
  i32 effectType = 0;  // RaceEffect
  i32 effectTime = 0;  // seconds
  i32 distance = 0;
  i32 totalDistance = 0;
  i32 speed = 0;
  Extra extraInfo;
  FIELDS(effectId, effectType, effectTime, distance, totalDistance, speed, extraInfo)
};

struct RaceResultData {
  i32 horseId = 0;
  Text horseName;
  i32 modelId = 0;
  List<RaceActionData> actions;
  i32 totalTime = 0;
  i32 totalDistance = 0;
  i32 ranking = 0;
  Extra extraInfo;
  FIELDS(horseId, horseName, modelId, actions, totalTime, totalDistance, ranking, extraInfo)
};

namespace RaceRewardState {
// Has its own meaning for 0: nothing was bet, so there is nothing to claim.
inline constexpr i32 NO_STAKE = 0, CLAIMABLE = 1, CLAIMED = 2;
}

namespace HorseraceCGMessage {
REQUEST(14965, CG_HORSE_RACE_INTERFACE);
REQUEST(14967, CG_RACE_HORSE_DATA);
REQUEST(14969, CG_HORSE_RACE_BET_ON_PANNEL);
// Provisional: the width, as the answers carry this id.
REQUEST(14972, CG_HORSE_RACE_BET_ON, i32 horseId);
REQUEST(14973, CG_HORSE_RACE_REPLAY);
// Names neither race nor horse, so the server has to know which reward is meant.
REQUEST(14975, CG_HORSE_RACE_REWARD);
}  // namespace HorseraceCGMessage

namespace HorseraceGCMessage {
REPLY(14966, GC_HORSE_RACE_INTERFACE, i32 countDown, Extra extraInfo);
REPLY(14968, GC_RACE_HORSE_DATA, List<RaceHorseDataData> horseData, Extra extraInfo);
// rewardInfos is a list here but a single Markup in the result 14971, so the two cannot share the
// code that reads it.
REPLY(14970, GC_HORSE_RACE_BET_ON_PANNEL, List<RaceHorseDataData> horseData, List<Markup> rewardInfos,
      BonusInfoData bonusInfo, i32 price, i32 leftBetOn, Extra extraInfo);
// rewardState: RaceRewardState.
REPLY(14971, GC_HORSE_RACE_RESULT, Text stageInfo, List<RaceHorseDataData> horseData, Markup rewardInfos,
      BonusInfoData bonusInfo, i32 rewardState, Extra extraInfo);
// matchedTime: the seconds of the race that are over.
REPLY(14974, GC_HORSE_RACE_REPORT, i32 maxLen, i32 matchedTime, List<RaceResultData> raceResults,
      Extra extraInfo);
}  // namespace HorseraceGCMessage

namespace ApplicationCMD {
using namespace HorseraceGCMessage;
}
}  // namespace game
