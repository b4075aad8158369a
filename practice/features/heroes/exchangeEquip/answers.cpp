// Who fights, and what each hero has.
#include "game/constant/consume_type.h"
#include "game/constant/role_properties.h"
#include "practice/features/heroes/card/cards.h"
#include "practice/server/belongings.h"
#include "practice/server/heroes.h"
#include "practice/server/realm.h"
#include "practice/server/words.h"

namespace practice {

ANSWERS {
  using namespace HeroCGMessage;
  using namespace HeroGCMessage;
  static constexpr i32 PLACE = 200;
  server.entered.add(&server, [](Session& player) { player.send(GC_OPEN_WAITING_HERO_SLOT_COST, {PLACE}); });
  server.sells(ConsumeType::OPEN_DIANJIANG_SLOT, PLACE,
               [](Session& player) { player.add(RoleProperties::ROLEBASE_WAITING_MAX_HERO_COUNT, 1); });
  server.on(CG_SWAP_HEROS_STATE, [](Session& player, i32 fightingID, i32 waitingID) {
    Hero *fighting = findHero(player.role(), fightingID), *waiting = findHero(player.role(), waitingID);
    if (!fighting || !waiting || fighting->isWaiting || !waiting->isWaiting) return;
    std::swap(fighting->order, waiting->order);
    std::swap(fighting->cityId, waiting->cityId);
    setWaiting(player, *fighting, true);
    setWaiting(player, *waiting, false);
    tellHeroes(player);
  });
  server.on(CG_SHOW_WAITING_HERO_INFO, [](Session& player, i32 heroID) {
    Hero* hero = findHero(player.role(), heroID);
    if (!hero) return;
    Of<GC_SHOW_WAITING_HERO_INFO> info{.cardHeroAttrs = cardValuesOf(player, hero->uuid)};
    const Hero::Bonus worn = hero->bonuses["equipment"];
    for (auto [name, value] :
         {std::pair("Attack | 攻击", worn.atk), std::pair("Defence | 防御", worn.defence),
          std::pair("Troops | 兵力", worn.troops), std::pair("Valour | 武力", worn.brave),
          std::pair("Command | 统率", worn.govern)})
      if (value) info.equipAttrs.push_back({say(player, name), "+" + std::to_string(value)});
    player.send(GC_SHOW_WAITING_HERO_INFO, info);
  });
}

}  // namespace practice
