#pragma once
#include "game/model/session_model.h"

namespace game {
using namespace framework;

class HeroData;
class UserHeroData;
class WorldModel;
struct HeroStarMapInfo;
struct HeroStarMaps;
struct KeyValuePairIntData;
struct KeyValuePairStringData;

// The lord who is logged in, as last described by the server, and state that windows share.
class PlayerModelLocator final : public SessionModel<PlayerModelLocator> {
 public:
  PlayerModelLocator();
  ~PlayerModelLocator() override;
  std::span<const Property> properties() const override;
  void carryOver(const PlayerModelLocator& former);  // keeps the client's own settings

  static constexpr i16 OWN_ROLE = 1;
  // Stores properties from the server in the matching fields. If the role type is not OWN_ROLE, they belong
  // to the hero with that id. Unknown properties are ignored.
  void setProperties(i16 roleType, Long uuid, const List<KeyValuePairIntData>& properties);
  void setProperties(i16 roleType, Long uuid, const List<KeyValuePairStringData>& properties);
  void updateOfficialAdd(const List<KeyValuePairIntData>& properties);
  // A number that is sent in two parts, in any order; the high part counts hundreds of millions.
  void setCapitalLowValue(const Text& property, i32 value);
  void setCapitalHighValue(const Text& property, i32 value);

  i32 gold() const;  // purchased gold and gold received as a gift
  Text getRoleNameExceptServerName(std::string_view roleName) const;  // up to the first full stop
  Text getRoleNameExceptServerName() const { return getRoleNameExceptServerName(name); }

  // Sets all heroes and updates the three lists below, each sorted with the strongest first.
  void setHeros(List<Ref<UserHeroData>> all);
  List<Ref<UserHeroData>> heros;         // fighting
  List<Ref<UserHeroData>> herosWaiting;  // in reserve
  List<Ref<UserHeroData>> herosAll;
  List<Ref<UserHeroData>> herosOnbattleMan() const;  // male fighting heroes
  List<Ref<UserHeroData>> herosAssist() const;       // fighting heroes who do not assist others

  UserHeroData* getUserHeroDataByHeroUUID(Long heroUUID) const;
  UserHeroData* getUserHeroDataByHeroUUIDStr(std::string_view heroUUID) const;
  i32 getHerIndexDataByHeroUUID(Long heroUUID) const;       // index in herosAll, or -1
  UserHeroData* getUserHeroDataByHeroID(i32 heroID) const;  // searches the fighting heroes first
  UserHeroData* getHeroDataByHeroID(i32 tmplId) const { return getUserHeroDataByHeroID(tmplId); }
  UserHeroData* getUserHeroDataByHeroICON(i32 heroICON) const;
  void updateUserHeroData(const HeroData& heroData);

  // All heroes, followed by the player's bag (-300), empty slots (0) and locked slots (-4: the fourth).
  List<Ref<UserHeroData>> getShowHeros(bool withNoRecruit = true, bool withNoOpen = true,
                                       bool withPlayerBag = false) const;
  static bool haveHeroState(const HeroData& hero, i32 state);
  static i32 priorHeroState(const HeroData& hero);  // the most important state to display; 0: none
  bool checkHerosAutoBattle(bool iscrossworld = false, bool iswangchaoWorld = false,
                            bool isCrossTeam = false) const;
  bool ifhasCrossWorldAutoBattle() const;
  bool ifHasWangchaoWorldAutoBattle() const;

  void startRecruit();            // for all fighting heroes without full troops
  void startRecruitAutoAssist();  // for the assistant's heroes

  i32 astarCountry() const;               // the player's side on the current map
  WorldModel& currentWorldModel() const;  // for the dream land it is the home map's model

  // The pages of the star challenge, with each star marked as completed, next or later.
  const List<HeroStarMapInfo>& getJiangXingChallengeArr(i32 finishedPoint, i32 nextPoint);
  bool getIsTrasureIsOnHero() const;  // treasureSelectHero wears selectItem

  static constexpr i32 STATUS_KEY_DOUBLE_CHARGE = 0;
  static constexpr char TOWER_TYPE_COMMON[] = "common", TOWER_TYPE_ELITE[] = "elite";

  // ---- identity and rank
  Long roleUUID;
  Text roleUUIDStr;  // the same as a decimal number
  Text name;
  i32 level = 1;
  i32 icon = 0;             // id of the portrait
  i32 hairImg = 0;          // id of the head
  i32 country = 0;          // 0 none, 1 Wei, 2 Shu, 3 Wu; higher numbers are other forces
  i32 crossCountry = 0;     // side on the cross-server maps
  i32 wangchaoCountry = 0;  // side on the dynasty map
  i32 DLCountry = 0;        // side in the dream land
  i32 hp = 0;
  i32 photoId = 0;
  i32 sex = 0;
  Text createTime = "0000";
  i32 vipLevel = 0;
  i32 vip = 0;
  i32 cityId = 0;
  i32 officialTitle = 0;
  i32 officialLevel = 0;  // OfficialLevel
  i32 officialPower = 0;
  Text officiumName;  // name of his office
  i32 palaceId = 0;
  i32 roleBaseInfo = 0;  // intelligence, a currency that pays for tribe diplomacy in place of silver
  i32 guildId = 0;
  i32 guildMemberStage = 0;
  i32 guildGoldContribToday = 0;
  i32 guildContribution = 0;
  i32 guildGoldContribTime = 0;  // time of the last contribution
  i32 consumeConfirm = 0;
  bool statusMask = true;
  i32 season = 0;  // 1 to 4

  // ---- currencies and their limits
  i32 goldOfGift = 0;  // the displayed gold is the sum of both
  i32 goldOfCharge = 0;
  i32 goldMax = 0;
  double silver = NAN;
  i32 silverMax = 0;
  double wood = NAN;
  i32 woodMax = 0;
  double food = NAN;
  i32 foodMax = 0;
  double steel = NAN;
  i32 steelMax = 0;
  i32 purifySteel = 0;
  i32 coupon = 0;
  i32 couponMax = 0;
  double zhanhunNum = NAN;  // fight-soul points
  double zhenqiNum = NAN;   // true-energy points
  i32 militaryOrder = 0;
  i32 goldCoupon = 0;
  i32 monsterSoul = 0;
  i32 energy = 0;   // of the five-elements array
  i32 yuntie = 0;   // meteorite iron
  i32 bwStone = 0;  // a stone currency
  i32 soulCrystal = 0;
  i32 wuzhuqianNum = 0;  // five-zhu coins
  i32 wenshuNum = 0;     // ascension documents
  i32 specialToken = 0;
  double spirit = NAN;  // hero spirit
  i32 adorn = 0;        // adornment material
  i32 lingyu = 0;       // spirit jade
  i32 officialSilver = 0;
  i32 colorfragment = 0;  // colour-gift fragments
  i32 diamond = 0;
  i32 star_luck = 0;
  i32 wakenToken = 0;
  i32 commerce_mount = 0;  // commerce points
  i32 weaponSoul = 0;
  i32 suWeaponCharm = 0;   // of superior weapons
  i32 ordnenceNum = 0;     // ordnance
  i32 shouhun = 0;         // beast souls
  i32 horseShouhun = 0;    // horse beast souls
  i32 jiangHun = 0;        // general souls
  i32 huiguiCoin = 0;      // returning-player coins
  i32 fate = 0;            // fate points
  double bookletters = 0;  // books of the country technology

  // Experience, VIP and honours.
  double currentExp = NAN;
  double expMax = NAN;     // required for the next level
  i32 levelUpNeedExp = 0;  // still missing for the next level
  i32 expBuffIncome = 0;
  Text honorCurkill;  // kills since the last honorary title
  Text honorMaxkill;  // kills required for the next one
  i32 totalChargePoint = 0;
  i32 vipUpPoint = 0;  // points towards the next VIP level

  // ---- city, production, counters
  i32 soldierRecruitSpeed = 0;
  i32 woodOutputSpeed = 0;
  i32 silverOutputSpeed = 0;
  i32 foodOutputSpeed = 0;
  i32 steelOutputSpeed = 0;
  i32 officialAddSilver = 0;  // bonus of the official post, see updateOfficialAdd()
  i32 officialAddWood = 0;
  i32 officialAddFood = 0;
  i32 officialAddSteel = 0;
  i32 freeGoldHummerAmount = 0;  // free uses of the gold hammer
  i32 politicsAmount = 0;        // pending affairs
  i32 leftBanquetTimes = 0;
  i32 dinnerLeftTime = 0;  // remaining banquets according to the banquet window
  i32 dinnerMaxTime = 0;
  i32 towerPowerBuyAmount = 0;
  i32 currOpenTowerCount = 6;
  i32 chatWorldCost = 0;
  i32 slaveExtraWorkCost = 0;
  bool canInlay = false;
  Text adornFunc;
  Text yanwuBuff;             // buff of the drill ground
  bool isPaddlerOpen = true;  // cities show the peddler
  double heroMoveSpeed = 50;
  double dlMoveSpeed = 50;  // in the dream land
  i32 soldierLevel = 0;
  i32 maxCivilHeroCount = 0;

  // ---- shared by the hero windows
  i32 heroCountMax = 0;                   // number of slots for fighting heroes
  i32 heroCountWaiting = 0;               // number of slots for reserve heroes
  i32 openHeroSlotCost = 0;               // in gold; 0 and -1: no slot can be unlocked
  bool autoTrainOpen = false;             // automatic training was opened from the training dialog
  List<Ref<UserHeroData>> herosInBattle;  // the heroes of the march that the map displays
  Ref<UserHeroData> currentSelectHero;    // selected in the hero window
  i32 currentSelectHeroId2 = 0;           // the hero whose adviser is learning
  Text currentSelectHeroName;
  i32 isTacticsIndex = 0;      // index of the selected tab
  i32 selectWashIndex = 0;     // index of the selected equipment
  Ref<UserHeroData> washHero;  // the hero whose equipment is washed automatically
  i32 washItemnum = 0;
  i32 finalItemnum = 0;
  i32 timeFreeNum = 0;                   // number of free washes
  Value dataShowEquips;                  // equipment displayed in the wash window
  Ref<UserHeroData> treasureSelectHero;  // the hero for selectItem
  Value selectItem;                      // the selected treasure, a CommonItem
  i32 zhuoShengHeroId = 0;               // selected in the ascension windows
  i32 leftZSL = 0;                       // remaining ascension points
  i32 curPubHeroId = 0;                  // the civil hero selected in the tavern; 0: none
  i32 heroCardId = 0;                    // the hero to which the tavern list scrolls; 0: none
  i32 curselectcaardHeroID = -1;         // the hero with which the card window opens
  List<i32> cardHeroId;                  // heroes of the card group
  i32 selectCardSkillId = 0;
  Long selectCardHeroIDss;      // the card in the comparison
  bool isFujiangWindow = true;  // the window of deputy heroes is open
  i32 curStepPre = 0;           // stage displayed in the card group preview
  i32 cardState = 0;            // state of the reward for the card list
  i32 cardTotalScore = 0;
  i32 curMercentId = 0;                     // id of the mercenary
  Ref<HeroStarMaps> jiangxingChallengeCfg;  // null until received
  i32 currStar = 0;
  bool selectZHHero = false;  // the fight-soul bag opens with currentSelectHero
  i32 curQuility = 0;         // quality selected in the fight-soul shop
  Value clickFightData;       // a FightSoulInfoMsgData

  // ---- state of the maps
  bool inCrossWorld = false;  // also on maps that use its model, and in cross-server battles
  bool inCrossCountry = false;
  bool inWangchao = false;  // on the dynasty map or in one of its battles
  bool inCrossTeam = false;
  bool inCrossWorldFarArmy = false;
  bool inCrossAlliance = false;
  bool inCrossJiuDing = false;
  bool inDreamLand = false;
  bool isWorldInit = false;  // the home map was opened
  i32 opencityId = 0;        // city where the underground passage starts; 0: none
  Value andaoData;           // data of the underground passages

  // ---- battles and contests
  Text leftCountryName;  // names of the servers in a team war
  Text rightCountryName;
  i32 ownCountry = 0;           // country on the left side
  i32 defenceCountry = 0;       // country on the right side
  Value curSelectTeamItemData;  // includes its "icon"
  i32 teamItemIcon = -1;
  i32 arenaSelect = 0;  // 0: heaven board, otherwise earth board
  Value arenNpcData;    // the opponent, an ArenaMemberInfoData
  Text arenaNo1;
  Value priororderData;  // a RankInfoData
  Value myBossRank;      // a WorldBossRankInfoData
  i32 elementId = 0;     // selected in the five-elements array
  Text TowerType;        // TOWER_TYPE_COMMON or _ELITE
  i32 lastStepType = 0;  // on the imperial way
  i32 curSeasonIndex = 0;
  Value serverData;           // a TrainingServerNameModelData
  Text selecetServer;         // name of the selected server
  bool searchSwitch = false;  // the server can be selected
  bool isQuestIn = false;     // a quest leads to the mission list

  // ---- activities, shops, rewards
  i32 curintention = 0;   // the activity of the discount shop
  i32 curDiscont = 1;     // the discounted price in tenths
  i32 jsCost = 0;         // gold for killing the ghost in the underground adventure
  i32 mjIntentionId = 0;  // the activity of the underground adventure
  i32 curReturnDay = 0;
  i32 curBaojianTab = 0;
  i32 jiajieShopIndex = 0;
  i32 mountTreeCost = 0;
  i32 collectIntentionId = 0;  // the activity of the token collection
  i32 curGoodId = 0;
  i32 shaiziGold = 0;    // price of one die
  i32 shaiziCurnum = 0;  // number of dice that can be bought
  i32 shaiziMaxNum = 0;
  i32 fateDiceCount = 0;
  i32 sevenStarsId = 0;
  i32 accumulateVeryId = -1;
  i32 dailyType = 0;
  i32 miniGameId = 0;
  i32 passId = 0;       // stage of the mini game
  i32 baodianTime = 0;  // in seconds
  i32 isjinjieJihuo = 0;
  i32 curBuildType = 0;  // type of the district that is being upgraded
  Value resourceNpcData;
  Value bagOptionalItem;  // the box opened from the bag, a CommonItem
  i32 bagOptionalItemId = 0;
  i32 curClickZhiGouId = -1;
  Value upRewardList;
  List<i32> closeWindowList;
  Value seasonArr;
  i32 newActivity_LevelEbale = 0;      // non-zero: a new activity may open after the login
  bool outActivity_OpenEbale = false;  // the activity window opens first

  // ---- VIP, battle pass, recharge
  i32 vipSelectedIndex = -1;
  i32 vipRewardState = 0;
  i32 vipLevelCanReward = 0;
  bool vipOutState = false;
  bool vipPanelState = false;
  Value vipOpenData;
  i32 jiachengTipState = 1;
  i32 canActivation = 1;  // of the battle pass
  Value superReward;      // of the advanced battle pass
  i32 curWeek = 1;
  i32 selectWeek = 1;
  i32 end = 0;
  i32 canActivationKL = 1;  // of the rewards for consecutive logins
  Value superRewardKL;
  i32 curLoginDay = 1;
  Value androidVeryArr;  // recharge offers
  Value lumseeVeryArr;
  Value chargedList;  // offers that were already used once

  // ---- state of the client
  bool isSwitchAccount = false;  // the home screen is recreated
  bool isChatShowSys = true;
  i32 tackid = 0;           // current step of the tutorial
  Value talkArr;            // quests of the tutorial
  bool isUseNew = true;     // new battle portraits, in the web edition
  Text appsflayerid = "0";  // id of this installation for the analytics service

 private:
  template <class Entries>
  void apply(i16 roleType, Long uuid, const Entries& properties);
  void arrangeHeros();
  void onRecruitTimer();

  u32 herosSession_ = 0;  // the session in which the list of heroes was received
  std::unordered_map<Text, i32> capitalLowParts_, capitalHighParts_;
};

inline PlayerModelLocator& player() { return PlayerModelLocator::instance(); }

}  // namespace game
