// God suits. A suit is composed once, strengthened with six items at a time, and then advanced to a higher
// form.
#include "engine/codec/json.h"
#include "game/model/capital_type.h"
#include "game/net/message/godsuit.h"
#include "realm/features/bag/weapon/smithy.h"
#include "realm/server/kept.h"
#include "realm/server/realm.h"
#include "realm/server/words.h"

namespace realm {
namespace {
using namespace GodsuitCGMessage;
using namespace GodsuitGCMessage;

constexpr i32 TOP_LEVEL = 3, COST = 200;
// Each pair is an item and the icon shown for it. compose takes one bonus entry per item.
constexpr std::pair<i32, i32> NEEDS[] = {
    {ItemId::REFINING_STONE, 90061}, {ItemId::MASTER_REFINING_STONE, 90062}, {ItemId::CARVING_KNIFE, 90063}};

struct Suit {
  i32 id = 0, stars = 0, level = 0;  // 0 stars: not composed yet
  // The stars are tested first, because a suit that is not composed also has a level below
  // TOP_LEVEL.
  i32 state() const {
    return stars == 0          ? GodSuitState::COMPOSE
           : level < TOP_LEVEL ? GodSuitState::STRENGTHEN
                               : GodSuitState::COMPLETE;
  }
  // A star weighs more than all three levels together. One star at level 3 gives 17, and two stars
  // at level 0 give 18, so the reset of the level on advancing does not weaken the suit.
  i32 power() const { return 10 + 4 * stars + level; }
};
// The suit with a given id stands at place id - 1, and suitOf relies on that order.
struct Wardrobe {
  List<Suit> suits{{.id = 1}, {.id = 2}, {.id = 3}};
};
// The starting suits cover the three states: one to strengthen, one complete, one to compose.
const Wardrobe BEGUN{
    .suits = {{.id = 1, .stars = 1, .level = 1}, {.id = 2, .stars = 2, .level = TOP_LEVEL}, {.id = 3}}};

List<Suit>& suitsOf(Session& player) { return keptFrom(player, "godSuits", BEGUN).suits; }
// Ids from the client are clamped, not refused: 0 gives the first suit and 9 the third. The result
// is a reference, so changes through it reach the kept suit.
Suit& suitOf(Session& player, i32 id) { return suitsOf(player)[std::clamp(id, 1, 3) - 1]; }

// Describes the suit it is given, which need not be the player's own; compare also passes a form
// that the player does not have yet.
GodSuitItemsData infoOf(Session& player, const Suit& suit) {
  GodSuitItemsData info{
      .listIndex = suit.id - 1,
      .id = suit.id,
      .icon = GOD_SUIT_ICON + suit.id - 1,
      .suitName = say(player, GOD_SUITS[suit.id - 1]),
      .suitPropertiesStr = say(player, "Attack +{0}<br>Defence +{1} | 攻击+{0}<br>防御+{1}",
                               40 * suit.power(), 30 * suit.power()),
      .suitSkillDsc = say(player, "Tactics deal {0}% more damage. | 战法伤害提高{0}%。", 4 + 2 * suit.stars),
      .panelState = suit.state(),
      .suitStrengthenInfo = {{.id = suit.id,
                              .starLevel = suit.stars,
                              .strengthenLevel = suit.level,
                              .needResourceType = CapitalType::PURIFIED_STEEL,
                              .needCount = std::to_string(COST),
                              .nextLevelPlus = "+1"}},
      .isCompare = suit.stars > 0 && suit.stars < GOD_SUIT_STARS,
      .extraInfo = writeJson(Value::table({{"showStar", suit.stars}}))};
  // The next value assumes one more point of power, which is what one strengthening brings. At
  // power 14 the attack entry goes from 560 to 600.
  for (auto [key, step] : {std::pair{RoleProperties::HERO_ATK, 40},
                           {RoleProperties::HERO_DEFENCE, 30},
                           {RoleProperties::HERO_MATRIX_SOLIDER, 120}})
    info.suitPropertiesArr.push_back({.skillName = key,
                                      .currentValue = static_cast<float>(step * suit.power()),
                                      .nextValue = static_cast<float>(step * (suit.power() + 1))});
  for (auto [id, icon] : NEEDS)
    info.needItems.push_back({.id = id, .icon = icon, .name = say(player, itemTemplate(id).name)});
  return info;
}

// Sends the changed suit and then recounts the beasts' bonus, which depends on the stars of the
// suits on the platforms. Call it after the change is stored.
void tellSuit(Session& player, const Suit& suit) {
  player.send(GC_COMPOSE_SUIT_RESULT, {.suit = infoOf(player, suit)});
  countGuardedSuits(player);
}

void compose(Session& player, i32 id) {
  Suit& suit = suitOf(player, id);
  List<BonusInfoData> costs;
  for (auto [item, icon] : NEEDS) costs.push_back(itemBonus(item));
  // The state is tested before take, so a request for a suit that is already composed costs
  // nothing.
  if (suit.state() != GodSuitState::COMPOSE || !take(player, costs)) return;
  suit.stars = 1;
  tellSuit(player, suit);
}

void strengthen(Session& player, i32 id, const Text& weapon, const Text& riding, const Text& clothes,
                const Text& cloak, const Text& rune, const Text& ensign) {
  const std::array uuids{weapon, riding, clothes, cloak, rune, ensign};
  Suit& suit = suitOf(player, id);
  Items pieces = itemsIn(player, BagKind::BAG);
  // Narrows the local list to the items that the client named.
  std::erase_if(pieces, [&](const auto& item) { return std::ranges::count(uuids, item->uuid) == 0; });
  // A uuid that is unknown or named twice leaves fewer than six pieces, so the request ends here.
  // The steel is taken last, so a wrong selection costs nothing.
  if (suit.state() != GodSuitState::STRENGTHEN || pieces.size() != uuids.size() ||
      !takeCurrency(player, CapitalType::PURIFIED_STEEL, COST))
    return;
  for (const auto& piece : pieces) removeItem(player, *piece);
  // Cannot pass TOP_LEVEL, since the state was STRENGTHEN, which needs a lower level.
  ++suit.level;
  tellSuit(player, suit);
}

// The level is left out and so starts again at 0. The stars stay within GOD_SUIT_STARS.
Suit higherForm(const Suit& suit) { return {suit.id, std::min(suit.stars + 1, GOD_SUIT_STARS)}; }

void compare(Session& player, i32 id) {
  List<GodSuitCompareItemsData> sides;
  // The braces hold copies of both forms, so comparing leaves the kept suit as it is.
  for (const Suit& form : {suitOf(player, id), higherForm(suitOf(player, id))}) {
    const GodSuitItemsData info = infoOf(player, form);
    sides.push_back({.id = info.id,
                     .icon = info.icon,
                     .name = say(player, "{0} {1}★ | {1}星{0}", info.suitName, form.stars),
                     .properties = info.suitPropertiesStr + "<br>" + info.suitSkillDsc,
                     .suitSkillDsc = info.suitSkillDsc,
                     .extraInfo = info.extraInfo});
  }
  player.send(GC_GODSUIT_COMPARE_PANEL, {.suits = sides});
}

void showPieces(Session& player) {
  List<SuitGroupItemsData> pieces;
  // Equipment positions count from 1 up to and including LAST_EQUIP.
  for (i32 position = 1; position <= ItemPosition::LAST_EQUIP; ++position)
    pieces.push_back({.name = newItem(player, ItemId::equipment(position, 6))->name,
                      .skillName = equipmentSkill(player, position, 5).name,
                      .skillLevel = "5"});
  player.send(GC_SUITEQUIP_GROUP_PANEL, {.pieces = pieces});
}

}  // namespace

// Callers count suits from 0, while suitOf counts ids from 1. A number out of range is clamped
// there and yields the stars of the nearest suit, so callers have to check the range themselves.
i32 starsOfGodSuit(Session& player, i32 suit) { return suitOf(player, suit + 1).stars; }

ANSWERS {
  server.on(CG_REQ_GODSUIT_PANEL, [](Session& player) {
    List<GodSuitItemsData> suits;
    for (const Suit& suit : suitsOf(player)) suits.push_back(infoOf(player, suit));
    player.send(GC_GODSUIT_PANEL, {.suits = suits});
  });
  server.on(CG_REQ_COMPOSE_SUIT, compose);
  server.on(CG_REQ_SUIT_STRENGTHEN, strengthen);
  server.on(CG_REQ_SUIT_COMPARE, compare);
  server.on(CG_REQ_SUITEQUIP_GROUP, showPieces);
  server.on(CG_REQ_COMPOSE_GODSUIT, [](Session& player, i32 id) {
    Suit& suit = suitOf(player, id);
    // Covers suits that are not composed as well, since they are in the COMPOSE state.
    if (suit.state() != GodSuitState::COMPLETE)
      return tell(player, "Strengthen it fully first. | 请先将神装强化至满级。");
    // Without this test higherForm would put the level back to 0 and add no star.
    if (suit.stars == GOD_SUIT_STARS) return tell(player, "This is its highest form. | 已达最高形态。");
    // The assignment writes the new form into the kept suit, and its result is what gets sent. Two
    // stars at level 3 become three stars at level 0.
    tellSuit(player, suit = higherForm(suit));
  });
  server.helps[25] = {
      "Strengthening consumes six pieces with four skills each. | 强化神装需消耗六件四技能装备。",
      "At level 3, a set can ascend to its next star. | 强化至3级后，神装可以升星。"};
}

}  // namespace realm
