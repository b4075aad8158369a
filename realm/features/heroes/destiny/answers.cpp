// The four destinies of each hero.
#include "game/constant/consume_type.h"
#include "game/constant/role_properties.h"
#include "game/model/capital_type.h"
#include "game/net/message/destiny.h"
#include "realm/server/belongings.h"
#include "realm/server/hero_events.h"
#include "realm/server/heroes.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {

using namespace DestinyCGMessage;
using namespace DestinyGCMessage;

// LEVEL is the experience for one level and EXP what one infusion adds, so a level takes five
// infusions. An active destiny starts at level 1 and therefore reaches HIGHEST at 450 experience.
constexpr i32 EXP = 10, LEVEL = 50, HIGHEST = 10, FOR_GOLD = 4, GOLD_PRICE = 100;
constexpr const char* NAMES[] = {"Heaven | 天元", "Earth | 地元", "Mankind | 人元", "Spirit | 神元"};
constexpr const char* COLOURS[] = {"6ec0ff", "8fe36a", "ffc128", "df6ff0"};
constexpr const char* EFFECTS[] = {"Attack +{0} | 攻击+{0}", "Defence +{0} | 防御+{0}",
                                   "Troops +{0} | 兵力+{0}"};

struct Destiny {
  bool isActive = false;
  // changes counts the switches of attribute. It selects the attribute in kindOf and also tells
  // whether the free switch is used up.
  i32 exp = 0, changes = 0;
  // With 120 experience an active destiny is at level 1 + 120 / 50 = 3. The level stays within
  // HIGHEST because infuse stops at 450.
  i32 level() const { return isActive ? 1 + exp / LEVEL : 0; }
  i32 state() const {
    return level() == HIGHEST ? DestinyState::HIGHEST
           : isActive         ? DestinyState::ACTIVE
                              : DestinyState::NOT_ACTIVE;
  }
};
struct Fates {
  std::map<std::pair<i32, i32>, Destiny> destinies;  // by heroID and destiny id, from 1
};
Fates& fatesOf(Session& player) { return kept<Fates>(player, "fates"); }
// Adds an inactive destiny on first access. std::map does not move its entries, so the reference
// stays valid when exchange looks up a second one.
Destiny& destinyOf(Session& player, i32 heroID, i32 id) { return fatesOf(player).destinies[{heroID, id}]; }

List<BonusInfoData> activationOf(i32 id) {
  return {id == FOR_GOLD ? BonusInfoData{CapitalType::GOLD, GOLD_PRICE}
                         : BonusInfoData{CapitalType::GENERAL_SOUL, 50}};
}
List<BonusInfoData> infusions(i32 times) { return {{CapitalType::GENERAL_SOUL, 10 * times}}; }
// Five infusions stand for the 50 souls of an activation, and one more for each 10 experience: 120
// experience returns 17 * 10 = 170 souls. Paid switches are not counted.
List<BonusInfoData> refundOf(const Destiny& destiny) { return infusions(5 + destiny.exp / EXP); }

struct GodEffect {
  const char *name = nullptr, *desc = nullptr;
  i32 levels;
};
constexpr GodEffect GOD_EFFECTS[] = {{"Favoured | 天眷", "immune to chaos | 免疫混乱", 8},
                                     {"Chosen | 天选", "strikes first | 先手出击", 24}};
// Four destinies at level 10 make 40 at most; the levels in GOD_EFFECTS are compared with this
// sum.
i32 levelsOf(Session& player, i32 heroID) {
  i32 sum = 0;
  for (i32 id = 1; id <= std::ssize(NAMES); ++id) sum += destinyOf(player, heroID, id).level();
  return sum;
}

// Destinies 1 to 3 begin with attack, defence and troops, and 4 with attack again. A switch moves
// on by one, so destiny 3 after one switch has (2 + 1) % 3 = 0, attack.
i32 kindOf(i32 id, const Destiny& destiny) { return (id - 1 + destiny.changes) % 3; }

// Updates a hero's bonus from the destinies. Returns the sum for each attribute.
std::array<i32, 3> count(Session& player, i32 heroID) {
  std::array<i32, 3> gains{};
  for (i32 id = 1; id <= std::ssize(NAMES); ++id) {
    const Destiny& destiny = destinyOf(player, heroID, id);
    gains.at(kindOf(id, destiny)) += 25 * destiny.level();
  }
  Hero* hero = findHero(player.role(), heroID);
  if (!hero) return gains;
  Hero::Bonus& bonus = hero->bonuses["destinies"];
  // Tells the client only about a real change. The level total can be refreshed in here too: each
  // level adds 25 to one of the sums, so a new total means a changed sum.
  if (std::tie(bonus.atk, bonus.defence, bonus.troops) != std::tie(gains[0], gains[1], gains[2])) {
    bonus = {gains[0], gains[1], gains[2]};
    hero->extra.set("hdtl", levelsOf(player, heroID));
    tellHero(player, *hero);
  }
  return gains;
}

// Experience, activation and switches all change hands, so both heroes need a recount.
void exchange(Session& player, i32 heroID, i32 otherID, i32 id) {
  std::swap(destinyOf(player, heroID, id), destinyOf(player, otherID, id));
  for (i32 each : {heroID, otherID}) count(player, each);
}

// Besides sending the panel, this applies changes, because count updates the hero's bonus on the
// way. Activation, infusion, switching and reset rely on that and do not call count themselves.
void sendPanel(Session& player, i32 heroID, i32 shown) {
  const Hero* hero = findHero(player.role(), heroID);
  if (!hero) return;
  Of<GC_DESTINY_PANEL> panel{
      .heroId = heroID, .destinyId = shown, .heroName = say(player, findFigure(heroID)->name)};
  for (i32 id = 1; id <= std::ssize(NAMES); ++id) {
    const Destiny& destiny = destinyOf(player, heroID, id);
    const auto& brief = panel.menu.emplace_back(DestinySimpleMsgModelData{
        .id = id,
        .name = say(player, NAMES[id - 1]),
        .level = destiny.level(),
        .state = destiny.state(),
        .effectDesc = say(player, EFFECTS[kindOf(id, destiny)], 25 * destiny.level()),
        .activeDesc = say(player, "can be awakened | 可激活"),
        .color = COLOURS[id - 1]});
    // Only the shown destiny gets details. At the highest level 450 % 50 would show an empty bar,
    // so LEVEL is sent as a full one.
    if (id == shown)
      panel.detailInfo = {{.id = id,
                           .name = brief.name,
                           .effectDesc = brief.effectDesc,
                           .activeDesc = brief.activeDesc,
                           .activeCostBonuses = activationOf(id),
                           .hasFreeChangeTime = destiny.changes == 0,
                           .effectChangeCostBonuses = infusions(2),
                           .level = brief.level,
                           .exp = brief.state == DestinyState::HIGHEST ? LEVEL : destiny.exp % LEVEL,
                           .maxExp = LEVEL,
                           .state = brief.state,
                           .levelUpCostBonuses = infusions(1)}};
  }
  // The key is counted up from HERO_ATK, so the keys for defence and troops must follow it in that
  // order.
  for (i32 key = RoleProperties::HERO_ATK; i32 gain : count(player, heroID))
    panel.attributes.push_back({key++, static_cast<float>(gain)});
  player.send(GC_DESTINY_PANEL, panel);
}

// Takes no payment; the callers settle it beforehand.
void activate(Session& player, i32 heroID, i32 id) {
  destinyOf(player, heroID, id).isActive = true;
  sendPanel(player, heroID, id);
}

// Adds experience and returns the amount. Limits the payment to what the destiny still needs.
i32 infuse(Session& player, i32 heroID, i32 id, i32 times) {
  Destiny& destiny = destinyOf(player, heroID, id);
  // With 430 experience, ten infusions shrink to (450 - 430) / 10 = 2, and only two are paid for.
  times = std::min(times, (LEVEL * (HIGHEST - 1) - destiny.exp) / EXP);
  // The state is tested before the payment, so an inactive or finished destiny costs nothing.
  if (destiny.state() != DestinyState::ACTIVE || !take(player, infusions(times))) return 0;
  destiny.exp += EXP * times;
  sendPanel(player, heroID, id);
  return EXP * times;
}

}  // namespace

ANSWERS {
  server.helps[89] = {
      "Each hero has four destinies, which grow with hero souls. | "
      "每位武将有四个天命，可消耗武将之魂提升。"};
  server.on(CG_DESTINY_PANEL, sendPanel);
  server.on(CG_DESTINY_ACTIVE, [](Session& player, i32 heroID, i32 id) {
    // An active destiny skips the payment and just has its panel sent again.
    if (destinyOf(player, heroID, id).isActive || take(player, activationOf(id)))
      activate(player, heroID, id);
  });
  server.sells(ConsumeType::TIAN_MING, GOLD_PRICE,
               [](Session& player, const List<i32>& which) { activate(player, which.at(0), which.at(1)); });
  server.on(CG_DESTINY_ADD_EXP, [](Session& player, i32 heroID, i32 id) {
    if (const i32 exp = infuse(player, heroID, id, 1))
      player.send(GC_DESTINY_ADD_EXP, {.heroId = heroID, .destinyId = id, .addExp = exp});
  });
  server.on(CG_DESTINY_ADD_EXP10_TIMES, [](Session& player, i32 heroID, i32 id) {
    if (const i32 exp = infuse(player, heroID, id, 10))
      player.send(GC_DESTINY_ADD_EXP10_TIMES, {.heroId = heroID, .destinyId = id, .exp_1 = exp});
  });
  server.on(CG_DESTINY_EFFECT_CHANGE, [](Session& player, i32 heroID, i32 id) {
    Destiny& destiny = destinyOf(player, heroID, id);
    // The first switch is free and later ones cost 20 souls. A failed payment leaves the attribute
    // as it is.
    if (destiny.changes > 0 && !take(player, infusions(2))) return;
    ++destiny.changes;
    sendPanel(player, heroID, id);
  });
  server.on(CG_DESTINY_GOD_EFFECT_LIST, [](Session& player, i32 heroID) {
    Of<GC_DESTINY_GOD_EFFECT_LIST> list{heroID};
    for (i32 id = 1; const GodEffect& each : GOD_EFFECTS)
      list.effects.push_back({.id = id++,
                              .name = say(player, each.name),
                              .desc = say(player, each.desc),
                              .levelSum = each.levels,
                              .state = levelsOf(player, heroID) >= each.levels});
    player.send(GC_DESTINY_GOD_EFFECT_LIST, list);
  });
  server.on(CG_DESTINY_RESET_REQ, [](Session& player, i32 heroID, i32 id) {
    // Only shows what a reset would return; the confirmation below carries it out.
    player.send(GC_DESTINY_RESET_CONFIRM, {.heroId = heroID,
                                           .destinyId = id,
                                           .destinyName = say(player, NAMES[std::clamp(id, 1, 4) - 1]),
                                           .bonuses = refundOf(destinyOf(player, heroID, id))});
  });
  server.on(CG_DESTINY_RESET_CONFIRM, [](Session& player, i32 heroID, i32 id) {
    // Clears the record first and refunds from the copy, so a repeated confirmation finds an
    // inactive destiny and pays nothing. The switch count is cleared too, which makes the next
    // switch free again.
    if (const Destiny former = std::exchange(destinyOf(player, heroID, id), {}); former.isActive)
      give(player, refundOf(former));
    sendPanel(player, heroID, id);
  });
  server.on(CG_DESTINY_EXCHANGE_REQ, [](Session& player, i32 heroID, i32 otherID, i32 id) {
    exchange(player, heroID, otherID, id);
    sendPanel(player, heroID, id);
  });
  outfitsSwapped().add(&server, [](Session& player, const OutfitSwap& swap) {
    if (swap.parts & OutfitSwap::DESTINIES)
      for (i32 id = 1; id <= std::ssize(NAMES); ++id) exchange(player, swap.heroID, swap.otherID, id);
  });
  heroJoined().add(&server, [](Session& player, Hero& hero) { count(player, hero.heroID); });
  heroLookedOver().add(&server, [](Session& player, const Hero& hero, auto& info) {
    for (const GodEffect& each : GOD_EFFECTS)
      if (levelsOf(player, hero.heroID) >= each.levels)
        info.destinyInfo +=
            (info.destinyInfo.empty() ? "" : "\n") + say(player, each.name) + ": " + say(player, each.desc);
  });
}

}  // namespace realm
