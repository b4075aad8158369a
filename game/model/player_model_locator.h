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

// The role that is logged in, as the server last described it, and what one window leaves for the next.
class PlayerModelLocator final : public SessionModel<PlayerModelLocator> {
 public:
  PlayerModelLocator();
  ~PlayerModelLocator() override;
  std::span<const Property> properties() const override;
  void carryOver(const PlayerModelLocator& former);  // the switches of the client

  static constexpr i16 OWN_ROLE = 1;
  // Takes over what the server reports, in the types of the fields. A role type other than OWN_ROLE speaks of
  // the hero of that id. What no field stands for changes nothing.
  void setProperties(i16 roleType, Long uuid, const List<KeyValuePairIntData>& properties);
  void setProperties(i16 roleType, Long uuid, const List<KeyValuePairStringData>& properties);
  void updateOfficialAdd(const List<KeyValuePairIntData>& properties);
  // A number that comes in two halves, in any order: the high one counts hundreds of millions.
  void setCapitalLowValue(const Text& property, i32 value);
  void setCapitalHighValue(const Text& property, i32 value);

  i32 gold() const;                                                   // bought and given
  Text getRoleNameExceptServerName(std::string_view roleName) const;  // up to the first full stop
  Text getRoleNameExceptServerName() const { return getRoleNameExceptServerName(name); }

  // Every hero of the role; the three lists below follow, each with the strongest first.
  void setHeros(List<Ref<UserHeroData>> all);
  List<Ref<UserHeroData>> heros;         // who fight
  List<Ref<UserHeroData>> herosWaiting;  // in reserve
  List<Ref<UserHeroData>> herosAll;
  List<Ref<UserHeroData>> herosOnbattleMan() const;  // fighting men
  List<Ref<UserHeroData>> herosAssist() const;       // fighting heroes who assist nobody

  UserHeroData* getUserHeroDataByHeroUUID(Long heroUUID) const;
  UserHeroData* getUserHeroDataByHeroUUIDStr(std::string_view heroUUID) const;
  i32 getHerIndexDataByHeroUUID(Long heroUUID) const;       // in herosAll; -1 for none
  UserHeroData* getUserHeroDataByHeroID(i32 heroID) const;  // fighting heroes come first
  UserHeroData* getHeroDataByHeroID(i32 tmplId) const { return getUserHeroDataByHeroID(tmplId); }
  UserHeroData* getUserHeroDataByHeroICON(i32 heroICON) const;
  void updateUserHeroData(const HeroData& heroData);

  // All heroes, then the player's bag (-300), empty slots (0) and locked ones (-4: the fourth).
  List<Ref<UserHeroData>> getShowHeros(bool withNoRecruit = true, bool withNoOpen = true,
                                       bool withPlayerBag = false) const;
  static bool haveHeroState(const HeroData& hero, i32 state);
  static i32 priorHeroState(const HeroData& hero);  // the one to show; 0 for none
  bool checkHerosAutoBattle(bool iscrossworld = false, bool iswangchaoWorld = false,
                            bool isCrossTeam = false) const;
  bool ifhasCrossWorldAutoBattle() const;
  bool ifHasWangchaoWorldAutoBattle() const;

  void startRecruit();            // for every fighting hero who lacks troops
  void startRecruitAutoAssist();  // for those of the assistant

  i32 astarCountry() const;               // the player's side on the present map
  WorldModel& currentWorldModel() const;  // of that map; in the dream land the home map

  // The pages of the star challenge, each star marked as done, next or later.
  const List<HeroStarMapInfo>& getJiangXingChallengeArr(i32 finishedPoint, i32 nextPoint);
  bool getIsTrasureIsOnHero() const;  // treasureSelectHero wears selectItem

  static constexpr i32 STATUS_KEY_DOUBLE_CHARGE = 0;
  static constexpr char TOWER_TYPE_COMMON[] = "common", TOWER_TYPE_ELITE[] = "elite";

  // Identity and standing.
  Long roleUUID;
  Text roleUUIDStr;  // the same as a decimal number
  Text name;
  i32 level = 1;
  i32 icon = 0;             // the portrait
  i32 hairImg = 0;          // the head
  i32 country = 0;          // 0 none, 1 Wei, 2 Shu, 3 Wu; higher ones other forces
  i32 crossCountry = 0;     // the side on the cross-server maps
  i32 wangchaoCountry = 0;  // on the dynasty map
  i32 DLCountry = 0;        // in the dream land
  i32 hp = 0;
  i32 photoId = 0;
  i32 sex = 0;
  Text createTime = "0000";
  i32 vipLevel = 0;
  i32 vip = 0;
  i32 cityId = 0;
  i32 officialTitle = 0;
  i32 officialLevel = 0;  // the post
  i32 officialPower = 0;
  Text officiumName;  // the office
  i32 palaceId = 0;
  i32 roleBaseInfo = 0;  // a level; above 0 tribe diplomacy buys with kind 14, else 3
  i32 guildId = 0;
  i32 guildMemberStage = 0;
  i32 guildGoldContribToday = 0;
  i32 guildContribution = 0;
  i32 guildGoldContribTime = 0;  // of the last one
  i32 consumeConfirm = 0;
  bool statusMask = true;
  i32 season = 0;  // 1 to 4

  // Currencies and their caps.
  i32 goldOfGift = 0;  // gold is shown as the sum of both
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
  i32 energy = 0;   // vitality of the five-elements array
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
  i32 commerce_mount = 0;  // commerce amount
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
  double expMax = NAN;     // for the next level
  i32 levelUpNeedExp = 0;  // still missing
  i32 expBuffIncome = 0;
  Text honorCurkill;  // kills towards the next honorary title
  Text honorMaxkill;  // kills needed for it
  i32 totalChargePoint = 0;
  i32 vipUpPoint = 0;  // towards the next VIP level

  // City, production and counters.
  i32 soldierRecruitSpeed = 0;
  i32 woodOutputSpeed = 0;
  i32 silverOutputSpeed = 0;
  i32 foodOutputSpeed = 0;
  i32 steelOutputSpeed = 0;
  i32 officialAddSilver = 0;  // what the official post adds, see updateOfficialAdd()
  i32 officialAddWood = 0;
  i32 officialAddFood = 0;
  i32 officialAddSteel = 0;
  i32 freeGoldHummerAmount = 0;  // free uses of the gold hammer
  i32 politicsAmount = 0;        // affairs that wait
  i32 leftBanquetTimes = 0;
  i32 dinnerLeftTime = 0;  // banquets left, as the banquet window last heard
  i32 dinnerMaxTime = 0;
  i32 towerPowerBuyAmount = 0;
  i32 currOpenTowerCount = 6;
  i32 chatWorldCost = 0;
  i32 slaveExtraWorkCost = 0;
  bool canInlay = false;
  Text adornFunc;
  Text yanwuBuff;             // drill-ground buff
  bool isPaddlerOpen = true;  // cities show the peddler
  double heroMoveSpeed = 50;
  double dlMoveSpeed = 50;  // in the dream land
  i32 soldierLevel = 0;
  i32 maxCivilHeroCount = 0;

  // What the hero windows leave for each other.
  i32 heroCountMax = 0;                   // slots of fighting heroes
  i32 heroCountWaiting = 0;               // slots of waiting heroes
  i32 openHeroSlotCost = 0;               // gold; 0 and -1: none can be unlocked
  bool autoTrainOpen = false;             // automatic training was opened from the training dialog
  List<Ref<UserHeroData>> herosInBattle;  // of the march last shown on the map
  Ref<UserHeroData> currentSelectHero;    // in the hero window
  i32 currentSelectHeroId2 = 0;           // whose adviser is learning
  Text currentSelectHeroName;
  i32 isTacticsIndex = 0;      // the tab
  i32 selectWashIndex = 0;     // the equipment in the wash window
  Ref<UserHeroData> washHero;  // whose equipment is washed automatically
  i32 washItemnum = 0;
  i32 finalItemnum = 0;
  i32 timeFreeNum = 0;                   // free washes
  Value dataShowEquips;                  // the equipment in the wash window
  Ref<UserHeroData> treasureSelectHero;  // for selectItem
  Value selectItem;                      // a CommonItem: the treasure
  i32 zhuoShengHeroId = 0;               // in the ascension windows
  i32 leftZSL = 0;                       // points of ascension
  i32 curPubHeroId = 0;                  // civil hero in the tavern; 0 for none
  i32 heroCardId = 0;                    // to which the tavern list scrolls; 0 for none
  i32 curselectcaardHeroID = -1;         // on which the card window opens
  List<i32> cardHeroId;                  // of the card group
  i32 selectCardSkillId = 0;
  Long selectCardHeroIDss;      // in the card comparison
  bool isFujiangWindow = true;  // the deputy heroes are open
  i32 curStepPre = 0;           // of the card group preview
  i32 cardState = 0;            // of the reward for the card list
  i32 cardTotalScore = 0;
  i32 curMercentId = 0;                     // the mercenary
  Ref<HeroStarMaps> jiangxingChallengeCfg;  // none until the server has sent it
  i32 currStar = 0;
  bool selectZHHero = false;  // the bag of fight souls opens on currentSelectHero
  i32 curQuility = 0;         // in the fight-soul shop
  Value clickFightData;       // FightSoulInfoMsgData

  // Map flags.
  bool inCrossWorld = false;  // or a map that runs on its model, or a cross battle
  bool inCrossCountry = false;
  bool inWangchao = false;  // the dynasty map or one of its battles
  bool inCrossTeam = false;
  bool inCrossWorldFarArmy = false;
  bool inCrossAlliance = false;
  bool inCrossJiuDing = false;
  bool inDreamLand = false;
  bool isWorldInit = false;  // the home map has been opened
  i32 opencityId = 0;        // where the underground passage begins; 0 for none
  Value andaoData;           // the underground passages

  // Battles and contests.
  Text leftCountryName;  // servers of a team war
  Text rightCountryName;
  i32 ownCountry = 0;           // country on the left side
  i32 defenceCountry = 0;       // on the right side
  Value curSelectTeamItemData;  // with its "icon"
  i32 teamItemIcon = -1;
  i32 arenaSelect = 0;  // 0 the heaven board, else the earth board
  Value arenNpcData;    // ArenaMemberInfoData: the opponent
  Text arenaNo1;
  Value priororderData;  // RankInfoData
  Value myBossRank;      // WorldBossRankInfoData
  i32 elementId = 0;     // the five-elements array
  Text TowerType;        // TOWER_TYPE_COMMON or _ELITE
  i32 lastStepType = 0;  // of the imperial way
  i32 curSeasonIndex = 0;
  Value serverData;           // TrainingServerNameModelData
  Text selecetServer;         // its name
  bool searchSwitch = false;  // the server can be chosen
  bool isQuestIn = false;     // a quest leads to the mission list

  // Activities, shops and rewards.
  i32 curintention = 0;   // of the discount shop
  i32 curDiscont = 1;     // tenths of the price
  i32 jsCost = 0;         // gold for killing the ghost underground
  i32 mjIntentionId = 0;  // of the underground adventure
  i32 curReturnDay = 0;
  i32 curBaojianTab = 0;
  i32 jiajieShopIndex = 0;
  i32 mountTreeCost = 0;
  i32 collectIntentionId = 0;  // of the token collection
  i32 curGoodId = 0;
  i32 shaiziGold = 0;    // for one die
  i32 shaiziCurnum = 0;  // dice that can be bought
  i32 shaiziMaxNum = 0;
  i32 fateDiceCount = 0;
  i32 sevenStarsId = 0;
  i32 accumulateVeryId = -1;
  i32 dailyType = 0;
  i32 miniGameId = 0;
  i32 passId = 0;       // the stage of the mini game
  i32 baodianTime = 0;  // seconds
  i32 isjinjieJihuo = 0;
  i32 curBuildType = 0;  // the area that is built up
  Value resourceNpcData;
  Value bagOptionalItem;  // a CommonItem: the box opened from the bag
  i32 bagOptionalItemId = 0;
  i32 curClickZhiGouId = -1;
  Value upRewardList;
  List<i32> closeWindowList;
  Value seasonArr;
  i32 newActivity_LevelEbale = 0;      // a new activity may pop up after the login
  bool outActivity_OpenEbale = false;  // the activity window pops up first

  // VIP, battle pass and recharge.
  i32 vipSelectedIndex = -1;
  i32 vipRewardState = 0;
  i32 vipLevelCanReward = 0;
  bool vipOutState = false;
  bool vipPanelState = false;
  Value vipOpenData;
  i32 jiachengTipState = 1;
  i32 canActivation = 1;  // the battle pass
  Value superReward;      // of the advanced pass
  i32 curWeek = 1;
  i32 selectWeek = 1;
  i32 end = 0;
  i32 canActivationKL = 1;  // the rewards for keeping logged in
  Value superRewardKL;
  i32 curLoginDay = 1;
  Value androidVeryArr;  // recharge offers
  Value lumseeVeryArr;
  Value chargedList;  // what has been recharged once

  // Client switches.
  bool isSwitchAccount = false;  // the home screen begins anew
  bool isChatShowSys = true;
  i32 tackid = 0;           // the step of the tutorial
  Value talkArr;            // its quests
  bool isUseNew = true;     // the new battle portraits, on the web
  Text appsflayerid = "0";  // of this installation, for the event service

 private:
  template <class Entries>
  void apply(i16 roleType, Long uuid, const Entries& properties);
  void arrangeHeros();
  void onRecruitTimer();

  u32 herosSession_ = 0;  // in which the list of heroes came
  std::unordered_map<Text, i32> capitalLowParts_, capitalHighParts_;
};

}  // namespace game
