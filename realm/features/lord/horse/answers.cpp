// The stable: unlocking, feeding, upgrading and riding horses.
#include "game/model/capital_type.h"
#include "game/net/message/horse.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace HorseCGMessage;
using namespace HorseGCMessage;
using namespace HorseUpdate;

// Keeps a player's four horses: unlocking for gold, feeding, adding stars and choosing riders. The
// state is a Stable kept per player, and each Horse stores its rider's hero ID, so the events for
// companions taken off, heroes leaving and outfits swapped are answered here to keep those IDs
// right. Paid actions check the horse first, then take the price, then change the Horse and call
// tellChange. That derives the values with propertiesOf, stores them as the rider's "horse" bonus
// and sends the horse.
constexpr i32 MOST_STARS = 5;
// The order matters: feed picks index 1 for gold and index 0 for anything else.
const List<HorseAddExpCostMsgModelData> FODDER = {{CapitalType::FOOD, 2000}, {CapitalType::GOLD, 20}};

struct Breed {
  const char *name = nullptr, *story = nullptr;
};
const std::map<i32, Breed> BREEDS = {
    {1, {"Yellow Hoof | 爪黄飞电", "It carries its master home in triumph. | 通体金黄，凯旋之时方得一见。"}},
    {2, {"Shadowless | 绝影", "So swift that its shadow cannot follow. | 其疾如风，影不能随。"}},
    {3, {"Dilu | 的卢", "It leapt the Tan stream in one bound. | 一跃三丈，飞渡檀溪。"}},
    {4, {"Red Hare | 赤兔", "A thousand li in a day. | 日行千里，渡水登山如履平地。"}}};

struct Horse {
  bool isUnlocked = false;
  i32 star = 0, level = 1, exp = 0, rider = 0;
  i32 maxExp() const { return 100 * level; }
  // Price of the next star: 20 spirits for the first, 100 for the fifth.
  i32 starPrice() const { return 20 * (star + 1); }
};
struct Stable {
  // The keys must match those of BREEDS, because code that walks the horses looks up each ID there
  // with at(), which throws on a missing key.
  std::map<i32, Horse> horses{{1, {.isUnlocked = true}}, {2, {}}, {3, {}}, {4, {}}};
};
std::map<i32, Horse>& horsesOf(Session& player) { return kept<Stable>(player, "stable").horses; }
i32 priceOf(i32 id) { return 100 * id; }

// The star is a parameter, so that star previews can ask for values the horse does not have yet;
// the level is the horse's own. Horse 1 at level 1 without stars has a might of (10 + 2 + 1) * 2 =
// 26, so attack 78, defence 52 and 260 troops.
HorseBasePropertyMsgModelData propertiesOf(Session& player, i32 id, i32 star) {
  const i32 level = horsesOf(player).at(id).level, might = (10 + 2 * id + level) * (star + 2);
  HorseBasePropertyMsgModelData horse{
      .horseId = id,
      .icon = id,
      .name = say(player, BREEDS.at(id).name),
      .star = star,
      .level = level,
      .desc = say(player, BREEDS.at(id).story),
      .atk = 3 * might,
      .defence = 2 * might,
      .matrixSolider = 10 * might,
      .features = {say(player, "Damage on plains +{0}% | 平原伤害+{0}%", id + star)},
      .speed = say(player, "March +{0}% | 行军+{0}%", 5 + 2 * star)};
  // The chance to strike first grows from 4% at one star to 20% at five.
  if (star > 0)
    horse.skills = {say(player, "Charge | 冲阵"),
                    say(player, "{0}% to strike first | {0}%几率先攻", 4 * star)};
  return horse;
}

void sendHorses(Session& player, const List<i32>& ids, i32 update = NOTHING, i32 multiple = 1) {
  Of<GC_UPDATE_HORSE_INFO> reply{update, multiple};
  for (i32 id : ids) {
    const Horse& horse = horsesOf(player).at(id);
    reply.baseProperty.push_back(propertiesOf(player, id, horse.star));
    reply.extendInfo.push_back(
        {.horseId = id,
         .heroIconId = horse.rider,
         .lockState = horse.isUnlocked,
         .unlockResourceType = CapitalType::GOLD,
         .unlockResourceValue = priceOf(id),
         .exp = horse.exp,
         .maxExp = horse.maxExp(),
         .addExpCost = FODDER,
         .starItemName = horse.star < MOST_STARS ? say(player, "Horse spirits | 马魂") : Text(),
         .starItemCount = horse.starPrice()});
  }
  player.send(GC_UPDATE_HORSE_INFO, reply);
}

// Sends a change of a horse, and updates its rider's values.
void tellChange(Session& player, i32 id, i32 update, i32 multiple = 1) {
  const Horse& horse = horsesOf(player).at(id);
  if (Hero* rider = findHero(player.role(), horse.rider)) {
    const auto gains = propertiesOf(player, id, horse.star);
    // Assigning replaces the earlier horse bonus, so repeated changes do not add up.
    rider->bonuses["horse"] = {gains.atk, gains.defence, gains.matrixSolider};
    tellHero(player, *rider);
  }
  sendHorses(player, {id}, update, multiple);
}

void unseat(Session& player, Horse& horse) {
  // The rider is cleared before the lookup's result is tested, so the horse becomes free even if
  // the hero is not found. The horse itself is not sent; that is left to the caller.
  Hero* rider = findHero(player.role(), std::exchange(horse.rider, 0));
  if (!rider) return;
  rider->bonuses.erase("horse");
  tellHero(player, *rider);
}

Horse* owned(Session& player, i32 id) {
  // The ID is checked first because operator[] would add a horse for an unknown one. The result is
  // null for unknown and locked horses.
  return BREEDS.contains(id) && horsesOf(player)[id].isUnlocked ? &horsesOf(player)[id] : nullptr;
}

void showStable(Session& player) {
  List<HorseMenuMsgModelData> menu;
  List<i32> ids;
  for (const auto& [id, horse] : horsesOf(player)) {
    menu.push_back({.horseId = id,
                    .icon = id,
                    .name = say(player, BREEDS.at(id).name),
                    .star = horse.star,
                    .level = horse.level,
                    .lockState = horse.isUnlocked});
    ids.push_back(id);
  }
  sendHorses(player, ids);  // other views use this data to check which horse a hero rides
  player.send(GC_HORSE_PANEL_MENU, {.menu = menu});
}

void showBreed(Session& player, i32 id, i32 star) {
  Of<GC_HORSE_SHOW> reply{star};
  // An unknown ID ends the loop at once and gives an empty reply. Otherwise six entries follow,
  // one for each number of stars from 0 to 5.
  for (i32 shown = 0; BREEDS.contains(id) && shown <= MOST_STARS; ++shown)
    reply.baseProperty.push_back(propertiesOf(player, id, shown));
  player.send(GC_HORSE_SHOW, reply);
}

void feed(Session& player, i32 id, i32 costType) {
  Horse* horse = owned(player, id);
  const auto& fodder = FODDER[costType == CapitalType::GOLD];
  if (!horse || !take(player, {{static_cast<i16>(fodder.costType), fodder.costValue}})) return;
  const i32 multiple = costType == CapitalType::GOLD ? 2 : 1;
  horse->exp += 50 * multiple;
  if (horse->exp < horse->maxExp()) return tellChange(player, id, EXPERIENCE, multiple);
  // The old level's limit must be subtracted before the level rises, since maxExp depends on it.
  // At level 3, 250 + 100 = 350 leaves 50 at level 4. One step is enough: a feeding adds at most
  // 100, which is never more than the limit of a level.
  horse->exp -= horse->maxExp();
  ++horse->level;
  tellChange(player, id, LEVEL);
}

void addStar(Session& player, i32 id, i32 isConfirmed) {
  Horse* horse = owned(player, id);
  if (!horse) return;
  if (horse->star == MOST_STARS) return tell(player, "This horse has all its stars. | 该坐骑已满星");
  // Without confirmation nothing is paid, and the reply compares the present star with the next.
  if (isConfirmed == 0)
    return player.send(GC_HORSE_STARUP_VIEW, {.baseProperty = {propertiesOf(player, id, horse->star),
                                                               propertiesOf(player, id, horse->star + 1)}});
  if (!take(player, {{CapitalType::HORSE_SPIRIT, horse->starPrice()}})) return;
  ++horse->star;
  tellChange(player, id, STAR);
}

void mount(Session& player, i32 id, Long heroUUID) {
  const Hero* hero = findHero(player.role(), heroUUID);
  if (!hero || !owned(player, id)) return;
  // Frees both the chosen horse and the one the hero rode before, so that a hero has one horse and
  // a horse one rider. The new rider is set after the loop, because unseat would clear it.
  for (auto& [other, horse] : horsesOf(player))
    if (other == id || horse.rider == hero->heroID) unseat(player, horse);
  owned(player, id)->rider = hero->heroID;
  tellChange(player, id, NOTHING);
}

}  // namespace

ANSWERS {
  server.helps[63] = {
      "A horse adds its values to the hero who rides it. | 坐骑的属性加成给骑乘的武将。",
      "Feeding raises its level, horse spirits its stars. | 喂养可提升等级，马魂可提升星级。"};
  server.on(CG_HORSE_PANEL, showStable);
  server.on(CG_HORSE_INFO, [](Session& player, i32 id) {
    if (BREEDS.contains(id)) sendHorses(player, {id});
  });
  server.on(CG_HORSE_SHOW, showBreed);
  server.on(CG_HORSE_UNLOCK, [](Session& player, i32 id) {
    // Payment is the last condition, so an unknown or already unlocked horse costs nothing.
    if (!BREEDS.contains(id) || owned(player, id) || !take(player, {{CapitalType::GOLD, priceOf(id)}}))
      return;
    horsesOf(player)[id].isUnlocked = true;
    tellChange(player, id, UNLOCKED);
  });
  server.on(CG_HORSE_ADD_EXP, feed);
  server.on(CG_HORSE_STARUP, addStar);
  takenOffHero().add(&server, [](Session& player, i32 kind, i32 id) {
    if (kind != HeroCompanion::HORSE || !owned(player, id)) return;
    unseat(player, *owned(player, id));
    sendHorses(player, {id});
  });
  heroLeft().add(&server, [](Session& player, i32 heroID) {
    // Clears only the ID, without unseat, so no hero is updated or sent.
    for (auto& [id, horse] : horsesOf(player))
      if (horse.rider == heroID) horse.rider = 0;
  });
  outfitsSwapped().add(&server, [](Session& player, const OutfitSwap& swap) {
    if (!(swap.parts & OutfitSwap::HORSE)) return;
    // Two passes are needed. If two riders trade horses, seating the second hero on the first
    // horse at once would give a bonus that unseating the second horse then erases.
    std::map<i32, i32> riders;  // by their new horse
    for (auto& [id, horse] : horsesOf(player))
      if (const i32 after = swap.ownerAfter(horse.rider); after != horse.rider) {
        unseat(player, horse);
        riders[id] = after;
      }
    for (auto [id, rider] : riders) {
      horsesOf(player)[id].rider = rider;
      tellChange(player, id, NOTHING);
    }
  });
  heroLookedOver().add(&server, [](Session& player, const Hero& hero, auto& info) {
    for (const auto& [id, horse] : horsesOf(player)) {
      if (horse.rider != hero.heroID) continue;
      const auto ridden = propertiesOf(player, id, horse.star);
      info.horseInfo = ridden.name;
      info.horseAttrs = {{RoleProperties::HERO_ATK, ridden.atk},
                         {RoleProperties::HERO_DEFENCE, ridden.defence},
                         {RoleProperties::HERO_MATRIX_SOLIDER, ridden.matrixSolider}};
      // front() is valid because propertiesOf fills in one feature for every horse.
      info.horseTips = ridden.features.front() + "；" + ridden.speed;
    }
  });
  server.on(CG_HORSE_EQUIP, mount);
}

}  // namespace realm
