// Weapon souls, which are unlocked by the grades of the weapons.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/equipsoul.h"
#include "realm/features/bag/weapon/smithy.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace EquipsoulCGMessage;
using namespace EquipsoulGCMessage;

constexpr i32 COST = 20, GAIN = 10;
// stars is the sum of weapon grades that unlocks the soul. raises points to the field of the
// hero's bonus that the soul increases, so count needs no case for each kind. Ids start at 1, so
// soul n is SOULS[n - 1].
constexpr struct {
  const char *name = nullptr, *effect = nullptr;
  i32 stars, perLevel;
  i32 Hero::Bonus::*raises;
} SOULS[] = {{"Tiger Soul | 猛虎之魂", "Attack | 攻击", 0, 20, &Hero::Bonus::atk},
             {"Tortoise Soul | 玄龟之魂", "Defence | 防御", 1, 15, &Hero::Bonus::defence},
             {"Wolf Soul | 苍狼之魂", "Troops | 兵力", 3, 80, &Hero::Bonus::troops},
             {"Phoenix Soul | 朱雀之魂", "Command | 统率", 5, 1, &Hero::Bonus::govern},
             {"Dragon Soul | 青龙之魂", "Valour | 武力", 9, 1, &Hero::Bonus::brave}};

// heroID 0 means that nobody carries the soul. exp counts only towards the next level, which takes
// 60 at level 4.
struct Soul {
  i32 level = 0, exp = 0, heroID = 0;
  i32 needs() const { return 20 + 10 * level; }
};
struct Souls {
  std::map<i32, Soul> byId;
};
const Souls BEGUN{.byId = {{1, {.level = 4, .exp = 20, .heroID = Roster::GUAN_YU}}, {2, {.level = 2}}}};

// Every access first clears owners who are no longer found, so the other functions do not have to
// deal with dismissed heroes.
std::map<i32, Soul>& soulsOf(Session& player) {
  auto& souls = keptFrom(player, "weaponSouls", BEGUN).byId;
  for (auto& [id, soul] : souls)
    if (!findHero(player.role(), soul.heroID)) soul.heroID = 0;  // the hero has been dismissed
  return souls;
}
// The map creates a fresh soul for an id it does not hold yet. Callers check isUnlocked first,
// which keeps ids outside the table from being added.
Soul& soulOf(Session& player, i32 id) { return soulsOf(player)[id]; }
bool isUnlocked(Session& player, i32 id) {
  // The range is tested before the table is indexed, since the id may come from the client.
  return id >= 1 && id <= std::ssize(SOULS) && SOULS[id - 1].stars <= weaponStars(player);
}

// A soul of level 0 already counts once: the first soul gives 20 at level 0 and 20 * 5 = 100 at
// level 4.
i32 gainOf(i32 id, i32 level) { return SOULS[id - 1].perLevel * (level + 1); }

// Updates a hero's bonus from the weapon soul.
void count(Session& player, i32 heroID) {
  Hero* hero = findHero(player.role(), heroID);
  if (!hero) return;
  // The old bonus is cleared before the souls are searched, so a hero who has just lost a soul
  // ends up with none.
  Hero::Bonus& bonus = hero->bonuses["weaponSoul"] = {};
  for (const auto& [id, soul] : soulsOf(player))
    if (soul.heroID == heroID) bonus.*SOULS[id - 1].raises = gainOf(id, soul.level);
  tellHero(player, *hero);
}

EquipSoulUnLockInfoData infoOf(Session& player, i32 id) {
  const Soul& soul = soulOf(player, id);
  const Figure* wearer = findFigure(soul.heroID);
  return {.equipSoulId = id,
          .equipSoulIcon = id,
          .equipSoulname = say(player, SOULS[id - 1].name),
          .equipSoulLvl = soul.level,
          .heroName = wearer ? say(player, wearer->name) : "",
          .heroTemplateId = soul.heroID,
          .heroIcon = soul.heroID,
          .equipSoulEffectName = say(player, SOULS[id - 1].effect),
          .equipSoulDesc = " +" + std::to_string(gainOf(id, soul.level)),
          .nextEquipSoulDesc = " +" + std::to_string(gainOf(id, soul.level + 1)),
          .needPurifySteel = COST,
          .curExp = soul.exp,
          .updateNeedExp = soul.needs()};
}

void showSouls(Session& player) {
  Of<GC_ALL_EQUIP_SOUL> all{.extraInfo = writeJson(Value::table({{"allStarNum", weaponStars(player)}}))};
  i32 id = 0;
  // id must keep pace with the table, so it is increased exactly once per pass, inside the
  // condition that both branches share.
  for (const auto& kind : SOULS)
    if (isUnlocked(player, ++id))
      all.equipSoulUnLocks.push_back(infoOf(player, id));
    else
      all.drillLocks.push_back(
          {.equipSoulId = id,
           .equipSoulDesc = say(player, kind.name),
           .equipSoulIcon = id,
           .needStarNum = kind.stars,
           .extraInfo = writeJson(Value::table({{"equipSoulEffectName", say(player, kind.effect)}}))});
  player.send(GC_ALL_EQUIP_SOUL, all);
}

// Assigns a soul to a hero. A hero can have only one soul.
void move(Session& player, i32 id, i32 heroID) {
  // A heroID of 0 takes the soul off without giving it to anyone.
  if (!isUnlocked(player, id)) return;
  for (auto& [other, soul] : soulsOf(player))
    if (soul.heroID == heroID) soul.heroID = 0;
  // The hero's previous soul was released above, so only this one can be theirs now. Both the
  // former and the new owner are counted again, because one loses the bonus and the other gains
  // it.
  const i32 former = std::exchange(soulOf(player, id).heroID, heroID);
  for (i32 each : {former, heroID}) count(player, each);
  showSouls(player);
}

void temper(Session& player, i32 id) {
  if (!isUnlocked(player, id) || !takeCurrency(player, CapitalType::PURIFIED_STEEL, COST)) return;
  Soul& soul = soulOf(player, id);
  const i32 multiple = luckyStroke();
  // The cost of the old level is subtracted before the level rises. At level 4 with 50 exp, a
  // triple stroke makes 80; 60 are used up, leaving level 5 with 20 of the 70 it needs.
  for (soul.exp += GAIN * multiple; soul.exp >= soul.needs(); ++soul.level) soul.exp -= soul.needs();
  count(player, soul.heroID);
  player.send(GC_EQUIP_SOUL_ADDEXP, {.exp = GAIN * multiple, .multiple = multiple, .color = 2 + multiple});
  player.send(GC_UPDATE_EQUIP_SOUL, {.soul = infoOf(player, id)});
}

}  // namespace

ANSWERS {
  server.entered.add(&server, [](Session& player) {
    for (const auto& [id, soul] : soulsOf(player)) count(player, soul.heroID);
  });
  server.on(CG_EQUIP_SOUL_PANEL, showSouls);
  server.on(CG_MOVE_EQUIP_SOUL, move);
  server.on(CG_EQUIP_SOUL_ADD_EXP, temper);
  takenOffHero().add(&server, [](Session& player, i32 kind, i32 id) {
    // Taking a soul off elsewhere goes through move, so the hero's bonus and the panel are brought
    // up to date as well.
    if (kind == HeroCompanion::WEAPON_SOUL) move(player, id, 0);
  });
  outfitsSwapped().add(&server, [](Session& player, const OutfitSwap& swap) {
    if (!(swap.parts & OutfitSwap::WEAPON_SOUL)) return;
    // All owners are exchanged before anyone is counted, because count reads the bonus from the
    // owners stored in the souls.
    for (auto& [id, soul] : soulsOf(player)) soul.heroID = swap.ownerAfter(soul.heroID);
    for (i32 heroID : {swap.heroID, swap.otherID}) count(player, heroID);
  });
  heroLookedOver().add(&server, [](Session& player, const Hero& hero, auto& info) {
    for (const auto& [id, soul] : soulsOf(player))
      if (soul.heroID == hero.heroID && isUnlocked(player, id)) {
        const EquipSoulUnLockInfoData worn = infoOf(player, id);
        // The description begins with a space and a plus sign, so the parts join to a text such as
        // "Attack +100".
        info.equipSoulInfo = worn.equipSoulEffectName + worn.equipSoulDesc;
      }
  });
}

}  // namespace realm
