#pragma once
#include <initializer_list>

#include "engine/codec/xml.h"
#include "engine/controls/image_loader.h"
#include "game/base/picture_name.h"

namespace game {

// A file that the incremental update has downloaded. It is used instead of the packaged file.
struct SubstituteFile {
  Text url;  // address of the downloaded copy
  Text md5;
};
// The key is the resource path: media/zh_CN/...
using SubstituteMap = std::unordered_map<Text, SubstituteFile>;

// Returns the addresses of resource files by type and id. The address templates are in media/gameConfig.xml.
//   icon->setSource(ResourcePath::getItemImage(1001));
// An id that would lead out of the resource folders gives an empty address, and a picture what stands in for
// it.
class ResourcePath {
  // Pictures that are chosen by their ids, most often a server's, and the id of the one that stands in for
  // those that nobody has drawn. The test Pictures reads these lines and finds every stand-in.
  struct Pictures {
    std::string_view key, otherwise;
    PictureSource operator()(const ResourceId& id) const { return getPicture(key, id, otherwise); }
  };
  // Pictures that the code alone names.
  struct NamedPictures {
    std::string_view key;
    PictureSource operator()(const PictureName& name) const {
      return {getAtfPath(key, {name.name}),
              name.otherwise.empty() ? Text() : getAtfPath(key, {name.otherwise})};
    }
  };
  struct Packet {  // animations
    std::string_view key;
    Text operator()(const ResourceId& id) const { return getAtfPath(key, {id}); }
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

  // The sizes at which views show the half-body pictures of heroes.
  static constexpr i32 HALF_IMAGE_WIDTH_0 = 503, HALF_IMAGE_HEIGHT_0 = 473, HALF_IMAGE_WIDTH_1 = 419,
                       HALF_IMAGE_HEIGHT_1 = 394, HALF_IMAGE_WIDTH_2 = 335, HALF_IMAGE_HEIGHT_2 = 315,
                       HALF_IMAGE_WIDTH_3 = 356, HALF_IMAGE_HEIGHT_3 = 335, HALF_IMAGE_WIDTH_4 = 377,
                       HALF_IMAGE_HEIGHT_4 = 355, HALF_IMAGE_WIDTH_5 = 293, HALF_IMAGE_HEIGHT_5 = 276,
                       HALF_IMAGE_WIDTH_6 = 252, HALF_IMAGE_HEIGHT_6 = 236;

  // The packets of a window's or screen's texture set. Throws when the configuration does not contain the
  // name.
  static List<Text> getTextureDictionary(std::string_view name);
  static List<Text> getFontDictionary();

  // clang-format off
  static constexpr Pictures
      getTechIcon{"techIcon", "1"}, getWeaponIcon{"weaponIcon", "1"}, getWeaponSoulIcon{"weaponSoulIcon", "1"},
      getSuitLargeIcon{"suits", "suit_1"}, getCapitalLargeIcon{"capitalLarge", "unknown"},
      getBuffLarger{"buffLarge", "1"}, getTitleIcon{"titleIcon", "unknown"},
      heroSkinNameIcon{"heroSkinNameIcon", "unknown"}, NewSuperiorWeaponIcon{"NewSuperiorWeaponIcon", "10001"},
      getFestivalIcon{"festival", "1"}, getHorseBodyImage{"horseBody", "1"}, getHorseHeadImage{"horseHead", "1"},
      getWarBackgroundImage{"warBackgroundImage", "1"}, getBattleFrontImage{"battlefrontImage", "1"},
      getMissionBackgroundImage{"missionBackgroundImage", "1"}, getMissionSmallBGImage{"missionSmallBGImage", "1"},
      getSoulContractsImage{"soulcontracts", "1"}, getPoliticsImage{"politicsImage", "1"},
      getInvestImage{"investImage", "1002"}, getExcitingEventImage{"excitingEventImage", "1"},
      getFightsoulMysterybg{"fightsoulMystery", "1"}, getWagonImage{"wagon", "1"}, getOrdnanceImage{"ordnance", "10"},
      getGuoYunImage{"guoyunImage", "1"}, getCountrybuildingBig{"countrybuildingBig", "unknown"},
      getMastery{"mastery", "1"}, getBeidou{"beidou", "1"}, getQingdain{"qingdianImg", "1"},
      getCrossCountryTeamWorldBlockImage{"crossCountryTeamBlockImage", "block_bg"},
      getCrossJiuDingBlockImage{"crossJiuDingBlockImage", "block_bg"};
  static constexpr NamedPictures
      getBackgrounds{"backgrounds"}, getTutorialImage{"tutorialImage"}, getZhaisheng{"zhaishengImg"},
      getWarBigSkillBGImage{"warBigSkillBGImage"}, getResourceBattleImage{"resourceBattle"},
      getRaceTrackIamge{"racetrack"}, getWarTitleImage{"warTitleImage"},
      getFuncTipsIcon{"funcTips"}, getSoldierTypeIcon{"soldierType"}, getVeryCoinImage{"CoinImage"},
      getMissionItemImage{"missionItemImage"}, getAreaBackgroundPath{"areaBackgroundPath"},
      getAreaBackgroundPath2{"arealBackgroundPath"}, getExcitings{"exciting"}, getTemporaryShopRender{"temporaryShop"},
      getZswjImage{"zswj"}, getCountrybuildingsmall{"countrybuildingsmall"}, getLvup{"lvup"},
      getLevelFunds{"levelfund"}, getCarouselAdsImage{"carouselAds"};
  static constexpr Packet
      getCharacterRes{"character"}, getEffectRes{"effect"}, getSkillRes{"skill"}, getMaincityEffect{"mainEffect"};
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

  static PictureSource getZhanhun(const ResourceId& type, const ResourceId& id);  // "item" or "big"
  static PictureSource getAdverttip(const ResourceId& id);  // nothing stands in for an advert: it is left out
  static PictureSource getItemImage(const ResourceId& iconID);
  static PictureSource getTowerImage(const ResourceId& id, bool isinbattle = false);
  static PictureSource getCharacterHeadImage(const ResourceId& iconID);
  static PictureSource getCharacterHalfImage(const ResourceId& iconID);
  static PictureSource getCharacterBattleImage(const ResourceId& iconID);
  static PictureSource getHeroHeadImage(const ResourceId& iconID);
  static PictureSource getHerobigHeadImage(const ResourceId& iconID);
  static PictureSource getHeroHalfImage(const ResourceId& iconID);
  static PictureSource getHeroBattleImage(const ResourceId& iconID);
  static PictureSource getWorldBlockImage(const ResourceId& location, bool isCrossWorld = false);
  static PictureSource getWangchaoWorldBlockImage(i32 wangchaoId, const ResourceId& location);

  static Text getWorldConfigPath(const ResourceId& configName, bool isCrossWorld = false);
  static Text getWangchaoWorldConfigPath(i32 wangchaoId, const ResourceId& configName);
  static Text getLangPath();

  static Text getGameCorePath();
  static Text spinePath(const ResourceId& id);
  static Text getFontSourceDictionary();
  static PictureSource getKillRankImage(const ResourceId&) { return {}; }

  // Ids of the heroes that represent a country; -1: the player's own country.
  static i32 getCrossJiudingIconByCountry(i32 country = -1);
  static i32 getCrossJiudingKingByCountry(i32 country = -1);

 private:
  using Values = std::initializer_list<ResourceId>;
  static List<Text> getAtfPaths(std::string_view key, Values values = {});
  static Text getAtfPath(std::string_view key, Values values);
  static PictureSource getPicture(std::string_view key, const ResourceId& id, std::string_view otherwise);
  static Text getConfigPath(std::string_view key, Values values);
  static Text getMediaPath(std::string_view node, const ResourceId& name);
};

}  // namespace game
