#pragma once
#include <initializer_list>

#include "engine/codec/xml.h"
#include "game/resource/resource_id.h"

namespace game {

// A resource that the incremental update has downloaded takes the place of the packaged one.
struct SubstituteFile {
  Text url;  // of the downloaded copy
  Text md5;
};
using SubstituteMap = std::unordered_map<Text, SubstituteFile>;  // by resource path: media/zh_CN/...

// The one place that knows where resources lie: a kind and an id give the address of a file. Templates come
// from media/gameConfig.xml.
//   icon->setSource(ResourcePath::getItemImage(1001));
// An id that would lead out of the resource folders gives an empty address.
class ResourcePath {
  // Getters that differ in nothing but their template.
  struct Picture {
    std::string_view key;
    template <std::convertible_to<ResourceId>... Ids>
    Text operator()(const Ids&... ids) const {
      return getAtfPath(key, {ResourceId(ids)...});
    }
  };
  struct DataFile {
    std::string_view key;
    Text operator()(const ResourceId& name = "") const { return getConfigPath(key, {name}); }
  };
  struct MediaFile {
    std::string_view node;
    Text operator()(const ResourceId& name) const { return getMediaPath(node, name); }
  };

 public:
  static void initialize(const Xml& configuration);
  static void setSubstituteMap(SubstituteMap files);
  static Text platformFolder();  // "pc", "andriod", "andriod2" or "ios"
  static Text qualityFolder();   // "atf-h"

  // How large views show the half-body pictures of heroes.
  static constexpr i32 HALF_IMAGE_WIDTH_0 = 503, HALF_IMAGE_HEIGHT_0 = 473, HALF_IMAGE_WIDTH_1 = 419,
                       HALF_IMAGE_HEIGHT_1 = 394, HALF_IMAGE_WIDTH_2 = 335, HALF_IMAGE_HEIGHT_2 = 315,
                       HALF_IMAGE_WIDTH_3 = 356, HALF_IMAGE_HEIGHT_3 = 335, HALF_IMAGE_WIDTH_4 = 377,
                       HALF_IMAGE_HEIGHT_4 = 355, HALF_IMAGE_WIDTH_5 = 293, HALF_IMAGE_HEIGHT_5 = 276,
                       HALF_IMAGE_WIDTH_6 = 252, HALF_IMAGE_HEIGHT_6 = 236;

  // The packets of a window's or screen's texture set. Throws when the configuration has no such name.
  static List<Text> getTextureDictionary(std::string_view name);
  static List<Text> getFontDictionary();

  // clang-format off
  static constexpr Picture
      getCharacterRes{"character"}, getEffectRes{"effect"}, getSkillRes{"skill"}, getMaincityEffect{"mainEffect"},
      getTechIcon{"techIcon"}, getWeaponIcon{"weaponIcon"}, getWeaponSoulIcon{"weaponSoulIcon"},
      getSuitLargeIcon{"suits"}, getCapitalLargeIcon{"capitalLarge"}, getBuffLarger{"buffLarge"},
      getFuncTipsIcon{"funcTips"}, getSoldierTypeIcon{"soldierType"}, getTitleIcon{"titleIcon"},
      heroSkinNameIcon{"heroSkinNameIcon"}, NewSuperiorWeaponIcon{"NewSuperiorWeaponIcon"},
      getVeryCoinImage{"CoinImage"}, getFestivalIcon{"festival"}, getHorseBodyImage{"horseBody"},
      getHorseHeadImage{"horseHead"}, getWarTitleImage{"warTitleImage"},
      getWarBackgroundImage{"warBackgroundImage"}, getWarBigSkillBGImage{"warBigSkillBGImage"},
      getResourceBattleImage{"resourceBattle"}, getBattleFrontImage{"battlefrontImage"},
      getMissionBackgroundImage{"missionBackgroundImage"}, getMissionSmallBGImage{"missionSmallBGImage"},
      getMissionItemImage{"missionItemImage"}, getTutorialImage{"tutorialImage"},
      getAreaBackgroundPath{"areaBackgroundPath"}, getAreaBackgroundPath2{"arealBackgroundPath"},
      getCrossCountryTeamWorldBlockImage{"crossCountryTeamBlockImage"},
      getCrossJiuDingBlockImage{"crossJiuDingBlockImage"}, getSoulContractsImage{"soulcontracts"},
      getPoliticsImage{"politicsImage"}, getInvestImage{"investImage"},
      getExcitingEventImage{"excitingEventImage"}, getExcitings{"exciting"},
      getTemporaryShopRender{"temporaryShop"}, getBackgrounds{"backgrounds"},
      getZhanhun{"fightsoul"},  // (type, id)
      getFightsoulMysterybg{"fightsoulMystery"}, getWagonImage{"wagon"}, getOrdnanceImage{"ordnance"},
      getZswjImage{"zswj"}, getGuoYunImage{"guoyunImage"}, getRaceTrackIamge{"racetrack"},
      getCountrybuildingBig{"countrybuildingBig"}, getCountrybuildingsmall{"countrybuildingsmall"},
      getMastery{"mastery"}, getLvup{"lvup"}, getBeidou{"beidou"}, getLevelFunds{"levelfund"},
      getQingdain{"qingdianImg"}, getCarouselAdsImage{"carouselAds"}, getZhaisheng{"zhaishengImg"};
  static constexpr DataFile
      getCrossCountryTeamWorldConfigpath{"crossCountryTeamWorldConfigPath"},
      getDreamLandCinfigPath{"dreamlandConfigPath"}, getCrossJiuDingCinfigPath{"crossJiuDingConfigPath"},
      getJueweiConfigPath{"juewei"}, getCardConfigPath{"cardConfigPath"}, getheroToItemConfigPath{"heroToItem"},
      getGeneralsConfigPath{"generals"}, getResourceDescConfigPath{"resourceDesc"}, getConsumeConfigPath{"consume"},
      getCarouselAdsConfigPath{"carouselAds"}, getSuperiorWeaponConfigPath{"superiorWeaponConfigPath"},
      getLocalConfigPath{"localConfigPath"}, getMobileSettingPath{"mobileSettingPath"};
  static constexpr MediaFile
      getSoundPath{"soundPath"}, getVideoPath{"videoPath"}, getLoadingTipsResource{"loadingTips"},
      getLoadingAdResource{"loadingAd"};
  // clang-format on

  static Text getItemImage(const ResourceId& iconID);
  static Text getAdverttip(const ResourceId& id);
  static Text getTowerImage(const ResourceId& id, bool isinbattle = false);
  static Text getCharacterHeadImage(const ResourceId& iconID);
  static Text getCharacterHalfImage(const ResourceId& iconID);
  static Text getCharacterBattleImage(const ResourceId& iconID);
  static Text getHeroHeadImage(const ResourceId& iconID);
  static Text getHerobigHeadImage(const ResourceId& iconID);
  static Text getHeroHalfImage(const ResourceId& iconID);
  static Text getHeroBattleImage(const ResourceId& iconID);
  static Text getWorldBlockImage(const ResourceId& location, bool isCrossWorld = false);
  static Text getWangchaoWorldBlockImage(i32 wangchaoId, const ResourceId& location);

  static Text getWorldConfigPath(const ResourceId& configName, bool isCrossWorld = false);
  static Text getWangchaoWorldConfigPath(i32 wangchaoId, const ResourceId& configName);
  static Text getLangPath();

  static Text getGameCorePath();
  static Text spinePath(const ResourceId& id);
  static Text getFontSourceDictionary();
  static Text getKillRankImage(const ResourceId&) { return {}; }

  // Heroes that stand for a country; -1: the player's own.
  static i32 getCrossJiudingIconByCountry(i32 country = -1);
  static i32 getCrossJiudingKingByCountry(i32 country = -1);

 private:
  using Values = std::initializer_list<ResourceId>;
  static List<Text> getAtfPaths(std::string_view key, Values values = {});
  static Text getAtfPath(std::string_view key, Values values);
  static Text getConfigPath(std::string_view key, Values values);
  static Text getMediaPath(std::string_view node, const ResourceId& name);
};

}  // namespace game
