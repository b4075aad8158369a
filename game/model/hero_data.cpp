/*
 * Merges hero records from the network into the client's lasting ones, unpacks their extraInfo
 * into plain fields, and works out which family of maps the current heroes belong to. The base
 * fields have to be copied before anything is read from extraInfo, because the unpacking works on
 * the record's own copy.
 */
#include "game/net/message/hero.h"

#include "framework/logger/log.h"
#include "game/model/player_model_locator.h"

namespace game {
namespace {

// Zero stands for no other form: heroID 120 gives 120 with realTempId 0, but 345 with realTempId
// 345.
i32 presentForm(i32 heroID, const Extra& extraInfo) {
  const i32 form = extraInfo["realTempId"].toInt();
  return form != 0 ? form : heroID;
}

}  // namespace

MapFamily currentHeroWorld() {
  return heroWorld(player().inCrossWorld, player().inWangchao, player().inCrossTeam,
                   player().inCrossAlliance);
}

// A state of -1 is unset and falls back to the player's own flags, separately for each of the two
// states. With crossState 0 and wangchaoState -1, the cross flags are ignored while inWangchao
// still counts.
MapFamily writtenHeroWorld() {
  if (HeroData::crossState == -1 && HeroData::wangchaoState == -1) return currentHeroWorld();
  bool isCross = player().inCrossWorld || player().inCrossTeam || player().inCrossAlliance;
  return heroWorld(HeroData::crossState == -1 ? isCross : HeroData::crossState != 0,
                   HeroData::wangchaoState == -1 ? player().inWangchao : HeroData::wangchaoState != 0);
}

void UserHeroData::inject(const HeroData& hero) {
  // The outer call unpacks the fields of hero, the inner one those of this record, and the fold
  // pairs them by position.
  hero.HeroData::withFields(
      [&](const auto&... now) { HeroData::withFields([&](auto&... field) { (set(field, now), ...); }); });
  // copied first, because set() compares with the values of the current map
  hp = hero.hp;
  cityID = hero.cityID;
  heroState = hero.heroState;
  // Up to two characters, such as {}, count as no information. With longer text that does not
  // parse, the base fields are already new but the unpacked ones keep their earlier values.
  if (extraInfo.size() > 2 && extraInfo.json().isNone())
    return Log::error(this, "the extra information is no JSON, of hero", heroID);
  auto take = [this](auto& field, std::string_view key) {
    set(field, fromValue<std::remove_reference_t<decltype(field)>>(extraInfo[key]));
  };
  take(waked, "waked");
  take(wakeTempId, "wakeTempId");
  take(broke, "broke");
  take(brokeTempId, "brokeTempId");
  take(recd, "recd");
  take(hald, "hald");
  take(imIcon, "imIcon");
  take(imValue, "imValue");
  take(imState, "imState");
  take(imDesc, "imDesc");
  take(imPrice, "imPrice");
  take(hisLv, "hisLv");
  take(marryId, "marId");
  take(assistId, "assId");
  take(soulContracts, "soulContracts");
  take(soulQueueIcon, "soulQueueIcon");
  take(soulFlash, "soulFlash");
  take(forceMid, "mid");
  take(zhuoshengLevel, "zsStar");
  take(isCanzhuosheng, "zsRed");
  take(isOpenzhuosheng, "zsOpen");
}

UserMilitaryHeroInfoData::UserMilitaryHeroInfoData(const MilitaryHeroInfoData& offer)
    : MilitaryHeroInfoData(offer),
      realTempId(presentForm(heroID, extraInfo)),
      imState(extraInfo["imState"].toInt()),
      heroHireType(extraInfo["heroHireType"].toInt()),
      itemName(extraInfo["itemName"].toText()),
      wakeToken(extraInfo["wakeToken"].toInt()),
      recdLevel(extraInfo["recdLevel"].toInt()) {}

UserCivilHeroInfoData::UserCivilHeroInfoData(const CivilHeroInfoData& offer)
    : CivilHeroInfoData(offer),
      realTempId(presentForm(heroID, extraInfo)),
      civilHero(extraInfo["civilHero"].toInt()) {}

}  // namespace game
