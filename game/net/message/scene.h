#pragma once
#include "game/net/family.h"

namespace game {

// The main stages are joined by the progress arrow. The extraInfo of a resource stage is JSON.
namespace RaidType {
inline constexpr i16 MAIN = 1, RESOURCE = 3;
}

// A battle on the map of a campaign chapter.
struct RaidInfoData {
  Text raidName;
  i32 raidID = 0;
  i32 previousRaidID = 0;
  i8 finished = 0;
  i8 unlocked = 0;
  i16 unlockLevel = 0;
  i32 raidIcon = 0;
  i32 outputIcon = 0;  // above 0: the currency that it yields
  i16 raidType = 0;    // RaidType
  i16 positionX = 0;
  i16 positionY = 0;
  i16 difficulty = 0;
  i32 dropHeroHeadIcon = 0;
  i16 percentage = 0;
  Extra extraInfo;
  FIELDS(raidName, raidID, previousRaidID, finished, unlocked, unlockLevel, raidIcon, outputIcon, raidType,
         positionX, positionY, difficulty, dropHeroHeadIcon, percentage, extraInfo)
};

// A chapter of the campaign; an id of 0 names no chapter.
struct RaidChapterInfoData {
  i8 isBranch = 0;
  Text previousChapterName;
  i32 previousChapterID = 0;
  i32 previousBackgroundImage = 0;
  Text nextChapterName;
  i32 nextChapterID = 0;
  i32 nextBackgroundImage = 0;
  i32 chapterID = 0;
  Text chapterName;
  i32 backgroundImage = 0;
  Text branchChapterName;
  i8 branchChapterUnlocked = 0;
  i32 branchChapterID = 0;
  i8 branchChapterChallenged = 0;
  i32 branchChapterIcon = 0;
  i8 finished = 0;
  List<RaidInfoData> raids;
  Extra extraInfo;
  FIELDS(isBranch, previousChapterName, previousChapterID, previousBackgroundImage, nextChapterName,
         nextChapterID, nextBackgroundImage, chapterID, chapterName, backgroundImage, branchChapterName,
         branchChapterUnlocked, branchChapterID, branchChapterChallenged, branchChapterIcon, finished, raids,
         extraInfo)
};

// A notice of the server or of the operator.
struct GameNoticeData {
  Markup briefTitle;
  Markup title;
  Text startTime;
  Text endTime;
  Markup content;
  i32 interfaceId = 0;
  i32 tag = 0;
  i32 orderNum = 0;
  Extra extraInfo;
  FIELDS(briefTitle, title, startTime, endTime, content, interfaceId, tag, orderNum, extraInfo)
};

namespace SceneCGMessage {

REQUEST(2609, CG_REQUEST_RAID_INFO, i32 raidID);
REQUEST(1219, CG_ENTER_GAME);
REQUEST(1218, CG_ENTER_SCENE);
REQUEST(2615, CG_CALL_REINFORCE);
REQUEST(2611, CG_REQUEST_RAID_CHAPTER_INFO, i32 chapterID, i32 raidID);

}  // namespace SceneCGMessage

namespace SceneGCMessage {

REPLY(1220, GC_ENTER_GAME, Extra extraInfo);
REPLY(2614, GC_CALL_REINFORCE, Text unusedText1, Text unusedText2, i32 unusedInt, Extra extraInfo);
REPLY(2612, GC_RAID_CHAPTER_INFO, RaidChapterInfoData chapterInfo, Extra extraInfo);

}  // namespace SceneGCMessage

void enterGame();  // asks the server once a session

namespace ApplicationCMD {
using namespace SceneGCMessage;
}
}  // namespace game
