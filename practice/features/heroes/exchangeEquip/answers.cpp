// Who fights, and what each hero has.
#include "game/constant/consume_type.h"
#include "game/constant/role_properties.h"
#include "practice/features/heroes/card/cards.h"
#include "practice/features/heroes/exchangeEquip/outfits.h"
#include "practice/server/belongings.h"
#include "practice/server/heroes.h"
#include "practice/server/realm.h"
#include "practice/server/words.h"

namespace practice {
namespace {

// What the items on these places of the hero add up to.
List<AttributeInfoMsgData> gainsOf(Session& player, const Hero& hero, i32 firstPosition, i32 lastPosition) {
  using namespace RoleProperties;
  // Both ends are places on the hero; a caller after a single place passes it twice.
  const auto sums = sumsOfWorn(player, hero.uuid, firstPosition, lastPosition);
  List<AttributeInfoMsgData> gains;
  // This order is the order of the lines the player sees, whatever order the sums are kept in. A
  // property that is absent or adds up to 0 gets no line; an attack sum of 120 becomes "+120".
  for (auto [key, name] :
       {std::pair(HERO_ATK, "Attack | 攻击"), std::pair(HERO_DEFENCE, "Defence | 防御"),
        std::pair(HERO_MATRIX_SOLIDER, "Troops | 兵力"), std::pair(HERO_BRAVE, "Valour | 武力"),
        std::pair(HERO_GOVERN, "Command | 统率"), std::pair(HERO_SKILL_ATK, "Tactic attack | 战法攻击"),
        std::pair(HERO_SKILL_DEFENCE, "Tactic defence | 战法防御")})
    if (auto sum = sums.find(key); sum != sums.end() && sum->second != 0)
      gains.push_back({say(player, name), "+" + std::to_string(sum->second)});
  return gains;
}

}  // namespace

// PLACE is both the price told on entry and the one handed to server.sells, so the client shows
// what is charged. The swap and the look at a waiting hero both go through findHero, and an
// unknown id ends them without an answer.
ANSWERS {
  using namespace HeroCGMessage;
  using namespace HeroGCMessage;
  static constexpr i32 PLACE = 200;
  server.entered.add(&server, [](Session& player) { player.send(GC_OPEN_WAITING_HERO_SLOT_COST, {PLACE}); });
  server.sells(ConsumeType::OPEN_DIANJIANG_SLOT, PLACE,
               [](Session& player) { player.add(RoleProperties::ROLEBASE_WAITING_MAX_HERO_COUNT, 1); });
  server.on(CG_SWAP_HEROS_STATE, [](Session& player, i32 fightingID, i32 waitingID) {
    Hero *fighting = findHero(player.role(), fightingID), *waiting = findHero(player.role(), waitingID);
    // The first hero must be fighting and the second waiting. This also turns away one hero sent
    // as both, who would otherwise be swapped with himself and end up fighting.
    if (!fighting || !waiting || fighting->isWaiting || !waiting->isWaiting) return;
    // The newcomer takes over the place in the order and the city of the one he relieves, and the
    // other way round, so no place is lost or held twice.
    std::swap(fighting->order, waiting->order);
    std::swap(fighting->cityId, waiting->cityId);
    setWaiting(player, *fighting, true);
    setWaiting(player, *waiting, false);
    // Told last, when order, city and waiting state of both heroes are settled.
    tellHeroes(player);
  });
  server.on(CG_SHOW_WAITING_HERO_INFO, [](Session& player, i32 heroID) {
    using namespace ItemPosition;
    const Hero* hero = findHero(player.role(), heroID);
    if (!hero) return;
    // Each group of gains covers its own places: 1 to LAST_EQUIP for the equipment, a single place
    // for the adornment and for the treasure.
    Of<GC_SHOW_WAITING_HERO_INFO> info{.equipAttrs = gainsOf(player, *hero, 1, LAST_EQUIP),
                                       .adornAttrs = gainsOf(player, *hero, ADORN, ADORN),
                                       .cardHeroAttrs = cardValuesOf(player, hero->uuid),
                                       .cimeliaAttrs = gainsOf(player, *hero, TREASURE, TREASURE)};
    // A suit counts only when the equipment places yield nothing at all; the two are not added
    // together.
    if (info.equipAttrs.empty()) info.equipAttrs = gainsOf(player, *hero, SUIT, SUIT);
    // The hook gets info before it is sent, so that a change it makes can still reach the client.
    heroLookedOver()(player, *hero, info);
    player.send(GC_SHOW_WAITING_HERO_INFO, info);
  });
}

}  // namespace practice
