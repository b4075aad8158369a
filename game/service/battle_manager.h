#pragma once
#include "game/model/battle_model_locator.h"

namespace game {

class UserHeroData;
struct BuffInfoData;
struct WorldCityInfoData;

// How other features ask for battles, and what they want to know of heroes in battle.
class BattleManager {
 public:
  static inline bool isStartBattle = false;  // a battle was begun from a line-up
  static inline bool isInBattleField = false;
  static inline double characterScale = 1;

  // Left for the campaign screen, which takes them when it opens.
  static inline i32 gotoChapterID = 0, gotoRaidID = 0;
  static inline bool needRefresh = true;
  static void gotoChapterByID(i32 chapterId, i32 raidId);

  static bool canBattle();  // tells the player who has no hero
  static void checkSoliderFull(const std::function<void()>& request);
  static void requestRaidInfo(i32 raidID);
  static void requestOfficialBattleInfo(i32 palaceId);
  static void requestFogBattleInfo(i32 fogID);
  static void requestConquer();

  // For a family that announces its battles by a message of its own: takes the player to the line-up. What
  // else the line-up of that type shows goes into BattleModelLocator first.
  static void announce(const Of<BattleGCMessage::GC_BATTLE_INFO>& battle);
  static void takeAnnouncement(
      const Of<BattleGCMessage::GC_BATTLE_INFO>& battle);  // the same without the event
  static void closeAllBattleBeginWindow();
  static void clearBattleWindows();  // all that belong to a battle

  static UserHeroData* getHeroDataByID(Long heroUUID);
  static const HeroBattleInfoData* getHeroInWaitList(Long heroUUID);
  static const HeroBattleInfoData* getHeroIn5WaitList(Long heroUUID);  // about to fight
  static bool haveIdleHeros();
  static i32 getHeroBattleType(Long heroUUID, bool ifCheckCrossAutoAtk = false,
                               bool ifCheckWangchaoAutoAtk = false);
  static void checkMeIsInAttrackSide(const List<HeroBattleInfoData>& heroes, bool isAttackList);
  static bool checkAllSoldierInAttrackSide(const BattleModelLocator::Queue& heroes);  // all are the player's
  static bool terrainBreak(Long heroUUID, i32 sex);  // its opponent takes the terrain's help from it
  static bool checkExtraAction(const BattleActionResultData& action, std::string_view key, i32 actionType);

  static bool checkBuffCanShow(const BuffInfoData* buff, const WorldCityInfoData& city);
  static Text getEffectNameByID(i32) { return "SmokeAndFire_Big"; }
  static Text getTimeString(i32 seconds);  // 01:05, or 01:02:05 from an hour up
};

namespace BattleType {
bool checkSoldierInHangup(const UserHeroData* hero);  // on any map
// What a hero is doing, in the player's words.
Text getHeroBattleTypeName(i32 heroState, i32 battleType);
Text getHeroTypeName(const UserHeroData& hero, bool checkHangupFirst = false);
}  // namespace BattleType

}  // namespace game
