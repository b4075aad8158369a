#pragma once
#include <deque>

#include "engine/core/clock.h"
#include "game/base/timer_clock.h"
#include "game/constant/battle_type.h"
#include "game/model/battle_step.h"
#include "game/model/session_model.h"
#include "game/net/message/activity.h"
#include "game/net/message/bloc.h"
#include "game/net/message/crossteambattle.h"
#include "game/net/message/official.h"
#include "game/net/message/personaltoken.h"
#include "game/net/message/scene.h"

namespace game {

// A call to arms. It expires a certain time after its arrival.
struct TokenEntry {
  OfficialTokenData token;
  i64 start = Clock::millis();
  i32 secondsLeft() const {
    return static_cast<i32>((token.tokenLeftTimeInSeconds * i64{1000} - (Clock::millis() - start)) / 1000);
  }
};
// The calls of one kind on one map, oldest first.
struct TokenList : List<TokenEntry> {
  using List<TokenEntry>::List;
  void set(const List<OfficialTokenData>& tokens) {
    clear();
    for (const OfficialTokenData& token : tokens) add(token);
  }
  void add(const OfficialTokenData& token) { push_back({token}); }
  void drop(i32 tokenID) {  // which may have gone already
    std::erase_if(*this, [=](const TokenEntry& entry) { return entry.token.tokenID == tokenID; });
  }
};
struct ClockedToken {
  BarbarianKingTokenInfoData content;
  Ref<TimerClock> clock;
};

// The battle that is being prepared, fought or concluded, and the calls to other battles.
class BattleModelLocator final : public SessionModel<BattleModelLocator> {
 public:
  static BattleModelLocator& getInstance() { return instance(); }

  using Queue = std::deque<HeroBattleInfoData>;
  using BattleTypeByHero = std::unordered_map<Long, i32>;

  // ---- the line-up
  i32 battleType = 0;
  i32 battleID = 0;  // a line-up opens only if it is above 0
  i32 mapID = 0;     // selects the background
  // Type and map, until the battle begins or the player leaves the line-up.
  std::optional<std::pair<i32, i32>> announced;
  Text raidName;
  i32 terrain = 0;
  Text description;
  List<BattleRoleInfoData> npcs;
  List<BonusInfoData> costArr;
  List<Text> onbattleHeroIds;  // the ids of heroes that may fight; empty: all
  i32 recallButtonLevel = 0;   // the player's level from which heroes can be recalled
  std::optional<RaidInfoData> raidInfo;

  // Additional data for the line-ups of some battle types.
  i32 arenaPriorSelf = 0, arenaPriorOpp = 0;
  Text arenaDesc;
  bool isSeeRank = false;  // the arena's line-up is read-only
  i32 leftTime = 0;        // seconds until a contest begins; 0: unknown
  std::optional<List<Long>> crossArenaHeros;
  Text towerFloor, towerBarrier;
  i32 teamBattleStartBattleTime = 0, teamBattleLockTime = 0, lockTime = 0;
  List<TeamBattleCharInfoData> tearmBattleArray, tearmOpponents;
  Long leaderId;
  i32 ownCountryNew = 0;
  Text ownServerIdNew;
  List<BattleRoleInfoData> rankAttackList, rankAttackList2, curRnkList;
  i32 curRankType = 0;  // selects which of the two lists fights
  i32 attackerPrioVal0 = 0, attackerPrioVal1 = 0, defencePrioVal = 0;
  i32 attackScore = 0, defenceScore = 0, rankRaceCountdown = 0;
  i32 enemyHeroIcon = 0, enemyCountry = 0;
  Text limitDecs;
  i32 currentAttackTime = 0, maxAttackTime = 0;
  i32 useTili = 0;
  i32 febEnergy = 0, febTotalEnergy = 0, febMaxEnergy = 0;  // costs, stock and maximum
  Text specialTalent;
  i32 curDifficult = 0;
  bool isWuxingMain = true;  // the five elements window opens on its overview

  // ---- the battlefield
  bool hasNewInfo = false, hasNewField = false;  // not displayed by the screen yet
  bool isBattling = false;  // from entering until the result is shown or the player leaves
  bool isCrossBattle = false, isWangchaoBattle = false;
  bool battleLayerInited = false;
  bool battlePlaying = false;  // a step is being displayed
  std::deque<BattleStep::Any> script;
  std::optional<CityInfoData> cityInfo;
  i32 countryBattleCityID = 0;
  Long ownerBattle;
  Queue awaitAttackHeros, awaitDefenseHeros;  // include the heroes who are fighting
  i32 leftCount = 0, rightCount = 0;          // lengths of the queues, of which the server sends only a part
  std::optional<HeroBattleInfoData> currentAttrackHero, currentDefanceHero;
  std::unordered_map<Long, List<BattleTipInfoData>> soldierTips;
  bool iscnutt = false;  // the terrain gives no bonus
  void clearField();     // removes all heroes
  Queue& queueOf(i32 location) {
    return location == BattleType::LOCATION_ATTRACK ? awaitAttackHeros : awaitDefenseHeros;
  }

  // ---- its controls
  bool isAutoBattle = false, isquickBattle = false;
  i32 phantomGlod = 0, singleGlod = 0, singleCd = 0;
  i32 freePhantomAmount = 0, surPlusPhantomNum = 0;
  i32 battleHelpCd = 0;  // seconds until reinforcements can be called
  i32 amendType = -1;
  Text incarnateHeroID;
  std::unordered_map<Text, i32> incarnateDic;
  void clearIncarnate();
  BlocInfoData blocVo;  // the bloc that the player is about to join
  bool showBlocBtn = false;
  i32 showBlocBtnBlocID = 0;

  // ---- the result
  static constexpr i32 SIDE_UNKNOWN = 0, SIDE_ATTACK = 1, SIDE_DEFENCE = 2;
  i32 isInAttrackSide = SIDE_UNKNOWN;
  i32 resultWin = 0;  // the winning side
  i32 ownLocation() const {
    return isInAttrackSide == SIDE_DEFENCE ? BattleType::LOCATION_DEFANCE : BattleType::LOCATION_ATTRACK;
  }
  bool isVictory() const { return resultWin == ownLocation(); }
  i32 resultExp = 0, resultSilver = 0;
  List<BonusInfoData> rewards, resultExtraBonus;
  List<Ref<ShortItem>> resultItems;
  i32 resultHighKill = 0, resultEnemyLossTotalHp = 0, resultFriendFossTotalHp = 0;
  Text resultEnemyName, resultRewardName, resultExtraPrompt;
  i32 baizhanAnger = 0;
  Text curRankRaceScore;

  // Calls to arms, oldest first. The fix functions update their buttons.
  TokenList officalTokens, crossOfficalTokens, personalTokens, crossPersonalTokens;
  List<ClockedToken> barBarianKingTokens, taofalingTokens;
  i32 officalTokenCount = 0, crossOfficalTokenCount = 0, personalTokenCount = 0, crossPersonalTokenCount = 0;
  i32 farArmyCount = 0;
  void fixOfficalTokenChange(bool isCross = false);
  void fixPersonalTokenChange();

  // The type of battle in which each of the player's heroes fights, for each map.
  BattleTypeByHero battleHeros, crossBattleHeros, wangchaoBattleHeros;
  BattleTypeByHero& getWorldHeros();  // for the map on which the player is
  BattleTypeByHero& getWorldHerosByHeroState(bool isCross, bool isWangchao);
};

inline BattleModelLocator& battle() { return BattleModelLocator::instance(); }

}  // namespace game
