#pragma once
#include "game/model/battle_model_locator.h"

namespace game {

class UserHeroData;
struct BuffInfoData;
struct WorldCityInfoData;

// Starts battles for other features, and provides information about heroes in battle.
class BattleManager {
 public:
  static inline bool isStartBattle = false;  // a battle was started from a line-up
  static inline bool isInBattleField = false;
  static inline double characterScale = 1;

  // Read by the campaign screen when it opens.
  static inline i32 gotoChapterID = 0, gotoRaidID = 0;
  static inline bool needRefresh = true;
  static void gotoChapterByID(i32 chapterId, i32 raidId);

  static bool canBattle();  // informs the player if he has no hero
  static void checkSoliderFull(const std::function<void()>& request);
  static void requestRaidInfo(i32 raidID);
  static void requestOfficialBattleInfo(i32 palaceId);
  static void requestFogBattleInfo(i32 fogID);
  static void requestConquer();

  // For features that announce battles with their own messages: opens the line-up. Additional data for it
  // must be in BattleModelLocator before.
  static void announce(const Of<BattleGCMessage::GC_BATTLE_INFO>& battle);
  // Does not raise the event.
  static void takeAnnouncement(const Of<BattleGCMessage::GC_BATTLE_INFO>& battle);
  static void closeAllBattleBeginWindow();
  static void clearBattleWindows();  // closes all windows that belong to a battle

  static UserHeroData* getHeroDataByID(Long heroUUID);
  static const HeroBattleInfoData* getHeroInWaitList(Long heroUUID);
  static const HeroBattleInfoData* getHeroIn5WaitList(Long heroUUID);  // null if he is not about to fight
  static bool haveIdleHeros();
  static i32 getHeroBattleType(Long heroUUID, bool ifCheckCrossAutoAtk = false,
                               bool ifCheckWangchaoAutoAtk = false);
  static void checkMeIsInAttrackSide(const List<HeroBattleInfoData>& heroes, bool isAttackList);
  // True if all heroes belong to the player.
  static bool checkAllSoldierInAttrackSide(const BattleModelLocator::Queue& heroes);
  static bool terrainBreak(Long heroUUID, i32 sex);  // the opponent cancels the terrain's bonus
  static bool checkExtraAction(const BattleActionResultData& action, std::string_view key, i32 actionType);

  static bool checkBuffCanShow(const BuffInfoData* buff, const WorldCityInfoData& city);
  static Text getEffectNameByID(i32) { return "SmokeAndFire_Big"; }
  static Text getTimeString(i32 seconds);  // 01:05, or 01:02:05 from one hour
};

namespace BattleType {
bool checkSoldierInHangup(const UserHeroData* hero);  // on any map
// Describes what a hero is doing.
Text getHeroBattleTypeName(i32 heroState, i32 battleType);
Text getHeroTypeName(const UserHeroData& hero, bool checkHangupFirst = false);
}  // namespace BattleType

}  // namespace game
