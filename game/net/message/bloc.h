#pragma once
#include "game/net/family.h"

namespace game {

// An army that one lord founds and others fill with their heroes.
struct BlocInfoData {
  i32 blocId = 0;  // 0: none
  Text name;
  i32 totalHp = 0;
  i32 curHp = 0;
  i32 maxHeroSize = 0;
  i32 curHeroSize = 0;
  Long creatorUUID;
  i32 creatorImage = 0;
  Long createTime;
  i32 creatorLevel = 0;
  i32 rewardFood = 0;  // for each hero who joins
  i32 rewardExp = 0;
  i32 leftTime = 0;
  Extra extraInfo;
  FIELDS(blocId, name, totalHp, curHp, maxHeroSize, curHeroSize, creatorUUID, creatorImage, createTime,
         creatorLevel, rewardFood, rewardExp, leftTime, extraInfo)
};

// What it costs to send a bloc into battle; nothing at 0 or less.
struct BlocDetailData {
  i16 startGold = 0;
  i8 addHp = 0;  // above 0: no refill is offered
  i16 addHpGold = 0;
  i8 inspire = 0;  // above 0: no inspiring is offered
  i16 inspireGold = 0;
  Text inspireName;
  Text inspireDesc;
  FIELDS(startGold, addHp, addHpGold, inspire, inspireGold, inspireName, inspireDesc)
};

struct BlocMemberData {
  Long heroUUID;
  i32 heroLevel = 0;
  Text playerName;
  Text heroName;
  Extra extraInfo;
  FIELDS(heroUUID, heroLevel, playerName, heroName, extraInfo)
};

namespace BlocOperation {
inline constexpr i8 UPDATE_OPERATION_CREATE = 1, UPDATE_OPERATION_UPDATE = 2;
}

namespace BlocExpedition {
inline constexpr i8 DEFENCE = 1, QUICK = 2;
}

namespace BlocCGMessage {
REQUEST(9590, CG_CREATE_BLOC);
REQUEST(9591, CG_REQUEST_BLOC);
REQUEST(9592, CG_REQUEST_PANEL);
REQUEST(9593, CG_REQUEST_ADDHP);
REQUEST(9594, CG_REQUEST_INSPIRE);
REQUEST(9595, CG_JOIN_BLOC, i32 blocId, List<Long> joinHeros);
REQUEST(9596, CG_QUIT_BLOC, i32 blocId, Long uuid);
REQUEST(9597, CG_BLOC_MEMBERS, i32 blocId);
REQUEST(9598, CG_DETAIL_BLOC);
REQUEST(9599, CG_KICK_HERO, Long uuid);
// expeditionType, and recommend in the answers: BlocExpedition.
REQUEST(9600, CG_EXPEDITION_BATTLE, i32 cityId, i8 expeditionType);
REQUEST(9601, CG_DISMISS_BLOC, i32 blocId);
}  // namespace BlocCGMessage

namespace BlocGCMessage {
REPLY(9603, GC_ALL_BLOC, List<BlocInfoData> blocs, Extra extraInfo);
REPLY(9604, GC_UPDATE_BLOC, BlocInfoData bloc, i8 operate, Extra extraInfo);
REPLY(9605, GC_BLOC_MEMBERS, List<BlocMemberData> members, Extra extraInfo);
REPLY(9606, GC_DETAIL_BLOC, BlocDetailData detail, BlocInfoData bloc, i8 recommend, Extra extraInfo);
REPLY(9607, GC_DISMISS_BLOC, i32 blocId, Extra extraInfo);
// Provisional: the names in these three.
REPLY(9602, GC_RESPONSE_PANEL, i32 leftCount, Text desc, i32 cost, i8 canCreate, Extra extraInfo);
REPLY(9608, GC_SHOW_BLOC_BUTTON, i32 blocId, Extra extraInfo);
REPLY(9609, GC_EXPEDITION_BATTLE, i32 cityId, Extra extraInfo);
}  // namespace BlocGCMessage

namespace ApplicationCMD {
using namespace BlocGCMessage;
}  // namespace ApplicationCMD
}  // namespace game
