/*
 * Gives PlayerModelLocator its list of Property entries, built from the field names handed to
 * PROPERTIES. The names range from the lord's identity and stocks of goods to the choices made on
 * screen, such as currentSelectHero or selectItem. Every field that ROLE_FIELDS writes in
 * role_property_table.h is named here as well, so a value that arrives under a numeric key ends up
 * in a field that also has an entry in this list.
 */
#include "game/model/player_model_locator.h"
#include "game/net/message/hero_data.h"
#include "game/net/message/herostar.h"

namespace game {

// A span does not own what it points to, so the entries must be stored somewhere that outlives
// this call. They are const, so a caller can read the descriptions but not change them through the
// span.
std::span<const Property> PlayerModelLocator::properties() const {
  // The body has no return statement of its own, so PROPERTIES must supply it together with the
  // entries. Names have to match the members letter for letter, including spellings such as
  // ordnenceNum, selecetServer or the capital in TowerType. A new field of PlayerModelLocator gets
  // no entry until its name is added here.
  PROPERTIES(
      roleUUID, roleUUIDStr, name, level, icon, hairImg, country, crossCountry, wangchaoCountry, DLCountry,
      hp, photoId, sex, createTime, vipLevel, vip, cityId, officialTitle, officialLevel, officialPower,
      officiumName, palaceId, roleBaseInfo, guildId, guildMemberStage, guildGoldContribToday,
      guildContribution, guildGoldContribTime, consumeConfirm, statusMask, season, goldOfGift, goldOfCharge,
      goldMax, silver, silverMax, wood, woodMax, food, foodMax, steel, steelMax, purifySteel, coupon,
      couponMax, zhanhunNum, zhenqiNum, militaryOrder, goldCoupon, monsterSoul, energy, yuntie, bwStone,
      soulCrystal, wuzhuqianNum, wenshuNum, specialToken, spirit, adorn, lingyu, officialSilver,
      colorfragment, diamond, star_luck, wakenToken, commerce_mount, weaponSoul, suWeaponCharm, ordnenceNum,
      shouhun, horseShouhun, jiangHun, huiguiCoin, fate, bookletters, currentExp, expMax, levelUpNeedExp,
      expBuffIncome, honorCurkill, honorMaxkill, totalChargePoint, vipUpPoint, soldierRecruitSpeed,
      woodOutputSpeed, silverOutputSpeed, foodOutputSpeed, steelOutputSpeed, officialAddSilver,
      officialAddWood, officialAddFood, officialAddSteel, freeGoldHummerAmount, politicsAmount,
      leftBanquetTimes, dinnerLeftTime, dinnerMaxTime, towerPowerBuyAmount, currOpenTowerCount, chatWorldCost,
      slaveExtraWorkCost, canInlay, adornFunc, yanwuBuff, isPaddlerOpen, heroMoveSpeed, dlMoveSpeed,
      soldierLevel, maxCivilHeroCount, heroCountMax, heroCountWaiting, openHeroSlotCost, autoTrainOpen,
      herosInBattle, currentSelectHero, currentSelectHeroId2, currentSelectHeroName, isTacticsIndex,
      selectWashIndex, washHero, washItemnum, finalItemnum, timeFreeNum, dataShowEquips, treasureSelectHero,
      selectItem, zhuoShengHeroId, leftZSL, curPubHeroId, heroCardId, curselectcaardHeroID, cardHeroId,
      selectCardSkillId, selectCardHeroIDss, isFujiangWindow, curStepPre, cardState, cardTotalScore,
      curMercentId, jiangxingChallengeCfg, currStar, selectZHHero, curQuility, clickFightData, inCrossWorld,
      inCrossCountry, inWangchao, inCrossTeam, inCrossWorldFarArmy, inCrossAlliance, inCrossJiuDing,
      inDreamLand, isWorldInit, opencityId, andaoData, leftCountryName, rightCountryName, ownCountry,
      defenceCountry, curSelectTeamItemData, teamItemIcon, arenaSelect, arenNpcData, arenaNo1, priororderData,
      myBossRank, elementId, TowerType, lastStepType, curSeasonIndex, serverData, selecetServer, searchSwitch,
      isQuestIn, curintention, curDiscont, jsCost, mjIntentionId, curReturnDay, curBaojianTab,
      jiajieShopIndex, mountTreeCost, collectIntentionId, curGoodId, shaiziGold, shaiziCurnum, shaiziMaxNum,
      fateDiceCount, sevenStarsId, accumulateVeryId, dailyType, miniGameId, passId, baodianTime,
      isjinjieJihuo, curBuildType, resourceNpcData, bagOptionalItem, bagOptionalItemId, curClickZhiGouId,
      upRewardList, closeWindowList, seasonArr, newActivity_LevelEbale, outActivity_OpenEbale,
      vipSelectedIndex, vipRewardState, vipLevelCanReward, vipOutState, vipPanelState, vipOpenData,
      jiachengTipState, canActivation, superReward, curWeek, selectWeek, end, canActivationKL, superRewardKL,
      curLoginDay, androidVeryArr, lumseeVeryArr, chargedList, isSwitchAccount, isChatShowSys, tackid,
      talkArr, isUseNew, appsflayerid)
}

}  // namespace game
