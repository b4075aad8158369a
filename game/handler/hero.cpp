#include "game/net/message/hero.h"

#include "game/model/player_model_locator.h"

namespace game {

HeroWorld currentHeroWorld() {
  const PlayerModelLocator& player = PlayerModelLocator::instance();
  return heroWorld(player.inCrossWorld, player.inWangchao, player.inCrossTeam, player.inCrossAlliance);
}

HeroWorld writtenHeroWorld() {
  if (HeroData::crossState == -1 && HeroData::wangchaoState == -1) return currentHeroWorld();
  const PlayerModelLocator& player = PlayerModelLocator::instance();
  bool isCross = player.inCrossWorld || player.inCrossTeam || player.inCrossAlliance;
  return heroWorld(HeroData::crossState == -1 ? isCross : HeroData::crossState != 0,
                   HeroData::wangchaoState == -1 ? player.inWangchao : HeroData::wangchaoState != 0);
}

void UserHeroData::inject(const HeroData& hero) {
  hero.HeroData::withFields(
      [&](const auto&... now) { HeroData::withFields([&](auto&... field) { (set(field, now), ...); }); });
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

}  // namespace game
